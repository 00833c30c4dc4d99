/*
 * Drives the castle window through clicks and checks what it shows, which packets it sends and
 * what the server holds afterwards. A test enters the castle first, where the Wardens are the
 * owners unless it names the hero's own guild, the Lions, and then opens a page with OpenCastles.
 * Client and server advance only as Frames and PassSeconds let them, so a wait stands between a
 * click and a check that depends on the reply. Server state is read or changed through Stage. The
 * last test needs no window and checks the tax arithmetic directly.
 */
using VYRClient;
using VYRShareLib;
using static VYRClient.WindowSiegeManage.SiegeManageInfoTab;

namespace ClientTests;

public sealed class CastleWindowTests : SiegeGame
{
    [Fact]
    public void The_castle_window_locks_the_owners_pages_for_others_and_during_the_battle()
    {
        EnterCastle();
        foreach (var (page, reason) in new[] { (RewardShop, "msg1"), (GuildDistribution, "msg2"), (UnionDistributon, "msg3") })
        {
            OpenCastles(page);
            Assert.True(Sees($"UI_Siege_Castle_not_use_{reason}"));
        }
        // A locked reward page must not even ask the server for the shop's contents.
        Assert.Empty(Sent<CS_SiegeRewardShopInfo>());

        // Now the hero's guild owns the castle, so only the battle can lock the page, which then
        // gives a different reason.
        Stage.GrantCastle("Lions");
        BeginBattle("Ironoak");
        Sieges.ShowSiegManageUI();
        Frames(10);
        OpenCastles(RewardShop);
        Assert.True(Sees("UI_Siege_Castle_not_use_reward"));
    }

    [Fact]
    public void The_start_of_the_battle_closes_the_castle_window()
    {
        EnterCastle(owner: "Lions");
        Phase("bidding");
        // The bid has to fall between the two phase changes, while bidding is open.
        Stage.SiegeBid("Ironoak", 9000);
        OpenCastles(GuildDistribution);
        Phase("battle");
        Assert.False(UIManager.IsShown<WindowSiegeManage>());
    }

    [Fact]
    public void The_castle_window_shows_the_days_and_hours_of_the_event_table()
    {
        EnterCastle();
        OpenCastles(WindowSiegeManage.SiegeManageInfoTab.SiegeInfo);
        var window = UIManager.Find<WindowSiegeManage>()!;
        var saturdayBids = RowOf(24);
        // The hours come from the event table, so new hours there need no change here. The
        // weekdays are literal text and would have to be edited by hand.
        Assert.Equal($"Every Wed and Sun\nSat {HoursOf(26)} (bids from {saturdayBids.hour:00}:{saturdayBids.minute:00})", window.GetLabel("lbl_siegeday"));
        Assert.Equal((HoursOf(21), HoursOf(23)), (window.GetLabel("lbl_readytime"), window.GetLabel("lbl_starttime")));

        static ServerEventData RowOf(int eventId) => DataManager.Instance.GetServerEventData(eventId)!;

        static string HoursOf(int eventId)
        {
            var row = RowOf(eventId);
            return UISiegeManage_Info.FormatHours(row.hour, row.minute, row.endMinute);
        }
    }

