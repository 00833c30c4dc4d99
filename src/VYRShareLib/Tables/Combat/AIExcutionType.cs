namespace VYRShareLib;

/// <summary>Action of a monster's scripted reaction.</summary>
public enum AIExcutionType
{
    None = 0,
    StatusEffect = 1,
    UseSkill = 2,
}
