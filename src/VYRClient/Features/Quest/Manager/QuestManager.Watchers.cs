using VYRShareLib;

namespace VYRClient;

// Watchers for quest steps that the client detects, such as dialogues.
public partial class QuestManager
{
    readonly Dictionary<int, List<QuestEvent>> questEventList = [];
    /// <summary>Event graphs that play because their quest was removed; see <see cref="EpicQuestData.deletedBehaviour"/>.</summary>
    readonly List<BehaviourQuestEvent> _instantBehaviourQuestEventList = [];

    [PublicAPI] public T? GetQuestEvent<T>(int questId) where T : QuestEvent => questEventList.GetValueOrDefault(questId)?.OfType<T>().FirstOrDefault();

    /// <summary>Calls <see cref="QuestEvent.OnExcute"/> for a quest's watchers. False if a watcher is not completed.</summary>
    public bool ExcuteEvent(Quest quest)
    {
        if (!questEventList.TryGetValue(quest.questId, out var watchers))
            return true;
        if (!watchers.TrueForAll(watcher => watcher.IsCompleted))
            return false;
        // Not a foreach, because a watcher may clear the list.
        for (var i = 0; i < watchers.Count; i++)
            watchers[i].OnExcute(instance: quest.GetQuestCategory() == eQuestCategory.Instance);
        return true;
    }

    /// <summary>Lets the player repeat a quest step after the server has rejected it.</summary>
    public void OnReportRefused(int questId)
    {
        if (GetQuest(questId) is { } quest && !quest.IsCompletedQuest())
            questEventList.GetValueOrDefault(questId)?.ForEach(static watcher => watcher.OnRefused());
    }

    /// <summary>Assigns another quest to an NPC whose current quest no longer needs a dialogue.</summary>
    public void AssignNextDialogue(int charId)
    {
        var talks = questEventList.Values.SelectMany(static watchers => watchers).OfType<NPCQuestEvent>();
        talks.FirstOrDefault(talk => talk.Awaits(charId))?.OnPlay();
    }

    public void RemoveAllQuestEvent()
    {
        foreach (var quest in GetQuests())
            RemoveQuestEvent(quest);
    }

    public void RemoveInstantQuestEvent(BehaviourQuestEvent? watcher)
    {
        if (watcher is null || !_instantBehaviourQuestEventList.Remove(watcher))
            return;
        watcher.Exit();
        ResourceManager.PushType(watcher);
    }

    void InitQuestEvent() => EventManager.Trigger.GetQuestTrigger().onQuestUpdate += OnQuestUpdate;

    void OnQuestUpdate(int questId, eQuestTrigger type, bool reset)
    {
        if (GetQuest(questId) is not { } quest)
            return;
        if (type == eQuestTrigger.Unsubscribe)
            RemoveQuestEvent(quest);
        if (type != eQuestTrigger.Subscribe)
            return;
        AddQuestEvent(quest);
        var isEpicOrEvent = quest.questData is IGroupQuestData;
        var isUnclaimed = quest.IsCompletedQuest() && !quest.IsGetReward();
        // Offers the unclaimed reward of an epic or event quest again in each zone.
        if (isEpicOrEvent && isUnclaimed && SceneLoader.Instance.mSceneType == eSceneType.Zone)
            OfferReward(quest);
    }

    /// <summary>Starts the <see cref="QuestEvent"/> watchers of a quest, which detect for example the end of a dialogue.</summary>
    void AddQuestEvent(Quest quest)
    {
        if (quest.IsCompletedQuest() || questEventList.ContainsKey(quest.questId) || QuestEvent.PopQuestEvent(quest) is not { } watchers)
            return;
        quest.OnCompleteQuest += OnCompleteQuest;
        questEventList.Add(quest.questId, watchers);
        // Not a foreach, because a watcher may clear the list.
        for (var i = 0; i < watchers.Count; i++)
            watchers[i].OnPlay();
    }

    void RemoveQuestEvent(Quest quest)
    {
        if (!questEventList.Remove(quest.questId, out var watchers))
            return;
        quest.OnCompleteQuest -= OnCompleteQuest;
        watchers.ForEach(watcher => watcher.Exit());
        // Returns the watchers to their pools.
        QuestEvent.PushQuestEvent(watchers);
    }

    void OnCompleteQuest(Quest quest) => questEventList.GetValueOrDefault(quest.questId)?.ForEach(watcher => watcher.Stop());

    /// <summary>Plays the event graph that a quest specifies for its removal.</summary>
    void PlayInstantQuestEvent(string graph)
    {
        // Skips the event graph if the player has no character in a zone.
        if (OwnRules is null)
            return;
        var watcher = QuestEvent.PopQuestEvent<BehaviourQuestEvent>();
        watcher.Init(quest: null, graph);
        _instantBehaviourQuestEventList.Add(watcher);
        watcher.OnPlay();
    }
}
