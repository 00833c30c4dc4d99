using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>What grows where in a zone, read from pictures with a pixel for each metre. Shares run from 0 to 1.</summary>
public sealed class VegetationMap(Texture tint, Texture relief, Texture sun, float ferns)
{
    public float Ferns => ferns;

    public bool Holds(float x, float z) => x < tint.Width - 1 && z < tint.Height - 1;

    public Color ColorAt(float x, float z) => new(Sample(tint, 0, x, z), Sample(tint, 1, x, z), Sample(tint, 2, x, z));

    public float Lushness(float x, float z) => Sample(tint, 3, x, z);

    public float Wheat(float x, float z) => Sample(relief, 2, x, z);

    public float Pebbles(float x, float z) => Sample(relief, 3, x, z);

    /// <summary>How much of the sun the scenery around lets through.</summary>
    public float Sun(float x, float z) => Sample(sun, 0, x, z);

    /// <summary>How thickly flowers stand there, whatever else grows.</summary>
    public float Bloom(float x, float z) => Sample(sun, 1, x, z);

    /// <summary>Two channels hold centimetres above a depth of 100 m.</summary>
    public Vector3 Ground(float x, float z)
    {
        // The two bytes hold centimetres.
        var metres = (Sample(relief, 0, x, z) * 256 + Sample(relief, 1, x, z)) * 2.55f;
        return new Vector3(x, metres - 100, z);
    }

    static float Sample(Texture map, int channel, float x, float z)
    {
        var at = ((int)z * map.Width + (int)x) * 4 + channel;
        var above = at + map.Width * 4;
        var pixels = map.Pixels;
        var lower = float.Lerp(pixels[at], pixels[at + 4], x % 1);
        var upper = float.Lerp(pixels[above], pixels[above + 4], x % 1);
        return float.Lerp(lower, upper, z % 1) / 255;
    }
}
