/*
 * Builds a zone from a drawn plan, picks random pairs of points on it, and times the path search
 * over them on one thread and then on several. A crowd then walks in the same zone, and finally
 * the search is set against a graph library's A*. All parts share the one path manager, so the
 * mesh has to be added before any point is chosen. Fixed seeds make the plan and the requests
 * repeatable.
 */
using System.Diagnostics;
using System.Numerics;
using QuikGraph;
using QuikGraph.Algorithms.ShortestPath;
using TestSupport;
using VYRShareLib;

namespace Bench;

/// <summary>Measures path searches in a large zone with many obstacles, on one thread and on eight, and the movement of a crowd.</summary>
static class PathBench
{
    /// <summary>
    /// The side is 14 blocks of 8 cells plus one, so a lane runs along the far edge too. With cells
    /// of 5 units the zone is 565 units wide.
    /// </summary>
    const int Zone = 1, Side = 113, Cell = 5, Threads = 8, Crowd = 500;
    static readonly int Requests = Iterations.Of(10_000);

    static readonly PathFindManager Paths = PathFindManager.Instance;

    public static void Run()
    {
        var mesh = GroundPlan.ToMesh(Zone, Cell, Draw());
        Paths.AddNavMesh(mesh);
        var requests = ChooseRequests();
        Console.WriteLine($"{mesh.nodes.Length} nodes, {Requests} paths\nthreads  median us  99 % us  worst ms  found  bytes allocated");
        // Before its timed part each thread searches every path once, so that its buffers have their full size.
        Search(requests, 1);
        Search(requests, Threads);
        MoveCrowd();
        Compare(mesh, requests);
    }

    /// <summary>Compares with the A* search of a graph library, which returns only the nodes: it does not straighten the path.</summary>
    static void Compare(Quillmarks mesh, (NNInfo Start, NNInfo End)[] requests)
    {
        var graph = new AdjacencyGraph<AStarNode, SEdge<AStarNode>>();
        graph.AddVertexRange(mesh.nodes);
        // Adds one directed edge for each entry in a node's connections, so the library searches
        // the same links between nodes.
        graph.AddEdgeRange(mesh.nodes.SelectMany(node => node.connections.Select(next => new SEdge<AStarNode>(node, next))));
        var path = new List<NNInfo>(256);
        // Each rival has its own counter, so both walk through the requests in the same order from
        // the start, however many runs each one gets in a round.
        int ours = 0, theirs = 0;
        Measure.Compare("A path, over all of them in turn", ("PathFindManager", FindPath), ("QuikGraph", FindPathInGraph));

        void FindPath()
        {
            var (start, end) = requests[ours % requests.Length];
            ours++;
            Paths.CalculatePath(Zone, start, end, ulong.MaxValue, path, 0);
        }

        void FindPathInGraph()
        {
            var (start, end) = requests[theirs % requests.Length];
            theirs++;
            // The search object holds the state of one search, so each run makes a new one, and
            // that cost is part of its time. Edges cost their straight length, and the estimate is
            // the straight distance to the end node, which never exceeds the real way.
            var search = new AStarShortestPathAlgorithm<AStarNode, SEdge<AStarNode>>(graph, edge => Away(edge.Source, edge.Target), node => Away(node, end.node!));
            search.ExamineVertex += node =>
            {
                // When the end node is examined its shortest distance is settled. Without the
                // abort the search would go on through all nodes it can reach.
                if (node == end.node)
                    search.Abort();
            };
            search.Compute(start.node!);
        }

        static double Away(AStarNode from, AStarNode to) => Vector3.Distance((Vector3)from.position, (Vector3)to.position);
    }

    /// <summary>Returns a plan of connected ground with houses and walls as obstacles: '.' is ground, ' ' an obstacle.</summary>
    static string[] Draw()
    {
        var random = new Random(5);
        var cells = Enumerable.Range(0, Side).Select(_ => Enumerable.Repeat('.', Side).ToArray()).ToArray();
        for (var i = 0; i < 330; i++)
        {
            // Blocks of at most seven cells on a grid of eight leave lanes between them.
            var row = random.Next(Side / 8) * 8 + 1;
            // Blocks start at 1, 9 and so on up to 105 and span at most 7 cells, so the last one
            // ends at 111. Rows and columns 0, 8, up to 112 are never covered, which keeps the
            // ground connected.
            var column = random.Next(Side / 8) * 8 + 1;
            var width = random.Next(1, 8);
            var height = random.Next(1, 5);
            for (var y = row; y < Math.Min(row + height, Side); y++)
            {
                for (var x = column; x < Math.Min(column + width, Side); x++)
                    cells[y][x] = ' ';
            }
        }
        return [.. cells.Select(row => new string(row))];
    }

