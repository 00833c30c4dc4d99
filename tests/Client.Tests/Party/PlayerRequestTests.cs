/*
 * Runs the client in a simulated game and checks how popups with another player's alliance, guild
 * or trade request get along with other popups, the chat and the mouse. Tests set the stage first,
 * mostly through MeetWilla, then let someone ask through Ask and let time pass before they look at
 * the screen. YesTo gives the accept button for a kind of request, and Answers counts the replies
 * sent, so a count of zero shows that no key or click has answered by accident. The stage has to
 * be set before Ask, because it creates the bot and the guilds that do the asking.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks the popups for invitations and trade requests from other players.</summary>
public sealed class PlayerRequestTests : SocialGame
{
    public enum Asks { Alliance, Guild, Party, Trade }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Trade)]
    public void Escape_closes_the_request_of_another_player_before_the_question_below(Asks what)
    {
        MeetWilla(what);
        ConfirmDialog.Confirm("Sure?", static () => { });
        Ask(what);
        Pass(2);
        Assert.True(UIEvents.CanBePressed(ScreenQuery.Objects(YesTo(what)).Single()));
        // The request came after the message box, so the first back press has to take the request
        // and leave the box open. The second press then closes the box.
        PressBack();
        Pass(1);
        Assert.Equal((0, true), (ScreenQuery.Objects(YesTo(what)).Count, UIManager.Shown<PopUpMessageBox>() != null));
        PressBack();
        Assert.Null(UIManager.Shown<PopUpMessageBox>());
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Trade)]
    public void The_request_of_another_player_covers_no_buttons_of_other_popups(Asks what)
    {
        MeetWilla(what);
        Stage.Give(2, 5000);
        PopupInventoryExtend.Offer(PopupInventoryExtend.eExtendType.BackPack);
        ConfirmDialog.Confirm("Sure?", static () => { });
        Ask(what);
        Pass(2);
        AssertFree("PopUpMessageBox/btn_cancel2", "PopUpMessageBox/btn_ok2");
        // Hiding the upper box makes the inventory popup's buttons reachable. They are checked
        // while the request is still shown.
        UIManager.Hide<PopUpMessageBox>();
        Pass(0.5f);
        AssertFree("PopupInventoryExtend/btn_cancel", "PopupInventoryExtend/btn_ok");
        Assert.Single(ScreenQuery.Objects(YesTo(what)));

        static void AssertFree(params string[] buttons) =>
            Assert.All(buttons, static button => Assert.True(UIEvents.CanBePressed(ScreenQuery.Objects(button).Single()), button));
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    public void Chat_lines_can_be_typed_while_a_guild_or_alliance_request_is_shown(Asks what)
    {
        MeetWilla(what);
        Ask(what);
        Pass(2);
        Press(Key.Enter);
        Press(UIManager.Find<WidgetHudChatExpand>()!.GetUIEventObject("lbl_chatinput")!.Object);
        Input.FeedText("what for?");
        Frames(1);
        Press(Key.Enter);
        // A count of 0 beside the sent line shows that neither Enter nor the click into the chat
        // has answered the request.
        Assert.Equal(("what for?", 0), (Assert.Single(Sent<CS_Chat>()).chat, Answers(what)));
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Trade)]
    public void Repeated_clicks_do_not_accept_a_request_that_appears_under_the_mouse(Asks what)
    {
        MeetWilla(what);
        Ask(what);
        // The clicks start 0.2 seconds after the request and follow each other by 0.35 seconds, so
        // seven of them span about 2.5 seconds and none may count. After one quiet second a single
        // click in the same place has to accept.
        Pass(0.2f);
        var yes = CenterOf(ScreenQuery.Objects(YesTo(what)).Single());
        for (var clicks = 0; clicks < 7; clicks++)
        {
            Strike();
            Pass(0.35f);
        }
        Assert.Equal(0, Answers(what));
        Pass(1);
        Strike();
        Pass(0.5f);
        Assert.Equal(1, Answers(what));

        void Strike()
        {
            // Down and up get a frame each, so that the press and the release are both noticed.
            foreach (var isDown in (bool[])[true, false])
            {
                Input.FeedTouch(Touch.LeftButton, yes, isDown);
                Frames(1);
            }
        }
    }

    [Fact]
    public void Requests_from_blocked_players_are_not_shown()
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(level: 30);
        var willa = Neighbour("Willa", level: 30);
        Stage.Regard("Willa", eFriendType.Block);
        Pass(1);
        Ask(Asks.Trade);
        Ask(Asks.Party);
        Stage.BotBefriends("Willa");
        Stage.BotGuilds();
        // The guild invitation comes from Harbor and not from Willa, so its master has to be on
        // the block list before the guild asks.
        Stage.Run(() => Player.Character.Blocked.Add(Stage.Server.Guilds.Find(Player.ServerGroupId, "Harbor")!.Record.masterCharGuId));
        Ask(Asks.Guild);
        Pass(1);
        Assert.Null(UIManager.Shown<PopupGuildAlarm>());
        Assert.False(UI.IsShowAboutTradeUIs());
        Assert.Null(Parties.inviterInfo);
        Assert.False(Player.Character.Friends.ContainsKey(willa.Id));
    }

    /// <summary>Enters next to the bot Willa, with the guilds that the request <paramref name="what"/> needs.</summary>
    void MeetWilla(Asks what)
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(level: 30);
        Neighbour("Willa", level: 30);
        Stage.BotGuilds();
        if (what == Asks.Alliance)
            Stage.FoundGuild("Dawn", 5);
    }

    void Ask(Asks what)
    {
        switch (what)
        {
            case Asks.Alliance: Stage.GuildAsksAlliance("Harbor"); break;
            case Asks.Guild: Stage.GuildInvites("Harbor"); break;
            case Asks.Party: Stage.BotInvites("Willa"); break;
            case Asks.Trade: Stage.BotTrades("Willa"); break;
        }
    }

    /// <summary>
    /// The last arm serves trades. Party is asked just in the test of blocked players, which looks
    /// for no button and counts no answers.
    /// </summary>
    static string YesTo(Asks what) => what switch
    {
        Asks.Alliance => "PopupAllianceRequest/btnAccept",
        Asks.Guild => "PopupGuildAlarm/btn_accept",
        _ => "PopupTradeAlarm/btn_accept",
    };

    /// <summary>
    /// Alliance replies travel in a packet that carries other guild commands too, hence the filter
    /// by command.
    /// </summary>
    int Answers(Asks what) => what switch
    {
        Asks.Alliance => Sent<CS_GuildCommand>().Count(static sent => sent.command == eGuildCommand.GuildRelationAllianceAck),
        Asks.Guild => Sent<CS_GuildJoin>().Count,
        _ => Sent<CS_ItemTrade_Ack>().Count,
    };
}
