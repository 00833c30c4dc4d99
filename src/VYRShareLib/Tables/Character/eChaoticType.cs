namespace VYRShareLib;

/// <summary>Rules of a zone for fights between players.</summary>
public enum eChaoticType
{
    None = 0,
    Normal = 1,
    PVPCustom = 2,
    ItemPlunderZone = 3,
}
