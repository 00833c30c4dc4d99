using System.Numerics;

namespace Builder.Models;

/// <summary>
/// Takes corner points out of a mesh where they matter least. Points never move, so that what is left still lies on
/// the surface; colour borders hold their line.
/// </summary>
public sealed class MeshSimplifier
{
    const float Care = 14;

    readonly Vector3[] _points;
    readonly Triangle[] _triangles;
    readonly bool[] _gone;
    readonly List<int>[] _around;
    readonly QuadricError[] _quadricErrors;

    /// <summary>What each point's own place costs by its flatness: every neighbour asks for it.</summary>
    readonly double[] _bent;

    /// <summary>The neighbour that each point would fold into, or -1 when it has to ask again after any change nearby.</summary>
    readonly int[] _way;

    /// <summary>How often each point has been offered: only its newest offer counts.</summary>
    readonly int[] _offers;

    readonly PriorityQueue<(int From, int To, int Offer, int Refused), float> _queue = new();
    readonly List<(float Price, int To)> _ways = [];
    readonly List<int> _near = [];
    readonly float[] _light;
    readonly float _slender;
    readonly float _shade;
    int _left;

    /// <param name="face">where everybody looks: a dent there weighs as much as a far deeper one</param>
    public MeshSimplifier(RoughMesh mesh, float[] light, float step, Bounds? face = null)
    {
        _light = light;
        _points = mesh.Points;
        _triangles = [.. mesh.Triangles];
        _gone = new bool[_triangles.Length];
        _around = new List<int>[_points.Length];
        _quadricErrors = new QuadricError[_points.Length];
        _bent = new double[_points.Length];
        _way = new int[_points.Length];
        _offers = new int[_points.Length];
        _left = _triangles.Length;
        // A small price on length keeps flat stretches from turning into slivers, which would shade in streaks.
        _slender = step * step * 2e-4f;
        // Shade that a triangle would get wrong weighs as much as a dent of a grid step.
        _shade = step * step;
        Measure(face);
    }

    /// <summary>The mesh with at most so many triangles; ask for the finest level first.</summary>
    public RoughMesh Reduce(int triangles)
    {
        while (_left > triangles && _queue.TryDequeue(out var fold, out _))
        {
            if (_offers[fold.From] == fold.Offer)
            {
                if (CanFold(fold.From, fold.To))
                    Fold(fold.From, fold.To);
                else
                    Offer(fold.From, fold.Refused + 1);
            }
        }
        return new(_points, [.. _triangles.Where((_, i) => !_gone[i])]);
    }

    void Measure(Bounds? face)
    {
        for (var i = 0; i < _points.Length; i++)
        {
            _around[i] = new(8);
        }
        var edges = new Dictionary<(int, int), int>(_triangles.Length * 3 / 2);
        for (var i = 0; i < _triangles.Length; i++)
        {
            var (a, b, c, _) = _triangles[i];
            _around[a].Add(i);
            _around[b].Add(i);
            _around[c].Add(i);
            var normal = Normal(_triangles[i], out var area);
            var plane = new QuadricError(normal, _points[a], face?.Touches(new(_points[a], _points[a])) == true ? area * Care : area);
            _quadricErrors[a] += plane;
            _quadricErrors[b] += plane;
            _quadricErrors[c] += plane;
            foreach (var (from, to) in new[] { (a, b), (b, c), (c, a) })
            {
                if (!edges.Remove((to, from), out var other))
                    edges[(from, to)] = i;
                else if (_triangles[other].Tone != _triangles[i].Tone)
                    HoldBorder(from, to, normal);
            }
        }
        foreach (var (from, to) in edges.Keys)
        {
            HoldBorder(from, to, Vector3.UnitY);
        }
        for (var i = 0; i < _points.Length; i++)
        {
            _bent[i] = _quadricErrors[i].At(_points[i]);
        }
        for (var i = 0; i < _points.Length; i++)
        {
            Offer(i);
        }
    }

