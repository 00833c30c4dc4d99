namespace VYRShareLib;

/// <summary>Which nodes a query may find: those without a gate, and those whose gate is open to the searcher.</summary>
/// <param name="landOnly">No water and no canyon either.</param>
public readonly struct NNConstraint(ulong authLevel, bool landOnly = false)
{
    public readonly ulong authLevel = authLevel;

    public bool Suitable(AStarNode node) => Quillmarks.CheckAuth(authLevel, node.GateTrigger) && (!landOnly || AStarNode.IsLand(node.Topography));
}
