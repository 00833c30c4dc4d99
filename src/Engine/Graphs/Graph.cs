namespace Engine;

/// <summary>One copy of a behaviour tree, with nodes, tasks and a blackboard of its own.</summary>
public sealed class Graph(string name)
{
    /// <summary>The <see cref="EndCount"/> when the current step began.</summary>
    int _endCountAtStep;

    /// <summary>Raised once whenever the graph ends, also if it is stopped from outside or while paused, after the running tasks were stopped.</summary>
    public event Action<bool>? Finished;

    public string Name { get; } = name;
    public Blackboard Blackboard { get; } = new();
    public GraphOwner Owner { get; internal set; } = null!;

    /// <summary>All nodes in the order of their XML, the root first.</summary>
    public List<GraphNode> Nodes { get; } = [];

    /// <summary>The parameters that name a variable, with the elements that contain them.</summary>
    public List<(Parameter Parameter, TemplateNode Source)> BoundParameters { get; } = [];

    /// <summary>Whether the graph has started and not ended, also while it is paused.</summary>
    public bool IsRunning { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>The number of times that the graph has ended.</summary>
    internal int EndCount { get; private set; }
    internal bool MayStep => IsRunning && !IsPaused && EndCount == _endCountAtStep;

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
        EndCount++;
        Nodes[0].Interrupt();
        Finished?.Invoke(success);
    }

    internal void Step()
    {
        // If the graph ends and restarts within this step, MayStep makes it wait for the next one.
        _endCountAtStep = EndCount;
        try
        {
            var status = Nodes[0].Step();
            if (status != Status.Running)
                Stop(status == Status.Success);
        }
        catch
        {
            // Stops the graph, whose task would otherwise throw in every frame, and never unlock the controls that it has locked for the player.
            Stop(success: false);
            throw;
        }
    }
}
