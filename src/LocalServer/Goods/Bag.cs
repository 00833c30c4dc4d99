using VYRShareLib;

namespace LocalServer;

/// <summary>One of a player's bags, as it is now. It changes stacks and tells nobody: features go through <see cref="Goods"/>.</summary>
/// <param name="capacity">how many stacks it may hold</param>
public sealed class Bag(Player player, List<Item> stacks, eInventoryType type, int capacity)
{
    bool _isTrial;

    public IReadOnlyList<Item> Stacks => stacks;
    public eInventoryType Type => type;
    public int FreePlaces => Math.Max(0, capacity - stacks.Count);

    /// <summary>None for an id from a request that this bag does not hold.</summary>
    public Item? Find(int mId) => stacks.Find(stack => stack.mId == mId);

    public bool Fits(params IEnumerable<Item> pieces)
    {
        var trial = new Bag(player, stacks.ConvertAll(stack => stack.Clone()), type, capacity) { _isTrial = true };
        return pieces.All(piece => trial.Put(piece, []) == 0);
    }

    /// <summary>Fills stacks of the same item, then free places with copies of the piece. The answer is how many found no room.</summary>
    /// <param name="gains">learns how many each stack has got</param>
    /// <param name="mayOverflow">takes more places than the bag has</param>
    internal long Put(Item piece, OrderedDictionary<Item, long> gains, bool mayOverflow = false)
    {
        var maxStack = piece.Row.MostInStack;
        var left = piece.count;
        if (piece.IsPlain(player.Server))
        {
            foreach (var stack in stacks)
            {
                if (left > 0 && stack.itemId == piece.itemId && stack.count < maxStack && !stack.IsRestoration())
                    Fill(stack);
            }
        }
        while (left > 0 && (mayOverflow || FreePlaces > 0))
            Fill(Open(piece, count: 0));
        return left;

        void Fill(Item stack)
        {
            var count = Math.Min(left, maxStack - stack.count);
            stack.count += count;
            left -= count;
            gains[stack] = gains.GetValueOrDefault(stack) + count;
        }
    }

    /// <summary>A new stack that is like the piece, under an id of its own.</summary>
    internal Item Open(Item piece, long count)
    {
        var stack = piece.Clone();
        stack.mId = _isTrial ? 0 : player.Account.NewItemId();
        stack.count = count;
        stack.slotType = (byte)type;
        stack.equipSlot = 0;
        if (stack.regDateForClient == default)
            stack.regDateForClient = player.Server.Clock.LocalNow;
        stack.durationTime = ItemExpiry.SecondsLeft(stack, player.Server) ?? 0;
        stacks.Add(stack);
        return stack;
    }

    internal void Remove(Item stack, long count)
    {
        stack.count -= count;
        if (stack.count == 0)
            stacks.Remove(stack);
    }
}
