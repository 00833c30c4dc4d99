using System.Numerics;

namespace Builder.Zones;

/// <summary>The picture of a zone for the map window: its ground from above, north up, lit from the north-west.</summary>
static class ZoneChart
{
    public const int Size = 1024;
    static readonly Vector3 Paper = new(0.62f, 0.5f, 0.3f), Water = new(0.08f, 0.22f, 0.32f), Sun = Vector3.Normalize(new Vector3(-1, 1.6f, 1));

    public static byte[] Pixels(Terrain terrain, float[,] light)
    {
        var pixels = new byte[Size * Size * 4];
        Array.Fill(pixels, byte.MaxValue);
        float step = (float)terrain.Width / Size;
        for (int i = 0; i < Size * Size; i++)
        {
            var place = new Vector2(i % Size * step, MathF.Min((Size - 1 - i / Size) * step, terrain.Depth - 0.01f));
            int x = (int)place.X, z = (int)place.Y;
            var ground = Vector3.Lerp(Vector3.Lerp(Lit(x, z), Lit(x + 1, z), place.X - x), Vector3.Lerp(Lit(x, z + 1), Lit(x + 1, z + 1), place.X - x), place.Y - z);
            var colour = Vector3.Lerp(ground, Water, Lines.Smooth(0.1f, -0.2f, terrain.Height(place)));
            SoilMaps.OnScreen(Vector3.Lerp(colour, Paper, 0.1f)).CopyTo(pixels, i * 4);
        }
        return pixels;

        Vector3 Lit(int x, int z) => terrain.Colour(x, z) * MathF.Pow(light[x, z], 3) * (0.35f + 0.85f * MathF.Max(0, Vector3.Dot(terrain.Normal(x, z), Sun)));
    }
}
