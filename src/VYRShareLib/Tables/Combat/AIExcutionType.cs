namespace VYRShareLib;

/// <summary>What a reaction of a monster does.</summary>
public enum AIExcutionType
{
    None = 0,
    StatusEffect = 1,
    UseSkill = 2,
}
