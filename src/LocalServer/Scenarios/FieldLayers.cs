using VYRShareLib;

namespace LocalServer;

/// <summary>Instanced copies of open-world zones, which players enter without a loading screen.</summary>
static class FieldLayers
{
    public static void Register(GameServer server) => server.InZone<CS_SyncEventFieldLayerLeave, SC_SyncEventFieldLayerLeave>(
        (player, _) => new() { result = Leave(player) ? eCommonResult.Success : eCommonResult.SyncEventFailedLayerEventTask });

    public static bool Do(Player player, string action, int eventId)
    {
        var row = ServerTables.All.loaderEvent.GetLayerEventData(eventId);
        // Ignores an event of another zone. The zone id 0 stands for all zones.
        if (row is not null && row.zoneId != 0 && row.zoneId != player.Zone.Id)
            row = null;
        if (action == "Leave")
            return Leave(player);
        if (action == "Enter")
            return Enter(player, row);
        return row is not null && IsInLayer(player) && EventActions.Do(player.Actor, row);
    }

    public static bool IsLayer(Zone zone) => zone.IsInstanced && !zone.Row.IsInstanceDungeon();

    static bool IsInLayer(Player player) => IsLayer(player.Zone);

    static bool Enter(Player player, FieldLayerEventData? row)
    {
        if (row is null || player.Zone.IsInstanced || player.Actor.IsDead)
        {
            // Corrects the client, which already assumes that the player is in the layer.
            player.Send(new SC_ZoneLayerSpawn { isEnter = IsInLayer(player) });
            return false;
        }
        var layer = player.Server.World.OpenInstancedZone(player.ServerGroupId, player.Zone.Id);
        player.Server.Travel.MoveWithoutLoading(player, layer);
        player.Send(new SC_ZoneLayerSpawn { isEnter = true });
        return EventActions.Do(player.Actor, row);
    }

    /// <summary>Moves the player out of his layer, closes it, and fails quests that forbid leaving it. Also succeeds outside a layer.</summary>
    static bool Leave(Player player)
    {
        if (IsInLayer(player) && player.Actor.IsSpawned)
        {
            var layer = player.Zone;
            player.Server.Travel.MoveWithoutLoading(player, player.Server.World.Shared(player.ServerGroupId, layer.Id));
            player.Server.World.Close(layer);
            QuestFailures.OnLeftLayer(player);
        }
        player.Send(new SC_ZoneLayerSpawn { isEnter = false });
        return !IsInLayer(player);
    }
}
