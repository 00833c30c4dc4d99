using System.Numerics;

namespace Builder.Models;

/// <summary>Meshes an SDF model by dual contouring. Vertices follow sharp edges and borders between colours.</summary>
public sealed class SurfaceMesher
{
    /// <summary>Width in cells of a block, which is sampled or skipped as a whole.</summary>
    const int Block = 4;

    readonly SdfModel _sdfModel;
    readonly float _step;
    readonly float[] _x, _y, _z;
    readonly int _width, _height, _depth;

    /// <summary>Distance from the surface at grid points, negative inside; exact only near the surface.</summary>
    readonly float[] _field;

    SurfaceMesher(SdfModel sdfModel, float step)
    {
        _sdfModel = sdfModel;
        _step = step;
        var bounds = sdfModel.Bounds.Grow(step * 2);
        var nowhere = new Bounds(bounds.High, bounds.High);
        var fine = sdfModel.FineRegion ?? nowhere;
        _x = Lines(bounds.Low.X, bounds.High.X, fine.Low.X, fine.High.X);
        _y = Lines(bounds.Low.Y, bounds.High.Y, fine.Low.Y, fine.High.Y);
        _z = Lines(bounds.Low.Z, bounds.High.Z, fine.Low.Z, fine.High.Z);
        _width = _x.Length;
        _height = _y.Length;
        _depth = _z.Length;
        _field = new float[_width * _height * _depth];
    }

    public static RoughMesh Mesh(SdfModel sdfModel, float step) => new SurfaceMesher(sdfModel, step).Mesh();

    int Index(int x, int y, int z) => x + _width * (y + _height * z);

    Vector3 Point(int x, int y, int z) => new(_x[Math.Min(x, _width - 1)], _y[Math.Min(y, _height - 1)], _z[Math.Min(z, _depth - 1)]);

    /// <summary>Returns the grid positions on one axis, closer together in the fine region.</summary>
    float[] Lines(float low, float high, float fineLow, float fineHigh)
    {
        var lines = new List<float> { low };
        while (lines[^1] < high)
        {
            var isFine = lines[^1] > fineLow && lines[^1] < fineHigh;
            lines.Add(lines[^1] + (isFine ? _step * 0.62f : _step));
        }
        return [.. lines];
    }

    /// <summary>Places a vertex in each cell that the surface crosses, and connects the vertices.</summary>
    RoughMesh Mesh()
    {
        Parallel.For(0, (_depth + Block - 1) / Block, FillSlab);

        var slabs = new List<Crossing>[_depth];
        Parallel.For(0, _depth, z => slabs[z] = z < _depth - 1 ? PlacePoints(z) : []);

        var found = slabs.SelectMany(slab => slab).ToArray();
        var pointOfCell = new Dictionary<int, int>(found.Length);
        for (var i = 0; i < found.Length; i++)
        {
            pointOfCell[found[i].Cell] = i;
        }
        return new(Array.ConvertAll(found, point => point.Point), Connect(found, pointOfCell));
    }

    void FillSlab(int slab)
    {
        Span<int> buffer = stackalloc int[_sdfModel.Parts.Count];
        var lowZ = slab * Block;
        for (var lowY = 0; lowY < _height; lowY += Block)
        {
            for (var lowX = 0; lowX < _width; lowX += Block)
            {
                FillBlock(lowX, lowY, lowZ, buffer);
            }
        }
    }

    void FillBlock(int lowX, int lowY, int lowZ, Span<int> buffer)
    {
        var box = new Bounds(Point(lowX, lowY, lowZ), Point(lowX + Block, lowY + Block, lowZ + Block));
        var parts = _sdfModel.PartsNear(box.Grow(_step), buffer);
        var middle = parts.Length == 0 ? 1e6f : _sdfModel.Distance((box.Low + box.High) / 2, parts);
        // Some distance functions overestimate, so only blocks well away from the surface are skipped.
        var isEmpty = MathF.Abs(middle) > _step * Block * 1.8f;
        for (var z = lowZ; z < Math.Min(lowZ + Block, _depth); z++)
        {
            for (var y = lowY; y < Math.Min(lowY + Block, _height); y++)
            {
                for (var x = lowX; x < Math.Min(lowX + Block, _width); x++)
                {
                    _field[Index(x, y, z)] = isEmpty ? middle : _sdfModel.Distance(Point(x, y, z), parts);
                }
            }
        }
    }

