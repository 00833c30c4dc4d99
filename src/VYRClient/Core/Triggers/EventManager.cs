using Engine;

namespace VYRClient;

/// <summary>Owns the triggers, updates them each frame, and notifies them of game events.</summary>
public partial class EventManager : SingletonComponentDontDestroy<EventManager>, IEachFrame
{
    public const string GraphManagerTemplate = "Prefabs/GraphManager";

    readonly TriggerManager triggerManager = new();
    float timer;

    public static TriggerManager Trigger => Instance.triggerManager;

    public void Init()
    {
        triggerManager.Init();
        if (GraphManager.IsInstall)
            return;
        var template = Engine.Assets.Load<Template>(GraphManagerTemplate);
        if (template != null)
            template.Instantiate(Object);
        // Finds the GraphManager of the template, or creates one.
        GraphManager.Install();
    }

    public void EachFrame() => triggerManager.TimeListener();

    /// <summary>Call it each frame: returns Running for <paramref name="waitTime"/> seconds, then Success. All callers share one timer.</summary>
    [PublicAPI] public Status WaitAction(float waitTime) => WaitAction(ref timer, waitTime);

    internal static Status WaitAction(ref float timer, float waitTime)
    {
        var isOver = timer >= waitTime;
        timer = isOver ? 0 : timer + Clock.Delta;
        return isOver ? Status.Success : Status.Running;
    }

    public void OnReset() => triggerManager.OnReset();

    protected override void OnWake() => Init();

    protected override void OnDestroyed()
    {
        OnReset();
        base.OnDestroyed();
    }
}
