namespace VYRClient;

/// <summary>A teleporter's page that explains the areas in which players may attack each other.</summary>
public class WindowTeleportPVP : WindowTeleport
{
    protected override eWorldType WorldUITab => eWorldType.UITeleportPVP;
}
