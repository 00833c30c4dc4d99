using VYRShareLib;

namespace LocalServer;

/// <summary>A layer is a private copy of the field, which a player enters and leaves where he stands, without loading anything.</summary>
static class FieldLayers
{
    public static void Register(GameServer server) => server.InZone<CS_SyncEventFieldLayerLeave, SC_SyncEventFieldLayerLeave>(
        (player, _) => new() { result = Leave(player) ? eCommonResult.Success : eCommonResult.SyncEventFailedLayerEventTask });

    public static bool Do(Player player, string action, int eventId)
    {
        var row = ServerTables.All.loaderEvent.GetLayerEventData(eventId);
        var isForThisZone = row is not null && (row.zoneId == 0 || row.zoneId == player.Zone.Id);
        if (!isForThisZone)
            row = null;
        return action switch
        {
            "Leave" => Leave(player),
            "Enter" => Enter(player, row),
            _ when row is null || !IsInLayer(player) => false,
            _ => EventActions.Do(player.Actor, row),
        };
    }

    public static bool IsLayer(Zone zone) => zone.IsInstanced && !zone.Row.IsInstanceDungeon();

    static bool IsInLayer(Player player) => IsLayer(player.Zone);

    static bool Enter(Player player, FieldLayerEventData? row)
    {
        if (row is null || player.Zone.IsInstanced || player.Actor.IsDead)
        {
            // The client believes that it is inside from the moment it asks.
            player.Send(new SC_ZoneLayerSpawn { isEnter = IsInLayer(player) });
            return false;
        }
        var layer = player.Server.World.OpenInstancedZone(player.ServerGroupId, player.Zone.Id);
        player.Server.Travel.MoveToCopy(player, layer);
        player.Send(new SC_ZoneLayerSpawn { isEnter = true });
        return EventActions.Do(player.Actor, row);
    }

    /// <summary>A graph asks for it at every end, also when the player has left by himself.</summary>
    static bool Leave(Player player)
    {
        if (IsInLayer(player) && player.Actor.IsSpawned)
        {
            var layer = player.Zone;
            player.Server.Travel.MoveToCopy(player, player.Server.World.Shared(player.ServerGroupId, layer.Id));
            player.Server.World.Close(layer);
            QuestFailures.OnLeftLayer(player);
        }
        player.Send(new SC_ZoneLayerSpawn { isEnter = false });
        return !IsInLayer(player);
    }
}
