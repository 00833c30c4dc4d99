namespace VYRShareLib;

/// <summary>Limits a query to nodes without a gate or with an open one.</summary>
/// <param name="authLevel">Mask of open gates.</param>
/// <param name="landOnly">Also excludes water and canyons.</param>
public readonly struct NNConstraint(ulong authLevel, bool landOnly = false)
{
    public readonly ulong authLevel = authLevel;

    public bool Suitable(AStarNode node) => Quillmarks.CheckAuth(authLevel, node.GateTrigger) && (!landOnly || AStarNode.IsLand(node.Topography));
}
