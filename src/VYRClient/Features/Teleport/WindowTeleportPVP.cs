namespace VYRClient;

/// <summary>A teleporter's page that explains how the world map marks lawless areas.</summary>
public class WindowTeleportPVP : WindowTeleport
{
    protected override eWorldType WorldUITab => eWorldType.UITeleportPVP;
}
