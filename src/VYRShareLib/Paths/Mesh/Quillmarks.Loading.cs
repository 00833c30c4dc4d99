using System.Numerics;

namespace VYRShareLib;

public partial class Quillmarks
{
    public const string Header = "NavmeshQuillmarks NavMesh with Trigger.";

    const string RoadSuffix = "_pathLine";

    const int LeastHeights = 10, LongestCreator = 256;

    /// <summary>Limits the memory of a search, which allocates records up to the highest index.</summary>
    const int MaxNodeIndex = 1 << 24;

    [PublicAPI]
    public void InitZoneData(string fileName, int zoneId)
    {
        this.zoneId = zoneId;
        name = fileName;
        LoadFileAll(fileName);
    }

    /// <summary>Loads the navmesh, and its roads if they have a file. Returns 0 if there is no navmesh file, and throws if it is damaged.</summary>
    public int LoadFileAll(string fileName)
    {
        using var main = ReadFile(fileName);
        if (main == null)
            return 0;
        using var roads = ReadRoadFile(fileName);
        Load(main, roads);
        return 1;
    }

    /// <summary>Opens the road file of a navmesh; null if there is none.</summary>
    internal static Stream? ReadRoadFile(string fileName)
    {
        var roads = ReplaceFilePath(fileName, RoadSuffix);
        return DataManager.Loader.FileExists(roads) ? ReadFile(roads) : null;
    }

