using System.Numerics;
using Builder.Art.Scenery;

namespace Builder.Zones;

/// <summary>Draws the ground's detail texture, which repeats every six metres. Each channel is one material's brightness.</summary>
static class GroundGrain
{
    public const int Size = 512;

    /// <summary>Horizontal direction (x, z) towards the default sun of <see cref="Engine.Atmosphere"/>. Stones are brighter on this side.</summary>
    static readonly Vector2 Sun = new(-0.6f, -0.8f);

    public static byte[] Pixels { get; } = Draw();

    static byte[] Draw()
    {
        var grass = Grass();
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            var at = new Vector2(i % Size, i / Size) / Size;
            // Each channel's mean is about 0.5, to keep the ground's brightness.
            ReadOnlySpan<float> channels = [grass[i], Earth(at), Cobbles(at), Flagstones(at)];
            for (var channel = 0; channel < 4; channel++)
                pixels[i * 4 + channel] = (byte)(Math.Clamp(channels[channel], 0, 1) * 255);
        }
        return pixels;
    }

    /// <summary>Draws thousands of short, overlapping blades.</summary>
    static float[] Grass()
    {
        const int length = 26, widePart = 18;
        var grass = new float[Size * Size];
        Array.Fill(grass, 0.44f);
        var random = new Random(3);
        for (var blade = 0; blade < 14_000; blade++)
        {
            var root = new Vector2(random.Next(Size), random.Next(Size));
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var bright = 0.43f + random.NextSingle() * 0.12f + ValueNoise(root / Size, count: 9, seed: 1) * 0.1f;
            // Two steps for each pixel of length: the lower part is two pixels wide.
            for (var step = 0; step < length; step++)
            {
                var at = root + new Vector2(sin, cos) * (step / 2) + new Vector2(cos, -sin) * (step < widePart ? step % 2 : 0);
                grass[Wrap((int)at.Y, Size) * Size + Wrap((int)at.X, Size)] = bright + step * 0.0025f;
            }
        }
        return grass;
    }

    /// <summary>Returns the brightness of uneven soil with a few pebbles and their shadows.</summary>
    static float Earth(Vector2 at)
    {
        var (offset, _, chance) = CellNoise(at, count: 30, seed: 2);
        var plain = 0.5f + ValueNoise(at, count: 7, seed: 3) * 0.08f + ValueNoise(at, 28, 4) * 0.06f + ValueNoise(at, 128, 5) * 0.06f;
        var radius = chance * 0.9f - 0.6f;
        if (radius <= 0)
            return plain;
        var shaded = plain - 0.12f * Lines.Smooth(radius + 0.1f, radius, (offset + Sun * 0.06f).Length());
        return float.Lerp(shaded, 0.6f + Vector2.Dot(offset, Sun) * 0.3f, Lines.Smooth(radius, radius - 0.06f, offset.Length()));
    }

    static float Cobbles(Vector2 at)
    {
        var (offset, edge, chance) = CellNoise(at, count: 15, seed: 6);
        var stone = 0.45f + chance * 0.18f + Vector2.Dot(offset, Sun) * 0.09f + ValueNoise(at, count: 90, seed: 7) * 0.05f;
        return float.Lerp(0.2f, stone - 0.08f * Lines.Smooth(0.35f, 0.05f, edge), Lines.Smooth(0.02f, 0.14f, edge));
    }

    static float Flagstones(Vector2 at)
    {
        const int rows = 6;
        var row = (int)(at.Y * rows);
        var columns = 4 + row % 2;
        var along = at.X * columns + Noise.Cell(row, 0, seed: 8);
        var column = (int)along % columns;
        // The position within the stone, 0 to 1.
        var part = along % 1;
        var across = at.Y * rows - row;
        // Distances to the stone's nearest lit edge and to its nearest shaded edge.
        var near = MathF.Min(part * rows / columns, across);
        var far = MathF.Min((1 - part) * rows / columns, 1 - across);
        var stone = 0.47f + Noise.Cell(column, row, seed: 9) * 0.17f + ValueNoise(at, count: 16, seed: 10) * 0.06f + ValueNoise(at, 80, 11) * 0.04f;
        stone += 0.07f * (Lines.Smooth(0.09f, 0.03f, near) - Lines.Smooth(0.09f, 0.03f, far));
        // About every third stone has a crack from side to side.
        var chance = Noise.Cell(column, row, seed: 14);
        if (chance < 0.36f)
        {
            var slope = chance * 5 - 0.8f;
            var fromCrack = part - 0.5f - (across - 0.5f) * slope + ValueNoise(at, 34, 13) * 0.22f;
            stone -= 0.2f * Lines.Smooth(0.024f, 0.006f, MathF.Abs(fromCrack)) - 0.04f * Lines.Smooth(0.05f, 0.02f, MathF.Abs(fromCrack + 0.03f));
        }
        return float.Lerp(0.18f, stone, Lines.Smooth(0.008f, 0.035f, MathF.Min(near, far) + ValueNoise(at, 40, 12) * 0.025f));
    }

    /// <summary>Cellular noise with one point in each of <paramref name="count"/> x <paramref name="count"/> cells.</summary>
    /// <returns>offset from the nearest point, and its random number; <c>Edge</c>: extra distance to the second nearest</returns>
    static (Vector2 Offset, float Edge, float Chance) CellNoise(Vector2 at, int count, int seed)
    {
        at *= count;
        (Vector2 Offset, float Distance, float Chance) nearest = (default, 9, 0);
        float second = 9;
        for (var up = -1; up <= 1; up++)
        {
            for (var right = -1; right <= 1; right++)
            {
                var x = (int)at.X + right;
                var y = (int)at.Y + up;
                var u = Wrap(x, count);
                var v = Wrap(y, count);
                var offset = at - new Vector2(x + 0.15f + 0.7f * Noise.Cell(u, v, seed), y + 0.15f + 0.7f * Noise.Cell(u, v, seed + 50));
                // If this point is the nearest so far, the previous nearest becomes the second.
                second = MathF.Min(second, MathF.Max(nearest.Distance, offset.Length()));
                if (offset.Length() < nearest.Distance)
                    nearest = (offset, offset.Length(), Noise.Cell(u, v, seed + 100));
            }
        }
        return (nearest.Offset, second - nearest.Distance, nearest.Chance);
    }

    /// <summary>Smooth noise from -0.5 to 0.5, with <paramref name="count"/> bumps along each side of the texture.</summary>
    static float ValueNoise(Vector2 at, int count, int seed)
    {
        at *= count;
        var x = (int)at.X;
        var y = (int)at.Y;
        var u = Lines.Smooth(0, 1, at.X - x);
        var v = Lines.Smooth(0, 1, at.Y - y);
        return float.Lerp(float.Lerp(Corner(0, 0), Corner(1, 0), u), float.Lerp(Corner(0, 1), Corner(1, 1), u), v) - 0.5f;

        float Corner(int right, int up) => Noise.Cell((x + right) % count, (y + up) % count, seed);
    }

    static int Wrap(int value, int count) => (value + count) % count;
}