    List<Crossing> PlacePoints(int z)
    {
        var points = new List<Crossing>();
        Span<int> buffer = stackalloc int[_sdfModel.Parts.Count];
        for (var y = 0; y < _height - 1; y++)
        {
            for (var x = 0; x < _width - 1; x++)
            {
                if (!IsCrossed(x, y, z))
                    continue;
                var cell = new Bounds(Point(x, y, z), Point(x + 1, y + 1, z + 1));
                var parts = _sdfModel.PartsNear(cell.Grow(_step), buffer);
                var onSurface = PlacePoint(x, y, z, cell, parts);
                // A cube's edge is its diagonal divided by the square root of 3.
                var edge = (cell.High - cell.Low).Length() * 0.577f;
                var (point, onBorder) = SlideToBorder(onSurface, edge, parts);
                points.Add(new(Index(x, y, z), point, onBorder ? -1 : _sdfModel.Colour(point, parts).Tone));
            }
        }
        return points;
    }

    /// <summary>Whether the surface crosses a cell: some of its corners are inside, others outside.</summary>
    bool IsCrossed(int x, int y, int z)
    {
        var inside = 0;
        for (var corner = 0; corner < 8; corner++)
        {
            if (_field[Index(x + (corner & 1), y + ((corner >> 1) & 1), z + (corner >> 2))] < 0)
                inside++;
        }
        return inside is not 0 and not 8;
    }

    /// <summary>Returns the vertex of a cell, moved so that sharp edges of the model stay sharp.</summary>
    Vector3 PlacePoint(int x, int y, int z, Bounds cell, ReadOnlySpan<int> parts)
    {
        // Factor for the steps towards the tangent planes. Above 1, fewer rounds are needed.
        const float OverRelaxation = 1.4f;
        const int Rounds = 10;
        Span<Vector3> crossings = stackalloc Vector3[12];
        Span<Vector3> normals = stackalloc Vector3[12];
        var count = 0;
        var point = Vector3.Zero;
        // A cell has four edges along each axis.
        for (var edge = 0; edge < 12; edge++)
        {
            var from = edge & 3;
            var along = edge >> 2;
            var (x0, y0, z0) = along switch
            {
                0 => (0, from & 1, from >> 1),
                1 => (from & 1, 0, from >> 1),
                _ => (from & 1, from >> 1, 0),
            };
            var (x1, y1, z1) = along switch
            {
                0 => (x0 + 1, y0, z0),
                1 => (x0, y0 + 1, z0),
                _ => (x0, y0, z0 + 1),
            };
            var near = _field[Index(x + x0, y + y0, z + z0)];
            var far = _field[Index(x + x1, y + y1, z + z1)];
            if ((near < 0) == (far < 0))
                continue;
            var crossing = Vector3.Lerp(Point(x + x0, y + y0, z + z0), Point(x + x1, y + y1, z + z1), near / (near - far));
            crossings[count] = crossing;
            normals[count] = Slope(_sdfModel, crossing, _step * 0.05f, parts);
            point += crossing;
            count++;
        }
        point /= count;
        for (var round = 0; round < Rounds; round++)
        {
            var pull = Vector3.Zero;
            for (var i = 0; i < count; i++)
            {
                pull += normals[i] * Vector3.Dot(normals[i], crossings[i] - point);
            }
            point = Vector3.Clamp(point + pull * (OverRelaxation / count), cell.Low, cell.High);
        }
        return point;
    }

    /// <summary>Moves a point onto a nearby colour border. Also returns whether it is on one.</summary>
    (Vector3, bool) SlideToBorder(Vector3 point, float step, ReadOnlySpan<int> parts)
    {
        var start = point;
        var onBorder = false;
        for (var round = 0; round < 2; round++)
        {
            var border = _sdfModel.Colour(point, parts).Border;
            var isFar = border > step * 1.2f;
            if (isFar)
                break;
            onBorder |= border < step * 0.05f;
            var apart = MathF.Min(step * 0.1f, border * 0.5f);
            // Stops if the border is too close to measure its direction.
            if (apart < 1e-5f)
                break;
            var slope = new Vector3(
                _sdfModel.Colour(point + Vector3.UnitX * apart, parts).Border - _sdfModel.Colour(point - Vector3.UnitX * apart, parts).Border,
                _sdfModel.Colour(point + Vector3.UnitY * apart, parts).Border - _sdfModel.Colour(point - Vector3.UnitY * apart, parts).Border,
                _sdfModel.Colour(point + Vector3.UnitZ * apart, parts).Border - _sdfModel.Colour(point - Vector3.UnitZ * apart, parts).Border) / (2 * apart);
            var normal = Slope(_sdfModel, point, step * 0.05f, parts);
            slope -= normal * Vector3.Dot(slope, normal);
            // Stops where the slope gives no clear direction, such as midway between two borders.
            var steepness = slope.Length();
            if (steepness < 0.35f)
                break;
            var moved = point - slope / steepness * (border / steepness);
            moved -= Slope(_sdfModel, moved, step * 0.05f, parts) * _sdfModel.Distance(moved, parts);
            var leavesCell = (moved - start).Length() > step * 0.6f;
            if (leavesCell)
                break;
            point = moved;
            onBorder = true;
        }
        return (point, onBorder);
    }

