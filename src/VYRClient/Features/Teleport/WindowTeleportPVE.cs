/*
 * Shows the world map inside the teleporter's window: Refresh opens CardMapWorld under obj_center,
 * but only if the player has a character.
 */
using Engine;

namespace VYRClient;

/// <summary>A teleporter's destinations on the world map.</summary>
public class WindowTeleportPVE : WindowTeleport
{
    protected override eWorldType WorldUITab => eWorldType.UITeleportPVE;

    SceneObject mapCenter => GetUIEventObject("obj_center")!.Object;

    public override void Refresh()
    {
        if (ZonePlayer.OwnCharacter != null)
            OpenWorldMap();
    }

    public void OpenWorldMap() => CardMapWorld.Open(mapCenter.Transform, WorldUITab);
}
