namespace VYRShareLib.Pathfinding;

/// <summary>The node records and the open list of a search object. Each node's record is created once and reused without being cleared.</summary>
public class PathHandler
{
    const int BucketBits = 10, BucketSize = 1 << BucketBits, LastPathIndex = 65533;

    PathNode[]?[] nodes = [];
    readonly BinaryHeapM heap = new(8192);
    ushort nextPathIndex = 1;

    /// <summary>Buffer of <see cref="AStarNode.UpdateRecursiveG"/>: records whose cost is still to be updated.</summary>
    internal readonly List<PathNode> changed = [];

    /// <summary>Id of the current search.</summary>
    public ushort currentFlag { get; private set; }

    /// <summary>Number of nodes with a record.</summary>
    public int NodeCount { get; private set; }

    public void InitializeNode(AStarNode node)
    {
        var bucket = node.nodeIndex >> BucketBits;
        if (bucket >= nodes.Length)
        {
            var grown = Math.Max((int)(nodes.Length * 1.5f), nodes.Length + 2);
            Array.Resize(ref nodes, Math.Max(grown, bucket + 1));
        }
        nodes[bucket] ??= CreateBucket();
        var record = GetPathNode(node);
        if (record.node == null)
            NodeCount++;
        record.node = node;
    }

    public PathNode GetPathNode(AStarNode node) => nodes[node.nodeIndex >> BucketBits]![node.nodeIndex & (BucketSize - 1)];

    /// <summary>Returns the next search id. After the last one, ids start again at 1.</summary>
    public ushort GetNewPathIndex()
    {
        if (nextPathIndex > LastPathIndex)
            nextPathIndex = 1;
        return nextPathIndex++;
    }

    public void ClearPathIDs()
    {
        foreach (var bucket in nodes)
        {
            foreach (var record in bucket ?? [])
                record.pathID = 0;
        }
    }

    public void InitializeForPath(ushort pathId)
    {
        currentFlag = pathId;
        heap.Clear();
    }

    public void PushNode(PathNode node) => heap.Add(node);

    public PathNode PopNode() => heap.Remove();

    public bool HeapEmpty() => heap.numberOfItems == 0;

    static PathNode[] CreateBucket()
    {
        var bucket = new PathNode[BucketSize];
        for (var i = 0; i < bucket.Length; i++)
            bucket[i] = new PathNode();
        return bucket;
    }
}
