/*
 * Checks the path searches of PathFindManager: paths around corners, through gates, over slopes
 * and along roads, straight walks, shortening and rounding. A test draws a ground plan with Draw,
 * finds start and end with At and runs Search, which puts the path into the shared list found.
 * Points turns that list into text, so an expected path reads as "x,z x,z". The manager is a
 * static singleton that is reinstalled for each test case, and the next search overwrites found,
 * so its result must be checked before that.
 */
using System.Numerics;
using VYRShareLib;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLibTests.Rules;

[Collection(nameof(DataManager))]
public sealed class PathSearchTests : IDisposable
{
    const int Zone = 1;
    /// <summary>
    /// One bit per gate, here each of them open; 0 closes them.
    /// </summary>
    const ulong All = ulong.MaxValue;

    readonly List<NNInfo> found = [];

    public PathSearchTests() => PathFindManager.Reinstall();

    public void Dispose() => PathFindManager.Uninstall();

    static PathFindManager Paths => PathFindManager.Instance;

    /// <summary>
    /// A character is a square of 10 m. The first row has the highest z, so a plan reads like a map
    /// with z pointing up.
    /// </summary>
    static void Draw(params string[] rows) => Paths.AddNavMesh(GroundPlan.ToMesh(Zone, 10, rows));

    /// <summary>
    /// Asks from 3 m above the ground with a search distance of 5, and fails the test if no ground
    /// is found there.
    /// </summary>
    static NNInfo At(float x, float z)
    {
        Assert.True(Paths.GetNearest(Zone, new Vector3(x, 3, z), out var place, All, walk: true, 5));
        return place;
    }

    ePathfindResult Search(NNInfo start, NNInfo end, ulong gates = All, float shorten = 0) => Paths.CalculatePath(Zone, start, end, gates, found, shorten);

    /// <summary>
    /// Rounds to one decimal, which hides small differences of the computed corners, and leaves out
    /// the height.
    /// </summary>
    string Points => string.Join(" ", found.Select(info => $"{info.clampedPosition.X:0.#},{info.clampedPosition.Z:0.#}"));

    [Fact]
    public void A_path_has_points_only_where_it_turns()
    {
        Draw("...", ". .", ". .");
        Assert.Equal(ePathfindResult.Success, Search(At(5, 2), At(25, 2)));
        Assert.Equal("5,2 10,20 20,20 25,2", Points);
        Assert.All(found, info => Assert.True(info.node!.ContainsPoint(Paths.GetNavMesh(Zone)!, info.clampedPosition, 0.001f)));
        // Twice the way from 5, 2 to the corner at 10, 20, which is 5 by 18 m, plus the 10 m
        // between the corners.
        Assert.Equal(2 * MathF.Sqrt(25 + 324) + 10, Paths.CalculatePathLength(Zone, At(5, 2), At(25, 2), All), 0.01f);

        Assert.Equal(ePathfindResult.Success, Search(At(2, 25), At(28, 24)));
        // The way crosses three squares in a straight line, so the edges between their triangles
        // add no points.
        Assert.Equal("2,25 28,24", Points);
    }

    [Fact]
    public void Path_searches_fail_without_a_navmesh_or_through_closed_gates()
    {
        // No plan is drawn yet. A missing navmesh gives the length 0, while a blocked way on an
        // existing one gives -1 below.
        Assert.Equal(ePathfindResult.Fail, Search(default, default));
        Assert.Equal(0, Paths.CalculatePathLength(Zone, default, default, All));
        // Left and right are joined only by way of the square A at the bottom, which is open when
        // bit 1 is set. The river above it offers no shortcut: the points found must have
        // topography 0.
        Draw(". .", ". .", ".~.", ".A.");
        NNInfo left = At(5, 35), right = At(25, 35), low = At(5, 5), gate = At(15, 5);
        Assert.Equal(ePathfindResult.InitError, Search(left, default));
        Assert.Empty(found);
        Assert.Equal(ePathfindResult.BlockedArea, Search(left, right, 0));
        Assert.Equal(ePathfindResult.BlockedArea, Search(left, gate, 0));
        Assert.Equal(-1, Paths.CalculatePathLength(Zone, left, right, 0));
        Assert.Equal(ePathfindResult.Success, Search(left, right, 1 << 1));
        Assert.True(found.Count > 2);
        Assert.True(found.TrueForAll(info => info.clampedPosition.Z < 35.1f && info.node!.Topography == 0));
        // With its gate closed, A does not count as ground. Distance 0 thus finds nothing, and
        // from x = 13 the nearest ground is the border at x = 10, 3 m away and within the limit of
        // 5.
        Assert.False(Paths.GetNearest(Zone, new(15, 0, 5), out _, 0, walk: true, 0));
        Assert.True(Paths.GetNearest(Zone, new(13, 0, 5), out var nearest, 0, walk: true, 5));
        Assert.Equal(10, nearest.clampedPosition.X, 0.01f);

        // A chase path ends at the closed gate.
        Assert.Equal(ePathfindResult.Success, Paths.CalculateChasePath(Zone, low, right, 0, found));
        Assert.InRange(found[^1].clampedPosition.X, 9.8f, 10.01f);
    }

