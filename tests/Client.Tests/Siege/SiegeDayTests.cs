/*
 * Plays a castle siege through the client's own windows and checks what the player sees and what
 * the client sends. A test first calls EnterCastle, then moves the siege on, mostly with Phase or
 * BeginBattle, and acts by clicking or by calling the client's managers. Results are read from
 * toasts, visible text, the SiegeManager behind Sieges, and the messages collected by Sent. The
 * waits between the steps give client and server time to exchange messages, so removing one can
 * make an assertion read the old state.
 */
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.PopupSiegeInfo;
using static VYRClient.SiegeTimeInfo;

namespace ClientTests;

public sealed class SiegeDayTests : SiegeGame
{
    /// <summary>
    /// The phase starts with 600 seconds, and the range from 570 to 601 leaves room for the time
    /// spent travelling. The widget must be absent before the phase begins, so that its later
    /// presence can be credited to the phase.
    /// </summary>
    [Theory]
    [InlineData("bidding", eSiegeTimeState.WaitingTime, "UI_Siege_HUD_sub1_name")]
    [InlineData("blind", eSiegeTimeState.BlindTime, "UI_Siege_HUD_sub4_name")]
    [InlineData("preparation", eSiegeTimeState.ReadyBattle, "UI_Siege_HUD_sub2_name")]
    [InlineData("battle", eSiegeTimeState.BattleTime, "UI_Siege_HUD_sub3_name")]
    public void The_siege_phase_and_its_remaining_time_are_shown_on_entering_a_zone(string phase, eSiegeTimeState state, string title)
    {
        EnterCastle();
        Assert.False(UIManager.IsShown<WidgetHudSiege>());
        Phase(phase, 600);
        Play(Stage.Travel(Village));
        Frames(10);

        Assert.Equal(state, Sieges.TimeInfo.TimeState);
        Assert.InRange(Sieges.TimeInfo.GetRemainSiegeTime().TotalSeconds, 570, 601);
        Assert.Equal(Localization.Get(title), UIManager.Shown<WidgetHudSiege>()!.GetLabel("lbl_remaintitle"));
        Assert.False(UIManager.IsShown<WidgetSiegeGuide>());
    }

    /// <summary>
    /// The clock starts at noon, hence hour - 12. In the last case 14.5 + 6 gives 20:30, which is
    /// 50 minutes before the battle ends at 21:20. The other two land at 21:30 and 22:12, after
    /// that end.
    /// </summary>
    [Theory]
    [InlineData(14.5f, 7, false)] // from the bidding to the evening
    [InlineData(20.2f, 2, false)] // from the preparation to the evening
    [InlineData(14.5f, 6, true)] // from the bidding into the battle
    public void After_the_computer_was_asleep_the_siege_widget_is_shown_only_while_a_battle_runs(float hour, float hours, bool isShown)
    {
        EnterCastle();
        Stage.PassHours(hour - 12);
        PassSeconds(3);
        Assert.True(UIManager.IsShown<WidgetHudSiege>());
        Stage.PassHours(hours);
        PassSeconds(5);
        Assert.Equal(isShown, UIManager.IsShown<WidgetHudSiege>());
        Assert.Equal(isShown, Sieges.TimeInfo.GetRemainSiegeTime().TotalMinutes is > 49 and < 51);
    }

