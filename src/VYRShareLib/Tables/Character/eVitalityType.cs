namespace VYRShareLib;

/// <summary>The bonuses that rest gives.</summary>
public enum eVitalityType
{
    None = 0,
    vitality = 1,
    logoutBonus = 2,
}
