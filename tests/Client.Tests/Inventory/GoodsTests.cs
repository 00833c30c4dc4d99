/*
 * Sends item requests as packets or runs the server's own rules, such as Goods and Gear, inside
 * Stage.Run, and then looks at the client's bag, balances and messages. Each test enters with the
 * hero it needs, since levels, classes and zones differ. Frames gives packets time to arrive
 * before the client is read. LogInAnew shows whether a result was stored and reaches a fresh
 * client, and AssertBothSidesAgree closes most scenarios by comparing the two sides.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks that client and server agree on items that are given, used, equipped, lost or bought back.</summary>
public sealed class GoodsTests : ItemGame
{
    const int Necklace = 4011100;

    /// <summary>
    /// Each key selects an arm of the switch in the test below, which also prepares the situation.
    /// The last key has no arm of its own and falls into the default, so a new key needs its own
    /// arm or it would run the distant deposit.
    /// </summary>
    public static TheoryData<string, eCommonResult> Refusals => new()
    {
        { "wear what is worn", eCommonResult.EquipItem },
        { "wear for another class", eCommonResult.InvalidEquipClassType },
        { "wear above the level", eCommonResult.LevelIsLowToUseTheItem },
        { "wear in the wrong slot", eCommonResult.InvalidEquipSlot },
        { "use more than there is", eCommonResult.NotEnoughItemCount },
        { "use what does nothing", eCommonResult.FailedItemUse },
        { "drink twice", eCommonResult.LimitOfCooldown },
        { "open a box with a full bag", eCommonResult.NotEnoughSpaceBackpack },
        { "open a waiting box after a new login", eCommonResult.LimitOfCooldown },
        { "fill a thirteenth quick slot", eCommonResult.InvalidQuickSlotIndex },
        { "put ore into a quick slot", eCommonResult.NotQuickSlotUseItem },
        { "extend without gems", eCommonResult.NotEnoughCash },
        { "salvage what is worn", eCommonResult.EquipItem },
        { "salvage what is locked", eCommonResult.LockedItem },
        { "salvage without gold", eCommonResult.NotEnoughSalvageGold },
        { "deposit without the fee", eCommonResult.NotEnoughMoney },
        { "deposit far from the keeper", eCommonResult.NPCUnavailableDistance },
    };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_rejected_item_request_shows_its_error_and_changes_nothing(string attempt, eCommonResult expected)
    {
        Enter();
        IPacket request = attempt switch
        {
            "wear what is worn" => new CS_ItemEquip { item_mId = Stage.Wear(Axe).mId, equipType = eEquipSlot.WeaponTwo },
            "wear for another class" => new CS_ItemEquip { item_mId = Stage.Give(Staff)!.mId, equipType = eEquipSlot.WeaponMain },
            "wear above the level" => new CS_ItemEquip { item_mId = Stage.Give(EpicAxe)!.mId, equipType = eEquipSlot.WeaponTwo },
            "wear in the wrong slot" => new CS_ItemEquip { item_mId = Stage.Give(Axe)!.mId, equipType = eEquipSlot.Helm },
            "use more than there is" => Use(Stage.Give(Trunk, 2), 3),
            "use what does nothing" => Use(Stage.Give(Ore)),
            "drink twice" => After(Use(Stage.Give(Potion, 5)), Send),
            "open a box with a full bag" => After(Use(Stage.Give(Trunk)), _ => Stage.FillBag()),
            "open a waiting box after a new login" => After(After(Use(Stage.Give(DailyBox, 2)), Send), _ => LogInAnew()),
            "fill a thirteenth quick slot" => new CS_QuickslotChange { slotIndex = 13, item_mId = Stage.Give(Potion)!.mId },
            "put ore into a quick slot" => new CS_QuickslotChange { slotIndex = 1, item_mId = Stage.Give(Ore)!.mId },
            "extend without gems" => new CS_BackpackExtend(),
            "salvage what is worn" => new CS_ItemSalvage { itemmIdList = [Stage.Wear(Axe).mId] },
            "salvage what is locked" => After(new CS_ItemSalvage { itemmIdList = [Stage.Give(Axe)!.mId] }, salvage => Send(new CS_ItemLock { item_mId = salvage.itemmIdList[0] })),
            "salvage without gold" => new CS_ItemSalvage { itemmIdList = [Stage.Give(Axe)!.mId] },
            "deposit without the fee" => Deposit(Stage.Spawn(Keeper)),
            _ => Deposit(Stage.Spawn(Keeper, east: 15)),
        };
        // Must follow the switch, because building a request also gives, wears or uses items. The
        // pairs hold plain numbers, so a later change to a stack cannot alter this snapshot.
        var before = Player.Character.Backpack.ConvertAll(stack => (stack.mId, stack.count));

        Send(request);

        // Finds the expected text through the message table by result code. The second argument
        // lists the texts on screen, to show in a failure what appeared instead.
        Assert.True(Sees(DataManager.Instance.GetPacketMsgTable((int)expected)!.LocalKey!), string.Join(" | ", ScreenQuery.Texts()));
        Assert.Equal(before, Player.Character.Backpack.ConvertAll(stack => (stack.mId, stack.count)));
        AssertBothSidesAgree();

        CS_ItemMoveSlot Deposit(Actor keeper) => new() { itemList = [Entry(Stage.Give(Ore))], slotTo = eInventoryType.Warehouse, npczId = keeper.Id };

        // Runs a step after the request has been built and returns the same request. For "drink
        // twice" the step sends it once, so the common Send below is the second drink; for the
        // full bag it fills the slots after the box has been given.
        static T After<T>(T made, Action<T> act)
        {
            act(made);
            return made;
        }
    }

    [Fact]
    public void Items_that_do_not_fit_into_the_bag_are_sent_by_mail()
    {
        Enter();
        Stage.Give(Potion, 9990);
        Stage.FillBag(free: 1);

        // A stack holds 9,999. Of the 10,020 potions 9 top up the stack of 9,990, 9,999 take the
        // only free slot and 12 go by mail with both axes. Gold needs no slot.
        Stage.Run(() => Goods.Give(Player, SC_ItemObtain.eObtainType.Quest, [new ItemIdCountPair(Potion, 10_020), new(Axe, 2), new(Gold, 70)]));

        // Loot joins an earlier letter with the same item, or a hunter with a full bag would get a letter for each kill.
        Stage.Run(() => Goods.Give(Player, SC_ItemObtain.eObtainType.Monster, [new ItemIdCountPair(Potion, 5), new(Axe, 1)]));

        Assert.Equal((2 * 9999, 70), (Bags.GetBackpackItemCount(Potion), Mine.gold));
        LogInAnew();
        // The 5 looted potions joined the 12 in the first letter, making 17, while the looted axe
        // stays an entry of its own.
        Assert.Equal([(Potion, 17L), (Axe, 2L), (Axe, 1L)], Player.Character.Letters.SelectMany(letter => letter.Attachments).Select(piece => (piece.itemId, piece.count)));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_price_is_paid_in_full_or_not_at_all()
    {
        Enter();
        Stage.Give(Gold, 100);
        Stage.Give(Ore, 10_004);

        // Entries for the same item must be added up: each 60 is affordable, but 120 is more than
        // the 100 gold. The ore listed before them must not be taken either.
        Assert.Equal(eCommonResult.NotEnoughMoney, Take([new(Ore, 5), new(Gold, 60), new(Gold, 60)]));
        // The two counts overflow a long when added, and the sum would turn negative. The price
        // must still be refused as too high.
        Assert.Equal(eCommonResult.NotEnoughItemCount, Take([new(Gold, 60), new(Ore, long.MaxValue), new(Ore, long.MaxValue)]));
        Assert.Equal(eCommonResult.InvalidItemCount, Take([new(Gold, -5), new(Ore, 1)]));
        Assert.Equal((100, 10_004), (Mine.gold, Bags.GetBackpackItemCount(Ore)));

        Assert.Equal(eCommonResult.Success, Take([new(Gold, 60), new(Ore, 7)]));
        // The ore lay in stacks of 9,999 and 5. Paying 7 empties the small stack and takes 2 from
        // the full one, which leaves a single stack of 9,997.
        Assert.Equal((40, 9997), (Mine.gold, Bags.GetFirstItem(Ore)!.count));
        Send(new CS_ItemLock { item_mId = Stage.Give(Axe)!.mId });
        Assert.Equal(eCommonResult.NotEnoughItemCount, Take([new(Axe, 1)]));
        AssertBothSidesAgree();

        eCommonResult Take(ItemIdCountPair[] price) => Stage.Run(() => Goods.Take(Player, price));
    }

    [Fact]
    public void SC_CurrencyUse_reduces_the_balance_of_each_currency()
    {
        Enter();
        Stage.Give(DataManager.Instance.GetConfigConstatant().raidPointItemId, 9);
        AssertBothSidesAgree();

        foreach (var currency in Currency.All.Where(currency => currency.Type != eCurrencyType.None))
        {
            // Adds the difference to 5, whatever the balance was, so the packet with a value of 2
            // has to leave exactly 3.
            currency.Add(Wallet.Balances, 5 - Wallet.Of(currency.Type));
            Tell(currency.Type);
            Assert.Equal((currency.Type, 3), (currency.Type, Wallet.Of(currency.Type)));
        }

        Tell(eCurrencyType.Vitality);
        ExpectError("Vitality");

        void Tell(eCurrencyType type)
        {
            Stage.Run(() => Player.Send(new SC_CurrencyUse { currencyType = type, value = 2 }));
            Frames(2);
        }
    }

    [Fact]
    public void Items_received_during_a_zone_change_reach_the_client()
    {
        Enter();
        // Hands out the goods at the moment of entering, while the client is still changing zones,
        // so packets sent during loading must not be lost.
        Stage.Server.World.Entering += (player, _) => Goods.Give(player, SC_ItemObtain.eObtainType.DungeonReward, [new ItemIdCountPair(Ore, 3), new(Gold, 5)]);

        Play(Stage.Travel(Meadow));
        Frames(3);

        Assert.Equal(3, Bags.GetBackpackItemCount(Ore));
        AssertBothSidesAgree();
    }

    /// <summary>
    /// A ring equal to the worn one counts as better because the second ring slot is still empty,
    /// whereas an equal necklace has only one slot to compete for.
    /// </summary>
    [Theory]
    [InlineData(Necklace, Necklace, false)]
    [InlineData(Ring, Ring, true)]
    [InlineData(Axe, Axe + 1, true)]
    [InlineData(Axe + 1, Axe, false)]
    [InlineData(Axe, Axe + 300, false)]
    public void IsBetterThanWorn_compares_an_item_with_the_one_equipped_in_its_slot(int worn, int offered, bool isBetter)
    {
        Enter(new Hero { Level = 20 });
        Stage.Wear(worn);
        Assert.Equal(isBetter, ItemComparison.IsBetterThanWorn(DataManager.Instance.GetItemData(offered)!));
    }

    [Fact]
    public void A_two_handed_weapon_replaces_the_items_in_both_hands()
    {
        Enter(new Hero { CharacterId = 4 });
        Stage.Wear(Staff);
        Stage.Wear(Orb);
        var axe = Stage.Wear(Axe);
        var rings = (Stage.Give(Ring), Stage.Give(Ring));
        // Sends the second request before the first ring is equipped.
        Bags.EquipItem(Held(rings.Item1));
        Bags.EquipItem(Held(rings.Item2));
        Frames(3);
        AssertBothSidesAgree();

        LogInAnew();

        // Only the axe and the rings are left in the equipment, so staff and orb have both made
        // way. The rings must take different slots, 16 and 17, although the second was requested
        // before the first was confirmed.
        Assert.Equal([(axe.mId, 3), (rings.Item1!.mId, 16), (rings.Item2!.mId, 17)],
            Bags.GetInventory(eInventoryType.Equip).Values.Select(item => (item.mId, (int)item.equipSlot)));
        Assert.Equal(Axe, Me.GetCharacterAi().weaponMainId);
        AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(eEquipSlot.Ring_L)]
    [InlineData(eEquipSlot.Ring_R)]
    public void Two_rings_put_on_at_once_replace_the_one_that_is_worn(eEquipSlot worn)
    {
        Enter(new Hero { Level = 20 });
        Stage.Run(() => Gear.Wear(Player, Stage.Give(Ring)!, worn));
        Item[] better = [Stage.Give(Ring + 100)!, Stage.Give(Ring + 100)!];
        Frames(3);

        // Both requests leave without a frame between them. The second ring must replace the old
        // one or take the free slot, not push out the first new ring, whichever hand the old ring
        // is on.
        foreach (var ring in better)
            Bags.EquipItem(Held(ring));
        Frames(3);

        Assert.All(better, ring => Assert.True(Gear.IsWorn(Player, ring)));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_gift_box_is_used_up_at_its_seventh_use()
    {
        Enter();
        var gift = Stage.Give(Gift);
        for (var use = 1; use <= 7; use++)
        {
            // Checked before each use: the box must survive six uses and vanish only with the
            // seventh.
            Assert.Equal(1, Bags.GetBackpackItemCount(Gift));
            Send(Use(gift));
        }
        Assert.Equal(0, Bags.GetBackpackItemCount(Gift));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Combining_stacks_keeps_the_one_assigned_to_a_quick_slot()
    {
        Enter();
        // Filling the first stack to its limit forces the next 4 potions into a second one.
        // Removing 9,990 then leaves 9 and 4, which can be combined into 13. The smaller stack has
        // to survive because the quick slot refers to its id.
        var first = Stage.Give(Potion, 9999)!;
        var second = Stage.Give(Potion, 4)!;
        Stage.Run(() => Goods.TakeFrom(Player, first, 9990));
        Send(new CS_QuickslotChange { slotIndex = 2, item_mId = second.mId });

        Send(new CS_ItemCombine { mapCombineItem = Bags.GetCanCombineItem() });
        LogInAnew();

        Assert.Equal((second.mId, 13), (QuickSlotManager.instance.GetQuickSlot(2)!.mId, Assert.Single(Bags.GetInventory(eInventoryType.Backpack).Values).count));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_timed_item_expires_with_a_message_even_after_a_new_login()
    {
        Enter();
        var dew = Stage.Give(Dew, 3)!;
        Stage.Run(() =>
        {
            // Moves the start of the item's life back until 30 seconds remain: with a duration of
            // 1,000 seconds it would move by 970. Saving makes the next login load this date.
            dew.regDateForClient -= TimeSpan.FromSeconds(dew.Row.durationTime - 30);
            Player.Save();
        });

        LogInAnew();
        Assert.InRange(Held(dew).GetRemainDurationTime(), 20, 31);
        Servers.Clock.Advance(TimeSpan.FromSeconds(31));
        Frames(3);

        Assert.Equal(0, Bags.GetBackpackItemCount(Dew));
        Assert.True(Sees("Item_1018"));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Items_lost_to_a_killer_can_be_bought_back_for_a_limited_time()
    {
        Enter();
        var axe = Stage.Wear(Axe);
        Stage.Run(() => Gear.Alter(Player, () => axe.reforgeId1 = 1));
        Stage.Give(Ring);
        Stage.Give(Gold, 1000);
        LogInAnew();
        var restorer = Stage.Spawn(Restorer);

        Stage.Lose(Axe);
        Stage.Lose(Ring);
        Frames(2);
        AssertBothSidesAgree();
        Send(new CS_ItemRestore { itemList = [Entry(axe)], currencyType = eCurrencyType.Gold, npczId = restorer.Id });

        // Buying the axe back costs 150 of the 1,000 gold, and the item must return with its
        // reforge value intact. The ring is left behind to test the time limit.
        Assert.Equal((850, axe.reforgeId1), (Mine.gold, Bags.GetFirstItem(Axe)!.reforgeId1));
        Servers.Clock.Advance(LostItems.TimeToBuyBack);
        // Does no work of its own; it gives the server a turn after the clock has moved, before
        // the client's drop bag is read.
        Stage.Run(() => { });
        Assert.Empty(Bags.GetInventory(eInventoryType.PKDropBag));
    }

    [Fact]
    public void A_return_stone_teleports_to_the_village_and_a_map_back_again()
    {
        const int stone = 1102, map = 1104;
        Enter(new Hero { ZoneId = Meadow });

        Bags.UseItem(Held(Stage.Give(stone, 2)), 0, is_auto_use: false);
        Arrive(Village);
        Bags.OnUseItemResult(PopUpMessageBox.ePopupResult.Ok, Held(Stage.Give(map, 2)));
        Arrive(Meadow);

        Assert.Equal((1, 1), (Bags.GetBackpackItemCount(stone), Bags.GetBackpackItemCount(map)));
        AssertBothSidesAgree();

        // The condition is evaluated anew for each step, so playing stops once the hero is in the
        // zone and in control. After 1,000 steps it gives up, and the checks that follow fail
        // instead of hanging.
        void Arrive(int zoneId) => Play(Enumerable.Range(0, 1000).TakeWhile(_ => !(Player is { IsInZone: true } && Player.Zone.Id == zoneId && Stage.IsPlaying)));
    }

    [Fact]
    public void Only_heroes_killed_by_a_player_can_lose_an_item()
    {
        const int deaths = 200;
        Enter();
        Stage.FillBag(Axe);
        var rogue = Stage.Bot("Rogue").Player.Actor;
        var beast = Stage.Spawn(1001);

        Die(beast);
        Assert.Empty(Player.Character.LostItems);
        Die(rogue);

        // Losing an item is a matter of chance, so 200 deaths are reported and a range is
        // accepted: at least one loss, at most 200 / 8 = 25. The beast comes first, while the list
        // must still be empty.
        Assert.InRange(Player.Character.LostItems.Count, 1, deaths / 8);
        Assert.Equal("Rogue", Bags.GetKillerNameAndClear());
        AssertBothSidesAgree();

        void Die(Actor killer) => Stage.Run(() =>
        {
            for (var i = 0; i < deaths; i++)
                Stage.Server.PlayerEvents.Report(Player, PlayerEventKind.Died, killer.Record.characterId, 1, killer);
        });
    }

    /// <summary>
    /// The stack must not be null. The count is not compared with it, so a test can ask for more
    /// than there is.
    /// </summary>
    static CS_ItemUse Use(Item? stack, long count = 1) => new() { useItem_mId = stack!.mId, useItemCount = count };

    [Fact]
    public void SC_Character_Select_for_another_character_is_ignored_in_a_zone()
    {
        Enter();
        var played = AccountInfo.Instance.GetCurrentCharaceter();
        var before = played!.gold;
        Stage.Run(() => Player.Send(new SC_Character_Select { charGuId = Player.Id + 1 }));
        // Giving gold afterwards shows that the client still books changes to the character being
        // played, not just that the reference is the same.
        Stage.Give(Gold, 5);
        Frames(2);
        Assert.Same(played, AccountInfo.Instance.GetCurrentCharaceter());
        Assert.Equal(5, played.gold - before);
    }
}
