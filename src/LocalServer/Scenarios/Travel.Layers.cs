using VYRShareLib;

namespace LocalServer;

public sealed partial class Travel
{
    /// <summary>Moves a player into another copy of its zone, at the same place. Its client keeps the scene and its own id.</summary>
    internal void Switch(Player player, Zone zone)
    {
        var position = player.Actor.Position;
        var angle = player.Actor.Angle;
        var zId = player.Actor.Id;
        player.Zone.ClearView(player);
        Dismiss(player);
        zone.Admit(player, position, angle, zId);
        zone.Add(player.Actor);
        player.Actor.DropUpdate();
        TellSpawn(player, eSpawnType.LayerSpawn);
    }
}
