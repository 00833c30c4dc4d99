/*
 * Describes currencies as a table of delegates, so that code can read, change and price any of
 * them without a switch over types. A caller finds an entry with Of, by currency type or by item
 * type, and passes the player's records as Balances to Count and Add. Add reads the balance
 * through the entry's read delegate and hands the new total to its write delegate, which changes
 * the records in place. Cash is written through SetCash, which turns the total back into a
 * difference. Item ids come from the ConfigConstant that the caller supplies.
 */
namespace VYRShareLib;

/// <summary>A currency or ticket: its ids in messages, items and constants, and access to its balance.</summary>
public sealed class Currency
{
    /// <summary>Records that hold a player's balances, both on the client and on servers.</summary>
    public readonly record struct Balances(UserInfo Account, UserCharacter Character, UserCharacterTicket Tickets);

    /// <summary>
    /// Entries are built once, and Of returns the first match, so a type other than None should
    /// occur once. Write delegates receive the new total, not the change. Many balances are
    /// narrower than long and are cast, so the total must fit the field's int or short. The two
    /// dungeon ticket entries stop at 0: with 1 ticket, adding -3 stores 0, while the other entries
    /// that assign directly would store -2.
    /// </summary>
    public static IReadOnlyList<Currency> All { get; } =
    [
        new(eCurrencyType.Gold, own => own.Character.gold, (own, count) => own.Character.gold = count, eItemType.gold, rules => rules.goldItemId),
        new(eCurrencyType.Cash, own => own.Account.GetCash(), SetCash, eItemType.cash, rules => rules.cashItemId),
        new(eCurrencyType.Mileage, own => own.Account.mileage, (own, count) => own.Account.mileage = count, eItemType.mileage, rules => rules.mileageItemId),
        new(eCurrencyType.SP, own => own.Character.sp, (own, count) => own.Character.sp = (int)count, eItemType.skillPoint, rules => rules.skillPointItemId),
        new(eCurrencyType.GrowPoint, own => own.Character.gp, (own, count) => own.Character.gp = (int)count, eItemType.growPoint, rules => rules.growItemId),
        new(eCurrencyType.RaidPoint, own => own.Account.raidPoint, (own, count) => own.Account.raidPoint = count, eItemType.raidPoint, rules => rules.raidPointItemId),
        new(eCurrencyType.TutorialTicket, own => own.Account.tutorialTicket, (own, count) => own.Account.tutorialTicket = (short)count,
            eItemType.tutorialTicket, rules => rules.tutorialTicketItemId),

        new(eCurrencyType.PaidCash, own => own.Account.paidCash, (own, count) => own.Account.paidCash = count),
        new(eCurrencyType.FreeCash, own => own.Account.freeCash, (own, count) => own.Account.freeCash = count),
        new(eCurrencyType.RaidTicket, own => own.Tickets.raidTicket, (own, count) => own.Tickets.raidTicket = (int)count),
        new(eCurrencyType.RaidFreeTicket, own => own.Tickets.raidFreeTicket, (own, count) => own.Tickets.raidFreeTicket = (short)count),
        new(eCurrencyType.DungeonTicket, own => own.Tickets.dungeonTicket, (own, count) => own.Tickets.dungeonTicket = (int)Math.Max(0, count)),
        new(eCurrencyType.DungeonFreeTicket, own => own.Tickets.dungeonFreeTicket, (own, count) => own.Tickets.dungeonFreeTicket = (short)Math.Max(0, count)),
        new(eCurrencyType.TowerTicket, own => own.Tickets.towerTicket, (own, count) => own.Tickets.towerTicket = (int)count),
        new(eCurrencyType.TowerFreeTicket, own => own.Tickets.towerFreeTicket, (own, count) => own.Tickets.towerFreeTicket = (short)count),
        new(eCurrencyType.SoloEventDungeonTicket, own => own.Tickets.soloEventDungeonTicket, (own, count) => own.Tickets.soloEventDungeonTicket = (int)count),
        new(eCurrencyType.SoloEventDungeonFreeTicket, own => own.Tickets.soloEventDungeonFreeTicket, (own, count) => own.Tickets.soloEventDungeonFreeTicket = (short)count),
        new(eCurrencyType.GuildRaidTicket, own => own.Tickets.guildRaidTicket, (own, count) => own.Tickets.guildRaidTicket = (short)count),
        new(eCurrencyType.ChaoRecovery, own => own.Tickets.chaoRecoveryCount, (own, count) => own.Tickets.chaoRecoveryCount = (short)count),
        new(eCurrencyType.ExpRestore, own => own.Tickets.expRestoreCount, (own, count) => own.Tickets.expRestoreCount = (short)count),

        // Granted as items, but never spent.
        new(eCurrencyType.None, own => own.Character.exp, (own, count) => own.Character.exp = count, eItemType.exp, rules => rules.expItemId),
        new(eCurrencyType.None, read: null, write: null, eItemType.achievementPoint, rules => rules.achievementPointItemId),
        new(eCurrencyType.None, read: null, write: null, eItemType.contributePoint, rules => rules.contributeItemId),
        new(eCurrencyType.None, read: null, write: null, eItemType.manorDelivery, rules => rules.manorDeliveryItemId),
    ];