    [Fact]
    public void Characters_walk_to_a_different_height_only_over_slopes()
    {
        Draw("34", "3/", "  ");
        var mesh = Paths.GetNavMesh(Zone)!;
        // The squares touch at x = 10 but differ in height, so the walk goes down to the lower row
        // and over the slope at x 10 to 20, z 10 to 20.
        Assert.Equal(ePathfindResult.Success, Search(At(5, 25), At(15, 25)));
        Assert.Contains(found, info => info.clampedPosition.Z <= 20);
        // A straight walk cannot make that detour and stops at the step, while flying ignores it.
        Assert.Equal(ePathfindResult.Modify, Paths.GetStraightEndPosition(Zone, At(5, 25), new(15, 0, 25), All, Path.eMoveType.walk, out var stop));
        Assert.Equal(10, stop.clampedPosition.X, 0.2f);
        Assert.Equal(ePathfindResult.Success, Paths.GetStraightEndPosition(Zone, At(5, 25), new(15, 0, 25), All, Path.eMoveType.fly, out _));
        // No gate needs to be open, since the slope alone connects the two areas.
        Assert.False(mesh.IsBlockedRegion((uint)At(5, 25).node!.Area, (uint)At(15, 25).node!.Area, 0));
    }

    [Fact]
    public void A_dead_end_does_not_hide_a_route_between_regions()
    {
        var mesh = new Quillmarks { regionTriggerId = new() { [1] = 0, [2] = 0, [3] = 0, [4] = 70 } };
        // Region 2 has no connections of its own and is the dead end; the search has to go on with
        // region 3, which leads to 4.
        mesh.regionConnections[1] = new() { [0] = [3, 2], [6] = [4] };
        mesh.regionConnections[3] = new() { [0] = [4] };
        Assert.False(mesh.IsBlockedRegion(1, 4, 1 << 6));
        // With bit 6 cleared, region 4 is blocked even though region 3 lists it under key 0.
        // Region 9, which is not in the data, counts as blocked too.
        Assert.True(mesh.IsBlockedRegion(1, 4, ~(1ul << 6)));
        Assert.True(mesh.IsBlockedRegion(1, 9, All));
    }

    /// <summary>
    /// The last leg is 5 m long. Shortening by 2 moves the end to 5,3. Shortening by 6 removes the
    /// whole leg, but the remaining 1 m is not taken from the leg before it, so the path ends at
    /// 5,0 and not at 4,0.
    /// </summary>
    [Theory]
    [InlineData(2, ePathfindResult.Success, "0,0 5,0 5,3")]
    [InlineData(6, ePathfindResult.Success, "0,0 5,0")]
    [InlineData(0, ePathfindResult.Success, "0,0 5,0 5,5")]
    public void CalculateShortenPath_shortens_the_end_of_a_path(float shorten, ePathfindResult result, string points)
    {
        found.AddRange([new(node: null, default), new(node: null, new(5, 0, 0)), new(node: null, new(5, 0, 5))]);
        Assert.Equal(result == ePathfindResult.Success, PathFindManager.CalculateShortenPath(found, shorten));
        Assert.Equal(points, Points);
        // Keeps only the first and last point, which are at most about 7.1 m apart. Shortening by
        // 9 leaves nothing, so the method returns false and empties the list.
        found.RemoveRange(1, found.Count - 2);
        Assert.False(PathFindManager.CalculateShortenPath(found, 9));
        Assert.Empty(found);
    }

