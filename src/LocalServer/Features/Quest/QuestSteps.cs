using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Completes quests whose goals the client reports, such as dialogues and areas.</summary>
static class QuestSteps
{
    /// <summary>Tolerances in metres. They are large, because a rejected player must reach the goal again.</summary>
    const float AreaSlack = 12, TalkReach = 40;

    public static void Register(GameServer server) => server.On<CS_QuestComplete>((player, request) =>
    {
        var isOnTheWay = player.Session?.Destination is not null;
        // Also completes epic quests of type ClientQuest during a zone change. Otherwise, they would start again.
        if (player.IsInZone || (isOnTheWay && ServerTables.All.GetQuestData(request.questId) is EpicQuestData { questType: eQuestType.ClientQuest }))
            Complete(player, request);
    });

    public static bool IsIn(Actor actor, AreaTriggerData? area, float slack)
    {
        if (area?.zoneId != actor.Zone.Id)
            return false;
        foreach (var box in area.Boxs ?? [])
        {
            var nearest = Vector3.Clamp(actor.Position, box.Min, box.Max);
            if (nearest.Distance2D(actor.Position) <= slack)
                return true;
        }
        return false;
    }

    static void Complete(Player player, CS_QuestComplete request)
    {
        // Sends only a reply for a ClientQuest of the current instanced zone, because InstanceQuests has already completed it.
        if (ServerTables.All.GetQuestData(request.questId) is InstanceQuestData { questType: eQuestType.ClientQuest } step
            && InstanceQuests.ZoneIdOf(step) == player.Zone.Id)
        {
            player.Send(new SC_QuestComplete { questId = step.questId });
            return;
        }
        var quest = player.FindQuest(request.questId);
        var result = Check(player, quest, request);
        if (result != eCommonResult.Success)
        {
            player.Send(new SC_QuestComplete { result = result, questId = request.questId });
            return;
        }
        // ForceCompleted also sends the client an SC_QuestComplete.
        quest!.ForceCompleted();
        if (quest.GetQuestType() == eQuestType.NpcInteraction)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Talked, quest.questData.completeId, target: player.Zone.Find(request.characterzId));
    }

    static eCommonResult Check(Player player, Quest? quest, CS_QuestComplete request)
    {
        if (quest?.questData is not { } row)
            return eCommonResult.NotHaveQuest;
        if (!row.IsClientStep)
            return eCommonResult.NotClientProgressQuestType;
        if (quest.IsCompletedQuest())
            return eCommonResult.AlreadyCompleted;
        if (row.requireLevel > player.Character.Info.level)
            return eCommonResult.LowLevelForAddQuest;
        if (player.QuestEvents.GetQuest(quest.questId) is null)
            return eCommonResult.NotHaveQuest;
        if (row.questType == eQuestType.NpcInteraction && !IsAt(player, request.characterzId, row.completeId))
            return eCommonResult.InvalidZoneCharacter;
        if (row.questType == eQuestType.TriggerArea && !IsIn(player.Actor, row.areaData, AreaSlack))
            return eCommonResult.TriggerAreaNotHit;
        return eCommonResult.Success;
    }

    /// <summary>Whether an actor is the given character and near the player.</summary>
    public static bool IsAt(Player player, int zId, int characterId) =>
        player.Zone.Find(zId) is { } npc && npc.Record.characterId == characterId && npc.DistanceTo(player.Actor) <= TalkReach;
}
