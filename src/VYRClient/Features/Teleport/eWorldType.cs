namespace VYRClient;

/// <summary>The tabs of a teleporter.</summary>
public enum eWorldType
{
    None = -1,
    UITeleportPVE = 0,
    UITeleportPVP = 1,
}