    List<Triangle> Connect(Crossing[] found, Dictionary<int, int> pointOfCell)
    {
        var triangles = new List<Triangle>(found.Length * 2);
        int[] strides = [1, _width, _width * _height];
        foreach (var (cell, _, _) in found)
        {
            for (var along = 0; along < 3; along++)
            {
                var near = _field[cell];
                var far = _field[cell + strides[along]];
                var u = strides[(along + 1) % 3];
                var w = strides[(along + 2) % 3];
                if ((near < 0) == (far < 0))
                    continue;
                // Skips edges at the border of the grid, where neighbouring cells are missing.
                var a = pointOfCell[cell];
                if (!pointOfCell.TryGetValue(cell - u, out var b) || !pointOfCell.TryGetValue(cell - u - w, out var c) || !pointOfCell.TryGetValue(cell - w, out var d))
                    continue;
                // Turns the front of the triangles outwards.
                if (near >= 0)
                    (b, d) = (d, b);
                AddSquare(triangles, found, a, b, c, d);
            }
        }
        return triangles;
    }

    /// <summary>Adds two triangles between four neighbouring vertices.</summary>
    void AddSquare(List<Triangle> triangles, Crossing[] found, int a, int b, int c, int d)
    {
        // Prefers to split the square along a colour border, where Tone is negative.
        var borderAC = found[a].Tone < 0 && found[c].Tone < 0;
        var borderBD = found[b].Tone < 0 && found[d].Tone < 0;
        var useAC = borderAC != borderBD
            ? borderAC
            : (found[a].Point - found[c].Point).LengthSquared() <= (found[b].Point - found[d].Point).LengthSquared();
        if (useAC)
        {
            Add(a, b, c);
            Add(a, c, d);
        }
        else
        {
            Add(b, c, d);
            Add(b, d, a);
        }

        // Adds a triangle. If its corners differ in material, its centre decides.
        void Add(int i, int j, int k)
        {
            var least = int.MaxValue;
            var most = -1;
            foreach (var corner in (ReadOnlySpan<int>)[i, j, k])
            {
                var tone = found[corner].Tone;
                if (tone >= 0)
                    least = Math.Min(least, tone);
                most = Math.Max(most, tone);
            }
            var isOneTone = least == most;
            triangles.Add(new(i, j, k, isOneTone ? most : MaterialAt((found[i].Point + found[j].Point + found[k].Point) / 3)));
        }
    }

    int MaterialAt(Vector3 point)
    {
        Span<int> buffer = stackalloc int[_sdfModel.Parts.Count];
        var parts = _sdfModel.PartsNear(Bounds.Around(point, new(_step)), buffer);
        return Math.Max(_sdfModel.Colour(point, parts).Tone, 0);
    }

    /// <summary>Returns the normalized gradient of the distance function. On the surface, this is the normal.</summary>
    /// <param name="apart">Distance in metres, along each axis, between the point and the samples.</param>
    public static Vector3 Slope(SdfModel sdfModel, Vector3 point, float apart, ReadOnlySpan<int> parts)
    {
        // Four samples, at the corners of a tetrahedron, are enough for a gradient.
        var a = new Vector3(1, -1, -1);
        var b = new Vector3(-1, -1, 1);
        var c = new Vector3(-1, 1, -1);
        var slope = a * sdfModel.Distance(point + a * apart, parts) + b * sdfModel.Distance(point + b * apart, parts) +
            c * sdfModel.Distance(point + c * apart, parts) + Vector3.One * sdfModel.Distance(point + Vector3.One * apart, parts);
        var length = slope.Length();
        return length < 1e-12f ? Vector3.UnitY : slope / length;
    }

    /// <summary>The vertex of a cell. <paramref name="Tone"/> is its material index; -1 on a colour border.</summary>
    readonly record struct Crossing(int Cell, Vector3 Point, int Tone);
}
