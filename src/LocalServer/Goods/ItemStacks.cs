using VYRShareLib;

namespace LocalServer;

/// <summary>What the server asks of stacks and their rows.</summary>
public static class ItemStacks
{
    extension(Item stack)
    {
        public ItemData Row => ServerTables.All.GetItemData(stack.itemId) ?? throw new ArgumentException($"There is no item {stack.itemId}");

        /// <summary>A box whose delay since it was last opened still runs.</summary>
        public bool IsWaiting(GameServer server) => stack.expireDate > server.Clock.LocalNow;

        /// <summary>Nothing of it is lost when it is poured into another stack: no lifetime, no wait, no begun package.</summary>
        public bool IsPlain(GameServer server) => stack.Row.JoinsStacks
            && stack.itemExp == 0 && !stack.IsRestoration() && !stack.IsWaiting(server);

        /// <summary>A copy of so many of it, to be given to someone. A begun package goes only with the whole stack.</summary>
        public Item Piece(long count)
        {
            var piece = stack.Clone();
            piece.count = count;
            if (count < stack.count)
                piece.itemExp = 0;
            return piece;
        }
    }

    extension(ItemData row)
    {
        /// <summary>Gold, experience and the like, which lie in no bag.</summary>
        public bool IsCurrency => ServerTables.All.loaderConstatant.CheckCurrencyItemType(row);
    }

    public static Item Of(int itemId, long count = 1) => new() { itemId = itemId, count = count };
    public static IEnumerable<Item> Of(IEnumerable<ItemIdCountPair> goods) => goods.Select(pair => Of(pair.itemId, pair.count));
}
