/*
 * Plays the chat window of a running client against a local server and checks what the player sees
 * and which CS_Chat messages go out. A test enters the game, usually through Open, then works the
 * window by Tap, Strike and fed text, or sets a field and calls SubmitMsg. Pass and Frames let the
 * client and server catch up before the result is read from the fields, the chat lists or Sent.
 * The input channel is static and the lines belong to the shared ChatManager, while drafts are
 * expected to outlive a closed window, so the order of steps within a test matters.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ChatPanelTests : SocialGame
{
    const int RareSword = 1011400;

    static ChatManager Chat => ChatManager.Instance;
    /// <summary>
    /// Looked up anew at each use, so a test may close and reopen the window without holding on to
    /// an old one.
    /// </summary>
    static WidgetHudChatExpand Panel => Part<WidgetHudChatExpand>();

    static InputField Field(string key) => Panel.GetUIEventObjectMust<InputField>(key);
    /// <summary>
    /// The newest line stands at the end of the list. There must be one of this type already: the
    /// list can be null, as it is after a new login.
    /// </summary>
    static string LastLine(eChatType type) => Chat.GetChatListData(type)![^1].BuildText;

    /// <summary>
    /// Level 12 is above the 10 that the World channel names when it refuses a player, so tests may
    /// use that channel unless they ask for a lower level.
    /// </summary>
    void Open(short level = 12)
    {
        EnterAlone(level);
        Tap("btn_chat");
    }

    /// <summary>
    /// Presses the keys in order and waits 0.3 s after each one, so that a later key may lie in
    /// something an earlier one opened: "btn_inputchannel" first, then "obj_inchList/btn_world".
    /// </summary>
    void Tap(params string[] keys)
    {
        foreach (var key in keys)
        {
            Click(key);
            Pass(0.3f);
        }
    }

    /// <summary>Clicks on the link with the given text in a chat line.</summary>
    void TapLink(string shown)
    {
        // Inactive cards are skipped, since they cannot be pressed. The search goes by the
        // stripped text, so that words inside the markup do not match.
        var label = UI.GetUIList().OfType<ListCardChat>().Where(card => card.Object.ActiveInHierarchy)
            .Select(card => card.GetUIEventObjectMust<Label>("lbl_text")).First(text => Markup.Strip(text.Text).Contains(shown, StringComparison.Ordinal));
        // The index counts in the raw text with its markup, so the shown words must stand there
        // unbroken. One letter further lies inside the link, and with Y set to 0 the caret gives
        // just the horizontal place.
        var local = label.CaretAt(label.Text.LastIndexOf(shown, StringComparison.Ordinal) + 1) with { Y = 0 };
        Press(UICamera.Current!.WorldToScreenPoint(label.Transform.TransformPoint(new(local, 0))));
        Pass(0.3f);
    }

    [Fact]
    public void The_closed_chat_shows_its_whole_newest_line_even_after_wrapped_lines()
    {
        Screen.TellSize(1024, 768);
        EnterAlone();
        for (var line = 0; line < 3; line++)
            Chat.Announce("Come to the gate of the tomb now, and bring the others along with you");
        // The short line comes last, after three long ones that take up the room of the label.
        Chat.Announce("HELP me");
        Pass(0.3f);
        var shown = Part<WidgetActionBtnBottom>().GetUIEventObjectMust<Label>("lbl_chat");
        Assert.EndsWith("HELP me", Markup.Strip(shown.Text));
        // The text would end in the right words even if the label had no room to draw them, so the
        // cut is checked as well.
        Assert.False(shown.IsCut);
    }

    [Fact]
    public void An_unavailable_chat_channel_shows_the_reason_and_keeps_the_typed_line()
    {
        Open(level: 5);
        Tap("btn_inputchannel");
        // A hero of level 5 without party or alliance fails a different condition on each button.
        // The channel list is opened once before the loop, so a refused choice must leave it open
        // for the next.
        foreach (var (button, reason) in new[] { ("btn_world", Text("UIChatLevelLimit", 10)), ("btn_party", Text("UIChatNoParty")), ("btn_alliance", Text("UIChatNoAlliance")) })
        {
            Tap($"obj_inchList/{button}");
            Assert.Equal(reason, ToastMessage);
        }
        // Sets the channel that the button has just refused, so that the submit itself has to turn
        // the line away.
        Panel.ChangeInputMode(eChatType.Party);
        Field("lbl_chatinput").Value = "anyone?";
        Tap("btn_submit", "lbl_chatinput");
        // A second press keeps the party channel, and sends nothing.
        Tap("btn_submit");
        Assert.Equal(("anyone?", eChatType.Party), (Field("lbl_chatinput").Value, WidgetHudChatExpand.currentChatInputType));
        Assert.Empty(Sent<CS_Chat>());
    }

    [Fact]
    public void Enter_opens_the_chat_and_after_sending_keys_move_the_hero_again()
    {
        EnterAlone(12);
        var place = Me.Transform.Position;
        // The chat is closed at first, so the first Enter has to open it and the second sends. The
        // next round shows that Enter starts the typing again after a sent line. The frame after
        // FeedText lets the field take the text before Enter arrives.
        foreach (var line in new[] { "hello there", "we need one more" })
        {
            Strike(Key.Enter);
            Input.FeedText(line);
            Frames(1);
            Strike(Key.Enter);
        }
        Assert.Equal(["hello there", "we need one more"], Sent<CS_Chat>().Select(line => line.chat));
        Assert.NotNull(UIManager.Shown<WidgetHudChatExpand>());
        // The window is still shown here, so W can move the hero just because sending took the
        // focus off the field.
        Strike(Key.W);
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Fact]
    public void The_insult_filter_masks_insults_but_not_harmless_neighbouring_words()
    {
        var filter = DataManager.Instance.loaderInsultsFilter;
        // Many of these lines hold the letters of an insult across a gap or inside a longer word,
        // as "push it" does. Both methods must agree: the text comes back unchanged and no insult
        // is reported.
        Assert.All(["the knights hit hard", "finish it", "push it, who returns?", "a bit cheaper", "magic until dawn", "다시 발견했다", "사용 시 발동", "용병 신청",
            "his hits hit hard", "who res me pls", "who rebuffs us", "sushi tonight", "every 5s hit him", "epic untradeable?", "rabbit chest", "a bit chubby", "glass hole",
            "피격시발동", "질병 신고", "大妈的店", "奶妈的装备在哪", "솜씨 발휘", "전투 시 발휘", "广播体操你会吗"],
            line => Assert.Equal((line, false), (filter.ChatInsultsFilter(line), filter.HasChatInsults(line))));
        // Here the insults are spaced out, run together or placed beside other words. The same
        // line must be both masked with '*' and reported, and it serves as the message if it
        // fails.
        Assert.All(["you s h i t", "this shit", "hi shithead", "same shit again", "pet shit", "you whore die", "whore please", "you retard you", "bitch angry", "시발 사기꾼", "시발 생각", "다 시발", "몹 시발", "my nigga", "섹 스",
            "you ass hole", "what whores", "whores hit me", "욕질 병신 고만해", "集体操你妈", "快奶 妈的"],
            line => Assert.True(filter.ChatInsultsFilter(line).Contains('*') && filter.HasChatInsults(line), line));
    }

    [Fact]
    public void Insults_of_others_are_masked()
    {
        Open();
        Neighbour("Willa");
        Stage.BotSays("Willa", "same shit again");
        Pass(0.5f);
        // This line arrives from another player and does not pass through the input field, so the
        // masking must also cover received text.
        Assert.Contains('*', LastLine(eChatType.Normal));
    }

    [Fact]
    public void Character_names_that_contain_insults_are_rejected()
    {
        // CheckName returns an empty string for a name it accepts and some other text for one it
        // rejects.
        Assert.All(["whore", "Asshole7", "MrSlut", "Retard", "nigga", "섹스", "지랄", "왕씹", "시발"], static name => Assert.NotEqual("", CharacterNameChecker.CheckName(name)));
        Assert.All(["Wildrose", "Mina", "별지기"], static name => Assert.Equal("", CharacterNameChecker.CheckName(name)));
    }

    /// <summary>A reopened draft can be sent after 0.3 s, because the player has already read it.</summary>
    [Fact]
    public void A_chat_draft_kept_after_Escape_can_be_reopened_and_sent_with_Enter()
    {
        EnterAlone(12);
        Strike(Key.Enter);
        Input.FeedText("heal please");
        Frames(1);
        // Escape leaves the typing without sending. The next Enter reopens the chat with the
        // draft, and the one after it sends; Single fails if no message or more than one went out.
        Strike(Key.Escape);
        Pass(3);
        Strike(Key.Enter);
        Pass(0.3f);
        Strike(Key.Enter);
        Assert.Equal("heal please", Sent<CS_Chat>().Single().chat);
    }

    [Fact]
    public void Enter_opens_the_chat_unless_a_window_covers_the_chat_button()
    {
        EnterAlone(12);
        // LeavesEnter says whether the window lets Enter through to the chat. The number pad and
        // the question box are opened by calls of their own, so their lambdas look up the shown
        // window afterwards, which the loop needs to check and hide.
        var opened = new (Func<UIBase?> Open, bool LeavesEnter)[]
        {
            (UIManager.Open<PopupSkillLevelup>, true),
            (UIManager.Open<WidgetMenu>, true),
            (UIManager.Open<PopupInventory>, true),
            (UIManager.Open<PopupCharacterStatus>, true),
            (UIManager.Open<WindowPet>, false),
            (() => { PopupNumberPad.ShowPad(100, static _ => { }); return UIManager.Shown<PopupNumberPad>(); }, false),
            (() => { ConfirmDialog.Ask("UIConfirm", "Throw it away?", static () => { }); return UIManager.Shown<PopUpMessageBox>(); }, false),
        };
        foreach (var (open, leavesEnter) in opened)
        {
            var ui = open()!;
            Pass(2);
            Strike(Key.Enter);
            Assert.True(GameManager.IsTyping == leavesEnter, $"{ui.Object.Name}: Enter leads {(leavesEnter ? "not " : "")}into the chat");
            // A window that lets Enter through must also stay open behind the chat.
            if (leavesEnter)
                Assert.True(ui.IsShow, ui.Object.Name);
            // Puts the scene back for the next row. If the field stayed selected, IsTyping would
            // still be true and a row that expects false would fail.
            UIEvents.Selected = null;
            foreach (var shown in new[] { Panel, ui })
                UI.HideUI(shown.ID);
            UI.ClearStack();
            Pass(1);
        }
    }

    [Fact]
    public void Keys_still_move_the_hero_after_a_change_of_chat_channel()
    {
        Open();
        Tap("btn_inputchannel", "obj_inchList/btn_world");
        var place = Me.Transform.Position;
        TypeOn();
        Input.FeedText("w");
        Frames(1);
        // The same "w" can either land in the field or move the hero. The player was not typing
        // when he changed the channel, so the field must stay empty and the hero must walk.
        Assert.Equal((eChatType.World, ""), (WidgetHudChatExpand.currentChatInputType, Field("lbl_chatinput").Value));
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Fact]
    public void A_player_who_is_typing_keeps_the_caret_when_he_presses_buttons_of_the_chat()
    {
        EnterAlone();
        Strike(Key.Enter);
        var place = Me.Transform.Position;
        var typed = "";
        // These presses are the counterpart of the test above: Enter has started the typing first,
        // so after each press the keys must still belong to the field.
        Action[] presses =
        [
            () => Tap("btn_inputchannel"), () => Tap("btn_inputchannel", "obj_inchList/btn_world"), () => Tap("btn_chTrade"),
            () => Tap("btn_emoji"), PressCard<CardHudChatEmoji>, () => Tap("btn_macro"), PressCard<CardHudChatMacro>,
        ];
        foreach (var press in presses)
        {
            press();
            TypeOn();
            Input.FeedText("w");
            Frames(1);
            typed += "w";
            // The draft grows by one letter per press and ends as "wwwwwww" after the seven of
            // them, while the hero stays in place. A press that took the caret away would lose a
            // letter or move him.
            Assert.Equal((typed, place), (Field("lbl_chatinput").Value, Me.Transform.Position));
        }
        // The two messages are the pressed emoji and the pressed macro. They go out by themselves
        // and leave the draft in the field.
        Assert.Equal(2, Sent<CS_Chat>().Count());
        Tap("btn_inputchannel", "obj_inchList/btn_whisper");
        Input.FeedText("Willa");
        Frames(1);
        Assert.Equal("Willa", Chat.currentWhisperTarget);
        // A whisper has two fields. Until now the letters went into the name, and this button
        // moves the caret on to the text without a click on that field.
        Tap("btn_submit_1");
        Input.FeedText("w");
        Frames(1);
        Assert.Equal("w", Field("obj_whisperContents").Value);

        void PressCard<T>() where T : UICard => Press(UI.GetUIList().OfType<T>().First(static card => card.Object.ActiveInHierarchy).Object);
    }

    /// <summary>
    /// The second row strikes Enter on a text that is still empty, right after the name. This must
    /// neither send a message nor leave the text field, because the words that follow belong to the
    /// same whisper.
    /// </summary>
    [Theory]
    [InlineData("Willa", "we need one more")]
    [InlineData("Willa", "", "we need one more")]
    public void Enter_moves_from_the_name_field_of_a_whisper_to_its_text(params string[] entries)
    {
        Open();
        Neighbour("Willa");
        Tap("btn_inputchannel", "obj_inchList/btn_whisper");
        // Enter before a name is typed must leave the player at the name field, as the next text
        // fed is the name.
        Strike(Key.Enter);
        foreach (var words in entries)
        {
            Input.FeedText(words);
            Frames(1);
            Strike(Key.Enter);
        }
        Assert.Equal(("Willa", "we need one more"), Sent<CS_Chat>().Select(line => (line.targetName, line.chat)).Single());
        Pass(0.3f);
        // After a first message, Enter on an empty one ends the typing.
        Strike(Key.Enter);
        // The first Enter takes up the whisper again after the sent message; the second finds
        // nothing typed and leaves the chat.
        Assert.True(GameManager.IsTyping);
        Strike(Key.Enter);
        Assert.False(GameManager.IsTyping);
    }

    [Fact]
    public void A_chat_line_rejected_by_the_server_returns_to_its_input_field()
    {
        Open();
        // No player of this name has been brought into the game, so the server turns the whisper
        // down and the line must come back.
        Panel.SetWhisperTarget("Nobody", 0);
        Panel.ChangeInputMode(eChatType.Whisper);
        Type("are you there?");
        Pass(0.3f);
        Assert.Equal("are you there?", Field("obj_whisperContents").Value);
        // The line goes out again and the chat is closed at once, with no time for the answer. The
        // rejected line must therefore find its way back into a closed window.
        Panel.SubmitMsg();
        Panel.CloseChatBox();
        Pass(0.3f);
        Tap("btn_chat");
        Assert.Equal("are you there?", Field("obj_whisperContents").Value);

        Panel.ChangeInputMode(eChatType.Normal);
        string[] lines = [.. Enumerable.Range(1, 12).Select(static number => $"line {number}")];
        foreach (var line in lines)
            Type(line);
        Pass(0.3f);
        Assert.Equal(lines[^1], Field("lbl_chatinput").Value);

        // The limit lasts for chatLimitPenaltyTime. One second more and the returned line can be
        // sent as it stands, which empties the field.
        Pass(DataManager.Instance.GetConfigConstatant().chatLimitPenaltyTime + 1);
        Panel.SubmitMsg();
        Pass(0.3f);
        Assert.Equal("", Field("lbl_chatinput").Value);
        Assert.Contains(lines[^1], LastLine(eChatType.Normal), StringComparison.Ordinal);

        static void Type(string line)
        {
            // Whispers have an input field of their own, so the field is chosen by the current
            // channel. Otherwise the text would be set in one field and submitted from the other.
            Field(WidgetHudChatExpand.currentChatInputType == eChatType.Whisper ? "obj_whisperContents" : "lbl_chatinput").Value = line;
            Panel.SubmitMsg();
        }
    }

    [Fact]
    public void The_whisper_field_names_the_recipient_but_the_speech_bubble_does_not()
    {
        Open();
        Neighbour("Willa");
        Panel.SetWhisperTarget("Willa", 0);
        // The recipient stands in the prompt and not in the value, so the name is no part of the
        // message, and the bubble shows "a secret" alone.
        Assert.Equal(Localization.Format("Chat_OnlyFor", "Willa"), Field("obj_whisperContents").Prompt);
        Field("obj_whisperContents").Value = "a secret";
        Panel.SubmitMsg();
        Pass(4);
        Assert.Equal("a secret", Me.uiBillboard!.ChatBox!.Text);
        Panel.ChangeInputMode(eChatType.Normal);
        Field("lbl_chatinput").Value = "aloud";
        Panel.SubmitMsg();
        Pass(0.5f);
        Assert.Equal("aloud", Me.uiBillboard!.ChatBox!.Text);
    }

    [Fact]
    public void Enter_does_not_open_the_chat_while_the_friends_window_is_open()
    {
        Open();
        Tap("btn_close");
        UIManager.Open<PopupCommunity>();
        Strike(Key.Enter);
        // One step back must close the friends window. Had Enter opened the chat on top, one of
        // the two would still be shown and a check below would fail.
        PressBack();
        Assert.Null(UIManager.Shown<PopupCommunity>());
        Assert.Null(UIManager.Shown<WidgetHudChatExpand>());
    }

    [Fact]
    public void Enter_sends_a_chat_line_only_from_the_focused_field()
    {
        Open();
        Field("lbl_chatinput").Value = "Selling gloves";
        // Takes the focus from the field while its line stays there. The first Enter must then
        // give the focus back and send nothing, hence 0 messages and IsTyping true.
        UIEvents.Selected = null;
        Click("btn_inventory");
        Pass(1);
        Strike(Key.Enter);
        Assert.Equal((0, true), (Sent<CS_Chat>().Count, GameManager.IsTyping));
        // This Enter sends "Selling gloves", now that the field has the focus. The next one starts
        // the typing again, so that "and boots" goes into an empty field.
        Strike(Key.Enter);
        Strike(Key.Enter);
        Input.FeedText("and boots");
        Frames(1);
        Strike(Key.Enter);
        Assert.Equal(["Selling gloves", "and boots"], Sent<CS_Chat>().Select(line => line.chat));
    }

    [Theory]
    [InlineData(eChatType.Normal, "btn_submit")]
    [InlineData(eChatType.Whisper, "btn_submit_1")]
    public void The_Send_button_also_sends_the_letter_that_is_still_being_composed(eChatType channel, string send)
    {
        Open();
        if (channel == eChatType.Whisper)
            Panel.SetWhisperTarget("Willa", 0);
        WidgetHudChatExpand.StartTyping();
        // The syllable is fed as a composition, which the keyboard input has not finished, and not
        // as text. The press on Send has to take it into the line first, or the message would be
        // empty.
        Input.FeedComposition("네");
        Frames(1);
        Tap(send);
        Assert.Equal((channel, "네"), (Assert.Single(Sent<CS_Chat>()).type, Sent<CS_Chat>()[0].chat));
    }

    [Fact]
    public void Enter_neither_confirms_the_disconnect_message_nor_sends_the_chat_draft()
    {
        Open();
        WidgetHudChatExpand.StartTyping();
        Input.FeedText("half a sentence");
        Pass(1);
        Stage.CutConnection();
        Pass(4);
        Assert.True(IsBoxShown);
        // The box is up while the chat still holds a draft, so Enter could go to either. It must
        // do nothing to both: the box waits for its own button, and after that the draft is still
        // there unsent.
        Strike(Key.Enter);
        Assert.True(IsBoxShown);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Pass(4);
        Assert.False(IsBoxShown);
        Assert.Equal(("half a sentence", 0), (Field("lbl_chatinput").Value, Sent<CS_Chat>().Count()));
    }

    /// <summary>
    /// Holds the key for three frames, long enough for a movement key to move the hero, then
    /// releases it and waits two more. Without the release a second Strike of the same key would
    /// not be a new press.
    /// </summary>
    void Strike(Key key)
    {
        Input.FeedKey(key, down: true);
        Frames(3);
        Input.FeedKey(key, down: false);
        Frames(2);
    }

    [Fact]
    public void An_unsent_whisper_never_goes_out_in_public()
    {
        Open();
        Panel.SetWhisperTarget("Willa", 0);
        Field("obj_whisperContents").Value = "secret";
        // The change of channel leaves the text in the whisper field. The public line has a field
        // of its own, so "public" goes out alone and "secret" is still there when the chat is
        // reopened.
        Panel.ChangeInputMode(eChatType.World);
        Field("lbl_chatinput").Value = "public";
        Panel.SubmitMsg();
        Pass(0.3f);
        Assert.Equal([("public", eChatType.World)], Sent<CS_Chat>().Select(line => (line.chat, line.type)));

        Panel.CloseChatBox();
        Tap("btn_chat");
        Assert.Equal(("", "secret"), (Field("lbl_chatinput").Value, Field("obj_whisperContents").Value));
    }

    [Fact]
    public void A_closed_chat_keeps_the_line_that_is_being_typed()
    {
        Open();
        Field("lbl_chatinput").Value = "wait for";
        Panel.SetWhisperTarget("Willa", 0);
        Field("obj_whisperContents").Value = "secret";
        // The drafts must outlive several ways of closing: hidden by code with a journey to
        // another map, the close button, and a step back. Both fields are compared after each,
        // since they keep separate texts.
        UIManager.Hide<WidgetHudChatExpand>();
        Play(Stage.Travel(Village));
        Tap("btn_chat");
        Assert.Equal(("wait for", "secret"), (Field("lbl_chatinput").Value, Field("obj_whisperContents").Value));

        Tap("btn_close", "btn_chat");
        Assert.Equal(("wait for", "secret"), (Field("lbl_chatinput").Value, Field("obj_whisperContents").Value));
        PressBack();
        Assert.Null(UIManager.Shown<WidgetHudChatExpand>());
        Tap("btn_chat");
        Assert.Equal(("wait for", "secret"), (Field("lbl_chatinput").Value, Field("obj_whisperContents").Value));
    }

    [Fact]
    public void A_whisper_draft_is_dropped_when_the_recipient_changes()
    {
        Open();
        Panel.SetWhisperTarget("Willa", 0);
        Field("obj_whisperContents").Value = "secret";
        UIManager.Hide<WidgetHudChatExpand>();
        Pass(0.5f);
        // The words were meant for Willa. With a new recipient they must go, even though the
        // window was closed in between and would otherwise bring its draft back.
        UIManager.Open<WidgetHudChatExpand>()!.SetWhisperTarget("Rufus", 0);
        Assert.Equal("", Field("obj_whisperContents").Value);
    }

    [Fact]
    public void A_rejected_whisper_does_not_return_to_the_field_for_another_recipient()
    {
        Open();
        Panel.SetWhisperTarget("Nobody", 0);
        Field("obj_whisperContents").Value = "are you there?";
        Panel.SubmitMsg();
        // The recipient changes before any time has passed, so the refusal arrives when the field
        // already belongs to Willa. A line returned then could be sent to the wrong player.
        Panel.SetWhisperTarget("Willa", 0);
        Pass(0.5f);
        Assert.Equal("", Field("obj_whisperContents").Value);
    }

    [Fact]
    public void The_speaker_of_a_chat_line_can_be_whispered_to_and_blocked()
    {
        Open();
        Neighbour("Willa");
        Stage.BotSays("Willa", "good day");
        Pass(0.5f);
        // A press on the speaker's name in the line opens the choices for that player, among them
        // the whisper and the block used below.
        TapLink("Willa");
        Tap("btn_whisperPlayer");
        Input.FeedText("hello");
        Frames(1);
        Tap("btn_submit_1");
        Pass(3);
        // "<From " heads a received whisper, so the newest line is Willa's answer and not the
        // player's own text. The three seconds leave time for it.
        Assert.Contains("<From ", LastLine(eChatType.Whisper), StringComparison.Ordinal);

        // A new whisper has no name yet, so going to its text gives the reason instead. The name
        // used before can then be picked again from the list by btn_wh_1.
        Tap("btn_whisperinput", "btn_newWhisper", "obj_whisperContents");
        Assert.Equal(Text("UIChatNoManToSend1"), ToastMessage);
        Tap("btn_whisperinput", "btn_wh_1");
        Assert.Equal("Willa", Chat.currentWhisperTarget);
        TapLink("Willa");
        Tap("btn_black");
        Assert.True(Community.IsBlackList("Willa"));
    }

    [Fact]
    public void The_line_above_the_closed_chat_shows_only_received_whispers()
    {
        EnterAlone();
        Neighbour("Willa");
        var strip = Part<WidgetHudChat>();
        Stage.BotSays("Willa", "good day");
        Pass(0.5f);
        Assert.Equal("", strip.GetLabel("lbl_linetext"));
        Stage.BotSays("Willa", "come to the gate", eChatType.Whisper);
        Pass(0.5f);
        // This is the player's own whisper as the server reports it back: he is the speaker and
        // Willa the target. The strip must keep the whisper that came from her.
        Receive(new SC_Chat { type = eChatType.Whisper, charName = Player.Name, targetName = "Willa", chat = "on my way" });
        Assert.Equal("<From Willa> : come to the gate", strip.GetLabel("lbl_linetext"));
    }

    [Fact]
    public void A_hash_and_part_of_a_name_link_an_item_in_the_chat()
    {
        Open();
        // The first letter is left out, so "abcd" would be typed as "#bcd". A match at the start
        // of the name would not be enough to show the preview.
        var name = ChatManager.LinkWord(DataManager.Instance.GetItemData(DataManager.Instance.loaderAuction.GetAuctionData()[0].itemId)!);
        Field("lbl_chatinput").Value = $"see #{name[1..]}";
        Assert.True(UIManager.IsShown<PopupInputPreview>());
        // Enter gives the focus back to the field.
        Field("lbl_chatinput").IsSelected = false;
        Frames(2);
        Strike(Key.Enter);
        Assert.True(Field("lbl_chatinput").IsSelected);
        Tap("btn_submit");
        // The sent line shows the item's name as a link, and its last two letters are enough to
        // find and press it.
        TapLink(name[^2..]);
        Assert.Contains(UI.GetUIList(), ui => ui is PopupCraftTooltip { IsShow: true });
    }

    /// <summary>
    /// Numbers written after a hash must not turn into links, although the row chosen below has a
    /// "1" in its name that such a number could match. In "we are #1 and sell #{0}" the first hash
    /// stays as typed and the second is the link; a wrong match would put a second item in itemList
    /// and fail Assert.Single.
    /// </summary>
    [Theory]
    [InlineData("we are #1")]
    [InlineData("the #1st")]
    [InlineData("for #10k")]
    [InlineData("#[1st]")]
    public void A_number_after_a_hash_stays_in_the_chat_line(string numbered)
    {
        Open();
        WindowOption.SetLanguage("English");
        var row = DataManager.Instance.GetItemData(RareSword + 1)!; // "+1" stands before its name
        Field("lbl_chatinput").Value = $"{numbered} and sell #{ChatManager.LinkWord(row)}";
        Panel.SubmitMsg();
        var line = Assert.Single(Sent<CS_Chat>());
        Assert.Equal(($"{numbered} and sell #{{0}}", row.itemId), (line.chat, Assert.Single(line.itemList).itemId));
    }

    [Fact]
    public void An_item_link_is_added_to_the_chat_line_being_typed()
    {
        Open();
        var row = DataManager.Instance.GetItemData(DataManager.Instance.loaderAuction.GetAuctionData()[0].itemId)!;
        Field("lbl_chatinput").Value = "who wants ";
        Tap("btn_close");
        // The link is added behind the draft of the closed chat, not put in its place.
        WidgetHudChatExpand.OpenWithItemLink(new Item { mId = 7, itemId = row.itemId, itemData = row });
        Assert.Equal($"who wants #{ChatManager.LinkWord(row)}", Field("lbl_chatinput").Value);
        Play(Stage.Travel(Village));
        WidgetHudChatExpand.StartTyping();
        // No space is needed after the link.
        Input.FeedText("for 100?");
        Frames(1);
        Panel.SubmitMsg();
        var line = Assert.Single(Sent<CS_Chat>());
        var linked = Assert.Single(line.itemList);
        // The name is replaced by {0}, the place of the item in itemList, and the text typed
        // directly behind it stays. item_mId carries the 7 given above, so the link means this
        // very item and not just its kind.
        Assert.Equal(("who wants #{0}for 100?", row.itemId, 7), (line.chat, linked.itemId, linked.item_mId));
    }

    [Fact]
    public void Linking_an_item_in_a_full_screen_window_leads_to_the_chat()
    {
        EnterAlone();
        UIManager.Open<WindowPet>();
        Pass(1);
        PopupDetailInfoItem.Shared.SetItem(DataManager.Instance.GetItemData(Potion), null);
        Click("btn_itemlink");
        Pass(1);
        // No click on the field comes before this text: the link button has to leave the pet
        // window, open the chat and give it the focus.
        Input.FeedText(" for sale");
        Frames(1);
        Strike(Key.Enter);
        Assert.Equal("#{0} for sale", Assert.Single(Sent<CS_Chat>()).chat);
        Assert.False(UIManager.IsShown<WindowPet>());
    }

    [Fact]
    public void A_change_of_language_updates_item_links_but_keeps_chat_macros()
    {
        Open();
        var row = DataManager.Instance.GetItemData(DataManager.Instance.loaderAuction.GetAuctionData()[0].itemId)!;
        // Searches once in the first language, so that whatever the search keeps is already there
        // when the language changes. The English name below must be found nevertheless.
        Chat.ChatLink.SearchWords("x", new List<string>(), 1);
        Tap("btn_macro");
        var phrase = UI.GetUIList().OfType<CardHudChatMacro>().Single(card => card is { macroIndex: 1, Object.ActiveInHierarchy: true });
        Press(phrase, "btn_edit");
        UIManager.Shown<PopUpInputSmallBox>()!.SetContents("");
        Click("PopUpInputSmallBox/bt_Ok2");
        Assert.True(Chat.SetMacroData(2, "엄마!"));
        // A copy is taken before the change, with one macro emptied and one reworded. Both must
        // come through, rather than be replaced by the phrases of the new language.
        string[] phrases = [.. Chat.GetMacroData()];
        WindowOption.SetLanguage("English");
        Pass(0.5f);
        Assert.Equal(phrases, Chat.GetMacroData());
        Press(phrase.Object);
        // Pressing the emptied macro gives the reason and sends nothing, which the Single on the
        // sent messages below confirms.
        Assert.Equal(("", Text("UIMacroChatNoMsg")), (phrase.macroString, ToastMessage));
        Field("lbl_chatinput").Value = $"see #{ChatManager.LinkWord(row)}";
        Panel.SubmitMsg();
        Assert.Equal(row.itemId, Assert.Single(Assert.Single(Sent<CS_Chat>()).itemList).itemId);
    }

    [Theory]
    [InlineData("shit", "UIMacroChattingMsgLimit")]
    [InlineData("a/b", "UIMacroNoSlash")]
    public void A_rejected_chat_macro_can_be_corrected_by_typing_on(string rejected, string reason)
    {
        Open();
        Tap("btn_macro");
        var macro = UI.GetUIList().OfType<CardHudChatMacro>().Single(static card => card is { macroIndex: 1, Object.ActiveInHierarchy: true });
        Assert.NotEqual("", macro.macroString);
        Press(macro, "btn_edit");
        Pass(1);
        Input.FeedText($"hi {rejected}");
        Frames(1);
        Strike(Key.Enter);
        Assert.Equal(Text(reason), ToastMessage);
        // The box must stay open with its text and caret. For "hi a/b" three strikes of Backspace
        // leave "hi ", and "all" makes it "hi all". The old phrase is not in the result, so the
        // first typed text must have replaced it.
        for (var letter = 0; letter < rejected.Length; letter++)
            Strike(Key.Backspace);
        Input.FeedText("all");
        Frames(1);
        Strike(Key.Enter);
        Assert.Equal(("hi all", false), (macro.macroString, UIManager.IsShown<PopUpInputSmallBox>()));
    }

    [Fact]
    public void Chat_options_and_macros_survive_a_new_login_but_chat_lines_do_not()
    {
        Open();
        Tap("btn_chGeneral");
        Assert.False(Chat.SetMacroData(0, "either/or"));
        Assert.True(Chat.SetMacroData(1, "edited"));
        Chat.SendChat("before", eChatType.Normal, "", items: null);
        Pass(0.3f);
        // The Normal channel was switched off above, so the sent line is missing from the current
        // view.
        Assert.Equal(0, Enumerable.Range(0, Chat.GetCurrentDataCount()).Count(line => Chat.GetCurrentChatData(line)!.type == eChatType.Normal));
        LogInAnew();
        Tap("btn_chat", "btn_macro");
        Assert.Null(Chat.GetChatListData(eChatType.Normal));
        Assert.False(Panel.GetUIEventObjectMust<Toggle>("btn_chGeneral").Value);
        // The macro is looked up by its text after the login, then pressed to show that it still
        // sends. LastLine reads the list by type, so the line is found although its channel is
        // switched off in the view.
        Press(UI.GetUIList().OfType<CardHudChatMacro>().Single(card => card.macroString == "edited").Object);
        Pass(0.3f);
        Assert.Contains("edited", LastLine(eChatType.Normal), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void New_chat_lines_do_not_move_a_list_that_is_scrolled_up(bool byWheel)
    {
        Open();
        void Hear(int count)
        {
            // The running count makes each line differ, so that a shifted list cannot look the
            // same as before.
            for (var i = 0; i < count; i++)
                Chat.ReceiveMsgbyType(new SC_Chat { type = eChatType.World, charName = "Crier", chat = $"line {Chat.Count()}." });
            Pass(0.5f);
        }
        // Joins the text of each visible row to its rounded height and sorts the result. Two such
        // lists are equal when the same lines stand at the same places, whatever the order of the
        // cards.
        static string[] Rows() => [.. UI.GetUIList().OfType<ListCardChat>().Where(card => card.Object.ActiveInHierarchy)
            .Select(card => $"{card.GetLabel("lbl_text")}{CenterOf(card.Object).Y:F0}").Order()];

        Hear(60);
        if (byWheel)
        {
            Turn(1);
        }
        else
        {
            // A drag needs its steps: the finger goes down, moves by 60 and then to 150, and lifts
            // there.
            Finger(Panel, "obj_chatlist");
            Finger(Panel, "obj_chatlist", y: -60);
            Finger(Panel, "obj_chatlist", y: -150);
            Finger(Panel, "obj_chatlist", y: -150, isDown: false);
        }
        // Waits until the list has come to rest, or its own motion would look like a shift caused
        // by the new lines.
        Pass(3);
        var read = Rows();
        Hear(20);
        Assert.Equal(read, Rows());

        // Forty notches the other way are meant to pass the new lines and reach the end, where
        // END_SCROLL must be true again.
        Turn(-40);
        Pass(3);
        Assert.True(Chat.END_SCROLL);

        void Turn(int notches)
        {
            // The pointer is placed over the list first, so that the wheel turns this list.
            Input.FeedPointer(CenterOf(Panel.GetUIEventObject("obj_chatlist")!.Object));
            Input.FeedWheel(notches);
        }
    }

    [Fact]
    public void Emojis_can_be_laid_out_in_pages()
    {
        Open();
        Tap("btn_emoji");
        // The cell width is changed before CalculateDefaultInfo, and the pages and their points
        // are made after it, so that they follow the new width.
        Panel.GetUIEventObjectMust<Grid>("grid_emoji").CellWidth = 300;
        Panel.CalculateDefaultInfo();
        Panel.CreateEmojiPageCard();
        Panel.CreateEmojiPagePoint();
        var page = UI.GetUIList().OfType<CardHudEmojiPage>().Single(card => card.Page == 1);
        // On page 1 the emoji with index 0 lies at (1, 3) and the one with index 3 at (1, 2):
        // after three emojis the second number falls by one and the first starts again at 1.
        Assert.Equal([Chat.GetEmojiDatas(1)[0], Chat.GetEmojiDatas(1)[3]], [page.GetEmoji(new(1, 3))!.Data, page.GetEmoji(new(1, 2))!.Data]);
    }

    [Fact]
    public void Banners_for_rare_items_are_shown_one_after_another()
    {
        Open();
        Pass(7);
        // The three reports come in one go, so the banners have to wait for each other. After one
        // second the crafting banner stands, and three seconds later the next one, which begins
        // with the player's name.
        Stage.Run(() =>
        {
            Stage.Server.PlayerEvents.Report(Player, PlayerEventKind.Crafted, Potion);
            Stage.Server.PlayerEvents.Report(Player, PlayerEventKind.Crafted, RareSword);
            RareFindAnnouncer.Announce(Player, eChatSubType.ItemBoxOpen, $"{Potion}|{RareSword}");
        });
        string Banner() => Markup.Strip(Part<PopupHudMessageGetItem>().Object.GetInChildren<Label>(true)!.Text);
        Pass(1);
        Assert.StartsWith(Text("UICraft"), Banner(), StringComparison.Ordinal);
        Pass(3);
        Assert.StartsWith(Player.Name, Banner(), StringComparison.Ordinal);
        // The find also goes into the system chat, where the item is a link that carries its id.
        Assert.Contains($"[url=Item:0,{RareSword}]", string.Concat(Chat.GetChatListData(eChatType.System)!.Select(line => line.chat)), StringComparison.Ordinal);
    }
}
