/*
 * Reads and changes a player's currency balances, some kept on the character and others on the
 * account, which the account's characters share. Gain and Spend both write through Change, which
 * takes a signed amount and falls back to Points, keyed by item id, for types without a field.
 * Gain records the amount in a notice that its caller sends, while Spend sends its own message.
 * Spend subtracts without looking at the balance, so a caller that wants to refuse compares
 * Balance first and can take the refusal from LackOf. Nothing here calls Save.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Where each currency is kept, and by what name messages and refusals know it.</summary>
static class Purse
{
    /// <summary>
    /// A currency without an entry in Points counts as 0. The types named here must match those in
    /// Change, whose default case adds to this result and stores the sum in Points.
    /// </summary>
    public static long Balance(Player player, ItemData row) => row.itemType switch
    {
        eItemType.gold => player.Character.Info.gold,
        eItemType.cash => player.Account.Info.GetCash(),
        eItemType.mileage => player.Account.Info.mileage,
        eItemType.exp => player.Character.Info.exp,
        eItemType.skillPoint => player.Character.Info.sp,
        eItemType.growPoint => player.Character.Info.gp,
        eItemType.raidPoint => player.Account.Info.raidPoint,
        eItemType.tutorialTicket => player.Account.Info.tutorialTicket,
        _ => player.Character.Points.GetValueOrDefault(row.itemId),
    };

    /// <summary>
    /// Adds to the notice with +=, because one notice can collect several pieces. Types without a
    /// case below, such as tutorial tickets, change the balance but leave the notice as it is.
    /// </summary>
    public static void Gain(Player player, ItemData row, long count, SC_ItemObtain notice)
    {
        var character = player.Character.Info;
        // A loss of experience stops at zero: with 300 exp, a count of -500 becomes -300. This
        // precedes Change so that balance and notice use the same number.
        if (row.IsExp()) count = Math.Max(count, -character.exp);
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
            // Change has already raised the spendable sp. The total rises only here and Spend
            // leaves it alone, so it keeps counting points that were spent since.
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

    public static void Spend(Player player, ItemData row, long count)
    {
        Change(player, row, -count);
        // Types that TypeOf maps to None, such as experience, are deducted without a message. The
        // value sent is the positive amount spent.
        if (TypeOf(row) is not eCurrencyType.None and var type) player.TellOfGoods(new SC_CurrencyUse { currencyType = type, value = count });
    }

    public static eCommonResult LackOf(ItemData row) => TypeOf(row) switch
    {
        eCurrencyType.Gold => eCommonResult.NotEnoughMoney,
        eCurrencyType.Cash => eCommonResult.NotEnoughCash,
        eCurrencyType.SP => eCommonResult.NotEnoughSP,
        eCurrencyType.GrowPoint => eCommonResult.NotEnoughGP,
        eCurrencyType.RaidPoint => eCommonResult.NotEnoughRaidPoint,
        _ => eCommonResult.NotEnoughCurrency,
    };

    /// <summary>
    /// Goes the opposite way to TypeOf, with ids from the constants table. None and other unlisted
    /// types throw.
    /// </summary>
    public static int ItemOf(eCurrencyType type) => type switch
    {
        eCurrencyType.Gold => ServerTables.Constants.goldItemId,
        eCurrencyType.Cash => ServerTables.Constants.cashItemId,
        eCurrencyType.Mileage => ServerTables.Constants.mileageItemId,
        eCurrencyType.SP => ServerTables.Constants.skillPointItemId,
        eCurrencyType.GrowPoint => ServerTables.Constants.growItemId,
        eCurrencyType.RaidPoint => ServerTables.Constants.raidPointItemId,
        eCurrencyType.TutorialTicket => ServerTables.Constants.tutorialTicketItemId,
        _ => throw new ArgumentException($"{type} is no item: its own feature counts it"),
    };

    static eCurrencyType TypeOf(ItemData row) => row.itemType switch
    {
        eItemType.gold => eCurrencyType.Gold,
        eItemType.cash => eCurrencyType.Cash,
        eItemType.mileage => eCurrencyType.Mileage,
        eItemType.skillPoint => eCurrencyType.SP,
        eItemType.growPoint => eCurrencyType.GrowPoint,
        eItemType.raidPoint => eCurrencyType.RaidPoint,
        eItemType.tutorialTicket => eCurrencyType.TutorialTicket,
        _ => eCurrencyType.None,
    };

    static void Change(Player player, ItemData row, long by)
    {
        var (character, account) = (player.Character.Info, player.Account.Info);
        switch (row.itemType)
        {
            case eItemType.gold: character.gold += by; break;
            // Spending 50 arrives as -50 and becomes SubCash(50). Zero and gains go on to the next
            // case.
            case eItemType.cash when by < 0: account.SubCash(-by); break;
            case eItemType.cash: account.AddFreeCash(by); break;
            case eItemType.mileage: account.mileage += by; break;
            case eItemType.exp: character.exp += by; break;
            case eItemType.skillPoint: character.sp += (int)by; break;
            case eItemType.growPoint: character.gp += (int)by; break;
            case eItemType.raidPoint: account.raidPoint += by; break;
            case eItemType.tutorialTicket: account.tutorialTicket += (short)by; break;
            // The first gain creates the entry, since Balance gives 0 for a missing one.
            default: player.Character.Points[row.itemId] = Balance(player, row) + by; break;
        }
    }
}
