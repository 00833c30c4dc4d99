/*
 * Plays a long run of random item requests for each seed and checks after each one that nothing
 * was created or lost. The loop draws a request, notes Totals and Layout, sends it, and then
 * checks three things: both sides agree, the stacks keep their limits, and the type of request
 * explains the change in totals. Refused requests pass these checks too, so _effective collects
 * the types that changed something, and the end of the run demands a minimum of them. Choices come
 * from the seeded _random, so a test row draws the same sequence of numbers each time.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Sends random requests. Client and server keep the same items, and none appears or vanishes without a cause.</summary>
public sealed class ItemPropertyTests : ItemGame
{
    const int Requests = 200;

    /// <summary>
    /// Zero, negative and extreme counts try the limits of the server's arithmetic. Negating
    /// long.MinValue, for instance, overflows back to long.MinValue.
    /// </summary>
    static readonly long[] OddCounts = [0, -1, -7, int.MaxValue, long.MaxValue, long.MinValue];
    static readonly eEquipSlot[] Slots = [eEquipSlot.WeaponMain, eEquipSlot.WeaponSub, eEquipSlot.WeaponTwo, eEquipSlot.Helm, eEquipSlot.Ring_L,
        eEquipSlot.Ring_R, eEquipSlot.None];

    readonly HashSet<Type> _effective = [];
    Random _random = null!;
    int _merchant, _keeper, _restorer;

    SavedCharacter Saved => Player.Character;
    /// <summary>
    /// Each read copies the four bags into a new collection, but the Item objects in it are the
    /// server's own and change with later requests.
    /// </summary>
    IEnumerable<Item> Stacks => [.. Saved.Backpack, .. Saved.Equipment, .. Player.Account.Warehouse, .. Saved.LostItems];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 4)]
    [InlineData(3, 4)]
    public void Random_item_requests_never_create_or_lose_items(int seed, int characterId)
    {
        _random = new Random(seed);
        Enter(new Hero { CharacterId = characterId, Level = 20, Prepare = saved => saved.Info.bagSize = 40 });
        _merchant = Stage.Spawn(Merchant).Id;
        _keeper = Stage.Spawn(Keeper).Id;
        _restorer = Stage.Spawn(Restorer).Id;
        // Ten kinds of item besides gold and gems are handed out below, so six places let moves
        // run into a full warehouse.
        Stage.Run(() => Player.Account.Info.wareHouseSize = 6);
        (int, int)[] goods = [(Gold, 40_000), (Gems, 1500), (Potion, 15_000), (Ore, 20_000), (Trunk, 9), (Gift, 2), (Axe, 7), (RareAxe, 3), (Staff, 3), (Orb, 3), (Ring, 6), (Helm, 3)];
        foreach (var (itemId, count) in goods)
            Stage.Give(itemId, count);
        Stage.Lose(Ring);
        Stage.Lose(Axe);

        // Gives the first round something to send if it draws a repeat.
        IPacket request = new CS_ItemCombine();
        for (var i = 0; i < Requests; i++)
        {
            // One time in eight the last request goes out again unchanged, so its ids and counts
            // may be stale, such as those of a stack that has just been sold.
            request = _random.Next(8) == 0 ? request : AnyRequest();
            var before = Totals();
            var layout = Layout();
            Send(request);
            AssertBothSidesAgree();
            AssertStacksAreSound();
            AssertAccountedFor(request, before, Totals());
            // Totals would not do here, because equipping, moving and locking leave them equal.
            if (layout != Layout())
                _effective.Add(request.GetType());
        }
        // A run in which these requests were all refused would prove little, so each of the five
        // types must have changed the layout at least once.
        Assert.Superset(new HashSet<Type> { typeof(CS_ItemEquip), typeof(CS_ItemSell), typeof(CS_ItemMoveSlot), typeof(CS_ItemUse), typeof(CS_ItemLock) }, _effective);
    }

    static void AssertAccountedFor(IPacket request, Dictionary<int, long> before, Dictionary<int, long> after)
    {
        // An id missing on one side counts as zero. If 3 of 10 potions are sold, their change is
        // -3, lost holds them with Count 3, and gold must rise by three times their price.
        var changes = before.Keys.Union(after.Keys).ToDictionary(id => id, id => after.GetValueOrDefault(id) - before.GetValueOrDefault(id));
        changes.Remove(Gold, out var gold);
        changes.Remove(Gems, out var gems);
        var lost = changes.Where(change => change.Value < 0).Select(change => (Row: ServerTables.All.GetItemData(change.Key)!, Count: -change.Value)).ToList();
        var hasGained = gold > 0 || changes.Values.Any(change => change > 0);
        // Extending the bag and restoring may cost gems but never yield them, using an item may
        // change them either way, and other requests must leave them alone.
        Assert.True(request is CS_BackpackExtend or CS_ItemRestore ? gems <= 0 : request is CS_ItemUse || gems == 0);
        switch (request)
        {
            case CS_ItemSell:
                // A refused sale passes as well, since both sums are then zero.
                Assert.Equal(lost.Sum(sold => sold.Row.defaultPrice * sold.Count), gold);
                Assert.All(changes.Values, change => Assert.True(change <= 0));
                break;
            case CS_ItemSalvage salvage:
                // Salvage costs gold, hence the minus sign.
                Assert.Equal(lost.Sum(item => item.Row.salvagePrice * item.Count), -gold);
                // Salvage is all or nothing: either nothing is lost or gained, or one item is lost
                // for each id in the list. An id listed twice therefore cannot lead to a partial
                // salvage.
                Assert.True(lost.Count == 0 ? !hasGained : lost.Sum(item => item.Count) == salvage.itemmIdList.Count);
                break;
            case CS_ItemUse use:
                // Counts in lost are positive, so a request to use 0 or -1 passes only if it
                // consumes nothing.
                Assert.True(gold >= 0 && lost.Count <= 1 && lost.All(used => used.Count == use.useItemCount));
                // A used potion leaves no item or gold behind, while other items may turn into
                // something else.
                Assert.True(lost is not [{ Row.itemId: Potion }] || !hasGained);
                break;
            default:
                // Combining, moving, equipping, locking and restoring only rearrange stacks, so
                // the sum for each item id stays the same; moving and restoring may cost gold.
                Assert.All(changes.Values, change => Assert.Equal(0, change));
                Assert.True(request is CS_ItemMoveSlot or CS_ItemRestore ? gold <= 0 : gold == 0);
                break;
        }
    }

    void AssertStacksAreSound()
    {
        // The appended 0 makes the check fail also when a stack has the id 0.
        Assert.Distinct(Stacks.Select(stack => stack.mId).Append(0));
        Assert.All(Stacks, stack => Assert.InRange(stack.count, 1, stack.Row.MostInStack));
        Assert.Distinct(Saved.Equipment.Select(item => item.equipSlot));
        // Worn items take up room in the bag too, so both lists count towards its size.
        Assert.InRange(Saved.Backpack.Count + Saved.Equipment.Count, 0, Saved.Info.bagSize);
        Assert.InRange(Player.Account.Warehouse.Count, 0, Player.Account.Info.wareHouseSize);
        Assert.True(Saved.Info.gold >= 0);
    }

    /// <summary>
    /// Attachments of letters are counted, so an item that moves into the mail is not taken for
    /// lost. Gold and gems join as stacks of their own.
    /// </summary>
    Dictionary<int, long> Totals() => Stacks.Concat(Saved.Letters.SelectMany(letter => letter.Attachments))
        .Append(new Item { itemId = Gold, count = Saved.Info.gold }).Append(new Item { itemId = Gems, count = Player.Account.Info.GetCash() })
        .GroupBy(stack => stack.itemId).ToDictionary(stacks => stacks.Key, stacks => stacks.Sum(stack => stack.count));

    /// <summary>
    /// Stacks appear in list order, so a mere change of order also counts as a change.
    /// </summary>
    string Layout() => string.Join(' ', Stacks.Select(stack => (stack.mId, stack.count, stack.slotType, stack.itemLock)));

    /// <summary>
    /// Arms are tried from the top, so "&lt; 8" covers 4 to 7. Out of 16 draws, 3 equip, 4 move, 2
    /// use, and the other kinds get one each.
    /// </summary>
    IPacket AnyRequest() => _random.Next(16) switch
    {
        < 3 => AnyEquip(),
        3 => new CS_ItemSell { itemList = AnyEntries(), npczId = MostlyAt(_merchant) },
        < 8 => new CS_ItemMoveSlot { itemList = AnyEntries(), slotTo = (eInventoryType)Pick([0, 0, 1, 1, 1, 2, 3]), npczId = MostlyAt(_keeper) },
        < 10 => new CS_ItemUse { useItem_mId = Pick([.. Stacks.Where(stack => stack.Row.IsUseItem()), AnyStack()]).mId, useItemCount = _random.Next(3) == 0 ? Pick(OddCounts) : _random.Next(1, 3) },
        10 => new CS_ItemLock { item_mId = AnyStack().mId },
        11 => new CS_ItemCombine { mapCombineItem = _random.Next(2) == 0 ? Bags.GetCanCombineItem() : new() { [Potion] = [AnyStack().mId, AnyStack().mId, AnyStack().mId] } },
        12 => new CS_ItemSalvage { itemmIdList = AnyEntries().ConvertAll(entry => entry.item_mId) },
        13 => new CS_QuickslotChange { slotIndex = _random.Next(-1, 14), item_mId = AnyStack().mId, itemId = Potion, isItemOn = _random.Next(2) == 0 },
        14 => new CS_ItemRestore { itemList = [Entry(Pick([.. Saved.LostItems, AnyStack()]))], currencyType = (eCurrencyType)Pick([1, 2, 4]), npczId = MostlyAt(_restorer) },
        _ => new CS_BackpackExtend(),
    };

    CS_ItemEquip AnyEquip()
    {
        var item = AnyStack();
        if (_random.Next(4) == 0)
            return new() { equipType = Pick(Slots) };
        // A made-up stack from AnyStack has item id 0 and no table row to read a slot from, so its
        // slot must be picked.
        var isAnySlot = _random.Next(3) == 0 || item.itemId == 0;
        return new() { item_mId = item.mId, equipType = isAnySlot ? Pick(Slots) : item.Row.equipSlot };
    }

    List<TargetItem> AnyEntries()
    {
        // Of eight draws, one gives an odd count, one asks for one more than the stack holds,
        // three take a random part from 1 up to all of it, and three take the whole stack.
        List<TargetItem> entries = [.. Enumerable.Range(0, Pick([0, 1, 1, 1, 1, 2, 3])).Select(_ => AnyStack()).Select(stack => Entry(stack, _random.Next(8) switch
        {
            0 => Pick(OddCounts),
            1 => stack.count + 1,
            < 5 => _random.NextInt64(1, stack.count + 1),
            _ => stack.count,
        }))];
        // Doubling the list names each stack twice: two entries for 5 out of a stack of 5 ask for
        // 10 in total.
        return _random.Next(8) == 0 ? [.. entries, .. entries] : entries;
    }

    /// <summary>Returns a stack from any bag, or one with an id that no bag holds.</summary>
    Item AnyStack() => _random.Next(8) == 0 ? new Item { mId = Pick([0, -1, int.MaxValue, Player.Account.LastItemId + 1]), count = 1 } : Pick([.. Stacks]);

    int MostlyAt(int npc) => _random.Next(10) == 0 ? Pick([0, _merchant, _keeper, Player.Actor.Id]) : npc;
    /// <summary>
    /// Fails on an empty array, which is why callers append AnyStack() to filtered lists that may
    /// be empty.
    /// </summary>
    T Pick<T>(T[] choices) => choices[_random.Next(choices.Length)];
}
