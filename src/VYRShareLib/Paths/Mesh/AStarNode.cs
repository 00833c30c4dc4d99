using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

/// <summary>A node of a path search graph: a navmesh triangle or a road point.</summary>
public abstract class AStarNode(int nodeIndex)
{
    public const int FlagsWalkableOffset = 0;
    public const uint FlagsWalkableMask = 1;
    public const int FlagsAreaOffset = 1;
    public const uint FlagsAreaMask = 0x3FE;
    public const int FlagsTriggerOffset = 10;
    public const int FlagsTriggerNumber = 128;
    public const uint FlagsTriggerMask = 0x1FC00;
    public const int FlagsTopographyOffset = 23;
    public const int FlagsTopographyNumber = 32;
    public const uint FlagsTopographyMask = 0xF800000;
    public const int FlagsTagOffset = 28;
    public const uint FlagsTagMask = 0xF0000000;

    public const int topographyWater = 29;
    public const int topographyCanyon = 30;
    public const int topographySlope = 31;
    public const int nTopographyLevelHeight = 10;

    /// <summary>Unique index in the graph. It should be small: a search allocates records up to the highest index.</summary>
    public int nodeIndex = nodeIndex;

    public uint flags;
    public Int3 position;

    /// <summary>Neighbours as the navmesh file stores them: their node indices, and the cost of a step to each.</summary>
    public List<int> connectedNodeIndex = [];
    public List<uint> connectedNodesCost = [];

    /// <summary>Number of connections that walkers may use, counted from the first. Flyers may use all.</summary>
    public int nConnectionWalker;

    public List<AStarNode> connections = [];

    /// <summary>Shared edge of each connection. Bits 2 and 3 hold its number in this node, bits 0 and 1 its number in the neighbour; 0 if there is none.</summary>
    public List<byte> connectedEdgePair = [];

    /// <summary>Region of the node. If closed gates separate the regions of start and goal, no search is necessary.</summary>
    public int Area
    {
        get => (int)((flags & FlagsAreaMask) >> FlagsAreaOffset);
        set => flags = (flags & ~FlagsAreaMask) | (((uint)value << FlagsAreaOffset) & FlagsAreaMask);
    }

    /// <summary>Gate that must be open to enter the node; 0 if there is none.</summary>
    public int GateTrigger
    {
        get => (int)((flags & FlagsTriggerMask) >> FlagsTriggerOffset);
        set => flags = (flags & ~FlagsTriggerMask) | (((uint)value << FlagsTriggerOffset) & FlagsTriggerMask);
    }

    /// <summary>Ground level, or <see cref="topographyWater"/>, <see cref="topographyCanyon"/> or <see cref="topographySlope"/>.</summary>
    public int Topography
    {
        get => (int)((flags & FlagsTopographyMask) >> FlagsTopographyOffset);
        set => flags = (flags & ~FlagsTopographyMask) | (((uint)value << FlagsTopographyOffset) & FlagsTopographyMask);
    }

    public static bool IsLand(int topography) => topography is not (topographyWater or topographyCanyon);

    public virtual void Read(Stream stream)
    {
        nodeIndex = stream.ReadInt();
        flags = stream.ReadUInt();
        position = Int3.Read(stream);
        var connectionCount = stream.ReadCount(leastBytesOfEntry: sizeof(int));
        connectedNodeIndex.Capacity = connectionCount;
        for (var i = 0; i < connectionCount; i++)
            connectedNodeIndex.Add(stream.ReadInt());
        var costCount = stream.ReadCount(leastBytesOfEntry: sizeof(uint));
        connectedNodesCost.Capacity = costCount;
        for (var i = 0; i < costCount; i++)
            connectedNodesCost.Add(stream.ReadUInt());
        nConnectionWalker = stream.ReadInt();
        if (costCount < connectionCount || nConnectionWalker < 0 || nConnectionWalker > connectionCount)
            throw new InvalidDataException($"Node {nodeIndex} has {connectionCount} connections, but {costCount} costs and {nConnectionWalker} connections for walkers");
    }

    /// <summary>Adds the neighbours to the open list of a search.</summary>
    public abstract void Open(Path path, PathNode pathNode, PathHandler handler);
    public abstract int GetVertexCount();
    public abstract Int3 GetVertex(INavmeshHolder holder, int i);
    public abstract Vector3 ClosestPointOnNode(INavmeshHolder holder, Vector3 p);
    public abstract Vector3 ClosestPointOnNodeXZ(INavmeshHolder holder, Vector3 p);
    public abstract bool ContainsPoint(INavmeshHolder holder, Vector3 p, float epsilon);

    public int GetConnectionNumber(Path.eMoveType moveType) =>
        moveType == Path.eMoveType.fly ? connections.Count : Math.Min(nConnectionWalker, connections.Count);

    public virtual bool ContainsConnection(AStarNode node, Path.eMoveType moveType)
    {
        // The connections that moveType may use come first.
        var usableCount = GetConnectionNumber(moveType);
        for (var i = usableCount - 1; i >= 0; i--)
        {
            if (connections[i] == node)
                return true;
        }
        return false;
    }

    public void UpdateG(Path path, PathNode pathNode) => pathNode.g = (pathNode.parent?.g ?? 0) + pathNode.cost;

    /// <summary>Updates the cost of this node, to which a cheaper path was found, and of all nodes that were reached through it.</summary>
    public virtual void UpdateRecursiveG(Path path, PathNode pathNode, PathHandler handler)
    {
        var changed = handler.changed;
        changed.Add(pathNode);
        while (changed.Count > 0)
        {
            var record = changed[^1];
            changed.RemoveAt(changed.Count - 1);
            var node = record.node!;
            node.UpdateG(path, record);
            handler.PushNode(record);
            for (int i = 0, count = node.GetConnectionNumber(path.moveType); i < count; i++)
            {
                var other = handler.GetPathNode(node.connections[i]);
                if (other.parent == record && other.pathID == handler.currentFlag)
                    changed.Add(other);
            }
        }
    }

    /// <summary>Adds the ends of the edge shared with <paramref name="other"/>. False if there is none.</summary>
    public virtual bool GetPortal(INavmeshHolder holder, AStarNode other, List<Vector3> left, List<Vector3> right, bool backwards) => false;

    protected void OpenConnections(Path path, PathNode pathNode, PathHandler handler)
    {
        var moveType = path.moveType;
        // The connections that moveType may use come first.
        var usableCount = GetConnectionNumber(moveType);
        for (var i = usableCount - 1; i >= 0; i--)
        {
            var other = connections[i];
            var record = handler.GetPathNode(other);
            if (record == pathNode.parent || !path.CanTraverse(other) || !path.CanCrossNode(this, other))
                continue;
            var cost = connectedNodesCost[i];
            var isNewInSearch = record.pathID != handler.currentFlag;
            if (isNewInSearch)
            {
                record.node = other;
                record.parent = pathNode;
                record.pathID = handler.currentFlag;
                record.cost = cost;
                record.h = (uint)path.CalculateHScore(other);
                other.UpdateG(path, record);
                handler.PushNode(record);
            }
            else if (cost + pathNode.g < record.g)
            {
                // The neighbour is cheaper to reach through this node.
                record.cost = cost;
                record.parent = pathNode;
                other.UpdateRecursiveG(path, record, handler);
            }
            else if (cost + record.g < pathNode.g && other.ContainsConnection(this, moveType))
            {
                // This node is cheaper to reach through the neighbour.
                pathNode.parent = record;
                pathNode.cost = cost;
                UpdateRecursiveG(path, pathNode, handler);
            }
        }
    }
}
