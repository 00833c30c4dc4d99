/*
 * Tests the steward's window and the manor data of the client behind it. Most tests enter the
 * village, set a phase and talk to the steward, in that order, then press buttons and read labels,
 * toasts or the requests sent. Others hand data straight to the manager, or check its period
 * arithmetic without a running game.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class StewardTests : ManorGame
{
    [Theory]
    [InlineData(0, "applying", "btn_manorBattleRequest", "UIManor_GMasterApplyMsg")]
    [InlineData(1, "applying", "btn_manorBattleRequest", "Current: 1, required: 2")]
    [InlineData(5, "peace", "btn_manorBattleRequest", ":00 to")]
    [InlineData(5, "applying", "btn_deliver", "UIManor_DeliverErrorMsg")]
    [InlineData(5, "battle", "btn_deliver", "UIManor_AlreadBattleMsg")]
    [InlineData(5, "applying", "btn_manorBattleGiveUp", "UIManor_ApplyErrorMsg")]
    [InlineData(5, "ready", "btn_manorBattleGiveUp", "UIManor_ApplyPeriodErrorMsg")]
    [InlineData(5, "ready", "btn_manorInfo_enter", "UIManor_EnterReadyMsg")]
    [InlineData(5, "peace", "btn_manorInfo_enter", "UIManor_EnterOwnerErrorMsg")]
    public void Unavailable_manor_actions_show_the_reason_and_send_no_request(int guildLevel, string phase, string button, string reason)
    {
        EnterVillage(guildLevel);
        Phase(phase);
        TalkTo(Steward);
        Click(button);
        Assert.True(Sees(reason), ToastMessage);
        // No guild command and no zone move may go out: the client finds the reason for the
        // refusal by itself.
        Assert.Equal((0, 0), (Sent<CS_GuildCommand>().Count, Sent<CS_Zone_Move>().Count));
    }

    [Fact]
    public void A_guild_can_apply_for_a_manor_deliver_items_and_withdraw()
    {
        EnterVillage();
        // 630 seconds are ten and a half minutes. The 30 seconds that pass later, with the steps
        // before them, leave less than ten, and the delivery values are then hidden behind a
        // countdown that shows 9.
        Phase("applying", 630);
        Stage.ManorDelivery("Embers", 35);
        TalkTo(Steward);
        Click("btn_manorBattleRequest");
        Frames(8);
        Assert.True(Shows("mode_manorPentagram"));
        Assert.False(Shows("btn_manorBattleRequest"));

        Deliver();
        AssertToast("UIManor_EmptyItemErrorMsg");
        Stage.Give(Timber, 60);
        Deliver();
        // Confirming the number pad without choosing an amount is refused; only btn_max fills in
        // the 60 that put the Lions ahead of the Embers with 35.
        Click("PopupNumberPad/btn_ok");
        AssertToast("UIManor_DelverItemErrorMsg");
        Deliver();
        Click("btn_max");
        Click("PopupNumberPad/btn_ok");
        PassSeconds(2);
        Assert.Equal(("[ Lions ]", "[ Embers ]", "60"),
            (TextOf("lbl_deliverInfo_rank1GuildName"), TextOf("lbl_deliverInfo_rank2GuildName"), TextOf("lbl_deliverInfo_myGuildDeliverValue")));

        PassSeconds(30);
        Assert.True(Shows("grp_blindTime"));
        Assert.False(Shows("lbl_deliverInfo_myGuildDeliverValue"));
        Assert.True(Sees("Embers"));
        Assert.Equal("9", TextOf("lbl_blindTime_minute"));

        Click("btn_manorBattleGiveUp");
        Confirm();
        Assert.True(Shows("mode_manorRequest"));
        Assert.True(Shows("btn_manorBattleRequest"));
        Assert.Equal((0, 0), (Stage.Guild.Record.manorEntryId, Stage.Guild.Record.deliveryPoint));

        Phase("ready");
        PassSeconds(2);
        Assert.False(Shows("grp_blindTime"));
        Assert.Equal("Embers", TextOf("battleGuildInfo_guildName_red"));

        void Deliver()
        {
            Click("btn_deliver");
            Confirm();
            PassSeconds(0.5f);
        }
    }

    [Fact]
    public void A_rejected_manor_request_stops_the_polling()
    {
        EnterVillage();
        Phase("applying");
        TalkTo(Steward);
        Assert.True(Sent<CS_Manor_Info>().Count > 1);
        Receive(new SC_Manor_Info { result = eCommonResult.InvalidManorData });
        // Clears the requests recorded so far, so the empty list afterwards proves that none
        // followed the rejection.
        Pipe.Forget();
        PassSeconds(3);
        Assert.Empty(Sent<CS_Manor_Info>());
    }

    [Fact]
    public void The_manor_owner_is_still_shown_if_no_guild_applies_for_the_battle()
    {
        EnterVillage();
        Stage.GrantManor("Thorns");
        Phase("applying");
        TalkTo(Steward);
        Phase("ready");
        // An empty list of applicants must not remove the owner from the blue side; UpdateMode
        // redraws the window with it.
        Manors.SetBattleJoinGuildInfos(1, []);
        PopupManorManager.GetShowingUI()!.UpdateMode();
        Assert.Contains("Thorns", TextOf("battleGuildInfo_guildName_blue"));
        Assert.Equal(Localization.Get("UIManor_PossessingGuild"), TextOf("battleGuildInfo_guildPosition_blue"));
    }

    [Fact]
    public void A_player_without_a_guild_belongs_to_no_team_of_a_manor_battle()
    {
        EnterVillage(0);
        var runs = 0;
        for (var i = 0; i < 2; i++)
        {
            // The action must run in both rounds, although there is no guild whose data could
            // arrive.
            Manors.DoActionAfterReceivedMyGuildInfo(() => runs++, isUpdateMyGuildInfo: true);
            PassSeconds(2);
        }
        Assert.Equal(2, runs);

        Manors.SetBattleJoinGuildInfos(1, []);
        Assert.False(Manors.IsBattleJoin(1));
        ManorManager.ShowBattleResult(new(1, "", []));
        Assert.True(Shows("grp_fail"));
    }

    /// <summary>
    /// The start counts as inside and the end does not. 5 January 2030 is a Saturday; the last case
    /// has a time of day that would fit after midnight, but on a Monday.
    /// </summary>
    [Theory]
    [InlineData("2030-01-05 21:59", false)]
    [InlineData("2030-01-05 22:00", true)]
    [InlineData("2030-01-06 00:59", true)]
    [InlineData("2030-01-06 01:00", false)]
    [InlineData("2030-01-07 00:30", false)]
    public void A_manor_battle_period_may_last_from_Saturday_into_Sunday(string moment, bool isInner) =>
        Assert.Equal(isInner, new ManorManager.PeriodDate(DayOfWeek.Saturday, new(22, 0, 0), DayOfWeek.Sunday, new(1, 0, 0)).IsInner(DateTime.Parse(moment)));
}
