using System.Numerics;

namespace Builder.Models;

/// <summary>The shape of a head. Separate hair and helmets need normal proportions above the eyes.</summary>
public sealed record Face
{
    public static readonly Face
        Ordinary = new(),
        Heart = new() { Jaw = -0.12f, Chin = 0.006f, Cheeks = 0.02f, Bridge = 0.25f },
        Full = new() { Width = 0.04f, Jaw = 0.03f, Cheeks = 0.07f, Chin = -0.002f, Bridge = 0.15f },
        Slender = new() { Width = -0.07f, Crown = 0.08f, Jaw = -0.02f, Chin = 0.018f, Bridge = 0.8f, Lids = 0.14f },
        Square = new() { Jaw = 0.22f, Cheeks = -0.03f, Chin = 0.015f, Forward = 0.012f, Brow = 0.006f, Bridge = 1, Lids = 0.22f },
        Long = new() { Width = -0.09f, Crown = 0.10f, Jaw = -0.02f, Chin = 0.024f, Brow = 0.003f, Bridge = 1.3f, Lids = 0.18f },
        Broad = new() { Width = 0.05f, Crown = -0.06f, Jaw = 0.16f, Cheeks = -0.01f, Chin = 0.013f, Forward = 0.010f, Bridge = 0.7f, Lids = 0.14f },
        Gaunt = new() { Width = -0.04f, Cheeks = -0.13f, Jaw = 0.02f, Chin = 0.020f, Forward = 0.008f, Brow = 0.009f, Bridge = 1.2f, Lids = 0.26f };

    /// <summary>Additional width of the whole head with its hair, as a fraction of the normal width.</summary>
    public float Width { get; init; }

    /// <summary>Additional height of the skull above the brows, as a fraction of the normal height there.</summary>
    public float Crown { get; init; }

    /// <summary>Additional width of the jaw, as a fraction of the normal width.</summary>
    public float Jaw { get; init; }

    /// <summary>Additional width of the face at the cheeks, as a fraction of the normal width.</summary>
    public float Cheeks { get; init; }

    /// <summary>Distance in metres by which the chin is lower than normal.</summary>
    public float Chin { get; init; }

    /// <summary>Distance in metres by which the chin protrudes.</summary>
    public float Forward { get; init; }

    /// <summary>Distance in metres by which the brows protrude over the eyes.</summary>
    public float Brow { get; init; }

    /// <summary>Prominence of the nose's bridge, between the eyes; 0 leaves only the tip of the nose.</summary>
    public float Bridge { get; init; }

    /// <summary>Droop of the eyelids, 0 to 1.</summary>
    public float Lids { get; init; }

    /// <summary>Depth of the wrinkles, 0 to 1.</summary>
    public float Age { get; init; }

    /// <summary>Strength of the stubble, 0 to 1.</summary>
    public float Stubble { get; init; }

    /// <summary>Resting expression. Set only for people with a separate hair model; for others, <see cref="PersonBuild"/> determines it.</summary>
    public Expression? Rest { get; init; }

    /// <summary>Half the width of a wrinkle in metres.</summary>
    const float Thin = 0.0030f;

    /// <summary>Wrinkles on one side of the face: x and y of both ends.</summary>
    static readonly (float, float, float, float)[] Lines =
    [
        (0.022f, 0.104f, 0.039f, 0.082f), (0.039f, 0.082f, 0.043f, 0.060f),
        (0.084f, 0.146f, 0.100f, 0.156f), (0.086f, 0.136f, 0.103f, 0.137f), (0.083f, 0.126f, 0.098f, 0.118f),
        (0, 0.222f, 0.044f, 0.218f), (0, 0.238f, 0.036f, 0.235f), (0.008f, 0.176f, 0.010f, 0.196f),
    ];

    bool IsBent => (Width, Crown, Jaw, Cheeks, Chin, Forward, Brow) != default;

    /// <summary>Converts a point on the normal head, relative to <see cref="Person.Skull"/>, to this head.</summary>
    public Vector3 Bend(Vector3 point)
    {
        var front = Smooth((point.Z + 0.05f) / 0.10f);
        var low = Smooth((0.108f - point.Y) / 0.098f) * front;
        var cheek = Smooth(1 - MathF.Abs(point.Y - 0.082f) / 0.055f) * front;
        var brow = Smooth(1 - MathF.Abs(point.Y - 0.186f) / 0.034f) * Smooth((point.Z - 0.04f) / 0.06f);
        return new(
            point.X * (1 + Width + Jaw * low + Cheeks * cheek),
            point.Y + Crown * MathF.Max(0, point.Y - 0.20f) - Chin * Math.Clamp((0.110f - point.Y) / 0.10f, 0, 1.3f) * front,
            point.Z + Forward * low + Brow * brow);
    }

