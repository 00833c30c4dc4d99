using System.Numerics;

namespace VYRShareLib.Pathfinding;

/// <summary>A path search and its result. One object is reused for all searches of one thread in one zone.</summary>
public abstract class Path
{
    public enum eMoveType
    {
        walk,
        fly,
    }

    public int lastPathFindingCalculateStepCount;
    public AStarNode? startNode, endNode;

    /// <summary>Indices of the nodes that the last search opened, in order, for debug drawing.</summary>
    public readonly List<int> searchNodesForDebuging = [];

    public AStarNode? hTargetNode;
    public Int3 hTarget;
    public PathHandler pathHandler { get; private set; } = new();

    /// <summary>Nodes of the path from its start on, and a point for each.</summary>
    public readonly List<AStarNode> nodePath = [];
    public readonly List<Vector3> vectorPath = [];

    /// <summary>
    /// Buffers of <see cref="FunnelModifier"/>: the ends of the crossed edges, their nodes, the corners and their nodes. Each search has its own:
    /// lists from a pool that threads share would have to grow again and again, which allocates.
    /// </summary>
    internal readonly (List<Vector3> Left, List<Vector3> Right, List<AStarNode> Nodes, List<Vector3> Corners, List<AStarNode> CornerNodes) funnel = ([], [], [], [], []);

    public PathNode? currentR;
    public float heuristicScale = 1f;

    /// <summary>Mask of open gates.</summary>
    public ulong authBitBundle;

    public eMoveType moveType;
    public bool hasBeenReset;

    [PublicAPI] public void SetPathHandler(PathHandler handler) => pathHandler = handler;

    public void PrepareBase()
    {
        var id = pathHandler.GetNewPathIndex();
        // An id below that of the last search has wrapped around. Clears the ids of old records, which could match it.
        if (id < pathHandler.currentFlag)
            pathHandler.ClearPathIDs();
        pathHandler.InitializeForPath(id);
    }

    public abstract void Prepare(NNInfo start, NNInfo end);

    public virtual bool Clear()
    {
        nodePath.Clear();
        vectorPath.Clear();
        return true;
    }

    public virtual void OnReset()
    {
        hasBeenReset = true;
        nodePath.Clear();
        vectorPath.Clear();
        hTargetNode = null;
        currentR = null; // search record of the current node
        heuristicScale = 1f;
    }

    public virtual bool CanTraverse(AStarNode node) => CanWalk(node.Topography) && CheckAuth(node.GateTrigger);

    /// <summary>Whether a step between two neighbours is possible. Walkers change the ground level only on slopes.</summary>
    public virtual bool CanCrossNode(AStarNode from, AStarNode to)
    {
        if (moveType == eMoveType.fly)
            return true;
        int level = from.Topography, next = to.Topography;
        return level == next || level == AStarNode.topographySlope || next == AStarNode.topographySlope;
    }

    public bool CheckAuth(int regionId) => Quillmarks.CheckAuth(authBitBundle, regionId);

    public bool CanWalk(int topography) => moveType == eMoveType.fly || AStarNode.IsLand(topography);

    public int CalculateHScore(AStarNode node) =>
        (int)(heuristicScale * (Math.Abs(hTarget.x - node.position.x) + Math.Abs(hTarget.z - node.position.z)));

    /// <summary>Fills <see cref="nodePath"/> and <see cref="vectorPath"/> with the path to the record. False if its parents form a loop.</summary>
    public virtual bool Trace(PathNode from)
    {
        var left = pathHandler.NodeCount;
        for (var record = from; record != null; record = record.parent)
        {
            if (left == 0)
            {
                VYRLog.Debug("A path has more steps than the navmesh has nodes");
                return false;
            }
            left--;
            nodePath.Add(record.node!);
        }
        nodePath.Reverse();
        foreach (var node in nodePath)
            vectorPath.Add((Vector3)node.position);
        return true;
    }

    public abstract PathCompleteState CalculateStep(int targetTick);
}
