namespace Engine;

/// <summary>A node of a behaviour tree. Its public members are the attributes of its element.</summary>
public abstract class GraphNode
{
    /// <summary>Identifies the node for code outside of the graph. A node without an id has its parent's.</summary>
    public int id;

    public Graph Graph { get; private set; } = null!;

    /// <summary>The component that runs the graph.</summary>
    public GraphOwner Agent => Graph.Owner;

    /// <summary>The XML element that declares the node.</summary>
    public TemplateNode Source { get; private set; } = null!;

    internal GraphNode[] Children = [];

    internal void Join(Graph graph, TemplateNode source)
    {
        Graph = graph;
        Source = source;
    }

    /// <summary>Steps the node. Returns Running if a task has stopped or restarted its own graph, so that the nodes above change nothing.</summary>
    internal Status Step()
    {
        if (!Graph.MayStep)
            return Status.Running;
        var endCount = Graph.EndCount;
        var status = OnStep();
        return endCount == Graph.EndCount ? status : Status.Running;
    }

    private protected abstract Status OnStep();

    /// <summary>Stops the running tasks; the next step starts from the beginning.</summary>
    internal virtual void Interrupt()
    {
        foreach (var child in Children)
            child.Interrupt();
    }

    internal virtual void Pause() { }
}