    /// <summary>Converts a point on this head to the same point on the normal head.</summary>
    public Vector3 Unbend(Vector3 point)
    {
        if (!IsBent)
            return point;
        // Solves Bend(before) = point by fixed-point iteration.
        var before = point;
        for (var i = 0; i < 5; i++)
        {
            before += point - Bend(before);
        }
        return before;
    }

    /// <summary>Gives the head of a mesh the shape of this face.</summary>
    /// <param name="head">Index of the head bone.</param>
    /// <param name="size">Size of the head, relative to a normal one.</param>
    public ModelMesh Bend(ModelMesh mesh, int head, float size)
    {
        return IsBent ? mesh with { Vertices = Array.ConvertAll(mesh.Vertices, Move) } : mesh;

        Vertex Move(Vertex vertex)
        {
            var weight = 0f;
            for (var i = 0; i < 4; i++)
            {
                if (vertex.Follow.Bone(i) == head)
                    weight += vertex.Follow.Weight(i);
            }
            if (weight <= 0)
                return vertex;
            // The new normal is the cross product of two bent tangents.
            var along = Vector3.Normalize(Vector3.Cross(vertex.Normal, MathF.Abs(vertex.Normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
            var across = Vector3.Cross(vertex.Normal, along);
            const float Near = 0.002f;
            var bent = BendWeighted(vertex.Point);
            var bentAlong = BendWeighted(vertex.Point + along * Near) - bent;
            var bentAcross = BendWeighted(vertex.Point + across * Near) - bent;
            return vertex with { Point = bent, Normal = Vector3.Normalize(Vector3.Cross(bentAlong, bentAcross)) };

            Vector3 BendWeighted(Vector3 point) => Vector3.Lerp(point, Person.Skull + Bend((point - Person.Skull) / size) * size, weight);
        }
    }

    /// <summary>Returns the factor by which wrinkles and stubble change the skin's colour.</summary>
    /// <param name="point">Position on the head before <see cref="Bend(Vector3)"/>.</param>
    public Vector3 Tint(Vector3 point)
    {
        var place = new Vector2(MathF.Abs(point.X), point.Y);
        // The stubble's upper edge dips between mouth and ear.
        var upperEdge = 0.088f - 0.30f * MathF.Max(0, place.X - 0.05f) + 0.9f * MathF.Max(0, place.X - 0.085f);
        var belowCheeks = Smooth((upperEdge - place.Y) / 0.022f);
        var besideMouth = Smooth(((place - new Vector2(0, 0.062f)) / new Vector2(0.036f, 0.011f)).Length() - 0.6f);
        var aboveNeck = Smooth((place.Y + 0.035f) / 0.030f);
        var stubble = belowCheeks * besideMouth * aboveNeck * Stubble;
        var stubbleTint = Vector3.Lerp(Vector3.One, new(0.46f, 0.44f, 0.47f), stubble * (0.45f + 0.55f * Grain(point)));
        return stubbleTint * (1 - 0.42f * Age * LineDepth(place));
    }

    /// <summary>Returns a pseudo-random number, 0 to 1, for each cell of about one millimetre.</summary>
    static float Grain(Vector3 point)
    {
        var value = MathF.Sin(Vector3.Dot(Vector3.Round(point * 900), new(12.99f, 78.23f, 37.72f))) * 43758.55f;
        return value - MathF.Floor(value);
    }

    /// <summary>Returns the depth of the wrinkles at a position, 0 to 1.</summary>
    static float LineDepth(Vector2 place)
    {
        // Approximate radius in metres of the elliptical fold below an eye.
        const float RoughRadius = 0.034f;
        var eye = (place - new Vector2(0.053f, 0.137f)) / new Vector2(0.0290f, 0.0430f);
        var isBelowEye = place is { X: > 0.034f and < 0.074f, Y: < 0.115f };
        var deepest = isBelowEye ? 1 - MathF.Abs(eye.Length() - 1) * RoughRadius / Thin : 0;
        foreach (var (x1, y1, x2, y2) in Lines)
        {
            var from = new Vector2(x1, y1);
            var along = new Vector2(x2 - x1, y2 - y1);
            var part = Math.Clamp(Vector2.Dot(place - from, along) / along.LengthSquared(), 0, 1);
            var depth = 1 - Vector2.Distance(place, from + along * part) / Thin;
            // A wrinkle is deepest in its middle.
            deepest = MathF.Max(deepest, depth * (1 - 0.6f * MathF.Abs(part * 2 - 1)));
        }
        return Smooth(deepest);
    }

    static float Smooth(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }
}
