namespace VYRShareLib.Pathfinding;

/// <summary>Search record of a node.</summary>
public class PathNode
{
    public AStarNode? node;
    public PathNode? parent;

    /// <summary>Cost from the start.</summary>
    public uint g;

    /// <summary>Estimated cost to the goal.</summary>
    public uint h;

    /// <summary>Cost of the step from the parent.</summary>
    public uint cost;

    /// <summary>Id of the last search that used the record. For any other search the record counts as new.</summary>
    public ushort pathID;

    public uint F => g + h;
}
