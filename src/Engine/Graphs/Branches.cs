namespace Engine;

/// <summary>
/// Runs its children in order as long as they end with <paramref name="continuesAfter"/>. Each child begins in the step in which the previous one ends.
/// </summary>
sealed class SequenceNode(Status continuesAfter) : GraphNode
{
    int _at;

    private protected override Status OnStep()
    {
        var status = continuesAfter;
        while (_at < Children.Length)
        {
            status = Children[_at].Step();
            if (status != continuesAfter)
                break;
            _at++;
        }
        if (status != Status.Running)
            _at = 0;
        return status;
    }

    internal override void Interrupt()
    {
        _at = 0;
        base.Interrupt();
    }
}

/// <summary>Runs its children side by side until all have succeeded or one fails; a race ends with its first child that ends.</summary>
sealed class ParallelNode(bool isRace) : GraphNode
{
    readonly HashSet<GraphNode> _done = [];

    private protected override Status OnStep()
    {
        foreach (var child in Children)
        {
            if (_done.Contains(child))
                continue;
            var status = child.Step();
            if (status == Status.Running)
                continue;
            _done.Add(child);
            var isOver = isRace || status == Status.Failure || _done.Count == Children.Length;
            if (!isOver)
                continue;
            Interrupt();
            return status;
        }
        return Status.Running;
    }

    internal override void Interrupt()
    {
        _done.Clear();
        base.Interrupt();
    }
}

/// <summary>Steps its child once a frame and translates the child's result into another one.</summary>
sealed class MappingNode(Status afterSuccess, Status afterFailure) : GraphNode
{
    private protected override Status OnStep() => Children[0].Step() switch
    {
        Status.Success => afterSuccess,
        Status.Failure => afterFailure,
        _ => Status.Running,
    };
}

/// <summary>Starts its tasks when the graph ends, for whatever reason, if the tree has reached this node. The tasks get no further step.</summary>
sealed class DeferNode : GraphNode
{
    private protected override Status OnStep()
    {
        Graph.Finished -= OnFinished;
        Graph.Finished += OnFinished;
        return Status.Success;
    }

    void OnFinished(bool success)
    {
        Graph.Finished -= OnFinished;
        foreach (var child in Children)
            ((ActionTask)child).Begin();
        // The graph has ended: tasks that need further steps would never finish.
        Interrupt();
    }
}