    [Fact]
    public void A_castle_bid_must_exceed_the_highest_and_adds_to_the_guilds_last_bid()
    {
        EnterCastle();
        Phase("bidding");
        Stage.SiegeBid("Ironoak", 9000);
        PassSeconds(6);
        OpenInfo(SiegeInfoTab.BidSiege);
        // No gold has been given yet, so the button answers with a toast. Once the purse holds
        // 100,000, the same button opens the popup.
        Click("btn_bid");
        AssertToast("UI_Siege_TenderFailMessage4");

        Stage.Give(Gold, 100_000);
        var purse = Player.Character.Info.gold;
        // 9,999 is above Ironoak's 9,000 and still refused, so the lowest accepted bid is higher
        // than that. The popup stays open, and btn_right then sets 10,000, as the final 11,000
        // less the last 1,000 shows.
        Bid(9999);
        AssertToast("UI_Siege_TenderFailMessage1");
        Click("PopupBidSiege/btn_right");
        Click("PopupBidSiege/btn_ok");
        Frames(8);
        // The guild now raises its own bid: the 1,000 is added to its 10,000, and the purse has
        // paid exactly the sum of both.
        Bid(1000);

        Assert.Equal(11_000, Sieges.GetBidInfo(1)!.bidGold);
        Assert.Equal(purse - 11_000, Wallet.Of(eCurrencyType.Gold));
        Assert.Equal(["Lions", "Ironoak"], Sieges.GetBidInfo(1)!.lstBidRankGuilds.Select(bid => bid.guildName));

        // A ranking list without rows must clear what the earlier bids left behind, down to -1 for
        // "no castle".
        Sieges.SetBidRankingList(1, eSiegeBidType.Normal, rows: null);
        Assert.Equal((0, -1), (Sieges.GetBidInfo(1)!.bidGold, Sieges.MyBidRankCastleID));
    }

    [Fact]
    public void A_castle_bid_outbid_in_the_meantime_is_rejected_with_a_message()
    {
        EnterCastle();
        Phase("bidding");
        Stage.Give(Gold, 100_000);
        PassSeconds(6);
        OpenInfo(SiegeInfoTab.BidSiege);
        // Type fills in the amount without confirming it, which leaves a gap for the rival.
        // Ironoak's 9,000 makes the 8,000 too low before OK is pressed; the toast then shows the
        // server's result, and the popup closes.
        Type(8000);
        Stage.SiegeBid("Ironoak", 9000);
        Click("PopupBidSiege/btn_ok");
        Frames(12);
        AssertToast("Result_NeedHighBdding");
        Assert.Null(UIManager.Shown<PopupBidSiege>());
    }

    [Fact]
    public void A_castle_bid_entered_after_the_end_of_the_bidding_shows_a_message()
    {
        EnterCastle();
        Phase("bidding");
        Stage.Give(Gold, 100_000);
        PassSeconds(6);
        OpenInfo(SiegeInfoTab.BidSiege);
        Click("btn_bid");
        Click("PopupBidSiege/btn_max");
        // The phase changes while the popup is still open. The client itself has to notice this
        // when OK is pressed, because no CS_SiegeBidding may leave it.
        Phase("preparation");
        Click("PopupBidSiege/btn_ok");
        AssertToast("UI_Siege_info_Tap3_not_tender_time");
        Assert.Empty(Sent<CS_SiegeBidding>());
    }

    [Fact]
    public void A_blind_bid_is_hidden_until_the_close_and_may_win()
    {
        EnterCastle();
        // Bidding lasts 3 seconds, so the wait of 6 leads into the blind phase. The Lions' 5,000
        // is an open bid, Ironoak's 9,000 a blind one.
        Phase("bidding", 3);
        Stage.SiegeBid("Lions", 5000);
        PassSeconds(6);
        Assert.Equal(eSiegeTimeState.BlindTime, Sieges.TimeInfo.TimeState);
        Stage.SiegeBid("Ironoak", 9000);
        OpenInfo(SiegeInfoTab.BidSiege);
        Click("btn_bidrefresh");
        AssertToast("UI_Siege_info_Tap3_not_use_blind_time");
        Assert.False(Sees("Ironoak"));

        // Preparation discloses the bids. Ironoak leads, and the outbid 5,000 goes back by letter
        // to the player, who is the master of the Lions.
        Phase("preparation");
        Assert.True(Sees("9,000"));
        Assert.Equal("Ironoak", Sieges.GetBidInfo(1)!.lstBidRankGuilds[0].guildName);
        Assert.Equal(5000, Mailed(Player.Character, eMailSubType.SiegeWarfareBidding));

        // The winner is announced after the list of bids is closed.
        Click("PopupSiegeInfo/btn_close");
        Assert.False(UIManager.IsShown<PopupSiegeInfo>());
        Until(() => Sees(Localization.Format("UI_Siege_TenderEndMessage1", "Ironoak", "Wardens")), 15);
    }

