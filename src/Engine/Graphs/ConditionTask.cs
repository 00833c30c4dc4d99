namespace Engine;

/// <summary>A node that succeeds or fails at once. Its members keep their values when its graph restarts.</summary>
public abstract class ConditionTask : GraphNode
{
    protected abstract bool OnCheck();

    private protected sealed override Status OnStep() => OnCheck() ? Status.Success : Status.Failure;
}
