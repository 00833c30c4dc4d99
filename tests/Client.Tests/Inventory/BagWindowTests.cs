/*
 * Puts items into the hero's bag through Stage, works the windows by clicking widgets by name, and
 * compares what they show with the counts in Bags, the packets sent and the server's records. The
 * constructor has already entered the game when a test body starts; a test that needs a second
 * character logs in anew. Requests, replies and window animations take time, so Frames, Pass or
 * Until stands between an action and the check of its result. Tests that change items on both
 * sides tend to end with AssertBothSidesAgree, which catches a client that merely looks right.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Builder.Tables;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Operates the bag and the windows that list its items, such as salvage, shop and warehouse.</summary>
public sealed class BagWindowTests : ItemGame
{
    const int WakingStone = 1132, EnchantScroll = 1201, ReforgeStone = 1216;

    /// <summary>
    /// xUnit creates a new instance for each test, so each one starts with its own login. Level 12
    /// matters: the test of gear for a higher level needs a hero who is still too low for EpicAxe.
    /// </summary>
    public BagWindowTests() => Enter(new Hero { Level = 12 });

    [Fact]
    public void New_items_are_marked_until_the_bag_has_been_closed()
    {
        var axe = Stage.Give(Axe)!;
        var potion = Stage.Give(Potion, 5)!;
        var ore = Stage.Give(Ore, 2)!;
        var bag = OpenBag();
        Assert.True(bag.GetCard_byItemMId(axe.mId)!.GetVisible("spr_new"));
        // The size label counts occupied slots, not pieces: one axe, five potions and two ores
        // fill 3 of the 100 slots.
        Assert.Equal(("3", "100"), (bag.GetLabel("lbl_bagsize"), bag.GetLabel("lbl_bagsizeMax")));
        foreach (var (tab, only) in new[] { (2, axe), (3, potion), (4, ore) })
        {
            Click($"btn_lefttab{tab}");
            Assert.Equal((1, only.mId), (bag.GetCurrentDataCount(), bag.GetItem_byIndex(0)!.mId));
        }

        // Closing is what clears the marks. The variable bag stays in use after the next OpenBag,
        // so these checks rely on the same popup object being shown again.
        Click("PopupInventory/btn_close");
        OpenBag();

        Assert.False(bag.GetCard_byItemMId(ore.mId)!.GetVisible("spr_new"));
        Assert.Empty(bag.Object.AllInChildren<BadgeCard>());

        // A stack that has grown is marked as new too, so that players find the cause of the bag's badge.
        Click("PopupInventory/btn_close");
        Stage.Give(Ore);
        OpenBag();
        Assert.NotEmpty(bag.Object.AllInChildren<BadgeCard>());
        Assert.True(bag.GetCard_byItemMId(ore.mId)!.GetVisible("spr_new"));
    }

    [Fact]
    public void A_bag_reopened_after_scrolling_down_shows_and_selects_every_item()
    {
        // Axes do not stack, so this makes 35 separate entries, enough to need scrolling.
        for (var i = 0; i < 35; i++)
            Stage.Give(Axe);
        var bag = OpenBag();
        var scroll = bag.GetInChildren<UIReuseScrollView>()!;
        // The move overshoots the end of the list on purpose, and RestrictWithinBounds pulls it
        // back to the last row. The bag is then closed in that position, which is the state that
        // the reopened bag has to cope with.
        scroll.MoveRelative(new Vector3(0, 10000, 0));
        scroll.RestrictWithinBounds(true);
        Frames(1);
        Click("PopupInventory/btn_close");
        OpenBag();
        // Scrolls back in steps of 20 with a frame after each, so that the reused cells are
        // refilled on the way as they would be for a player. The loop ends as soon as the offset
        // is zero or less.
        while (scroll.Transform.LocalPosition.Y > 0)
        {
            scroll.MoveRelative(new Vector3(0, -20, 0));
            Frames(1);
        }
        for (var i = 0; i < 20; i++)
        {
            // The card is looked up by the id of the entry at index i, so an entry whose cell was
            // not refilled has no card to press, and a cell with stale content selects the wrong
            // item.
            var card = bag.GetCard_byItemMId(bag.GetItem_byIndex(i)!.mId)!;
            Press(card.Object);
            Assert.Equal(card.item!.mId, bag.SelectedItem_mId);
        }
    }

    [Fact]
    public void An_arrow_marks_items_that_are_better_than_the_equipped_one()
    {
        var worn = Stage.Wear(Axe);
        var better = Stage.Give(Axe + 1)!;
        var bag = OpenBag();
        Assert.False(HasArrow(worn));
        Assert.True(HasArrow(better));
        // Once the better axe is worn it becomes the measure: the old axe is now worse and the new
        // one is compared with itself, so neither keeps an arrow.
        Bags.EquipItem(Held(better));
        Pass(1);
        Assert.False(HasArrow(worn));
        Assert.False(HasArrow(better));

        bool HasArrow(Item item) => bag.GetCard_byItemMId(item.mId)!.GetVisible("spr_up");
    }

    [Fact]
    public void Receiving_fifty_items_redraws_the_bag_only_once()
    {
        var bag = OpenBag();
        var cards = bag.Object.AllInChildren<CardItem2>(true);
        var filled = 0;
        // Wraps the update callback of each card in one that counts and then calls the former
        // callback, so the cards are still filled normally. The local fill is declared inside the
        // loop to give each closure its own callback.
        foreach (var card in cards)
        {
            var fill = card.EventUpdateData!;
            card.EventUpdateData = (shown, index) =>
            {
                filled++;
                fill(shown, index);
            };
        }
        Receive(new SC_ItemObtain { items = [.. Enumerable.Range(900, 50).Select(id => new Item { mId = id, itemId = Axe, count = 1 })] });
        Assert.Equal(50, bag.GetCurrentDataCount());
        // One redraw may fill a card twice, but a redraw for each of the 50 items would go far
        // beyond this limit. The lower bound of 1 proves that the counting callbacks were reached
        // at all.
        Assert.InRange(filled, 1, 2 * cards.Count);
    }

    [Fact]
    public void A_second_click_equips_or_uses_an_item_and_a_third_does_nothing()
    {
        var axe = Stage.Give(Axe);
        var helm = Stage.Give(Helm);
        var potion = Stage.Give(Potion, 5);
        Stage.Life(50);
        var bag = OpenBag();

        // The first tap on an entry selects it, the second acts on it and a third must do nothing.
        // Eight taps therefore yield one equip request for the axe, one for the helm and a single
        // use of the potion, which lowers its stack from 5 to 4.
        foreach (var stack in new[] { axe, axe, axe, helm, helm, potion, potion, potion })
        {
            // Waits before both taps on the helm, so its second tap comes a full second after the
            // first and still has to count as a second click, not only as part of a quick double
            // click.
            if (stack == helm)
                Pass(1);
            Tap(bag, stack);
        }

        Assert.Equal([axe!.mId, helm!.mId], Sent<CS_ItemEquip>().Select(sent => sent.item_mId));
        Assert.Single(Sent<CS_ItemUse>());
        Assert.True(bag.GetCard_byItemMId(axe!.mId)!.IsEquip());
        Assert.Equal("4", bag.GetCard_byItemMId(potion!.mId)!.GetLabel("lbl_count"));
        AssertBothSidesAgree();
    }

    [Fact]
    public void The_description_of_armour_names_its_stats_and_the_class_that_it_is_for()
    {
        const int assassinsArmour = 3022100, warriorsArmour = 3021100;
        Stage.Wear(Tunic);
        var foreign = Stage.Give(assassinsArmour);
        var own = Stage.Give(warriorsArmour);
        var bag = OpenBag();
        Tap(bag, own);
        Assert.DoesNotContain("(+", Description(), StringComparison.Ordinal);
        Tap(bag, foreign);
        Assert.Contains(Localization.Get("Class_Assassin")!, Description(), StringComparison.Ordinal);
        // A second tap would equip gear that suits the hero. For another class's armour the client
        // has to hold the request back by itself, so no packet may be found.
        Tap(bag, foreign);
        Assert.Empty(Sent<CS_ItemEquip>());

        static string Description() => UIManager.Shown<PopupCraftTooltip>()!.GetLabel("lbl_chatlist2")!;
    }

    [Fact]
    public void A_used_potion_shows_its_cooldown_in_the_bag()
    {
        var potion = Stage.Give(Potion, 5);
        var bag = OpenBag();
        Tap(bag, potion);
        // The first tap only selects the potion; the cooldown may appear only after the second tap
        // has used it.
        Assert.False(IsCooling());
        Tap(bag, potion);
        Assert.True(IsCooling());

        bool IsCooling() => bag.GetCard_byItemMId(potion!.mId)!.GetVisible("obj_cooldown");
    }

    [Fact]
    public void A_second_blessing_potion_extends_the_effect()
    {
        const int Bottle = 1017, Minutes = 30;
        var bottles = Stage.Give(Bottle, 2);
        Frames(3);
        Bags.UseItem(Held(bottles), 0, is_auto_use: false);
        Pass(2);
        Bags.UseItem(Held(bottles), 0, is_auto_use: false);
        Click("btn_ok2");
        Pass(0.5f);
        // Two bottles of 30 minutes give 3600 seconds, of which a few have passed by now, hence
        // the range from 3590 to 3600. If the second bottle merely restarted the effect, about
        // 1800 would remain.
        Assert.InRange(Me.GetCharacterAi().GetStatusEffectBestLena()!.absoluteTime - Clock.RealTime, 2 * Minutes * 60 - 10, 2 * Minutes * 60);
    }

    /// <summary>
    /// While the bag is open a new item is appended, so that entries do not move under the player's
    /// finger. Sorting happens on reopening, which puts the axe before the potion.
    /// </summary>
    [Fact]
    public void New_items_are_listed_last_until_the_bag_is_reopened()
    {
        Stage.Give(Potion, 5);
        var bag = OpenBag();
        var axe = Stage.Give(Axe)!;
        Frames(3);
        Assert.Equal(axe.mId, Order()[^1]);
        Click("PopupInventory/btn_close");
        OpenBag();
        Assert.Equal(axe.mId, Order()[0]);

        int[] Order() => [.. Enumerable.Range(0, bag.GetCurrentDataCount()).Select(index => bag.GetItem_byIndex(index)!.mId)];
    }

    [Fact]
    public void Potion_effects_last_as_long_as_their_description_says()
    {
        // Takes the promised time from the localized description of each usable item that has a
        // skill. The pattern knows English and Korean texts, and items whose description names no
        // time are left out.
        var promises = DataManager.Instance.loaderItem._itemDataDict!.Values.Where(row => row.itemSkill > 0 && row.IsUseItem())
            .Select(row => (row.itemId, Text: Regex.Match(Localization.Get(row.description) ?? "", "(\\d+|an|한) ?(minutes|hour|분|시간)"), DataManager.Instance.GetSkillUnitData(row.itemSkill)?.statusEffect))
            .Where(promise => promise.Text.Success).ToList();
        // Without this check the test would pass on an empty list, for instance if the wording of
        // the descriptions changed and the pattern matched nothing.
        Assert.NotEmpty(promises);
        // Durations are in milliseconds, so dividing by 60,000 gives whole minutes. The item id
        // stands on both sides of the comparison only to name the item when the check fails.
        Assert.All(promises, promise => Assert.Equal((promise.itemId, Minutes(promise.Text)), (promise.itemId, promise.statusEffect!.duration / 60_000)));

        // A number word fails to parse and counts as 1, so "an hour" becomes 1 * 60 = 60, while
        // "30분" becomes 30 * 1 = 30.
        static int Minutes(Match text) =>
            (int.TryParse(text.Groups[1].Value, out var count) ? count : 1) * (text.Groups[2].Value is "hour" or "시간" ? 60 : 1);
    }

    /// <summary>The content build relies on <see cref="ObtainCheck.Usable"/> to refuse goods without a use.</summary>
    [Fact]
    public void Each_usable_item_type_is_handled_by_the_server_or_opens_a_window()
    {
        Dictionary<eItemType, string> windows = new()
        {
            [eItemType.teleportScroll] = UIName.POPUP_MEMORY, [eItemType.teleportSlotExtend] = UIName.POPUP_MEMORY, [eItemType.zoneQuestTeleportScroll] = UIName.WINDOW_TELEPORT_PVE,
            [eItemType.petAwakenStone] = UIName.WINDOW_PET, [eItemType.shardEnchantScroll] = UIName.WIINDOW_SHARD_ENCHANT,
            [eItemType.weaponEnchantScroll] = UIName.WINDOW_ENCHANT, [eItemType.armourEnchantScroll] = UIName.WINDOW_ENCHANT, [eItemType.accessoryEnchantScroll] = UIName.WINDOW_ENCHANT,
            [eItemType.reforgeStone] = UIName.WIINDOW_REFORGE, [eItemType.reforgeEnchant] = UIName.WIINDOW_REFORGE,
        };
        // A usable type passes if the server handles it or if it has a window in the table above.
        // Taking away both groups must leave nothing, so a newly usable type fails here until it
        // has one or the other.
        Assert.Empty(ObtainCheck.Usable.Except(Stage.Server.ItemUses.Types).Except(windows.Keys));
        foreach (var (type, window) in windows)
        {
            var row = DataManager.Instance.loaderItem._itemDataDict!.Values.First(row => row.itemType == type && row.IsUseItem());
            Bags.UseItem(Held(Stage.Give(row.itemId)), 0, is_auto_use: false);
            Frames(3);
            Assert.True(UI.IsShow(window), $"{type} does not open {window}");
            // Several types share a window, such as the three enchant scrolls. Without hiding it,
            // the next type would pass because the window was still open from the one before.
            UI.HideUI(window);
            Frames(3);
        }
    }

    [Theory]
    [InlineData(1123)]
    [InlineData(1126)]
    [InlineData(1127)]
    [InlineData(1401)]
    [InlineData(1631)]
    public void A_double_click_uses_one_of_a_stack(int itemId)
    {
        Stage.Level(20);
        Stage.SetInfamy(5000);
        Tap(OpenBag(), Stage.Give(itemId, 5));
        // The second click comes 0.3 seconds after the first and must not use another item, so 4
        // of the 5 remain.
        for (var clicks = 0; clicks < 2; clicks++)
        {
            Click("btn_use");
            Pass(0.3f);
        }
        Assert.Equal(4, Bags.GetBackpackItemCount(itemId));
    }

    [Fact]
    public void At_most_eleven_boxes_can_be_opened_at_once()
    {
        var boxes = Stage.Give(Trunk, 12);
        Tap(OpenBag(), boxes);
        Click("btn_use");
        Click("btn_max");
        Assert.Equal("11", UIManager.Find<PopupItemDevide>()!.GetLabel("lbl_msg"));
        // Starts from the minimum of 1 and steps up twice, so three boxes are opened. That leaves
        // 9 of 12, and each box has given 50 potions and 5,000 gold.
        foreach (var key in new[] { "btn_min", "btn_right", "btn_right", "btn_ok" })
            Click($"PopupItemDevide/{key}");
        Frames(2);
        Assert.Equal((9, 150, 15_000), (Bags.GetBackpackItemCount(Trunk), Bags.GetBackpackItemCount(Potion), Mine.gold));
        AssertBothSidesAgree();

        // A count can be typed too. After the last digit is deleted, the next one begins a new number.
        Click("btn_use");
        // The final count is 4, so 5 of the 9 remaining boxes are left. The 4 must replace the
        // deleted digit and not be appended to an old one.
        foreach (var key in new[] { Key.D9, Key.D9, Key.Backspace, Key.D4, Key.Enter })
            Press(key);
        Assert.Equal(5, Bags.GetBackpackItemCount(Trunk));
        // A single back key closes the bag, which shows that the count popup did not stay open
        // above it after Enter.
        PressBack();
        Assert.False(UIManager.IsShown<PopupInventory>());
    }

    [Fact]
    public void A_stack_of_boxes_can_be_opened_right_after_the_server_has_refused_another_item()
    {
        var tickets = Stage.Give(BagTicket, 2);
        var boxes = Stage.Give(Trunk, 2);
        // Tickets add 100 slots at most: after these 99, only one more ticket can be used.
        Stage.Run(() => Player.Character.Info.bagSize += 99);
        Bags.UseItem(Held(tickets), 0, is_auto_use: false);
        // The maximum asks for both tickets at once, one more than the limit allows, so the server
        // refuses the request.
        Click("btn_max");
        Click("PopupItemDevide/btn_ok");
        Frames(3);
        AssertToast("Result_MaxBagExtendSize");
        // The refused request must not leave the client waiting for an answer, or the boxes would
        // be ignored and the count popup would not open.
        Bags.UseItem(Held(boxes), 0, is_auto_use: false);
        Assert.True(UIManager.IsShown<PopupItemDevide>());
    }

    [Fact]
    public void The_bag_can_be_extended_with_gems_or_tickets()
    {
        var bag = OpenBag();
        Click("btn_extend_disable");
        Assert.True(Sees(Localization.Format("UIInventoryExpandedCondition", 1000)));
        Stage.Give(Gems, 1000);
        Stage.FillBag(free: 1);
        Bags.UseItem(Held(Stage.Give(BagTicket)), 0, is_auto_use: false);
        Frames(3);

        Click("btn_extend");
        Assert.True(Sees("+(1/100)"));
        Click("PopupInventoryExtend/btn_ok");
        Frames(2);

        // The ticket has added one slot, shown above as 1 of 100, and the gems add 20 more: 100 +
        // 1 + 20 = 121.
        Assert.Equal("121", bag.GetLabel("lbl_bagsizeMax"));
        AssertBothSidesAgree();
    }

    /// <summary>
    /// The numbers follow from the stock: 30 axes of one grade, one rare axe and a locked ring,
    /// which the selection of all items has to skip. Selecting both grades gives 31, and switching
    /// the second grade off again drops the rare axe to leave 30.
    /// </summary>
    [Fact]
    public void Salvage_filters_items_by_grade_and_destroys_all_selected_ones()
    {
        Stage.Give(Axe, 30);
        var rare = Stage.Give(RareAxe)!;
        var locked = Stage.Give(Ring)!;
        Send(new CS_ItemLock { item_mId = locked.mId });
        OpenBag();
        Click("PopupInventory/btn_salvage");
        var popup = UIManager.Shown<PopupInventorySalvage>()!;
        Click("PopupInventorySalvage/btn_salvage");
        Assert.True(Sees("UIInventory_MsgCheckDecompositionItem"));

        Click("btn_grade2");
        Click("btn_allcheck");
        Assert.Equal(31, Bags.GetSalvageCount());
        Click("btn_grade2");
        Assert.Equal("30", popup.GetLabel("lbl_price"));
        // Equipping a selected item removes it from the selection.
        Send(new CS_ItemEquip { item_mId = Bags.GetAllSelectedSalvageItem()[0], equipType = eEquipSlot.WeaponTwo });
        Assert.Equal(("29", 29), (popup.GetLabel("lbl_price"), Bags.GetSalvageCount()));
        Click("PopupInventorySalvage/btn_salvage");
        Assert.True(Sees("UIInventory_DecompositionMsgNotEnoughGold"));
        Stage.Give(Gold, 500);
        Click("PopupInventorySalvage/btn_salvage");
        // Cancelling the question must keep the selection: the button for all items still offers
        // to uncheck them, so the next click can go straight to the confirmation.
        Click("PopUpMessageBox/btn_cancel2");
        Assert.Equal(Localization.Get("UIInventory_DecompositionUI_Uncheck"), popup.GetLabel("lbl_allcheck"));
        Click("PopupInventorySalvage/btn_salvage");
        Click("btn_ok2");
        Frames(2);

        // Salvage costs one gold for each item: 500 - 29 = 471. The equipped axe survives but does
        // not count as part of the backpack, hence 0 axes, and the rare one is untouched.
        Assert.Equal((471, 0, 1), (Mine.gold, Bags.GetBackpackItemCount(Axe), Held(rare).count));
        Assert.Contains(Player.Character.Backpack, stack => stack.Row.IsMaterial());
        Assert.True(UIManager.IsShown<PopupInventory>());
        AssertBothSidesAgree();
    }

    [Fact]
    public void The_back_key_returns_from_salvage_to_the_bag_but_death_closes_both()
    {
        OpenBag();
        Click("PopupInventory/btn_salvage");
        PressBack();
        Assert.True(UIManager.IsShown<PopupInventory>());
        Assert.False(UIManager.IsShown<PopupInventorySalvage>());

        Click("PopupInventory/btn_salvage");
        Stage.Die();
        // The restart popup appears some time after death, so this waits up to five seconds for
        // it. Checking the other windows earlier could find them still open.
        Until(() => UIManager.IsShown<PopupHudRestart>(), 5);
        Assert.False(UIManager.IsShown<PopupInventory>());
        Assert.False(UIManager.IsShown<PopupInventorySalvage>());
    }

    [Theory]
    [InlineData(EnchantScroll, "btn_use", UIName.WINDOW_ENCHANT)]
    [InlineData(ReforgeStone, "btn_use", UIName.WIINDOW_REFORGE)]
    [InlineData(WakingStone, "btn_use", UIName.WINDOW_PET)]
    [InlineData(Axe, "PopupDetailInfoItem/btn_enchant", UIName.WINDOW_ENCHANT)]
    [InlineData(Axe, "PopupDetailInfoItem/btn_refine", UIName.WIINDOW_REFORGE)]
    public void The_back_key_does_not_reopen_the_bag_after_a_window_opened_by_an_item(int itemId, string button, string window)
    {
        var item = Stage.Give(itemId);
        Click("btn_inventory");
        Pass(0.4f);
        Tap(UIManager.Shown<PopupInventory>()!, item);
        // Enchanting and refining an axe start from its detail popup, so this case has one more
        // window between the bag and the target. The others use the item directly from the bag.
        if (itemId == Axe)
            Click("PopupInventory/btn_detailinfo");
        Click(button);
        Pass(0.4f);
        Assert.True(UI.IsShow(window));
        Assert.False(UIManager.IsShown<PopupInventory>());
        PressBack();
        // One back key must close the window and leave nothing behind it. A front stack of 0 shows
        // that no hidden bag is waiting there to come back.
        Assert.Equal((false, false, 0), (UI.IsShow(window), UIManager.IsShown<PopupInventory>(), UI.FrontStack()));
    }

    [Fact]
    public void Closing_the_item_details_clears_the_salvage_selection()
    {
        var first = Stage.Give(Axe);
        var second = Stage.Give(Ring);
        OpenBag().OnBtnSalvage();
        Pass(0.4f);
        var popup = UIManager.Shown<PopupInventorySalvage>()!;
        Tap(popup, first);
        Tap(popup, second);

        popup.ShowItemDetailPopup(Held(first));
        Click("PopupDetailInfoItem/btn_close");

        // Both items were checked before the popup opened. The card must lose its check mark and
        // the price must fall to 0, or the display and the selection would disagree.
        Assert.Equal((false, "0"), (popup.GetCard_byItemMId(first!.mId)!.IsCheck(), popup.GetLabel("lbl_price")));
    }

    [Fact]
    public void A_locked_item_is_neither_sold_nor_salvaged()
    {
        var axe = Stage.Give(Axe + 10)!;
        Tap(OpenBag(), axe);
        Click("btn_detailinfo");
        Click("btn_lock");
        Frames(2);

        Click("PopupDetailInfoItem/btn_salvage");
        Assert.True(Sees("UIDecompositionMsgNoDecompositionLockItem"));
        // Sends the sale as a packet without going through the shop window, so the client's own
        // check cannot stop it and the server has to refuse the locked item itself.
        Send(new CS_ItemSell { itemList = [Entry(axe)], npczId = Stage.Spawn(Merchant).Id });

        Assert.True(Held(axe).IsLock());
        Assert.False(Bags.IsCanSell(axe.mId, out _));
    }

    [Fact]
    public void Selling_several_items_reports_those_that_the_merchant_rejects()
    {
        var axe = Stage.Give(Axe)!;
        var ring = Stage.Give(Ring)!;
        Send(new CS_ItemSell { itemList = [Entry(axe)], npczId = Stage.Spawn(Merchant, 30).Id });
        Pass(0.5f);
        Assert.Equal(Localization.Get("Result_NPCUnavailableDistance"), ToastMessage);
        Assert.NotNull(Held(axe));

        // Asks to sell two rings while only one is owned. The request is not refused as a whole:
        // the valid axe is sold, the ring stays and the error is reported.
        var tooMany = Entry(ring);
        tooMany.count++;
        Send(new CS_ItemSell { itemList = [Entry(axe), tooMany], npczId = Stage.Spawn(Merchant).Id });
        Pass(0.5f);
        Assert.True(Sees("Result_NotEnoughItemCount"));
        Assert.Equal((0, 1), (Bags.GetBackpackItemCount(Axe), Bags.GetBackpackItemCount(Ring)));
    }

    [Fact]
    public void The_details_of_an_item_that_is_not_owned_have_no_action_buttons()
    {
        string[] buttons = ["btn_enchant", "btn_refine", "btn_salvage", "btn_lock"];
        OpenBag().ShowItemDetailPopup(Held(Stage.Give(Axe)));
        Assert.Contains(buttons, PopupDetailInfoItem.Shared.GetVisible);
        // Once the item is no longer in the bag, the popup shows only the data of its table row.
        Stage.Take(Axe);
        PopupDetailInfoItem.Shared.Refresh();
        Assert.DoesNotContain(buttons, PopupDetailInfoItem.Shared.GetVisible);

        // This card shows a table row and has no owned item behind it. Holding it opens the shared
        // detail popup, and hiding the card must close that popup, which would otherwise stay
        // without its source.
        var card = CardItem.CreateItemCard(UIManager.Find<PopupInventory>()!.Object)!;
        card.ShowItem(DataManager.Instance.GetItemData(Ring), 1);
        card.SetPossibleTooltip(true);

        card.OnUIEvent(CardItem.RectItemUIEventKey, UIEventType.Hold, null!);
        var popup = PopupDetailInfoItem.Shared;
        Assert.DoesNotContain(buttons, popup.GetVisible);
        card.Hide();

        Assert.False(popup.IsShow);
    }

    [Fact]
    public void Shop_and_trade_list_acceptable_items_first_and_grey_out_the_rest()
    {
        const int PracticeScroll = 1214;
        Stage.Wear(Axe);
        var bound = Stage.Give(PracticeScroll)!.mId;
        var slotted = Stage.Give(Potion)!.mId;
        var ore = Stage.Give(Ore)!.mId;
        Send(new CS_QuickslotChange { slotIndex = 1, item_mId = slotted });

        // The acceptable ore comes first although it was given last. The shop greys out both the
        // potion in the quick slot and the bound scroll, while trade leaves the potion out
        // altogether. The worn axe is in neither list.
        Assert.Equal([(ore, false), (slotted, true), (bound, true)], Listed(UIName.POPUP_INVENTORY_SHOP_SELL));
        Assert.Equal([(ore, false), (bound, true)], Listed(UIName.POPUP_INVENTORY_TRADE));

        static List<(int, bool)> Listed(string path)
        {
            var popup = UIManager.GetUI<PopupInventory>(UI.ShowUI(path))!;
            var ids = Enumerable.Range(0, popup.GetCurrentDataCount()).Select(index => popup.GetItem_byIndex(index)!.mId);
            return [.. ids.Select(id => (id, popup.GetCard_byItemMId(id)!.GetVisible("spr_black")))];
        }
    }

    [Fact]
    public void Gear_for_a_higher_level_is_marked_in_the_bag_and_beside_the_warehouse()
    {
        var axe = Stage.Give(EpicAxe)!;
        Assert.True(OpenBag().GetCard_byItemMId(axe.mId)!.GetVisible("spr_nouse"));
        Click("PopupInventory/btn_close");
        OpenStorage();
        // Looks for the card by item id, because the hero's own items are listed next to the
        // warehouse in this window. Single also fails if the axe is shown twice.
        var card = Assert.Single(UIManager.Shown<WindowStorage>()!.Object.AllInChildren<CardItem>(false), card => card.item?.mId == axe.mId);
        Assert.True(card.GetVisible("spr_nouse"));
    }

    [Fact]
    public void Part_of_a_stack_can_be_stored_for_another_character_of_the_account()
    {
        Stage.Give(Ore, 50);
        Stage.Give(Gold, 10);
        OpenStorage();
        Click("obj_storage/CardItem00");
        Click("obj_itemkind_l_2");
        Click("btn_save");
        // The first attempt stops at the fee popup and must cost nothing. The second stores 20 of
        // 50 ores and pays the 10 gold, so 30 ores and no gold are left.
        Enter("1");
        Click("PopUpPrice/btn_close");
        Click("btn_save");
        Enter("20");
        Click("PopUpPrice/bt_Ok2");
        Frames(2);
        Assert.Equal((30, 0), (Bags.GetBackpackItemCount(Ore), Mine.gold));

        // The new hero has received no ore, so the 20 withdrawn can only come from the warehouse
        // that the account's characters share.
        LogInAnew(new Hero { Name = "Second" });
        OpenStorage();
        Click("obj_inven/CardItem00");
        Click("btn_withdraw");
        Enter("20");
        Frames(2);

        Assert.Equal(20, Bags.GetBackpackItemCount(Ore));
        AssertBothSidesAgree();

        // This local function hides the inherited Enter that logs a hero in, so inside this test
        // the name means typing a count on the number pad.
        void Enter(string count)
        {
            foreach (var digit in count)
                Click($"btn_num{digit}");
            Click("PopupNumberPad/btn_ok");
        }
    }

    [Fact]
    public void Escape_at_the_storage_fee_keeps_the_scroll_position()
    {
        Stage.FillBag();
        Stage.Give(Gold, 1000);
        OpenStorage();
        var list = UIManager.Shown<WindowStorage>()!.GetUIEventObjectMust<ScrollView>(WindowStorage.UIEventKeyScrollItemView);
        Click("obj_storage/CardItem00");
        ((IScrollArea)list).Scroll(-2);
        // Lets the scrolling come to rest first, because the position is later compared exactly
        // and a list still in motion would differ by itself.
        Pass(2);
        var place = list.Transform.LocalPosition.Y;
        Assert.True(place > 0);
        Click("btn_save");
        Pass(0.6f);
        PressBack();
        Pass(0.6f);
        Assert.Equal((false, place), (UIManager.IsShown<PopUpPrice>(), list.Transform.LocalPosition.Y));
    }

    [Fact]
    public void The_selected_broken_item_is_restored_even_after_scrolling_away()
    {
        const int plusSeven = EpicAxe + 7, plusNine = EpicAxe + 9;
        Stage.StartEvent(56);
        Stage.Break(EpicAxe + 6);
        Stage.Break(plusNine);
        Stage.Run(() =>
        {
            for (var i = 0; i < 80; i++)
                BrokenItems.Remember(Player, new Item { mId = Player.Account.NewItemId(), itemId = plusSeven, count = 1 });
        });
        PopupItemRestoration.RequestItemRestorationInfo();
        Pass(0.5f);
        var grid = UIManager.Find<PopupItemRestoration>()!.GetUIEventObjectMust<UIReuseGrid>("grid");
        // Of the 82 broken items only 81 are listed. The one left out is not plusNine, which is
        // restored below.
        Assert.Equal(81, grid.DataCount);

        Press(grid.GetCell(0)!.Object);
        Frames(2);
        // Scrolling to row 70 gives the pressed cell to other items. No visible card may look
        // selected now, yet the popup must remember the item itself, not its cell, for the restore
        // button to work.
        grid.SetPosition(70);
        Assert.DoesNotContain(grid.CellListData!, card => card!.Object.Active && ((CardItem2)card).IsSelect());
        Click("PopupCraftTooltip/obj_close");
        Press(UIManager.Find<PopupItemRestoration>()!, "btn_restore");
        Click("btn_ok2");
        Frames(3);

        Assert.False(Bags.GetFirstItem(plusNine)!.IsEnableTrade());
        Assert.Equal(80, grid.DataCount);
    }

    void OpenStorage()
    {
        // The window gets the id of a keeper who really stands beside the hero, since deposits are
        // refused when the keeper is too far away.
        var keeper = Stage.Spawn(Keeper);
        UIManager.Open<WindowStorage>()!.ResetAfterShow(Keeper, keeper.Id);
        Pass(0.5f);
    }
}
