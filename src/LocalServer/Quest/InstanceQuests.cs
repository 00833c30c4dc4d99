using VYRShareLib;

namespace LocalServer;

/// <summary>
/// The client makes the quests of an instance by itself and never claims them. The server follows their chains silently,
/// past the steps that it cannot see, and pays each step's reward once a visit. A lost connection does not end the visit,
/// and the tutorial's goes on after a new start too.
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
        var (session, isTutorial) = (player.Session!, player.Zone.Row.isTutorial);
        var isBack = session.InstanceVisitor != player && session.InstanceSteps.Exists(step => ((InstanceQuestData)step.questData).value1 == player.Zone.Id);
        if (!isTutorial)
            player.Character.TutorialSteps.Clear();
        if (!isBack)
            session.InstanceSteps = isTutorial ? player.Character.TutorialSteps : [];
        (session.InstanceVisitor, player.InstanceSteps) = (player, session.InstanceSteps);
        if (isBack || player.InstanceSteps.Exists(IsOpen))
        {
            // Without a step to go on with, a client that comes through the lobby begins the mission anew.
            if (!player.InstanceSteps.Exists(IsOpen))
                Quests.Tell(player, new SC_QuestRemove { questList = player.InstanceSteps.ConvertAll(static step => step.questId) });
            foreach (var step in player.InstanceSteps.FindAll(IsOpen)) Follow(player, step);
            return;
        }
        player.InstanceSteps.Clear();
        foreach (var row in Quests.Rows.OfType<InstanceQuestData>().Where(row => row.IsDefault && row.value1 == player.Zone.Id && row.value2 == 0))
            Add(player, row);
    }

    /// <summary>Of a party's mission each room is a step. Who came too late for some of its foes could never end it: it ends when the room is cleared.</summary>
    public static void KeepUp(Player player, int clearedRooms)
    {
        List<int> missed = [];
        for (var room = 0; room < clearedRooms && room < player.InstanceSteps.Count; room++)
        {
            var step = player.InstanceSteps[room];
            if (!IsOpen(step))
                continue;
            missed.Add(step.questId);
            step.ForceCompleted();
        }
        if (missed.Count == 0)
            return;
        Quests.Tell(player, new SC_QuestRemove { questList = missed });
        Quests.Tell(player, new SC_QuestAdd { questList = [.. player.InstanceSteps.Where(IsOpen).Select(static step => step.questId)] });
    }

    /// <summary>Ends the party's mission of one who is cut off while the others win. The answer is what the rest of it pays.</summary>
    public static List<ItemIdCountPair> Conclude(Actor absent)
    {
        var steps = absent.Player!.InstanceSteps;
        List<ItemIdCountPair> rewards = [];
        foreach (var row in Quests.Rows.OfType<InstanceQuestData>().Where(row => row.value1 == absent.Zone.Id && !steps.Exists(step => step.questId == row.questId && !IsOpen(step))))
            rewards.AddRange(Goods.Reward(absent.Record.characterId, row.rewardGroupId));
        var open = steps.FindAll(IsOpen);
        foreach (var step in open)
        {
            step.ClearEvent();
            step.ForceCompleted();
        }
        // Who is loading his way back has been told of them already.
        if (absent.Zone.Players.FirstOrDefault(player => player.Session!.InstanceSteps == steps) is { } loading)
            Quests.Tell(loading, new SC_QuestRemove { questList = open.ConvertAll(static step => step.questId) });
        return rewards;
    }

    /// <summary>
    /// What the client goes on with after a lost connection, and in the tutorial after a new start too. Of talks the server hears nothing: while
    /// nothing has followed one, it is held again.
    /// </summary>
    public static IEnumerable<Quest> ToResume(Player player) =>
        (player.Session!.InstanceSteps is [_, ..] visit ? visit : player.Character.TutorialSteps).Where(IsOpen).Select(static step =>
            step.progressCount == 0 && ServerTables.All.GetQuestData(step.questData.prevQuestId) is { questType: eQuestType.NpcInteraction } talk ? Fresh(talk) : step);

    /// <summary>Only the gate is left. Whoever falls or stops before it goes on in the village: on the hill no step would lead him, or all would begin anew.</summary>
    public static bool HasFinishedTutorial(SavedCharacter character) => character.TutorialSteps is { Count: > 0 } steps && !steps.Exists(IsOpen);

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
        step.ClearEvent();
        step.OnRefresh += _ => player.Save();
        step.OnCompleteQuest += _ => End(player, step);
        player.QuestEvents.SubcribeQuest(step);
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
            Newcomers.GiveOutfit(player);
    }

    static void WatchAreas(Player player)
    {
        for (var i = player.InstanceSteps.Count - 1; i >= 0; i--)
            if (player.InstanceSteps[i] is { questData.questType: eQuestType.TriggerArea } step && IsOpen(step) && QuestSteps.IsIn(player.Actor, step.questData.areaData, AreaSlack))
                step.ForceCompleted();
    }
}