    [Fact]
    public void A_straight_walk_slides_along_a_wall()
    {
        Draw("..", "..");
        // The line to 10, 25 meets the outer edge, z = 20, at x = 7.5. Slide goes on along the
        // edge to the x of the goal and keeps 0.1 m off it; Wallrup ends where the line meets the
        // edge.
        var start = At(5, 15);
        var result = Paths.CalculateStraightPath(Zone, start, new(10, 8, 25), All, found, ePathSlideType.Slide, 0, Path.eMoveType.walk, stopsBeforeWall: true);
        Assert.Equal((ePathfindResult.Modify, 2), (result, found.Count));
        Assert.Equal(10, found[1].clampedPosition.X, 0.3f);
        Assert.Equal(19.9f, found[1].clampedPosition.Z, 0.1f);
        Paths.CalculateStraightPath(Zone, start, new(10, 8, 25), All, found, ePathSlideType.Wallrup, 0, Path.eMoveType.walk, stopsBeforeWall: true);
        Assert.Equal(7.5f, found[1].clampedPosition.X, 0.2f);

        // A shot may end slightly outside of the navmesh: 0.4 m beyond the edge is accepted and
        // 0.6 m is not.
        Assert.True(Paths.CanShot(Zone, start, new(5, 0, 20.4f), All, 0, out _));
        Assert.False(Paths.CanShot(Zone, start, new(5, 0, 20.6f), All, 0, out _));
        Assert.Equal(ePathfindResult.InvalidStartPos,
            Paths.CalculateStraightPath(Zone, default, default, All, found, ePathSlideType.None, 0, Path.eMoveType.walk, stopsBeforeWall: true));
    }

