using System.Numerics;

namespace Builder.Models;

/// <summary>Simplifies a mesh by edge collapse with quadric errors. Remaining points do not move.</summary>
public sealed class MeshSimplifier
{
    /// <summary>Factor for the cost of changes to a character's face, which players look at most.</summary>
    const float FaceWeight = 14;

    /// <summary>Factor for the cost of moving a border between colours, or an open edge of the mesh.</summary>
    const float BorderWeight = 40;

    readonly Vector3[] _points;
    readonly Triangle[] _triangles;
    readonly bool[] _isRemoved;
    readonly List<int>[] _trianglesOf;
    readonly QuadricError[] _quadricErrors;

    /// <summary>Cached quadric error of each point at its own position.</summary>
    readonly double[] _ownErrors;

    /// <summary>Cheapest neighbour to merge each point with; -1 after a refused merge, which <see cref="Collapse"/> tries again.</summary>
    readonly int[] _targets;

    /// <summary>Current version of each point. Its queue entries with a lower version are out of date.</summary>
    readonly int[] _versions;

    readonly PriorityQueue<(int From, int To, int Version, int Refused), float> _queue = new();
    readonly List<(float Cost, int To)> _costs = [];
    readonly List<int> _neighbours = [];
    readonly float[] _light;
    readonly float _lengthCost;
    readonly float _shadeCost;
    int _trianglesLeft;

    /// <param name="headFace">Bounds of the character's face, where errors weigh more; null for none.</param>
    public MeshSimplifier(RoughMesh mesh, float[] light, float step, Bounds? headFace = null)
    {
        _light = light;
        _points = mesh.Points;
        _triangles = [.. mesh.Triangles];
        _isRemoved = new bool[_triangles.Length];
        _trianglesOf = new List<int>[_points.Length];
        _quadricErrors = new QuadricError[_points.Length];
        _ownErrors = new double[_points.Length];
        _targets = new int[_points.Length];
        _versions = new int[_points.Length];
        _trianglesLeft = _triangles.Length;
        // Long edges cost more, because long, thin triangles are shaded in streaks.
        _lengthCost = step * step * 2e-4f;
        // A full change of ambient light costs as much as a dent one grid cell deep.
        _shadeCost = step * step;
        QueueAll(headFace);
    }

    /// <summary>Reduces the mesh further, to this number of triangles if possible.</summary>
    public RoughMesh Reduce(int triangles)
    {
        while (_trianglesLeft > triangles && _queue.TryDequeue(out var next, out _))
        {
            var isNewest = next.Version == _versions[next.From];
            if (!isNewest)
                continue;
            if (CanCollapse(next.From, next.To))
                Collapse(next.From, next.To);
            else
                QueueCollapse(next.From, next.Refused + 1); // tries the next cheapest merge, until the point has no further neighbour
        }
        return new(_points, [.. _triangles.Where((_, i) => !_isRemoved[i])]);
    }

    /// <summary>Calculates the quadric errors of all points, and queues the cheapest merge of each point.</summary>
    /// <param name="headFace">Bounds of the character's face, where errors weigh more; null for none.</param>
    void QueueAll(Bounds? headFace)
    {
        for (var i = 0; i < _points.Length; i++)
        {
            _trianglesOf[i] = new(8);
        }
        var edges = new Dictionary<(int, int), int>(_triangles.Length * 3 / 2);
        for (var i = 0; i < _triangles.Length; i++)
        {
            var (a, b, c, _) = _triangles[i];
            _trianglesOf[a].Add(i);
            _trianglesOf[b].Add(i);
            _trianglesOf[c].Add(i);
            var normal = Normal(_triangles[i], out var area);
            var isInFace = headFace?.Touches(new(_points[a], _points[a])) == true;
            var plane = new QuadricError(normal, _points[a], isInFace ? area * FaceWeight : area);
            _quadricErrors[a] += plane;
            _quadricErrors[b] += plane;
            _quadricErrors[c] += plane;
            foreach (var (from, to) in new[] { (a, b), (b, c), (c, a) })
            {
                // The neighbouring triangle has the same edge in the opposite direction.
                var hasNeighbour = edges.Remove((to, from), out var other);
                if (!hasNeighbour)
                    edges[(from, to)] = i;
                else if (_triangles[other].Tone != _triangles[i].Tone)
                    HoldBorder(from, to, normal);
            }
        }
        // Edges with only one triangle are the open border of the mesh.
        foreach (var (from, to) in edges.Keys)
        {
            HoldBorder(from, to, Vector3.UnitY);
        }
        for (var i = 0; i < _points.Length; i++)
        {
            _ownErrors[i] = _quadricErrors[i].At(_points[i]);
        }
        for (var i = 0; i < _points.Length; i++)
        {
            QueueCollapse(i);
        }
    }

    /// <summary>Makes it expensive to move an edge sideways.</summary>
    void HoldBorder(int from, int to, Vector3 normal)
    {
        var edge = _points[to] - _points[from];
        var across = Vector3.Cross(edge, normal);
        var length = across.Length();
        if (length > 1e-9f)
        {
            var wall = new QuadricError(across / length, _points[from], edge.LengthSquared() * BorderWeight);
            _quadricErrors[from] += wall;
            _quadricErrors[to] += wall;
        }
    }

