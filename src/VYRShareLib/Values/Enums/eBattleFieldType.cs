/*
 * Tells the kinds of battlefield apart, with 0 for no battlefield.
 */
namespace VYRShareLib;

[WireEnum(659)]
public enum eBattleFieldType
{
    None = 0,
    AllianceBattleField = 1,
    SiegeWarfare = 2,
    GuildBattleField = 3,
    PVP = 4,
    ManorScramble = 5,
}
