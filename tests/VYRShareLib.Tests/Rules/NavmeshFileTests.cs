/*
 * Checks how navmesh and road files are read, including old, cut off and corrupted ones, and when
 * PathFindManager reads them again. The constructor puts a loader over an in-memory dictionary,
 * and maps the zone to the file name Meadow, so a test changes a "file" by assigning bytes and
 * then asks for the navmesh. PathFindManager keeps a mesh that it has read, so a later change of
 * the bytes shows only after ClearNavMeshData. OldFile and Roads write their formats byte by byte,
 * while GroundPlan supplies whole current files. The managers are static and are set up and
 * removed around each test.
 */
using System.Numerics;
using System.Text;
using VYRShareLib;

namespace VYRShareLibTests.Rules;

[Collection(nameof(DataManager))]
public sealed class NavmeshFileTests : IDisposable
{
    const int Zone = 77;
    readonly Dictionary<string, byte[]> files = [];

    public NavmeshFileTests()
    {
        DataManager.Reinstall();
        PathFindManager.Reinstall();
        // Shares the dictionary with the tests, so bytes assigned later are seen by the next read.
        // It is set after Reinstall, so that it belongs to the fresh state.
        DataManager.Loader = new Files(files);
        PathFindManager.Instance.InitDataPath("data");
        // The name leads from the zone to data/table/pathNodeData/Meadow.bytes, below the path
        // given above.
        DataManager.Instance.AddLoader(new LoaderZoneSetting { _zoneSettingDataDict = new() { [Zone] = new ZoneSettingData { zoneId = Zone, navName = "Meadow" } } }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    public void Dispose()
    {
        PathFindManager.Uninstall();
        DataManager.Uninstall();
    }

    [Fact]
    public void Navmesh_files_of_the_first_version_are_read()
    {
        var mesh = new Quillmarks();
        mesh.LoadFileNavMeshWithTrigger(new MemoryStream(OldFile()));
        Assert.Equal((0, 0L, 2), (mesh.fileVersion, mesh.createdTime.Ticks, mesh.nodes.Length));
        // The file holds a single height; the other nine places are filled with 0.
        Assert.Equal([5, 0, 0, 0, 0, 0, 0, 0, 0, 0], mesh.topographyHeights);
        // The triangles share edge 2 of the first, which is edge 3 of the second. connectedEdgePair is own edge << 2 | other edge.
        Assert.Equal((8 | 3, 12 | 2), (mesh.nodes[0].connectedEdgePair[0], mesh.nodes[1].connectedEdgePair[0]));
        Assert.Equal((3, 70, 31), (mesh.nodes[1].Area, mesh.nodes[1].GateTrigger, mesh.nodes[1].Topography));
        // The areas stay blocked even with each gate open, although their triangles touch: the
        // file ends after the heights and lists no connection between areas.
        Assert.True(mesh.IsBlockedRegion(1, 3, ulong.MaxValue));
    }

    /// <summary>
    /// In the pair, 0 means no connection. Edge 1 joins the first and second vertex of a triangle,
    /// edge 2 the third and first, edge 3 the second and third. So 12 | 1 is edge 3 of the first
    /// triangle, at x = 5000, against edge 1 of the other.
    /// </summary>
    [Theory]
    [InlineData(4990, 12 | 1)]
    [InlineData(4991, 0)] // edges that overlap by only 0.009 m are not connected
    public void Edges_of_neighbouring_tiles_are_connected_where_they_overlap(int otherFrom, int pair)
    {
        // In millimetres. The edges are 9 mm apart at one end, which is tolerated. Along z the
        // first ends at 5000, so a start at 4990 leaves an overlap of 10 mm, just enough.
        Int3[] vertices = [new(0, 0, 0), new(5000, 0, 5000), new(5000, 0, 0), new(5009, 0, otherFrom), new(5000, 0, 9000), new(9000, 0, 9000)];
        Assert.Equal(pair, TriangleMeshNode.FindOverlabEdge(new TriangleMeshNode(0, 0, 1, 2), new TriangleMeshNode(1, 3, 4, 5), vertices));
    }

    [Fact]
    public void A_damaged_navmesh_file_leaves_the_zone_without_navmesh()
    {
        var whole = GroundPlan.ToFile(10, "..", "..");
        // Cuts the file at every seventh length, so that the end falls into different fields.
        for (var length = 1; length < whole.Length; length += 7)
            Refuse(whole[..length]);
        // Rejects a count that would fill the memory, and a wrong header.
        var counts = 4 + Quillmarks.Header.Length * 2 + 4 + 8 + 4 + "Builder".Length + 16;
        Refuse([.. whole[..counts], 0xff, 0xff, 0xff, 0x7f, .. whole[(counts + 4)..]]);
        Refuse([1, 0, 0, 0, 65, 0]);

        // No ClearNavMeshData is needed here or in Refuse, because a failed read is not kept and
        // the next request reads again. A successful one is kept, as the Same check shows.
        files["data/table/pathNodeData/Meadow.bytes"] = whole;
        var mesh = PathFindManager.Instance.GetNavMesh(Zone);
        Assert.Equal(8, mesh!.nodes.Length);
        Assert.Same(mesh, PathFindManager.Instance.GetNavMesh(Zone));
        Assert.Null(PathFindManager.Instance.GetNavMesh(Zone + 1));

        void Refuse(byte[] bytes)
        {
            files["data/table/pathNodeData/Meadow.bytes"] = bytes;
            Assert.Null(PathFindManager.Instance.GetNavMesh(Zone));
            Assert.False(PathFindManager.Instance.GetNearest(Zone, Vector3.One, out var none, 0, walk: true, 5));
            Assert.Null(none.node);
        }
    }

    [Fact]
    public void Path_searches_work_on_a_larger_navmesh_after_a_patch()
    {
        // The small mesh of 160 triangles comes first, so the search on 3200 fails if anything is
        // still sized for the first.
        foreach (var rows in new[] { 2, 40 })
        {
            var paths = PathFindManager.Instance;
            paths.ClearNavMeshData();
            files["data/table/pathNodeData/Meadow.bytes"] = GroundPlan.ToFile(10, [.. Enumerable.Repeat(new string('.', 40), rows)]);
            Assert.Equal(rows * 80, paths.GetNavMesh(Zone)!.nodes.Length);
            // The single & evaluates both calls; with && the compiler would not regard end as
            // assigned below.
            Assert.True(paths.GetNearest(Zone, new(1, 0, 1), out var start, 0, walk: true, 5) & paths.GetNearest(Zone, new(399, 0, rows * 10 - 1), out var end, 0, walk: true, 5));
            Assert.Equal(ePathfindResult.Success, paths.CalculatePath(Zone, start, end, 0, [], 0));
        }
    }

    [Fact]
    public void A_navmesh_loaded_ahead_serves_the_first_request()
    {
        var paths = PathFindManager.Instance;
        files["data/table/pathNodeData/Meadow.bytes"] = GroundPlan.ToFile(10, "..");
        files["data/table/pathNodeData/Meadow_pathLine.bytes"] = Roads(([(1, new(2, 7, 3)), (2, new(12, 0, 3))], [(1, 2)], [(0, 1)]));
        paths.LoadAhead(Zone);
        // Neither clearing the kept meshes nor removing the files may affect what was loaded
        // ahead, so the request below can only be served from that.
        paths.ClearNavMeshData();
        files.Clear();
        var mesh = paths.GetNavMesh(Zone)!;
        Assert.Equal((4, 2, Zone), (mesh.nodes.Length, mesh.lineNodes!.Count, mesh.zoneId));
        Assert.Same(mesh, paths.GetNavMesh(Zone));

        // A damaged file is reported at the first request, and read again at the next.
        paths.ClearNavMeshData();
        files["data/table/pathNodeData/Meadow.bytes"] = GroundPlan.ToFile(10, "..")[..90];
        paths.LoadAhead(Zone);
        files["data/table/pathNodeData/Meadow.bytes"] = GroundPlan.ToFile(10, "...");
        // The damaged bytes were read before the file was replaced. They are used up by this
        // request, which returns null, so the next one finds the new file with its three squares.
        Assert.Null(paths.GetNavMesh(Zone));
        Assert.Equal(6, paths.GetNavMesh(Zone)!.nodes.Length);
    }

    [Fact]
    public void A_damaged_road_file_leaves_the_navmesh_usable()
    {
        files["data/table/pathNodeData/Meadow.bytes"] = GroundPlan.ToFile(10, "..");
        // The last link names triangle 99, but the mesh has only four; it has to be ignored.
        var roads = Roads(([(1, new(2, 7, 3)), (2, new(12, 0, 3))], [(1, 2)], [(0, 1), (99, 2)]));
        files["data/table/pathNodeData/Meadow_pathLine.bytes"] = roads;
        var mesh = PathFindManager.Instance.GetNavMesh(Zone)!;
        // Road points are put on the ground, so the height 7 becomes 0. The cost is the length in
        // millimetres: 10 m between the points gives 10000.
        Assert.Equal((new Int3(2000, 0, 3000), 10000u, 1), (mesh.lineNodes![1].position, mesh.lineNodes[1].connectedNodesCost[0], mesh.nodes[0].linePathPointId));

        // The offset behind the points: 15 letters of two bytes, the version, the number of points
        // and two points of 16 bytes. A file cut there gives an empty set of line nodes, and one
        // byte less gives none at all; the triangles remain in both cases.
        const int toLines = 30 + 4 + 4 + 32;
        foreach (var (length, points) in new[] { (toLines, 0), (toLines - 1, -1), (3, -1) })
        {
            PathFindManager.Instance.ClearNavMeshData();
            files["data/table/pathNodeData/Meadow_pathLine.bytes"] = roads[..length];
            mesh = PathFindManager.Instance.GetNavMesh(Zone)!;
            Assert.Equal((4, points), (mesh.nodes.Length, mesh.lineNodes?.Count ?? -1));
        }
        // The suffix goes before the extension, is not added twice, and is appended where there is
        // no extension.
        Assert.Equal(["a/b_pathLine.bytes", "x_pathLine.bytes", "x_pathLine"],
            new[] { "a/b.bytes", "x_pathLine.bytes", "x" }.Select(name => Quillmarks.ReplaceFilePath(name, "_pathLine")));
    }

    /// <summary>Returns a navmesh file of the first version, with two nodes.</summary>
    static byte[] OldFile()
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(39);
        writer.Write(Encoding.Unicode.GetBytes("NavmeshQuillmarks NavMesh with Trigger."));
        // Two triangles that form a square of 10 m, in millimetres. The second number of each node
        // packs the area from bit 1, the gate trigger from bit 10 and the topography from bit 23.
        int[] numbers =
        [
            0, // version
            4, 0, 0, 0, 0, 0, 10000, 10000, 0, 10000, 10000, 0, 0, // number of vertices, then x, y and z of each
            0, // number of triangles
            2, // number of nodes, then each node
            0, 1 << 1, 3333, 0, 6666, 1, 1, 1, 7000, 1, 0, 0, 1, 2,
            1, (3 << 1) | (70 << 10) | (31 << 23), 6666, 0, 3333, 1, 0, 1, 7000, 1, 0, 3, 0, 2,
            1, 5, // number of heights, then each height
        ];
        foreach (var number in numbers)
            writer.Write(number);
        return stream.ToArray();
    }

    /// <summary>
    /// Lines join two point ids, while links lead from the index of a triangle to a point id.
    /// Unlike the navmesh header, the text at the start has no length before it.
    /// </summary>
    static byte[] Roads(((int Id, Vector3 At)[] Points, (int, int)[] Lines, (int, int)[] Links) roads)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(Encoding.Unicode.GetBytes("vyrPathLineData"));
        writer.Write(1);
        writer.Write(roads.Points.Length);
        foreach (var (id, at) in roads.Points)
        {
            writer.Write(id);
            writer.Write(at.X);
            writer.Write(at.Y);
            writer.Write(at.Z);
        }
        foreach (var pairs in new[] { roads.Lines, roads.Links })
        {
            writer.Write(pairs.Length);
            foreach (var (first, second) in pairs)
            {
                writer.Write(first);
                writer.Write(second);
            }
        }
        return stream.ToArray();
    }

    sealed class Files(Dictionary<string, byte[]> files) : IDataLoader
    {
        public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) => [];
        public string? ToStringFromFile(string dataFilePath) => null;
        public byte[]? ToBytesFromFile(string dataFilePath) => files.GetValueOrDefault(dataFilePath);
        public bool FileExists(string dataFilePath) => files.ContainsKey(dataFilePath);
    }
}
