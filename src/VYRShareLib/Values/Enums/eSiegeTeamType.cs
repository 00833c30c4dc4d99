namespace VYRShareLib;

/// <summary>The side that a team takes in a siege.</summary>
[WireEnum(716)]
public enum eSiegeTeamType
{
    None = 0,
    OffenseTeam = 1,
    DefenseTeam = 2,
    NeutralTeam = 3,
}