    /// <summary>
    /// The blind phase begins while the popup is open, which holds its announcement back.
    /// Preparation has begun by the time the popup is closed, so the held message is outdated and
    /// has to be dropped.
    /// </summary>
    [Fact]
    public void A_siege_phase_that_ended_while_a_window_was_open_is_not_announced_later()
    {
        EnterCastle();
        Phase("bidding", 3);
        OpenInfo(SiegeInfoTab.BidSiege);
        PassSeconds(6);
        Assert.Equal(eSiegeTimeState.BlindTime, Sieges.TimeInfo.TimeState);
        Assert.True(Sees("Siege_Bid_Hidden"));
        Phase("preparation");
        Click("PopupSiegeInfo/btn_close");
        // Looks once a second, because an announcement that comes and goes would escape a single
        // check at the end.
        for (var i = 0; i < 10; i++)
        {
            Seconds(1);
            Assert.False(Sees("UI_Siege_TenderBlindStartMessage1"));
        }
    }

    [Fact]
    public void Players_at_the_castle_see_a_countdown_and_are_moved_to_their_posts()
    {
        EnterCastle(80, 88);
        Phase("bidding");
        Stage.SiegeBid("Lions", 5000);
        PassSeconds(6);
        // The waits are cut to fit these 13.5 seconds: the toast is expected after about 4 and the
        // countdown after about 13, shortly before the phase runs out. The Lions' bid makes the
        // player an attacker with a post of his own.
        Phase("preparation", 13.5f);
        PassSeconds(4);
        AssertToast("UI_Siege_Start_War_Teleport");
        PassSeconds(9);
        Assert.True(Sees("The siege begins in"));

        Phase("battle");
        PassSeconds(2);
        // The player entered at Z 88, so a Z between 49 and 59 proves that he was moved.
        Assert.InRange(Me.Transform.Position.Z, 49, 59);
    }

    [Fact]
    public void A_siege_without_an_owner_and_bids_ends_after_the_preparation()
    {
        EnterCastle(owner: null);
        Phase("preparation");
        // With nobody to defend and nobody to attack, the battle phase creates no battle, and the
        // siege falls back to Init.
        Phase("battle");
        Assert.Equal(eSiegeTimeState.Init, Sieges.TimeInfo.TimeState);
        Assert.False(UIManager.IsShown<WidgetHudSiege>());
        Assert.Null(Stage.Castle.Battle);
    }

    [Fact]
    public void The_start_of_a_siege_cancels_an_open_question_in_every_zone()
    {
        var isThrown = false;
        EnterCastle();
        Play(Stage.Travel(Village));
        // The callback runs on consent, so isThrown tells a cancelled question from one that was
        // accepted while closing.
        ConfirmDialog.Ask("UIConfirm", "Throw it away?", () => isThrown = true);
        BeginBattle();
        Assert.False(IsBoxShown);
        Assert.False(isThrown);
    }

    [Fact]
    public void Players_cannot_be_blocked_during_a_siege()
    {
        EnterCastle();
        // Ironoak's bid leaves the Lions out of the battle, and the player goes to the village.
        // The ban is thus shown to reach beyond the fighters and the castle's zone.
        BeginBattle("Ironoak");
        Stage.Bot("Willa");
        var willa = Servers.Game.FindPlayer(Player.ServerGroupId, "Willa")!.Id;
        Play(Stage.Travel(Village));
        PassSeconds(1);
        CommunityManager.Instance.RequestFriend(eFriendType.Block, "Willa", willa);
        AssertToast("UI_Siege_anonymous_not_use");
        Phase("peace");
        CommunityManager.Instance.RequestFriend(eFriendType.Block, "Willa", willa);
        PassSeconds(1);
        Assert.True(CommunityManager.Instance.IsBlackList(willa));
    }

    [Fact]
    public void A_whisper_typed_while_the_siege_ends_is_still_sent_as_a_whisper()
    {
        EnterCastle();
        Stage.Bot("Willa");
        BeginBattle("Ironoak");
        var panel = UIManager.Open<WidgetHudChatExpand>()!;
        panel.SetWhisperTarget("Willa", 0);
        WidgetHudChatExpand.StartTyping();
        panel.GetUIEventObjectMust<InputField>("obj_whisperContents").Value = "secret";
        // The siege ends between typing and Enter, and both the text and the whisper target must
        // survive that. Single also rejects a message sent twice.
        Phase("peace");
        PassSeconds(2);
        Press(Key.Enter);
        Assert.Equal(("secret", eChatType.Whisper), Sent<CS_Chat>().Select(line => (line.chat, line.type)).Single());
    }

