namespace VYRShareLib;

/// <summary>The navmesh of a zone: its walkable ground, in triangles. Once it is loaded, any thread may read it.</summary>
public partial class Quillmarks : INavmeshHolder
{
    public const int serializeVersion = 5;

    /// <summary>Least distance to the goal at which a path follows the roads even if it has few corners.</summary>
    public const float minLengthLinePath = 30f;

    public int zoneId;

    /// <summary>File of the navmesh.</summary>
    public string name { get; set; } = "";

    public Int3[] intVertices = [];
    public int[] triangles = [];
    public TriangleMeshNode[] nodes = [];
    public int mapOffsetX { get; set; }
    public int mapOffsetY { get; set; }
    public int mapSizeX { get; set; }
    public int mapSizeY { get; set; }
    public List<float> topographyHeights = [];

    /// <summary>Gate of each region; 0 if it has none.</summary>
    public Dictionary<uint, uint> regionTriggerId = [];

    /// <summary>Neighbours of each region, by the gate that leads to them; 0 for a passage without a gate.</summary>
    public Dictionary<uint, Dictionary<uint, HashSet<uint>>> regionConnections = [];

    /// <summary>Road points by id; null if the zone has no roads.</summary>
    public Dictionary<int, LineNode>? lineNodes { get; set; }

    public int fileVersion;

    /// <summary>Creation time of the navmesh. Client and server compare its ticks.</summary>
    public DateTime createdTime;

    public string creator = "";
    public List<MetaData> triggerMetaData = [];
    public List<MetaData> topographyMetaData = [];

    public BBTree? bbTree { get; set; }

    public Quillmarks()
    {
    }

    /// <summary>Creates a navmesh from the given nodes, without connecting them.</summary>
    public Quillmarks(int zoneId, Int3[] intVertices, TriangleMeshNode[] nodes)
    {
        this.zoneId = zoneId;
        this.intVertices = intVertices;
        this.nodes = nodes;
        RebuildBBTree();
    }

    public Int3 GetVertex(int i) => intVertices[i];

    /// <summary>Whether the mask opens the gate. Gate 0 is always open.</summary>
    public static bool CheckAuth(ulong authBitBundle, int authRegionId) => authRegionId == 0 || AstarMath.Bit(authBitBundle, authRegionId) != 0;

    public void RebuildBBTree() => RebuildBBTree(this);

    public static void RebuildBBTree(Quillmarks graph)
    {
        graph.bbTree ??= new BBTree(graph);
        graph.bbTree.Clear();
        graph.bbTree.Reserve(graph.nodes.Length);
        // The order shapes the tree, and so decides which node is found for a point on a shared edge.
        for (var i = graph.nodes.Length - 1; i >= 0; i--)
            graph.bbTree.Insert(graph.nodes[i]);
    }

    /// <summary>Editor data of a gate or a ground level.</summary>
    public class MetaData
    {
        public int priority;
        public int index;
        public string name = "";
        public Figure? figure;

        public static MetaData Read(Stream stream) => new()
        {
            priority = stream.ReadInt(),
            index = stream.ReadInt(),
            name = stream.ReadWideText(),
            figure = stream.ReadBool() ? Figure.Read(stream) : null,
        };
    }
}
