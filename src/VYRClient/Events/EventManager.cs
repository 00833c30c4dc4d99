using Engine;

namespace VYRClient;

/// <summary>Owns the triggers, drives their clock, and takes the reports of what happens in the game.</summary>
public partial class EventManager : SingletonComponentDontDestroy<EventManager>, IEachFrame
{
    readonly TriggerManager triggerManager = new();
    GraphManager? graphManager;

    public static TriggerManager Trigger => Instance.triggerManager;

    public void Init()
    {
        triggerManager.Init();
        if (graphManager == null)
            graphManager = GraphManager.Instance;
    }

    public void EachFrame() => triggerManager.TimeListener();

    public void OnReset() => triggerManager.OnReset();

    protected override void OnWake() => Init();

    protected override void OnDestroyed()
    {
        OnReset();
        base.OnDestroyed();
    }
}
