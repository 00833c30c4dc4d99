namespace VYRShareLib;

/// <summary>How a status effect meets others of its category: one in all, one for each attacker, or any number.</summary>
public enum StatusEffectOverlapType
{
    Single = 1,
    PerCharacter = 2,
    Relation = 3,
}