    void HoldBorder(int from, int to, Vector3 normal)
    {
        var edge = _points[to] - _points[from];
        var across = Vector3.Cross(edge, normal);
        var length = across.Length();
        if (length > 1e-9f)
        {
            var wall = new QuadricError(across / length, _points[from], edge.LengthSquared() * 40);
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

    /// <summary>Queues the cheapest way to fold the point into a neighbour, or a dearer one after <paramref name="refused"/> ones.</summary>
    void Offer(int from, int refused = 0)
    {
        _ways.Clear();
        var best = (Price: float.MaxValue, To: -1);
        foreach (var i in _around[from])
        {
            ref readonly var triangle = ref _triangles[i];
            // Each neighbour follows the point in one triangle around it.
            var to = triangle.A == from ? triangle.B : triangle.B == from ? triangle.C : triangle.A;
            var way = (Price: Price(from, to), To: to);
            if (refused > 0)
                _ways.Add(way);
            else if (way.Price < best.Price)
                best = way;
        }
        if (refused > 0)
        {
            _ways.Sort();
            best = refused < _ways.Count ? _ways[refused] : best;
        }
        _way[from] = refused > 0 ? -1 : best.To;
        _offers[from]++;
        if (best.To >= 0)
            _queue.Enqueue((from, best.To, _offers[from], refused), best.Price);
    }

    float Price(int from, int to)
    {
        var shade = _light[to] - _light[from];
        return (float)(_quadricErrors[from].At(_points[to]) + _bent[to]) +
            (_points[to] - _points[from]).LengthSquared() * (_slender + shade * shade * _shade);
    }

    bool CanFold(int from, int to)
    {
        var shared = 0;
        _near.Clear();
        foreach (var i in _around[from])
        {
            var triangle = _triangles[i];
            AddNear(triangle);
            if (Has(triangle, to))
            {
                shared++;
                continue;
            }
            var before = Normal(triangle, out _);
            var after = Normal(Replace(triangle, from, to), out var area);
            if (area < 1e-12f || Vector3.Dot(before, after) < 0.3f)
                return false;
        }
        // Two points with more common neighbours than common triangles would fold the surface onto itself.
        _near.Remove(from);
        _near.Remove(to);
        var common = 0;
        foreach (var point in _near)
        {
            foreach (var i in _around[to])
            {
                if (Has(_triangles[i], point))
                {
                    common++;
                    break;
                }
            }
        }
        return common == shared;
    }

    void AddNear(in Triangle triangle)
    {
        foreach (var point in (ReadOnlySpan<int>)[triangle.A, triangle.B, triangle.C])
        {
            if (!_near.Contains(point))
                _near.Add(point);
        }
    }

    void Fold(int from, int to)
    {
        _near.Clear();
        foreach (var i in _around[from])
        {
            AddNear(_triangles[i]);
            if (Has(_triangles[i], to))
            {
                _gone[i] = true;
                _left--;
                foreach (var point in (ReadOnlySpan<int>)[_triangles[i].A, _triangles[i].B, _triangles[i].C])
                {
                    if (point != from)
                        _around[point].Remove(i);
                }
            }
            else
            {
                _triangles[i] = Replace(_triangles[i], from, to);
                _around[to].Add(i);
            }
        }
        _around[from].Clear();
        _quadricErrors[to] += _quadricErrors[from];
        _bent[to] = _quadricErrors[to].At(_points[to]);
        foreach (var i in _around[to])
            AddNear(_triangles[i]);
        // The others keep their price.
        foreach (var point in _near)
        {
            if (point == to || _way[point] == to || _way[point] == from || _way[point] < 0)
                Offer(point);
        }
    }

    static bool Has(in Triangle triangle, int point) => triangle.A == point || triangle.B == point || triangle.C == point;

    static Triangle Replace(in Triangle triangle, int from, int to) => new(
        triangle.A == from ? to : triangle.A, triangle.B == from ? to : triangle.B, triangle.C == from ? to : triangle.C, triangle.Tone);
}
