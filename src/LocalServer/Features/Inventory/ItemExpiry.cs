using VYRShareLib;

namespace LocalServer;

/// <summary>Removes items after their lifetime or on a fixed date.</summary>
public static class ItemExpiry
{
    /// <summary>Returns the seconds until an item expires; null if it never does.</summary>
    public static float? SecondsLeft(Item item, GameServer server)
    {
        var row = item.Row;
        if (row.IsDurationTimeSet())
            return SecondsUntil(item.regDateForClient.AddSeconds(row.durationTime));
        if (!row.IsValidDateSet())
            return null;
        var isUtc = row.validDate.Kind == DateTimeKind.Utc;
        return SecondsUntil(isUtc ? row.validDate + server.Clock.LocalTimeSpan : row.validDate);

        float SecondsUntil(DateTime end) => (float)(end - server.Clock.LocalNow).TotalSeconds;
    }

    /// <summary>Sends the remaining time of items that expire. Needed after replies that contain items, because their times may be outdated.</summary>
    public static void SendRemainingTimes(Player player)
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
        server.World.Spawned += SendRemainingTimes;
        server.Schedule.Every(seconds: 1, () =>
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
        // Starts a new search after each removed item, because TakeFrom changes the searched lists.
        while ((FindExpired(player, player.Character.Backpack) ?? FindExpired(player, player.Character.Equipment)) is { } item)
            Goods.TakeFrom(player, item, item.count, why: eCommonResult.ExpiredTimeLimitItem);
        LostItems.Expire(player);
    }

    static Item? FindExpired(Player player, List<Item> bag)
    {
        foreach (var item in bag)
        {
            if (SecondsLeft(item, player.Server) <= 0)
                return item;
        }
        return null;
    }
}
