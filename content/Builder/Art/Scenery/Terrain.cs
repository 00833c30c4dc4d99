using System.Numerics;

namespace Builder.Art.Scenery;

/// <summary>The land of a painting, in cells of 1 m. The viewer is at x = 0 and z = 0.</summary>
sealed class Terrain
{
    public const int Cells = 1024;
    const int Half = Cells / 2;

    /// <summary>Half the visible width at a distance of 1 m, in metres.</summary>
    const float InView = Painting.Width / 2f / Painting.Focus;

    readonly float[] _heights = new float[Cells * Cells];
    readonly float[] _slopes = new float[Cells * Cells];
    readonly float[] _sunshine = new float[Cells * Cells];
    readonly float _highest;

    /// <param name="height">Returns the height of the land at x and z.</param>
    /// <param name="sun">Points towards the sun.</param>
    public Terrain(Func<float, float, float> height, Vector3 sun)
    {
        Sun = Vector3.Normalize(sun);
        Parallel.For(0, Cells, z =>
        {
            for (var x = 0; x < Cells; x++)
                _heights[z * Cells + x] = height(x - Half, z);
        });
        _highest = _heights.Max();
        Parallel.For(0, Cells, z =>
        {
            // Half the width of the row's visible part, in cells
            var reach = Math.Min(Half, (int)(z * InView) + 4);
            for (var x = Half - reach; x < Half + reach; x++)
            {
                var at = z * Cells + x;
                _slopes[at] = Slope(x, z);
                _sunshine[at] = Shine(x, z);
            }
        });
    }

    /// <summary>Unit vector towards the sun.</summary>
    public Vector3 Sun { get; }

    public float Height(float x, float z) => Sample(_heights, x, z);

    /// <summary>Returns how much the ground faces the sun: a cosine from 0 to 1.</summary>
    public float Facing(float x, float z) => Sample(_slopes, x, z);

    /// <summary>Returns how much sunlight passes the hills, from 0 (shadow) to 1. Does not include <see cref="Facing"/>.</summary>
    public float Sunshine(float x, float z) => Sample(_sunshine, x, z);

    /// <summary>Returns how level the ground is, from 0 (vertical) to 1 (flat).</summary>
    public float Flatness(float x, float z) =>
        1 / MathF.Sqrt(1 + Square(Height(x + 1.5f, z) - Height(x - 1.5f, z)) / 9 + Square(Height(x, z + 1.5f) - Height(x, z - 1.5f)) / 9);

    float Slope(int x, int z) =>
        Math.Max(0, Vector3.Dot(Vector3.Normalize(new Vector3(At(x - 1, z) - At(x + 1, z), 2, At(x, z - 1) - At(x, z + 1))), Sun));

    float Shine(int x, int z)
    {
        // Follows the ray towards the sun. Land above the ray darkens the point.
        var here = At(x, z);
        var length = MathF.Max(.05f, MathF.Sqrt(Sun.X * Sun.X + Sun.Z * Sun.Z));
        float stepX = Sun.X / length, stepZ = Sun.Z / length, rise = Sun.Y / length;
        var shade = 1f;
        for (float distance = 2; distance < 110 && here + rise * distance < _highest; distance *= 1.16f)
        {
            var above = Height(x - Half + stepX * distance, z + stepZ * distance) - (here + rise * distance);
            shade = Math.Min(shade, 1 - above / (distance * .09f + .4f));
            if (shade <= 0)
                return 0;
        }
        return Math.Min(1, shade);
    }

    float At(int x, int z) => _heights[Math.Clamp(z, 0, Cells - 1) * Cells + Math.Clamp(x, 0, Cells - 1)];

    /// <summary>Interpolates between the four nearest cells.</summary>
    static float Sample(float[] field, float x, float z)
    {
        x = Math.Clamp(x + Half, 0, Cells - 1.01f);
        z = Math.Clamp(z, 0, Cells - 1.01f);
        int cellX = (int)x, cellZ = (int)z, at = cellZ * Cells + cellX;
        float u = x - cellX, v = z - cellZ;
        var near = field[at] + (field[at + 1] - field[at]) * u;
        var far = field[at + Cells] + (field[at + Cells + 1] - field[at + Cells]) * u;
        return near + (far - near) * v;
    }

    static float Square(float value) => value * value;
}
