namespace VYRShareLib.Pathfinding;

/// <summary>What a search knows of one node.</summary>
public class PathNode
{
    public AStarNode? node;
    public PathNode? parent;

    /// <summary>From the start.</summary>
    public uint g;

    /// <summary>To the goal, as guessed.</summary>
    public uint h;

    /// <summary>Of the step from the parent.</summary>
    public uint cost;

    /// <summary>The search that last touched the record. For all others it counts as new.</summary>
    public ushort pathID;

    public uint F => g + h;
}
