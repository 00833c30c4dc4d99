using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The places to which a teleporter sends, on the map of the world.</summary>
public class WindowTeleportPVE : WindowTeleport
{
    CardMapWorld? world;

    protected override eWorldType WorldUITab => eWorldType.UITeleportPVE;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (ZonePlayer.OwnCharacter != null)
            OpenWorldMap();
    }

    public void OpenWorldMap()
    {
        if (world == null)
            world = CardMapWorld.Open(GetUIEventObject("obj_center")!.Transform, WorldUITab);
        else
            world.Show();
    }
}
