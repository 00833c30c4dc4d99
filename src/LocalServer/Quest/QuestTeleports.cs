using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>For gold, to where a quest goes on.</summary>
static class QuestTeleports
{
    public static void Register(GameServer server) => server.InZone<CS_QuestTeleport, SC_QuestTeleport>(Teleport);

    static SC_QuestTeleport Teleport(Player player, CS_QuestTeleport request)
    {
        if (request.isCheat && !GameMasters.Has(player))
            return new() { result = eCommonResult.InvalidTeleportQuest };
        if (GoalOf(player, request.questId) is not { areaData: { isTeleport: true } area } goal)
            return new() { result = eCommonResult.InvalidTeleportQuest };
        var goalZone = ServerTables.All.GetZoneSettingData(area.zoneId)!;
        if (!IsOpen(player, goalZone))
            return new() { result = eCommonResult.InvalidTeleportQuest };
        // A hunt ends among monsters that go on attacking. The one edition that forbids the jump out of a fight does so in its client.
        var result = Travel.Check(player, area.zoneId, mayFlee: true);
        if (result != eCommonResult.Success)
            return new() { result = result };
        // He would pay, and be sent out again as he arrives.
        if (DungeonTime.Check(player, goalZone) == eCommonResult.CanNotEnterByTimeLimit)
            return new() { result = eCommonResult.CanNotEnterByTimeLimit };
        result = Goods.Pay(player, eCurrencyType.Gold, area.cost);
        if (result != eCommonResult.Success)
            return new() { result = result };

        var zone = area.zoneId == player.Zone.Id ? player.Zone : player.Server.World.Shared(player.ServerGroupId, area.zoneId);
        var place = Beside(goal, area, zone.Ground, player.Server.Random);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Teleported, area.zoneId);
        if (area.zoneId == player.Zone.Id)
        {
            player.Server.Travel.To(player, place);
            return new() { zoneId = area.zoneId };
        }
        Travel.SetDestination(player, place);
        return new() { zoneId = area.zoneId, zoneChangeType = eZoneChangeType.QuestTeleport };
    }

    /// <summary>No teleport leads into an instance or past its gates. The tutorial has none, and teaches the teleport.</summary>
    static bool IsOpen(Player player, ZoneSettingData zone) => !zone.IsInstanceDungeon() || (zone.isTutorial && zone == player.Zone.Row);

    /// <summary>A wanted quest that is not being hunted leads to its board.</summary>
    static QuestData? GoalOf(Player player, int questId)
    {
        var quest = player.FindQuest(questId);
        var isHunted = quest is not null && quest.IsRunning() && !quest.IsCompletedQuest();
        if (!isHunted && ServerTables.All.GetQuestData(questId)?.GetZoneQuestData() is { } wanted)
            return WantedQuests.GuideOf(wanted);
        return (quest ?? player.InstanceSteps.Find(step => step.questId == questId))?.questData;
    }

    /// <summary>Somewhere around the target, on its side of fences, with one's face almost to who or what is sought, or else is nearest: seen from behind, the hero would hide it.</summary>
    static Place Beside(QuestData goal, AreaTriggerData area, Ground ground, Random random)
    {
        const int SidewaysDegrees = 20;
        var distance = float.Lerp(area.teleportMinRadius, area.teleportRadius, random.NextSingle());
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        var spot = ground.WalkStraight(area.CenterPoint, area.CenterPoint + new Vector3(sin, 0, cos) * distance);
        var targetId = goal.dropCompleteId != 0 ? goal.dropCompleteId : goal.completeId;
        var nearest = (ServerTables.All.loaderSpawn.GetMonsterSpawnDataByZoneId(area.zoneId) ?? [])
            .OrderByDescending(spawner => spawner.spawnTargetKey?.Contains(targetId) == true).ThenBy(spawner => spawner.pos.Distance2D(spot)).FirstOrDefault();
        var ahead = (nearest?.pos ?? area.CenterPoint) - spot;
        var facing = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        return new(area.zoneId, spot, (facing + (360 - SidewaysDegrees)) % 360);
    }
}