    Vector3 Normal(in Triangle triangle, out float area)
    {
        var normal = Vector3.Cross(_points[triangle.B] - _points[triangle.A], _points[triangle.C] - _points[triangle.A]);
        area = normal.Length();
        return area < 1e-12f ? Vector3.Zero : normal / area;
    }

    /// <summary>Queues the cheapest merge of a point with a neighbour.</summary>
    /// <param name="refused">Number of cheaper merges to skip, because they were not possible.</param>
    void QueueCollapse(int from, int refused = 0)
    {
        var (cost, to) = refused == 0 ? FindCheapest(from) : FindCheapestAfter(from, refused);
        // A change nearby may make a refused merge possible: -1 makes Collapse search again.
        _targets[from] = refused == 0 ? to : -1;
        _versions[from]++;
        if (to >= 0)
            _queue.Enqueue((from, to, _versions[from], refused), cost);
    }

    /// <summary>Returns the cheapest merge of a point. To is -1 if there is none.</summary>
    (float Cost, int To) FindCheapest(int from)
    {
        var least = float.MaxValue;
        var cheapest = -1;
        foreach (var i in _trianglesOf[from])
        {
            var to = VertexAfter(from, _triangles[i]);
            var cost = CostOf(from, to);
            if (cost < least)
            {
                least = cost;
                cheapest = to;
            }
        }
        return (least, cheapest);
    }

    /// <summary>Returns the cheapest merge after skipping <paramref name="refused"/> cheaper ones.</summary>
    (float Cost, int To) FindCheapestAfter(int from, int refused)
    {
        _costs.Clear();
        foreach (var i in _trianglesOf[from])
        {
            var to = VertexAfter(from, _triangles[i]);
            _costs.Add((CostOf(from, to), to));
        }
        if (refused >= _costs.Count)
            return (float.MaxValue, -1);
        _costs.Sort();
        return _costs[refused];
    }

    /// <summary>Returns the vertex after <paramref name="point"/> in the triangle's winding order.</summary>
    static int VertexAfter(int point, in Triangle triangle)
    {
        if (triangle.A == point)
            return triangle.B;
        return triangle.B == point ? triangle.C : triangle.A;
    }

    float CostOf(int from, int to)
    {
        var shade = _light[to] - _light[from];
        return (float)(_quadricErrors[from].At(_points[to]) + _ownErrors[to]) +
            (_points[to] - _points[from]).LengthSquared() * (_lengthCost + shade * shade * _shadeCost);
    }

    /// <summary>Whether a merge would neither turn a triangle over nor fold the surface.</summary>
    bool CanCollapse(int from, int to)
    {
        var shared = 0;
        _neighbours.Clear();
        foreach (var i in _trianglesOf[from])
        {
            var triangle = _triangles[i];
            AddNeighbours(triangle);
            if (Has(triangle, to))
            {
                shared++;
                continue;
            }
            var before = Normal(triangle, out _);
            var after = Normal(Replace(triangle, from, to), out var area);
            var wouldTurnOver = Vector3.Dot(before, after) < 0.3f;
            if (area < 1e-12f || wouldTurnOver)
                return false;
        }
        _neighbours.Remove(from);
        _neighbours.Remove(to);
        var common = 0;
        foreach (var point in _neighbours)
        {
            if (AreNeighbours(to, point))
                common++;
        }
        // With more common neighbours than shared triangles, the merge would fold the surface.
        return common == shared;
    }

    bool AreNeighbours(int a, int b)
    {
        foreach (var i in _trianglesOf[a])
        {
            if (Has(_triangles[i], b))
                return true;
        }
        return false;
    }

    void AddNeighbours(in Triangle triangle)
    {
        foreach (var point in (ReadOnlySpan<int>)[triangle.A, triangle.B, triangle.C])
        {
            if (!_neighbours.Contains(point))
                _neighbours.Add(point);
        }
    }

    /// <summary>Merges a point with its neighbour, which removes the triangles between them.</summary>
    void Collapse(int from, int to)
    {
        _neighbours.Clear();
        foreach (var i in _trianglesOf[from])
        {
            AddNeighbours(_triangles[i]);
            if (Has(_triangles[i], to))
            {
                _isRemoved[i] = true;
                _trianglesLeft--;
                foreach (var point in (ReadOnlySpan<int>)[_triangles[i].A, _triangles[i].B, _triangles[i].C])
                {
                    if (point != from)
                        _trianglesOf[point].Remove(i);
                }
            }
            else
            {
                _triangles[i] = Replace(_triangles[i], from, to);
                _trianglesOf[to].Add(i);
            }
        }
        _trianglesOf[from].Clear();
        _quadricErrors[to] += _quadricErrors[from];
        _ownErrors[to] = _quadricErrors[to].At(_points[to]);
        foreach (var i in _trianglesOf[to])
            AddNeighbours(_triangles[i]);
        // Queues only the neighbours whose queued merge may be out of date.
        foreach (var point in _neighbours)
        {
            if (point == to || _targets[point] == to || _targets[point] == from || _targets[point] < 0)
                QueueCollapse(point);
        }
    }

    static bool Has(in Triangle triangle, int point) => triangle.A == point || triangle.B == point || triangle.C == point;

    static Triangle Replace(in Triangle triangle, int from, int to) => new(
        triangle.A == from ? to : triangle.A,
        triangle.B == from ? to : triangle.B,
        triangle.C == from ? to : triangle.C,
        triangle.Tone);
}
