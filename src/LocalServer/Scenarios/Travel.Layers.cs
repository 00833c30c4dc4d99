using VYRShareLib;

namespace LocalServer;

public sealed partial class Travel
{
    /// <summary>Moves a player into another copy of its zone, while its client keeps the scene.</summary>
    internal void MoveWithoutLoading(Player player, Zone copy)
    {
        var position = player.Actor.Position;
        var angle = player.Actor.Angle;
        var zId = player.Actor.Id;
        player.Zone.ClearView(player);
        Dismiss(player);
        copy.Admit(player, position, angle, zId);
        copy.Add(player.Actor);
        // Discards the actor's pending changes, because the spawn message contains its current state.
        player.Actor.EmptyPendingUpdate();
        SendSpawn(player, eSpawnType.LayerSpawn);
    }
}
