/*
 * Plays story quests around a dragon's lair that must be paid for with raid points, and checks
 * that the story neither gets stuck nor demands a second fight. Most tests arrange quests and
 * kills through Stage, let the client react, and then compare the story step with what the server
 * has been sent or has saved. The order of kill and quest is what matters: a dragon beaten earlier
 * completes its step, while a chief of the fields must be hunted again.
 */
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The story sends the hero into a dungeon that costs raid points.</summary>
public sealed class LairOfTheStoryTests : DungeonGame
{
    const int BackFromTheAshPath = 10293, ToldOfTheLair = 10301, IntoTheLair = 10302, AfterTheDragon = 10303, LairPortal = 3023, Lair = 5;

    /// <summary>
    /// Finds the story quest by its type, so it follows the story from step to step. It expects one
    /// to be running.
    /// </summary>
    Quest StoryStep => Player.Character.Quests.Find(static quest => quest.questData is EpicQuestData)!;

    [Fact]
    public void What_the_story_has_given_opens_the_lair_that_it_leads_to()
    {
        EnterVillage(level: 38);
        // Looks up the last rewarded step before the lair instead of naming it, so the test still
        // holds if steps are added to the table.
        var before = ServerTables.All.loaderQuest.GetQuestDatas().OfType<EpicQuestData>().Where(static step => step.questId < IntoTheLair && step.rewardGroupId != 0).MaxBy(static step => step.questId)!;
        Stage.GiveQuest(before.questId);
        Stage.FinishQuest(before.questId);
        // Lets the story player act frame by frame until the quest is gone, which means that its
        // reward has been claimed.
        foreach (var _ in StoryPlayer.PlayUntil(() => Player.FindQuest(before.questId) is null))
            Frames(1, 0.1f);
        Click("btn_quest_accept");
        Stage.GiveQuest(IntoTheLair);
        Talk(LairPortal);
        Assert.True(Sees(Text("Dungeon_PortalPoints", 100, 300)));
        Click("btn_ready");
        AwaitZone(Lair);
    }

    /// <summary>The lair is open before the story leads there.</summary>
    [Fact]
    public void Whoever_has_beaten_the_dragon_before_the_story_asks_for_it_need_not_pay_for_a_second_fight()
    {
        EnterVillage(level: 38);
        Stage.GiveQuest(BackFromTheAshPath);
        GoInto(Kind.Lair);
        Play(Stage.Defeat());
        // The victory must outlast a client that is killed, because the story relies on it later.
        LogInAnew(isKilled: true);
        CutLine();

        Stage.GiveQuest(ToldOfTheLair);
        Click("btn_quest_accept");
        Stage.FinishQuest(ToldOfTheLair);
        // The test never hands out the quest for the lair. The story has to pass from 10301 over
        // 10302 to 10303 by itself.
        Await(() => StoryStep.questId == AfterTheDragon);
        AwaitToast("Quest_DoneBefore", Text("Monster_1045"));
        Await(() => UIManager.Find<WidgetHudQuest>()!.FindQuestCards()[0].curQuest!.questId == AfterTheDragon, 3);
        AssertBothSidesAgree();
        // The skipped step is claimed like any other, after the one before it, so its reward is
        // not lost.
        Assert.Equal([ToldOfTheLair, IntoTheLair], Sent<CS_QuestReward>().Select(static claim => claim.questId));
        // Shows that the server has saved the new step and that it is not just the client's view.
        LogInAnew();
        Assert.Equal(AfterTheDragon, StoryStep.questId);
    }

    [Fact]
    public void Whoever_is_sent_to_a_dragon_that_he_has_beaten_goes_on_at_the_next_login()
    {
        const int dragonInTheBook = 258;
        // Starts from a saved state in which the quest is open although the book already lists the
        // dragon as beaten. Only the login can resolve this.
        Enter(new Hero
        {
            Level = 38,
            Prepare = static saved => (saved.Quests, saved.Collections) = ([new Quest { questId = IntoTheLair }], [new Collection { collectionId = dragonInTheBook, progressValue = 1, state = eCollectionState.Complete }]),
        });
        Await(() => StoryStep.questId == AfterTheDragon);
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_chief_of_the_fields_is_hunted_anew_for_the_story()
    {
        const int greatGolem = 1020, hunt = 10202;
        EnterVillage(level: 38);
        // The kill comes before the quest, so a progress of 0 proves that it was not counted
        // afterwards.
        Stage.Hunt(greatGolem);
        Stage.GiveQuest(hunt);
        Pass(1);
        Assert.Equal((hunt, 0), (StoryStep.questId, StoryStep.progressCount));
    }

    /// <summary>Whoever is in the lair fights its dragon at once, and would have to pay again for a second step.</summary>
    [Fact]
    public void The_story_and_the_awakening_send_nobody_twice_where_each_entry_is_paid_in_points() =>
        Assert.Equal([IntoTheLair], ServerTables.All.loaderQuest.GetQuestDatas().Where(static step => step is EpicQuestData or EventQuestData
            && step.areaData is { } area && ServerTables.All.GetZoneSettingData(area.zoneId)!.GetUsePoint() > 0).Select(static step => step.questId));
}
