using VYRShareLib;

namespace LocalServer;

/// <summary>Remembers valuable equipment that broke during enchanting, so that an event can restore it.</summary>
public static class BrokenItems
{
    /// <summary>Maximum number of remembered items. Beyond it the oldest are removed.</summary>
    const int MaxRemembered = 100;

    /// <summary>Saves an item that broke during enchanting, if it is valuable.</summary>
    public static void Remember(Player player, Item piece)
    {
        var row = piece.Row;
        var constants = ServerTables.Constants;
        var broken = player.Character.BrokenItems;
        var leastLevel = row.IsWeapon() ? constants.brokenItemRestoreWeaponEnchantNum
            : row.IsArmor() ? constants.brokenItemRestoreArmorEnchantNum
            : row.IsAccessory() ? constants.brokenItemRestoreAccessoryEnchantNum
            : row.IsShard() ? constants.brokenItemRestoreShardEnchantNum
            : int.MaxValue;
        if (row.itemRank < constants.brokenItemRestoreRank || row.enchantNum < leastLevel)
            return;
        if (broken.Count == MaxRemembered)
            broken.RemoveAt(0);
        broken.Add(piece);
        player.Save();
        // During a restore event, sends the list of broken items, because the HUD does not request it each time.
        if (WebEvents.Runs(player, eEventType.ItemRestoreEvent) && OpenRestoration(player) is not null)
            player.Send(List(player));
    }

    internal static void Register(GameServer server)
    {
        server.InZone<CS_WebEventItemRestoreInfo, SC_WebEventItemRestoreInfo>((player, _) => List(player));
        server.InZone<CS_WebEventItemRestoreReward, SC_WebEventItemRestoreReward>(Restore);
    }

    static RunningEvent? OpenRestoration(Player player) => player.Server.Schedule.FindRunning(eEventType.ItemRestoreEvent);
    static int Restores(Player player, RunningEvent run) => player.Character.RestoresSince == run.Start ? player.Character.Restores : 0;

    static SC_WebEventItemRestoreInfo List(Player player) => OpenRestoration(player) is not { } run
        ? new() { result = eCommonResult.CanNotRestoreItem }
        : new()
        {
            restoreCount = Restores(player, run),
            itemList = player.Character.BrokenItems.FindAll(item => item.HasRow)
                .ConvertAll(item => new BrokenItem { mId = item.mId, itemId = item.itemId, mythOpt = item.mythOpt }),
        };

    static SC_WebEventItemRestoreReward Restore(Player player, CS_WebEventItemRestoreReward request)
    {
        var character = player.Character;
        // Returns an error if no event is open, or if the character has already restored actionValue items.
        if (OpenRestoration(player) is not { } run || Restores(player, run) >= run.Row.actionValue)
            return new() { result = eCommonResult.CanNotRestoreItem };
        if (character.BrokenItems.Find(broken => broken.mId == request.mId && broken.HasRow) is not { } item)
            return new() { result = eCommonResult.InvalidRestoreItem };
        character.Restores = Restores(player, run) + 1;
        character.RestoresSince = run.Start;
        character.BrokenItems.Remove(item);
        // Marks the item as restored, so that it can no longer be traded.
        item.SetRestoration(true);
        // Gives the item after the reply, because a notice about a full backpack must follow the reply.
        player.Server.AfterReply(() => Goods.Give(player, SC_ItemObtain.eObtainType.Event, [item]));
        return new() { restoreItem = item };
    }
}
