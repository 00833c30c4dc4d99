/*
 * Drives the game's shop windows and shop requests and checks the result on both the client and
 * the server. MarketGame supplies the harness: Enter without a count starts the game, Stage
 * changes the server's side, and Frames, Pass and Advance let time go by so that windows and
 * replies can catch up. Tests of the interface press real buttons, while tests of the rules send
 * the packets built by Order and Buy directly, which skips the checks of the windows. Some tests
 * change shared table rows and have to restore them.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ShopTests : MarketGame
{
    /// <summary>
    /// PlumeTax is PlumePrice at the 5 % rate that the first test sets: 900 × 0.05 = 45. PlumeOffer
    /// is the key of the offer in the store, not an item id.
    /// </summary>
    const int Tobin = 2002, Orrin = 2004, Store = 2, Plume = 1015, PlumeOffer = 15, PlumePrice = 900, PlumeTax = 45;

    /// <summary>
    /// The window caps the entry of 99 so that the basket ends at the daily limit of 20. The hero
    /// pays 20 × 945 = 18,900 gold, of which 20 × 45 = 900 goes to the castle.
    /// </summary>
    [Fact]
    public void A_shop_purchase_includes_tax_and_its_limit_resets_daily()
    {
        Enter();
        Stage.Give(Gold, 100_000);
        Stage.Server.Taxes.RateOn = _ => 5;
        var (window, npc) = OpenStore();

        foreach (var count in (int[])[4, 99])
        {
            Press(window.GetListCardNpcShop(Plume)!.Object);
            Enter(count);
        }
        // With the limit already in the basket, a third press brings a message instead of a number
        // prompt.
        Press(window.GetListCardNpcShop(Plume)!.Object);
        AssertToast("UIShopPurchase_Msg4");
        Click("WindowNpcShop/btn_buy");
        // Going back from the confirmation must keep the basket, because the second click on the
        // button buys the same goods.
        UI.OnBtnBack();
        Click("WindowNpcShop/btn_buy");
        Click("PopUpPrice/bt_Ok2");
        Frames(3);

        Assert.Equal((20, 100_000 - 20 * (PlumePrice + PlumeTax), 20 * PlumeTax), (Bags.GetBackpackItemCount(Plume), Mine.gold, Stage.Castle.Record.accumGold));
        Assert.Equal("x0", window.GetListCardNpcShop(Plume)!.GetLabel("lbl_count"));
        // Sent past the window, which shows that the server keeps the limit itself.
        AssertRefused(Order(npc, PlumeOffer, 1), eCommonResult.ShopDailyBuyCountOver);
        Advance(TimeSpan.FromDays(1));
        Send(Order(npc, PlumeOffer, 1));
        Assert.Equal(21, Bags.GetBackpackItemCount(Plume));
        AssertBothSidesAgree();
    }

    /// <summary>
    /// Looks up the merchant of each shop in the character table, so a shop without a merchant
    /// fails at First. Gold and gems are plentiful, which leaves price out of the possible reasons
    /// for a refusal.
    /// </summary>
    [Fact]
    public void Each_merchant_can_sell_every_item_that_he_offers()
    {
        Enter();
        Stage.Give(Gold, 10_000_000);
        Stage.Give(Gems, 10_000);
        var shops = ServerTables.All.loaderShopItem._shopItemDic!;
        Assert.NotEmpty(shops);
        foreach (var (shop, offers) in shops)
        {
            var merchant = ServerTables.All.loaderCharBaseStat._charStatDatatDict!
                .First(row => row.Value.Npc is { npcType: eNPCType.Shop } npc && npc.npcTypeValue == shop).Key;
            // Buys 30 items at a time, because the smithy sells more than a bag holds.
            foreach (var some in offers.Values.Chunk(30))
            {
                Send(new CS_ShopBuy
                {
                    shopGroup = shop, npczId = Stage.Spawn(merchant).Id,
                    buyItems = some.ToDictionary(offer => offer.id, offer => new ItemIdCountPair(offer.itemID, 1)),
                });
                // Wants exactly one of each item, so two offers of the same item within one group
                // of 30 would fail here.
                Assert.All(some, offer => Assert.Equal(1, Bags.GetBackpackItemCount(offer.itemID)));
                // Empties the bag for the next group and keeps the counts at 1 if an item is
                // offered again.
                Array.ForEach(some, offer => Stage.Take(offer.itemID));
            }
        }
        AssertBothSidesAgree();
    }

    /// <summary>
    /// The hero can afford one plume but not three, which cost 2700 before tax. The later single
    /// orders are therefore refused for the reason under test and not for lack of gold.
    /// </summary>
    [Fact]
    public void Invalid_shop_purchases_are_rejected_and_cost_nothing()
    {
        Enter();
        Stage.Give(Gold, 2000);
        var npc = Stage.Spawn(Tobin).Id;

        AssertRefused(Order(npc, PlumeOffer, 3), eCommonResult.NotEnoughMoney);
        AssertRefused(Order(npc, PlumeOffer, -1), eCommonResult.InvalidShopBuyItems);
        // A price multiplied by this count would exceed the range of a long, so the count has to
        // be rejected before it can wrap around.
        AssertRefused(Order(npc, 1, long.MaxValue), eCommonResult.InvalidShopBuyItems);
        AssertRefused(Order(npc, 999, 1), eCommonResult.InvalidShopBuyItems);
        AssertRefused(Order(Stage.Spawn(Merchant).Id, PlumeOffer, 1), eCommonResult.InvalidNpc);
        // The right merchant, but spawned too far away from the hero.
        AssertRefused(Order(Stage.Spawn(Tobin, 0, 15).Id, PlumeOffer, 1), eCommonResult.NPCUnavailableDistance);
        // Comes last, because a full bag could hide the reasons that the orders above are refused
        // for.
        Stage.FillBag();
        AssertRefused(Order(npc, PlumeOffer, 1), eCommonResult.NotEnoughSpaceBackpack);

        Assert.Equal(2000, Mine.gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hero_cannot_walk_while_a_shop_window_is_open(bool byStick)
    {
        Enter();
        Pass(1);
        var (window, _) = OpenStore();
        // Noted after the shop has opened, so movement from before cannot spoil the comparison.
        var place = Me.Transform.Position;
        Walk(true);
        Pass(2);
        Assert.Equal(place, Me.Transform.Position);

        // A key that is still held moves the hero once the shop is closed.
        window.Hide();
        PopupTopbar.HideTopBar();
        Pass(1);
        // Released before the check, so the distance covered must come from the input held since
        // the shop was open.
        Walk(false);
        Assert.NotEqual(place, Me.Transform.Position);

        // The key and the stick both keep their state until the next call. Walk(false) is
        // therefore needed to stop the hero.
        void Walk(bool isHeld)
        {
            if (!byStick)
            {
                Input.FeedKey(Key.S, isHeld);
                return;
            }
            UIManager.Find<WidgetHudJoystick>()!.direction = isHeld ? -System.Numerics.Vector3.UnitZ : System.Numerics.Vector3.Zero;
            ZonePlayer.Instance.ControllerType = eMoveController.Joystick;
        }
    }

    /// <summary>
    /// Both calls of OpenShop use the same window, so a card for the plume would be left over from
    /// the first shop.
    /// </summary>
    [Fact]
    public void A_shop_does_not_show_the_goods_of_the_previous_shop()
    {
        Enter();
        var (window, npc) = OpenStore();
        window.Hide();

        WindowNpcShop.OpenShop(1, npc);

        Assert.Null(window.GetListCardNpcShop(Plume));
    }

    /// <summary>
    /// A worn axe makes the description of another axe show two columns, spr_bg1 and spr_bg2. The
    /// popup is looked up again after each change of size, first to 4:3 and then to 16:9.
    /// </summary>
    [Fact]
    public void Compared_items_stay_side_by_side_after_a_change_of_window_size()
    {
        Enter();
        Stage.Wear(Axe);
        Frames(3);
        ItemComparison.ItemDetailInfo(new Item { itemId = Axe + 1 });
        Pass(0.5f);
        foreach (var (width, height) in ((int, int)[])[(1440, 1080), (1920, 1080)])
        {
            Screen.TellSize(width, height);
            Pass(0.5f);
            var tooltip = UIManager.Shown<PopupCraftTooltip>()!;
            Assert.False(AreaOf(tooltip.GetUIEventObjectMust<Widget>("spr_bg1")).Overlaps(AreaOf(tooltip.GetUIEventObjectMust<Widget>("spr_bg2"))));
        }
    }

    [Fact]
    public void Closing_an_item_description_keeps_the_scroll_position_of_the_shop()
    {
        const int smith = 2003, smithy = 3;
        Enter();
        WindowNpcShop.OpenShop(smithy, Stage.Spawn(smith).Id);
        Pass(0.5f);
        var window = UIManager.Find<WindowNpcShop>()!;
        var list = window.GetUIEventObjectMust<ScrollView>("obj_scroll");
        // The position before scrolling serves twice: it proves that the list really moved, and it
        // is where the list must start when the shop is opened again.
        var top = list.Transform.LocalPosition;
        list.MoveRelative(new(0, 400, 0));
        var place = list.Transform.LocalPosition;
        window.Object.GetInChildren<ListCardNpcShop>()!.OnBtnDetailInfo();
        Pass(0.5f);
        // The first step back closes the description and leaves the shop open. The second one
        // below closes the shop.
        PressBack();
        Pass(0.5f);
        Assert.True(UIManager.Shown<PopupCraftTooltip>() == null);
        Assert.True(UIManager.Shown<WindowNpcShop>() != null);
        Assert.True(place != top && list.Transform.LocalPosition == place, $"{top} {place} {list.Transform.LocalPosition}");

        PressBack();
        Pass(0.5f);
        WindowNpcShop.OpenShop(smithy, Stage.Spawn(smith).Id);
        Pass(0.5f);
        // Opening the shop again starts at the top, with a tolerance of 10 units.
        Assert.Equal(top.Y, list.Transform.LocalPosition.Y, 10f);
    }

    /// <summary>
    /// The hero wears one helm, so the second helm in the bag brings up a comparison with two
    /// columns. A tooltip that reached over the bag would catch the click on the next item.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void Clicking_an_item_in_the_bag_selects_it_for_sale(int width, int height)
    {
        Enter();
        Screen.TellSize(width, height);
        Bags.EquipItem(Held(Stage.Give(Helm)));
        Item[] gear = [.. new[] { Helm, 3021100, 3031100, 3041100, 3051100, Axe }.Select(id => Stage.Give(id)!)];
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        var bag = UIManager.Find<PopupInventoryShopSell>()!;
        Pass(0.5f);
        foreach (var item in gear)
        {
            Press(bag.GetCard_byItemMId(item.mId)!.Object);
            Pass(0.5f);
            var tooltip = UIManager.Shown<PopupCraftTooltip>()!;
            // The right edge belongs to the second column when it is visible, and to the first one
            // otherwise.
            var lastColumn = tooltip.GetUIEventObjectMust<Widget>(tooltip.GetVisible("obj_body2") ? "spr_bg2" : "spr_bg1");
            Assert.True(AreaOf(lastColumn).Right < AreaOf(bag.GetUIEventObjectMust<Widget>("spr_bg")).X);
        }
        var window = UIManager.Find<WindowNpcShopSell>()!;
        // Filters the gear itself, so the two lists are equal only if all six items are still
        // selected at the end.
        Assert.Equal(gear.Select(item => item.mId), gear.Where(item => window.IsSelectedItem(item.mId)).Select(item => item.mId));
    }

    [Fact]
    public void A_tooltip_does_not_block_the_sale()
    {
        Enter();
        Stage.Give(Axe, 60);
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        var window = UIManager.Find<WindowNpcShopSell>()!;
        var bag = UIManager.Find<PopupInventoryShopSell>()!;
        var list = bag.Object.GetInChildren<UIReuseScrollView>()!;
        Pass(0.5f);
        // Clicks the next item while the tooltip of the previous one is still open, which must
        // switch to the new item with a single click.
        for (var index = 0; index < 4; index++)
            Assert.True(OpensTooltip(CardAt(index)));
        // A second click on the item closes the tooltip, and a third one opens it again.
        Assert.False(OpensTooltip(CardAt(3)));
        Assert.True(OpensTooltip(CardAt(3)));

        // A click on the tooltip does not remove the item behind it from the sale.
        Assert.False(OpensTooltip(UIManager.Find<PopupCraftTooltip>()!.GetUIEventObject("spr_bg1")!.Object));
        // The item at index 3 was clicked three times and the tooltip once, and all four items
        // must still be up for sale.
        Assert.All(Enumerable.Range(0, 4), index => Assert.True(window.IsSelectedItem(bag.GetItem_byIndex(index)!.mId)));

        Assert.True(OpensTooltip(CardAt(3)));
        // Turning the wheel has to do two things at once: close the tooltip and scroll the list.
        Input.FeedWheel(-1);
        Pass(1);
        Assert.False(UIManager.IsShown<PopupCraftTooltip>());
        Assert.True(list.Transform.LocalPosition.Y > 0);

        Assert.True(OpensTooltip(CardAt(8)));
        // One click must both close the tooltip and reach the button behind it, so the
        // confirmation appears without a second click.
        Assert.False(OpensTooltip(window.GetUIEventObject("btn_sell")!.Object));
        Assert.True(IsBoxShown);

        // Looks the card up anew on each call, because scrolling can change which card shows an
        // item.
        SceneObject CardAt(int index) => bag.GetCard_byItemMId(bag.GetItem_byIndex(index)!.mId)!.Object;

        // Tells whether a tooltip is shown after the click, not whether the click opened it. False
        // therefore means that the click closed it.
        bool OpensTooltip(SceneObject target)
        {
            Press(target);
            Pass(0.6f);
            return UIManager.IsShown<PopupCraftTooltip>();
        }
    }

    /// <summary>
    /// The ore takes one place and nine axes take the rest, so the tenth axe is turned away with a
    /// message. Of 30 ore and 10 axes, 18 and 1 remain.
    /// </summary>
    [Fact]
    public void At_most_ten_stacks_can_be_sold_at_once()
    {
        Enter();
        Stage.Give(Axe, 10);
        var ore = Held(Stage.Give(Ore, 30));
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        var window = UIManager.Find<WindowNpcShopSell>()!;
        Pass(0.5f);

        window.AddItem(ore);
        // Answers the prompt for the number of ore to sell, which has to be closed before the axes
        // are added.
        Enter(12);
        Player.Character.Backpack.FindAll(stack => stack.itemId == Axe).ForEach(stack => window.AddItem(Held(stack)));
        AssertToast("UIItemSellLimit");
        Click("btn_sell");
        Click("btn_ok2");
        Frames(3);

        Assert.Equal((18, 1), (Bags.GetBackpackItemCount(Ore), Bags.GetBackpackItemCount(Axe)));
        // The hero starts without gold, so the balance is the income alone: 12 ore and 9 axes at
        // their default prices.
        Assert.Equal(12 * ore.Row.defaultPrice + 9 * ItemStacks.Of(Axe).Row.defaultPrice, Mine.gold);
        Assert.Equal(Mine.gold.ToStringCurrency(), UIManager.Find<PopupTopbar>()!.GetLabel("lbl_gold"));
    }

    /// <summary>
    /// Both purchases together use 2400 of the 2450 gems. Goods are checked in the bag, and the
    /// rest in two letters.
    /// </summary>
    [Fact]
    public void Cash_shop_products_arrive_in_the_bag_or_by_mail()
    {
        Enter();
        Stage.Give(Gems, 2450);
        WindowBmShop.OpenShop();
        var window = UIManager.Find<WindowBmShop>()!;

        Choose(window, tab: 4, 502);
        Click("btn_10plus");
        Click("btn_10minus");
        Click("btn_1plus");
        Click("btn_1plus");
        Click("PopupBmShopBuy/btn_ok");
        Click("btn_bg");
        Choose(window, tab: 1, 204);
        Click("btn_1plus");
        Click("PopupBmShopBuy/btn_ok");
        Frames(3);

        Assert.Equal((15, 50, 30), (Bags.GetBackpackItemCount(1017), Account.GetCash(), Account.mileage));
        Assert.Equal([(eMailSubType.BM, 1603, 3L), (eMailSubType.BMBonus, 1017, 3)],
            Player.Character.Letters.Select(letter => (letter.SubType, letter.Attachments[0].itemId, letter.Attachments[0].count)));
        // The marks for new products survive while the window is open and count as seen once it is
        // hidden.
        Assert.True(BMShopManager.instance.IsHaveNew(-1, onlyBeforeVisit: true));
        window.Hide();
        Assert.False(BMShopManager.instance.IsHaveNew(-1, onlyBeforeVisit: true));
    }

    [Fact]
    public void Escape_at_a_purchase_keeps_the_place_in_the_cash_shop()
    {
        const int supplies = 4, returnScrolls = 501;
        Enter();
        WindowBmShop.OpenShop();
        var window = UIManager.Find<WindowBmShop>()!;
        window.ToggleTab(supplies);
        Pass(0.5f);
        var list = window.Object.AllInChildren<ScrollView>().Single();
        ((IScrollArea)list).Scroll(-2);
        Pass(2);
        // Read after a pause, so that the list has stopped moving and the later comparison does
        // not catch it on its way.
        var place = list.Transform.LocalPosition.Y;
        Choose(window, supplies, returnScrolls);
        Pass(0.6f);
        PressBack();
        Pass(0.6f);
        Assert.False(UIManager.IsShown<PopupBmShopBuy>());
        // Without this check, a list that never scrolled would pass the test.
        Assert.True(place > 0);
        Assert.Equal(place, list.Transform.LocalPosition.Y, 0.5f);
    }

    /// <summary>
    /// Hiding type 1 moves type 2 up to the first tab. Product 201 belongs to type 2, so the badge
    /// must appear at index 0 and not at index 1, where it would be without the shift.
    /// </summary>
    [Fact]
    public void A_hidden_cash_shop_tab_does_not_move_the_badges_of_other_tabs()
    {
        Enter();
        var first = BMShopManager.Table.GetBMTypeData(1)!;
        var product = BMShopManager.Table.GetBMData(201)!;
        try
        {
            first.showCategoryTab = 0;
            product.newProduct = 1;

            WindowBmShop.OpenShop();
            Frames(3);

            Assert.Equal([true, false], Enumerable.Range(0, 2).Select(tab => PopupMenuSide.GetCardMenuSide(tab)!.GetBadgeCard() != null));
        }
        finally
        {
            // The rows belong to a shared table, so they are restored even after a failed check.
            // Otherwise the hidden tab would carry over to whatever uses the table next.
            first.showCategoryTab = 1;
            product.newProduct = 0;
        }
    }

    /// <summary>
    /// Exactly one label is expected, so products that do not ask for their dates must show none.
    /// The text has two-digit years and Korean weekdays.
    /// </summary>
    [Fact]
    public void The_cash_shop_shows_the_sale_dates_of_a_product_that_asks_for_them()
    {
        Enter();
        var product = BMShopManager.Table.GetBMData(101)!;
        try
        {
            product.dateShow = 1;
            WindowBmShop.OpenShop();
            Frames(3);
            Assert.Equal(["25/01/01 (수) ~ 99/12/31 (목)"], ScreenQuery.Objects("lbl_Date").Select(static date => date.GetComponent<Label>()!.Text));
        }
        finally
        {
            product.dateShow = 0;
        }
    }

    /// <summary>
    /// The mailbox is opened first, so the cash shop has to build its side tabs over a window that
    /// is already there. Seeing a product of type 2 proves that the second tab works.
    /// </summary>
    [Fact]
    public void The_cash_shop_has_its_tabs_when_it_opens_over_another_window()
    {
        Enter();
        UIManager.Open<WindowMailBox>();

        WindowBmShop.OpenShop();
        Click("CardMenuSide01/btn_tab");
        Frames(3);

        Assert.True(Sees("CashShop_201"));
    }

    /// <summary>Reads the lists of pets with their chances. Each list begins with a golden heading.</summary>
    static List<Dictionary<string, double>> ReadChances() =>
    [
        .. UIManager.Instance.GetUI(PopupPage.Path)!.GetLabel("lbl_text")!.Split("[D9B36C]").Skip(1).Select(static list => Regex.Matches(list, @"(?m)^(.+?) +\[\w{6}\]([\d.]+) %")
            .ToDictionary(static line => line.Groups[1].Value, static line => double.Parse(line.Groups[2].Value, CultureInfo.InvariantCulture) / 100)),
    ];

    [Fact]
    public void The_cash_shop_shows_the_real_chances_of_its_pets()
    {
        const int pets = 2, fullBox = 302, boxes = 500;
        Enter();
        PlatformManager.Instance.Initialize();
        Frames(10);
        WindowBmShop.OpenShop();
        var window = UIManager.Find<WindowBmShop>()!;
        // The pet tab comes last, so that it is still selected when its button is clicked below.
        foreach (var tab in (int[])[0, 1, 3, 4, 5, pets])
        {
            window.ToggleTab(tab);
            Pass(0.5f);
            Assert.Equal(tab == pets, window.GetVisible("btn_probabilityinfo"));
        }
        Click("WindowBmShop/btn_probabilityinfo");
        Frames(2);
        var told = ReadChances();
        Assert.True(told.Count > 2, "The chests that are found and won are told of too");

        var bought = new SC_BMBuy();
        // Opens the boxes without buying them, so no gems or purchase limits get in the way. All
        // draws collect in one reply object.
        for (var box = 0; box < boxes; box++)
            PetBoxes.Open(Player, BMShopManager.Table.GetBMData(fullBox)!, bought);
        // Zip stops after the two lists of drawn pets, so further lists in the text are not
        // compared with draws.
        foreach (var (chances, drawn) in told.Zip([bought.buyPetIdList, bought.buyBonusPetIdList]))
        {
            var often = drawn.CountBy(static id => Localization.Get(DataManager.Instance.GetPetData(id)!.name!)!).ToDictionary();
            Assert.Equal(1, chances.Values.Sum(), 0.001);
            // No pet may be drawn that the text does not mention.
            Assert.Equal([], often.Keys.Except(chances.Keys));
            // A pet with a stated chance of 0.20 may make up between 0.15 and 0.25 of the draws.
            // One that was never drawn counts as 0 and passes only if its chance is at most about
            // 0.05.
            Assert.All(chances, pet => Assert.Equal(pet.Value, (double)often.GetValueOrDefault(pet.Key) / drawn.Count, 0.05));
        }
    }

    /// <summary>
    /// The first claim goes through the tutorial of the window, and the second one is sent
    /// directly. The server must therefore remember the claim itself.
    /// </summary>
    [Fact]
    public void The_free_pet_of_the_cash_shop_can_be_claimed_only_once()
    {
        Enter();
        WindowBmShop.OpenShop();
        var window = UIManager.Find<WindowBmShop>()!;
        window.StartTutorial();

        Choose(window, tab: 2, 300);
        Click("PopupBmShopBuy/btn_ok");
        Frames(3);

        Assert.True(Assert.Single(Sent<CS_BMBuy>()).isTutorial);
        Assert.True(UIManager.IsShown<PopupPetResult>());
        AssertRefused(Buy(300), eCommonResult.BMBuyCountOver);
    }

    /// <summary>
    /// The order matters: the refusals for lack of money come before the gifts, and the one for a
    /// low level comes before the hero reaches level 15.
    /// </summary>
    [Fact]
    public void The_cash_shop_enforces_its_prices_levels_and_purchase_limits()
    {
        Enter();
        AssertRefused(Buy(103), eCommonResult.NotEnoughCash);
        AssertRefused(Buy(601), eCommonResult.NotEnoughCurrency);
        Stage.Give(Gems, 9000);
        Stage.Give(Gold, 9000);
        AssertRefused(Buy(202), eCommonResult.InvalidBMProduct);
        AssertRefused(Buy(509), eCommonResult.InvalidBMProduct);
        AssertRefused(Buy(401), eCommonResult.BMLowLimitLevel);
        Stage.Level(15);
        // Four at once exceed the limit of product 103, and the refusal must not use it up,
        // because three still go through.
        AssertRefused(Buy(103, 4), eCommonResult.BMBuyCountOver);
        Send(Buy(103, 3));
        Send(Buy(104));
        AssertRefused(Buy(103), eCommonResult.BMBuyCountOver);
        AssertRefused(Buy(104), eCommonResult.BMBuyCoolDown);

        // A day later both the limit and the cooldown have ended.
        Advance(TimeSpan.FromDays(1));
        Send(Buy(103));
        Send(Buy(104));

        // Four of product 103 cost 400 gems and two of product 104 cost 4000 gold, so the refused
        // requests have cost nothing.
        Assert.Equal((8600, 5000, eUserAttendanceState.Newbie), (Account.GetCash(), Mine.gold, BMShopManager.instance.BMUserState));
    }

    [Fact]
    public void A_cash_shop_product_on_cooldown_opens_no_purchase_popup()
    {
        const int everyDay = 104;
        Enter(new Showcase.Hero { Level = 15 });
        Stage.Give(Gold, 9000);
        // Bought by packet before the shop is opened, so the window has to know the cooldown from
        // the server's reply.
        Send(Buy(everyDay));
        WindowBmShop.OpenShop();
        Frames(5);
        UIManager.Find<WindowBmShop>()!.GetTutorialTargetCardBtn(everyDay)!.OnBtnBuy();
        Frames(3);
        AssertToast("Result_BMBuyCoolDown");
        Assert.True(UIManager.Shown<PopupBmShopBuy>() == null);
    }

    [Fact]
    public void A_character_can_move_to_another_server_only_with_an_empty_mailbox()
    {
        Enter();
        Stage.Give(Gems, 1000);
        Stage.Mail(Potion);
        var character = Player.Character;
        var request = new CS_MigrationRequest { bmType = 5, bmId = 509, selectServerGroupId = 2, charName = "Rover" };
        // A letter is still waiting, so this request must leave the character in group 1.
        Send(request);
        Assert.Equal(1, character.ServerGroupId);
        Send(new CS_MailRecvItems { idList = [1] });
        Click("PopupMailResult/btn_ok");

        Stage.BotGuilds();
        var waitsFor = Stage.Run(() => Stage.Server.Guilds.On(1).First());
        // A mere application to a guild has to vanish with the move too, which the roster check at
        // the end confirms.
        Stage.Run(() => Stage.Server.Guilds.Enrol(waitsFor, character, eGuildMemberPosition.WaitingJoin));

        PopupBmShopServerChange.Open(BMShopManager.Table.GetBMData(509)!);
        var popup = UIManager.Find<PopupBmShopServerChange>()!;
        // The numbers of the cards are not those of the groups: the second card is refused, and
        // the first one selects group 2.
        Click("CardServerList02/btn_Select");
        AssertToast("UI_Serverrelocation_serverchoicefiled");
        Click("CardServerList01/btn_Select");
        Click("btn_ChangeName");
        // Going back closes the entry of the name but keeps the popup and the chosen server.
        UI.OnBtnBack();
        Assert.Equal((true, 2), (popup.IsShow, popup.GetCurrentSelectedServerInfo()?.serverGroupId));
        Click("btn_ChangeName");
        var input = popup.GetUIEventObjectMust<Engine.InputField>("lbl_name_Input_bg");
        // The apostrophe makes the name invalid, and the field stays selected so that it can be
        // corrected. The plain spelling releases the field.
        input.Value = "Aldric's";
        Click("btn_pn_check_name");
        Assert.True(input.IsSelected);
        input.Value = "Aldric";
        Click("btn_pn_check_name");
        Assert.False(input.IsSelected);
        Frames(3);
        Assert.True(Sees("UI_Serverrelocation_name_faile"));
        popup.RequestVerifyCheckName(2, "Rover");
        Click("btn_OK");
        Click("btn_ok2");
        Frames(3);

        Assert.Equal((2, "Rover", 0), (character.ServerGroupId, character.Info.name, Account.GetCash()));
        Assert.True(Sees("UI_Serverrelocation_success_message"));
        // The move also ends the character's session, so the server no longer finds the player.
        Assert.Null(Stage.Server.FindPlayer(character.Info.id));
        // The character has left its guild, and LastServerGroupId is the new group.
        Assert.Null(Stage.Server.Guilds.FindByRosterEntry(character.Info.id));
        Assert.Equal(2, Servers.Accounts.FindCharacter(character.Info.id)!.Value.Account.LastServerGroupId);
    }

    /// <summary>
    /// Names the axe as the item whatever the offer is. The plumes that arrive in the first test
    /// show that the server goes by the key of the offer and not by this item.
    /// </summary>
    static CS_ShopBuy Order(int npc, int offer, long count) => new() { shopGroup = Store, npczId = npc, buyItems = { [offer] = new(Axe, count) } };
    /// <summary>
    /// Derives the type from the hundreds of the product number, so 509 gives 5. The tutorial flag
    /// is set in all these requests.
    /// </summary>
    static CS_BMBuy Buy(int product, int count = 1) => new() { type = product / 100, bmId = product, count = count, isTutorial = true };

    (WindowNpcShop, int) OpenStore()
    {
        // Needs a started game, because it spawns the merchant. It returns his id so that a test
        // can also send orders past the window.
        var npc = Stage.Spawn(Tobin).Id;
        WindowNpcShop.OpenShop(Store, npc);
        Pass(0.5f);
        return (UIManager.Find<WindowNpcShop>()!, npc);
    }

    /// <summary>
    /// Tabs count from 0 and product types from 1, so product 502 is on tab 4. This opens the
    /// purchase popup but buys nothing until the caller confirms.
    /// </summary>
    void Choose(WindowBmShop window, int tab, int product)
    {
        window.ToggleTab(tab);
        Pass(0.5f);
        window.GetTutorialTargetCardBtn(product)!.OnBtnBuy();
    }
}
