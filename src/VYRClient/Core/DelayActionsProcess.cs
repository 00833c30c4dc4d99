namespace VYRClient;

/// <summary>Runs delayed and repeated actions. The owner calls <see cref="Update"/> each frame.</summary>
public class DelayActionsProcess
{
    struct SecondDelayAction
    {
        public float delaySecond;
        public Action? action;
    }

    struct TickDelayAction
    {
        public int delayTick;
        public Action? action;
    }

    struct GeneralDelayAction
    {
        public Func<bool>? action;
        public float secondTermOfAction;
        public float timer;
    }

    /// <summary>Advances a delayed action by one frame. True when it is done.</summary>
    delegate bool ActionForProcessListDelegate<T>(ref T entry);

    readonly List<SecondDelayAction> _secondDelayActions = [];
    readonly List<TickDelayAction> _tickDelayActions = [];
    readonly List<GeneralDelayAction> _generalDelayActions = [];
    // Delegates, stored in fields so that Update does not allocate them in each frame.
    readonly ActionForProcessListDelegate<SecondDelayAction> _secondDelayAction;
    readonly ActionForProcessListDelegate<TickDelayAction> _tickDelayAction;
    readonly ActionForProcessListDelegate<GeneralDelayAction> _generalDelayAction;
    float _deltaSecond;
    /// <summary>Number of calls of <see cref="Clear"/>. If this number changes, <see cref="ProcessList"/> stops, because its list was emptied.</summary>
    int _clears;

    public DelayActionsProcess()
    {
        _secondDelayAction = StepSeconds;
        _tickDelayAction = StepTicks;
        _generalDelayAction = StepCondition;
    }

    public void AddSecondDelayAction(float delayForPlay, Action? action) =>
        _secondDelayActions.Add(new SecondDelayAction { delaySecond = delayForPlay, action = action });

    public void AddTickDelayAction(int delayTick, Action? action) =>
        _tickDelayActions.Add(new TickDelayAction { delayTick = delayTick, action = action });

    /// <summary>Calls the action every <paramref name="secondTermOfAction"/> seconds until it returns true.</summary>
    /// <param name="secondTermOfAction">the interval in seconds; if 0, the action never runs</param>
    public void AddGeneralDelayAction(Func<bool>? action, float secondTermOfAction) =>
        _generalDelayActions.Add(new GeneralDelayAction { action = action, secondTermOfAction = secondTermOfAction });

    public void Update(float deltaSecond)
    {
        _deltaSecond = deltaSecond;
        ProcessList(_secondDelayActions, step: _secondDelayAction);
        ProcessList(_tickDelayActions, step: _tickDelayAction);
        ProcessList(_generalDelayActions, step: _generalDelayAction);
    }

    public void Clear()
    {
        // Stops ProcessList if one of its actions has called this method.
        _clears++;
        _secondDelayActions.Clear();
        _tickDelayActions.Clear();
        _generalDelayActions.Clear();
    }

    /// <summary>Advances all entries by one frame, including entries that an action adds meanwhile.</summary>
    void ProcessList<T>(List<T> list, ActionForProcessListDelegate<T> step)
    {
        var clearsBefore = _clears;
        var at = 0;
        while (at < list.Count)
        {
            var entry = list[at];
            var isDone = step(ref entry);
            var hasActionClearedLists = _clears != clearsBefore;
            if (hasActionClearedLists)
                return;
            if (isDone)
            {
                list.RemoveAt(at);
                continue;
            }
            list[at] = entry;
            at++;
        }
    }

    bool StepSeconds(ref SecondDelayAction entry)
    {
        entry.delaySecond -= _deltaSecond;
        if (entry.delaySecond > 0)
            return false;
        Run(entry.action);
        return true;
    }

    static bool StepTicks(ref TickDelayAction entry)
    {
        entry.delayTick--;
        if (entry.delayTick > 0)
            return false;
        Run(entry.action);
        return true;
    }

    /// <summary>Calls the action if its interval has passed. True if the action must not run again.</summary>
    bool StepCondition(ref GeneralDelayAction entry)
    {
        var interval = entry.secondTermOfAction;
        if (interval <= 0)
            return false;
        entry.timer += _deltaSecond;
        if (entry.timer < interval)
            return false;
        entry.timer %= interval;
        try
        {
            return entry.action is null || entry.action();
        }
        catch (Exception error)
        {
            ThrottledErrorLog.Write("A delayed condition", error);
            return false;
        }
    }

    static void Run(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception error)
        {
            ThrottledErrorLog.Write("A delayed action", error);
        }
    }
}