    /// <summary>
    /// Null together with _write when the records hold no such balance; IsInRecords, Count and Add
    /// rely on that.
    /// </summary>
    readonly Func<Balances, long>? _read;
    readonly Action<Balances, long>? _write;
    /// <summary>
    /// Picks the item id from the constants at each call, so the table does not depend on loaded
    /// data. Null for an entry without an item.
    /// </summary>
    readonly Func<ConfigConstant, int>? _itemId;

    /// <summary>
    /// The defaults suit a balance without an item; read and write have none, so that an entry
    /// outside the records must say so with explicit nulls.
    /// </summary>
    Currency(eCurrencyType type, Func<Balances, long>? read, Action<Balances, long>? write, eItemType itemType = eItemType.None, Func<ConfigConstant, int>? itemId = null)
    {
        Type = type;
        ItemType = itemType;
        _read = read;
        _write = write;
        _itemId = itemId;
    }

    /// <summary>Type in prices and messages; None for a currency that is never spent.</summary>
    public eCurrencyType Type { get; }

    /// <summary>Type of the currency's item; None for tickets without an item.</summary>
    public eItemType ItemType { get; }

    /// <summary>Whether <see cref="Balances"/> contain the currency's balance. False for points that only servers count.</summary>
    public bool IsInRecords => _read is not null;

    /// <summary>
    /// None is shared by several entries that are never spent. Without the test it would return the
    /// one for exp, as the first of them.
    /// </summary>
    public static Currency? Of(eCurrencyType type) => type == eCurrencyType.None ? null : All.FirstOrDefault(each => each.Type == type);
    /// <summary>
    /// None marks the entries without an item; without the test it would find PaidCash. Experience
    /// and the points with type None can be found here, by their item type.
    /// </summary>
    public static Currency? Of(eItemType type) => type == eItemType.None ? null : All.FirstOrDefault(each => each.ItemType == type);

    /// <summary>Returns the id of the item that represents the currency in rewards and prices; 0 if there is none.</summary>
    public int ItemId(ConfigConstant rules) => _itemId?.Invoke(rules) ?? 0;

    /// <summary>
    /// A result of 0 can also mean that the records lack this balance; IsInRecords tells the two
    /// apart.
    /// </summary>
    public long Count(Balances own) => _read?.Invoke(own) ?? 0;
    /// <summary>
    /// A negative amount spends. Nothing here checks that the balance covers it, so callers compare
    /// with Count first. Does nothing for a currency outside the records.
    /// </summary>
    public void Add(Balances own, long by) => _write?.Invoke(own, Count(own) + by);

    /// <summary>Adds free cash, or spends paid cash before free cash.</summary>
    static void SetCash(Balances own, long count)
    {
        // With 50 cash, Add of 30 arrives here as a count of 80 and gives 30, which is added as
        // free cash. Add of -20 arrives as 30 and gives -20, so 20 is taken off.
        var more = count - own.Account.GetCash();
        if (more > 0)
            own.Account.AddFreeCash(more);
        else
            own.Account.SubCash(-more);
    }
}