    [Fact]
    public void The_castle_tax_is_shared_with_allied_guilds_and_then_with_the_members()
    {
        EnterCastle(owner: "Lions");
        var mate = Stage.GuildMate("Odo");
        Stage.AllyWith("Harbor");
        OpenCastles(GuildDistribution);
        // The guild has no share of its own yet, since the castle's gold has to be split with the
        // allies first.
        Click("btn_applyDistribution");
        AssertToast("UI_Siege_Castle_reward_share_no_reward");

        OpenCastles(UnionDistributon);
        ClickText("Siege_Rule_OwnerFirst");
        Assert.True(Sees("600"));
        Assert.True(Sees("400"));
        Click("btn_applyDistributionUnion");
        Frames(10);
        // The split empties the castle's 1,000 gold: 400 goes onto the ally's guild record and 600
        // stays for the owner's members.
        Assert.Equal((0, 400), (Sieges.GetCastleInfo(1)!.accumGold, BotGuild("Harbor").Record.castleTaxGold));
        Assert.Equal("1,000", UIManager.Find<WindowSiegeManage>()!.GetLabel("lbl_tGoldUnion"));

        OpenCastles(GuildDistribution);
        // The guild now has gold to give, so the refusal changes: a rule must be chosen before the
        // share can be applied.
        Click("btn_applyDistribution");
        AssertToast("UI_Siege_Castle_reward_share_select_type");
        ClickText("Siege_Rule_Even");
        Click("btn_applyDistribution");
        Frames(10);
        // The 600 gold is halved between the hero and Odo and reaches them by mail.
        Assert.Equal([300, 300], new[] { Player, mate.Player }.Select(member => Mailed(member.Character, eMailSubType.TaxDistribute)));
        var window = UIManager.Find<WindowSiegeManage>()!;
        Assert.Equal(("0", "600", "60"), (window.GetLabel("lbl_cGold"), window.GetLabel("lbl_tGold"), window.GetLabel("lbl_tCache")));
    }

    [Fact]
    public void A_guild_can_still_share_its_tax_after_it_has_lost_the_castle()
    {
        EnterCastle(owner: "Lions");
        Stage.GuildMate("Odo");
        Stage.AllyWith("Harbor");
        OpenCastles(UnionDistributon);
        ClickText("Siege_Rule_OwnerFirst");
        // This moves the owner's part out of the castle into the guild, so it must happen before
        // the castle changes hands.
        Click("btn_applyDistributionUnion");
        Frames(10);
        Stage.GrantCastle("Wardens");
        PassSeconds(61);

        OpenCastles(GuildDistribution);
        ClickText("Siege_Rule_Even");
        Click("btn_applyDistribution");
        Frames(10);
        Assert.True(Mailed(Player.Character, eMailSubType.TaxDistribute) > 0);
    }

    [Fact]
    public void Only_a_changed_tax_rate_is_sent_and_it_applies_on_client_and_server()
    {
        EnterCastle(owner: "Lions");
        OpenCastles(GuildDistribution);
        // The popup is confirmed in both rounds, but a single packet is expected, so one round
        // must leave the rate as it was. The rate of 1 comes from the round that presses btn_min.
        foreach (var step in (string[])["btn_right", "btn_min"])
        {
            Click("btn_changetax");
            Frames(10);
            Click($"PopupCurrency/{step}");
            Click("PopupCurrency/btn_ok");
            Frames(4);
        }
        Assert.Equal(1, Assert.Single(Sent<CS_CastleChangeTax>()).rate);
        // The client's shop prices and the server's tax keep separate copies of the rate, so both
        // are read.
        Assert.Equal((1, 1), (ShopManager.TaxRate, Stage.Run(() => Servers.Game.Taxes.RateOn(Player.ServerGroupId))));
    }

    [Fact]
    public void A_new_tax_rate_closes_the_merchants_window_with_a_message()
    {
        EnterCastle();
        UIManager.Open<WindowNpcShop>();
        Frames(10);
        Assert.True(UIManager.IsShown<WindowNpcShop>());

        // The packet is handed straight to the client, so the old rate of 5 and the new rate of 2
        // need not match the server's state.
        Receive(new SC_CastleChangeTax { castleId = 1, preRate = 5, rate = 2 });
        Assert.False(UIManager.IsShown<WindowNpcShop>());
        AssertToast("UI_Siege_TexRateChangeMessage1", "Wardens", "Castle of the Pass", 5, 2);
        // The second message follows the first after a delay, so it needs its own wait.
        PassSeconds(1.5f);
        AssertToast("UI_Siege_ShopBuyFailMessage1");
    }

