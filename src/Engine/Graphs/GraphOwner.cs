namespace Engine;

/// <summary>Steps one graph once a frame. Its destruction stops the graph.</summary>
public sealed class GraphOwner : Component, IEachFrame
{
    /// <summary>Whether the graph starts with the component, unless it was started or stopped before, and again when the component is enabled again.</summary>
    public bool StartsByItself = true;

    public Graph? Graph
    {
        get;
        set
        {
            field?.Stop(success: false);
            field = value;
            value?.Owner = this;
        }
    }

    public bool IsRunning => Graph is { IsRunning: true };
    public bool IsPaused => Graph is { IsPaused: true };

    /// <summary>
    /// Number of starts and stops. Code that will start the graph later compares it, to see whether other code has started or stopped the graph
    /// meanwhile.
    /// </summary>
    public int Orders { get; private set; }

    /// <summary>Starts the graph, or resumes it if it is paused. A running one goes on unchanged.</summary>
    public void StartBehaviour()
    {
        Orders++;
        Graph?.Start();
    }

    public void PauseBehaviour() => Graph?.Pause();

    public void StopBehaviour(bool success = true)
    {
        Orders++;
        Graph?.Stop(success);
    }

    public void EachFrame() => Graph?.Step();

    protected override void OnStart()
    {
        if (StartsByItself && Orders == 0)
            StartBehaviour();
    }

    protected override void OnEnabled()
    {
        if (StartsByItself && IsStarted)
            StartBehaviour();
    }

    protected override void OnDestroyed() => StopBehaviour(success: false);
}
