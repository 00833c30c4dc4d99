/*
 * Feeds game events into a fresh `CharacterAi.QuestEvents` per test and reads the effect on one
 * subscribed quest. `Running` builds the quest from a table row and subscribes it. The tests then
 * raise events on the same `_events` object and look at the quest's progress, completion or
 * failure. A quest has to be set up before it is subscribed, and only events raised while it is
 * subscribed reach it.
 */
using VYRShareLib;

namespace VYRShareLibTests.Rules;

public class QuestProgressTests
{
    readonly CharacterAi.QuestEvents _events = new();

    /// <summary>
    /// The quest id is fixed at 7, which the NPC test relies on. `change` edits the row before
    /// `SetupQuest` reads it, so areas and fail conditions must be set there.
    /// </summary>
    Quest Running(eQuestType type, int completeId, long goal = 100, Action<EpicQuestData>? change = null)
    {
        var row = new EpicQuestData { questId = 7, questType = type, completeId = completeId, completeValue = goal };
        change?.Invoke(row);
        var quest = new Quest();
        quest.SetupQuest(row);
        Assert.True(_events.SubcribeQuest(quest));
        return quest;
    }

    /// <summary>
    /// Amounts 12 and 9 tell the rules apart: 21 is a sum, 12 a maximum, 0 no match. A wanted id of
    /// 999 accepts other reported ids. For `ShardEnchantNumSuccess` the wanted 7 is a lower limit:
    /// 9 counts, 6 does not.
    /// </summary>
    [Theory]
    [InlineData(eQuestType.Hunt, 5, 5, 21)]
    [InlineData(eQuestType.Hunt, 999, 5, 0)]
    [InlineData(eQuestType.HuntByMobGrade, 999, 2, 21)]
    [InlineData(eQuestType.FountainGetItem, 999, 2, 21)]
    [InlineData(eQuestType.ShardEnchantNumSuccess, 7, 9, 21)]
    [InlineData(eQuestType.ShardEnchantNumSuccess, 7, 6, 0)]
    [InlineData(eQuestType.LevelUp, 999, 999, 12)]
    public void Quest_progress_adds_up_or_keeps_the_maximum_by_quest_type(eQuestType type, int wanted, int reported, long expected)
    {
        var quest = Running(type, wanted);
        _events.Report(type, reported, 12);
        _events.Report(type, reported, 9);
        Assert.Equal(expected, quest.progressCount);
    }

    [Fact]
    public void A_quest_raises_its_events_in_order_and_none_after_completion()
    {
        // The goal is 1010011, yet at most two matching calls complete the quest, so it is not a
        // plain count of interactions.
        var quest = Running(eQuestType.NpcInteraction, 2009, goal: 1010011);
        List<string> heard = [];
        quest.OnRefresh += _ => heard.Add($"refresh {quest.isCompleted}");
        quest.OnValueChange += _ => heard.Add($"value {quest.isCompleted}");
        quest.OnCompleteQuest += _ => heard.Add($"complete {quest.isCompleted}");
        _events.OnNpcInteraction(2009, questID: 8);
        _events.OnNpcInteraction(2009, questID: 7);
        _events.OnNpcInteraction(2009, questID: 7);
        // The whole list is compared, so an extra event from quest 8 or after completion fails
        // here. `isCompleted` is 1 while the completion handlers run and 2 afterwards.
        Assert.Equal(["refresh 0", "value 0", "complete 1", "refresh 1"], heard);
        Assert.Equal(2, quest.isCompleted);
    }

    [Fact]
    public void A_kill_counts_only_in_the_area_of_the_quest()
    {
        // The kills below differ only in their area argument, and two of the three count for area
        // 4012.
        var quest = Running(eQuestType.Hunt, 5, change: row => row.SetAreaData(new AreaTriggerData { areaId = 4012 }));
        foreach (var area in (int[])[3, 4, 0])
            _events.OnHuntEvent(5, 1, 1, 1, 1, area);
        Assert.Equal(2, quest.progressCount);
    }

    [Fact]
    public void A_subscribed_quest_fails_only_if_its_listed_target_dies()
    {
        var quest = Running(eQuestType.Hunt, 5, change: row =>
        {
            row.failType = (byte)eQuestFailType.TargetDead;
            row.targetDeadFail = [1234];
        });
        _events.OnDeadEvent(99, 1);
        // While the quest is unsubscribed, even the death of the listed target 1234 must leave it
        // running.
        _events.UnsubcribeQuest(quest);
        _events.OnDeadEvent(1234, 1);
        Assert.False(quest.isFailed);
        _events.SubcribeQuest(quest);
        _events.OnDeadEvent(1234, 0);
        Assert.True(quest.isFailed);
    }

    [Fact]
    public void A_stat_that_rose_before_the_quest_began_still_counts()
    {
        var stat = new Stat();
        stat.SetStat(eStat.Dex, 30);
        _events.OnStatOver(stat);
        var quest = Running(eQuestType.StatDexOver, 999);
        // The value is still 30, as in the report before the quest existed. An unchanged stat must
        // therefore still reach a quest that subscribed later.
        _events.OnStatOver(stat);
        Assert.Equal(30, quest.progressCount);
    }
}
