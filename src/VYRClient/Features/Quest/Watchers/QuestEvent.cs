using VYRShareLib;

namespace VYRClient;

/// <summary>Handles the client's part of a quest step, such as waiting for a dialogue to end.</summary>
public abstract class QuestEvent
{
    static readonly EngineObjectPool<List<QuestEvent>> questEventPool = new(5, () => new(2), onPush: list => list.Clear());

    /// <summary>The quest; null if this object plays the event graph of a removed quest.</summary>
    protected Quest? _quest;
    protected bool _completed;

    public abstract eQuestEventType EventType { get; }
    public bool IsCompleted => _completed;

    public static T PopQuestEvent<T>() where T : QuestEvent => ResourceManager.PopType<T>();

    /// <summary>Takes <see cref="QuestEvent"/> objects for a quest from the pools, and initializes them. Null if the quest needs none.</summary>
    public static List<QuestEvent>? PopQuestEvent(Quest quest)
    {
        QuestEvent? graph = string.IsNullOrEmpty(quest.questData.behaviour) ? null : PopQuestEvent<BehaviourQuestEvent>();
        QuestEvent? step = quest.GetQuestType() switch
        {
            eQuestType.TriggerArea => PopQuestEvent<AreaQuestEvent>(),
            eQuestType.NpcInteraction => PopQuestEvent<NPCQuestEvent>(),
            eQuestType.Collection => PopQuestEvent<CollectionQuestEvent>(),
            eQuestType.ClientQuest => PopQuestEvent<ClientQuestEvent>(),
            _ => null,
        };
        if (graph is null && step is null)
            return null;
        var watchers = questEventPool.Pop(); // an empty list
        foreach (var watcher in (ReadOnlySpan<QuestEvent?>)[graph, step])
        {
            if (watcher is null)
                continue;
            watcher.Init(quest);
            watchers.Add(watcher);
        }
        return watchers;
    }

    public static void PushQuestEvent(List<QuestEvent> watchers)
    {
        foreach (var watcher in watchers)
        {
            // Casts the watcher to its class, because PushType selects the pool by the compile-time type.
            switch (watcher)
            {
                case AreaQuestEvent area: ResourceManager.PushType(area); break;
                case BehaviourQuestEvent graph: ResourceManager.PushType(graph); break;
                case NPCQuestEvent talk: ResourceManager.PushType(talk); break;
                case CollectionQuestEvent collection: ResourceManager.PushType(collection); break;
                case ClientQuestEvent client: ResourceManager.PushType(client); break;
            }
        }
        questEventPool.Push(watchers);
    }

    public void Init(Quest? quest)
    {
        _completed = false;
        _quest = quest;
        OnInit();
        OnEnter();
    }

    public void Stop() => OnStop();

    public void Exit()
    {
        OnStop();
        OnExit();
    }

    /// <summary>Calls <see cref="OnExcute"/> for all <see cref="QuestEvent"/> objects of the quest if all are completed. Otherwise returns false.</summary>
    public virtual bool EventComplete() => _quest is not null && QuestManager.Instance.ExcuteEvent(_quest);

    public virtual void OnInit() { }

    /// <summary>Completes the quest step, usually by a request to the server.</summary>
    /// <param name="instance">true for quests of an instance, for which only <see cref="ClientQuestEvent"/> sends a request; false for other quests</param>
    public virtual void OnExcute(bool instance) { }

    /// <summary>Runs when the server has refused to complete the quest step. Overrides let the player repeat it.</summary>
    public virtual void OnRefused() { }

    public virtual void OnEnter() { }
    public virtual void OnExit() { }
    public abstract void OnPlay();
    [PublicAPI] public virtual void OnPause() { }

    /// <summary>Must allow repeated calls, because both <see cref="Stop"/> and <see cref="Exit"/> call it.</summary>
    public virtual void OnStop() { }
}
