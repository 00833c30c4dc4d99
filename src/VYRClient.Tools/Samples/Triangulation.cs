using System.Numerics;

namespace VYRClient;

/// <summary>A constrained Delaunay triangulation, for a few hundred points. Segments must not cross each other.</summary>
public sealed class Triangulation
{
    const double Tiny = 1e-9;

    readonly HashSet<(int, int)> _segments = [];

    /// <summary>For each directed edge, the third vertex of the triangle on its left.</summary>
    readonly Dictionary<(int From, int To), int> _apex = [];

    public Triangulation(InputGeometry input)
    {
        Vertices = [.. input.Points.Distinct()];
        foreach (var (from, to, _) in input.Segments)
            AddSegment(Vertices.IndexOf(input.Points[from]), Vertices.IndexOf(input.Points[to]));
        AddTriangles();
        FlipEdges();
        // Removes the triangles between the outline and the convex hull.
        foreach (var edge in _apex.Keys.Where(edge => !_apex.ContainsKey((edge.To, edge.From)) && !_segments.Contains(edge)).ToList())
            RemoveRegion(edge.From, edge.To);
        foreach (var hole in input.Holes)
        {
            foreach (var (a, b, _) in Triangles.Where(triangle => Contains(triangle, hole)).ToList())
                RemoveRegion(a, b);
        }
    }

    /// <summary>The input's points without duplicates. Edges and triangles refer to them by index.</summary>
    public List<Vector2> Vertices { get; }

    /// <summary>The triangles, each as three vertex indices in anticlockwise order.</summary>
    public IEnumerable<(int A, int B, int C)> Triangles =>
        _apex.Where(static pair => pair.Key.From < Math.Min(pair.Key.To, pair.Value)).Select(static pair => (pair.Key.From, pair.Key.To, pair.Value));

    IEnumerable<int> Ids => Enumerable.Range(0, Vertices.Count);

    void AddSegment(int a, int b)
    {
        var middle = PointBetween(a, b);
        if (middle >= 0)
        {
            AddSegment(a, middle);
            AddSegment(middle, b);
        }
        else if (a != b)
        {
            _segments.UnionWith([(a, b), (b, a)]);
        }
    }

    /// <summary>Triangulates the points, keeps all segments as edges, and stores the triangles in <see cref="_apex"/>.</summary>
    void AddTriangles()
    {
        HashSet<(int A, int B)> edges = [.. _segments];
        var pairs = from a in Ids from b in Ids where a < b orderby Vector2.DistanceSquared(Vertices[a], Vertices[b]) select (a, b);
        foreach (var (a, b) in pairs)
        {
            var crossesEdge = edges.Any(edge => Straddles(a, b, edge.A, edge.B) && Straddles(edge.A, edge.B, a, b));
            if (!crossesEdge && PointBetween(a, b) < 0)
                edges.UnionWith([(a, b), (b, a)]);
        }
        foreach (var (a, b) in edges)
        {
            // Takes the smallest triangle, because larger ones contain other points.
            foreach (var c in Ids.Where(c => Area(a, b, c) > Tiny && edges.Contains((a, c)) && edges.Contains((b, c))).OrderBy(c => Area(a, b, c)).Take(1))
                _apex[(a, b)] = c;
        }
    }

    /// <summary>Flips edges to meet Delaunay's condition, but never flips segments.</summary>
    void FlipEdges()
    {
        var doubtful = new Stack<(int, int)>(_apex.Keys);
        while (doubtful.TryPop(out var edge))
        {
            var (a, b) = edge;
            if (_segments.Contains(edge) || !_apex.TryGetValue(edge, out var c) || !_apex.TryGetValue((b, a), out var d))
                continue;
            if (AngleAt(c) + AngleAt(d) <= Math.PI + 1e-4)
                continue;
            _apex.Remove((a, b));
            _apex.Remove((b, a));
            AddTriangle(a, d, c);
            AddTriangle(b, c, d);
            foreach (var side in (ReadOnlySpan<(int, int)>)[(a, d), (d, b), (b, c), (c, a)])
                doubtful.Push(side);

            double AngleAt(int corner) => Math.Atan2(Math.Abs(Area(a, b, corner)), Vector2.Dot(Vertices[a] - Vertices[corner], Vertices[b] - Vertices[corner]));
        }
    }

    /// <summary>Removes triangles by flood fill, from the edge's left side up to segments.</summary>
    void RemoveRegion(int a, int b)
    {
        if (!_apex.TryGetValue((a, b), out var c))
            return;
        (int From, int To)[] sides = [(a, b), (b, c), (c, a)];
        foreach (var side in sides)
            _apex.Remove(side);
        foreach (var (from, to) in sides.Where(side => !_segments.Contains(side)))
            RemoveRegion(to, from);
    }

    void AddTriangle(int a, int b, int c)
    {
        _apex[(a, b)] = c;
        _apex[(b, c)] = a;
        _apex[(c, a)] = b;
    }

    /// <summary>Returns a vertex on the line between <paramref name="a"/> and <paramref name="b"/>, or -1 if there is none.</summary>
    int PointBetween(int a, int b) =>
        Ids.FirstOrDefault(c => Math.Abs(Area(a, b, c)) <= Tiny && Vector2.Dot(Vertices[a] - Vertices[c], Vertices[b] - Vertices[c]) < 0, -1);

    bool Straddles(int a, int b, int c, int d) => Area(a, b, c) * Area(a, b, d) < 0;

    bool Contains((int A, int B, int C) triangle, Vector2 point) =>
        Area(triangle.A, triangle.B, point) >= 0 && Area(triangle.B, triangle.C, point) >= 0 && Area(triangle.C, triangle.A, point) >= 0;

    double Area(int a, int b, int c) => Area(a, b, Vertices[c]);

    /// <summary>Returns twice the signed area, positive if <paramref name="point"/> lies left of edge ab.</summary>
    double Area(int a, int b, Vector2 point)
    {
        var from = Vertices[a];
        var to = Vertices[b];
        return ((double)to.X - from.X) * ((double)point.Y - from.Y) - ((double)to.Y - from.Y) * ((double)point.X - from.X);
    }
}
