using VYRShareLib;

namespace LocalServer;

/// <summary>Extension members of <see cref="Item"/>, which is a stack, and of <see cref="ItemData"/>, which is its table row.</summary>
public static class ItemStacks
{
    extension(Item stack)
    {
        /// <summary>Whether the item table has the item. <see cref="UnknownItems"/> removes all others from the player's bags.</summary>
        public bool HasRow => ServerTables.All.loaderItem.FindItemData(stack.itemId) is not null;

        public ItemData Row => ServerTables.All.GetItemData(stack.itemId) ?? throw new ArgumentException($"There is no item {stack.itemId}");

        /// <summary>Whether a box is in its cooldown, or a lost item can still be bought back.</summary>
        public bool IsWaiting(GameServer server) => stack.expireDate > server.Clock.LocalNow;

        /// <summary>Whether the stack can be merged into another without losing data, such as a cooldown.</summary>
        public bool IsMergeable(GameServer server) => stack.Row.JoinsStacks
            && stack.itemExp == 0 && !stack.IsRestoration() && !stack.IsWaiting(server);

        /// <summary>Returns a copy of the stack with the given count.</summary>
        public Item Piece(long count)
        {
            var piece = stack.Clone();
            piece.count = count;
            // Clears itemExp in a partial copy: only the original stack counts openings of a bonus package.
            if (count < stack.count)
                piece.itemExp = 0;
            return piece;
        }
    }

    extension(ItemData row)
    {
        /// <summary>Whether the item is a balance, such as gold or experience, which takes up no bag slot.</summary>
        public bool IsCurrency => ServerTables.All.loaderConstatant.CheckCurrencyItemType(row);
    }

    public static Item Of(int itemId, long count = 1) => new() { itemId = itemId, count = count };
    public static IEnumerable<Item> Of(IEnumerable<ItemIdCountPair> goods) => goods.Select(pair => Of(pair.itemId, pair.count));
}
