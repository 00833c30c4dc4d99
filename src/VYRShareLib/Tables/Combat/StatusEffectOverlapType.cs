namespace VYRShareLib;

/// <summary>Number of status effects of one category that a character can have: one, one for each attacker, or any number.</summary>
public enum StatusEffectOverlapType
{
    Single = 1,
    PerCharacter = 2,
    Relation = 3,
}
