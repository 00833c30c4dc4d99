namespace VYRShareLib;

/// <summary>Which nodes a query may find: those without a gate, and those whose gate is open to the searcher.</summary>
public readonly struct NNConstraint(ulong authLevel)
{
    public readonly ulong authLevel = authLevel;

    public bool Suitable(AStarNode node) => Quillmarks.CheckAuth(authLevel, node.GateTrigger);
}
