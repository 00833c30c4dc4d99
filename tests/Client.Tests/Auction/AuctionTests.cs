/*
 * Plays the auction house through its windows, from searching and buying to selling, collecting
 * and cancelling, against a server in the same process. Most tests begin with Open, which enters
 * the game as a hero of level 20 in the edition for adults and shows the window. They then click
 * as a player would, or send a request directly to reach a rule of the server. Results are read
 * from the client's AuctionManager and account, the server's Market and the list of sent packets,
 * so both sides must agree.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class AuctionTests : MarketGame
{
    /// <summary>
    /// Dividing by 100 gives the index under which the search groups an item: 2111305 / 100 =
    /// 21113. Staple + 100 thus belongs to another group, whose level is too high for a hero of
    /// level 20.
    /// </summary>
    const int Staple = 2111305, Scroll = 1201;

    /// <summary>
    /// Looked up anew at each use, so it follows a window that is opened again; it may be used only
    /// while the window exists.
    /// </summary>
    static WindowAuction Window => UIManager.Find<WindowAuction>()!;
    static AuctionManager House => AuctionManager.instance;
    static InputField Field => UIManager.Find<PopupSearchBox>()!.GetUIEventObjectMust<InputField>("obj_input");
    Market Market => Stage.Server.Market;

    /// <summary>
    /// Digits are cut, not rounded: 20 / 3 gives .66. The first case guards against binary
    /// fractions, as 0.29 * 100 is slightly less than 29 and plain cutting would show .28.
    /// </summary>
    [Theory]
    [InlineData(29, 100, "0", ".29")]
    [InlineData(10, 3, "3", ".33")]
    [InlineData(20, 3, "6", ".66")]
    [InlineData(2469, 2, "1,234", ".50")]
    public void Prices_are_cut_after_two_decimals(int price, int count, string whole, string decimals) =>
        Assert.Equal((whole, decimals), AuctionLabels.Split((double)price / count));

    /// <summary>
    /// Dates are numbers such as 20300305 for 5 March 2030. Thirty days earlier is 3 February,
    /// unless the auction house opened later. Zero and the impossible month 13 give an empty text.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(20301399, 0, "")]
    [InlineData(20300305, 0, "2030.02.03 ~ 2030.03.05")]
    [InlineData(20300305, 20300301, "2030.03.01 ~ 2030.03.05")]
    public void The_price_history_starts_no_earlier_than_the_auction_house(int last, int opening, string text) =>
        Assert.Equal(text, AuctionManager.MakeStorageDateToString(last, 30, opening));

    [Fact]
    public void Auction_listings_can_be_paged_sorted_filtered_and_bought()
    {
        Open();
        Servers.Options.HasBots = true;
        Stage.Give(Gems, 5000);
        Window.OnSelectSearchBox(House.GetAutocompleteAuctionList().Find(entry => entry.index == Staple / 100)!);
        Pass(0.5f);
        Assert.Equal(24, House.GetItem_inSummaryDetailList(Staple)!.count);
        Window.SearchListings(Staple, Staple / 100);
        Pass(0.5f);
        var bar = Window.GetUIEventObjectMust<ScrollBar>("obj_scrollbar6");
        // Scrolls to the end. Rows are 108 high, so the last listing must be drawn at -108 *
        // (count - 1).
        bar.Value = 1;
        Frames(3);
        Assert.Contains(Window.GetUIEventObjectMust<UIReuseGrid>("obj_grid_Search_complete").CellListData!,
            card => card!.Object.Active && card.Transform.LocalPosition.Y == -108 * (House.GetDetailList()!.Count - 1));
        // Opening a purchase and going back must not lose the place in the list.
        UIManager.Open<PopupAuctionBuyOk>()!.SetItem(House.GetDetailList()![^1]);
        Pass(0.6f);
        PressBack();
        Frames(3);
        Assert.Equal((false, 1), (UIManager.IsShown<PopupAuctionBuyOk>(), bar.Value));

        // The next page starts at its top. With 24 listings, 20 fill the first page and 4 the
        // second, so another click only shows a message and stays on page 2.
        Click("btn_nextSearch6");
        Frames(3);
        Assert.Equal(0, bar.Value, 0.01);
        Click("btn_nextSearch6");
        Frames(3);
        AssertToast("UIAuctionlastsearch");
        Assert.Equal((2, 4), (House.detailPageIndex, House.GetDetailList()!.Count));

        Click("btn_searchoption6");
        Click("btn_reforgeenchant_nonecheck_1");
        Click("btn_reforge_nonecheck_0");
        Click("btn_reforge_nonecheck_2");
        Click("PopupAuctionSearchOption/btn_ok");
        Click("btn_sort");
        Click("btn_sortType2_2");
        Frames(3);
        var listings = House.GetDetailList()!;
        // The expected prices come straight from the server's market: all listings of reforge rank
        // 2, dearest first.
        Assert.Equal(Market.OnSale(1).Where(one => one.ItemForSale.itemId == Staple && one.ItemForSale.GetReforgeRank() == 2).Select(one => one.Price).OrderDescending(),
            listings.Select(one => one.price));

        var dearest = listings[0];
        var question = UIManager.Open<PopupAuctionBuyOk>()!;
        question.SetItem(dearest);
        // Without an enchantment, GetItemName begins with a blank.
        Assert.Equal(ItemUtil.GetItemName(dearest.GetItem()).Trim(), question.GetLabel("lbl_itemname"));
        Click("PopupAuctionBuyOk/btn_ok");
        Frames(3);
        // The first button only brings up a second question; nothing reaches the server before
        // that one is confirmed.
        Assert.Empty(Sent<CS_AuctionItemBuy>());
        Click("btn_ok2");
        Pass(0.5f);

        // The buyer gets the very piece that was listed, with its reforge values, and not a plain
        // one of the same id.
        Assert.Equal(dearest.GetItem().GetReforgeList(), Player.Character.Backpack.Find(item => item.itemId == Staple)!.GetReforgeList());
        Assert.Equal((5000 - dearest.price, dearest.price), (Account.GetCash(), Assert.Single(House.GetBuyHistoryList()).price));
        Assert.DoesNotContain(dearest, House.GetDetailList()!);
        // A listing can be bought only once, even if a client still holds its data.
        AssertRefused(new CS_AuctionItemBuy { itemInfo = dearest }, eCommonResult.InvalidAuctionIdx);
    }

    [Fact]
    public void A_failed_auction_purchase_costs_nothing_and_refreshes_the_list()
    {
        Open();
        // Enough for the listing at 60, but one short of the listing at 101.
        Stage.Give(Gems, 100);
        var cheap = Put(60);
        var dear = Put(101);
        Window.OnSelectSearchBox(House.GetAutocompleteAuctionList().Find(entry => entry.itemId == Ore)!);
        Pass(0.5f);
        Assert.Equal([60, 101], House.GetDetailList()!.Select(listing => listing.price));

        Choose(dear);
        AssertToast("UIShopInsufficientCrystal");
        Click("PopupAuctionBuyOk/btn_cancel");
        Stage.FillBag();
        Buy();
        AssertToast("Result_NotEnoughSpaceBackpack");
        // Makes room in the bag again, so that the next attempt can fail only because the listing
        // is gone.
        Stage.Take(Tunic);
        // Sells the listing on the server while the client still shows it.
        Stage.Run(() => Market.MarkSold(cheap, 0));
        Buy();
        AssertToast("Result_InvalidAuctionIdx");

        Assert.Equal(dear.Id, Assert.Single(House.GetDetailList()!).idx);
        // Two requests were sent, for the full bag and for the sold listing. The one that was too
        // dear was stopped by the client.
        Assert.Equal((100, 0, 2), (Account.GetCash(), Bags.GetBackpackItemCount(Ore), Sent<CS_AuctionItemBuy>().Count));

        void Choose(Listing listing)
        {
            Press(Window.Object.AllInChildren<ListCardAuctionSearchComplete>(false).First(card => card.auctionItem.idx == listing.Id), "btn_buy");
            Click("PopupAuctionBuyOk/btn_ok");
        }

        void Buy()
        {
            Choose(cheap);
            Click("btn_ok2");
            Pass(0.5f);
        }
    }

    [Fact]
    public void The_purchase_popup_shows_the_lowest_and_highest_unit_price_of_past_sales()
    {
        Open();
        // Each listing holds three ores, so 60 and 90 make unit prices of 20 and 30.
        foreach (var listing in (Listing[])[Put(60), Put(90)])
            Stage.Run(() => Market.MarkSold(listing, 0));
        var popup = UIManager.Open<PopupAuctionBuyOk>()!;
        // This offer would be 33.66 apiece, but it is no past sale and so must not raise the
        // highest price.
        popup.SetItem(new AuctionItem { itemId = Ore, count = 3, price = 101 });
        Click("btn_marketinfo");
        Frames(3);
        Assert.Equal(("20", "30"), (popup.GetLabel("lbl_sellprice_min"), popup.GetLabel("lbl_sellprice_max")));
    }

    [Fact]
    public void The_purchase_popup_shows_no_price_period_for_an_item_that_was_never_sold()
    {
        Open();
        UIManager.Open<PopupAuctionBuyOk>()!.SetItem(new AuctionItem { itemId = Ore, count = 3, price = 101 });
        Click("btn_marketinfo");
        Frames(3);
        // Both dates stay empty, which leaves only the sign between them.
        Assert.Equal("~", UIManager.Find<PopupAuctionBuyOk>()!.GetLabel("lbl_selldate"));
    }

    [Fact]
    public void An_auction_seller_pays_a_fee_and_collects_the_price_less_commission()
    {
        Open();
        Servers.Options.HasBots = true;
        // Fixes the rate, so that the amounts expected below do not vary with what RateOn would
        // otherwise return.
        Stage.Server.Taxes.RateOn = _ => 3;
        Stage.Give(Gold, 1500);
        var ore = Stage.Give(Ore, 5)!;
        var scrolls = Stage.Give(Scroll, 12)!;
        Click("CardMenuSide01/btn_tab");
        Click("btn_sell_regist2");
        Click("btn_tab_sell_inven_4");

        Pick(ore);
        Pick(scrolls);
        // Each picked item asks the server for its price, and the second pick takes the place of
        // the first in the form.
        Assert.Equal([Ore, Scroll], Sent<CS_AuctionItemPriceCheck>().Select(check => check.itemId));
        Click("btn_sellcountinput5");
        Enter(10);
        Click("btn_sellprice_input5");
        Enter(100);
        // Confirming the number pad without typing keeps the price.
        Click("btn_sellprice_input5");
        Click("PopupNumberPad/btn_ok");
        Frames(3);
        Click("toggle_sellday5_3");
        Click("btn_sell_regist5");
        Click("PopupAuctionSellOk/btn_ok");
        // Cancelling the second question must send nothing and leave the form ready for another
        // try.
        Click("btn_cancel2");
        Frames(3);
        Assert.Empty(Sent<CS_AuctionItemSell>());
        Click("PopupAuctionSellOk/btn_ok");
        Click("btn_ok2");
        Frames(3);
        // The fee took all 1500 gold, and 10 of the 12 scrolls went into the listing.
        Assert.Equal((0, 2), (Mine.gold, Bags.GetBackpackItemCount(Scroll)));

        // Gives the bots time to buy the scrolls, which raises the alarm for the seller.
        Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(1, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Auction));
        Click("btn_back5");
        Click("btn_calculate");
        Click("btn_ok2");
        Pass(0.5f);

        // Of the price of 100 the seller receives 95, and the settled listing leaves the list.
        Assert.Equal((95, "95"), (Account.GetCash(), House.GetTotalPrice_InSellHistory()));
        Assert.Empty(House.GetMySellList());
    }

    [Fact]
    public void The_sell_form_can_search_other_listings_of_the_item()
    {
        Open();
        Servers.Options.HasBots = true;
        var axe = Stage.Give(Staple)!;
        Click("CardMenuSide01/btn_tab");
        Click("btn_sell_regist2");
        Pick(axe);

        Frames(3);
        // Without any price typed in, the form proposes the lowest one allowed.
        Assert.Equal($"{AuctionManager.SELL_MIN_PRICE}", Window.GetLabel("lbl_sellprice5"));
        Click("btn_search5");
        Pass(0.5f);

        Assert.Equal(WindowAuction.eAuctionTab.SubTab_SearchComplete, Window.curTab);
        Assert.Equal([Staple], House.GetDetailList()!.Select(listing => listing.itemId).Distinct());

        Click("btn_back6");
        Assert.Equal(WindowAuction.eAuctionTab.Search, Window.curTab);
        Click("CardMenuSide01/btn_tab");
        Click("btn_sell_regist2");
        // Coming back from the search, the form must start without the item chosen earlier.
        Assert.Null(Window.SelectedItem_SellRegist);
    }

    [Fact]
    public void A_listing_survives_a_server_restart_and_can_be_taken_back_once_expired()
    {
        Open();
        // Pays the fee of one listing.
        Stage.Give(Gold, 50);
        Send(Sale(Stage.Give(Axe)!));
        LogInAnew();
        Stage.ListingExpires();
        UIManager.Open<WindowAuction>();

        Click("CardMenuSide01/btn_tab");
        Click("btn_collect");
        Click("btn_ok2");
        Frames(3);

        AssertToast("UIAuctionsalecollectionmessage", Localization.Get(ItemStacks.Of(Axe).Row.itemName)!);
        Assert.Equal(1, Bags.GetBackpackItemCount(Axe));
    }

    [Fact]
    public void A_seller_can_collect_the_price_of_an_item_sold_before_its_cancellation()
    {
        Open();
        Stage.Give(Gold, 50);
        Send(Sale(Stage.Give(Axe)!));
        Advance(TimeSpan.FromMinutes(2));
        Click("CardMenuSide01/btn_tab");
        Click("btn_sellcancel");
        // The listing sells while the question about cancelling is still open, so confirming it
        // comes too late.
        Stage.ListingSells();
        Click("btn_ok2");
        Pass(0.5f);
        AssertToast("Result_CannotAuctionSellCancel");
        // The refused cancellation must still leave the button for collecting the price.
        Click("btn_calculate");
    }

    [Fact]
    public void The_menu_opens_the_auction_only_in_the_edition_for_adults()
    {
        // Enters directly, because Open would switch to the edition for adults.
        Enter(new Hero { Level = 20 });
        Click("btn_dashboard");
        Pass(0.5f);
        Click("btn_auction");
        AssertToast("UIInvalidOption");
        Assert.False(UIManager.IsShown<WindowAuction>());
    }

    [Fact]
    public void The_edition_without_auctions_shows_no_alarm_for_sold_items()
    {
        Open();
        Stage.Give(Gold, 50);
        Send(Sale(Stage.Give(Axe)!));
        Stage.ListingSells();
        // Both rounds look at the same sold listing. The first proves that there is an alarm to
        // show, without which the 0 of the second would mean nothing.
        foreach (var (edition, count) in new[] { (eEdition.Age18, 1), (eEdition.Age15, 0) })
        {
            GameConfig.Edition = edition;
            LogInAnew();
            Assert.Equal(count, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Auction));
        }
    }

    [Fact]
    public void The_auction_rejects_listings_and_purchases_that_break_its_rules()
    {
        // Each refusal is followed by removing just its cause, so that the next request gets as
        // far as the next rule. Level 19 is one too low.
        Enter(new Hero { Level = 19 });
        var ore = Stage.Give(Ore, 50)!;
        AssertRefused(Sale(ore), eCommonResult.NotEnoughAuctionUseLevel);
        Player.Character.Info.level = 20;
        AssertRefused(Sale(ore), eCommonResult.NotEnoughAuctionSellFee);
        Stage.Give(Gold, 5000);
        AssertRefused(Sale(ore, count: 51), eCommonResult.NotEnoughtAuctionItemCount);
        AssertRefused(Sale(ore, day: 7), eCommonResult.InvalidAuctionSellPeriod);
        AssertRefused(Sale(ore, price: 9), eCommonResult.LowRegisterAuctionItemPrice);
        AssertRefused(Sale(Stage.Give(Tunic)!), eCommonResult.InvalidAuctionItemId);
        ore.itemLock = 1;
        AssertRefused(Sale(ore), eCommonResult.LockedItem);
        ore.itemLock = 0;
        // Twenty listings are allowed at a time; the next one is refused.
        for (var i = 0; i < 20; i++)
            Send(Sale(ore));
        AssertRefused(Sale(ore), eCommonResult.MaxRegisterAuctionItem);
        Advance(TimeSpan.FromMinutes(1));
        AssertRefused(new CS_AuctionItemBuy { itemInfo = { idx = 1 } }, eCommonResult.CannotBuySelfAuctionItem);

        // The 20 accepted listings cost 50 gold and one ore each: 5000 - 1000 = 4000 and 50 - 20 =
        // 30. The refused ones cost nothing.
        Assert.Equal((4000, 30), (Mine.gold, Bags.GetBackpackItemCount(Ore)));
    }

    [Theory]
    [InlineData("한국어")]
    [InlineData("English")]
    public void The_auction_finds_an_item_by_its_name_in_the_current_language(string language)
    {
        Open();
        WindowOption.SetLanguage(language);
        Click("btn_itemsearch1");
        Pass(0.4f);
        // The name is read after the switch of language, so that it is typed in the language being
        // tested.
        Field.Value = Localization.Get(ItemStacks.Of(Staple).Row.itemName)!;
        Frames(3);
        Assert.Contains(UI.GetUIList().OfType<ListCardSearchBox>(), card => card.autocomplete?.index == Staple / 100);
    }

    [Theory]
    [InlineData(Staff, "UIItemForClass")]
    [InlineData(Staple + 100, "UIItemNotEnoughLevel")]
    [InlineData(Staple, null)]
    public void The_purchase_popup_warns_of_an_item_that_the_buyer_cannot_equip(int itemId, string? warning)
    {
        Open();
        var popup = UIManager.Open<PopupAuctionBuyOk>()!;
        popup.SetItem(new AuctionItem { itemId = itemId, count = 1, price = 151 });
        var stats = popup.GetLabel("lbl_itemstat")!;
        foreach (var key in (string[])["UIItemForClass", "UIItemNotEnoughLevel"])
        {
            // The popup puts a value in place of {0}, so the wording is compared without it. This
            // works only while the placeholder stands at the beginning or end of the text.
            var wording = Localization.Get(key)!.Replace("{0}", "");
            // Checks both wordings each time: the expected one must appear and the other must not.
            // With null, neither may appear.
            Assert.Equal(key == warning, stats.Contains(wording));
        }
    }

    [Theory]
    [InlineData(Staff, true)]
    [InlineData(Staple, false)]
    [InlineData(Staple + 100, true)]
    public void The_auction_marks_items_that_the_buyer_cannot_equip(int itemId, bool isMarked)
    {
        Open();
        Servers.Options.HasBots = true;
        Window.OnSelectSearchBox(House.GetAutocompleteAuctionList().Find(entry => entry.index == itemId / 100)!);
        Pass(0.5f);
        var cards = Window.Object.AllInChildren<ListCardAuctionSearch>(false).SelectMany(row => row.Object.AllInChildren<CardItem>(false)).ToList();
        // Without this check, an empty result would pass the one below.
        Assert.NotEmpty(cards);
        Assert.All(cards, card => Assert.Equal(isMarked, card.GetVisible("spr_nouse")));
    }

    [Fact]
    public void A_second_click_on_the_open_auction_tab_keeps_the_category()
    {
        Open();
        Servers.Options.HasBots = true;
        Click("CardAuctionMainType00");
        Click("CardAuctionSubType01");
        Pass(0.5f);
        // Presses the tab that is already open. The list of the chosen category must survive this,
        // or the next click would find no listings.
        Click("CardMenuSide00/btn_tab_pressed");
        Press(Window.Object.AllInChildren<ListCardAuctionSearch>(false)[0], "btn_sell_itemlist");
        Pass(0.5f);
        Assert.NotEmpty(Window.Object.AllInChildren<ListCardAuctionSearch>(false));
    }

    /// <summary>
    /// The defaults make a valid sale at the lowest price allowed, so a test changes only the value
    /// whose rule it checks.
    /// </summary>
    static CS_AuctionItemSell Sale(Item stack, int count = 1, int day = 1, int price = 10) =>
        new() { item_mId = stack.mId, itemId = stack.itemId, count = count, day = day, price = price };

    void Open()
    {
        GameConfig.Edition = eEdition.Age18;
        Enter(new Hero { Level = 20 });
        UIManager.Open<WindowAuction>();
        Pass(0.5f);
    }

    /// <summary>Lists three ores at a total price.</summary>
    Listing Put(int price)
    {
        // Opens at once by the server's clock, so the client can find it without waiting. The work
        // is done inside Stage.Run, and the result is carried out through a variable.
        var now = Stage.Server.Clock.LocalNow;
        Listing made = null!;
        Stage.Run(() => made = Market.Add(new Listing { ServerGroupId = 1, ItemForSale = ItemStacks.Of(Ore, 3), Price = price, Opens = now, Expires = now.AddDays(1) }));
        return made;
    }

    void Pick(Item stack)
    {
        // Finds the card by the stack's own id, as several stacks may share an item id.
        Press(Window.Object.AllInChildren<CardItem2>(false).First(card => card.item?.mId == stack.mId).Object);
        Pass(0.5f);
    }
}
