namespace VYRShareLib;

/// <summary>The rules under which players fight each other.</summary>
public enum eChaoticType
{
    None = 0,
    Normal = 1,
    PVPCustom = 2,
    ItemPlunderZone = 3,
}
