using VYRShareLib;

namespace LocalServer;

/// <summary>Handles requests to use an item. Features register the effects of item types.</summary>
public sealed class ItemUses
{
    /// <summary>Tolerance in seconds for requests before a cooldown ends, because clocks differ slightly. Boxes get no tolerance.</summary>
    const double EarlySeconds = 0.3;

    readonly Dictionary<eItemType, (Func<ItemUse, eCommonResult> Decide, bool AllowsMany)> _uses = [];

    internal ItemUses(GameServer server)
    {
        server.InZone<CS_ItemUse>(Use);
        server.Selecting += static (player, _) =>
        {
            foreach (var stack in player.Character.Backpack.Where(static stack => stack.expireDate != default))
                stack.expireDate = player.Server.Clock.CheckSavedTime(stack.expireDate, TimeSpan.FromMilliseconds(stack.Row.useDelay));
        };
    }

    /// <summary>Item types that <see cref="CS_ItemUse"/> accepts. Some other items have their own requests.</summary>
    public IReadOnlyCollection<eItemType> Types => _uses.Keys;

    /// <summary>Registers the effect of an item type.</summary>
    /// <param name="decide">checks the request. Returns an error, or calls <see cref="ItemUse.Accept"/> with the item's effect and returns Success.</param>
    /// <param name="allowsMany">true to let one request use several pieces, false for one piece. Items with a cooldown never allow several.</param>
    public void On(eItemType type, Func<ItemUse, eCommonResult> decide, bool allowsMany = false) => _uses.Add(type, (decide, allowsMany));

    void Use(Player player, CS_ItemUse request)
    {
        if (player.Backpack.Find(request.useItem_mId) is not { } stack)
        {
            player.Send(new SC_ItemUse { result = eCommonResult.InvalidItem, useItem_mId = request.useItem_mId });
            return;
        }
        var use = new ItemUse(player, stack, request.useItemCount, request.targetzId);
        var result = Decide(use);
        if (result != eCommonResult.Success)
        {
            player.Send(new SC_ItemUse { result = result, useItem_mId = request.useItem_mId });
            return;
        }
        BeginCooldown(use);
        if (use.Spent > 0)
            Goods.TakeFrom(player, stack, use.Spent, notify: false);
        // Sends the reply before running the effect, because the effect's messages must follow it.
        player.Send(new SC_ItemUse { useItem_mId = stack.mId, useItemCount = use.Spent });
        use.Effect?.Invoke();
        player.Save();
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Used, stack.itemId, use.Count);
    }

    eCommonResult Decide(ItemUse use)
    {
        if (!_uses.TryGetValue(use.Row.itemType, out var kind))
            return eCommonResult.FailedItemUse;
        if (use.Count < 1 || use.Count > use.Stack.count)
            return eCommonResult.NotEnoughItemCount;
        if (use.Count > 1 && (!kind.AllowsMany || use.Row.useDelay != 0))
            return eCommonResult.CanOnlyOneUsedOnce;
        if (use.Player.Actor.IsDead && !use.Row.IsRevivalScroll())
            return eCommonResult.AlreadyDead;
        if (use.Player.Character.Info.level < use.Row.itemLevel)
            return eCommonResult.LevelIsLowToUseTheItem;
        return IsCooling(use) ? eCommonResult.LimitOfCooldown : kind.Decide(use);
    }

    static bool IsCooling(ItemUse use) => use.Stack.IsWaiting(use.Player.Server)
        || use.Player.Character.ItemCooldowns.GetValueOrDefault(CooldownOf(use.Row)) > use.Player.Server.Clock.Seconds + EarlySeconds;

    static void BeginCooldown(ItemUse use)
    {
        var row = use.Row;
        var clock = use.Player.Server.Clock;
        if (row.useDelay == 0)
            return;
        // Saves the cooldown of a box, because it may last for days.
        if (row.IsPackage() || row.IsGamble() || row.IsBonusPackage())
            use.Stack.expireDate = clock.LocalNow.AddMilliseconds(row.useDelay);
        else
            use.Player.Character.ItemCooldowns[CooldownOf(row)] = clock.Seconds + row.GetUseDelay();
    }

    static (short, int) CooldownOf(ItemData row) => (row.useDelayGroup, row.isDelayGroup ? 0 : row.itemId);
}
