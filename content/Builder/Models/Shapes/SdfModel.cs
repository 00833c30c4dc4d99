using System.Numerics;

namespace Builder.Models;

/// <summary>The parts of a model, which together form one signed distance function.</summary>
public sealed class SdfModel
{
    readonly List<Part> _parts = [];
    readonly List<(Shape Shape, int Tone, int On)> _paints = [];
    readonly List<PartMaterial> _materials = [];
    readonly List<int> _materialOfPart = [];

    /// <summary>The parts' data in one array, which makes <see cref="Distance"/> faster. Null after a part was added.</summary>
    Solid[]? _solids;

    public IReadOnlyList<Part> Parts => _parts;

    public IReadOnlyList<PartMaterial> Materials => _materials;

    /// <summary>Locks of hair, which are added to the finished mesh.</summary>
    public List<Strand> Strands { get; } = [];

    /// <summary>The region with small details, such as a face, in which the grid is finer.</summary>
    public Bounds? FineRegion { get; set; }

    public Bounds Bounds => _parts.Select(part => part.Shape.Bounds).Aggregate((a, b) => a.Union(b));

    /// <param name="bone">the bone that moves the part; empty for a model without bones</param>
    /// <param name="melt">width in metres of the smooth transition to other parts of the same material</param>
    public void Add(Shape shape, PartMaterial material, string bone = "", float melt = 0.02f) =>
        Add(shape, material, (_, follow) => follow(bone, 1), melt);

    public void Add(Shape shape, PartMaterial material, SkinWeights skinWeights, float melt = 0.02f)
    {
        var index = AddMaterial(material);
        // Keeps the parts sorted by material, as Distance and Nearest require.
        var at = _materialOfPart.FindLastIndex(other => other <= index) + 1;
        _parts.Insert(at, new(shape, material, skinWeights, melt));
        _materialOfPart.Insert(at, index);
        _solids = null;
    }

    /// <summary>Colours the surface within a shape. Later paint covers earlier paint.</summary>
    /// <param name="onlyOn">Material of the parts that are coloured; null for all parts.</param>
    public void Paint(Shape shape, PartMaterial material, PartMaterial? onlyOn = null)
    {
        var tone = AddMaterial(material);
        _paints.Add((shape, tone, onlyOn is { } only ? AddMaterial(only) : -1));
    }

    public bool IsPainted(Part part) => _paints.Exists(paint =>
    {
        var coversTone = paint.On < 0 || _materials[paint.On] == part.PartMaterial;
        return coversTone && paint.Shape.Bounds.Touches(part.Shape.Bounds);
    });

    public SdfModel Without(IEnumerable<Part> parts) => CopyWith(_parts.Except(parts));

    /// <summary>Returns a copy that is cut off below a height, for busts. Locks of hair stay whole.</summary>
    public SdfModel Above(float height)
    {
        var room = Shape.SharpBox(new(0, height + 5, 0), new(5));
        return CopyWith(_parts.Where(part => part.Shape.Bounds.High.Y > height).Select(part => part with { Shape = part.Shape.And(room) }));
    }

    /// <summary>Returns a copy with other parts, but the same paints and locks of hair.</summary>
    SdfModel CopyWith(IEnumerable<Part> parts)
    {
        var copy = new SdfModel { FineRegion = FineRegion };
        foreach (var part in parts)
        {
            copy.Add(part.Shape, part.PartMaterial, part.SkinWeights, part.Melt);
        }
        foreach (var (shape, tone, on) in _paints)
        {
            copy.Paint(shape, _materials[tone], onlyOn: on < 0 ? (PartMaterial?)null : _materials[on]);
        }
        copy.Strands.AddRange(Strands);
        return copy;
    }

