namespace VYRShareLib;

/// <summary>Event in the fight for a manor.</summary>
[WireEnum(690)]
public enum eManorNotifyType
{
    None = 0,
    ScrambleApply = 1,
    ScrambleCancel = 2,
    ScrambleEnterStart = 3,
    ScrambleEnterEnd = 4,
    AtWar = 5,
    Score = 6,
    Result = 7,
    Win = 8,
}
