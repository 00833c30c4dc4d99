namespace VYRClient;

/// <summary>A teleporter's word on the lands where players fight each other.</summary>
public class WindowTeleportPVP : WindowTeleport
{
    protected override eWorldType WorldUITab => eWorldType.UITeleportPVP;
}