    /// <summary>
    /// Calculates straight paths between all points of a grid that includes the edges and vertices of the navmesh. The expected result is computed
    /// exactly, with integers: a path succeeds if it reaches its end only across edges that two squares share.
    /// </summary>
    [Theory]
    [InlineData("...", "...", "...")]
    [InlineData("...", ". .", "...")]
    [InlineData(".. ", "...", " ..")]
    [InlineData(". .", " . ", "...")]
    [InlineData("..A", ".~.", "...")]
    public void Straight_walks_are_exact_on_edges_and_corners_of_the_navmesh(params string[] rows)
    {
        // A square of 10 m has four steps of 2.5 m. Three squares thus give 13 grid points per
        // axis, numbered 0 to 12, and each fourth one lies on an edge between squares.
        const int steps = 4;
        Draw(rows);
        var mesh = Paths.GetNavMesh(Zone)!;
        for (var pair = 0; pair < 13 * 13 * 13 * 13; pair++)
        {
            (int X, int Z) from = (pair % 13, pair / 13 % 13), to = (pair / 169 % 13, pair / 2197);
            // A search distance of 0 skips starts that are not on the navmesh, and the topography
            // skips the river. Gates are 0, so the square A counts as closed, just as in IsGround.
            if (!mesh.GetNearest(Place(from), out var start, 0, walk: true, 0) || start.node!.Topography != 0)
                continue;
            var result = Paths.CalculateStraightPath(Zone, start, Place(to), 0, found, ePathSlideType.None, 0, Path.eMoveType.walk, stopsBeforeWall: false);
            // A start on an edge belongs to several squares. The flood begins in the one whose
            // triangle GetNearest chose, found by dividing the triangle's position in millimetres
            // by 10000.
            var isOpen = Touched((start.node.position.x / 10_000, start.node.position.z / 10_000), from, to).Any(square => IsIn(square, to));
            Assert.True(result == (isOpen ? ePathfindResult.Success : ePathfindResult.Modify), $"{Place(from)} to {Place(to)}: {result}");
            var stop = found[^1].clampedPosition;
            // The stop has to lie on the requested line and in the triangle reported with it,
            // whether the walk was cut short or not.
            Assert.True(VectorMath.DistancePointSegment(Place(from), Place(to), stop) < 0.01f);
            Assert.True(found[^1].node!.ContainsPoint(mesh, stop, 0.01f));
        }

        static Vector3 Place((int X, int Z) point) => new(point.X * 2.5f, 0, point.Z * 2.5f);

        // Rows are drawn with the highest z first, so z = 0 is rows[2].
        bool IsGround((int X, int Z) square) => square is { X: >= 0 and < 3, Z: >= 0 and < 3 } && rows[2 - square.Z][square.X] == '.';

        static bool IsIn((int X, int Z) square, (int X, int Z) point) =>
            point.X >= square.X * steps && point.X <= (square.X + 1) * steps && point.Z >= square.Z * steps && point.Z <= (square.Z + 1) * steps;

        // Floods from the first square into neighbours whose shared edge the line touches. As Add
        // returns false for a square that is already reached, none is visited twice and the loop
        // ends.
        HashSet<(int X, int Z)> Touched((int X, int Z) first, (int X, int Z) from, (int X, int Z) to)
        {
            HashSet<(int X, int Z)> reached = [first];
            var open = new Stack<(int X, int Z)>(reached);
            while (open.TryPop(out var at))
            {
                foreach (var (x, z) in ((int, int)[])[(1, 0), (-1, 0), (0, 1), (0, -1)])
                {
                    // The edge from a to b, which the square and its neighbour share.
                    (int X, int Z) a = ((at.X + Math.Max(x, 0)) * steps, (at.Z + Math.Max(z, 0)) * steps), b = (a.X + Math.Abs(z) * steps, a.Z + Math.Abs(x) * steps);
                    if (IsGround((at.X + x, at.Z + z)) && Meet(from, to, a, b) && reached.Add((at.X + x, at.Z + z)))
                        open.Push((at.X + x, at.Z + z));
                }
            }
            return reached;
        }

        // True if the segments a-b and c-d share a point, touching included. The signs alone are
        // not enough on a common line, where they are 0: 0,0-2,0 and 4,0-8,0 pass them, and only
        // the overlap of the ranges, 4 <= 2, rejects them. The ranges also settle the case of a
        // segment that is a single point.
        static bool Meet((int X, int Z) a, (int X, int Z) b, (int X, int Z) c, (int X, int Z) d) =>
            Side(a, b, c) * Side(a, b, d) <= 0 && Side(c, d, a) * Side(c, d, b) <= 0
            && Math.Max(Math.Min(a.X, b.X), Math.Min(c.X, d.X)) <= Math.Min(Math.Max(a.X, b.X), Math.Max(c.X, d.X))
            && Math.Max(Math.Min(a.Z, b.Z), Math.Min(c.Z, d.Z)) <= Math.Min(Math.Max(a.Z, b.Z), Math.Max(c.Z, d.Z));

        // Gives 1 if c is left of the way from a to b with z pointing up, -1 if right, and 0 on
        // the line. For 0,0 to 4,0 and c = 2,3 the product is 12, hence 1.
        static int Side((int X, int Z) a, (int X, int Z) b, (int X, int Z) c) => Math.Sign((b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z));
    }

    [Fact]
    public void Repeated_path_searches_allocate_nothing()
    {
        Draw(". . . . .", ".........", " . . . . ", ".........", ". . . . .");
        // Spreads 90 places over the two full rows, at z 12, 16, 32 and 36; the rows between them
        // have gaps that the paths must go around.
        NNInfo[] places = [.. Enumerable.Range(0, 90).Select(i => At(5 + i % 9 * 10, i % 2 * 20 + 12 + i / 45 * 4))];
        // The first round lets lists and search buffers grow to the size they need, so the second
        // one measures only what a repeated search allocates.
        Ask();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Ask();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Ask()
        {
            foreach (var start in places)
            {
                foreach (var end in places)
                {
                    Search(start, end);
                    Paths.CalculateStraightPath(Zone, start, end.clampedPosition, All, found, ePathSlideType.Slide, 0, Path.eMoveType.walk, stopsBeforeWall: true);
                }
            }
        }
    }

