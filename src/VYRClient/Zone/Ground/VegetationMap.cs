using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Returns plant densities, ground height, colour and sunlight at positions in a zone, from textures with one pixel per metre.</summary>
public sealed class VegetationMap(Texture tint, Texture relief, Texture sun, float ferns)
{
    public float Ferns => ferns;

    public bool Holds(float x, float z) => x >= 0 && z >= 0 && x < tint.Width - 1 && z < tint.Height - 1;

    public Color ColorAt(float x, float z) => new(Sample(tint, channel: 0, x, z), Sample(tint, channel: 1, x, z), Sample(tint, channel: 2, x, z));

    public float Lushness(float x, float z) => Sample(tint, channel: 3, x, z);

    public float Wheat(float x, float z) => Sample(relief, channel: 2, x, z);

    public float Pebbles(float x, float z) => Sample(relief, channel: 3, x, z);

    /// <summary>Returns the fraction of sunlight that the scenery lets through.</summary>
    public float Sun(float x, float z) => Sample(sun, channel: 0, x, z);

    /// <summary>Returns the density of flowers.</summary>
    public float Bloom(float x, float z) => Sample(sun, channel: 1, x, z);

    /// <summary>Returns the position on the ground. The texture stores its height in centimetres above -100 m.</summary>
    public Vector3 Ground(float x, float z)
    {
        var metres = (Sample(relief, channel: 0, x, z) * 256 + Sample(relief, channel: 1, x, z)) * 2.55f;
        return new Vector3(x, metres - 100, z);
    }

    /// <summary>Interpolates bilinearly between the four nearest pixels. Call it only for positions for which <see cref="Holds"/> is true.</summary>
    static float Sample(Texture map, int channel, float x, float z)
    {
        var at = ((int)z * map.Width + (int)x) * 4 + channel;
        var nextRow = at + map.Width * 4;
        var pixels = map.Pixels;
        var lower = float.Lerp(pixels[at], pixels[at + 4], x % 1);
        var upper = float.Lerp(pixels[nextRow], pixels[nextRow + 4], x % 1);
        return float.Lerp(lower, upper, z % 1) / 255;
    }
}
