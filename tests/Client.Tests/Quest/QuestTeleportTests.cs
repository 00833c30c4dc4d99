/*
 * Checks on a test server where a quest teleport or an automatic quest walk lets the hero end up.
 * The first three tests save a hero with a level, gold and quests before he enters a zone, send
 * CS_QuestTeleport and then read the server's own objects: actor, zone, gold. The last one enters
 * no zone and only does geometry on the quest tables.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class QuestTeleportTests : ServerTest
{
    /// <summary>Ids and zones of the quests to hunt wolves, thieves, the goblins' chief, and three kinds of monsters whose packs stand between other packs.</summary>
    [Theory]
    [InlineData(10062, 2)]
    [InlineData(10072, 2)]
    [InlineData(10102, 2)]
    [InlineData(10152, 3)]
    [InlineData(10172, 3)]
    [InlineData(10242, 4)]
    public void A_quest_teleport_ends_near_a_pack_of_monsters_but_not_among_them(int questId, int zoneId)
    {
        var client = EnterZone("Alice", Place.AtSpawner(zoneId), prepare: saved =>
        {
            saved.Info.level = 30;
            saved.Info.gold = 100_000;
            saved.Quests = [new Quest { questId = questId }];
        });
        Assert.Equal(eCommonResult.Success, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = questId }).result);
        Pass(10);
        var prey = ServerTables.All.GetQuestData(questId)!.completeId;
        // The angle is in degrees and 0 faces along +Z, so (sin, 0, cos) is the unit vector of the
        // hero's view.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(client.Actor.Angle));
        // A dot product above 0.7 puts the monster within about 45 degrees of the hero's line of
        // sight, so he must arrive facing his prey, less than 35 away.
        Assert.Contains(client.Player.Zone.Actors, other => other.Record.characterId == prey && other.DistanceTo(client.Actor) < 35
            && Vector3.Dot(new(sin, 0, cos), Vector3.Normalize(other.Position - client.Actor.Position)) > 0.7f);
        // Checked only after Pass(10), which gives monsters that noticed the hero time to attack
        // him.
        Assert.NotEqual(eCharacterState.Battle, client.Actor.State);
        Assert.Equal(client.Actor.Record.maxHP, client.Actor.Record.currentHP);
    }

    [Fact]
    public void A_quest_teleport_to_a_dungeon_without_time_left_is_rejected_and_costs_nothing()
    {
        const int Bones = 10212, Forest = 3, Tombs = 4, Gold = 100_000;
        var client = EnterZone("Alice", Place.AtSpawner(Forest), prepare: saved =>
        {
            saved.Info.level = 30;
            saved.Info.gold = Gold;
            saved.Quests = [new Quest { questId = Bones }];
        });
        var time = DungeonTime.Of(client.Player, ServerTables.All.GetZoneSettingData(Tombs)!.GetTimeDataGroupId());
        // Uses up the dungeon's time on the live record that the server consults. Setting it to 0
        // below is the only change before the second request, so nothing else can explain the
        // different results.
        time.processTime = time.totalTime;
        Assert.Equal(eCommonResult.CanNotEnterByTimeLimit, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = Bones }).result);
        Assert.Equal(Gold, client.Player.Character.Info.gold);

        time.processTime = 0;
        Assert.Equal(eCommonResult.Success, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = Bones }).result);
        Assert.True(client.Player.Character.Info.gold < Gold);
    }

    /// <summary>Some characters, such as Finn, stand right beside a fence.</summary>
    [Fact]
    public void A_quest_teleport_to_an_NPC_ends_on_the_same_side_of_a_fence()
    {
        const int Village = 1, Times = 30;
        const float FewSteps = 3;
        // Keeps one quest per distinct area, so that no destination is tested twice in a round.
        var errands = ServerTables.All.loaderQuest.GetQuestDatas()
            .Where(static row => row is { questCategory: eQuestCategory.Epic, areaData: { zoneId: Village, isTeleport: true } })
            .DistinctBy(static row => row.areaData).ToList();
        var client = EnterZone("Alice", Place.AtSpawner(Village), prepare: saved =>
        {
            saved.Info.level = 60;
            saved.Info.gold = 10_000_000;
            saved.Quests = errands.ConvertAll(static row => new Quest { questId = row.questId });
        });
        Assert.NotEmpty(errands);
        for (var i = 0; i < Times; i++)
        {
            // The hero is not put back between teleports, so each one starts where the last one
            // ended.
            foreach (var errand in errands)
            {
                Assert.Equal(eCommonResult.Success, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = errand.questId }).result);
                // Measures the way on foot, not the straight line: a spot across the fence is near
                // the center but has a long detour. With a teleport radius of 2, a way of up to 5
                // passes.
                var way = client.Player.Zone.Ground.WayLength(client.Actor.Position, errand.areaData!.CenterPoint, FewSteps);
                Assert.True(way <= errand.areaData.teleportRadius + FewSteps, $"Quest {errand.questId}: {way} m from {client.Actor.Position}");
            }
        }
    }

    /// <summary>An automatic quest walk leads to a random point around the area's center, and may stop a step away from that point.</summary>
    [Fact]
    public void A_walk_to_a_quest_area_ends_inside_it()
    {
        const int Directions = 16;
        const float LastStep = 1;
        foreach (var quest in ServerTables.All.loaderQuest.GetQuestDatas().Where(static row => row is { questType: eQuestType.TriggerArea, areaData: not null }))
        {
            var area = quest.areaData!;
            for (var turn = 0; turn < Directions; turn++)
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau / Directions);
                // Takes the worst case, the full radius plus one last step, in 16 directions 22.5
                // degrees apart. Turn 4, for example, has sin 1 and cos 0 and so lies straight
                // along +X.
                var place = area.CenterPoint + new Vector3(sin, 0, cos) * (area.teleportRadius + LastStep);
                // An area may consist of several boxes, and it is enough that one of them contains
                // the point.
                Assert.True(area.Boxs!.Any(box => box.Contains(place)), $"Quest {quest.questId} ends at {place}");
            }
        }
    }
}
