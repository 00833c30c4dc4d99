/*
 * Hands out shared triggers, one per parameter or per type. The Get methods look for an existing
 * trigger first; otherwise they take one from a pool or create it, and AddTrigger gives it a key
 * and starts it. Init must run before these, because it creates the pools and hooks the cleanup to
 * a shared timer. At each SharedTick, the cleanup first removes the triggers marked earlier that
 * are still unused, then marks those that have no listeners now.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Creates and shares the triggers, and removes those that are no longer needed.</summary>
public partial class TriggerManager
{
    /// <summary>Seconds between two removals of unused triggers, and between two checks of the player's position.</summary>
    public const float SharedTick = 0.5f;
    const int PoolSize = 10;

    readonly Dictionary<AreaBox, AreaTrigger> areaTriggerList = [];
    /// <summary>
    /// Arrays compare by reference, so another array with equal boxes gets its own trigger.
    /// </summary>
    readonly Dictionary<AreaBox[], AreaGroupTrigger> areaGroupTriggerList = [];
    readonly Dictionary<float, TimerTrigger> timerTriggerList = [];
    readonly StopWatchTriggerContainer _stopWatchTriggerContainer = new();
    readonly Dictionary<int, TriggerObject> triggerList = [];
    /// <summary>
    /// Keys waiting for the next RemoveMarked. A key may outlive its trigger; GetTrigger then
    /// returns null and the key is skipped.
    /// </summary>
    readonly Queue<int> triggerDeleteKeys = [];
    /// <summary>
    /// The last key given out. It only counts up, so a stale key in the queue does not match a
    /// later trigger.
    /// </summary>
    int triggerCount;

    SceneTrigger? sceneTrigger;
    NPCTalkTrigger? npcTalkTrigger;
    FieldObjectTrigger? _fieldObjectTrigger;
    UnitTrigger? unitTrigger;
    QuestTrigger? questTrigger;
    ItemTrigger? itemTrigger;
    GraphTrigger? graphTrigger;
    UiTrigger? uiTrigger;
    AutoPlayTrigger? autoPlayTrigger;
    SystemTrigger? systemTrigger;
    StreamingTrigger? _streamingTrigger;
    FlushMemoryTrigger? _flushMemoryTrigger;
    EffectTrigger? _effectTrigger;

    public event TriggerObject.TriggerListener? onTimerListener;

    public void Init()
    {
        // The pools must exist before GetTimerTrigger below takes a timer from one.
        CreatePool<AreaTrigger>();
        CreatePool<AreaGroupTrigger>();
        CreatePool<TimerTrigger>();
        CreatePool<StopwatchTrigger>();
        GetTimerTrigger(SharedTick).onTrigger += UpdateRemoveTrigger;
    }

    /// <summary>Ends the regular removal of unused triggers. Called when the <see cref="EventManager"/> is destroyed.</summary>
    public void OnReset()
    {
        // Looks the timer up directly, since GetTimerTrigger would create and start one if it were
        // missing.
        if (timerTriggerList.TryGetValue(SharedTick, out var timer))
            timer.onTrigger -= UpdateRemoveTrigger;
    }

    public void TimeListener()
    {
        _stopWatchTriggerContainer.OnTimeListener();
        onTimerListener?.Invoke();
    }

    public int AddTrigger(TriggerObject trigger)
    {
        // Counts up first, so the first key is 1 and 0 still means "never registered".
        triggerCount++;
        trigger.key = triggerCount;
        triggerList.Add(trigger.key, trigger);
        // Starts the trigger last, when it can already be found by its key: StartTrigger may call
        // back into the manager, as UnitTrigger does for the scene trigger and the shared timer.
        trigger.StartTrigger();
        return trigger.key;
    }

    public TriggerObject? GetTrigger(int key) => triggerList.GetValueOrDefault(key);
    [PublicAPI] public T? GetTrigger<T>(int key) where T : TriggerObject => GetTrigger(key) as T;

    public SceneTrigger GetSceneTrigger() => Single(ref sceneTrigger);
    public NPCTalkTrigger GetNPCTalkTrigger() => Single(ref npcTalkTrigger);
    [PublicAPI] public FieldObjectTrigger GetFieldObjectTrigger() => Single(ref _fieldObjectTrigger);
    public UnitTrigger GetUnitTrigger() => Single(ref unitTrigger);
    public QuestTrigger GetQuestTrigger() => Single(ref questTrigger);
    public ItemTrigger GetItemTrigger() => Single(ref itemTrigger);
    public GraphTrigger GetGraphTrigger() => Single(ref graphTrigger);
    public UiTrigger GetUiTrigger() => Single(ref uiTrigger);
    public AutoPlayTrigger GetAutoPlayTrigger() => Single(ref autoPlayTrigger);
    [PublicAPI] public SystemTrigger GetSystemTrigger() => Single(ref systemTrigger);
    public StreamingTrigger GetStreamingTrigger() => Single(ref _streamingTrigger);
    [PublicAPI] public FlushMemoryTrigger GetFlushMemoryTrigger() => Single(ref _flushMemoryTrigger);
    public EffectTrigger GetEffectTrigger() => Single(ref _effectTrigger);

    public AreaTrigger GetAreaTrigger(AreaBox box) => Shared(areaTriggerList, box, static (trigger, box) => trigger.box = box);

    /// <param name="boxs">boxes of the group; pass the same array again to get the same trigger</param>
    public AreaGroupTrigger GetAreaGroupTrigger(AreaBox[] boxs) => Shared(areaGroupTriggerList, boxs, static (trigger, boxs) => trigger.boxs = boxs);

    public TimerTrigger GetTimerTrigger(float tick) => Shared(timerTriggerList, tick, static (trigger, tick) => trigger.tick = tick);

    /// <param name="tick">seconds of game time from now</param>
    [PublicAPI]
    public StopwatchTrigger GetStopwatchTrigger(float tick)
    {
        // The due time is the key: a call at time 12 with tick 3 and one at time 13 with tick 2
        // both ask for 15.
        var due = Clock.Time + tick;
        if (_stopWatchTriggerContainer.TryGetValue(due, out var stopwatch))
            return stopwatch;
        stopwatch = ResourceManager.PopType<StopwatchTrigger>();
        stopwatch.absoluteTick = due;
        _stopWatchTriggerContainer.Add(due, stopwatch);
        AddTrigger(stopwatch);
        return stopwatch;
    }

    /// <summary>Stops and removes a trigger, which may return to a pool. False if null or removed before.</summary>
    public bool RemoveTrigger(TriggerObject? trigger)
    {
        if (trigger is null)
            return false;
        trigger.StopTrigger();
        // A second removal ends here, so the same object is not pushed to its pool twice.
        if (!triggerList.Remove(trigger.key))
            return false;
        // Removes the trigger from its dictionary, so that no new listener gets it, and returns it to its pool.
        switch (trigger)
        {
            case AreaTrigger area:
                // Reads the parameter before PushType, which runs OnReset and may clear it. The
                // same order holds in the cases below.
                areaTriggerList.Remove(area.box);
                ResourceManager.PushType(area);
                break;
            case AreaGroupTrigger group:
                areaGroupTriggerList.Remove(group.boxs);
                ResourceManager.PushType(group);
                break;
            case TimerTrigger timer:
                timerTriggerList.Remove(timer.tick);
                ResourceManager.PushType(timer);
                break;
            case StopwatchTrigger stopwatch:
                _stopWatchTriggerContainer.Remove(stopwatch.absoluteTick);
                ResourceManager.PushType(stopwatch);
                break;
        }
        return true;
    }

    /// <summary>
    /// Only queues the key. RemoveMarked checks for listeners later, so a trigger that gains one in
    /// the meantime is kept.
    /// </summary>
    public void RequestDeleteTrigger(int id) => triggerDeleteKeys.Enqueue(id);

    /// <summary>Marks triggers without listeners. The next call removes them if they still have none.</summary>
    void UpdateRemoveTrigger(TriggerObject timer)
    {
        // Removes before marking, so that an unused trigger has a whole tick to gain a listener:
        // marked at 0.5 s, it goes at 1.0 s. In the reverse order it would go at once.
        RemoveMarked();
        MarkUnused();
    }

    void RemoveMarked()
    {
        // Reads the count once, so keys queued while the loop runs wait for the next call.
        for (var left = triggerDeleteKeys.Count; left > 0; left--)
        {
            var trigger = GetTrigger(triggerDeleteKeys.Dequeue());
            // Removes a marked trigger only if it still has no listeners.
            if (trigger is not null && !trigger.IsTrigging())
                RemoveTrigger(trigger);
        }
    }

    void MarkUnused()
    {
        // Only queues keys, because removing triggers here would change the dictionary during its
        // enumeration.
        foreach (var (key, trigger) in triggerList)
        {
            if (!trigger.IsTrigging())
                RequestDeleteTrigger(key);
        }
    }

    static void CreatePool<T>() where T : TriggerObject =>
        ResourceManager.CreateTypePool<T>(PoolSize, onPush: static trigger => trigger.OnReset(), onCreate: static trigger => trigger.Init());

    T Single<T>(ref T? trigger) where T : LastingTrigger, new()
    {
        if (trigger is null)
        {
            // Fills the field before AddTrigger, so that a request made during StartTrigger finds
            // this trigger instead of creating another.
            trigger = new T();
            AddTrigger(trigger);
        }
        return trigger;
    }

    T Shared<TKey, T>(Dictionary<TKey, T> inUse, TKey parameter, Action<T, TKey> setParameter) where TKey : notnull where T : TriggerObject
    {
        if (inUse.TryGetValue(parameter, out var trigger))
            return trigger;
        trigger = ResourceManager.PopType<T>();
        inUse[parameter] = trigger;
        // Sets the parameter before AddTrigger, so that it is in place when StartTrigger runs.
        setParameter(trigger, parameter);
        AddTrigger(trigger);
        return trigger;
    }
}
