/*
 * Plays quests through the real client against the server and checks that both sides end up with
 * the same state. A typical test enters with a chosen quest, drives the game through Stage, the UI
 * or raw messages, waits with Until for the tracker or a text to change, and then calls
 * AssertCountsAgree. Interruptions come in two strengths: Reconnect drops the line and lets the
 * client resume, while LogInAnew starts a new login. The zone is often emptied first, so that the
 * monsters a test spawns are the ones that matter.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests that client and server agree on the progress, rewards and failures of quests, also after a lost connection.</summary>
public sealed class QuestFlowTests : QuestGame
{
    const int SlimeHunt = 10022, WantedSlimes = 20011, TutorialZone = 9;

    /// <summary>
    /// Cuts the line and lets enough time pass for the client to resume before the test goes on.
    /// </summary>
    void Reconnect()
    {
        CutLine();
        Pass(1.5f);
    }

    [Fact]
    public void The_kill_count_of_a_quest_outlasts_a_lost_connection_and_a_restart()
    {
        EnterAt(SlimeHunt, Meadow, 20, 200);
        Stage.EmptyZone();
        Stage.Hunt(Slime, 2);
        Until(() => Sees("(2/6)"));
        Reconnect();
        Stage.Hunt(Slime);
        Until(() => Sees("(3/6)"));
        AssertCountsAgree();

        LogInAnew();
        // The counts add up across both interruptions: 2 kills, 1 after the reconnect and 3 after
        // the login make the 6 needed, and the next quest 10023 takes the place of the hunt.
        Stage.Hunt(Slime, 3);
        Until(() => Tracked is [10023]);
        Assert.Single(Sent<CS_QuestReward>());
        AssertCountsAgree();

        LogInAnew(new Hero { Name = "Second" });
        // A second hero must start the story from its first quest, with a daily count of 0, so
        // nothing of the first hero's progress carries over.
        Assert.Equal([10011], Tracked);
        Assert.Equal(0, Manager.GetQuest(30011)!.progressCount);
    }

    [Fact]
    public void A_kill_that_gives_the_level_for_a_quest_does_not_count_for_it()
    {
        EnterAt(SlimeHunt, Meadow, 20, 200, level: 1);
        Stage.EmptyZone();
        var fight = Stage.Server.Fight;
        var exp = ServerTables.Constants.expItemId;
        // Leaves the hero one point short of level 2. If the level needs 100 points and the hero
        // has 0, this gives 99, so the next kill brings the level.
        Stage.Run(() => Goods.Give(Player, SC_ItemObtain.eObtainType.Cheat, exp, ServerTables.All.loaderExpHp.GetExpAcc(2) - Player.Character.Info.exp - 1));
        Actor[] struck = [Stage.Spawn(Slime), Stage.Spawn(Slime)];
        var passerby = Stage.Bot("Quill");
        // Both kills and the other player's sign-out happen in one server run, so the client
        // cannot act between them.
        Stage.Run(() =>
        {
            fight.Slay(struck[0], Player.Actor);
            passerby.SignOut();
            fight.Slay(struck[1], Player.Actor);
        });
        Assert.Equal(2, Player.Character.Info.level);
        AssertCountsAgree();
        Stage.Hunt(Slime);
        // The third kill shows as the first of six, so neither of the two earlier ones was
        // counted.
        Until(() => Sees("(1/6)"));
        AssertCountsAgree();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_story_quest_completes_even_if_its_video_is_missing(bool hasDecoder)
    {
        const int lastStep = 10303, fay = 2021;
        // The opener is a static field shared by all tests, so the finally block sets it back to
        // null even after a failure.
        TarvikVideoPlayer.Open = hasDecoder ? Engine.Desktop.FilmPlayer.Open : null;
        try
        {
            EnterAt(lastStep, Village, 96, 90, level: 40);
            TalkTo(fay, UIName.POPUP_MESSAGE_NPC_MAIN);
            // The talk has three pages, and each needs its own key press with a pause before the
            // next.
            for (var page = 0; page < 3; page++)
            {
                Press(Engine.Key.E);
                Pass(0.5f);
            }
            Until(() => Manager.IsCompleteQuest(lastStep));
        }
        finally
        {
            TarvikVideoPlayer.Open = null;
        }
    }

    [Fact]
    public void Kills_out_of_the_heros_sight_count_on_the_quest_card()
    {
        EnterAt(SlimeHunt, Meadow, 20, 200);
        Stage.EmptyZone();
        Stage.Bot("Companion");
        Stage.Companion("Companion");
        var zone = Player.Zone;
        var fight = Stage.Server.Fight;
        var mate = Stage.Named("Companion");
        Stage.Run(() => fight.Slay(zone.Spawn(Slime, mate.Position, 0), mate));
        // This slime dies 130 units from the hero's start, while the companion's dies beside the
        // companion. Both must reach the card, which gives 2 of 6.
        Stage.Run(() => fight.Slay(zone.Spawn(Slime, zone.Ground.Nearest(new(150, 0, 200))!.Value, 0), Player.Actor));
        Until(() => Sees("(2/6)"));
        AssertCountsAgree();
    }

    /// <summary>
    /// The first two rows hold the same quests in reverse order, so the result must not depend on
    /// which one is listed first.
    /// </summary>
    [Theory]
    [InlineData(10013, 40013)]
    [InlineData(40013, 10013)]
    [InlineData(40023, 10283)]
    public void An_NPC_of_two_quests_has_a_talk_for_each(params int[] questIds)
    {
        const int ayla = 2011;
        Enter(new Hero { ZoneId = Village, At = new(76, 120), Level = 45, Prepare = saved => saved.Quests = [.. questIds.Select(static id => new Quest { questId = id })] });
        for (var talks = 1; talks <= 2; talks++)
        {
            TalkTo(ayla, UIName.POPUP_MESSAGE_NPC_MAIN);
            Pass(1);
            Click("PopUpMessageNpcMain/btn_skip");
            // Each talk may finish only one quest: exactly one is done after the first talk and
            // two after the second.
            Until(() => questIds.Count(IsDone) == talks, 5);
            Pass(3);
            if (UIManager.IsShown<PopupHudQuestComplete>())
                Click("btn_quest_reward_ok");
            Pass(2);
            if (Stage.Tutorial != null)
                Stage.Tutorial!.Skip();
        }

        // A quest that the client no longer holds counts as done, because a claimed story quest is
        // replaced by its successor.
        static bool IsDone(int questId) => Manager.GetQuest(questId) is not { } quest || quest.IsCompletedQuest();
    }

    [Theory]
    [InlineData(10203)]
    [InlineData(10213)]
    public void The_dungeon_keeper_gives_a_reward_without_opening_the_dungeon_popup(int questId)
    {
        const int tombKeeper = 2017;
        EnterAt(questId, Forest, 206, 375, level: 31);
        TalkTo(tombKeeper, UIName.POPUP_MESSAGE_NPC_MAIN);
        Pass(1);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => UIManager.IsShown<PopupHudQuestComplete>());
        Click("btn_quest_reward_ok");
        Until(() => Manager.GetQuest(questId) is null);
        // The pause gives a wrongly opened popup time to appear before its absence is checked.
        Pass(3);
        Assert.False(UIManager.IsShown<PopupDungeonEnter>());
    }

    [Fact]
    public void A_pending_quest_reward_is_paid_once_despite_a_lost_connection()
    {
        EnterAt(10013, Village, 76, 120, level: 2, isCompleted: 2);
        var before = Purse;
        Assert.True(UIManager.IsShown<PopupHudQuestComplete>());
        // Showing the popup must not claim the reward yet; otherwise the purse read above would
        // not be the amount before payment.
        Assert.Empty(Sent<CS_QuestReward>());
        Reconnect(); // closes the popup, and closing it claims the reward
        Until(() => Manager.GetQuest(10014) is not null);
        var paid = Purse - before;
        Assert.True(paid > 0);
        // One claim and no completion message: the quest was already complete when the hero
        // entered.
        Assert.Equal((1, 0), (Sent<CS_QuestReward>().Count, Sent<CS_QuestComplete>().Count));
        AssertCountsAgree();

        // Claims the same reward again behind the UI's back. The purse is compared after a new
        // login, so it is the server's saved value that must be unchanged.
        Send(new CS_QuestReward { questId = 10013 });
        LogInAnew();
        Assert.False(UIManager.IsShown<PopupHudQuestComplete>());
        Assert.Equal(before + paid, Purse);
    }

    [Fact]
    public void The_steps_of_an_instance_go_on_after_a_lost_connection()
    {
        Enter(new Hero { ZoneId = 6, Level = 30 });
        Until(() => Tracked is [50021]);
        Stage.Hunt(1031, 9);
        // Two kills before the cut leave step 50022 open, and two more after it finish the step.
        Stage.Hunt(1034, 2);
        CutLine();
        Assert.Equal([50022], Tracked);
        Stage.Hunt(1034, 2);
        Until(() => Tracked is [50023]);
        // Gold arrives only if the server has reached the last step too.
        var before = Purse;
        Stage.Hunt(1038);
        Assert.True(Purse - before > 0);
    }

    /// <summary>Orcs that join the fight with the wolves don't respawn, so their kills must count before the orcs' step.</summary>
    [Fact]
    public void Monsters_of_the_lair_count_for_its_quests_in_any_order()
    {
        Enter(new Hero { ZoneId = 5, Level = 38 });
        Until(() => Tracked is [50031, 50032, 50033]);
        // Two orcs die before the wolves' step is done. After the five wolves only three more orcs
        // are needed, so the early two count towards a total of five.
        Stage.Hunt(1043, 2);
        Stage.Hunt(1042, 5);
        Until(() => Tracked is [50032, 50033]);
        Stage.Hunt(1043, 3);
        Until(() => Tracked is [50033]);
    }

    [Fact]
    public void A_quest_completed_before_a_disconnection_on_a_journey_stays_completed()
    {
        EnterAt(SlimeHunt, Meadow, 20, 200);
        // The connection goes deaf when the client reports its spawn, so this is set before the
        // journey starts. The quest then finishes on the server while the client cannot hear of
        // it, and only the reconnect can tell it. Hearing is restored after the cut so that the
        // new connection works.
        Pipe.DeafFrom = typeof(CS_ZoneMySpawnInfo);
        Stage.Run(() => Stage.Server.Travel.To(Player, Place.AtSpawner(Village)));
        Until(() => Pipe.IsDeaf);
        Stage.FinishQuest(SlimeHunt);
        Pipe.Cut();
        Pipe.IsDeaf = false;
        Click("box_ok");
        Until(() => Stage.IsPlaying && Tracked is [10023]);
        AssertCountsAgree();
    }

    [Fact]
    public void The_cutscene_of_a_completed_quest_is_not_played_again()
    {
        // The saved quest is already completed, so the next step must follow and no cutscene event
        // may be set up for it.
        Enter(new Hero { Level = 5, Prepare = saved => saved.Quests = [new Quest { questId = 10063, isCompleted = 2, progressCount = 1 }] });
        Until(() => Tracked is [10064]);
        Assert.Null(Manager.GetQuestEvent<BehaviourQuestEvent>(10063));
    }

    [Fact]
    public void A_full_bag_sends_the_storys_reward_by_mail_but_holds_back_a_daily_one()
    {
        const int bonusOfTheDay = 30001;
        EnterAt(10013, Village, 76, 120, isCompleted: 2);
        // The bag is filled while the story reward is still unclaimed and before the daily quest
        // finishes, so both rewards meet a full bag.
        Stage.FillBag();
        Stage.FinishQuest(bonusOfTheDay);
        Click("btn_quest_reward_ok");
        Until(() => Manager.GetQuest(10014) is not null);
        Assert.NotEmpty(Player.Character.Letters);
        // The claim is sent directly, and the reward must remain unclaimed on the server, so the
        // player can still collect it later.
        Send(new CS_QuestReward { questId = bonusOfTheDay });
        Assert.False(Player.FindQuest(bonusOfTheDay)!.IsGetReward());
    }

    [Fact]
    public void An_item_for_the_awakening_fits_into_a_full_bag_and_counts()
    {
        const int thirdStar = 40031, rubbing = 1903;
        EnterAt(thirdStar, Tombs, 120, 166, level: 42);
        Stage.FillBag();
        Stage.Give(rubbing);
        Assert.Equal(1, Manager.GetQuest(thirdStar)!.progressCount);
        AssertCountsAgree();
    }

    [Fact]
    public void Dying_in_the_ambush_quest_restarts_it_but_not_the_previous_quest()
    {
        EnterAt(10073, Meadow, 20, 200);
        Stage.EmptyZone();
        Stage.Fall();
        Until(() => Sees("UI_QuestPopup_Fail"));
        // After the death the client lists the quest again but does not subscribe to it yet. That
        // happens only once the hero respawns, so the two states are checked separately.
        Assert.Equal([10073], Manager.GetQuestsFromCategory(eQuestCategory.Epic).Select(quest => quest.questId));
        Assert.Null(Manager.GetSubcribeQuest(10073));

        Send(new CS_ZoneReSpawn());
        Until(() => Manager.GetSubcribeQuest(10073) is not null);
        Assert.Equal([10073], Tracked);
        AssertCountsAgree();
    }

    [Fact]
    public void A_monster_keeps_its_quest_marker_while_any_quest_needs_it()
    {
        EnterAt(SlimeHunt, Meadow, 20, 200);
        Stage.EmptyZone();
        Stage.GiveQuest(WantedSlimes);
        var slime = Stage.Spawn(Slime, 0, 30);
        Until(() => Zone.FindCharacterByZid(slime.Id) != null);
        var behavior = Shown(slime).GetZoneCharacterBehavior()!;

        Stage.FinishQuest(SlimeHunt);
        Pass(1);
        // The slime was marked for two quests. When the first finishes, the marker must point to
        // the other one, and it may be cleared only after both are done.
        Assert.Equal(WantedSlimes, behavior.questID);
        Stage.FinishQuest(WantedSlimes);
        Pass(1);
        Assert.True(behavior.IsNullQuest());
    }

    [Fact]
    public void The_server_advances_the_quest_steps_of_the_tutorial_zone_by_itself()
    {
        Enter(new Hero { ZoneId = TutorialZone, At = new(58, 27) });
        Until(() => Tracked is [50011]);
        TalkTo(2011, UIName.POPUP_MESSAGE_NPC_MAIN);
        Click("PopUpMessageNpcMain/btn_skip");
        Until(() => Tracked is [50012]);
        Stage.Hunt(Slime, 2);
        Until(() => Sees("(2/3)"));
        Reconnect();
        // The two kills before the reconnect and this one make the three that the step needs.
        Stage.Hunt(Slime);
        Until(() => Tracked is [50013]);
        Stage.Give(1310, 4);
        Until(() => Tracked is [50014]);
        Stage.Hunt(1002);
        Until(() => Tracked is [50015]);
        var before = Purse;
        Play(Stage.Travel(TutorialZone, 60, 104));
        Until(() => Tracked is []);
        Assert.True(Purse > before);
        // The client has sent neither a completion nor a claim, yet all steps advanced and the
        // purse grew, so the server did both itself.
        Assert.Equal((0, 0), (Sent<CS_QuestComplete>().Count, Sent<CS_QuestReward>().Count));

        Play(Stage.Travel(Village));
        Until(() => Tracked is [10011]);
        Assert.Empty(Manager.GetQuestsFromCategory(eQuestCategory.Instance));
        // A new hero must begin at the first tutorial step, although another hero has just
        // finished the tutorial.
        LogInAnew(new Hero { Name = "Second", ZoneId = TutorialZone, At = new(58, 27) });
        Until(() => Tracked is [50011]);
    }

    [Fact]
    public void The_awakening_opens_at_its_level_and_its_last_reward_awakens_the_hero()
    {
        EnterAt(10011, Village, 76, 120, level: 29);
        // Going from level 29 to 40 adds the awakening's first quest beside the story quest. The
        // test then jumps to the last one instead of playing all steps.
        Stage.Level(40);
        Until(() => Tracked is [10011, 40011]);
        Stage.GiveQuest(40043);
        Stage.FinishQuest(40043);
        Click("btn_quest_reward_ok");
        Until(() => Manager.GetQuest(40043)!.IsGetReward());
        Assert.Equal((11, 11), (Player.Character.Info.characterId, Me.GetCharacterAi().charId));
        Pass(1);
        AssertBothSidesAgree();
        LogInAnew();
        // The last quest stays in the list after its reward, and the new login must not open the
        // chain again from 40011.
        Assert.Equal([40043], Manager.GetQuestsFromCategory(eQuestCategory.Event).Select(quest => quest.questId));
    }

    [Theory]
    [InlineData("falls")]
    [InlineData("is thrown out of the game")]
    public void Dying_or_quitting_at_the_end_of_the_tutorial_leads_to_the_village(string why)
    {
        var last = new Quest { questId = 50015 };
        // Saving only the last step starts the hero at the end of the tutorial. It is set up with
        // its table row here because the test builds it by hand.
        last.SetupQuest(ServerTables.All.GetQuestData(last.questId)!);
        Enter(new Hero { ZoneId = TutorialZone, Prepare = saved => saved.TutorialSteps = [last] });
        Play(Stage.Travel(TutorialZone, 60, 100));
        Until(() => Sees("Hill_Done"));
        if (why == "falls")
        {
            Stage.Fall();
            Click("btn_restartstartpoint");
        }
        else
        {
            LogInAnew(isKilled: true, new Hero { ZoneId = 0 });
        }
        // Both ways out must meet the same end: the hero is in the village, alive on both sides,
        // with the story's first quest.
        Until(() => Stage.IsPlaying && Player.Zone.Id == Village && Tracked is [10011]);
        Assert.False(Me.GetCharacterAi().IsDead());
        Assert.False(Player.Actor.IsDead);
    }

    [Fact]
    public void A_quest_area_can_be_entered_again_after_the_server_rejected_the_first_visit()
    {
        const int toTheHunters = 10112;
        EnterAt(SlimeHunt, Forest, 22, 200, level: 40);
        // Moves the hero only on the server, 48 units away from where the client shows him. The
        // client therefore reports the area as reached and the server refuses.
        Stage.Run(() => Player.Actor.Shift(new(70, 0, 200)));
        Stage.GiveQuest(toTheHunters);
        Until(() => Sees("Result_TriggerAreaNotHit"));
        Pass(3);
        // While the hero stays in the area the client must not repeat the refused report. Only
        // leaving it and coming back, as below, may send another.
        Assert.Single(Sent<CS_QuestComplete>());
        Play(Stage.Travel(Forest, 70, 200));
        Pass(1);
        Play(Stage.Travel(Forest, 22, 200));
        // The quest counts as reached whether it is still listed as completed or has already been
        // replaced.
        Until(() => Player.FindQuest(toTheHunters) is null or { isCompleted: > 0 }, 5);
    }

    [Theory]
    [InlineData(eQuestType.GetQuestItem)]
    [InlineData(eQuestType.Collection)]
    public void Quest_objects_can_be_gathered_during_their_quest(eQuestType type)
    {
        // The type is changed in the client's quest table before the hero enters, because the
        // quest takes its data from there on entry; the assertion after entering confirms that it
        // did.
        Manager.GetQuestData(40031)!.questType = type;
        EnterAt(40031, Meadow, 20, 200, level: 36);
        Assert.Equal(type, Manager.GetQuest(40031)!.questData.questType);
        Stage.EmptyZone();
        var tablet = Stage.Spawn(3004);
        Until(() => Zone.FindCharacterByZid(tablet.Id) != null);
        ZonePlayer.Instance.Pick(Shown(tablet), isAuto: false, isInteraction: true);
        Until(() => Sees("(1/5)"));
        AssertCountsAgree();
    }
}
