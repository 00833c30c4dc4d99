/*
 * Ties the triggers to the life of one component: waking sets them up, each frame drives their
 * clock, and destruction resets them.
 */
using Engine;

namespace VYRClient;

/// <summary>Owns the triggers, drives their clock, and takes the reports of what happens in the game.</summary>
public partial class EventManager : SingletonComponentDontDestroy<EventManager>, IEachFrame
{
    public const string GraphManagerTemplate = "Prefabs/GraphManager";

    readonly TriggerManager triggerManager = new();

    public static TriggerManager Trigger => Instance.triggerManager;

    public void Init()
    {
        // Comes before the graph manager is installed, because that one subscribes to these
        // triggers when it starts.
        triggerManager.Init();
        if (GraphManager.IsInstall)
            return;
        var template = Engine.Assets.Load<Template>(GraphManagerTemplate);
        // Without a template, Install below still runs.
        if (template != null)
            template.Instantiate(Object);
        GraphManager.Install();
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
