using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>What grows where in a zone, read from pictures with a pixel for each metre. Shares run from 0 to 1.</summary>
public sealed class VegetationMap(Texture tint, Texture relief, Texture sun, float ferns)
{
    public float Ferns => ferns;

    public bool Holds(float x, float z) => x < tint.Width - 1 && z < tint.Height - 1;

    public Color ColorAt(float x, float z) => new(Share(tint, 0, x, z), Share(tint, 1, x, z), Share(tint, 2, x, z));

    public float Lushness(float x, float z) => Share(tint, 3, x, z);

    public float Wheat(float x, float z) => Share(relief, 2, x, z);

    public float Pebbles(float x, float z) => Share(relief, 3, x, z);

    /// <summary>How much of the sun the scenery around lets through.</summary>
    public float Sun(float x, float z) => Share(sun, 0, x, z);

    /// <summary>How thickly flowers stand there, whatever else grows.</summary>
    public float Bloom(float x, float z) => Share(sun, 1, x, z);

    /// <summary>Two channels hold centimetres above a depth of 100 m.</summary>
    public Vector3 Ground(float x, float z) => new(x, (Share(relief, 0, x, z) * 256 + Share(relief, 1, x, z)) * 2.55f - 100, z);

    static float Share(Texture map, int channel, float x, float z)
    {
        int at = ((int)z * map.Width + (int)x) * 4 + channel, above = at + map.Width * 4;
        var pixels = map.Pixels;
        return float.Lerp(float.Lerp(pixels[at], pixels[at + 4], x % 1), float.Lerp(pixels[above], pixels[above + 4], x % 1), z % 1) / 255;
    }
}
