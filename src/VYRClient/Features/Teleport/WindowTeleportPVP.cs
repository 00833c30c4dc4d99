namespace VYRClient;

/// <summary>A teleporter's information about zones in which players may attack each other.</summary>
public class WindowTeleportPVP : WindowTeleport
{
    protected override eWorldType WorldUITab => eWorldType.UITeleportPVP;
}
