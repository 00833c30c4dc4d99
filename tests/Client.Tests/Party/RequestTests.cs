/*
 * Plays situations in a simulated game in which others ask the hero for a party, guild, alliance
 * or trade, and checks that the request stays readable and answerable without taking keys, clicks
 * or space from something else. A test sets the stage through MeetWilla or the Enter and Neighbour
 * helpers, lets somebody ask through Ask, moves time on with Pass and then feeds input. Answers
 * counts the replies sent, yes and no alike, and so reveals an answer given by accident. NoTo and
 * YesTo find the buttons of a request, which for a party depend on what is shown at that moment.
 * AssertFree compares screen areas to show that no request covers a control. People and guilds
 * must exist before they can ask, so the setup calls come first.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>What others ask of the hero while he still thinks about somebody else's question.</summary>
public sealed class RequestTests : SocialGame
{
    public enum Asks { Alliance, Guild, Party, Trade }

    /// <summary>
    /// The flag tells whether the second request is put to the player as well. Alliance and trade
    /// exclude each other in both orders, while the other listed pairs wait side by side.
    /// </summary>
    [Theory]
    [InlineData(Asks.Alliance, Asks.Trade, false)]
    [InlineData(Asks.Alliance, Asks.Party, true)]
    [InlineData(Asks.Trade, Asks.Alliance, false)]
    [InlineData(Asks.Trade, Asks.Guild, true)]
    [InlineData(Asks.Trade, Asks.Party, true)]
    [InlineData(Asks.Guild, Asks.Trade, true)]
    [InlineData(Asks.Guild, Asks.Party, true)]
    [InlineData(Asks.Party, Asks.Alliance, true)]
    [InlineData(Asks.Party, Asks.Guild, true)]
    [InlineData(Asks.Party, Asks.Trade, true)]
    public void A_question_stays_when_somebody_else_asks_too(Asks first, Asks second, bool isSecondAsked)
    {
        MeetWilla(first, second);
        Neighbour("Tamsin", level: 30);

        Ask(first, "Willa", "Harbor");
        Pass(1);
        Ask(second, "Tamsin", "Wardens");
        Pass(1);
        // Where the second request is not put to the player, the client has replied to it without
        // a click, so its count is already 1. For a trade during an alliance request this gives
        // (0, 1) here, then (1, 1) after the refusal, and it must not rise again.
        Assert.Equal((0, isSecondAsked ? 0 : 1), (Answers(first), Answers(second)));

        Click(NoTo(first));
        Pass(1);
        Assert.Equal((1, isSecondAsked ? 0 : 1), (Answers(first), Answers(second)));
        if (isSecondAsked)
            Click(NoTo(second));
        Pass(1);
        Assert.Equal((1, 1), (Answers(first), Answers(second)));
    }

    /// <summary>
    /// The third value is the name expected in the chat line: the guild for a guild invitation, the
    /// person for a party or a trade.
    /// </summary>
    [Theory]
    [InlineData(Asks.Guild, "Guild_WasInvited", "Wardens")]
    [InlineData(Asks.Party, "Party_WasInvited", "Tamsin")]
    [InlineData(Asks.Trade, "Trade_WasBusy", "Tamsin")]
    public void Who_asks_for_the_same_while_another_waits_is_told_of(Asks what, string line, string second)
    {
        MeetWilla(what);
        Neighbour("Tamsin", level: 30);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        // Tamsin asks twice and Willa repeats the request that is already open, yet one line is
        // expected, naming the second asker. Repeats add no line, and none of them answers or
        // replaces the first request.
        Ask(what, "Tamsin", "Wardens");
        Ask(what, "Tamsin", "Wardens");
        Ask(what, "Willa", "Harbor");
        Pass(1);
        Assert.Equal([Localization.Format(line, second)], Told(line));
        Assert.Equal(0, Answers(what));
        Click(NoTo(what));
        Pass(1);
        Assert.Equal((1, 1), (Answers(what), Told(line).Length));

        // Builds the line for each of the four names and keeps the system messages that match one
        // of them. A line that names the wrong person is therefore caught too and fails the
        // comparison.
        static string[] Told(string line) =>
            [.. ChatManager.Instance.GetChatListData(eChatType.System)!.Select(static told => told.chat!).Where(told => ((string[])["Willa", "Tamsin", "Harbor", "Wardens"]).Any(name => told == Localization.Format(line, name)))];
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Trade)]
    public void The_chat_can_be_typed_into_while_somebody_asks(Asks what)
    {
        MeetWilla(what);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        Press(Key.Enter);
        // The click gives the line the focus although a request is shown. Without it the test
        // would not prove that the chat is still within reach of the mouse.
        Press(UIManager.Find<WidgetHudChatExpand>()!.CurrentLine.Object);
        Input.FeedText("what for?");
        Frames(1);
        Press(Key.Enter);
        Assert.Equal("what for?", Assert.Single(Sent<CS_Chat>()).chat);
        Assert.Equal(0, Answers(what));
        RefuseByClick(what);
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Party)]
    [InlineData(Asks.Trade)]
    public void Who_answers_while_he_types_goes_on_with_his_line(Asks what)
    {
        // The line is begun before the request comes and finished after it is refused. Receiving
        // "not now" in one piece shows that the click on the refusal neither emptied the line nor
        // took the focus from it.
        MeetWilla(what);
        Press(Key.Enter);
        Input.FeedText("not ");
        Frames(1);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        Click(NoTo(what));
        Pass(1);
        Input.FeedText("now");
        Frames(1);
        Press(Key.Enter);
        Assert.Equal(("not now", 1), (Assert.Single(Sent<CS_Chat>()).chat, Answers(what)));
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Party)]
    [InlineData(Asks.Trade)]
    public void Who_clicks_on_and_on_where_a_request_comes_up_accepts_nothing(Asks what)
    {
        MeetWilla(what);
        Ask(what, "Willa", "Harbor");
        // The request is 0.2 seconds old when the clicking begins. Seven clicks 0.35 seconds apart
        // span about 2.5 seconds and must accept nothing; after one quiet second the next click at
        // the same point has to count.
        Pass(0.2f);
        var yes = CenterOf(Seen.Objects(YesTo(what)).Single());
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
            foreach (var isDown in (bool[])[true, false])
            {
                Input.FeedTouch(Touch.LeftButton, yes, isDown);
                Frames(1);
            }
        }
    }

    [Fact]
    public void Whoever_is_blocked_asks_for_nothing()
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(level: 30);
        var willa = Neighbour("Willa", level: 30);
        Stage.Regard("Willa", eFriendType.Block);
        Pass(1);
        Ask(Asks.Trade, "Willa", "");
        Ask(Asks.Party, "Willa", "");
        Stage.ResidentBefriends("Willa");
        Stage.OldGuilds();
        // A guild invitation is judged by the guild's master, so his id goes on the block list
        // before Harbor asks. Blocking Willa would not cover it.
        Stage.Run(() => Player.Character.Blocked.Add(Stage.Server.Guilds.Find(Player.ServerGroupId, "Harbor")!.Record.masterCharGuId));
        Ask(Asks.Guild, "", "Harbor");
        Pass(1);
        Assert.Null(UIManager.Shown<PopupGuildAlarm>());
        Assert.False(UI.IsShowAboutTradeUIs() || Parties.inviterInfo is not null || Player.Character.Friends.ContainsKey(willa.Id));
    }

    [Fact]
    public void An_invitation_that_came_during_a_lesson_is_seen_after_it()
    {
        EnterAlone();
        Neighbour("Willa");
        Click("btn_quest");
        var lesson = UIManager.Instance.ShowUI<LockTutorialEnchant>("Tutorial/LockTutorialEnchant")!;
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        Pass(1);
        // The invitation is about a second old when the lesson closes, so it is still open, and
        // its button has to be there for the click.
        lesson.Close();
        Pass(1);
        Click("btn_accept_invitation");
    }

    [Fact]
    public void Who_has_invited_the_player_several_times_during_a_lesson_is_named_once_after_it()
    {
        EnterAlone();
        Neighbour("Willa");
        var lesson = UIManager.Instance.ShowUI<LockTutorialEnchant>("Tutorial/LockTutorialEnchant")!;
        Pass(1);
        // With 27 seconds between them, each invitation has lapsed before the next one arrives;
        // the test below puts that limit between 18.5 and 22 seconds. Three lapsed invitations
        // from the same person still have to give one line.
        for (var time = 0; time < 3; time++)
        {
            Ask(Asks.Party, "Willa", "");
            Pass(27);
        }
        lesson.Close();
        Pass(0.5f);
        Assert.Single(ChatManager.Instance.GetChatListData(eChatType.System)!, static told => told.chat == Text("Party_InvitedInLesson", "Willa"));
    }

    /// <summary>
    /// The two durations lie on either side of the moment when an invitation lapses. After 22
    /// seconds it is gone, after 18.5 it is still open with little time left, and in both cases the
    /// player has to read who invited him.
    /// </summary>
    [Theory]
    [InlineData(22)]
    [InlineData(18.5f)]
    public void After_a_lesson_that_leaves_no_time_for_an_invitation_the_player_reads_who_has_invited_him(float seconds)
    {
        EnterAlone();
        Neighbour("Willa");
        var lesson = UIManager.Instance.ShowUI<LockTutorialEnchant>("Tutorial/LockTutorialEnchant")!;
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        Pass(seconds);
        Assert.Equal(seconds > 20, Parties.inviterInfo is null);
        lesson.Close();
        Pass(0.5f);
        Assert.True(Sees(Text("Party_InvitedInLesson", "Willa")));
    }

    [Fact]
    public void Two_requests_leave_a_question_between_them_readable()
    {
        EnterAlone();
        Neighbour("Willa");
        Stage.OldGuilds();
        UIManager.Open<WindowMailBox>();
        Question.Confirm("Sure?", static () => { });
        Ask(Asks.Party, "Willa", "");
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        // The hit test has to return the button itself at its centre, so anything lying over it
        // fails the check. The part after the slash is the object's own name, for example
        // "btn_refuse".
        foreach (var button in new[] { "PopupPartyAlarm/btn_refuse", "PopupGuildAlarm/btn_refuse", "PopUpMessageBox/btn_cancel2" })
            Assert.Equal(button.Split('/')[1], UIEvents.HitAt(CenterOf(Seen.Objects(button).Single()))!.Name);
        // For the text it is enough that whatever is hit belongs to the message box, since the
        // label itself need not be what the hit test returns.
        Assert.True(UIEvents.HitAt(CenterOf(Seen.Objects("PopUpMessageBox/la_msg").Single()))!.GetInParents<PopUpMessageBox>() != null);
    }

    public enum Fills { BuyBox, NumberPad, Talk }

    /// <summary>
    /// With the flag set, a small question is open when the requests arrive and the large one
    /// replaces it later, so requests that are already placed have to make room. Without it the
    /// large question is there from the start.
    /// </summary>
    [Theory]
    [InlineData(Fills.BuyBox, false)]
    [InlineData(Fills.BuyBox, true)]
    [InlineData(Fills.NumberPad, false)]
    [InlineData(Fills.NumberPad, true)]
    [InlineData(Fills.Talk, false)]
    [InlineData(Fills.Talk, true)]
    public void Two_requests_lie_one_behind_the_other_where_a_question_leaves_room_for_one(Fills what, bool opensLater)
    {
        EnterAlone();
        Neighbour("Willa");
        Stage.OldGuilds();
        if (opensLater)
            Question.Confirm("Sure?", static () => { });
        else
            Fill(what);
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        if (opensLater)
        {
            Click("PopUpMessageBox/btn_cancel2");
            Pass(1);
            Fill(what);
            Pass(1);
        }
        // The class of the question depends on the case, so it is taken from the front of the
        // stack. It is kept to check at the end that answering both requests has left it open.
        var question = (UIPopup)UIManager.GetUI(UIManager.Instance.FrontStack())!;
        // What must stay free are the question's buttons and its typed-out text. Its background
        // and decoration may be covered.
        AssertFree(question.Object.AllInChildren<Widget>().Where(static widget => widget.GetComponent<Button>() != null || widget.GetComponent<Typewriter>() != null),
            UIManager.Shown<PopupPartyAlarm>()!, UIManager.Shown<PopupGuildAlarm>()!);

        // Of the one behind it is seen who asks.
        var lines = Seen.Objects("PopupGuildAlarm/lbl_guildName").Concat(Seen.Objects("PopupPartyAlarm/lbl_text")).ToList();
        // A line counts as readable when the hit at its centre lies in the same request as the
        // line. Both have to pass, so the front request may cover the other one but not the line
        // that says who asks.
        Assert.Equal(2, lines.Count(static line => UIEvents.HitAt(CenterOf(line)) is { } hit && hit.GetInParents<PopupRequest>() == line.GetInParents<PopupRequest>()));

        var refusal = CenterOf(Seen.Objects("PopupPartyAlarm/btn_refuse").Single());
        // The same point is pressed four times, 0.3 seconds apart. The first press refuses the
        // party, and the others must not refuse the guild request that was lying behind it, hence
        // (1, 0). After a pause of 1.5 seconds that request takes a click again.
        for (var clicks = 0; clicks < 4; clicks++)
        {
            Press(refusal);
            Pass(0.3f);
        }
        Assert.Equal((1, 0), (Answers(Asks.Party), Answers(Asks.Guild)));
        Pass(1.5f);
        Click("PopupGuildAlarm/btn_refuse");
        Pass(1);
        Assert.Equal((1, true), (Answers(Asks.Guild), question.IsShow));
    }

    /// <summary>
    /// With null the inventory is opened beside the requests in place of a question.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Fills.BuyBox)]
    [InlineData(Fills.NumberPad)]
    [InlineData(Fills.Talk)]
    public void Three_requests_can_all_be_read_and_answered(Fills? beside)
    {
        Screen.SetSize(1280, 720);
        MeetWilla(Asks.Trade);
        Neighbour("Tamsin", level: 30);
        Ask(Asks.Trade, "Willa", "");
        Ask(Asks.Guild, "", "Harbor");
        Ask(Asks.Party, "Tamsin", "");
        Pass(1);
        if (beside is { } what)
            Fill(what);
        else
            UIManager.Open<PopupInventory>();
        Pass(2);
        // Each line must have its centre above the height limit of the screen and be hit within
        // its own request. The first condition catches a request that was pushed out of the screen
        // to make room.
        var lines = new[] { "PopupTradeAlarm/lbl_requesterName", "PopupGuildAlarm/lbl_guildName", "PopupPartyAlarm/lbl_text" }.Select(static key => Seen.Objects(key).Single()).ToList();
        Assert.All(lines, static line => Assert.True(CenterOf(line).Y < Screen.Height
            && UIEvents.HitAt(CenterOf(line)) is { } hit && hit.GetInParents<PopupRequest>() == line.GetInParents<PopupRequest>()));
        var left = new List<Asks> { Asks.Trade, Asks.Guild, Asks.Party };
        while (left.Count > 0)
        {
            // The order of answering is left open: each round takes the first request whose
            // refusal can be pressed at that moment. FindIndex gives -1 if none can, which fails
            // the test, so three requests may never block each other. NoTo is asked anew in each
            // round because the party's button can change.
            var free = left.FindIndex(what => Seen.Objects(NoTo(what)).SingleOrDefault() is { } no && UIEvents.CanBePressed(no));
            Assert.True(free >= 0);
            Click(NoTo(left[free]));
            Pass(2);
            Assert.Equal(1, Answers(left[free]));
            left.RemoveAt(free);
        }
    }

    [Theory]
    [InlineData(Fills.BuyBox)]
    [InlineData(Fills.NumberPad)]
    [InlineData(Fills.Talk)]
    public void A_third_request_leaves_the_bag_and_the_menu_free_once_the_question_is_answered(Fills what)
    {
        Screen.SetSize(1280, 720);
        MeetWilla(Asks.Trade);
        Neighbour("Tamsin", level: 30);
        Ask(Asks.Trade, "Willa", "");
        Ask(Asks.Guild, "", "Harbor");
        Ask(Asks.Party, "Tamsin", "");
        Pass(1);
        Fill(what);
        Pass(2);
        // The back key answers the question and leaves all three requests standing. They then have
        // to settle where none of them covers a button of the menu.
        PressBack();
        Pass(2);
        AssertFree(ButtonsOf(UIManager.Shown<WidgetHudBtn>()!), UIManager.Shown<PopupTradeAlarm>()!, UIManager.Shown<PopupGuildAlarm>()!, UIManager.Shown<PopupPartyAlarm>()!);
    }

    /// <summary>
    /// Opens one of the questions that take much room. Their callbacks do nothing or are missing,
    /// because the tests that use them look at the space and not at the result.
    /// </summary>
    static void Fill(Fills what)
    {
        switch (what)
        {
            case Fills.BuyBox: UIManager.Open<PopupBmShopBuy>(); break;
            case Fills.NumberPad: PopupNumberPad.ShowPad(9, static _ => { }); break;
            case Fills.Talk: PopUpMessageNPC.Show(2002009, 0, 0, 0, null); break;
        }
    }

    /// <summary>
    /// The flag tells that the page opens after the request; otherwise the request arrives while
    /// the page is open. Both orders must keep the cross free, and once the page is closed the
    /// request must not come to rest on the quick slots.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_request_beside_the_status_page_leaves_its_cross_free_and_afterwards_the_quick_slots(bool opensLater)
    {
        MeetWilla();
        if (opensLater)
            Ask(Asks.Guild, "", "Harbor");
        Pass(1);
        var status = UIManager.Open<PopupCharacterStatus>()!;
        if (!opensLater)
            Ask(Asks.Guild, "", "Harbor");
        Pass(1);
        AssertFree([status.GetUIEventObjectMust<Widget>("btn_close")], UIManager.Shown<PopupGuildAlarm>()!);
        Click("PopupCharacterStatus/btn_close");
        Pass(2);
        AssertFree(ButtonsOf(UIManager.Shown<WidgetHudQuickSlot>()!), UIManager.Shown<PopupGuildAlarm>()!);
    }

    [Fact]
    public void Requests_move_only_for_buttons_that_a_question_shows()
    {
        MeetWilla();
        UIManager.Open<WindowBmShop>();
        Pass(1);
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        var refusal = CenterOf(Seen.Objects(NoTo(Asks.Guild)).Single());
        UIManager.Open<PopupBmShopBuy>();
        Frames(60);
        // The centres are compared exactly, so even a small shift during the 60 frames fails the
        // test.
        Assert.Equal(refusal, CenterOf(Seen.Objects(NoTo(Asks.Guild)).Single()));
    }

    /// <summary>
    /// The talk leaves the two requests one behind the other. Two seconds after it ends they must
    /// lie apart and clear of the quick slots, unless a reward opened 0.2 seconds after the talk;
    /// then they must still overlap.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_request_that_lay_behind_another_comes_out_after_the_talk_unless_a_reward_follows(bool isFollowed)
    {
        MeetWilla();
        PopUpMessageNPC.Show(2002009, 0, 0, 0, null);
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        PressBack();
        Pass(0.2f);
        if (isFollowed)
            UIManager.Open<PopupHudQuestComplete>();
        Pass(2);
        var party = UIManager.AreaOf(UIManager.Shown<PopupPartyAlarm>()!.GetUIEventObjectMust<Widget>("obj_box"));
        Assert.Equal(isFollowed, party.Overlaps(UIManager.AreaOf(UIManager.Shown<PopupGuildAlarm>()!.GetUIEventObjectMust<Widget>("obj_box"))));
        if (!isFollowed)
            AssertFree(ButtonsOf(UIManager.Shown<WidgetHudQuickSlot>()!), UIManager.Shown<PopupGuildAlarm>()!);
    }

    /// <summary>
    /// Both requests are already placed, one after the other, when the pad opens, so they have to
    /// give way to it afterwards.
    /// </summary>
    [Fact]
    public void Two_requests_over_the_open_game_make_room_for_the_number_pad()
    {
        MeetWilla(Asks.Trade);
        Ask(Asks.Guild, "", "Harbor");
        Pass(1);
        Ask(Asks.Trade, "Willa", "");
        Pass(1);
        PopupNumberPad.ShowPad(9, static _ => { });
        Pass(1);
        AssertFree(ButtonsOf(UIManager.Shown<PopupNumberPad>()!), UIManager.Shown<PopupGuildAlarm>()!, UIManager.Shown<PopupTradeAlarm>()!);
    }

    [Fact]
    public void Of_two_requests_over_the_open_game_the_upper_one_can_be_answered_right_after_the_other()
    {
        MeetWilla(Asks.Trade);
        Ask(Asks.Guild, "", "Harbor");
        Pass(1);
        Ask(Asks.Trade, "Willa", "");
        Pass(2);
        // The place is read before the guild is refused and pressed 0.3 seconds after that. The
        // trade request must therefore neither move away nor ignore the early click, unlike a
        // request that comes out from behind another.
        var refusal = CenterOf(Seen.Objects(NoTo(Asks.Trade)).Single());
        Click(NoTo(Asks.Guild));
        Pass(0.3f);
        Press(refusal);
        Pass(0.5f);
        Assert.Equal((1, 1), (Answers(Asks.Guild), Answers(Asks.Trade)));
    }

    [Theory]
    [InlineData(Asks.Party)]
    [InlineData(Asks.Party, true)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Trade)]
    public void Enter_buys_nothing_while_somebody_else_is_asking(Asks what, bool byNumber = false)
    {
        var bought = 0;
        MeetWilla(what);
        // With the mailbox open the invitation is shown as PopupPartyAlarm, not by the invitation
        // buttons used over the open game.
        if (what == Asks.Party)
            UIManager.Open<WindowMailBox>();
        if (byNumber)
            PopupNumberPad.ShowPad(9, _ => bought++);
        else
            Question.Confirm("Buy it?", () => bought++);
        Pass(2);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        Press(Key.Enter);
        // Enter would confirm the purchase below, but while somebody else is asking it must
        // neither buy nor answer, and a toast tells the player to click. As soon as the request is
        // refused, the same key buys once.
        Assert.Equal((0, 0), (bought, Answers(what)));
        AssertToast("Answer_WithClick");
        Click(NoTo(what));
        Pass(2);
        Press(Key.Enter);
        Assert.Equal(1, bought);
    }

    /// <summary>
    /// The request is left alone until it disappears. An Enter pressed at that moment may have been
    /// meant for it and must not buy; 0.6 seconds later the key works for the purchase again.
    /// </summary>
    [Theory]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Trade, true)]
    public void Enter_buys_nothing_when_somebody_elses_question_has_just_run_out(Asks what, bool byNumber = false)
    {
        var bought = 0;
        MeetWilla(what);
        if (byNumber)
            PopupNumberPad.ShowPad(9, _ => bought++);
        else
            Question.Confirm("Buy it?", () => bought++);
        Pass(2);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        Until(() => Seen.Objects(NoTo(what)).Count == 0, 25);
        Press(Key.Enter);
        Assert.Equal(0, bought);
        Pass(0.6f);
        Press(Key.Enter);
        Assert.Equal(1, bought);
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Party)]
    [InlineData(Asks.Trade)]
    public void A_click_that_comes_too_late_for_a_question_presses_nothing_below_it(Asks what)
    {
        var taps = 0;
        MeetWilla(what);
        // Counts the clicks that get through to the world, so that a press which hits no control
        // can still be noticed.
        EventManager.Trigger.GetUnitTrigger().onPlayerTapWorld += () => taps++;
        Ask(what, "Willa", "Harbor");
        Pass(2);
        var no = Seen.Objects(NoTo(what)).Single();
        // Both places are kept as points, because the buttons will be gone when they are pressed
        // again.
        var (place, yes) = (CenterOf(no), CenterOf(Seen.Objects(YesTo(what)).Single()));
        // The button may have been destroyed or just switched off when the request runs out, and
        // both count as gone.
        Until(() => no == null || !no.ActiveInHierarchy, 40);
        Assert.Equal((false, false), (Reaches(place), Reaches(yes)));
        Pass(0.6f);
        // The same place reacts again after 0.6 seconds. This also proves that something lies
        // there, so the false results before it came from the short lock and not from an empty
        // spot.
        Assert.True(Reaches(place));

        Pass(1);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        // This time the player answers himself, and the very next press has to go through. The
        // lock belongs to requests that vanish without his doing.
        Click(NoTo(what));
        Assert.True(Reaches(yes), "Who has answered himself means what lies below");

        // Both marks are cleared before the press, so the result speaks of this press alone. A
        // click has got through if it tapped the world or selected a control.
        bool Reaches(Vector2 place)
        {
            (UIEvents.Selected, taps) = (null, 0);
            Press(place);
            return taps > 0 || UIEvents.Selected != null;
        }
    }

    [Fact]
    public void A_click_on_an_invitation_that_has_just_moved_aside_presses_nothing_in_its_old_place()
    {
        MeetWilla();
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        var place = CenterOf(Seen.Objects(YesTo(Asks.Guild)).Single());
        Question.Confirm("Sure?", static () => { });
        // The question has pushed the request aside a moment ago. A press at the old place of the
        // accept button must select nothing now, and 0.6 seconds later it must reach what lies
        // there.
        Pass(0.1f);
        Assert.Null(Pressed());
        Pass(0.6f);
        Assert.NotNull(Pressed());

        SceneObject? Pressed()
        {
            UIEvents.Selected = null;
            Press(place);
            return UIEvents.Selected;
        }
    }

    /// <summary>
    /// The same popups also show that the hero's own request is waiting for somebody else. Nobody
    /// is asking him anything then, so Enter has to go to the purchase, unlike in the tests where
    /// Ask raises the request.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Enter_says_yes_while_others_think_about_what_the_player_asks(bool isTrade)
    {
        var bought = 0;
        EnterAlone(level: 30);
        Neighbour("Willa", level: 30);
        UIManager.Open<WindowMailBox>();
        if (isTrade)
            UIManager.Open<PopupTradeAlarm>()!.SetTradeAlarm(true, "Willa");
        else
            UIManager.Open<PopupGuildAlarm>()!.SetGuildAlarm("Willa");
        Question.Confirm("Buy it?", () => bought++);
        Pass(2);
        Press(Key.Enter);
        Assert.Equal(1, bought);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invitation_is_asked_and_answered_also_where_the_HUD_is_hidden(bool byTalk)
    {
        const int talk = 1010011;
        EnterAlone();
        Neighbour("Willa");
        if (byTalk)
            PopUpMessageNPC.Show(talk, 0, 0, 0, null);
        else
            UIManager.Open<WindowMailBox>();
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        Pass(2);
        Click("PopupPartyAlarm/btn_refuse");
        Pass(1);
        Assert.Equal((1, null, null), (Answers(Asks.Party), Parties.inviterInfo, UIManager.Shown<PopupPartyAlarm>()));
        // The second invitation can come only because the first was cleared completely, including
        // inviterInfo. It is accepted, in the window case after another window has opened over it,
        // and the talk or window must still be open at the end.
        Ask(Asks.Party, "Willa", "");
        Pass(2);
        if (!byTalk)
            UIManager.Open<WindowQuest>();
        Pass(2);
        Click("PopupPartyAlarm/btn_accept");
        Pass(1);
        Assert.True(Parties.IsParty && (byTalk ? UI.isTalkingNPC : UIManager.Shown<WindowQuest>() != null));
    }

    [Fact]
    public void An_invitation_is_seen_in_the_air_where_the_chat_would_not_be()
    {
        Enter(new Showcase.Hero { Level = 30, At = new(24, 100) });
        Neighbour("Willa");
        Stage.Give(1, 1000);
        Stage.Fly(1);
        Until(() => Me.IsFlight, 5);
        Pass(2);
        Press(Key.Enter);
        // Enter brings up no chat during the flight, so the invitation cannot depend on it and has
        // to show its own popup. Accepting it must not end the flight.
        Assert.Null(UIManager.Shown<WidgetHudChatExpand>());
        Ask(Asks.Party, "Willa", "");
        Pass(2);
        Click("PopupPartyAlarm/btn_accept");
        Pass(1);
        Assert.True(Parties.IsParty && Me.IsFlight);
    }

    public enum Opens { Question, Talk, Window }

    [Theory]
    [InlineData(Opens.Question)]
    [InlineData(Opens.Talk)]
    [InlineData(Opens.Window)]
    public void What_opens_over_an_invitation_does_not_hide_it(Opens what)
    {
        EnterAlone();
        Neighbour("Willa");
        Ask(Asks.Party, "Willa", "");
        Pass(2);
        // Over the open game the invitation is shown by its small buttons and not by the popup,
        // hence (0, 1). Once something opens over it the two swap, and the later count of 0
        // answers shows that the change itself has refused nothing.
        Assert.Equal((0, 1), (Seen.Objects("PopupPartyAlarm/btn_accept").Count, Seen.Objects("btn_accept_invitation").Count));
        switch (what)
        {
            case Opens.Question: Question.Confirm("Sure?", static () => { }); break;
            case Opens.Talk: PopUpMessageNPC.Show(1010011, 0, 0, 0, null); break;
            case Opens.Window: UIManager.Open<WindowMailBox>(); break;
        }
        Pass(3);
        Assert.Equal((1, 0, 0), (Seen.Objects("PopupPartyAlarm/btn_accept").Count, Seen.Objects("btn_accept_invitation").Count, Answers(Asks.Party)));
        Click("PopupPartyAlarm/btn_accept");
        Pass(1);
        Assert.Equal((true, null, 1), (Parties.IsParty, UIManager.Shown<PopupPartyAlarm>(), Answers(Asks.Party)));
    }

    [Fact]
    public void An_invitation_that_can_be_seen_stays_where_it_is()
    {
        EnterAlone();
        Neighbour("Willa");
        Ask(Asks.Party, "Willa", "");
        Pass(2);
        // The inventory leaves the invitation's buttons in sight, so they must stay usable and not
        // be exchanged for the popup. The bag has to remain open after the answer.
        UIManager.Open<PopupInventory>();
        Pass(2);
        Click("btn_accept_invitation");
        Pass(1);
        Assert.True(Parties.IsParty && UIManager.Shown<PopupInventory>() != null);
    }

    [Fact]
    public void An_invitation_that_came_during_a_talk_goes_on_asking_in_one_place()
    {
        EnterAlone();
        Neighbour("Willa");
        PopUpMessageNPC.Show(1010011, 0, 0, 0, null);
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        // Space carries the talk on until it ends, so the test does not depend on how many presses
        // it takes.
        while (UI.isTalkingNPC)
            Press(Key.Space);
        Pass(2);
        Assert.Equal((1, 0), (Seen.Objects("PopupPartyAlarm/btn_accept").Count, Seen.Objects("btn_accept_invitation").Count));
        // Here the back key puts the popup away without replying. The invitation has to go on in
        // its small form, where it can still be accepted.
        PressBack();
        Pass(1);
        Assert.Equal((null, 0), (UIManager.Shown<PopupPartyAlarm>(), Answers(Asks.Party)));
        Click("btn_accept_invitation");
        Pass(1);
        Assert.True(Parties.IsParty);
    }

    /// <summary>
    /// The language changes after the invitation has come, so its texts have to be built anew. The
    /// full sentence is expected only with the window open, the line about the loot in both cases.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invitation_speaks_the_language_that_was_chosen_meanwhile(bool inWindow)
    {
        EnterAlone();
        Neighbour("Willa");
        if (inWindow)
            UIManager.Open<WindowOption>();
        Ask(Asks.Party, "Willa", "");
        Pass(1);
        WindowOption.SetLanguage("English");
        Pass(1);
        Assert.Equal((inWindow, true), (Sees("Willa invites you to a party."), Sees("Loot in turn")));
    }

    [Theory]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Party)]
    public void The_way_back_from_a_window_refuses_nobody(Asks what)
    {
        EnterAlone();
        Neighbour("Willa");
        Stage.OldGuilds();
        UIManager.Open<WidgetMenu>();
        UIManager.Open<WindowMailBox>();
        Pass(1);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        Click("PopupTopbar/btn_back");
        Pass(1);
        // The way back closes the mailbox and the top bar without touching the request. The
        // refusal by click below then proves that it was still open, and the menu beneath has to
        // survive all of it.
        Assert.Equal((null, null, 0), (UIManager.Shown<WindowMailBox>(), UIManager.Shown<PopupTopbar>(), Answers(what)));
        RefuseByClick(what);
        Assert.NotNull(UIManager.Shown<WidgetMenu>());
    }

    [Theory]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Party)]
    [InlineData(Asks.Trade)]
    public void The_back_key_answers_the_question_in_the_middle_first(Asks what)
    {
        // Collects each result of the box. Exactly one Cancel is expected, so the back key has to
        // reach the box once and leave the request waiting for its click.
        var answers = new List<PopUpMessageBox.ePopupResult>();
        MeetWilla();
        PopUpMessageBox.Show("", "Sure?", PopUpMessageBox.ePopupType.OkCancel, (result, _) => answers.Add(result));
        Pass(1);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        PressBack();
        Pass(1);
        Assert.Equal([PopUpMessageBox.ePopupResult.Cancel], answers);
        Assert.Equal(0, Answers(what));
        RefuseByClick(what);
    }

    /// <summary>
    /// Kinds of unfinished work that closing a window would throw away. Open shows the window for
    /// each kind and Begin does the step that makes LosesWork true. Amount and Craft share a
    /// window: one changes the number, the other starts crafting.
    /// </summary>
    public enum Work { Amount, Basket, Craft, Enchant, Letters, Number, Sale, Salvage, Search, Storage }

    [Theory]
    [InlineData(Work.Amount, Asks.Guild)]
    [InlineData(Work.Basket, Asks.Guild)]
    [InlineData(Work.Basket, Asks.Party)]
    [InlineData(Work.Craft, Asks.Party)]
    [InlineData(Work.Enchant, Asks.Guild)]
    [InlineData(Work.Letters, Asks.Party)]
    [InlineData(Work.Search, Asks.Party)]
    [InlineData(Work.Number, Asks.Guild)]
    [InlineData(Work.Sale, Asks.Guild)]
    [InlineData(Work.Salvage, Asks.Alliance)]
    [InlineData(Work.Storage, Asks.Party)]
    public void The_back_key_costs_nobody_his_work_while_somebody_asks(Work work, Asks what)
    {
        const int herb = 1310, axe = 2111100, scroll = 1201;
        MeetWilla(what);
        Stage.Give(herb, 20);
        Stage.Give(axe, 1);
        Stage.Give(scroll, 1);
        Stage.Give(1, 1000);
        Pass(1);
        // The items are given beforehand, so that the windows have something to work with when
        // they open.
        var open = Open();
        Pass(1);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        // The work begins while the request is already shown, so the step itself also has to be
        // possible beside it.
        Begin();
        Pass(0.5f);
        Assert.True(open.LosesWork);

        // With work at stake and a request open, the back key must do nothing but show the toast.
        // Once the request is refused by click, the same key closes the window, even though the
        // work is lost with it.
        PressBack();
        Pass(0.5f);
        Assert.True(open != null && open.IsShow && open.LosesWork);
        AssertToast("Answer_WithClick");
        Assert.Equal(0, Answers(what));
        Click(NoTo(what));
        Pass(1);
        PressBack();
        Pass(1);
        Assert.False(open != null && open.IsShow);

        UIBase Open()
        {
            switch (work)
            {
                case Work.Basket:
                    WindowNpcShop.OpenShop(2, Stage.Spawn(2002).Id);
                    return UIManager.Shown<WindowNpcShop>()!;
                case Work.Amount or Work.Craft:
                    var craft = UIManager.Open<WindowCraft>()!;
                    craft.ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(1)!, null);
                    return craft;
                case Work.Enchant: return UIManager.Open<WindowEnchant>()!;
                case Work.Letters:
                    Stage.Mail(1, 70);
                    return UIManager.Open<WindowMailBox>()!;
                case Work.Search:
                    var people = UIManager.Open<PopupCommunity>()!;
                    people.ChangeTab(PopupCommunity.eFriendUI.Search);
                    return people;
                case Work.Number:
                    PopupNumberPad.ShowPad(99, static _ => { }, offered: 5);
                    return UIManager.Shown<PopupNumberPad>()!;
                case Work.Sale:
                    WindowNpcShopSell.OpenShop(2, Stage.Spawn(2002).Id);
                    return UIManager.Shown<WindowNpcShopSell>()!;
                case Work.Salvage: return UIManager.Open<PopupInventorySalvage>()!;
                default:
                    UIManager.Open<WindowStorage>()!.ResetAfterShow(2006, Stage.Spawn(2006).Id);
                    return UIManager.Shown<WindowStorage>()!;
            }
        }

        // Checks first that merely opening the window puts nothing at stake. That LosesWork is
        // true afterwards is then owed to the step taken here.
        void Begin()
        {
            Assert.False(open.LosesWork);
            switch (open)
            {
                case WindowNpcShop shop:
                    Press(shop.GetListCardNpcShop(1015)!.Object);
                    Click("PopupNumberPad/btn_num2");
                    Click("PopupNumberPad/btn_ok");
                    break;
                case WindowCraft: Click(work == Work.Amount ? "WindowCraft/btn_canCountRight" : "WindowCraft/btn_craft"); break;
                case WindowEnchant enchant:
                    // The axe alone is not yet work that could be lost. It becomes so when the
                    // scroll is chosen too, which needs the change of tab in between.
                    Press(enchant.GetItemCardGameObj(axe)!);
                    Assert.False(open.LosesWork);
                    enchant.ChangeEnchantTab(WindowEnchant.eEnchantTab.Scroll);
                    Press(enchant.GetItemCardGameObj(scroll)!);
                    break;
                case WindowMailBox: Click("btn_checkoff"); break;
                case PopupCommunity:
                    open.Object.GetInChildren<InputField>()!.IsSelected = true;
                    Input.FeedText("Lanterns");
                    Frames(1);
                    // The first press only leaves the field.
                    PressBack();
                    break;
                case PopupNumberPad: Press(Key.D7); break;
                case WindowNpcShopSell sale: sale.AddItem(InventoryManager.instance.GetFirstItem(axe)!); break;
                case PopupInventorySalvage: Click("PopupInventorySalvage/btn_allcheck"); break;
                case WindowStorage storage: Press(storage.GetTutorialStorageItemCardGameObj(herb)!); break;
            }
        }
    }

    /// <summary>
    /// Nothing is at stake in these windows, so the back key closes them at once although somebody
    /// is asking. That is the difference from the test above, where the key is held back.
    /// </summary>
    [Theory]
    [InlineData(UIName.WINDOW_NPC_SHOP, Asks.Guild)]
    [InlineData(UIName.WINDOW_MAP, Asks.Guild)]
    [InlineData(UIName.WINDOW_MAP, Asks.Party)]
    [InlineData(UIName.POPUP_INVENTORY, Asks.Alliance)]
    [InlineData(UIName.POPUP_INVENTORY, Asks.Guild)]
    [InlineData(UIName.WIDGET_HUD_CHAT_EXPAND, Asks.Alliance)]
    [InlineData(UIName.WIDGET_HUD_CHAT_EXPAND, Asks.Guild)]
    [InlineData(UIName.WIDGET_HUD_CHAT_EXPAND, Asks.Trade)]
    public void The_back_key_closes_what_is_open_and_answers_nobody(string path, Asks what)
    {
        MeetWilla(what);
        UIManager.Instance.ShowUI(path);
        Pass(1);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        PressBack();
        Pass(1);
        Assert.Equal((false, 0), (UI.IsShow(path), Answers(what)));
        RefuseByClick(what);
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    public void The_back_key_costs_nobody_his_work_when_a_question_has_just_run_out(Asks what)
    {
        MeetWilla(what);
        Stage.Give(2111100, 1);
        Pass(1);
        UIManager.Open<PopupInventorySalvage>();
        Ask(what, "Willa", "Harbor");
        Pass(2);
        Click("PopupInventorySalvage/btn_allcheck");
        // The request disappears without an answer, and a back press at that moment may still have
        // been meant for it. It must not close the window with the ticked items; after 0.6 seconds
        // the key does close it.
        Until(() => Seen.Objects(NoTo(what)).Count == 0, 25);
        PressBack();
        Assert.NotNull(UIManager.Shown<PopupInventorySalvage>());
        Pass(0.6f);
        PressBack();
        Assert.Null(UIManager.Shown<PopupInventorySalvage>());
    }

    [Theory]
    [InlineData(Asks.Alliance)]
    [InlineData(Asks.Guild)]
    public void The_back_key_closes_a_result_that_opens_while_somebody_asks(Asks what)
    {
        MeetWilla(what);
        Ask(what, "Willa", "Harbor");
        Pass(2);
        // The result opens after the request, and the back key has to close it without answering
        // the one who asks.
        UIManager.Open<PopupManorResult>();
        Pass(1);
        PressBack();
        Pass(1);
        Assert.Equal((null, 0), (UIManager.Shown<PopupManorResult>(), Answers(what)));
        RefuseByClick(what);
    }

    [Fact]
    public void A_window_comes_back_from_behind_another_also_while_somebody_asks()
    {
        EnterAlone();
        Neighbour("Willa");
        UIManager.Open<WindowQuest>();
        Pass(1);
        Ask(Asks.Party, "Willa", "");
        Pass(2);
        // The second window puts the first one behind it. The back key must bring back the quest
        // window together with its top bar, and the bar's own button then closes that one too,
        // both without a reply to the invitation.
        UIManager.Open<WindowCraft>();
        Pass(2);
        PressBack();
        Pass(1);
        Assert.Equal((true, true, 0), (UIManager.Shown<WindowQuest>() != null, UIManager.Shown<PopupTopbar>() != null, Answers(Asks.Party)));
        Click("PopupTopbar/btn_back");
        Pass(1);
        Assert.Equal((true, 0), (UIManager.Shown<PopupTopbar>() == null, Answers(Asks.Party)));
    }

    [Fact]
    public void Invitations_leave_the_words_of_the_fallen_readable_and_then_the_guide_and_the_quick_slots()
    {
        EnterAlone(level: 30);
        Neighbour("Willa");
        Stage.OldGuilds();
        // This invitation comes before the death and is accepted in the last lines, so it has to
        // stay open through the whole test. Longer waits in between could let it run out.
        Ask(Asks.Party, "Willa", "");
        Pass(1);
        Stage.Die();
        Until(() => UI.IsShow(UIName.POPUP_HUD_RESTART), 5);
        Pass(1);
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        // Labels without text are left out, because there is nothing to read where they lie.
        AssertFree(UIManager.Shown<PopupHudRestart>()!.Object.AllInChildren<Label>().Where(static label => label.Text.Length > 0), UIManager.Shown<PopupPartyAlarm>()!, UIManager.Shown<PopupGuildAlarm>()!);
        Assert.Equal((0, 0), (Answers(Asks.Party), Answers(Asks.Guild)));
        // With the guild refused, the party request is the only one left for the checks of the
        // guide and the quick slots.
        Click("PopupGuildAlarm/btn_refuse");
        Click("btn_restartstartpoint");
        Until(() => !UI.IsShow(UIName.POPUP_HUD_RESTART), 5);
        Pass(2);
        AssertFree(UIManager.Shown<PopupHudContentGuide>()!.Object.AllInChildren<Label>(), UIManager.Shown<PopupPartyAlarm>()!);
        AssertFree(ButtonsOf(UIManager.Shown<WidgetHudQuickSlot>()!), UIManager.Shown<PopupPartyAlarm>()!);
        Click("PopupPartyAlarm/btn_accept");
        Pass(1);
        Assert.True(Parties.IsParty);
    }

    [Fact]
    public void An_invitation_does_not_lie_on_the_question_that_is_left_when_somebody_revives_the_hero()
    {
        EnterAlone(level: 30);
        Neighbour("Willa");
        Ask(Asks.Party, "Willa", "");
        Pass(1);
        Stage.Die();
        Until(() => UI.IsShow(UIName.POPUP_HUD_RESTART), 5);
        Question.Confirm("Leave?", static () => { });
        Pass(1);
        // Brings the hero back without a click on the restart popup. That popup goes while the
        // question stays, so the invitation has to find a new place clear of the question's
        // buttons.
        ZonePacketHandler.SendZoneMySpawn(eSpawnType.UserSpotSpawn, 0);
        Until(() => !UI.IsShow(UIName.POPUP_HUD_RESTART), 5);
        Pass(1);
        AssertFree(ButtonsOf(UIManager.Shown<PopUpMessageBox>()!), UIManager.Shown<PopupPartyAlarm>()!);
    }

    /// <summary>
    /// Covers a usual wide screen, one that is higher than wide and a very wide one, because the
    /// free room beside the trade differs with the shape. The size is set before anything is shown.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 1080)]
    [InlineData(2560, 1080)]
    public void Two_invitations_leave_the_buttons_below_a_trade_free(int width, int height)
    {
        Screen.SetSize(width, height);
        MeetWilla(Asks.Trade);
        Neighbour("Tamsin", level: 30);
        Ask(Asks.Trade, "Willa", "");
        Pass(2);
        Click(YesTo(Asks.Trade));
        Pass(1);
        Ask(Asks.Guild, "", "Harbor");
        Ask(Asks.Party, "Tamsin", "");
        Pass(2);
        AssertFree(Buttons("btn_lock", "btn_trade_disable", "btn_submit"), UIManager.Shown<PopupGuildAlarm>()!, UIManager.Shown<PopupPartyAlarm>()!);

        static IEnumerable<Widget> Buttons(params string[] keys) => keys.Select(static key => UIManager.Shown<PopupTrade>()!.GetUIEventObjectMust<Widget>(key));
    }

    [Theory]
    [InlineData(Asks.Guild)]
    [InlineData(Asks.Party)]
    public void Two_invitations_leave_the_button_of_a_merchant_free(Asks first)
    {
        MeetWilla(Asks.Guild);
        Neighbour("Tamsin", level: 30);
        var shop = UIManager.Open<WindowNpcShop>()!;
        Pass(1);
        // The two requests arrive in either order, since the place of the second may depend on
        // where the first already lies.
        AskFor(first);
        AskFor(first == Asks.Guild ? Asks.Party : Asks.Guild);
        Pass(2);
        AssertFree([shop.GetUIEventObjectMust<Widget>("btn_buy")], UIManager.Shown<PopupGuildAlarm>()!, UIManager.Shown<PopupPartyAlarm>()!);

        void AskFor(Asks what) => Ask(what, what == Asks.Party ? "Tamsin" : "", what == Asks.Guild ? "Harbor" : "");
    }

    static IEnumerable<Widget> ButtonsOf(UIBase ui) => ui.Object.AllInChildren<Button>().Select(static button => button.GetComponent<Widget>()!);

    /// <summary>
    /// Compares each area with the box of each request. The list must not be empty, or the check
    /// would pass without having looked at anything. Areas are read at the moment of the call, so
    /// callers let time pass first until the requests have come to rest.
    /// </summary>
    static void AssertFree(IEnumerable<Widget> widgets, params PopupRequest[] requests)
    {
        var areas = widgets.Select(UIManager.AreaOf).ToList();
        Assert.NotEmpty(areas);
        foreach (var request in requests)
            Assert.DoesNotContain(areas, area => area.Overlaps(UIManager.AreaOf(request.GetUIEventObjectMust<Widget>("obj_box"))));
    }

    [Fact]
    public void What_fills_the_screen_does_not_lie_on_a_question()
    {
        EnterAlone(level: 30);
        Stage.OldGuilds();
        Ask(Asks.Guild, "", "Harbor");
        Pass(2);
        // Opens after the request and fills the screen, yet the hit at the refusal's centre must
        // still find the button.
        PopupPetResult.Open()!.SetData([1, 2, 3], null, true, PopupPetResult.eResultType.Mix);
        Pass(1);
        Assert.Equal("btn_refuse", UIEvents.HitAt(CenterOf(Seen.Objects("PopupGuildAlarm/btn_refuse").Single()))!.Name);
    }

    [Fact]
    public void No_message_lies_on_a_question_that_made_room_for_another()
    {
        EnterAlone(level: 30);
        Stage.OldGuilds();
        // The message is raised by the answer itself, so it appears just as the question closes
        // and the request that made room for it may be moving.
        Question.Confirm("Save this place?", static () => Toast.Say("UIFreeTeleportMsgExpansionSuccess"));
        Ask(Asks.Guild, "", "Harbor");
        Pass(5);
        Click("PopUpMessageBox/btn_ok2");
        Pass(1);
        var message = UIManager.AreaOf(UIManager.Shown<PopupHudMessageBox>()!.Object.GetInChildren<Sprite>()!);
        Assert.False(message.Overlaps(UIManager.AreaOf(UIManager.Shown<PopupGuildAlarm>()!.GetUIEventObjectMust<Widget>("obj_box"))));
    }

    /// <summary>The hero stands beside her and can be asked for all that is named.</summary>
    void MeetWilla(params Asks[] questions)
    {
        GameConfig.Edition = eEdition.Age18;
        EnterAlone(level: 30);
        Neighbour("Willa", level: 30);
        Stage.OldGuilds();
        // An alliance request needs this further guild. Called without arguments, the method
        // leaves it out, which is enough for guild, party and trade.
        if (questions.Contains(Asks.Alliance))
            Stage.FoundGuild("Dawn", 5);
    }

    /// <summary>
    /// Guild and alliance requests use the guild's name, party and trade the person's. The other
    /// name is ignored, so tests may pass both for all kinds or leave the unused one empty.
    /// </summary>
    void Ask(Asks what, string resident, string guild)
    {
        switch (what)
        {
            case Asks.Alliance: Stage.GuildAsksAlliance(guild); break;
            case Asks.Guild: Stage.GuildInvites(guild); break;
            case Asks.Party: Stage.ResidentInvites(resident); break;
            case Asks.Trade: Stage.ResidentTrades(resident); break;
        }
    }

    /// <summary>The request still stands, and this is its only answer.</summary>
    void RefuseByClick(Asks what)
    {
        Click(NoTo(what));
        Pass(1);
        Assert.Equal(1, Answers(what));
    }

    /// <summary>
    /// A party invitation has two sets of buttons, and the path depends on whether its popup is
    /// shown right now. Ask for it just before the click, because a path read earlier may name a
    /// button that has gone since.
    /// </summary>
    static string NoTo(Asks what) => what switch
    {
        Asks.Alliance => "PopupAllianceRequest/btnReject",
        Asks.Guild => "PopupGuildAlarm/btn_refuse",
        Asks.Party => UIManager.Shown<PopupPartyAlarm>() == null ? "btn_deny_invitation" : "PopupPartyAlarm/btn_refuse",
        _ => "PopupTradeAlarm/btn_refuse",
    };

    /// <summary>
    /// Derived from the refusal by exchanging words: "btnReject" becomes "btnAccept", and
    /// "btn_deny_invitation" becomes "btn_accept_invitation". A name without one of these words
    /// would come back unchanged and point to the refusal.
    /// </summary>
    static string YesTo(Asks what) => NoTo(what).Replace("btnReject", "btnAccept").Replace("refuse", "accept").Replace("deny", "accept");

    /// <summary>
    /// Counts all replies of a kind since the start, accepted and refused alike, so a test that
    /// asks twice has to reckon with the earlier answer. Alliance replies share their packet with
    /// other guild commands and are picked out by the command.
    /// </summary>
    int Answers(Asks what) => what switch
    {
        Asks.Alliance => Sent<CS_GuildCommand>().Count(static sent => sent.command == eGuildCommand.GuildRelationAllianceAck),
        Asks.Guild => Sent<CS_GuildJoin>().Count,
        Asks.Party => Sent<CS_PartyInviteReply>().Count,
        _ => Sent<CS_ItemTrade_Ack>().Count,
    };
}
