using VYRShareLib;

namespace LocalServer;

/// <summary>Creates the money items of mails with refunds or shares of taxes.</summary>
static class SiegeMail
{
    public static IEnumerable<Item> Money(long gold, long cash = 0) => [ItemStacks.Of(CurrencyBalances.ItemOf(eCurrencyType.Gold), gold), ItemStacks.Of(CurrencyBalances.ItemOf(eCurrencyType.Cash), cash)];
}
