namespace VYRClient;

/// <summary>Types of teleport destinations, and tabs of a teleporter's window.</summary>
public enum eWorldType
{
    None = -1,
    UITeleportPVE = 0,
    UITeleportPVP = 1,
}
