/*
 * Writes into the fields of the expanded chat panel, then leaves for the lobby or breaks the
 * connection, and looks at what the player sees afterwards. The lobby counts as reached once
 * btn_start can be pressed. Pipe stands for the connection: IsMute is switched on around a line
 * that shall stay unanswered, and Cut breaks it. Drafts, the whisper target and the input type are
 * kept in ChatManager and in a static member of WidgetHudChatExpand, not just in an open panel, so
 * they could carry over to the next character.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks which chat drafts, lines and announcements are kept after a return to the lobby or a lost connection.</summary>
public sealed class ChatThroughLobbyTests : SocialGame
{
    const string News = "a rare find";

    static ChatManager Chat => ChatManager.Instance;

    [Fact]
    public void Pending_announcements_from_the_zone_are_not_shown_in_the_lobby()
    {
        EnterAlone();
        // Three earlier messages keep the queue busy, so the news is still waiting when the player
        // leaves. The check one second later confirms that it has not been shown.
        for (var waiting = 0; waiting < 3; waiting++)
            Chat.AddPopupHudMessageBoxWith("a siege", "", 3);
        Chat.AddPopupHudMessageGetItem(News, 3, 0);
        Pass(1);
        Assert.False(Sees(News));
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Until(static () => ScreenQuery.Objects("btn_start").Exists(ScreenQuery.CanBePressed));
        // Watches the lobby for 50 steps of 0.2 s, 10 s in all, as a leftover message could appear
        // late. Dividing the step by 5 gives the seconds for the failure text.
        for (var moment = 0; moment < 50; moment++)
        {
            Pass(0.2f);
            Assert.False(Sees(News), $"seen in {Scenes.Active.Name} after {moment / 5f} s: {string.Join(" | ", ScreenQuery.Texts())}");
        }
    }

    /// <summary>If <paramref name="isLineLost"/>, the connection breaks before the reply to an earlier line.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_rejected_chat_line_returns_to_its_field_also_after_a_reconnect(bool throughLobby, bool isLineLost)
    {
        EnterAlone();
        var panel = UIManager.Open<WidgetHudChatExpand>()!;
        if (throughLobby)
        {
            Stage.Die();
            Pass(1);
        }
        // A line sent while the pipe is mute is still unanswered when the connection breaks. The
        // refusal of the later whisper must not be matched to that line.
        Pipe.IsMute = true;
        if (isLineLost)
            Say("on my way");
        Pass(0.3f);
        Pipe.IsMute = false;
        if (throughLobby)
            CutLineOfFallen();
        else
            CutLine();
        Pass(2);
        // The panel is fetched again because the one from before the reconnect may be gone.
        panel = UIManager.Open<WidgetHudChatExpand>()!;
        // No player has this name, so the server refuses the whisper and its text must reappear in
        // the whisper field.
        panel.SetWhisperTarget("Nobody", 0);
        Field("obj_whisperContents").Value = "are you there?";
        panel.SubmitMsg();
        Pass(1);
        Assert.Equal("are you there?", Field("obj_whisperContents").Value);

        void Say(string line)
        {
            Field("lbl_chatinput").Value = line;
            panel.SubmitMsg();
        }

        // Captures the variable, not its value, so after the reassignment it searches the new
        // panel.
        InputField Field(string key) => panel.GetUIEventObjectMust<InputField>(key);
    }

    [Fact]
    public void A_chat_line_stays_in_its_field_while_there_is_no_connection()
    {
        EnterAlone();
        var panel = UIManager.Open<WidgetHudChatExpand>()!;
        var field = panel.GetUIEventObjectMust<InputField>("lbl_chatinput");
        field.Value = "anyone?";
        Pipe.Cut();
        panel.SubmitMsg();
        // Compared straight after SubmitMsg, with no time passed for a refusal to bring the text
        // back.
        Assert.Equal("anyone?", field.Value);
    }

    [Fact]
    public void Chat_drafts_and_lines_are_not_shown_to_another_character_of_the_account()
    {
        // The second character has to exist before the login, so that the lobby can list it later.
        Stage.Run(() => Stage.Own(new Showcase.Hero { Name = "Second", Level = 12, ZoneId = Meadow }));
        EnterAlone();
        var first = AccountInfo.Instance.charGuId;
        var panel = UIManager.Open<WidgetHudChatExpand>()!;
        // Leaves behind a whisper target, a draft and an announcement, the three things the second
        // character must not see.
        panel.SetWhisperTarget("Willa", 0);
        panel.GetUIEventObjectMust<InputField>("obj_whisperContents").Value = "secret";
        Chat.Announce("only for the first");
        Pass(1);
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Until(static () => ScreenQuery.Objects("btn_start").Exists(ScreenQuery.CanBePressed));
        Pass(3);
        var lobby = VYRExtensions.GetComponentsInScene<LobbyManager>()[0];
        Assert.True(lobby.GetCurrentPageCharacterList().Exists(static hero => hero.name == "Second"), string.Join(" | ", ScreenQuery.Texts()));
        // The lobby counts characters from 1 while FindIndex counts from 0, so index 1 becomes 2.
        // The check above rules out -1, which would select 0.
        lobby.CallbackSelectUnit(lobby.GetCurrentPageCharacterList().FindIndex(static hero => hero.name == "Second") + 1);
        Pass(1);
        Click("btn_start");
        Until(() => Stage.IsPlaying && ZonePlayer.Instance.isCanInputcontrol);
        Pass(1);
        // Proves that another character was entered; otherwise the checks below would test the
        // wrong thing.
        Assert.NotEqual(first, AccountInfo.Instance.charGuId);
        Assert.Equal((("", ""), "", eChatType.Normal), (Chat.Drafts, Chat.currentWhisperTarget, WidgetHudChatExpand.currentChatInputType));
        Assert.DoesNotContain(Chat.GetChatListData(eChatType.System) ?? [], static line => line.chat.Contains("first", StringComparison.Ordinal));
        Assert.False(Sees("only for the first"));
    }
}
