using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TalkTests : QuestGame
{
    const string Main = UIName.POPUP_MESSAGE_NPC_MAIN;

    [Fact]
    public void Pages_turn_by_time_and_the_face_blinks_and_speaks()
    {
        EnterAt(10011, Village, 100, 127);
        TalkTo(Elder, Main);
        var face = Scenes.Find<TalkingFace>()!;
        Until(() => face.OpenMouth.Alpha == 1, 1);
        Until(() => face.ShutEyes.Alpha == 1, 5);
        Assert.True(Sees("(1/2)") && UI.isTalkingNPC);
        Assert.Equal(0, PopUpMessageNPC.Show(1010011, Zone.FindCharacterByCharId(Elder)!.GetCharacterAi().zId, Elder, 0, null));

        Pass(30);
        Assert.True(Sees("(2/2)"));
        Click("btn_close2");
        Until(() => Tracked is [10012]);
        Assert.False(UI.isTalkingNPC);
    }

    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.Enter)]
    public void Keys_begin_a_talk_turn_its_pages_and_leave_the_hero_alone(Key turning)
    {
        EnterAt(10011, Village, 100, 127);
        UI.SetOnTutorial(true);
        Press(Key.E);
        Pass(5);
        Assert.False(UI.isTalkingNPC || Sees("UIBattleMsgNoTarget"));
        UI.SetOnTutorial(false);

        Press(Key.E);
        Until(() => Sees("(1/2)"));
        // Someone reads first: by then Enter also answers popups.
        Pass(2);
        Press(turning);
        var talk = UIManager.Shown<PopUpMessageNpcMain>()!;
        Assert.True(Sees("(2/2)") && talk.IsSpeaking && !Sees("UIBattleMsgNoTarget"));
        Press(Key.Space);
        Assert.True(UI.isTalkingNPC && !talk.IsSpeaking);
        Press(Key.Space);
        Until(() => Tracked is [10012]);
        Assert.Equal(ZonePlayer.eState.Idle, ZonePlayer.Instance.currentState);
    }

    [Fact]
    public void Whoever_clicks_on_somebody_and_clicks_on_goes_through_the_talk()
    {
        EnterAt(10011, Village, 100, 127);
        Until(() => Zone.FindCharacterByCharId(Elder) != null);
        Pass(1);
        var pixel = ZoneCameraMain.Instance.mainCam!.WorldToScreen(Zone.FindCharacterByCharId(Elder)!.Transform.Position + Vector3.UnitY).AsVector2();
        for (var click = 0; click < 16 && !Sees("(2/2)"); click++)
        {
            foreach (var isDown in new[] { true, false })
            {
                Input.FeedTouch(Touch.LeftButton, pixel, isDown);
                Frames(1);
            }
            Pass(0.25f);
        }
        Assert.True(Sees("(2/2)"));
    }

    [Fact]
    public void A_talk_that_comes_while_the_player_writes_is_not_turned_by_his_letters()
    {
        EnterAt(10011, Village, 100, 127);
        Click("btn_chat");
        Click("lbl_chatinput");
        PopUpMessageNPC.Show(1010011, 0, 0, 0, null);
        Pass(1);
        foreach (var letter in new[] { Key.E, Key.Space, Key.E })
        {
            Input.FeedText(letter == Key.Space ? " " : "e");
            Press(letter);
        }
        Assert.True(Sees("(1/2)"));
        Press(Key.Enter);
        Assert.True(Sees("(1/2)"));
        Press(Key.Space);
        Press(Key.Space);
        Assert.True(Sees("(2/2)"));
    }

    [Fact]
    public void Space_leads_through_the_talk_and_takes_the_quest_at_its_end()
    {
        EnterAt(10011, Village, 100, 127);
        PopUpMessageBox.ePopupResult? answer = null;
        PopupQuestAsking.CreateAskingUI(DataManager.Instance.GetQuestData(10012)!, (result, _) => answer = result);
        Frames(2);
        Press(Key.Space);
        Assert.Null(answer);
        Pass(2);
        Press(Key.Space);
        Assert.Equal(PopUpMessageBox.ePopupResult.Ok, answer);
    }

    [Theory]
    [InlineData(1.1f)]
    [InlineData(0.6f)]
    public void Space_also_says_yes_to_what_somebody_asks_at_the_end_of_his_talk(float lastPause)
    {
        EnterAt(10041, Village, 88, 84);
        TalkTo(2003, Main);
        for (var pages = 0; pages < 20 && !IsAsked(); pages++)
            Press(Key.Space);
        Assert.True(IsAsked());
        // Whoever goes on as he has turned the pages does not answer: he has not read the question.
        foreach (var key in new[] { Key.Space, Key.Enter, Key.Space })
        {
            Pass(0.6f);
            Press(key);
            Assert.True(IsAsked());
        }
        // A pause makes it an answer, and so does pressing on and on: the game does not hang.
        Pass(lastPause);
        Press(Key.Space);
        Assert.False(IsAsked());

        static bool IsAsked() => UI.GetUIList().Exists(static ui => ui is PopupTalkAsking && ui.IsShow);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_hops_along_to_a_talk_does_not_turn_its_pages_until_he_pauses(bool hops)
    {
        EnterAt(10041, Village, 88, 84);
        Pass(2);
        if (hops)
            Press(Key.Space);
        TalkTo(2003, Main);
        Until(() => Talk() is { IsSpeaking: true }, 3);
        Press(Key.Space);
        Assert.Equal(hops, Talk()!.IsSpeaking);
        Until(() => !Talk()!.IsSpeaking, 5);
        Pass(0.8f);
        Press(Key.Space);
        Assert.True(Talk() is null or { IsSpeaking: true });

        static PopUpMessageNPCBase? Talk() => UI.GetUIList().Find(static ui => ui is PopUpMessageNPCBase { IsShow: true }) as PopUpMessageNPCBase;
    }

    /// <summary>A talk that he has begun himself: E means it at once, and each later page too.</summary>
    [Fact]
    public void A_hop_before_a_talk_keeps_neither_E_nor_its_later_pages_waiting()
    {
        EnterAt(10011, Village, 100, 127);
        Pass(2);
        Press(Key.Space);
        TalkTo(Elder, Main);
        var talk = UIManager.Shown<PopUpMessageNpcMain>()!;
        Press(Key.E);
        Assert.False(talk.IsSpeaking);
        Press(Key.E);
        Assert.True(Sees("(2/2)") && talk.IsSpeaking);
        Pass(0.75f);
        Press(Key.Space);
        Assert.False(talk.IsSpeaking);
    }

    [Fact]
    public void A_reward_at_the_end_of_a_talk_asks_nothing_and_goes_with_the_next_press()
    {
        EnterAt(10011, Village, 100, 127);
        PopupHudQuestComplete.CreateUIQuestComplete(DataManager.Instance.GetQuestData(10011)!);
        Pass(2);
        ConfirmKey.OnPageTurned();
        Press(Key.Space);
        Assert.Null(UIManager.Shown<PopupHudQuestComplete>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offer_that_a_fall_or_a_lost_connection_closes_is_not_declined_and_is_made_again(bool falls)
    {
        const int Finn = 2012;
        EnterAt(10031, Village, 152, 55, level: 40);
        Offer();
        if (falls)
            Stage.Die();
        else
            Pipe.Cut();
        Pass(2);
        Assert.False(IsOffered() || UI.isTalkingNPC);
        Press(Key.Enter);
        if (falls)
            Click("PopupHudRestart/btn_restartstartpoint");
        Pass(3);
        Assert.False(IsBoxShown || Me.GetCharacterAi().IsDead());
        Play(Stage.Travel(Village, 152, 55));
        Pass(1);
        Offer();

        void Offer()
        {
            TalkTo(Finn, Main);
            for (var pages = 0; pages < 20 && !IsOffered(); pages++)
                Press(Key.Space);
            Assert.True(IsOffered());
        }

        static bool IsOffered() => UI.GetUIList().Exists(static ui => ui is PopupQuestAsking { IsShow: true, IsShiftUI: false });
    }

    [Fact]
    public void A_talk_begins_beside_the_open_chat_but_not_behind_the_bag()
    {
        EnterAt(10011, Village, 100, 127);
        Press(Key.Enter);
        Press(Key.Escape);
        Assert.True(UIManager.Shown<WidgetHudChatExpand>() != null && !GameManager.IsTyping);
        UIManager.Open<PopupInventory>();
        Pass(1);
        Press(Key.E);
        Pass(3);
        Assert.False(UI.isTalkingNPC);
        UIManager.Instance.HideUI(UIName.POPUP_INVENTORY);
        Press(Key.E);
        Until(() => UI.isTalkingNPC, 5);
    }

    [Fact]
    public void A_talk_that_has_waited_for_a_line_is_not_closed_by_the_Escape_meant_for_the_chat()
    {
        EnterAt(10011, Village, 94, 120);
        TapCard(10011);
        Press(Key.Enter);
        Input.FeedText("one moment");
        Pass(12);
        Assert.False(UI.isTalkingNPC);
        Press(Key.Escape);
        Until(() => UI.isTalkingNPC, 3);
        Press(Key.Escape);
        Pass(0.5f);
        Assert.True(UI.isTalkingNPC);
        Pass(1.5f);
        Press(Key.Escape);
        Until(() => !UI.isTalkingNPC, 2);
    }

    [Fact]
    public void Who_means_to_talk_while_somebody_asks_reads_what_keeps_him()
    {
        EnterAt(10011, Village, 100, 127);
        Stage.OldGuilds();
        Stage.GuildInvites("Harbor");
        Pass(2);
        Press(Key.E);
        Assert.True(Sees("Talk_AnswerFirst") && !UI.isTalkingNPC);
        Click("PopupGuildAlarm/btn_refuse");
        Pass(1);
        Press(Key.E);
        Until(() => UI.isTalkingNPC, 5);
    }

    [Fact]
    public void The_key_to_attack_takes_what_the_quest_asks_for_beside_a_peaceful_foe()
    {
        const int Tablet = 3004, Golem = 1037;
        EnterAt(10232, Tombs, 120, 168, level: 31);
        Stage.EmptyZone();
        var (golem, tablet) = (Stage.Spawn(Golem, 2), Stage.Spawn(Tablet, 0, 3));
        Until(() => Zone.FindCharacterByZid(golem.Id) != null && Zone.FindCharacterByZid(tablet.Id) != null);
        Press(Key.E);
        Until(() => Player.Character.Quests.Exists(static quest => quest.questId == 10232 && quest.progressCount > 0), 15);
        Assert.False(ZonePlayer.Instance.IsBattleState);
    }

    [Fact]
    public void The_key_to_attack_gathers_what_grows_near()
    {
        const int Redleaf = 3001;
        EnterAt(10022, Meadow, 60, 200);
        Stage.EmptyZone();
        var herb = Stage.Spawn(Redleaf, 0, 3);
        Until(() => Zone.FindCharacterByZid(herb.Id) != null);
        Press(Key.E);
        Until(ZonePlayer.Instance.IsCollecting, 3);
        Press(Key.E);
        Until(() => !herb.IsSpawned, 3);
    }

    [Theory]
    [InlineData(116, 86, "Tobin")]
    [InlineData(16, 95, "NPC_2016_Talk")]
    public void The_key_to_attack_turns_to_townspeople(float x, float z, string answer)
    {
        EnterAt(10022, Village, x, z);
        Until(() => Zone.ZCCList.Count > 1);
        Pass(1);
        Press(Key.E);
        Until(() => answer == "Tobin" ? UIManager.Shown<WindowNpcShop>() != null : Sees(answer), 4);
    }

    [Fact]
    public void A_merchant_waits_for_whoever_looked_into_his_bag_on_the_way()
    {
        EnterAt(10022, Village, 116, 96);
        const int Tobin = 2002;
        ZoneCharacterControl? merchant = null;
        Until(() => (merchant = Zone.FindCharacterByCharId(Tobin)) != null);
        for (var visit = 0; visit < 2; visit++)
        {
            ZonePlayer.Instance.Pick(merchant, isAuto: false, isInteraction: true);
            UI.ShowUI(UIName.POPUP_INVENTORY);
            Pass(5);
            Assert.Null(UIManager.Shown<WindowNpcShop>());
            UI.HideUI(UIName.POPUP_INVENTORY);
            Until(() => UIManager.Shown<WindowNpcShop>() != null, 3);
            Pass(1);
            UI.OnBtnBack();
            Pass(3);
            Assert.Null(UIManager.Shown<WindowNpcShop>());
        }
    }

    [Theory]
    [InlineData("walks on")]
    [InlineData("has had a lesson")]
    [InlineData("was long busy")]
    public void A_merchant_does_not_hold_whoever(string did)
    {
        EnterAt(10022, Village, 116, 92);
        const int Tobin = 2002;
        ZoneCharacterControl? merchant = null;
        Until(() => (merchant = Zone.FindCharacterByCharId(Tobin)) != null);
        ZonePlayer.Instance.Pick(merchant, isAuto: false, isInteraction: true);
        UI.ShowUI(UIName.POPUP_INVENTORY);
        Pass(did == "was long busy" ? 40 : 5);
        if (did == "has had a lesson")
        {
            UIManager.GetUI(UI.CreateUI("Tutorial/LockTutorialQuickSlot"))!.Show();
            Until(() => Stage.Tutorial != null, 3);
            Stage.Tutorial!.Skip();
        }
        else if (did == "walks on")
        {
            Frames(6);
            Input.FeedKey(Key.S, true);
            Frames(1);
        }
        UI.HideUI(UIName.POPUP_INVENTORY);
        Pass(1);
        Input.FeedKey(Key.S, false);
        Pass(2);
        Assert.Null(UIManager.Shown<WindowNpcShop>());
    }

    [Fact]
    public void Whoever_asks_to_leave_on_the_way_to_a_talk_is_not_talked_to()
    {
        EnterAt(10011, Village, 100, 112);
        Until(() => Zone.FindCharacterByCharId(Elder) != null);
        ZonePlayer.Instance.Pick(Zone.FindCharacterByCharId(Elder), isAuto: false, isInteraction: true);
        Pass(0.5f);
        Assert.Equal(ZonePlayer.eState.Chase, ZonePlayer.Instance.currentState);
        Input.FeedKey(Key.Escape, true);
        Frames(1);
        Input.FeedKey(Key.Escape, false);
        Assert.True(IsBoxShown);
        Pass(5);
        Assert.False(UI.isTalkingNPC, $"{ZonePlayer.Instance.currentState} {Me.Transform.Position}");
        Assert.True(IsBoxShown);
    }

    [Theory]
    [InlineData(10031, 2012, 152, 55)]
    [InlineData(10041, 2003, 88, 84)]
    public void A_refusal_is_answered_and_leaves_the_step_open_until_the_player_agrees(int questId, int npc, float x, float z)
    {
        EnterAt(questId, Village, x, z);
        TalkTo(npc, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Click("btn_cancel");
        Assert.True(Sees($"Talk_19{questId}"));
        Click("btn_close2");
        Assert.Empty(Sent<CS_QuestComplete>());

        TalkTo(npc, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Click("btn_accept");
        Until(() => Tracked.SequenceEqual([questId + 1]) && !UI.isTalkingNPC);
    }

    [Theory]
    [InlineData("refused, since the hero has walked off")]
    [InlineData("lost with the connection")]
    public void A_talk_can_be_had_again_when_its_report_was(string fate)
    {
        EnterAt(10011, Village, 100, 94);
        TalkTo(Elder, Main);
        if (fate.StartsWith("refused"))
        {
            Input.FeedKey(Key.S, true);
            Until(() => Zone.FindCharacterByCharId(Elder)!.Transform.Position.Distance2D(Me.Transform.Position) > 42, 10);
            Input.FeedKey(Key.S, false);
            Click("PopUpMessageNpcMain/btn_skip");
            Until(() => Sees("Result_InvalidZoneCharacter"));
        }
        else
        {
            Pipe.DeafFrom = typeof(CS_QuestComplete);
            Click("PopUpMessageNpcMain/btn_skip");
            Until(() => Pipe.IsDeaf);
            Pipe.IsDeaf = false;
            CutLine();
        }
        TapCard(10011);
        Until(() => UI.IsShow(Main), 20);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => Tracked is [10012]);
    }

    [Fact]
    public void The_face_of_who_speaks_does_not_cover_him()
    {
        EnterAt(10031, Village, 152, 55);
        Until(() => Zone.FindCharacterByCharId(2012) != null);
        var sides = new HashSet<string>();
        for (var turn = 0; turn < 6; turn++)
        {
            TalkTo(2012, Main);
            var popup = UIManager.Shown<PopUpMessageNpcMain>()!;
            var (face, speaker) = (popup.GetVisible("tex_npcface") ? "tex_npcface" : "tex_npcface_right", Zone.FindCharacterByCharId(2012)!.Transform.Position);
            var at = ZoneCameraMain.Instance.mainCam!.WorldToScreen(speaker + Vector3.UnitY);
            var frame = UIManager.AreaOf(popup.GetUIEventObjectMust<Widget>(face));
            Assert.False(frame.Contains(new Vector2(at.X, at.Y) / Screen.Height), $"{face} {frame} {at}");
            sides.Add(face);
            popup.Hide();
            ZoneCameraMain.Instance.AddRotation(200, 0);
            Pass(1);
        }
        Assert.Equal(2, sides.Count);
    }

    [Fact]
    public void A_talk_goes_through_several_popups_and_moving_breaks_off_its_bar()
    {
        EnterAt(10043, Village, 70, 112);
        TalkTo(2014, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Assert.True(UI.IsShow(UIName.POPUP_MESSAGE_NPC_PROGRESS));
        Input.FeedKey(Key.S, true);
        Pass(0.3f);
        Input.FeedKey(Key.S, false);
        Pass(3);
        Assert.False(UI.isTalkingNPC || UI.IsShow(UIName.POPUP_MESSAGE_NPC_00));

        TalkTo(2014, Main);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => UI.IsShow(UIName.POPUP_MESSAGE_NPC_00));
        Click("btn_close2");
        Until(() => UI.IsShow(UIName.POPUP_HUD_QUEST_COMPLETE));
    }
}
