/*
 * Labels the two teams of a siege, independently of the side that eSiegeTeamType gives.
 */
namespace VYRShareLib;

[WireEnum(720)]
public enum eSiegeWarfareTeamName
{
    None = 0,
    ATeam = 1,
    BTeam = 2,
}