    [Fact]
    public void The_castle_shop_sells_only_up_to_the_daily_limit()
    {
        EnterCastle(owner: "Lions");
        // This is 24 trillion, far beyond a 32-bit integer, hence the long factor.
        Stage.Run(() => LocalServer.Goods.Give(Player, SC_ItemObtain.eObtainType.Cheat, Gold, 8000L * 3_000_000_000));
        OpenCastles(RewardShop);
        Click("CardSiegeShop00/btn_buy");
        Frames(10);
        // Asks for ten packs more than the one the popup starts with. The count is cut to the
        // daily limit of 3, so the packet carries 3 and the hero receives 3 × 100 = 300 pieces.
        Click("btn_10plus");
        Click("PopupSiegeShopBuy/btn_ok");
        PassSeconds(6);

        Assert.Equal(3, Assert.Single(Sent<CS_SiegeRewardShopBuy>()).count);
        Assert.Equal(300, Stage.Run(() => LocalServer.Goods.Count(Player, 1002)));
        Assert.True(Sees("3 of 3 today"));
        Assert.True(Sees("1/1"));
        // With 3 of 3 bought, the button gives a message in place of the popup.
        Click("CardSiegeShop00/btn_buy");
        AssertToast("UIShopPurchase_Msg1");
    }

    [Fact]
    public void The_castle_shop_shows_how_many_pieces_the_selected_packs_hold()
    {
        EnterCastle(owner: "Lions");
        Stage.Give(Gold, 100_000);
        OpenCastles(RewardShop);
        Click("CardSiegeShop00/btn_buy");
        Frames(10);
        Assert.Equal("100", PiecesShown());
        Click("btn_1plus");
        Assert.Equal("200", PiecesShown());

        Click("PopupSiegeShopBuy/btn_cancel");
        Click("CardSiegeShop04/btn_buy");
        Frames(10);
        // The label must be cleared for this product, and not keep the 200 of the previous one.
        Assert.Equal("", PiecesShown());

        static string? PiecesShown() => UIManager.Shown<PopupSiegeShopBuy>()!.GetLabel("lbl_itemCount");
    }

    [Fact]
    public void The_castle_shop_lists_ten_purchases_on_each_page()
    {
        EnterCastle(owner: "Lions");
        // Eleven is the smallest number that needs a second page. The two-digit names keep the
        // first buyer's name from being the start of the eleventh's.
        Stage.Run(() => Stage.Castle.Receipts = [.. Enumerable.Range(1, 11).Select(n => new SiegeRewardShopHistory { siegeRewardShopId = 1, rank = 5, charName = $"Buyer{n:00}" })]);
        OpenCastles(RewardShop);
        Assert.True(Sees("1/2"));
        Assert.True(Sees("Buyer01"));
        Click("btn_shopnext");
        Frames(8);
        Assert.True(Sees("2/2"));
        Assert.True(Sees("Buyer11"));
        Assert.False(Sees("Buyer02"));
    }

    /// <summary>
    /// Shares of 1,000 gold, where the first member has rank 1 and the others rank 5. The uniform
    /// rule gives 1000 / 3 = 333 each and the odd coin to rank 1, hence 334. The grade rule goes by
    /// contribution and rounds down: 1 and 2 of 3 points give 333 and 666, and one coin stays
    /// undivided. With no points at all, a lone member gets everything but two members get nothing.
    /// Monopoly pays rank 1 alone, however little he contributed, and Max, which is no rule, pays
    /// nobody.
    /// </summary>
    [Theory]
    [InlineData(eSiegeDistType.Dist_Uniform, new long[] { 0, 0, 0 }, new long[] { 334, 333, 333 })]
    [InlineData(eSiegeDistType.Dist_Grade, new long[] { 1, 2 }, new long[] { 333, 666 })]
    [InlineData(eSiegeDistType.Dist_Grade, new long[] { 0 }, new long[] { 1000 })]
    [InlineData(eSiegeDistType.Dist_Grade, new long[] { 0, 0 }, new long[] { 0, 0 })]
    [InlineData(eSiegeDistType.Dist_ByMonopoly, new long[] { 1, 9 }, new long[] { 1000, 0 })]
    [InlineData(eSiegeDistType.Max, new long[] { 1, 9 }, new long[] { 0, 0 })]
    public void Castle_tax_is_divided_among_the_members_by_the_chosen_rule(eSiegeDistType rule, long[] contributions, long[] shares) =>
        Assert.Equal(shares, contributions.Select((points, i) =>
            TaxShares.OfMember(rule, 1000, new GuildMember { memberRank = (byte)(i == 0 ? 1 : 5), weekContribute = points }, contributions.Length, contributions.Sum())));
}
