using VYRShareLib;

namespace LocalServer;

/// <summary>Tracks the quests of instanced zones. Gives their rewards at once, because clients never claim them.</summary>
static class InstanceQuests
{
    const float AreaSlack = 1;
    const int AnyTeam = 0;

    public static void Register(GameServer server) => server.World.Stepping += (zone, _) =>
    {
        // A for loop, because foreach would allocate an enumerator in every server step.
        for (var i = 0; i < zone.Players.Count; i++)
            WatchAreas(zone.Players[i]);
    };

    public static void Begin(Player player)
    {
        var session = player.Session!;
        var isTutorial = player.Zone.Row.isTutorial;
        // Detects a reconnect: the Player is new, but the session still has this zone's quests.
        var hasReconnected = session.InstanceVisitor != player && session.InstanceSteps.Exists(step => ZoneIdOf(step.questData) == player.Zone.Id);
        if (!isTutorial)
            player.Character.TutorialSteps.Clear();
        // Without a reconnect, starts with the saved quests in the tutorial, and with none elsewhere.
        if (!hasReconnected)
            session.InstanceSteps = isTutorial ? player.Character.TutorialSteps : [];
        session.InstanceVisitor = player;
        player.InstanceSteps = session.InstanceSteps;
        // Continues quests that are still open, instead of starting again from the first one.
        if (hasReconnected || player.InstanceSteps.Exists(IsOpen))
        {
            foreach (var step in player.InstanceSteps.FindAll(IsOpen))
                Follow(player, step);
            return;
        }
        player.InstanceSteps.Clear();
        foreach (var row in RowsOf(player.Zone).Where(static row => row.IsDefault))
            Add(player, row);
    }

    /// <summary>Completes the quests of a dungeon's cleared stages, and sends the remaining ones. The player may have missed kills, for example before entering.</summary>
    public static void CatchUp(Player player, int clearedStages)
    {
        if (clearedStages == 0)
            return;
        List<int> cleared = [.. RowsOf(player.Zone).Take(clearedStages).Select(static row => row.questId)];
        // Searches for each quest separately, because a completed quest adds the next one.
        foreach (var questId in cleared)
            player.InstanceSteps.Find(step => step.questId == questId && IsOpen(step))?.ForceCompleted();
        // Sends the quests even if none was open here: a client misses kills while it is disconnected, and for quests that begin while its character is dead.
        Quests.Send(player, new SC_QuestRemove { questList = cleared });
        Quests.Send(player, new SC_QuestAdd { questList = [.. player.InstanceSteps.Where(IsOpen).Select(static step => step.questId)] });
    }

    public static int ZoneIdOf(QuestData row) => ((InstanceQuestData)row).value1;

    /// <summary>Returns the open instance quests that a returning client resumes.</summary>
    public static IEnumerable<Quest> ToResume(Player player)
    {
        var session = player.Session!;
        var instanceSteps = session.InstanceSteps.Where(step => ZoneIdOf(step.questData) == session.Destination?.ZoneId);
        return instanceSteps.Union(player.Character.TutorialSteps).Where(IsOpen).Select(RepeatTalkBefore);
    }

    /// <summary>Returns <paramref name="step"/>, or the dialogue before it if the step has no progress yet. The player may not have finished that dialogue.</summary>
    static Quest RepeatTalkBefore(Quest step)
    {
        if (step.progressCount == 0 && ServerTables.All.GetQuestData(step.questData.prevQuestId) is { questType: eQuestType.NpcInteraction } talk)
            return Fresh(talk);
        return step;
    }

    /// <summary>Whether a character has completed all tutorial quests. Spawning outside the tutorial deletes these quests, and the result is false again.</summary>
    public static bool HasFinishedTutorial(SavedCharacter character) => character.TutorialSteps is { Count: > 0 } steps && !steps.Exists(IsOpen);

    /// <summary>Returns a zone's quests for players of any team, in the table's order.</summary>
    static IEnumerable<InstanceQuestData> RowsOf(Zone zone) =>
        Quests.Rows.OfType<InstanceQuestData>().Where(row => ZoneIdOf(row) == zone.Id && row.value2 == AnyTeam);

    static bool IsOpen(Quest step) => !step.IsCompletedQuest();

    static Quest Fresh(QuestData row)
    {
        var step = new Quest();
        step.SetupQuest(row);
        return step;
    }

    static void Add(Player player, QuestData row)
    {
        var step = Fresh(row);
        player.InstanceSteps.Add(step);
        player.Save();
        Follow(player, step);
    }

    static void Follow(Player player, Quest step)
    {
        if (step.questData.behaviour is { Length: > 0 } graph)
            Scenarios.Allow(player, graph);
        // Removes the handlers of an earlier subscription.
        step.ClearEvent();
        step.OnRefresh += _ => player.Save();
        step.OnCompleteQuest += _ => End(player, step);
        player.QuestEvents.SubcribeQuest(step);
        // Completes quests whose goals the server cannot check.
        if (step.GetQuestType() is eQuestType.NpcInteraction or eQuestType.ClientQuest)
            step.ForceCompleted();
    }

    static void End(Player player, Quest step)
    {
        player.QuestEvents.UnsubcribeQuest(step);
        QuestRewards.Pay(player, step.questData);
        int[] completed = [.. player.InstanceSteps.Where(known => !IsOpen(known)).Select(known => known.questId)];
        foreach (var next in ((InstanceQuestData)step.questData).StepsAfter(completed, ServerTables.All.GetQuestData))
        {
            if (!player.InstanceSteps.Exists(known => known.questId == next))
                Add(player, ServerTables.All.GetQuestData(next)!);
        }
        if (player.Zone.Row.isTutorial && HasFinishedTutorial(player.Character))
            StarterSetup.GiveOutfit(player);
    }

    static void WatchAreas(Player player)
    {
        for (var i = player.InstanceSteps.Count - 1; i >= 0; i--)
        {
            var step = player.InstanceSteps[i];
            var isAwaited = step.questData.questType == eQuestType.TriggerArea && IsOpen(step);
            if (isAwaited && QuestSteps.IsIn(player.Actor, step.questData.areaData, AreaSlack))
                step.ForceCompleted();
        }
    }
}
