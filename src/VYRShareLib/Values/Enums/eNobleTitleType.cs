/*
 * Numbers the ranks 1 to 11 without gaps. GM and master stand apart at 20 and 100, so a numeric
 * comparison puts them above Tarvig.
 */
namespace VYRShareLib;

/// <summary>Noble rank of a character.</summary>
[WireEnum(652)]
public enum eNobleTitleType : byte
{
    None = 0,
    Beginner = 1,
    Skilled = 2,
    Specialty = 3,
    WanderKnight = 4,
    EmperKnight = 5,
    HighKnight = 6,
    KnightLeader = 7,
    UnitCommander = 8,
    CorpsCommander = 9,
    ChiefCommander = 10,
    Tarvig = 11,
    GM = 20,
    master = 100,
}
