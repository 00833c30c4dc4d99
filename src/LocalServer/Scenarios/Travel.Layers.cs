using VYRShareLib;

namespace LocalServer;

public sealed partial class Travel
{
    /// <summary>Moves a player into another copy of its zone, at the same place. Its client keeps the scene and forgets the characters.</summary>
    internal void Switch(Player player, Zone zone)
    {
        var (position, angle) = (player.Actor.Position, player.Actor.Angle);
        Dismiss(player);
        zone.Admit(player, position, angle);
        zone.Add(player.Actor);
        player.Actor.DropUpdate();
        TellSpawn(player, eSpawnType.LayerSpawn);
    }
}
