using VYRShareLib;

namespace LocalServer;

/// <summary>Items that run out: so many seconds after they were got, or at a date.</summary>
public static class ItemExpiry
{
    /// <summary>None for an item that lasts.</summary>
    public static float? SecondsLeft(Item item, GameServer server) => item.Row switch
    {
        var row when row.IsDurationTimeSet() => (float)(item.regDateForClient.AddSeconds(row.durationTime) - server.Clock.LocalNow).TotalSeconds,
        var row when row.IsValidDateSet() =>
            (float)((row.validDate.Kind == DateTimeKind.Utc ? row.validDate + server.Clock.LocalTimeSpan : row.validDate) - server.Clock.LocalNow).TotalSeconds,
        _ => null,
    };

    /// <summary>The client sets its clocks only from a gain and from this. Call it after any other reply that carries whole records.</summary>
    public static void Tell(Player player)
    {
        var message = new SC_SyncRemainTime();
        foreach (var item in Held(player).Concat(player.Account.Warehouse))
        {
            if (SecondsLeft(item, player.Server) is { } seconds)
                message.itemDurationList.Add(item.mId, seconds);
        }
        if (message.itemDurationList.Count > 0)
            player.SendInventoryUpdate(message);
    }

    internal static void Register(GameServer server)
    {
        server.World.Spawned += Tell;
        server.Schedule.Every(1, () =>
        {
            foreach (var player in server.Players)
            {
                if (player is { BotPlayer: null, IsInZone: true, Actor.IsSpawned: true })
                    Expire(player);
            }
        });
    }

    static IEnumerable<Item> Held(Player player) => player.Character.Backpack.Concat(player.Character.Equipment);

    static void Expire(Player player)
    {
        while ((FirstOver(player, player.Character.Backpack) ?? FirstOver(player, player.Character.Equipment)) is { } item)
            Goods.TakeFrom(player, item, item.count, why: eCommonResult.ExpiredTimeLimitItem);
        LostItems.Expire(player);
    }

    static Item? FirstOver(Player player, List<Item> bag)
    {
        foreach (var item in bag)
        {
            if (SecondsLeft(item, player.Server) <= 0)
                return item;
        }
        return null;
    }
}
