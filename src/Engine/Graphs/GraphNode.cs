namespace Engine;

/// <summary>A node of a behaviour tree. Its public members are the attributes of its element.</summary>
public abstract class GraphNode
{
    /// <summary>Names the node to those outside of the graph. A node without one has its parent's.</summary>
    public int id;

    public Graph Graph { get; private set; } = null!;

    /// <summary>The component that runs the graph.</summary>
    public GraphOwner Agent => Graph.Owner;

    /// <summary>Where it was written.</summary>
    public TemplateNode Source { get; private set; } = null!;

    internal GraphNode[] Children = [];

    internal void Join(Graph graph, TemplateNode source)
    {
        Graph = graph;
        Source = source;
    }

    /// <summary>A task may stop, pause or restart its own graph. All above it then hear "running" and change nothing.</summary>
    internal Status Step()
    {
        if (!Graph.MayStep)
            return Status.Running;
        var run = Graph.Run;
        var status = OnStep();
        return run == Graph.Run ? status : Status.Running;
    }

    private protected abstract Status OnStep();

    /// <summary>Stops what runs; the next step begins anew.</summary>
    internal virtual void Interrupt()
    {
        foreach (var child in Children)
            child.Interrupt();
    }

    internal virtual void Pause() { }
}
