using VYRShareLib;

namespace LocalServer;

/// <summary>Answers the request to use an item. Features register what each type of item does; any other is refused and stays.</summary>
public sealed class ItemUses
{
    /// <summary>The client's clock and the servers' do not run quite alike.</summary>
    const double EarlySeconds = 0.3;

    readonly Dictionary<eItemType, (Func<ItemUse, eCommonResult> Decide, bool Many)> _uses = [];

    internal ItemUses(GameServer server)
    {
        server.InZone<CS_ItemUse>(Use);
        server.Selecting += static (player, _) =>
        {
            foreach (var stack in player.Character.Backpack.Where(static stack => stack.expireDate != default))
                stack.expireDate = player.Server.Clock.CheckSavedTime(stack.expireDate, TimeSpan.FromMilliseconds(stack.Row.useDelay));
        };
    }

    /// <summary>The types that can be used; others do their work in windows with requests of their own.</summary>
    public IReadOnlyCollection<eItemType> Types => _uses.Keys;

    /// <param name="decide">refuses with a result and changes nothing, or agrees with <see cref="ItemUse.Then"/></param>
    /// <param name="many">several may be used at once</param>
    public void On(eItemType type, Func<ItemUse, eCommonResult> decide, bool many = false) => _uses.Add(type, (decide, many));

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
            Goods.TakeFrom(player, stack, use.Spent, tell: false);
        // Before the effect, whose messages the client expects after its reply.
        player.Send(new SC_ItemUse { useItem_mId = stack.mId, useItemCount = use.Spent });
        use.Effect?.Invoke();
        player.Save();
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Used, stack.itemId, use.Count);
    }

    eCommonResult Decide(ItemUse use) =>
        !_uses.TryGetValue(use.Row.itemType, out var kind) ? eCommonResult.FailedItemUse
        : use.Count < 1 || use.Count > use.Stack.count ? eCommonResult.NotEnoughItemCount
        : use.Count > 1 && (!kind.Many || use.Row.useDelay != 0) ? eCommonResult.CanOnlyOneUsedOnce
        : use.Player.Actor.IsDead && !use.Row.IsRevivalScroll() ? eCommonResult.AlreadyDead
        : use.Player.Character.Info.level < use.Row.itemLevel ? eCommonResult.LevelIsLowToUseTheItem
        : IsCooling(use) ? eCommonResult.LimitOfCooldown
        : kind.Decide(use);

    static bool IsCooling(ItemUse use) => use.Stack.IsWaiting(use.Player.Server)
        || use.Player.Character.ItemCooldowns.GetValueOrDefault(CooldownOf(use.Row)) > use.Player.Server.Clock.Seconds + EarlySeconds;

    /// <summary>The delay of a box may last days, so it is kept with its stack.</summary>
    static void BeginCooldown(ItemUse use)
    {
        var row = use.Row;
        var clock = use.Player.Server.Clock;
        if (row.useDelay == 0)
            return;
        if (row.IsPackage() || row.IsGamble() || row.IsBonusPackage())
            use.Stack.expireDate = clock.LocalNow.AddMilliseconds(row.useDelay);
        else
            use.Player.Character.ItemCooldowns[CooldownOf(row)] = clock.Seconds + row.GetUseDelay();
    }

    static (short, int) CooldownOf(ItemData row) => (row.useDelayGroup, row.isDelayGroup ? 0 : row.itemId);
}
