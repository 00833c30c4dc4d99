namespace Engine;

/// <summary>One copy of a behaviour tree, with nodes, tasks and a blackboard of its own.</summary>
public sealed class Graph(string name)
{
    int _steppedRun;

    /// <summary>Comes once at every end, also on a stop from outside or while paused, after the running tasks were stopped.</summary>
    public event Action<bool>? Finished;

    public string Name { get; } = name;
    public Blackboard Blackboard { get; } = new();
    public GraphOwner Owner { get; internal set; } = null!;

    /// <summary>In the order of the text, the root first.</summary>
    public List<GraphNode> Nodes { get; } = [];

    /// <summary>Those that name a variable, with the place where they stand.</summary>
    public List<(Parameter Parameter, TemplateNode Source)> BoundParameters { get; } = [];

    /// <summary>Also while it is paused.</summary>
    public bool IsRunning { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Grows with each end.</summary>
    internal int Run { get; private set; }
    internal bool MayStep => IsRunning && !IsPaused && Run == _steppedRun;

    internal void Start()
    {
        IsRunning = true;
        IsPaused = false;
    }

    internal void Pause()
    {
        if (!IsRunning || IsPaused)
            return;
        IsPaused = true;
        foreach (var node in Nodes)
            node.Pause();
    }

    internal void Stop(bool success)
    {
        if (!IsRunning)
            return;
        IsRunning = IsPaused = false;
        Run++;
        Nodes[0].Interrupt();
        Finished?.Invoke(success);
    }

    internal void Step()
    {
        _steppedRun = Run;
        try
        {
            var status = Nodes[0].Step();
            if (status != Status.Running)
                Stop(status == Status.Success);
        }
        catch
        {
            // A task that throws must not do so in every frame, nor leave the player locked in.
            Stop(false);
            throw;
        }
    }
}
