using VYRShareLib;

namespace LocalServer;

/// <summary>A player's backpack or warehouse. Does not send changes to the client.</summary>
/// <param name="capacity">maximum number of stacks</param>
public sealed class Bag(Player player, List<Item> stacks, eInventoryType type, int capacity)
{
    bool _isTrial;

    public IReadOnlyList<Item> Stacks => stacks;
    public eInventoryType Type => type;
    public int FreePlaces => Math.Max(0, capacity - stacks.Count);

    public Item? Find(int mId) => stacks.Find(stack => stack.mId == mId);

    /// <summary>Whether the bag has room for all pieces together. Tries it with a copy.</summary>
    public bool Fits(params IEnumerable<Item> pieces)
    {
        var trial = new Bag(player, stacks.ConvertAll(stack => stack.Clone()), type, capacity) { _isTrial = true };
        return pieces.All(piece => trial.Put(piece, []) == 0);
    }

    /// <summary>Adds the piece to the bag. Returns the count that found no room.</summary>
    /// <param name="gains">receives the count added to each stack</param>
    /// <param name="mayOverflow">true to add the whole piece even if the bag is full</param>
    internal long Put(Item piece, OrderedDictionary<Item, long> gains, bool mayOverflow = false)
    {
        var maxStack = piece.Row.MostInStack;
        var left = piece.count;
        if (piece.IsMergeable(player.Server))
        {
            foreach (var stack in stacks)
            {
                // Skips stacks of restored items, which stay apart because they cannot be traded.
                if (left > 0 && stack.itemId == piece.itemId && stack.count < maxStack && !stack.IsRestoration())
                    Fill(stack);
            }
        }
        while (left > 0 && (mayOverflow || FreePlaces > 0))
            Fill(AddStack(piece, count: 0));
        return left;

        void Fill(Item stack)
        {
            var count = Math.Min(left, maxStack - stack.count);
            stack.count += count;
            left -= count;
            gains[stack] = gains.GetValueOrDefault(stack) + count;
        }
    }

    /// <summary>Adds a new stack with the properties of the piece and an id of its own.</summary>
    internal Item AddStack(Item piece, long count)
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
