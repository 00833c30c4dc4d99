using VYRShareLib;

namespace LocalServer;

/// <summary>
/// The client makes the quests of an instance by itself and never claims them. The server follows their chains silently,
/// past the steps that it cannot see, and pays each step's reward once a visit.
/// </summary>
static class InstanceQuests
{
    const float AreaSlack = 1;

    public static void Register(GameServer server) => server.World.Stepping += (zone, _) =>
    {
        for (var i = 0; i < zone.Players.Count; i++) WatchAreas(zone.Players[i]);
    };

    public static void Begin(Player player)
    {
        player.InstanceSteps.Clear();
        foreach (var row in Quests.Rows.OfType<InstanceQuestData>().Where(row => row.IsDefault && row.value1 == player.Zone.Id && row.value2 == 0))
            Follow(player, row);
    }

    static void Follow(Player player, QuestData row)
    {
        if (row.behaviour is { Length: > 0 } graph) Scenarios.Allow(player, graph);
        var step = new Quest();
        step.SetupQuest(row);
        step.OnCompleteQuest += _ => End(player, step);
        player.InstanceSteps.Add(step);
        player.QuestEvents.SubcribeQuest(step);
        if (row.questType is eQuestType.NpcInteraction or eQuestType.ClientQuest) step.ForceCompleted();
    }

    static void End(Player player, Quest step)
    {
        player.InstanceSteps.Remove(step);
        player.QuestEvents.UnsubcribeQuest(step);
        QuestRewards.Pay(player, step.questData);
        if (step.questData.GetNextQuestIDs() is [var next, ..]) Follow(player, ServerTables.All.GetQuestData(next)!);
    }

    static void WatchAreas(Player player)
    {
        for (var i = player.InstanceSteps.Count - 1; i >= 0; i--)
            if (player.InstanceSteps[i] is { questData.questType: eQuestType.TriggerArea } step && QuestSteps.IsIn(player.Actor, step.questData.areaData, AreaSlack))
                step.ForceCompleted();
    }
}
