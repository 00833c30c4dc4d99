using System.Numerics;
using System.Runtime.InteropServices;
using Builder.Art;
using Builder.Art.Scenery;
using SkiaSharp;

namespace Builder.Zones;

/// <summary>
/// The pictures from which the game draws a zone's ground and its cover. They have a pixel for each metre, rows from the south:
/// "soil" holds earth, cobbles, flagstones and light, "tint" the colour of the bare ground and how lush it is, "relief" the height in
/// centimetres above -100 m (high byte first), wheat and pebbles, "sun" how much of it the scenery lets through, and how thickly flowers stand.
/// </summary>
static class SoilMaps
{
    const float DeepestShade = 0.7f, ShadeReach = 1.3f;

    public static void Write(Zone zone, WalkObstacles models, BakedShadows shade, string folder)
    {
        var terrain = zone.Terrain;
        int width = terrain.Width + 1, depth = terrain.Depth + 1;
        var (light, isCovered) = Shade(zone, models);
        Draw("soil", (x, z, surface) => [Byte(surface.Earth), Byte(surface.Cobbles), Byte(surface.Flagstones), Byte(light[x, z])]);
        Draw("tint", (x, z, surface) =>
        {
            var wild = (1 - Lines.Smooth(0.1f, 0.6f, surface.Earth)) * (1 - surface.Barren) * Lines.Smooth(0.7f, 1.3f, terrain.Height(x, z)) * Lines.Smooth(0.75f, 0.55f, terrain.Slope(x, z));
            var lush = isCovered[x, z] ? 0 : wild * terrain.Soil.Lushness * (0.35f + 0.65f * Lines.Smooth(-0.35f, 0.3f, Noise.At(x / 5.3f, z / 5.3f, 7)));
            return [.. OnScreen(terrain.BareColour(x, z) * MathF.Pow(light[x, z], 2.2f)), Byte(lush)];
        });
        Draw("relief", (x, z, surface) =>
        {
            var height = (int)MathF.Round((terrain.Height(x, z) + 100) * 100);
            var loose = MathF.Max(surface.Earth, 1 - terrain.Soil.Lushness) * (1 - surface.Paved) * Lines.Smooth(0.7f, 0.5f, terrain.Slope(x, z));
            return [(byte)(height >> 8), (byte)height, Byte(isCovered[x, z] ? 0 : surface.Wheat), Byte(terrain.Height(x, z) > 0.2f ? loose : 0)];
        });
        Draw("sun", (x, z, _) => [Byte(shade.At(x, z)), Byte(terrain.Bloom(x, z)), 0, 255]);

        void Draw(string name, Func<int, int, Surface, byte[]> pixel) =>
            WritePicture(Path.Combine(folder, name + ".png"), width, depth, [.. Enumerable.Range(0, width * depth).SelectMany(i => pixel(i % width, i / width, terrain.SurfaceAt(i % width, i / width)))]);
    }

    public static void WritePicture(string file, int columns, int rows, byte[] pixels)
    {
        using var bitmap = new SKBitmap(columns, rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        PictureFiles.WritePremultiplied(bitmap, file);
    }

    public static byte[] OnScreen(Vector3 light) => [.. new[] { light.X, light.Y, light.Z }.Select(part => Byte(MathF.Pow(part, 1 / 2.2f)))];

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    /// <summary>Whatever stands on the ground keeps some of the sky from it; below buildings nothing grows.</summary>
    static (float[,] Light, bool[,] IsCovered) Shade(Zone zone, WalkObstacles models)
    {
        int width = zone.Terrain.Width, depth = zone.Terrain.Depth;
        var light = new float[width + 1, depth + 1];
        var isCovered = new bool[width + 1, depth + 1];
        for (var i = 0; i < light.Length; i++)
            light[i % (width + 1), i / (width + 1)] = 1 - zone.Terrain.Gloom(i % (width + 1), i / (width + 1));
        foreach (var placement in zone.Scenery)
        {
            var box = models.Load(placement.Model).Bounds;
            // Arches and pennants hang above the ground, and a carpet is too flat for any shade.
            if (box.Min.Y > 1 || (placement.IsSoft && box.Size.Y is < 0.3f or > 4))
                continue;
            var isTree = placement.Model.StartsWith("tree", StringComparison.Ordinal);
            float height = box.Size.Y * placement.Size, fade = ShadeReach * Math.Clamp(height / 2, 1, 2.5f);
            float strength = (1 - DeepestShade) * Math.Clamp(height / 3, 0.4f, 1), reach = box.Size.Length() * placement.Size + fade;
            Matrix4x4.Invert(placement.Matrix, out var back);
            for (var x = Math.Max(1, (int)(placement.Place.X - reach)); x < Math.Min(width, placement.Place.X + reach); x++)
            {
                for (var z = Math.Max(1, (int)(placement.Place.Z - reach)); z < Math.Min(depth, placement.Place.Z + reach); z++)
                {
                    var own = (Vector3.Transform(new Vector3(x, 0, z), back) - box.Center) with { Y = 0 };
                    var beyond = Vector3.Abs(own) - box.Extents;
                    var outside = (isTree ? own.Length() - box.Extents.X * 0.8f : MathF.Max(beyond.X, beyond.Z)) * placement.Size;
                    light[x, z] = MathF.Min(light[x, z], 1 - strength * Lines.Smooth(fade, -ShadeReach, outside));
                    isCovered[x, z] |= !isTree && !placement.IsSoft && outside < -0.6f;
                }
            }
        }
        return (light, isCovered);
    }
}
