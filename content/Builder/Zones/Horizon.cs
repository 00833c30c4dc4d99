using System.Numerics;
using Builder.Art.Scenery;
using Builder.Models;

namespace Builder.Zones;

/// <summary>Builds the land beyond a zone's border, which players see but never enter.</summary>
static class Horizon
{
    /// <summary>Width of the detailed land around the zone, and of its squares, in metres.</summary>
    public const int Far = 160, Step = 10;

    /// <summary>Sizes of the outer rings, as multiples of the detailed land's size.</summary>
    static readonly float[] Spreads = [2.6f, 14];

    /// <summary>Heights in metres: land below <c>Shore</c> has no mountains, and land below <c>Inland</c> has lower ones.</summary>
    const float Shore = 0.4f, Inland = 1.6f;

    /// <summary>Approximate height in metres from which mountains are white.</summary>
    const float SnowFrom = 38;

    /// <summary>Slopes whose normal's y is below this are bare rock, except near the zone's border.</summary>
    const float RockFrom = 0.9f;

    public static float Height(Terrain terrain, int x, int z)
    {
        var height = terrain.Height(x, z);
        var outside = Outside(terrain, x, z);
        var plain = float.Lerp(height, MathF.Min(height, 1), Lines.Smooth(0, 84, outside));
        var rise = terrain.Mountains * Lines.Smooth(36, 130, outside) * FromSea(terrain, x, z);
        return plain + rise * (0.35f + 1.1f * Noise.Ridges(x / 90f, z / 90f, octaves: 3, seed: 5));
    }

    /// <summary>Returns the weight of mountains: 0 in the sea, 1 well away from it.</summary>
    static float FromSea(Terrain terrain, int x, int z)
    {
        float around = 0;
        for (var up = -2; up <= 2; up++)
        {
            for (var right = -2; right <= 2; right++)
                around += Dry(x + right * 2 * Step, z + up * 2 * Step) / 25;
        }
        return Dry(x, z) * Lines.Smooth(0.4f, 1, around);

        float Dry(int u, int v) => Lines.Smooth(Shore, Inland, terrain.Height(u, v));
    }

    public static Vertex Earth(Terrain terrain, int x, int z)
    {
        var east = Height(terrain, x + Step, z) - Height(terrain, x - Step, z);
        var north = Height(terrain, x, z + Step) - Height(terrain, x, z - Step);
        var normal = Vector3.Normalize(new Vector3(-east, 2 * Step, -north));
        var point = new Vector3(x, Height(terrain, x, z), z);
        return new Vertex(point, normal, Colour(terrain, point, normal), default);
    }

    static Vector3 Colour(Terrain terrain, Vector3 point, Vector3 normal)
    {
        var x = (int)point.X;
        var z = (int)point.Z;
        // Snow begins at lower heights on flat ground than on steep slopes.
        if (point.Y + 14 * Noise.At(x / 25f, z / 25f) + 16 * (normal.Y - 0.75f) > SnowFrom)
            return Terrain.Snow;
        return normal.Y < RockFrom && Outside(terrain, x, z) > 20 ? terrain.Soil.Rock : terrain.BareColour(x, z);
    }

    /// <summary>Continues the land or sea around the zone beyond the visible distance.</summary>
    /// <param name="mesh">the land or sea around the zone; gaps in its outer edge stay open</param>
    /// <param name="maxHeight">maximum height of the added vertices, in metres</param>
    public static ModelMesh Extend(Terrain terrain, ModelMesh mesh, float maxHeight)
    {
        var vertices = new List<Vertex>(mesh.Vertices);
        var indices = new List<int>(mesh.Indices);
        var middle = new Vector3(terrain.Width, 0, terrain.Depth) / 2;
        var numbers = mesh.Vertices.Index().ToDictionary(each => ((int)each.Item.Point.X, (int)each.Item.Point.Z), each => each.Index);
        var rim = Rim(terrain).ToArray();
        for (var i = 0; i < rim.Length; i++)
        {
            if (!numbers.TryGetValue(rim[i], out var from) || !numbers.TryGetValue(rim[(i + 1) % rim.Length], out var to))
                continue;
            var left = mesh.Vertices[from];
            var right = mesh.Vertices[to];
            foreach (var spread in Spreads)
            {
                var first = vertices.Count;
                vertices.AddRange([MoveOut(left, spread), MoveOut(right, spread)]);
                indices.AddRange([from, first, first + 1, from, first + 1, to]);
                from = first;
                to = first + 1;
            }
        }
        return new ModelMesh([.. vertices], [.. indices], FirstGlowing: indices.Count);

        Vertex MoveOut(Vertex vertex, float spread)
        {
            var place = middle + (vertex.Point - middle) * spread;
            return vertex with { Point = place with { Y = MathF.Min(vertex.Point.Y, maxHeight) } };
        }
    }

    /// <summary>Returns the outermost vertices of the detailed land, clockwise as seen from above.</summary>
    static IEnumerable<(int X, int Z)> Rim(Terrain terrain)
    {
        var right = -Far + (terrain.Width + 2 * Far) / Step * Step;
        var top = -Far + (terrain.Depth + 2 * Far) / Step * Step;
        for (var z = -Far; z < top; z += Step)
            yield return (-Far, z);
        for (var x = -Far; x < right; x += Step)
            yield return (x, top);
        for (var z = top; z > -Far; z -= Step)
            yield return (right, z);
        for (var x = right; x > -Far; x -= Step)
            yield return (x, -Far);
    }

    /// <summary>Returns the distance from the zone's border in metres; 0 within the zone.</summary>
    static float Outside(Terrain terrain, int x, int z)
    {
        var nearest = new Vector2(Math.Clamp(x, 0, terrain.Width), Math.Clamp(z, 0, terrain.Depth));
        return Vector2.Distance(new Vector2(x, z), nearest);
    }
}
