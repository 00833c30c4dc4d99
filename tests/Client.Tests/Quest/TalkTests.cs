/*
 * Plays talks with NPCs through the client's windows: turning pages by time, click or key, and
 * accepting, declining, losing or interrupting a quest talk. Most tests enter beside the NPC, open
 * the talk with TalkTo and go through its pages or skip them. The page counter, the open windows
 * and UI.isTalkingNPC then show the state of the talk, and the tracked quests show whether the
 * server took its completion.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TalkTests : QuestGame
{
    const string Main = UIName.POPUP_MESSAGE_NPC_MAIN;

    [Fact]
    public void Pages_of_an_NPC_talk_turn_by_themselves_and_its_portrait_is_animated()
    {
        EnterAt(10011, Village, 100, 127);
        TalkTo(Elder, Main);
        var face = Scenes.Find<TalkingFace>()!;
        Until(() => face.OpenMouth.Alpha == 1, 1);
        Until(() => face.ShutEyes.Alpha == 1, 5);
        Assert.True(Sees("(1/2)"));
        Assert.True(UI.isTalkingNPC);
        // A second talk must not open over the running one; Show answers with 0.
        Assert.Equal(0, PopUpMessageNPC.Show(1010011, Zone.FindCharacterByCharId(Elder)!.GetCharacterAi().zId, Elder, 0, zccForLookAt: null));

        // Nothing is pressed in this time, so only the talk's own timer can have turned the page.
        Pass(30);
        Assert.True(Sees("(2/2)"));
        Click("btn_close2");
        // Closing the last page completes quest 10011, and its successor takes its place.
        Until(() => Tracked is [10012]);
        Assert.False(UI.isTalkingNPC);
    }

    [Theory]
    [InlineData(10061, 2016, 18, 96, 76201)]
    [InlineData(10301, 2011, 78, 118, 76210)]
    public void An_NPC_talk_about_wolves_or_the_dragon_plays_their_sound(int questId, int npc, float x, float z, int sound)
    {
        EnterAt(questId, Village, x, z, 40);
        TalkTo(npc, Main);
        Until(() => EffectObject.GetEffectList().Exists(effect => effect.Data?.id == sound), 1);
    }

    [Fact]
    public void Repeated_clicks_on_an_NPC_open_the_talk_and_turn_its_pages()
    {
        EnterAt(10011, Village, 100, 127);
        Until(() => Zone.FindCharacterByCharId(Elder) != null);
        Pass(1);
        // Aims one unit above the NPC's position, at the body and not at the ground. The pixel
        // stays fixed, so later clicks land on the same spot of the screen with the talk open.
        var pixel = ZoneCameraMain.Instance.mainCam!.WorldToScreen(Zone.FindCharacterByCharId(Elder)!.Transform.Position + Vector3.UnitY).AsVector2();
        for (var click = 0; click < 16 && !Sees("(2/2)"); click++)
        {
            foreach (var isDown in new[] { true, false })
            {
                Input.FeedTouch(Touch.LeftButton, pixel, isDown);
                // Press and release fall into separate frames, so that each is seen as a change of
                // the button.
                Frames(1);
            }
            Pass(0.25f);
        }
        Assert.True(Sees("(2/2)"));
    }

    [Fact]
    public void A_double_click_turns_two_pages_of_a_talk_and_opens_its_question_once()
    {
        EnterAt(10041, Village, 88, 84);
        TalkTo(2003, Main);
        Pass(1);
        // Looked up once while the window is open and reused for the second talk, whose window
        // opens in the same place.
        var background = CenterOf(ScreenQuery.Objects("PopUpMessageNpcMain/rect_convenience").Single());
        Press(background);
        Press(background);
        // Two quick presses must count as two pages, from 1 to 3, with neither swallowed as a
        // double click.
        Assert.True(Sees("(3/3)"));
        Click("PopUpMessageNpcMain/btn_skip");
        // Declines the quest, so that the same talk can be opened again below.
        Click("btn_cancel");
        Click("btn_close2");

        TalkTo(2003, Main);
        Press(background);
        Pass(1);
        Press(background);
        Press(background);
        // Assert.Single fails both if the double click opened no question and if it opened two.
        Assert.Single(UI.GetUIList(), static ui => ui is PopupTalkAsking);
    }

    [Fact]
    public void Keys_typed_into_the_chat_do_not_turn_the_pages_of_a_talk()
    {
        EnterAt(10011, Village, 100, 127);
        Click("btn_chat");
        Click("lbl_chatinput");
        // Opens the talk directly, because the hero cannot walk up to the NPC while the chat has
        // the keyboard.
        PopUpMessageNPC.Show(1010011, 0, 0, 0, zccForLookAt: null);
        Frames(3);
        foreach (var letter in new[] { Key.E, Key.Space, Key.E })
        {
            // A real keyboard yields both a character and a key press, so both are fed; only the
            // chat may react.
            Input.FeedText(letter == Key.Space ? " " : "e");
            Press(letter);
        }
        Assert.True(Sees("(1/2)"));
        Press(Key.Escape);
        Press(Key.Space);
        Press(Key.Enter);
        // After Escape, Space and Enter still leave the page alone, while the E below turns it.
        Assert.True(Sees("(1/2)"));
        Press(Key.E);
        Assert.True(Sees("(2/2)"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_quest_offer_closed_by_a_death_or_a_lost_connection_is_made_again(bool falls)
    {
        const int Finn = 2012;
        EnterAt(10031, Village, 152, 55, level: 40);
        Offer();
        if (falls)
            Stage.Die();
        else
            Pipe.Cut();
        Pass(2);
        Assert.False(IsOffered());
        Assert.False(UI.isTalkingNPC);
        // A death leads to the restart window, a lost connection to a plain message box, so each
        // case has its own button to go on.
        Click(falls ? "PopupHudRestart/btn_restartstartpoint" : "btn_ok2");
        Pass(3);
        Assert.False(IsBoxShown);
        Assert.False(Me.GetCharacterAi().IsDead());
        // Brings the hero back to the NPC, as he may have come back to life elsewhere.
        Play(Stage.Travel(Village, 152, 55));
        Pass(1);
        Offer();

        void Offer()
        {
            TalkTo(Finn, Main);
            // Turns pages until the offer appears, at most 20 times, so a missing offer fails the
            // assertion and does not hang the test.
            for (var pages = 0; pages < 20 && !IsOffered(); pages++)
                Press(Key.E);
            Assert.True(IsOffered());
        }

        // Being in the list is not enough: a hidden window or one shifted aside does not count as
        // an offer.
        static bool IsOffered() => UI.GetUIList().Exists(static ui => ui is PopupQuestAsking { IsShow: true, IsShiftUI: false });
    }

    [Theory]
    [InlineData(10031, 2012, 152, 55)]
    [InlineData(10041, 2003, 88, 84)]
    public void A_declined_quest_can_be_accepted_in_the_next_talk(int questId, int npc, float x, float z)
    {
        EnterAt(questId, Village, x, z);
        TalkTo(npc, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Click("btn_cancel");
        // The text shown after declining has 19 put before the quest id, as in Talk_1910031 for
        // quest 10031.
        Assert.True(Sees($"Talk_19{questId}"));
        Click("btn_close2");
        // Declining must stay within the client: nothing is reported to the server, so the quest
        // remains open.
        Assert.Empty(Sent<CS_QuestComplete>());

        TalkTo(npc, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Click("btn_accept");
        // The next step of the chain has the following id, so 10031 leads to 10032.
        Until(() => Tracked.SequenceEqual([questId + 1]) && !UI.isTalkingNPC);
    }

    [Theory]
    [InlineData(1920)]
    [InlineData(1440)]
    public void A_guild_invitation_does_not_cover_the_buttons_of_an_offered_quest(int screenWidth)
    {
        EnterAt(10031, Village, 152, 55);
        // At a height of 1080 these widths give 16:9 and 4:3; the narrower screen leaves less room
        // side by side.
        Screen.TellSize(screenWidth, 1080);
        TalkTo(2012, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Stage.GuildInvites("Harbor");
        // The invitation must be on screen before the click, or the test would pass without any
        // overlap to check.
        Until(() => UIManager.IsShown<PopupGuildAlarm>());
        Pass(1);
        Click("PopUpCommon/btn_accept");
        Until(() => Tracked.SequenceEqual([10032]));
    }

    [Theory]
    [InlineData("refused, since the hero has walked off")]
    [InlineData("lost with the connection")]
    public void A_quest_talk_can_be_repeated_if_its_CS_QuestComplete_was_rejected_or_lost(string fate)
    {
        EnterAt(10011, Village, 100, 94);
        TalkTo(Elder, Main);
        // Only the first word picks the case; the rest of the text describes it in the test
        // report.
        if (fate.StartsWith("refused"))
        {
            Input.FeedKey(Key.S, down: true);
            // Walks more than 42 away with the talk still open, so the server refuses its
            // completion for distance.
            Until(() => Zone.FindCharacterByCharId(Elder)!.Transform.Position.Distance2D(Me.Transform.Position) > 42, 10);
            Input.FeedKey(Key.S, down: false);
            Click("PopUpMessageNpcMain/btn_skip");
            Until(() => Sees("Result_InvalidZoneCharacter"));
        }
        else
        {
            // The line goes deaf at the completion message, so the client has sent it but the
            // server never acts on it.
            Pipe.DeafFrom = typeof(CS_QuestComplete);
            Click("PopUpMessageNpcMain/btn_skip");
            Until(() => Pipe.IsDeaf);
            // Hearing is restored before the line is cut, so that the new connection works again.
            Pipe.IsDeaf = false;
            CutLine();
        }
        ZonePlayer.Instance.Pick(Zone.FindCharacterByCharId(Elder), isAuto: false, isInteraction: true);
        // Allows up to 20, since in the first case the hero must walk all the way back before the
        // talk opens.
        Until(() => UI.IsShow(Main), 20);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => Tracked is [10012]);
    }

    [Fact]
    public void Moving_the_hero_cancels_the_progress_bar_of_a_talk()
    {
        EnterAt(10043, Village, 70, 112);
        TalkTo(2014, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Assert.True(UIManager.IsShown<PopUpMessageNPC_Progress>());
        Input.FeedKey(Key.S, down: true);
        Pass(0.3f);
        Input.FeedKey(Key.S, down: false);
        // Leaves time for a bar that was not cancelled to run out and open the next window, which
        // the checks below would notice.
        Pass(3);
        Assert.False(UI.isTalkingNPC);
        Assert.False(UIManager.IsShown<PopUpMessageNPC_00>());

        // The same talk, left undisturbed, runs through the bar to the reward, so the cancelled
        // try has spoiled nothing.
        TalkTo(2014, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => UIManager.IsShown<PopUpMessageNPC_00>());
        Click("btn_close2");
        Until(() => UIManager.IsShown<PopupHudQuestComplete>());
    }
}
