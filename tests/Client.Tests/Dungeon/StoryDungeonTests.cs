using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>The story sends the hero into a dungeon that costs raid points.</summary>
public sealed class StoryDungeonTests : DungeonGame
{
    const int ToldOfTheLair = 10301, IntoTheLair = 10302, Lair = 5;

    Quest StoryStep => Player.Character.Quests.Find(static quest => quest.questData is EpicQuestData)!;

    /// <summary>The hero has no other raid points, like a player who has spent them on earlier fights with the dragon.</summary>
    [Fact]
    public void The_story_gives_enough_raid_points_to_enter_the_dragons_lair()
    {
        EnterVillage(level: 38);
        Stage.GiveQuest(ToldOfTheLair);
        Click("btn_quest_accept");
        Stage.FinishQuest(ToldOfTheLair);
        Await(() => StoryStep.questId == IntoTheLair);
        Talk(LairPortal);
        Assert.True(Sees(Text("Dungeon_PortalPoints", 100, 100)));
        Click("btn_ready");
        AwaitZone(Lair);
    }

    [Fact]
    public void Each_raid_rewards_fewer_raid_points_than_it_costs() => Assert.All(ServerTables.All.loaderRaidTable._raidTableDict!.Values, static raid =>
    {
        var points = Goods.Reward(1, raid.rewardGroupId).Where(static piece => piece.itemId == ServerTables.Constants.raidPointItemId);
        Assert.InRange(points.Sum(static piece => piece.count), 0, raid.useRp - 1);
    });

    [Fact]
    public void A_field_boss_killed_before_its_story_quest_does_not_count_for_the_quest()
    {
        const int greatGolem = 1020, hunt = 10202;
        EnterVillage(level: 38);
        Stage.Hunt(greatGolem);
        Stage.GiveQuest(hunt);
        Pass(1);
        Assert.Equal((hunt, 0), (StoryStep.questId, StoryStep.progressCount));
    }

    /// <summary>The lair's fight begins on entry, so a second quest step would cost a second entry.</summary>
    [Fact]
    public void Only_one_story_quest_leads_into_a_zone_that_costs_raid_points() =>
        Assert.Equal([IntoTheLair], ServerTables.All.loaderQuest.GetQuestDatas().Where(static step => step is EpicQuestData or EventQuestData
            && step.areaData is { } area && ServerTables.All.GetZoneSettingData(area.zoneId)!.GetUsePoint() > 0).Select(static step => step.questId));
}
