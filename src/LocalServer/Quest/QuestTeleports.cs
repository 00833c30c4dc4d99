using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>For gold, to where a quest goes on.</summary>
static class QuestTeleports
{
    const int Directions = 16;

    /// <summary>In metres: the farthest that one is put down from the target, and how much farther from monsters than they see.</summary>
    const float FarthestLanding = 40, Ease = 3;

    /// <summary>Less than a fence is thick, on whose other side the way may be long.</summary>
    const float Exactly = 0.1f;

    public static void Register(GameServer server) => server.InZone<CS_QuestTeleport, SC_QuestTeleport>(Teleport);

    static SC_QuestTeleport Teleport(Player player, CS_QuestTeleport request)
    {
        if (request.isCheat && !GameMasters.Has(player))
            return new() { result = eCommonResult.InvalidTeleportQuest };
        if (TargetOf(player, request.questId) is not { isTeleport: true } area || !IsOpen(player, ServerTables.All.GetZoneSettingData(area.zoneId)!))
            return new() { result = eCommonResult.InvalidTeleportQuest };
        // A hunt ends among monsters that go on attacking. The one edition that forbids the jump out of a fight does so in its client.
        if (Travel.Check(player, area.zoneId, mayFlee: true) is not eCommonResult.Success and var refusal)
            return new() { result = refusal };
        if (Goods.Pay(player, eCurrencyType.Gold, area.cost) is not eCommonResult.Success and var lack)
            return new() { result = lack };

        var zone = area.zoneId == player.Zone.Id ? player.Zone : player.Server.World.Shared(player.ServerGroupId, area.zoneId);
        var place = LandingAt(area, zone.Ground, player.Server.Random);
        player.Server.Deeds.Report(player, DeedKind.Teleported, area.zoneId);
        if (area.zoneId == player.Zone.Id)
        {
            player.Server.Travel.To(player, place);
            return new() { zoneId = area.zoneId };
        }
        Travel.Expect(player, place);
        return new() { zoneId = area.zoneId, zoneChangeType = eZoneChangeType.QuestTeleport };
    }

    /// <summary>No teleport leads into an instance or past its gates. The tutorial has none, and teaches the teleport.</summary>
    static bool IsOpen(Player player, ZoneSettingData zone) => !zone.IsInstanceDungeon() || zone.isTutorial && zone == player.Zone.Row;

    /// <summary>A wanted quest that is not being hunted leads to its board.</summary>
    static AreaTriggerData? TargetOf(Player player, int questId)
    {
        var quest = player.FindQuest(questId);
        if (ServerTables.All.GetQuestData(questId)?.GetZoneQuestData() is { } wanted && (quest is null || !quest.IsRunning() || quest.IsCompletedQuest()))
            return WantedQuests.GuideOf(wanted)?.areaData;
        return (quest ?? player.InstanceSteps.Find(step => step.questId == questId))?.questData.areaData;
    }

    /// <summary>
    /// Somewhere around the target, with one's face almost to it: seen from behind, the hero would hide it. Where monsters attack at sight,
    /// it is the nearest place that none of them overlooks.
    /// </summary>
    static Place LandingAt(AreaTriggerData area, Ground ground, Random random)
    {
        var packs = ServerTables.All.loaderSpawn.GetMonsterSpawnDataByZoneId(area.zoneId) ?? [];
        List<(Vector3 Centre, float Reach)> watched = [.. packs.Select(pack => (pack.pos, ReachOf(pack))).Where(pack => pack.Item2 > 0)];
        var distance = float.Lerp(Math.Min(area.teleportMinRadius, area.teleportRadius), area.teleportRadius, random.NextSingle());
        var firstAngle = random.NextSingle() * 360;
        var (best, mostRoom) = (new Place(area.zoneId, area.CenterPoint), float.MinValue);
        for (; distance < FarthestLanding; distance += 2)
        {
            for (var turn = 0; turn < Directions; turn++)
            {
                var angle = firstAngle + turn * 360f / Directions;
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
                var spot = area.CenterPoint + new Vector3(sin, 0, cos) * distance;
                var room = watched.Count == 0 ? 0 : Math.Min(0, watched.Min(pack => spot.Distance2D(pack.Centre) - pack.Reach));
                if (room <= mostRoom || ground.WalkStraight(area.CenterPoint, spot).Distance2D(spot) > Exactly)
                    continue;
                (best, mostRoom) = (new Place(area.zoneId, spot, (angle + 160) % 360), room);
                if (room == 0)
                    return best;
            }
        }
        return best;
    }

    /// <summary>How far from their middle the monsters of a spawner attack whom they see; 0 for those that do not.</summary>
    static float ReachOf(SpawnData pack) => (pack.spawnTargetKey ?? []).Select(ServerTables.All.GetCharacterStatData)
        .Where(row => row?.GetAggressive() > 0).Select(row => pack.spawnRadius + row!.Sight + Ease).DefaultIfEmpty().Max();
}
