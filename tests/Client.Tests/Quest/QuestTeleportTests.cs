using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class QuestTeleportTests : ServerTest
{
    /// <summary>Wolves, thieves, the goblins' chief, and packs in the middle of others.</summary>
    [Theory]
    [InlineData(10062, 2)]
    [InlineData(10072, 2)]
    [InlineData(10102, 2)]
    [InlineData(10152, 3)]
    [InlineData(10172, 3)]
    [InlineData(10242, 4)]
    public void One_is_put_down_beside_a_pack_and_not_in_its_middle(int questId, int zoneId)
    {
        var client = EnterZone("Alice", Place.AtSpawner(zoneId), prepare: saved =>
        {
            (saved.Info.level, saved.Info.gold) = (30, 100_000);
            saved.Quests = [new Quest { questId = questId }];
        });
        Assert.Equal(eCommonResult.Success, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = questId }).result);
        Pass(10);
        var target = ServerTables.All.GetQuestData(questId)!.areaData!.CenterPoint;
        Assert.InRange(Vector3.Distance(client.Actor.Position with { Y = 0 }, target), 5, 35);
        Assert.NotEqual(eCharacterState.Battle, client.Actor.State);
        Assert.Equal(client.Actor.Record.maxHP, client.Actor.Record.currentHP);
    }

    /// <summary>The hero stops a step before the place that is chosen for him around the middle.</summary>
    [Fact]
    public void Whoever_is_led_to_an_area_ends_inside_it()
    {
        const int Directions = 16;
        const float LastStep = 1;
        foreach (var quest in ServerTables.All.loaderQuest.GetQuestDatas().Where(static row => row is { questType: eQuestType.TriggerArea, areaData: not null }))
        {
            var area = quest.areaData!;
            for (var turn = 0; turn < Directions; turn++)
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau / Directions);
                var place = area.CenterPoint + new Vector3(sin, 0, cos) * (area.teleportRadius + LastStep);
                Assert.True(area.Boxs!.Any(box => box.Contains(place)), $"Quest {quest.questId} ends at {place}");
            }
        }
    }
}