    [Fact]
    public void Teleports_into_the_castle_need_a_scroll_and_a_running_battle()
    {
        EnterCastle(80, 22);
        Phase("preparation");
        OpenInfo(SiegeInfoTab.MoveCastle);
        // Neither condition is met here, and the toast names the scroll, so its absence is
        // reported before the phase. With a scroll in the bag, the second click gets as far as the
        // check of the phase.
        Click("btn_outter");
        Assert.Equal(Localization.Get("Result_NoFreeTeleportItem"), ToastMessage);
        Stage.Give(Scroll);
        PassSeconds(1);
        Click("btn_outter");
        AssertToast("UI_Siege_NotUseTeleportMessage1");

        BeginBattle();
        OpenInfo(SiegeInfoTab.MoveCastle);
        Click("btn_tower");
        AssertToast("UI_Siege_MoveFailMessage1");
        Assert.Empty(Sent<CS_Zone_Move>());
    }

    /// <summary>
    /// Covers both ways to draw the tab during combat: switching to it in an open popup, and
    /// closing the popup and opening it again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_button_for_a_teleport_into_the_castle_is_enabled_when_combat_ends(bool byTab)
    {
        EnterCastle(80, 22);
        Stage.Give(Scroll);
        BeginBattle();
        OpenInfo(byTab ? SiegeInfoTab.SettingSiege : SiegeInfoTab.MoveCastle);
        if (!byTab)
            Click("PopupSiegeInfo/btn_close");
        ZonePlayer.Instance.SetBattleState(battle: true, weaponAni: false, forceSet: true, skipAni: false);
        if (byTab)
            Click("btn_infotab1");
        else
            OpenInfo(SiegeInfoTab.MoveCastle);
        // The same button object is kept until combat is over, which proves that the visible tab
        // updates without being reopened.
        var way = ScreenQuery.Objects("btn_outter").Single().GetComponent<Engine.Button>()!;
        Assert.False(way.IsEnabled);
        ZonePlayer.Instance.SetBattleState(battle: false, weaponAni: false, forceSet: true, skipAni: false);
        PassSeconds(2);
        Assert.True(way.IsEnabled);
    }

    [Fact]
    public void Cancelling_the_price_of_the_castle_elevator_reopens_its_list_of_floors()
    {
        EnterCastle(84, 27);
        Stage.Give(Gold, 1000);
        var purse = Player.Character.Info.gold;
        PopupSiegeElevator.Open(1);
        Frames(10);
        // Index 2 is the third button, matching the typeValue 3 in the request below.
        Press(ScreenQuery.Objects("btn_select")[2]);
        Click("PopupSiegeElevator/btn_ok");
        var lift = UIManager.Find<PopupSiegeElevator>()!;
        Assert.False(lift.IsShow);
        UI.GetUIList().OfType<PopUpPrice>().Single().OnBtnClose();
        // The test hands over the result itself after closing the price popup. The elevator was
        // hidden, not reset: the result One then sends the move without a new selection and costs
        // 100 gold.
        lift.OnResult(PopUpPrice.ePopupResult.Cancel);
        Assert.True(lift.IsShow);

        lift.OnResult(PopUpPrice.ePopupResult.One);
        Frames(3);
        Assert.Equal(3, Assert.Single(Sent<CS_Zone_Move>()).typeValue);
        Assert.Equal(purse - 100, Player.Character.Info.gold);
    }

    void Bid(long gold)
    {
        Type(gold);
        Click("PopupBidSiege/btn_ok");
        Frames(8);
    }

    /// <summary>
    /// Opens the popup and presses one key per digit, so 8000 means btn_num8 once and btn_num0
    /// three times. It leaves OK to the caller.
    /// </summary>
    void Type(long gold)
    {
        Frames(4);
        Click("btn_bid");
        Frames(10);
        foreach (var digit in $"{gold}")
            Click($"btn_num{digit}");
    }
}
