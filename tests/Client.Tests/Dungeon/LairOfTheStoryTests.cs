using LocalServer;
using Showcase;
using VYRShareLib;

namespace ClientTests;

/// <summary>The story sends the hero into a dungeon that costs raid points.</summary>
public sealed class LairOfTheStoryTests : DungeonGame
{
    const int IntoTheLair = 10302, LairPortal = 3023, Lair = 5;

    [Fact]
    public void What_the_story_has_given_opens_the_lair_that_it_leads_to()
    {
        EnterVillage(level: 38);
        var before = ServerTables.All.loaderQuest.GetQuestDatas().OfType<EpicQuestData>().Where(static step => step.questId < IntoTheLair && step.rewardGroupId != 0).MaxBy(static step => step.questId)!;
        Stage.GiveQuest(before.questId);
        Stage.FinishQuest(before.questId);
        foreach (var _ in StoryPlayer.PlayUntil(() => Player.FindQuest(before.questId) is null))
            Frames(1, 0.1f);
        Click("btn_quest_accept");
        Stage.GiveQuest(IntoTheLair);
        Talk(LairPortal);
        Assert.True(Sees(Text("Dungeon_PortalPoints", 100, 300)));
        Click("btn_ready");
        AwaitZone(Lair);
    }

    /// <summary>Whoever is in the lair fights its dragon at once, and would have to pay again for a second step.</summary>
    [Fact]
    public void The_story_and_the_awakening_send_nobody_twice_where_each_entry_is_paid_in_points() =>
        Assert.Equal([IntoTheLair], ServerTables.All.loaderQuest.GetQuestDatas().Where(static step => step is EpicQuestData or EventQuestData
            && step.areaData is { } area && ServerTables.All.GetZoneSettingData(area.zoneId)!.GetUsePoint() > 0).Select(static step => step.questId));
}
