namespace VYRShareLib;

/// <summary>Characters that a skill can target.</summary>
public enum eTargetFilter
{
    All = 1,
    Enemy = 2,
    Friend = 3,
    Self = 4,
    Party = 5,
    NuetralEnemy = 6,
}