    [Fact]
    public void Long_paths_follow_roads()
    {
        Draw("......", "......", "......");
        var mesh = Paths.GetNavMesh(Zone)!;
        Dictionary<int, int> links = [];
        // Positions are in millimetres: triangles left of x = 30 m enter the roads at point 1, the
        // others at point 3.
        for (var i = 0; i < mesh.nodes.Length; i++)
            links[i] = mesh.nodes[i].position.x < 30_000 ? 1 : 3;
        mesh.GenerateLineNodes(new() { [1] = new(12, 0, 25), [2] = new(31, 0, 26), [3] = new(48, 0, 25) }, [(1, 2), (2, 3)], links);
        Assert.Equal(ePathfindResult.Success, Paths.CalculatePathByLinePath(Zone, At(2, 3), At(58, 3), All, found, 0, 0));
        Assert.Equal("2,3 12,25 31,26 48,25 58,3", Points);
        // With 2 as the last argument the path keeps away from the road, whose points lie at z 25
        // and 26.
        Paths.CalculatePathByLinePath(Zone, At(2, 3), At(58, 3), All, found, 0, 2);
        Assert.True(found.TrueForAll(info => info.clampedPosition.Z < 25));
        // Both ends belong to triangles linked to point 1, so there is no road to follow between
        // them and the direct path is taken.
        Paths.CalculatePathByLinePath(Zone, At(2, 3), At(22, 3), All, found, 0, 0);
        Assert.Equal("2,3 22,3", Points);
    }

    [Theory]
    [InlineData(9)]
    [InlineData(-1)]
    public void Invalid_road_data_falls_back_to_the_shortest_path(int wrongPoint)
    {
        Draw("......", "......", "......");
        var mesh = Paths.GetNavMesh(Zone)!;
        // First links triangles to a point that does not exist, then gives a line to an unknown or
        // negative id. Neither may throw, and neither may leave a road that the search uses.
        mesh.GenerateLineNodes(new(), [], Enumerable.Range(0, mesh.nodes.Length).ToDictionary(place => place, _ => 1));
        mesh.GenerateLineNodes(new() { [1] = new(12, 0, 25), [-1] = new(48, 0, 25) }, [(1, wrongPoint)], []);
        Assert.Equal(ePathfindResult.Success, Paths.CalculatePathByLinePath(Zone, At(2, 3), At(58, 3), All, found, 0, 0));
        Assert.Equal("2,3 58,3", Points);
    }

    [Fact]
    public void GetRoundingPath_replaces_corners_by_arcs()
    {
        found.AddRange([new(node: null, default), new(node: null, new(10, 0, 0)), new(node: null, new(10, 0, 10))]);
        List<Vector3> round = [];
        Assert.True(Paths.GetRoundingPath(found, 5, round, 0.3f));
        // A quarter circle of radius 5 is about 7.85 m long, which holds 26 steps of 0.3 m. The
        // result is the start, 26 + 1 points on the arc around 5, 5, and the end.
        Assert.Equal(1 + 26 + 1 + 1, round.Count);
        Assert.All(round[1..^1], point => Assert.Equal(5, Vector3.Distance(point, new(5, 0, 5)), 0.001f));
        // At a right angle the arc uses as much of each leg as its radius. 5.1 m is more than half
        // of a 10 m leg, so the corner stays as it is.
        Assert.True(Paths.GetRoundingPath(found, 5.1f, round, 0.3f));
        Assert.Equal(found.Select(info => info.clampedPosition), round);
    }

    [Fact]
    public void A_long_path_is_found_again_after_the_search_ids_wrap_around()
    {
        // The navmesh is a single winding lane of more than two thousand triangles.
        var rows = Enumerable.Range(0, 61).Select(row => (row % 4) switch
        {
            1 => new string(' ', 39) + ".",
            3 => "." + new string(' ', 39),
            _ => new string('.', 40),
        }).ToArray();
        Draw(rows);
        NNInfo start = At(5, 5), end = At(395, 605);
        Assert.Equal(ePathfindResult.Success, Search(start, end));
        var first = Points;
        Assert.StartsWith("5,5 ", first);
        Assert.True(found.Count > 50);
        var search = Paths.GetPath(Zone)!;
        // Each PrepareBase starts a new search id. The loop stops just below 65535, the highest
        // 16-bit value, so the next search makes the id start again at 1.
        while (search.pathHandler.currentFlag < 65533)
            search.PrepareBase();
        Search(start, end);
        // Triangles still carry marks of earlier searches when low ids return. The same points as
        // in the first search show that such marks are not mistaken for current ones.
        Assert.Equal((1, first), (search.pathHandler.currentFlag, Points));
    }
}
