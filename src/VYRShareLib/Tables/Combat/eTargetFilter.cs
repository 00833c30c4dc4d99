namespace VYRShareLib;

/// <summary>Whom a skill may be used on.</summary>
public enum eTargetFilter
{
    All = 1,
    Enemy = 2,
    Friend = 3,
    Self = 4,
    Party = 5,
    NuetralEnemy = 6,
}
