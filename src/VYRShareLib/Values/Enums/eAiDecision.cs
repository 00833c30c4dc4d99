namespace VYRShareLib;

/// <summary>Current decision of a monster's AI.</summary>
[WireEnum(655)]
public enum eAiDecision
{
    None = 0,
    Decide = 1,
    WeaponOut = 2,
    Attack = 3,
    SkillApply = 4,
    Chase = 5,
    Wander = 6,
    Fallback = 7,
}
