/*
 * Has no None value: 0 is PVP, so an unset field reads as PVP.
 */
namespace VYRShareLib;

/// <summary>Kind of score board.</summary>
[WireEnum(676)]
public enum eZoneScoreType
{
    PVP = 0,
    BattleField = 1,
    AllianceBattleField = 2,
    SiegeWarfare = 3,
    ManorScramble = 4,
    Clear = 5,
}
