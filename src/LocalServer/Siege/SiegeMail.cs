using VYRShareLib;

namespace LocalServer;

/// <summary>What a letter holds that brings a refund or a share of taxes.</summary>
static class SiegeMail
{
    public static IEnumerable<Item> Money(long gold, long cash = 0) => [ItemStacks.Of(CurrencyBalances.ItemOf(eCurrencyType.Gold), gold), ItemStacks.Of(CurrencyBalances.ItemOf(eCurrencyType.Cash), cash)];
}
