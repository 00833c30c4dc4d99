namespace Engine;

/// <summary>A node that answers yes or no at once. What it remembers outlasts a restart of its graph.</summary>
public abstract class ConditionTask : GraphNode
{
    protected abstract bool OnCheck();

    private protected sealed override Status OnStep() => OnCheck() ? Status.Success : Status.Failure;
}
