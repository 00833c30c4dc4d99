namespace Engine;

/// <summary>A node that does something, at once or over several frames, until it calls <see cref="EndAction"/>.</summary>
public abstract class ActionTask : GraphNode
{
    /// <summary>None while idle; a result stays here until the tree has read it.</summary>
    Status? _status;
    int _starts;

    /// <summary>Seconds of game time since the start, without pauses.</summary>
    public float ElapsedTime { get; private set; }

    public bool IsRunning => _status == Status.Running;

    /// <summary>May come from anywhere; the tree goes on at its next step. Only the first call of a run counts.</summary>
    public void EndAction(bool success = true)
    {
        if (!IsRunning)
            return;
        _status = success ? Status.Success : Status.Failure;
        OnStop();
    }

    /// <summary>Once, just before the first start.</summary>
    protected virtual void OnInit() { }
    protected virtual void OnExecute() { }
    /// <summary>In the step of the start, unless the task has ended by then, and once in each later frame.</summary>
    protected virtual void OnUpdate() { }
    /// <summary>The task has ended or is interrupted.</summary>
    protected virtual void OnStop() { }
    protected virtual void OnPause() { }
    /// <summary>At every end of the graph, once the task has been started: the place to undo what outlasts the task.</summary>
    protected virtual void OnGraphFinish(bool success) { }

    /// <summary>Wraps an answer that may come late, so that it does nothing once this run has ended.</summary>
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
