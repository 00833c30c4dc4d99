using VYRShareLib;

namespace LocalServer;

public sealed partial class Travel
{
    /// <summary>Moves a player into another copy of its zone, at the same place. Its client keeps the scene.</summary>
    internal void Switch(Player player, Zone zone)
    {
        var (position, angle) = (player.Actor.Position, player.Actor.Angle);
        player.Zone.ClearView(player);
        Dismiss(player);
        zone.Admit(player, position, angle);
        zone.Add(player.Actor);
        player.Actor.DropUpdate();
        TellSpawn(player, eSpawnType.LayerSpawn);
    }
}
