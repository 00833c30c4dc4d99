using System.Numerics;
using Builder.Art.Scenery;
using Builder.Models;

namespace Builder.Zones;

/// <summary>
/// The land beyond a zone's border, which nobody enters: its hills run out into a plain, from which mountains rise as high as the recipe's
/// "horizon" says. Behind them land and sea go on until the haze has taken them.
/// </summary>
static class Horizon
{
    /// <summary>Metres beyond the border up to which it is drawn finely, in squares of so many.</summary>
    public const int Far = 160, Step = 10;

    /// <summary>How much wider than the fine part its surroundings are, from ring to ring. From the air one sees to the last.</summary>
    static readonly float[] Spreads = [2.6f, 14];

    /// <summary>Land as low as this lies on the shore, where no mountain stands.</summary>
    const float Shore = 0.4f, Inland = 1.6f;

    /// <summary>Metres from which the mountains are white.</summary>
    const float SnowFrom = 38;

    /// <summary>The height of the normal below which a slope is bare.</summary>
    const float RockFrom = 0.9f;

    public static float Height(Terrain terrain, int x, int z)
    {
        float height = terrain.Height(x, z), outside = Outside(terrain, x, z);
        var plain = float.Lerp(height, MathF.Min(height, 1), Lines.Smooth(0, 84, outside));
        var rise = terrain.Mountains * Lines.Smooth(36, 130, outside) * FromSea(terrain, x, z);
        return plain + rise * (0.35f + 1.1f * Noise.Ridges(x / 90f, z / 90f, 3, 5));
    }

    /// <summary>0 in the sea, 1 well away from it: mountains come down to the shore.</summary>
    static float FromSea(Terrain terrain, int x, int z)
    {
        float around = 0;
        for (var i = 0; i < 25; i++)
            around += Dry(x + (i % 5 - 2) * 2 * Step, z + (i / 5 - 2) * 2 * Step) / 25;
        return Dry(x, z) * Lines.Smooth(0.4f, 1, around);

        float Dry(int u, int v) => Lines.Smooth(Shore, Inland, terrain.Height(u, v));
    }

    public static Vertex Earth(Terrain terrain, int x, int z)
    {
        float east = Height(terrain, x + Step, z) - Height(terrain, x - Step, z), north = Height(terrain, x, z + Step) - Height(terrain, x, z - Step);
        var normal = Vector3.Normalize(new Vector3(-east, 2 * Step, -north));
        var point = new Vector3(x, Height(terrain, x, z), z);
        return new Vertex(point, normal, Colour(terrain, point, normal), default);
    }

    /// <summary>Rock where it is steep, and snow on the heights.</summary>
    static Vector3 Colour(Terrain terrain, Vector3 point, Vector3 normal)
    {
        var x = (int)point.X;
        var z = (int)point.Z;
        if (point.Y + 14 * Noise.At(x / 25f, z / 25f) + 16 * (normal.Y - 0.75f) > SnowFrom)
            return Terrain.Snow;
        return normal.Y < RockFrom && Outside(terrain, x, z) > 20 ? terrain.Soil.Rock : terrain.BareColour(x, z);
    }

    /// <summary>Draws the rim of the fine part out to where nothing is seen any more.</summary>
    /// <param name="net">covers the squares around the zone; what it leaves out, such as land in the sea, stays out</param>
    public static ModelMesh Extend(Terrain terrain, ModelMesh net, float level)
    {
        var vertices = new List<Vertex>(net.Vertices);
        var indices = new List<int>(net.Indices);
        var middle = new Vector3(terrain.Width, 0, terrain.Depth) / 2;
        var numbers = net.Vertices.Index().ToDictionary(each => ((int)each.Item.Point.X, (int)each.Item.Point.Z), each => each.Index);
        var rim = Rim(terrain).ToArray();
        for (var i = 0; i < rim.Length; i++)
        {
            if (!numbers.TryGetValue(rim[i], out var from) || !numbers.TryGetValue(rim[(i + 1) % rim.Length], out var to))
                continue;
            var left = net.Vertices[from];
            var right = net.Vertices[to];
            foreach (var spread in Spreads)
            {
                var first = vertices.Count;
                vertices.AddRange([Beyond(left, spread), Beyond(right, spread)]);
                indices.AddRange([from, first, first + 1, from, first + 1, to]);
                from = first;
                to = first + 1;
            }
        }
        return new ModelMesh([.. vertices], [.. indices], indices.Count);

        Vertex Beyond(Vertex vertex, float spread)
        {
            var place = middle + (vertex.Point - middle) * spread;
            return vertex with { Point = place with { Y = MathF.Min(vertex.Point.Y, level) } };
        }
    }

    /// <summary>The outermost corners of the fine part, clockwise as seen from above.</summary>
    static IEnumerable<(int X, int Z)> Rim(Terrain terrain)
    {
        int right = -Far + (terrain.Width + 2 * Far) / Step * Step, top = -Far + (terrain.Depth + 2 * Far) / Step * Step;
        for (var z = -Far; z < top; z += Step)
            yield return (-Far, z);
        for (var x = -Far; x < right; x += Step)
            yield return (x, top);
        for (var z = top; z > -Far; z -= Step)
            yield return (right, z);
        for (var x = right; x > -Far; x -= Step)
            yield return (x, -Far);
    }

    static float Outside(Terrain terrain, int x, int z) => Vector2.Distance(new Vector2(x, z), new Vector2(Math.Clamp(x, 0, terrain.Width), Math.Clamp(z, 0, terrain.Depth)));
}
