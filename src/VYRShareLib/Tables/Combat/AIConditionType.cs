namespace VYRShareLib;

/// <summary>Condition of a monster's scripted reaction.</summary>
public enum AIConditionType
{
    None = 0,
    MyStatus = 1,
    StatusEffect = 2,
}
