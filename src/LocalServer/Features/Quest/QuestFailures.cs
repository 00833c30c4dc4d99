using VYRShareLib;

namespace LocalServer;

/// <summary>Fails quests whose table row forbids dying or leaving a zone, layer or area.</summary>
static class QuestFailures
{
    /// <summary>Metres that a player may go outside a quest's area before the quest fails.</summary>
    const float AreaSlack = 3;

    public static void Register(GameServer server)
    {
        server.PlayerEvents.On(PlayerEventKind.Died, playerEvent => FailQuestsOfType(playerEvent.Player, eQuestFailType.Dead, _ => true));
        server.World.Leaving += player => player.QuestsInTheirArea.Clear();
        server.World.Stepping += (zone, _) =>
        {
            for (var i = 0; i < zone.Players.Count; i++)
                WatchAreas(zone.Players[i]);
        };
    }

    public static void OnLeftZone(Player player, int zoneId) => FailQuestsOfType(player, eQuestFailType.Zone, row => row.IsQuestZone(zoneId));

    public static void OnLeftLayer(Player player) => FailQuestsOfType(player, eQuestFailType.FieldLayer, row => row.IsQuestZone(player.Zone.Id));

    public static bool CanFail(Quest quest, eQuestFailType why) => quest.IsRunning() && !quest.IsCompletedQuest() && quest.questData.IsFailType(why);

    public static void Fail(Player player, Quest quest, eQuestFailType why)
    {
        Quests.Send(player, new SC_QuestComplete { questId = quest.questId, failed = true, failType = why });
        Quests.Remove(player, quest.questId);
        Quests.Add(player, quest.questData.failQuestId);
    }

    static void FailQuestsOfType(Player player, eQuestFailType why, Func<QuestData, bool> isAffected)
    {
        foreach (var quest in player.QuestEvents.GetSubcribeQuests().Where(quest => CanFail(quest, why) && isAffected(quest.questData)))
            quest.SetFailed(why);
    }

    static void WatchAreas(Player player)
    {
        if (player.BotPlayer is not null || !player.Actor.IsSpawned)
            return;
        var held = player.Character.Quests;
        // Runs backwards, because a failed quest is removed from the list.
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (CanFail(held[i], eQuestFailType.Area))
                WatchArea(player, held[i]);
        }
    }

    /// <summary>Fails a quest when the player leaves its area. Does nothing before the player has been inside.</summary>
    static void WatchArea(Player player, Quest quest)
    {
        var area = quest.questData.areaData;
        if (QuestSteps.IsIn(player.Actor, area, slack: 0))
        {
            player.QuestsInTheirArea.Add(quest);
            return;
        }
        if (QuestSteps.IsIn(player.Actor, area, AreaSlack))
            return;
        var hasLeft = player.QuestsInTheirArea.Remove(quest);
        if (hasLeft)
            quest.SetFailed(eQuestFailType.Area);
    }
}
