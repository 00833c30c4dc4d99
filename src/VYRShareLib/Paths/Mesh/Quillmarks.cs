namespace VYRShareLib;

/// <summary>The navigation mesh of a zone: the ground on which characters walk, in triangles. Once loaded it is only read, by any thread.</summary>
public partial class Quillmarks : INavmeshHolder
{
    public const int serializeVersion = 5;

    /// <summary>Shorter ways do not follow the roads.</summary>
    public const float minLengthLinePath = 30f;

    public int zoneId;

    /// <summary>The file from which it came, for the log.</summary>
    public string name { get; set; } = "";

    public Int3[] intVertices = [];
    public int[] triangles = [];
    public TriangleMeshNode[] nodes = [];
    public int mapOffsetX { get; set; }
    public int mapOffsetY { get; set; }
    public int mapSizeX { get; set; }
    public int mapSizeY { get; set; }
    public List<float> topographyHeights = [];

    /// <summary>The gate that guards a region, 0 for none.</summary>
    public Dictionary<uint, uint> regionTriggerId = [];

    /// <summary>From a region through a gate, or 0 for a free passage, to its neighbours.</summary>
    public Dictionary<uint, Dictionary<uint, HashSet<uint>>> regionConnections = [];

    /// <summary>The points of the roads by their ids; none without roads.</summary>
    public Dictionary<int, LineNode>? lineNodes { get; set; }

    public int fileVersion;

    /// <summary>When the mesh was made. Client and server compare its ticks.</summary>
    public DateTime createdTime;

    public string creator = "";
    public List<MetaData> triggerMetaData = [];
    public List<MetaData> topographyMetaData = [];

    public BBTree? bbTree { get; set; }

    public Quillmarks()
    {
    }

    /// <summary>A mesh of given ground, without connections.</summary>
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
        for (var i = graph.nodes.Length - 1; i >= 0; i--)
            graph.bbTree.Insert(graph.nodes[i]);
    }

    /// <summary>What the map makers noted about a gate or a level of the ground.</summary>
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
