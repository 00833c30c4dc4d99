namespace Engine;

/// <summary>A node that runs an action, at once or over several frames, until <see cref="EndAction"/> is called.</summary>
public abstract class ActionTask : GraphNode
{
    /// <summary>Null while the task is idle. A result stays until the tree has read it.</summary>
    Status? _status;
    int _starts;

    /// <summary>Seconds of game time since the start, without pauses.</summary>
    public float ElapsedTime { get; private set; }

    public bool IsRunning => _status == Status.Running;

    /// <summary>Ends the task, from any code; the tree continues at its next step. Only the first call of a run counts.</summary>
    public void EndAction(bool success = true)
    {
        if (!IsRunning)
            return;
        _status = success ? Status.Success : Status.Failure;
        OnStop();
    }

    /// <summary>Runs once, just before the first start.</summary>
    protected virtual void OnInit() { }
    protected virtual void OnExecute() { }
    /// <summary>Runs in the step that starts the task, unless it has ended by then, and once in each later frame.</summary>
    protected virtual void OnUpdate() { }
    /// <summary>Runs when the task has ended or is interrupted.</summary>
    protected virtual void OnStop() { }
    protected virtual void OnPause() { }
    /// <summary>Runs whenever the graph ends, if the task has ever started. Override it to undo effects that outlast the task.</summary>
    protected virtual void OnGraphFinish(bool success) { }

    /// <summary>Wraps a callback, so that it does nothing once this run of the task has ended.</summary>
    protected Action WhileRunning(Action answer)
    {
        var start = _starts;
        return () =>
        {
            if (IsRunning && start == _starts)
                answer();
        };
    }

    private protected sealed override Status OnStep()
    {
        if (_status is null)
            Begin();
        else if (IsRunning)
            ElapsedTime += Clock.Delta;
        if (IsRunning)
            OnUpdate();
        // OnUpdate may have ended the whole graph, which sets _status to null. Returns Running in that case, so that no parent continues.
        var status = _status ?? Status.Running;
        if (!IsRunning)
            _status = null;
        return status;
    }

    internal void Begin()
    {
        _starts++;
        if (_starts == 1)
        {
            Graph.Finished += OnGraphFinish;
            OnInit();
        }
        _status = Status.Running;
        ElapsedTime = 0;
        OnExecute();
    }

    internal sealed override void Interrupt()
    {
        var wasRunning = IsRunning;
        _status = null;
        if (wasRunning)
            OnStop();
    }

    internal sealed override void Pause()
    {
        if (IsRunning)
            OnPause();
    }
}
