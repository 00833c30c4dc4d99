using VYRShareLib;

namespace LocalServer;

/// <summary>Creates the gold and cash items that siege mails contain, such as refunds and tax shares.</summary>
static class SiegeMail
{
    public static IEnumerable<Item> Money(long gold, long cash = 0) =>
        [ItemStacks.Of(CurrencyBalances.ItemOf(eCurrencyType.Gold), gold), ItemStacks.Of(CurrencyBalances.ItemOf(eCurrencyType.Cash), cash)];
}
