/*
 * Plays a hero through the quest journal, the wanted boards, the guides that lead to them, and the
 * daily and weekly bonuses. A test typically enters at a given story quest and position, changes
 * quests through Stage, and then presses what the interface shows. Open switches the journal to a
 * tab, Listed reads the cards in view, and TakeFirstPoster goes from a board to the accept button.
 * Results are checked both on the cards and in the client's quest manager. Waits between the steps
 * matter, because lists, popups and server replies need frames to arrive.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class JournalTests : QuestGame
{
    /// <summary>
    /// Martha is the character id of a wanted board in the village. The others are quest ids:
    /// WantedSlimes is taken at her board, and Guide leads the hero back to it.
    /// </summary>
    const int Martha = 2018, WantedSlimes = 20011, Guide = 29001, CoinsForTheFountain = 30020;

    static WindowQuest Open(WindowQuest.TabViewID tab)
    {
        var journal = UIManager.Open<WindowQuest>()!;
        journal.ShowTabView(tab);
        return journal;
    }

    /// <summary>
    /// Skips hidden cards and sorts by sibling index, so that element 0 is the first card of its
    /// list. The index counts within a parent, so cards from different parents would be mixed.
    /// </summary>
    static List<T> Listed<T>() where T : UICard => [.. Scenes.FindAll<T>().Where(card => card.IsActiveAndEnabled).OrderBy(card => card.Transform.SiblingIndex)];

    /// <summary>
    /// Talks to the board, checks that the posters name a target area, and presses the first accept
    /// button. What follows depends on the quest: a new one asks for confirmation, which the caller
    /// must answer, while a completed one opens PopupWantedResult.
    /// </summary>
    void TakeFirstPoster(int board)
    {
        TalkTo(board, UIName.POPUP_WANTED);
        Pass(0.5f);
        Assert.DoesNotContain(Listed<ListCardWantedMonster>(), static poster => poster.GetLabel("label_targetArea") is null or "");
        Press(UIManager.Find<PopupWanted>()!.FindFirstWantedCardAcceptQuestBtnUIEventObj()!.Object);
        Frames(3);
    }

    [Fact]
    public void Quests_to_spend_gold_reward_less_gold_than_they_cost()
    {
        // The "or" belongs to the pattern on questType, so rows of both types must also be
        // LevelQuestData.
        var errands = ServerTables.All.loaderQuest.GetQuestDatas()
            .Where(static row => row is LevelQuestData && row.questType is eQuestType.UseGold or eQuestType.FountainCoinThrow).ToList();
        // A fixed count keeps the check below from passing on an empty list.
        Assert.Equal(3, errands.Count);
        Assert.All(errands, row =>
        {
            var gold = Goods.Reward(1, row.rewardGroupId).Where(static piece => piece.itemId == ServerTables.Constants.goldItemId).Sum(static piece => piece.count);
            // UseGold counts the gold itself, so a unit costs 1; the fountain counts throws, which
            // cost the configured amount.
            var price = row.questType == eQuestType.UseGold ? 1 : ServerTables.All.loaderFountain.configConstant!.fountainCoinThrowGoldAmount;
            // The bound is one below the cost: 3 throws at 100 gold would allow a reward of at
            // most 299.
            Assert.InRange(gold, 0, row.completeValue * price - 1);
        });
    }

    [Fact]
    public void The_story_tab_lists_the_quests_reached_and_expands_the_latest()
    {
        EnterAt(10143, Village, 100, 90, level: 14);
        var journal = Open(WindowQuest.TabViewID.MainQuestEpic);
        Pass(0.5f);
        var quests = Listed<ListCardQuestMain>();
        // The latest quest comes first, so the numbers run from 14 down to 1.
        Assert.Equal(Enumerable.Range(1, 14).Reverse(), quests.Select(card => card.questNumber));
        Assert.Equal([10142, 10143, 10144, 10145], Listed<ListCardQuestMainSub>().Select(card => card.questData!.questId));
        // The hero entered at 10143, so of the four steps 10142 to 10145 one is done. The text is
        // split over two labels.
        Assert.Equal(("(1", "/4)"), (quests[0].GetLabel("foldout_progress_num"), quests[0].GetLabel("foldout_progress_numMax")));

        Press(quests[1].Object);
        // Opening quest 13 folds quest 14, because the steps of 13 are now the sole ones listed.
        // Step ids may have gaps, as 10133 shows.
        Assert.Equal([10132, 10134, 10135], Listed<ListCardQuestMainSub>().Select(card => card.questData!.questId));
        Assert.True(journal.GetVisible("mainQuest_info_state_complete"));

        var list = journal.GetUIEventObjectMust<Grid>("mainQuest_questList_grid").GetInParents<ScrollView>()!;
        // Scrolled to the end first, so that a change of height after the second press on quest 13
        // could leave the view outside its content. After the wait, nothing may need to be moved
        // back.
        list.SetDragAmount(0, 1, updateScrollbars: true);
        Press(quests[1].Object);
        Pass(1);
        Assert.False(list.RestrictWithinBounds(true));

        journal.ShowTabView(WindowQuest.TabViewID.MainQuestEvent);
        Frames(2);
        // The tab without quests reuses this scroll view; a bar size of 1 means that the content
        // fits completely.
        Assert.Equal(1, list.VerticalScrollBar!.BarSize);
        Assert.Empty(Listed<ListCardQuestMain>());
        Assert.False(journal.GetVisible("mainQuest_questInfoFrame"));
    }

    [Fact]
    public void An_awakening_quest_is_listed_once_its_first_step_is_completed()
    {
        const int courage = 40011;
        EnterAt(10281, Village, 100, 90, level: 31);
        Stage.GiveQuest(courage + 1);
        Open(WindowQuest.TabViewID.MainQuestEvent);
        Pass(0.5f);
        // The list shows the running step 40012, not the step 40011 before it.
        Assert.Equal([courage + 1], Listed<ListCardQuestMainSub>().Select(card => card.questData!.questId));
    }

    [Fact]
    public void The_daily_list_omits_forbidden_quests_and_keeps_its_scroll_position()
    {
        EnterAt(10011, Village, 100, 90, level: 25);
        var journal = Open(WindowQuest.TabViewID.DailyQuest);
        Pass(0.5f);
        Assert.DoesNotContain(Listed<ListCardQuestDaily>(), card => card.quest!.questId == CoinsForTheFountain);
        var scroll = journal.GetUIEventObjectMust<Grid>("grd_tab_daily").GetInParents<ScrollView>()!;
        // Tries the list both at its top and scrolled down by one cell, since a refresh that jumps
        // to the top would go unnoticed at cell 0.
        foreach (var cell in (int[])[0, 1])
        {
            Assert.Equal(cell, scroll.SetBeginGridCellForShow(cell));
            var before = Listed<ListCardQuestDaily>()[0].Transform.Position;
            journal.UpdateQuestsForce();
            Pass(0.5f);
            // Half a unit of the list's own scale is tolerated; multiplying by the world scale
            // makes it comparable with world positions.
            Assert.InRange((Listed<ListCardQuestDaily>()[0].Transform.Position - before).Length(), 0, 0.5f * scroll.Transform.WorldScale.X);
        }
    }

    [Fact]
    public void A_quest_completed_in_the_adult_edition_can_be_claimed_in_the_other()
    {
        EnterAt(10011, Village, 100, 90, level: 25);
        // Completes the quest that the daily list normally omits; the new login then makes the
        // client load it in its completed state.
        Stage.FinishQuest(CoinsForTheFountain);
        LogInAnew();
        Open(WindowQuest.TabViewID.DailyQuest);
        Pass(0.5f);
        var errand = Listed<ListCardQuestDaily>().Single(card => card.quest!.questId == CoinsForTheFountain);
        Press(errand.GetUIEventObjectMust<Widget>("btn_receiveitem").Object);
        Pass(0.5f);
        Assert.True(Manager.GetQuest(CoinsForTheFountain)!.IsGetReward());
        // Once its reward is taken, the quest is omitted again.
        Assert.DoesNotContain(Listed<ListCardQuestDaily>(), card => card.quest!.questId == CoinsForTheFountain);
    }

    [Fact]
    public void A_wanted_quest_can_be_abandoned_accepted_again_and_claimed_at_its_board()
    {
        EnterAt(10011, Village, 108, 111);
        TakeFirstPoster(Martha);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => Tracked.Contains(WantedSlimes));
        // Two kills of eight, so that "(0/8)" after accepting again proves that abandoning
        // discarded the progress.
        Stage.Hunt(Slime, 2);

        Open(WindowQuest.TabViewID.Wanted);
        Assert.DoesNotContain(Listed<ListCardQuestWantedSub>(), card => card.GetVisible("staticLabel_actionBtn_moveable"));
        Click("staticLabel_actionBtn_cancel");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => Manager.GetQuest(WantedSlimes)!.IsZoneQuestNotRunningState());
        UIManager.Hide<WindowQuest>();
        TakeFirstPoster(Martha);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => Sees("(0/8)"));

        Play(Stage.Travel(Meadow));
        Stage.EmptyZone();
        Stage.Hunt(Slime, 8);
        // Completing the hunt brings up the guide quest, which is gone again once the hero has
        // arrived in the village.
        Until(() => Tracked.Contains(Guide));
        Stage.Give(Gold, 100);
        Open(WindowQuest.TabViewID.Wanted);
        Click("staticLabel_actionBtn_moveable");
        Assert.EndsWith($"\n{Localization.Get("NPC_2018")}, {Localization.Get(ZoneUtil.GetZoneNameKey(Village))}", UIManager.Find<PopUpPrice>()!.GetLabel("la_msg2"));
        Click("PopUpPrice/bt_Ok2");
        Until(() => Stage.IsPlaying && Player.Zone.Id == Village && Manager.GetQuest(Guide) is null);

        // Read after the teleport, so that its price cannot hide the gold of the reward.
        var before = Purse;
        TakeFirstPoster(Martha);
        Click("PopupWantedResult/btn_ok");
        Assert.True(Purse > before);
        // After the claim the quest is back in its not running state, as it was after being
        // abandoned.
        Assert.True(Manager.GetQuest(WantedSlimes)!.IsZoneQuestNotRunningState());
        AssertCountsAgree();
    }

    /// <summary>
    /// The rows cover a start near the board, one farther away in the same zone, and one in another
    /// zone; the last two must offer a teleport.
    /// </summary>
    [Theory]
    [InlineData(Village, 108, 100, false)]
    [InlineData(Village, 108, 60, true)]
    [InlineData(Meadow, 30, 198, true)]
    public void The_guide_to_a_quest_board_leads_there_on_foot_or_by_teleport(short zone, float x, float z, bool isTeleport)
    {
        EnterAt(WantedSlimes, zone, x, z);
        Stage.FinishQuest(WantedSlimes);
        TapCard(Guide);
        if (isTeleport)
        {
            Stage.Give(Gold, 1000);
            Click("btn_teleport");
        }
        // The guide quest vanishing signals the arrival; the board must also have appeared before
        // its position can be read.
        Until(() => Stage.IsPlaying && Manager.GetQuest(Guide) is null && Zone.FindCharacterByCharId(Martha) != null);
        Assert.InRange(Me.Transform.Position.Distance2D(Zone.FindCharacterByCharId(Martha)!.Transform.Position), 0, 10);
    }

    [Fact]
    public void The_reward_of_a_wanted_quest_waits_until_the_bag_has_room()
    {
        EnterAt(WantedSlimes, Village, 108, 111);
        Stage.FinishQuest(WantedSlimes);
        Stage.FillBag();
        TakeFirstPoster(Martha);
        Pass(1);
        // With a full bag, neither the posters nor the result may open, so the reward stays
        // unclaimed.
        Assert.True(UIManager.Shown<PopupWanted>() == null);
        Assert.True(UIManager.Shown<PopupWantedResult>() == null);

        // Taking one item away makes room, and the same steps now lead to the result.
        Stage.Take(Tunic);
        TakeFirstPoster(Martha);
        Pass(1);
        Assert.True(UIManager.Shown<PopupWanted>() == null);
        Assert.True(UIManager.Shown<PopupWantedResult>() != null);
    }

    [Fact]
    public void Other_quest_boards_show_a_marker_except_while_a_wanted_quest_is_accepted()
    {
        const int boardOfWolves = 2061, boardOfGoblins = 2062, wantedWolves = 20031;
        EnterAt(10011, Meadow, 14, 200);
        Until(() => MarkOf(boardOfGoblins) == ZoneCharacterBehavior_RepeatQuestNPC.MarkState.PossibleGetQuest);
        AcceptWolves();
        Open(WindowQuest.TabViewID.Wanted);
        Click("staticLabel_actionBtn_cancel");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => Manager.GetQuest(wantedWolves)!.IsZoneQuestNotRunningState());
        UIManager.Hide<WindowQuest>();
        // Abandoning the wolves must bring the other board's marker back.
        Assert.Equal(ZoneCharacterBehavior_RepeatQuestNPC.MarkState.PossibleGetQuest, MarkOf(boardOfGoblins));

        AcceptWolves();
        Stage.FinishQuest(wantedWolves);
        TakeFirstPoster(boardOfWolves);
        Click("PopupWantedResult/btn_ok");
        // Opening this board's posters also shows that it accepts visitors again after the claim.
        TalkTo(boardOfGoblins, UIName.POPUP_WANTED);
        Assert.Equal(ZoneCharacterBehavior_RepeatQuestNPC.MarkState.PossibleGetQuest, MarkOf(boardOfGoblins));

        // Takes the wolf quest and checks both boards: its own shows progress, while the other
        // loses its marker.
        void AcceptWolves()
        {
            TakeFirstPoster(boardOfWolves);
            Answer(PopUpMessageBox.ePopupResult.Ok);
            Until(() => MarkOf(boardOfWolves) == ZoneCharacterBehavior_RepeatQuestNPC.MarkState.ProgressingQuest);
            Assert.Equal(ZoneCharacterBehavior_RepeatQuestNPC.MarkState.None, MarkOf(boardOfGoblins));
        }

        // Gives null if the board is not in view or has another behavior, so a missing board
        // cannot pass for one with the marker None.
        static ZoneCharacterBehavior_RepeatQuestNPC.MarkState? MarkOf(int board) =>
            Zone.FindCharacterByCharId(board) is { } shown ? (shown.GetZoneCharacterBehavior()!.GetBehavior() as ZoneCharacterBehavior_RepeatQuestNPC)?._markState : null;
    }

    [Fact]
    public void Every_quest_board_stands_at_the_destination_of_its_guide()
    {
        EnterAt(10011, Village, 100, 90, level: 25);
        Stage.Give(Gold, 10_000);
        foreach (var board in DataManager.Instance.loaderQuestZone.zoneDataObject!.Where(row => row.questCategory == eQuestCategory.Zone).GroupBy(row => row.acceptNpc))
        {
            // A board's quests must share one zone and area, because the teleport below uses just
            // the first of them.
            Assert.Single(board.DistinctBy(row => (row.categoryZoneID, row.categoryAreaID)));
            var guide = DataManager.Instance.loaderQuest.GetZoneGuideQuest(board.Key)!;
            Stage.GiveQuest(guide.questId);
            // Sent directly, without the journal, so the test concerns the destination and not the
            // buttons.
            Send(new CS_QuestTeleport { questId = board.First().questId });
            Until(() => Stage.IsPlaying && Manager.GetQuest(guide.questId) is null && Zone.FindCharacterByCharId(board.Key) != null);
            Assert.InRange(Zone.FindCharacterByCharId(board.Key)!.Transform.Position.Distance2D(Me.Transform.Position), 0, 4);
        }
    }

    [Fact]
    public void The_journal_sells_no_teleport_to_the_board_beside_the_hero()
    {
        EnterAt(10011, Village, 108, 111);
        Stage.Give(Gold, 100);
        Open(WindowQuest.TabViewID.Wanted);
        Press(Listed<ListCardQuestWanted>()[0].Object);
        Frames(5);
        Press(Listed<ListCardQuestWantedSub>()[0].GetUIEventObject("staticLabel_actionBtn_moveable")!.Object);
        Frames(3);
        var before = Purse;
        Click("PopUpPrice/bt_Ok2");
        Frames(20);
        // The price popup still opens; it is the confirmation that is refused, with a message and
        // without taking gold.
        Assert.Equal((before, Localization.Get("Result_InvalidFreeTeleportZoneId")), (Purse, ToastMessage));
    }

    [Fact]
    public void UIZoneQuestWindow_shows_progress_and_can_abandon_and_accept_a_quest()
    {
        EnterAt(10022, Village, 100, 90);
        // The window is built by hand under the widget panel instead of being opened through
        // UIManager.
        var list = UI.CreateUIObject("Quest/UIZoneQuestWindow", UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Transform)!.GetComponent<UIZoneQuestWindow>()!;
        list.Show();
        list.OnQuestSelectFromMissionId(10022);
        Assert.Equal(("(0/6)", Manager.GetQuests().Length), (list.uiInfoQuestCompleteValue1.Text, UIVYRBase.GetCards(list.uiQuestGrid).Count));
        // Cancelling ends the subscription but keeps the quest selected, so that accepting can
        // restore it.
        list.OnCancelButton();
        Assert.Null(Manager.GetSubcribeQuest(10022));
        list.OnAcceptButton();
        Assert.NotNull(Manager.GetSubcribeQuest(10022));
    }

    [Fact]
    public void A_circular_quest_chain_has_no_previous_quest()
    {
        Enter();
        var first = Manager.GetQuestData(20041)!;
        var second = Manager.GetQuestData(20042)!;
        // Makes 20041 follow 20042 and so closes the circle; the search for an earlier quest has
        // to end with null instead of running round.
        first.SetPrevQuestId(second.questId);
        var earlier = Manager.GetPreviousQuestData(second, eQuestCategory.Epic);
        // Undone before the assertion, so that a failure leaves no circular chain behind.
        first.SetPrevQuestId(0);
        Assert.Null(earlier);
    }

    [Fact]
    public void The_daily_bonus_shows_its_raid_points()
    {
        // This is the item id of the points, not their amount, which is the "100" on the label.
        const int raidPoints = 7;
        EnterAt(10011, Village, 100, 90);
        var bonus = Open(WindowQuest.TabViewID.DailyQuest).GetUIEventObject("daily_rewarditem")!.Object.GetInChildren<CardItem>()!;
        Assert.Equal((raidPoints, "100"), (bonus.itemData!.itemId, bonus.GetLabel(CardItem.LabelCountUIEventKey)));
    }

    [Fact]
    public void The_weekly_bonus_can_be_claimed_if_progress_exceeds_the_target()
    {
        EnterAt(10011, Village, 100, 90);
        // Set in the client beyond the target. The reward must still be offered, and the label
        // shows 6 instead of 8.
        Manager.GetQuest(35001)!.SetProgressCount(8);
        var journal = Open(WindowQuest.TabViewID.WeekQuest);
        Assert.True(journal.GetVisible("weekly_topframe_state_reward"));
        Assert.Equal("( 6", journal.GetLabel("weekly_topframe_state_reward_num"));
    }

    [Fact]
    public void A_refused_wanted_quest_says_why()
    {
        EnterAt(10011, Village, 108, 111);
        // Feeds the client a refusal without any request before it, since the message depends on
        // the result code alone.
        Receive(new SC_QuestAdd { result = eCommonResult.AlreadyGainZoneQuest });
        Assert.True(Sees(DataManager.Instance.GetPacketMsgLocalKeyByPacketID((int)eCommonResult.AlreadyGainZoneQuest)!));
    }

    [Theory]
    [InlineData(WindowQuest.TabViewID.DailyQuest, 30001, "btn_receiveitem", "daily_btn_receiveitem", 1)]
    [InlineData(WindowQuest.TabViewID.WeekQuest, 35001, "btn_rewarditem", "weekly_topframe_state_reward_getitem_btn", 7)]
    public void Claimed_daily_and_weekly_quests_earn_a_bonus_and_reset_in_the_next_period(WindowQuest.TabViewID tab, int bonus, string claim, string claimBonus, int days)
    {
        EnterAt(10011, Village, 100, 90);
        Open(tab);
        // Covers six quests whose ids start 10 above the bonus: 30011 to 30016 for the daily one,
        // 35011 to 35016 for the weekly one.
        for (var quest = bonus + 10; quest < bonus + 16; quest++)
        {
            // A quest may already be complete when its turn comes, and is then not finished again.
            if (!Player.FindQuest(quest)!.IsCompletedQuest())
                Stage.FinishQuest(quest);
            Pass(2.2f);
            Assert.True(AlarmManager.instance.HasQuestAlarmForBadge());
            // Several cards can carry this button, so the first one that can be pressed is taken.
            Press(ScreenQuery.Objects(claim).First(ScreenQuery.CanBePressed));
            Frames(4);
        }
        Click(claimBonus);
        Until(() => Manager.GetQuest(bonus)!.IsGetReward());
        AssertCountsAgree();

        // Moves the servers' clock by one or seven days to reach the next period, then waits until
        // the bonus is back at progress 0 and state 0.
        Stage.Run(() => Servers.Clock.Advance(TimeSpan.FromDays(days)));
        Until(() => Manager.GetQuest(bonus) is { progressCount: 0, state: 0 });
        AssertCountsAgree();
    }
}
