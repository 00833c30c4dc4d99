namespace VYRShareLib;

/// <summary>What a reaction of a monster waits for.</summary>
public enum AIConditionType
{
    None = 0,
    MyStatus = 1,
    StatusEffect = 2,
}
