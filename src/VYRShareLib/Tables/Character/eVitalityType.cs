namespace VYRShareLib;

/// <summary>Kind of bonus for time spent offline.</summary>
public enum eVitalityType
{
    None = 0,
    vitality = 1,
    logoutBonus = 2,
}
