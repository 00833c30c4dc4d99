/*
 * Keeps each currency in one of two places and hides the difference from callers. Currencies
 * marked IsInRecords live in the account's and character's own records, the others in the
 * character's OtherCurrencies by item id. Gain and Spend both go through Change, then tell the
 * client in different ways: Gain fills a notice that the caller sends, while Spend sends its own
 * message.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Reads and changes a player's balances of gold, gems and other currencies. The caller saves the player.</summary>
static class CurrencyBalances
{
    /// <summary>
    /// A currency without an entry in OtherCurrencies counts as 0.
    /// </summary>
    public static long Balance(Player player, ItemData row) => CurrencyOf(row) is { IsInRecords: true } currency
        ? currency.Count(BalancesOf(player))
        : player.Character.OtherCurrencies.GetValueOrDefault(row.itemId);

    /// <summary>
    /// The count may be negative. With 30 experience and a count of -50, the count becomes -30, the
    /// balance 0, and the notice also reports -30.
    /// </summary>
    public static void Gain(Player player, ItemData row, long count, SC_ItemObtain notice)
    {
        var character = player.Character.Info;
        // Experience cannot fall below 0.
        if (row.IsExp())
            count = Math.Max(count, -character.exp);
        Change(player, row, count);
        switch (row.itemType)
        {
            case eItemType.gold: notice.gainGold += count; break;
            case eItemType.cash: notice.gainCash += count; break;
            case eItemType.mileage: notice.gainMileage += count; break;
            case eItemType.exp: notice.gainExp += count; break;
            case eItemType.raidPoint: notice.gainRaidPoint += count; break;
            case eItemType.achievementPoint:
                notice.gainAchievementPoint += (int)count;
                player.Character.Activity.score += (int)count;
                break;
            case eItemType.contributePoint: notice.gainContribute += count; break;
            // The total grows along with the balance, but Spend leaves it alone, so it does not
            // shrink when points are spent.
            case eItemType.skillPoint:
                notice.gainSP += (int)count;
                character.totalSP += (int)count;
                break;
            case eItemType.growPoint:
                notice.gainGP += (int)count;
                character.totalGP += (int)count;
                break;
        }
    }

    /// <summary>
    /// Does not compare the count with the balance. The caller must do so first, as
    /// Goods.TakeForReply does with Check.
    /// </summary>
    public static void Spend(Player player, ItemData row, long count)
    {
        Change(player, row, -count);
        var type = CurrencyOf(row).Type;
        // A currency of type None changes without a message to the client.
        if (type != eCurrencyType.None)
            player.SendInventoryUpdate(new SC_CurrencyUse { currencyType = type, value = count });
    }

    public static eCommonResult NotEnoughOf(ItemData row) => CurrencyOf(row).Type switch
    {
        eCurrencyType.Gold => eCommonResult.NotEnoughMoney,
        eCurrencyType.Cash => eCommonResult.NotEnoughCash,
        eCurrencyType.SP => eCommonResult.NotEnoughSP,
        eCurrencyType.GrowPoint => eCommonResult.NotEnoughGP,
        eCurrencyType.RaidPoint => eCommonResult.NotEnoughRaidPoint,
        _ => eCommonResult.NotEnoughCurrency,
    };

    /// <summary>
    /// Throws if the currency is unknown or its item id is not above 0, so callers never get an
    /// unusable id.
    /// </summary>
    public static int ItemOf(eCurrencyType type)
    {
        var itemId = Currency.Of(type)?.ItemId(ServerTables.Constants) ?? 0;
        return itemId > 0 ? itemId : throw new ArgumentException($"{type} has no item: the balance belongs to its own feature");
    }

    static Currency CurrencyOf(ItemData row) => Currency.Of(row.itemType) ?? throw new ArgumentException($"Item {row.itemId} is not a currency");
    static Currency.Balances BalancesOf(Player player) => new(player.Account.Info, player.Character.Info, player.Character.Tickets);

    /// <summary>
    /// Takes a signed amount. The first gain of 5 in OtherCurrencies stores 0 + 5.
    /// </summary>
    static void Change(Player player, ItemData row, long by)
    {
        if (CurrencyOf(row) is { IsInRecords: true } currency)
            currency.Add(BalancesOf(player), by);
        else
            player.Character.OtherCurrencies[row.itemId] = Balance(player, row) + by;
    }
}
