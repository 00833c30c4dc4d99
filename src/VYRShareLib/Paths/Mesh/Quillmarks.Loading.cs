using System.Numerics;

namespace VYRShareLib;

public partial class Quillmarks
{
    public const string Header = "NavmeshQuillmarks NavMesh with Trigger.";

    const string RoadSuffix = "_pathLine";

    const int LeastHeights = 10, LongestCreator = 256;

    /// <summary>A search keeps a record for each number.</summary>
    const int MaxNodeIndex = 1 << 24;

    public void InitZoneData(string fileName, int zoneId)
    {
        this.zoneId = zoneId;
        name = fileName;
        LoadFileAll(fileName);
    }

    /// <summary>Reads the mesh, and the roads when they have a file. 0 when there is no mesh; a damaged one is an error.</summary>
    public int LoadFileAll(string fileName)
    {
        using var main = ReadFile(fileName);
        if (main == null)
            return 0;
        using var roads = ReadRoadFile(fileName);
        Load(main, roads);
        return 1;
    }

    /// <summary>The roads of a mesh that has some.</summary>
    internal static Stream? ReadRoadFile(string fileName) =>
        ReplaceFilePath(fileName, RoadSuffix) is var roads && DataManager.Loader.FileExists(roads) ? ReadFile(roads) : null;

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
            // Without roads the ground is as good as before.
            VYRLog.PathError($"{ReplaceFilePath(name, RoadSuffix)} is damaged: {error.Message}");
        }
    }

    public static Stream? ReadFile(string fileName) =>
        DataManager.Loader.ToBytesFromFile(fileName) is { Length: > 0 } bytes ? new MemoryStream(bytes, false) : null;

    /// <summary>Puts the suffix before the extension, unless it is there.</summary>
    public static string ReplaceFilePath(string source, string suffix)
    {
        const string extension = ".bytes";
        if (!source.EndsWith(extension, StringComparison.Ordinal))
            return source.EndsWith(suffix, StringComparison.Ordinal) ? source : source + suffix;
        return source.EndsWith(suffix + extension, StringComparison.Ordinal) ? source : source[..^extension.Length] + suffix + extension;
    }

    /// <summary>The version of the file, or -1 when its first words are others.</summary>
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
            throw new InvalidDataException($"{name} is no navigation mesh");
        if (fileVersion > 0)
            (mapSizeX, mapSizeY) = (stream.ReadInt(), stream.ReadInt());
        if (fileVersion > 2)
            (mapOffsetX, mapOffsetY) = (stream.ReadInt(), stream.ReadInt());

        var vertices = new Int3[stream.ReadCount(12)];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = Int3.Read(stream);
        triangles = new int[stream.ReadCount(4)];
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = stream.ReadInt();
        const int leastBytesOfNode = 48;
        var read = new TriangleMeshNode[stream.ReadCount(leastBytesOfNode)];
        for (var i = 0; i < read.Length; i++)
        {
            read[i] = new TriangleMeshNode(-1);
            read[i].Read(stream);
        }
        Connect(read, vertices);
        CalculateConnectedEdgePair(read, vertices);
        if (fileVersion > 4)
        {
            ReadMetaData(stream, triggerMetaData);
            ReadMetaData(stream, topographyMetaData);
        }
        ReadHeights(stream);
        if (fileVersion > 0)
            ReadRegions(stream);
        intVertices = vertices;
        nodes = read;
        RebuildBBTree();
    }

    /// <summary>Nothing in the mesh may point outside of it: a search would fail at some later time.</summary>
    static void Connect(TriangleMeshNode[] nodes, Int3[] vertices)
    {
        foreach (var node in nodes)
        {
            if ((uint)node.nodeIndex >= MaxNodeIndex || !IsVertex(node.v0) || !IsVertex(node.v1) || !IsVertex(node.v2))
                throw new InvalidDataException($"Node {node.nodeIndex} has a number or corners that cannot be");
            node.connections = new List<AStarNode>(node.connectedNodeIndex.Count);
            foreach (var place in node.connectedNodeIndex)
                node.connections.Add((uint)place < nodes.Length ? nodes[place] : throw new InvalidDataException($"Node {node.nodeIndex} leads to {place}, of {nodes.Length} nodes"));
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

    static int EdgePair(TriangleMeshNode node, TriangleMeshNode other)
    {
        if (TriangleMeshNode.IsContainVertexIdx(other, node.v0, node.v1) is > 0 and var first)
            return 4 | first;
        if (TriangleMeshNode.IsContainVertexIdx(other, node.v0, node.v2) is > 0 and var second)
            return 8 | second;
        return TriangleMeshNode.IsContainVertexIdx(other, node.v1, node.v2) is > 0 and var third ? 12 | third : 0;
    }

    static void ReadMetaData(Stream stream, List<MetaData> list)
    {
        list.Clear();
        for (var left = stream.ReadCount(13); left > 0; left--)
            list.Add(MetaData.Read(stream));
    }

    /// <summary>Short lists are filled up with zeros.</summary>
    void ReadHeights(Stream stream)
    {
        var count = stream.ReadCount(4);
        topographyHeights = new List<float>(Math.Max(count, LeastHeights));
        for (var i = 0; i < count; i++)
            topographyHeights.Add(stream.ReadInt());
        while (topographyHeights.Count < LeastHeights)
            topographyHeights.Add(0);
    }

    void ReadRegions(Stream stream)
    {
        regionTriggerId.Clear();
        for (var left = stream.ReadCount(8); left > 0; left--)
            regionTriggerId.Add(stream.ReadUInt(), stream.ReadUInt());
        regionConnections.Clear();
        for (var left = stream.ReadCount(8); left > 0; left--)
        {
            var region = stream.ReadUInt();
            if (!regionConnections.TryGetValue(region, out var passages))
                regionConnections[region] = passages = [];
            for (var gates = stream.ReadCount(8); gates > 0; gates--)
            {
                var gate = stream.ReadUInt();
                if (!passages.TryGetValue(gate, out var neighbours))
                    passages[gate] = neighbours = [];
                for (var count = stream.ReadCount(4); count > 0; count--)
                    neighbours.Add(stream.ReadUInt());
            }
        }
    }

    /// <summary>1 when the stream held roads.</summary>
    public int LoadFileLinePathData(Stream stream)
    {
        var data = new VYRPathLineData();
        data.Deserialize(stream);
        GenerateLineNodes(data.pathLinePoints, data.pathLines, data.trianglePathPoint);
        return 1;
    }

    /// <summary>Makes the graph of the roads and links the ground to it.</summary>
    public void GenerateLineNodes(Dictionary<int, Vector3>? pathLinePoints, HashSet<(int, int)>? pathLines, Dictionary<int, int>? trianglePathPoint)
    {
        if (pathLinePoints == null || pathLines == null || trianglePathPoint == null)
            return;
        var made = lineNodes = [];
        foreach (var (first, second) in pathLines)
        {
            if (GetOrAdd(first) is not { } a || GetOrAdd(second) is not { } b)
                return;
            var cost = (uint)(a.position - b.position).costMagnitude;
            Join(a, b, cost);
            Join(b, a, cost);
        }
        foreach (var node in made.Values)
            node.nConnectionWalker = node.connections.Count;
        foreach (var (place, point) in trianglePathPoint)
        {
            if ((uint)place < nodes.Length)
                nodes[place].SetLinePathPointId(point);
            else
                VYRLog.PathError($"{name}trianglePathPoint index add error nodeLen:{nodes.Length} id:{point}");
        }

        LineNode? GetOrAdd(int id)
        {
            if (made.TryGetValue(id, out var node))
                return node;
            if ((uint)id >= MaxNodeIndex || !pathLinePoints.TryGetValue(id, out var position))
            {
                VYRLog.PathError($"{name} wrong pathLinePoint id{id}");
                return null;
            }
            return made[id] = new LineNode(id) { position = (Int3)position };
        }

        static void Join(LineNode from, LineNode to, uint cost)
        {
            from.connections.Add(to);
            from.connectedNodesCost.Add(cost);
        }
    }
}