    internal void Load(Stream main, Stream? roads)
    {
        LoadFileNavMeshWithTrigger(main);
        if (roads == null)
            return;
        try
        {
            LoadFileLinePathData(roads);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
        {
            // The navmesh works without roads.
            VYRLog.PathError($"{ReplaceFilePath(name, RoadSuffix)} is damaged: {error.Message}");
        }
    }

    public static Stream? ReadFile(string fileName) =>
        DataManager.Loader.ToBytesFromFile(fileName) is { Length: > 0 } bytes ? new MemoryStream(bytes, writable: false) : null;

    /// <summary>Inserts the suffix before the extension, unless it is there already.</summary>
    public static string ReplaceFilePath(string source, string suffix)
    {
        const string bytesExtension = ".bytes";
        var extension = source.EndsWith(bytesExtension, StringComparison.Ordinal) ? bytesExtension : "";
        var path = source[..^extension.Length];
        return path.EndsWith(suffix, StringComparison.Ordinal) ? source : path + suffix + extension;
    }

    /// <summary>Returns the file version, or -1 if the file does not begin with <paramref name="header"/>.</summary>
    public int ReadHeader(Stream stream, string header)
    {
        if (ReadString(stream) != header)
            return -1;
        var version = stream.ReadInt();
        if (version > 1)
        {
            createdTime = stream.ReadTime();
            creator = stream.ReadText(LongestCreator);
        }
        return version;
    }

    public static string ReadString(Stream stream) => stream.ReadWideText();

    public void LoadFileNavMeshWithTrigger(Stream stream)
    {
        fileVersion = ReadHeader(stream, Header);
        if (fileVersion == -1)
            throw new InvalidDataException($"{name} is not a navmesh file");
        if (fileVersion > 0)
        {
            mapSizeX = stream.ReadInt();
            mapSizeY = stream.ReadInt();
        }
        if (fileVersion > 2)
        {
            mapOffsetX = stream.ReadInt();
            mapOffsetY = stream.ReadInt();
        }

        var vertices = new Int3[stream.ReadCount(leastBytesOfEntry: 12)];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = Int3.Read(stream);
        triangles = new int[stream.ReadCount(leastBytesOfEntry: 4)];
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = stream.ReadInt();
        const int leastBytesOfNode = 48;
        var triangleNodes = new TriangleMeshNode[stream.ReadCount(leastBytesOfNode)];
        for (var i = 0; i < triangleNodes.Length; i++)
        {
            triangleNodes[i] = new TriangleMeshNode(nodeIndex: -1); // Read sets the index
            triangleNodes[i].Read(stream);
        }
        Connect(triangleNodes, vertices);
        CalculateConnectedEdgePair(triangleNodes, vertices);
        if (fileVersion > 4)
        {
            ReadMetaData(stream, triggerMetaData);
            ReadMetaData(stream, topographyMetaData);
        }
        ReadHeights(stream);
        if (fileVersion > 0)
            ReadRegions(stream);
        intVertices = vertices;
        nodes = triangleNodes;
        RebuildBBTree();
    }

    /// <summary>Links the nodes to their neighbours. Throws if an index is out of range, which would make a later search fail.</summary>
    static void Connect(TriangleMeshNode[] nodes, Int3[] vertices)
    {
        foreach (var node in nodes)
        {
            if ((uint)node.nodeIndex >= MaxNodeIndex || !IsVertex(node.v0) || !IsVertex(node.v1) || !IsVertex(node.v2))
                throw new InvalidDataException($"Node {node.nodeIndex} has an invalid index or vertices");
            node.connections.Capacity = node.connectedNodeIndex.Count;
            foreach (var index in node.connectedNodeIndex)
            {
                if ((uint)index >= nodes.Length)
                    throw new InvalidDataException($"Node {node.nodeIndex} is connected to index {index}, but there are only {nodes.Length} nodes");
                node.connections.Add(nodes[index]);
            }
        }

        bool IsVertex(int index) => (uint)index < vertices.Length;
    }

    /// <summary>Finds the shared edge of every connection.</summary>
    public static void CalculateConnectedEdgePair(TriangleMeshNode[] nodes, Int3[] vertices)
    {
        foreach (var node in nodes)
        {
            node.connectedEdgePair = new List<byte>(node.connections.Count);
            for (var i = 0; i < node.connections.Count; i++)
            {
                var other = (TriangleMeshNode)node.connections[i];
                var pair = EdgePair(node, other);
                if (pair == 0)
                    pair = TriangleMeshNode.FindOverlabEdge(node, other, vertices);
                if (pair == 0)
                    VYRLog.PathError($"node: {node.nodeIndex} connect: {i}can not find connectedEdgetarget:{other.nodeIndex}");
                node.connectedEdgePair.Add((byte)pair);
            }
        }
    }

    /// <summary>Returns the edge that both triangles share, as in <see cref="AStarNode.connectedEdgePair"/>; 0 if there is none.</summary>
    static int EdgePair(TriangleMeshNode node, TriangleMeshNode other)
    {
        ReadOnlySpan<(int Start, int End)> ownEdges = [(node.v0, node.v1), (node.v0, node.v2), (node.v1, node.v2)];
        for (var i = 0; i < ownEdges.Length; i++)
        {
            // The number of the same edge in the other triangle, from 1; 0 if it lacks the edge.
            var otherEdge = TriangleMeshNode.IsContainVertexIdx(other, ownEdges[i].Start, ownEdges[i].End);
            if (otherEdge != 0)
                return TriangleMeshNode.PairOf(i + 1, otherEdge);
        }
        return 0;
    }

    static void ReadMetaData(Stream stream, List<MetaData> list)
    {
        list.Clear();
        for (var left = stream.ReadCount(leastBytesOfEntry: 13); left > 0; left--)
            list.Add(MetaData.Read(stream));
    }

    /// <summary>Reads the heights of the ground levels. A short list is filled up with zeros.</summary>
    void ReadHeights(Stream stream)
    {
        var count = stream.ReadCount(leastBytesOfEntry: 4);
        topographyHeights = new List<float>(Math.Max(count, LeastHeights));
        for (var i = 0; i < count; i++)
            topographyHeights.Add(stream.ReadInt());
        while (topographyHeights.Count < LeastHeights)
            topographyHeights.Add(0);
    }

    void ReadRegions(Stream stream)
    {
        regionTriggerId.Clear();
        for (var left = stream.ReadCount(leastBytesOfEntry: 8); left > 0; left--)
            regionTriggerId.Add(stream.ReadUInt(), stream.ReadUInt());
        regionConnections.Clear();
        for (var left = stream.ReadCount(leastBytesOfEntry: 8); left > 0; left--)
        {
            var region = stream.ReadUInt();
            if (!regionConnections.TryGetValue(region, out var passages))
            {
                passages = [];
                regionConnections.Add(region, passages);
            }
            for (var gates = stream.ReadCount(leastBytesOfEntry: 8); gates > 0; gates--)
            {
                var gate = stream.ReadUInt();
                if (!passages.TryGetValue(gate, out var neighbours))
                {
                    neighbours = [];
                    passages.Add(gate, neighbours);
                }
                for (var count = stream.ReadCount(leastBytesOfEntry: 4); count > 0; count--)
                    neighbours.Add(stream.ReadUInt());
            }
        }
    }

    /// <summary>Loads the roads, if the stream is a road file. Always returns 1.</summary>
    public int LoadFileLinePathData(Stream stream)
    {
        var data = new VYRPathLineData();
        // For another kind of file the lists stay null, which GenerateLineNodes ignores.
        data.Deserialize(stream);
        GenerateLineNodes(data.pathLinePoints, data.pathLines, data.trianglePathPoint);
        return 1;
    }

    /// <summary>Creates the graph of the roads and links the navmesh nodes to it.</summary>
    public void GenerateLineNodes(Dictionary<int, Vector3>? pathLinePoints, HashSet<(int, int)>? pathLines, Dictionary<int, int>? trianglePathPoint)
    {
        if (pathLinePoints == null || pathLines == null || trianglePathPoint == null)
            return;
        var roadNodes = new Dictionary<int, LineNode>();
        lineNodes = roadNodes;
        foreach (var (firstId, secondId) in pathLines)
        {
            // An invalid point id leaves nConnectionWalker at 0, so that walkers use no road.
            var first = GetOrAdd(firstId);
            if (first == null)
                return;
            var second = GetOrAdd(secondId);
            if (second == null)
                return;
            var cost = (uint)(first.position - second.position).costMagnitude;
            Connect(first, second, cost);
            Connect(second, first, cost);
        }
        // Walkers may use all connections of a road.
        foreach (var node in roadNodes.Values)
            node.nConnectionWalker = node.connections.Count;
        foreach (var (triangle, point) in trianglePathPoint)
        {
            if ((uint)triangle < nodes.Length)
                nodes[triangle].SetLinePathPointId(point);
            else
                VYRLog.PathError($"{name}trianglePathPoint index add error nodeLen:{nodes.Length} id:{point}");
        }

        LineNode? GetOrAdd(int id)
        {
            if (roadNodes.TryGetValue(id, out var node))
                return node;
            if ((uint)id >= MaxNodeIndex || !pathLinePoints.TryGetValue(id, out var position))
            {
                VYRLog.PathError($"{name} wrong pathLinePoint id{id}");
                return null;
            }
            node = new LineNode(id) { position = (Int3)position };
            roadNodes.Add(id, node);
            return node;
        }

        static void Connect(LineNode from, LineNode to, uint cost)
        {
            from.connections.Add(to);
            from.connectedNodesCost.Add(cost);
        }
    }
}