    /// <summary>Returns the indices of the parts that may reach into a box.</summary>
    /// <param name="buffer">Memory for the result, with room for all parts.</param>
    public ReadOnlySpan<int> PartsNear(Bounds box, Span<int> buffer)
    {
        var count = 0;
        var solids = Solids;
        for (var i = 0; i < solids.Length; i++)
        {
            if (!Vector3.LessThanOrEqualAll(solids[i].Reach.Low, box.High) || !Vector3.GreaterThanOrEqualAll(solids[i].Reach.High, box.Low))
                continue;
            buffer[count] = i;
            count++;
        }
        return buffer[..count];
    }

    /// <param name="near">Indices of the parts near the point, as <see cref="PartsNear"/> returns them.</param>
    public float Distance(Vector3 point, ReadOnlySpan<int> near)
    {
        // Only parts of the same material blend smoothly. They are adjacent in the list.
        float best = 1e6f, melted = 1e6f;
        var tone = -1;
        var solids = Solids;
        foreach (var i in near)
        {
            ref readonly var part = ref solids[i];
            if (part.Tone != tone)
            {
                tone = part.Tone;
                best = MathF.Min(best, melted);
                melted = 1e6f;
            }
            // Checks the bounding box first, because the shape's distance is expensive.
            var reach = MathF.Max(0, MathF.Min(best, melted) + part.Melt);
            if (part.Box.Distance(point) <= reach)
                melted = Shape.Melt(melted, part.Shape.Distance(point), part.Melt);
        }
        return MathF.Min(best, melted);
    }

    /// <summary>Returns the nearest material. <c>Lead</c>: how much farther away the second nearest one is.</summary>
    public (float Distance, int Material, float Lead) Nearest(Vector3 point, ReadOnlySpan<int> near)
    {
        float best = 1e6f, second = 1e6f, melted = 1e6f;
        int bestMaterial = -1, material = -1;
        // Only parts of the same material blend smoothly. They are adjacent in the list.
        foreach (var i in near)
        {
            if (_materialOfPart[i] != material)
            {
                Rank(melted, material, ref best, ref second, ref bestMaterial);
                material = _materialOfPart[i];
                melted = 1e6f;
            }
            melted = Shape.Melt(melted, _parts[i].Shape.Distance(point), _parts[i].Melt);
        }
        Rank(melted, material, ref best, ref second, ref bestMaterial);
        return (best, bestMaterial, second - best);
    }

    /// <summary>Returns the visible material at a surface point, and roughly the distance to the nearest other material.</summary>
    public (int Tone, float Border) Colour(Vector3 point, ReadOnlySpan<int> near)
    {
        var (_, solid, border) = Nearest(point, near);
        var tone = solid;
        foreach (var (shape, paint, on) in _paints)
        {
            var isOtherTone = on >= 0 && on != solid;
            if (isOtherTone || !shape.Bounds.Grow(0.05f).Touches(new(point, point)))
                continue;
            var distance = shape.Distance(point);
            if (distance < 0)
            {
                tone = paint;
                border = MathF.Min(border, -distance);
            }
            else
            {
                border = MathF.Min(border, distance);
            }
        }
        return (tone, border);
    }

    static void Rank(float distance, int tone, ref float best, ref float second, ref int bestTone)
    {
        if (distance < best)
        {
            second = best;
            best = distance;
            bestTone = tone;
        }
        else if (distance < second)
        {
            second = distance;
        }
    }

    Solid[] Solids =>
        _solids ??= [.. _parts.Select((part, i) => new Solid(part.Shape, part.Shape.Bounds, part.Shape.Bounds.Grow(part.Melt), part.Melt, _materialOfPart[i]))];

    /// <summary>Returns the index of a material, and adds it if it is new.</summary>
    int AddMaterial(PartMaterial material)
    {
        var index = _materials.IndexOf(material);
        if (index >= 0)
            return index;
        _materials.Add(material);
        return _materials.Count - 1;
    }

    readonly record struct Solid(Shape Shape, Bounds Box, Bounds Reach, float Melt, int Tone);
}
