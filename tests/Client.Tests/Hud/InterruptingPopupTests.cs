/*
 * Raises popups that come without the player's doing and checks when they accept input and when
 * they end. BringUp turns the word given by a theory into the event on the Stage, and IsAsked
 * tells whether any request of another player is still open. The popups appear with a delay, so
 * each test waits for them with Until or Pass before it acts.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests that popups which interrupt the player ignore accidental input, and that requests of other players end if they cannot be answered any more.</summary>
public sealed class InterruptingPopupTests : SocialGame
{
    const int BetterAxe = 2111200;

    /// <summary>
    /// The last value is the pause after which a click must work. The party's invitation needs 2
    /// seconds instead of 0.8.
    /// </summary>
    [Theory]
    [InlineData("guild", "PopupGuildAlarm/btn_accept")]
    [InlineData("alliance", "PopupAllianceRequest/btnAccept")]
    [InlineData("trade", "PopupTradeAlarm/btn_accept")]
    [InlineData("party", "WidgetHudQuest/btn_accept_invitation", 2)]
    [InlineData("gear", "PopupHudAlarm/btn_ok")]
    [InlineData("death", "PopupHudRestart/btn_restartstartpoint")]
    public void A_popup_ignores_clicks_at_the_moment_when_it_appears(string what, string button, float pause = 0.8f)
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(40);
        BringUp(what);
        Until(() => ScreenQuery.Objects(button).Count == 1, 5);
        // Five quick clicks must all be ignored. If one of them closed the popup, the index below
        // would find an empty list and throw.
        for (var click = 0; click < 5; click++)
            Press(ScreenQuery.Objects(button)[0]);
        Pass(pause);
        Press(ScreenQuery.Objects(button)[0]);
        Until(() => ScreenQuery.Objects(button).Count == 0, 3);
    }

    [Fact]
    public void A_popup_ignores_Escape_at_the_moment_when_it_appears()
    {
        EnterAlone(40);
        BringUp("guild");
        Until(() => UIManager.IsShown<PopupGuildAlarm>(), 5);
        Press(Key.Escape);
        Frames(3);
        Assert.True(UIManager.IsShown<PopupGuildAlarm>());
        // The same key must work after the pause, so Escape is only delayed and not blocked for
        // good.
        Pass(1.1f);
        Press(Key.Escape);
        Frames(3);
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
    }

    [Theory]
    [InlineData("alliance", "UI_Guild_Relation_Alliance_we_faile_message")]
    [InlineData("trade", "UI_Trade_RequestTradeFail2")]
    public void The_player_is_notified_if_a_tutorial_closes_another_players_request(string what, string line)
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(40);
        BringUp(what);
        Pass(1.5f);
        Assert.True(IsAsked());
        // The tutorial takes over the screen and closes the request. The player did not answer it,
        // so a message has to say what became of it.
        UIManager.GetUI(UI.CreateUI("Tutorial/LockTutorialQuickSlot"))!.Show();
        Pass(1);
        Assert.False(IsAsked());
        Assert.Equal(Text(line), ToastMessage);
    }

    [Theory]
    [InlineData("guild", false)]
    [InlineData("alliance", false)]
    [InlineData("trade", false)]
    [InlineData("party", false)]
    [InlineData("guild", true)]
    [InlineData("alliance", true)]
    [InlineData("trade", true)]
    [InlineData("party", true)]
    public void Requests_of_other_players_end_with_a_change_of_zone_or_a_lost_connection(string what, bool isCut)
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(40);
        BringUp(what);
        Pass(1.5f);
        if (isCut)
        {
            // Without a connection no answer can be sent, so the client must clear the request by
            // itself.
            CutLine();
        }
        else
        {
            SetOut(Village);
            Arrive();
        }
        Pass(1);
        Assert.False(IsAsked());
        // After a change of zone the connection still stands, and the guild that asked must get
        // exactly one answer. A cut line cannot carry it.
        if (what == "alliance" && !isCut)
            Assert.Single(Sent<CS_GuildCommand>(), static answer => answer.command == eGuildCommand.GuildRelationAllianceAck);
        if (what != "trade")
            return;
        // A trade that ended only on the screen would block the next one, so a second player asks
        // and the request has to appear.
        Neighbour("Rufus", level: 30);
        Stage.BotTrades("Rufus");
        Until(() => UI.IsShowAboutTradeUIs(), 3);
    }

    /// <summary>
    /// Each kind of request is found in its own place: the party's in the data of its manager, the
    /// others by their open windows.
    /// </summary>
    static bool IsAsked() => PartyManager.Instance.inviterInfo is not null || UIManager.IsShown<PopupGuildAlarm>() || UI.IsShowAboutTradeUIs()
        || UI.IsShowAboutGuildAllianceRequestingUIs();

    void BringUp(string what)
    {
        switch (what)
        {
            case "guild": Stage.GuildInvites("Harbor"); break;
            case "alliance":
                // Only a player with a guild can be asked for an alliance, and the founding needs
                // a moment to reach the client.
                Stage.FoundGuild("Oaks", 5);
                Pass(1);
                Stage.GuildAsksAlliance("Harbor");
                break;
            case "trade":
                Neighbour("Willa", level: 30);
                Stage.BotTrades("Willa");
                break;
            case "party":
                Neighbour("Willa");
                Stage.BotInvites("Willa");
                break;
            case "gear": Stage.Give(BetterAxe); break;
            // Any word without a case of its own ends here and lets the character die, so a new
            // kind of popup needs its own case.
            default: Stage.Die(); break;
        }
    }
}