    static (NNInfo, NNInfo)[] ChooseRequests()
    {
        var random = new Random(6);
        return [.. Enumerable.Range(0, Requests).Select(i =>
        {
            // The centre is 282.5 and the width 565, so starts are spread over the whole zone. A
            // short request has its end drawn within 30 units of the start on each axis.
            var start = RandomPoint(random, new Vector3(Side * Cell / 2f), Side * Cell);
            // Half of the paths are short, as most are in the game.
            return (start, RandomPoint(random, start.clampedPosition, i % 2 == 0 ? 60 : Side * Cell));
        })];
    }

    static NNInfo RandomPoint(Random random, Vector3 centre, float width)
    {
        // Draws again until the manager finds ground near the position, so there must be some
        // within reach of the given square.
        while (true)
        {
            var position = centre + new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f) * width;
            if (Paths.GetNearest(Zone, position, out var nearest, authLevel: ulong.MaxValue, walk: true, radius: 0))
                return nearest;
        }
    }

    static void Search((NNInfo Start, NNInfo End)[] requests, int threads)
    {
        var times = new double[requests.Length];
        long bytes = 0;
        var found = 0;
        // Holds each thread until all have finished their untimed pass, so that no search is timed
        // while another thread is still warming up.
        using var warm = new Barrier(threads);
        var workers = Enumerable.Range(0, threads).Select(worker => new Thread(() =>
        {
            var path = new List<NNInfo>(256);
            foreach (var (start, end) in requests)
                Paths.CalculatePath(Zone, start, end, ulong.MaxValue, path, 0);
            warm.SignalAndWait();
            // This counter belongs to the current thread, so it is read here and again at the end
            // of the same thread, and only the differences are added up.
            var before = GC.GetAllocatedBytesForCurrentThread();
            // Threads take turns by index: of eight, the first takes requests 0, 8, 16 and the
            // second 1, 9, 17. No two write the same element of the times, so these need no lock.
            for (var i = worker; i < requests.Length; i += threads)
            {
                // The best of three, because other programs may interrupt a search.
                times[i] = double.MaxValue;
                var result = ePathfindResult.Fail;
                for (var round = 0; round < 3; round++)
                {
                    var began = Stopwatch.GetTimestamp();
                    result = Paths.CalculatePath(Zone, requests[i].Start, requests[i].End, ulong.MaxValue, path, 0);
                    times[i] = Math.Min(times[i], Stopwatch.GetElapsedTime(began).TotalMicroseconds);
                }
                // Counts a request once, by the result of its last round, so the total cannot
                // exceed the number of requests.
                if (result == ePathfindResult.Success)
                    Interlocked.Increment(ref found);
            }
            Interlocked.Add(ref bytes, GC.GetAllocatedBytesForCurrentThread() - before);
        })).ToArray();
        foreach (var worker in workers)
            worker.Start();
        foreach (var worker in workers)
            worker.Join();
        Array.Sort(times);
        // Times are in microseconds; only the longest is divided by 1000 and shown in
        // milliseconds. The bytes are the sum over all threads and all three rounds, not a value
        // per path.
        Console.WriteLine($"{threads,7}  {times[times.Length / 2],9:F1}  {times[times.Length * 99 / 100],7:F1}  {times[^1] / 1000,8:F2}  {found,5}  {bytes,15}");
    }

    /// <summary>
    /// Wraps a locomotion, because moving and updating take the surrounding characters as a list of
    /// this interface.
    /// </summary>
    sealed class Walker(Locomotion locomotion) : ICharacterAi
    {
        public Locomotion GetLocomotion() => locomotion;
    }

    static void MoveCrowd()
    {
        int warm = Iterations.Of(600), measured = Iterations.Of(1800);
        var random = new Random(7);
        var movers = Enumerable.Range(0, Crowd).Select(i =>
        {
            var mover = new Locomotion();
            mover.Init(Zone, zid: i + 1, bUser: false, size: 0.5f, height: 10, updatable: true);
            // Starts everyone within a square of 300 units in the middle of the zone, so that the
            // characters are close enough to meet.
            mover.SetPosition(RandomPoint(random, new Vector3(Side * Cell / 2f), 300), Vector3.UnitZ);
            return mover;
        }).ToArray();
        List<ICharacterAi> all = [.. movers.Select(mover => new Walker(mover))];
        var times = new double[measured];
        long before = 0;
        for (var frame = 0; frame < warm + measured; frame++)
        {
            if (frame == warm)
                before = GC.GetAllocatedBytesForCurrentThread();
            var began = Stopwatch.GetTimestamp();
            foreach (var mover in movers)
            {
                // Whoever has stopped gets a new goal, up to 40 units away on each axis before it
                // is moved to the nearest ground. Choosing the goal and starting the move fall
                // within the timed frame, so the result covers more than plain movement.
                if (mover.IsStop)
                    mover.Move(ePathfindMethod.PathFind, RandomPoint(random, mover.Position, 80).clampedPosition, 6, all, true);
                mover.Update(1 / 60f, 6, all);
            }
            if (frame >= warm)
                times[frame - warm] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        Console.WriteLine($"{Crowd} characters walk: median {times[measured / 2]:F2} ms a frame, 95 % {times[measured * 95 / 100]:F2} ms, {bytes / measured} bytes a frame");
    }
}
