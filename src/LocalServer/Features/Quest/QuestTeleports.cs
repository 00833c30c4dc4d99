using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Teleports players to the goal of a quest, for gold.</summary>
static class QuestTeleports
{
    public static void Register(GameServer server) => server.InZone<CS_QuestTeleport, SC_QuestTeleport>(Teleport);

    static SC_QuestTeleport Teleport(Player player, CS_QuestTeleport request)
    {
        if (request.isCheat && !GameMasters.IsGameMaster(player))
            return new() { result = eCommonResult.InvalidTeleportQuest };
        var goal = GoalOf(player, request.questId);
        if (goal?.areaData is not { } area || !area.isTeleport)
            return new() { result = eCommonResult.InvalidTeleportQuest };
        var goalZone = ServerTables.All.GetZoneSettingData(area.zoneId)!;
        if (!IsOpen(player, goalZone))
            return new() { result = eCommonResult.InvalidTeleportQuest };
        // Allows the teleport during a fight, because monsters can still attack after a hunting quest.
        var result = Travel.CheckPlace(player, new(area.zoneId, area.CenterPoint), mayFlee: true);
        if (result != eCommonResult.Success)
            return new() { result = result };
        // Rejects players without dungeon time left, who would pay and be sent out on arrival.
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

    /// <summary>Whether quest teleports can lead to a zone.</summary>
    static bool IsOpen(Player player, ZoneSettingData zone) => !zone.IsInstanceDungeon() || (zone.isTutorial && zone == player.Zone.Row);

    /// <summary>Returns the quest to whose goal the player teleports.</summary>
    static QuestData? GoalOf(Player player, int questId)
    {
        var quest = player.FindQuest(questId);
        var isInProgress = quest is not null && quest.IsRunning() && !quest.IsCompletedQuest();
        if (!isInProgress && ServerTables.All.GetQuestData(questId)?.GetZoneQuestData() is { } wanted)
            return WantedQuests.GuideOf(wanted);
        return (quest ?? player.InstanceSteps.Find(step => step.questId == questId))?.questData;
    }

    /// <summary>Returns a random position near the centre of the quest's area.</summary>
    static Place Beside(QuestData goal, AreaTriggerData area, Ground ground, Random random)
    {
        // Turns the player slightly sideways. Otherwise, he would hide the quest's target from the camera.
        const int SidewaysDegrees = 20;
        var distance = float.Lerp(area.teleportMinRadius, area.teleportRadius, random.NextSingle());
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        var spot = ground.WalkStraight(area.CenterPoint, area.CenterPoint + new Vector3(sin, 0, cos) * distance);
        var targetId = goal.dropCompleteId != 0 ? goal.dropCompleteId : goal.completeId;
        // The nearest spawner, preferably of the quest's target.
        var nearest = (ServerTables.All.loaderSpawn.GetMonsterSpawnDataByZoneId(area.zoneId) ?? [])
            .OrderByDescending(spawner => spawner.spawnTargetKey?.Contains(targetId) == true).ThenBy(spawner => spawner.pos.Distance2D(spot)).FirstOrDefault();
        var ahead = (nearest?.pos ?? area.CenterPoint) - spot;
        var facing = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        return new(area.zoneId, spot, (facing + (360 - SidewaysDegrees)) % 360);
    }
}
