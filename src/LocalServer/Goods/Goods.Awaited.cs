/*
 * Answers calls to pay or use up goods without touching balances or stacks: only a zero price
 * counts as paid.
 */
using VYRShareLib;

namespace LocalServer;

static partial class Goods
{
    public static bool Pay(Player player, long gold) => gold == 0; // TODO(Items)
    public static bool Pay(Player player, int currencyItemId, long amount) => amount == 0; // TODO(Items)
    public static bool UseUp(Player player, int mId, eItemType type) => false; // TODO(Items)
    public static void GiveDrops(Player player, Actor source) { } // TODO(Items)
}
