using System.Runtime.CompilerServices;

namespace Builder.Art.Scenery;

/// <summary>Gradient noise that is the same on every machine.</summary>
static class Noise
{
    /// <summary>Returns noise, nearly always from -1 to 1, with about one bump in each unit.</summary>
    public static float At(float x, float y, int seed = 0)
    {
        float floorX = MathF.Floor(x), floorY = MathF.Floor(y);
        int cellX = (int)floorX, cellY = (int)floorY;
        float u = x - floorX, v = y - floorY;
        float fadeU = Fade(u), fadeV = Fade(v);
        var top = Slope(cellX, cellY, u, v, seed) * (1 - fadeU) + Slope(cellX + 1, cellY, u - 1, v, seed) * fadeU;
        var bottom = Slope(cellX, cellY + 1, u, v - 1, seed) * (1 - fadeU) + Slope(cellX + 1, cellY + 1, u - 1, v - 1, seed) * fadeU;
        return (top * (1 - fadeV) + bottom * fadeV) * 1.5f;
    }

    /// <summary>Adds finer noise to coarse noise, for clouds and hills.</summary>
    public static float Layers(float x, float y, int octaves, int seed = 0)
    {
        float sum = 0, weight = .5f;
        for (var i = 0; i < octaves; i++)
        {
            sum += At(x, y, seed + i) * weight;
            weight *= .5f;
            (x, y) = NextOctave(x, y);
        }
        return sum;
    }

    /// <summary>Returns ridged noise from 0 to 1, for mountains with sharp crests.</summary>
    public static float Ridges(float x, float y, int octaves, int seed = 0)
    {
        float sum = 0, weight = .5f, carry = 1;
        for (var i = 0; i < octaves; i++)
        {
            var crest = 1 - MathF.Abs(At(x, y, seed + i));
            crest *= crest;
            sum += crest * weight * carry;
            weight *= .5f;
            // Weakens the next finer ridges in this layer's valleys, so that valleys are smoother.
            carry = Math.Clamp(crest * 1.4f, 0, 1);
            (x, y) = NextOctave(x, y);
        }
        return sum;
    }

    /// <summary>Returns a pseudo-random number from 0 to 1, always the same for a cell and seed.</summary>
    public static float Cell(int x, int y, int seed = 0) => (Hash(x, y, seed) & 0xFFFF) / 65535f;

    /// <summary>Doubles the frequency, and rotates by 37 degrees, which keeps the octaves from lining up.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (float X, float Y) NextOctave(float x, float y)
    {
        const float along = 1.62f, across = 1.21f;
        return (x * along + y * across, y * along - x * across);
    }

    static float Fade(float part) => part * part * part * (part * (part * 6 - 15) + 10);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Slope(int cellX, int cellY, float x, float y, int seed)
    {
        var hash = Hash(cellX, cellY, seed);
        float slopeX = (hash & 0xFFFF) / 32767.5f - 1, slopeY = (hash >> 16) / 32767.5f - 1;
        return slopeX * x + slopeY * y;
    }

    static uint Hash(int x, int y, int seed)
    {
        var hash = ((uint)x * 0x8DA6B343u) ^ ((uint)y * 0xD8163841u) ^ ((uint)seed * 0xCB1AB31Fu);
        hash = (hash ^ (hash >> 15)) * 0x2C1B3C6Du;
        hash = (hash ^ (hash >> 12)) * 0x297A2D39u;
        return hash ^ (hash >> 15);
    }
}
