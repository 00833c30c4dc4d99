using VYRShareLib;

namespace LocalServer;

public static partial class Goods
{
    /// <summary>Returns a currency's balance, or the number of an item's unlocked pieces in the backpack.</summary>
    public static long Count(Player player, int itemId) => ItemStacks.Of(itemId).Row is { IsCurrency: true } row
        ? CurrencyBalances.Balance(player, row)
        : Spendable(player, itemId).Sum(stack => stack.count);

    /// <summary>Returns the result of <see cref="Take(Player, IEnumerable{ItemIdCountPair})"/> without taking anything.</summary>
    public static eCommonResult Check(Player player, IEnumerable<ItemIdCountPair> price)
    {
        // Int128, because the sum of a request's counts may exceed a long.
        foreach (var parts in price.GroupBy(part => part.itemId, part => (Int128)part.count))
        {
            if (parts.Any(count => count < 0))
                return eCommonResult.InvalidItemCount;
            var needed = parts.Aggregate((sum, count) => sum + count);
            if (needed > Count(player, parts.Key))
                return ItemStacks.Of(parts.Key).Row is { IsCurrency: true } row ? CurrencyBalances.NotEnoughOf(row) : eCommonResult.NotEnoughItemCount;
        }
        return eCommonResult.Success;
    }

    public static eCommonResult Pay(Player player, eCurrencyType currency, long amount) => Take(player, CurrencyBalances.ItemOf(currency), amount);
    public static eCommonResult Take(Player player, int itemId, long count) => Take(player, [new ItemIdCountPair(itemId, count)]);

    /// <summary>Takes the whole price, or nothing if the player lacks a part.</summary>
    public static eCommonResult Take(Player player, IEnumerable<ItemIdCountPair> price)
    {
        var result = TakeForReply(player, price, out var taken);
        if (taken.Count > 0)
            player.SendInventoryUpdate(new SC_ItemDelete { updateItems = taken });
        return result;
    }

    /// <summary>Takes the price. The caller's reply must list the <paramref name="taken"/> stacks.</summary>
    public static eCommonResult TakeForReply(Player player, IEnumerable<ItemIdCountPair> price, out List<ItemmIdCountPair> taken)
    {
        List<ItemIdCountPair> parts = [.. price.Where(part => part.count != 0)];
        taken = [];
        var lack = Check(player, parts);
        if (lack != eCommonResult.Success)
            return lack;
        foreach (var part in parts)
        {
            if (ItemStacks.Of(part.itemId).Row is { IsCurrency: true } row)
            {
                CurrencyBalances.Spend(player, row, part.count);
                RecordSpending(player, part.itemId, part.count);
            }
            else
            {
                TakeFromStacks(player, part, taken);
            }
        }
        return eCommonResult.Success;
    }

    /// <summary>Takes pieces from a stack and returns them. Unequips worn items. Throws if the stack has fewer.</summary>
    /// <param name="notify">true to notify the client, false if another message, such as the reply, removes the pieces from the client</param>
    public static Item TakeFrom(Player player, Item stack, long count, bool notify = true, eCommonResult why = eCommonResult.Success)
    {
        if (count < 1 || count > stack.count || player.FindItem(stack.mId) != stack)
            throw new ArgumentException($"{count} cannot be taken from stack {stack.mId}");
        if (Gear.IsWorn(player, stack))
        {
            // Makes the client unequip the item first. Otherwise, the client would keep the item's stats on the character.
            if (notify)
                player.SendInventoryUpdate(new SC_ItemEquip { equipType = (eEquipSlot)stack.equipSlot });
            Gear.TakeOff(player, stack);
        }
        var piece = stack.Piece(count);
        player.Backpack.Remove(stack, count);
        if (notify)
            player.SendInventoryUpdate(new SC_ItemDelete { result = why, updateItems = [new ItemmIdCountPair(stack.mId, count)] });
        RecordSpending(player, stack.itemId, count);
        return piece;
    }

    static void TakeFromStacks(Player player, ItemIdCountPair part, List<ItemmIdCountPair> taken)
    {
        var left = part.count;
        // Takes reforged pieces last, the best of them at the end. Otherwise, takes the weakest myth skills first, then small stacks.
        foreach (var stack in Spendable(player, part.itemId)
            .OrderBy(stack => stack.GetReforgeRank()).ThenBy(stack => stack.reforgeEnchant)
            .ThenBy(stack => stack.mythOpt?.skillValue1).ThenBy(stack => stack.count))
        {
            if (left == 0)
                return;
            var count = Math.Min(left, stack.count);
            taken.Add(new ItemmIdCountPair(stack.mId, count));
            TakeFrom(player, stack, count, notify: false);
            left -= count;
        }
    }

    /// <summary>Uses up one piece of a stack. False if no stack has this id and type.</summary>
    public static bool UseUp(Player player, int mId, eItemType type)
    {
        if (player.Backpack.Find(mId) is not { } stack || stack.Row.itemType != type)
            return false;
        TakeFrom(player, stack, count: 1);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Used, stack.itemId);
        return true;
    }

    static IEnumerable<Item> Spendable(Player player, int itemId) => player.Character.Backpack.Where(stack => stack.itemId == itemId && !stack.IsLock());

    static void RecordSpending(Player player, int itemId, long count)
    {
        player.Save();
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Spent, itemId, count);
    }
}
