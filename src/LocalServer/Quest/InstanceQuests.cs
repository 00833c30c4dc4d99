using VYRShareLib;

namespace LocalServer;

/// <summary>
/// The client makes the quests of an instance by itself and never claims them. The server follows their chains silently,
/// past the steps that it cannot see, and pays each step's reward once a visit. A lost connection does not end the visit.
/// </summary>
static class InstanceQuests
{
    const float AreaSlack = 1;

    public static void Register(GameServer server) => server.World.Stepping += (zone, _) =>
    {
        for (var i = 0; i < zone.Players.Count; i++) WatchAreas(zone.Players[i]);
    };

    /// <param name="isBack">after a lost connection</param>
    public static void Begin(Player player, bool isBack)
    {
        var session = player.Session!;
        if (!isBack) session.InstanceSteps = [];
        (session.InstanceVisitor, player.InstanceSteps) = (player, session.InstanceSteps);
        if (isBack)
        {
            foreach (var step in session.InstanceSteps.ToList()) Follow(player, step);
            return;
        }
        foreach (var row in Quests.Rows.OfType<InstanceQuestData>().Where(row => row.IsDefault && row.value1 == player.Zone.Id && row.value2 == 0))
            Add(player, row);
    }

    static void Add(Player player, QuestData row)
    {
        var step = new Quest();
        step.SetupQuest(row);
        player.InstanceSteps.Add(step);
        Follow(player, step);
    }

    static void Follow(Player player, Quest step)
    {
        if (step.questData.behaviour is { Length: > 0 } graph) Scenarios.Allow(player, graph);
        step.ClearEvent();
        step.OnCompleteQuest += _ => End(player, step);
        player.QuestEvents.SubcribeQuest(step);
        if (step.GetQuestType() is eQuestType.NpcInteraction or eQuestType.ClientQuest) step.ForceCompleted();
    }

    static void End(Player player, Quest step)
    {
        player.InstanceSteps.Remove(step);
        player.QuestEvents.UnsubcribeQuest(step);
        QuestRewards.Pay(player, step.questData);
        if (step.questData.GetNextQuestIDs() is [var next, ..]) Add(player, ServerTables.All.GetQuestData(next)!);
    }

    static void WatchAreas(Player player)
    {
        for (var i = player.InstanceSteps.Count - 1; i >= 0; i--)
            if (player.InstanceSteps[i] is { questData.questType: eQuestType.TriggerArea } step && QuestSteps.IsIn(player.Actor, step.questData.areaData, AreaSlack))
                step.ForceCompleted();
    }
}
