using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays the event graph of a quest step. The graph must send Complete or Fail.</summary>
public class BehaviourQuestEvent : QuestEvent
{
    const string EventName_Complete = "Complete", EventName_Fail = "Fail";

    GraphOwner? _owner;
    string _explicitBehaviorPath = "";

    public override eQuestEventType EventType => eQuestEventType.Behaviour;

    /// <summary>Whether the graph was passed to <see cref="Init(Quest?, string)"/> as a path, because the graph's quest is removed.</summary>
    bool HasExplicitPath => _explicitBehaviorPath.Length > 0;

    public void Init(Quest? quest, string explicitBehaviorPath)
    {
        _explicitBehaviorPath = explicitBehaviorPath;
        Init(quest);
    }

    public override bool EventComplete()
    {
        var isReported = base.EventComplete();
        // Keeps a quest's own graph, which is removed together with the quest.
        if (!HasExplicitPath)
            return isReported;
        QuestManager.Instance.RemoveInstantQuestEvent(this);
        return true;
    }

    public override void OnEnter()
    {
        var graph = HasExplicitPath ? _explicitBehaviorPath : _quest?.questData.behaviour;
        _owner = GraphManager.Instance.AddGraphBehaviour(graph, isOwnerDestroyWhenRemove: true, callBack: null);
        if (_owner != null)
            _owner.StopBehaviour(); // until OnPlay starts it
    }

    public override void OnPlay()
    {
        if (_owner == null)
            return;
        EventManager.Trigger.GetGraphTrigger().onGraphEvent += OnGraphEvent;
        if (!GraphManager.Instance.IsPause())
            _owner.StartBehaviour();
    }

    public override void OnPause()
    {
        if (_owner != null)
            _owner.PauseBehaviour();
    }

    public override void OnStop()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetGraphTrigger().onGraphEvent -= OnGraphEvent;
        if (_owner != null)
            _owner.StopBehaviour();
    }

    public override void OnExit()
    {
        if (_owner != null)
            GraphManager.Instance.RemoveGraphBehaviour(_owner);
        _owner = null;
        _explicitBehaviorPath = "";
    }

    void OnGraphEvent(GraphOwner owner, string eventName, object? argument)
    {
        if (owner != _owner || eventName is not (EventName_Complete or EventName_Fail))
            return;
        // Marks this watcher as completed even if the graph has sent Fail.
        _completed = true;
        EventComplete();
        OnStop();
    }
}
