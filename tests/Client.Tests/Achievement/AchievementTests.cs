/*
 * Plays achievements through from progress to reward and checks that client and server agree.
 * Tests make progress on the server through Stage, wait until the client's alarm or card shows it,
 * then claim through the journal window with Open and Claim. Some then send the claim packet
 * directly, bypassing the window, to see how the server itself answers a repeated or early claim.
 * Results are read from the client's Manager and from Player.Character, and logging in anew shows
 * what was kept.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class AchievementTests : ItemGame
{
    /// <summary>Achievement ids. Saver begins a chain of three, for 100,000, a million and ten million gold; the others stand alone.</summary>
    const int Saver = 60071, FirstWeapon = 60211, StickyBoots = 60231;

    static AchievementManager Manager => AchievementManager.instance;
    static WindowQuest Journal => UIManager.Find<WindowQuest>()!;
    /// <summary>
    /// Through the tests an alarm stands for a completed step whose reward is unclaimed: it appears
    /// on completion and is gone after the claim.
    /// </summary>
    static bool HasAlarm(int id) => AlarmManager.instance.GetAlarm(AlarmManager.eAlarmType.AchievementReward).Exists(alarm => alarm.Id == id);
    /// <summary>
    /// Searches the cards now in the journal, so the window must exist. The result is null when the
    /// achievement is not listed, and cards without an achievement are skipped.
    /// </summary>
    static ListCardQuestAchieve? CardOf(int id) => Journal.Object.AllInChildren<ListCardQuestAchieve>().Find(card => card.achievement?.achievementId == id);

    static BadgeCard? SideBadge() => UIBadgeManager.Instance.GetBadgeCard(
        PopupMenuSide.GetCardMenuSide((int)WindowQuest.TabViewID.Achievement)!.GetUIEventObject<Engine.Widget>("wgt_badgeCard"));

    /// <summary>
    /// The tab buttons are named after the number of their group, so changing a value of
    /// eActivityGroup changes which button is pressed.
    /// </summary>
    void Open(eActivityGroup group)
    {
        UIManager.Open<WindowQuest>()!.ShowTabView(WindowQuest.TabViewID.Achievement);
        Pass(1);
        Click($"achievementTabView_btn_lefttab{(int)group}");
        Pass(1);
    }

    /// <summary>
    /// Needs the journal open on the group that lists the achievement. It only presses the button,
    /// so where a confirmation appears, nothing is sent until the test answers it.
    /// </summary>
    void Claim(int id)
    {
        Press(CardOf(id)!, "btn_get");
        Pass(1);
    }

    [Fact]
    public void A_claimed_achievement_step_passes_its_count_on_to_the_next_step()
    {
        Enter();
        // This is enough for the first step (100,000) and the second (1,000,000) but not the
        // third, so claiming the first leaves the second ready to claim at once.
        Stage.Give(Gold, 1_500_000);
        Until(() => Sees($"Achieve_{Saver}_Name") && HasAlarm(Saver));
        var record = Manager.GetAchievement(Saver)!;
        Open(eActivityGroup.Economy);
        Claim(Saver);
        // The client moves the same record on to the next id instead of creating a new one, which
        // is why record can still be read below.
        Assert.Same(record, Manager.GetAchievement(Saver + 1));
        Assert.True(HasAlarm(Saver + 1));
        Assert.False(HasAlarm(Saver));

        var gems = Goods.Count(Player, Gems);
        var count = record.progressCount;
        // The chain has moved on from this id, so the server refuses it as invalid, not as already
        // rewarded, and pays no gems.
        Send(new CS_AchievementReward { achievementId = Saver });
        Assert.True(Sees("Result_InvalidAchievement"));
        Assert.Equal(gems, Goods.Count(Player, Gems));
        Journal.Hide();
        Stage.Give(Gold, 7);
        Pass(1);
        Assert.Equal(count + 7, record.progressCount);

        LogInAnew();
        Assert.Equal(count + 7, Manager.GetAchievement(Saver + 1)!.progressCount);
        Assert.True(HasAlarm(Saver + 1));
        // Claiming this step leaves no activity record, whereas the collection achievement below
        // does add to the score.
        Assert.Null(Manager.GetAchievementActivity());
    }

    [Fact]
    public void Daily_quests_rewarded_by_mail_count_for_achievements()
    {
        const int DailyQuestsDone = 60021;
        Enter();
        Stage.Run(() => Array.ForEach([30011, 30012, 30013, 30014, 30015, 30016], id => Player.FindQuest(id)!.ForceCompleted()));
        // The quests are completed but not claimed, and passing into the next day is what brings
        // their rewards as letters.
        Stage.Run(() => Servers.Clock.Advance(TimeSpan.FromDays(1)));
        Pass(2);
        Assert.NotEmpty(Player.Character.Letters);
        var served = Player.Character.Achievements.Find(static achievement => achievement.achievementId == DailyQuestsDone)!;
        Assert.Equal((7, 7), (served.progressCount, Manager.GetAchievement(DailyQuestsDone)!.progressCount));
    }

    [Fact]
    public void Claiming_a_collection_achievement_asks_for_confirmation_and_works_once()
    {
        Enter();
        Stage.Give(Axe);
        Until(() => HasAlarm(FirstWeapon));
        Open(eActivityGroup.Collection);
        Claim(FirstWeapon);
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Pass(1);
        // Cancelling must stop the claim on the client, so no packet has left and the side menu
        // keeps its badge.
        Assert.Empty(Sent<CS_AchievementReward>());
        Assert.NotNull(SideBadge());
        Claim(FirstWeapon);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => CardOf(FirstWeapon)!.GetVisible("progress_complete"));
        Assert.True(Manager.GetAchievementActivity()!.score > 0);
        Assert.Null(UIBadgeManager.Instance.GetBadgeCard(Journal.GetUIEventObject<Engine.Widget>("achievementTabView_btn_lefttab7")));
        Assert.Null(SideBadge());
        // This achievement has no next step, so its record stays under the same id and the server
        // can tell that it was already rewarded.
        Send(new CS_AchievementReward { achievementId = FirstWeapon });
        Assert.True(Sees("Result_AlreadyGotReward"));
    }

    [Fact]
    public void Achievement_rank_rewards_are_claimed_one_by_one_in_order()
    {
        Enter(new Showcase.Hero { Prepare = saved => saved.Activity.score = 150 });
        Open(eActivityGroup.Task);
        // The score of 150 covers both ranks, yet rank 2 is refused while rank 1 is unclaimed.
        Send(new CS_AchievementActivityReward { rank = 2 });
        Assert.True(Sees("Result_NotCompleted"));
        for (var rank = 1; rank <= 2; rank++)
        {
            Click("achievement_btn_getReward");
            // The label shows the last claimed rank. Waiting for it keeps the second press from
            // coming before the first claim is answered.
            Until(() => Journal.GetLabel("achievement_lbl_level") == $"{rank}");
        }
        Assert.False(Journal.GetVisible("achievement_btn_getReward"));
        var gems = Goods.Count(Player, Gems);
        Send(new CS_AchievementActivityReward { rank = 2 });
        Assert.Equal(gems, Goods.Count(Player, Gems));
    }

    [Fact]
    public void A_secret_achievement_is_listed_only_after_it_is_completed()
    {
        Enter();
        Open(eActivityGroup.Feat);
        Assert.Null(CardOf(StickyBoots));
        // Reports 50 kills straight to the server's quest events, so nothing has to be fought.
        Stage.Run(() => Player.QuestEvents.Report(eQuestType.Hunt, 1006, 50));
        Until(() => CardOf(StickyBoots) != null);
        var gems = Goods.Count(Player, Gems);
        Claim(StickyBoots);
        Assert.True(Goods.Count(Player, Gems) > gems);
    }

    /// <summary>Players also get the title of an achievement that they claimed before its reward included one.</summary>
    [Fact]
    public void The_highest_title_from_claimed_achievements_is_active()
    {
        const int grizzek = 60171, varkhan = 60191, first = 60041;
        Enter(new Showcase.Hero
        {
            Prepare = saved => saved.Achievements.Add(new Achievement { questId = grizzek + 1, achievementId = grizzek + 1, defaultAchiId = grizzek }),
        });
        AssertTitle(2);
        Stage.Run(() => Player.QuestEvents.Report(eQuestType.Hunt, 1045));
        Until(() => HasAlarm(varkhan));
        // Completing the achievement is not enough: the title changes from 2 to 4 only with the
        // claim.
        AssertTitle(2);
        Open(eActivityGroup.Feat);
        Claim(varkhan);
        AssertTitle(4);
        Journal.Hide();
        Stage.Level(10);
        Until(() => HasAlarm(first));
        Open(eActivityGroup.Growth);
        Claim(first);
        // This claim comes later but must not replace the higher title 4.
        AssertTitle(4);
        LogInAnew();
        AssertTitle(4);
        // Players cannot choose their title, so a higher one must not be weaker in any stat.
        for (var title = 2; title <= 5; title++)
        {
            var powers = PowersOf(title);
            // A stat missing from the higher title counts as 0, so dropping a stat fails here just
            // as lowering it does.
            Assert.All(PowersOf(title - 1), power => Assert.True(powers.GetValueOrDefault(power.Key) >= power.Value, $"Title {title} gives less of {power.Key}"));
        }

        static Dictionary<int, int> PowersOf(int title) =>
            ServerTables.All.GetStatusEffect(7400 + title)!.unitList.ToDictionary(static unit => unit.value, static unit => unit.amount);

        // Checks the title on the server and on the client, and that exactly one title effect is
        // active. For title 4 that is effect 7404, so an effect left over from title 2 (7402)
        // would fail.
        void AssertTitle(int title)
        {
            Pass(1);
            int[] effects = [.. Me.GetCharacterAi().GetStatusEffectList().Select(static effect => effect.statusEffectId).Where(static id => id is > 7400 and < 7500)];
            Assert.Equal((title, title), (Player.Character.Info.titleId, Me.GetMyEquipedTitle()!.id));
            Assert.Equal([7400 + title], effects);
        }
    }

    [Fact]
    public void Riding_looting_enchanting_and_travel_advance_achievements()
    {
        const int rider = 60251, finder = 60261, brighter = 60281, tombs = 60291, shardAtFour = 6011104, shardScroll = 1205;
        Enter(new Showcase.Hero { Level = 30 });
        Stage.Give(Ore, 150);
        var horse = Stage.Give(Horse);
        Pass(1);
        Bags.EquipItem(Held(horse));
        Pass(1);
        // The button is pressed twice, but the expected count for rider is 1, so only one of the
        // presses may count as a ride.
        for (var ride = 0; ride < 2; ride++)
        {
            Until(() => ScreenQuery.Objects("btn_ride").Exists(ScreenQuery.CanBePressed));
            Click("btn_ride");
            Pass(4);
        }
        // One attempt may not succeed, so each try uses a new shard and scroll. Stopping at the
        // first alarm keeps the count at exactly 1; if all 60 tries fail, the checks below do.
        for (var attempt = 0; attempt < 60 && !HasAlarm(brighter); attempt++)
        {
            Send(new CS_Shard_Enchant { targetShard_mId = Stage.Give(shardAtFour)!.mId, scrollItem_mId = Stage.Give(shardScroll)!.mId });
            Pass(1);
        }
        Play(Stage.Travel(Tombs));
        Until(() => HasAlarm(tombs));
        // The 150 is the ore given above. The horse, shards and scrolls given later must not add
        // to it.
        foreach (var (id, count) in ((int, long)[])[(rider, 1), (finder, 150), (brighter, 1), (tombs, 1)])
        {
            Assert.Equal(count, Player.Character.Achievements.Find(step => step.achievementId == id)!.progressCount);
            Assert.Equal(count, Manager.GetAchievement(id)!.progressCount);
        }
    }
}
