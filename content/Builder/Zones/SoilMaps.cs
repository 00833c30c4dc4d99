using System.Numerics;
using System.Runtime.InteropServices;
using Builder.Art;
using Builder.Art.Scenery;
using SkiaSharp;

namespace Builder.Zones;

/// <summary>Writes the textures for a zone's ground and vegetation, with a pixel for each metre.</summary>
static class SoilMaps
{
    const float Gamma = 2.2f;

    /// <summary>The least light that the shade of a model leaves on the ground, 0 to 1.</summary>
    const float MinLight = 0.7f;

    /// <summary>Minimum width in metres of a shade's soft edge, on each side of the model's outline.</summary>
    const float ShadeReach = 1.3f;

    public static void Write(Zone zone, WalkObstacles models, BakedShadows shade, string folder)
    {
        var terrain = zone.Terrain;
        var width = terrain.Width + 1;
        var depth = terrain.Depth + 1;
        var (light, isCovered) = Shade(zone, models);
        Draw("soil", (x, z, surface) => [Byte(surface.Earth), Byte(surface.Cobbles), Byte(surface.Flagstones), Byte(light[x, z])]);
        Draw("tint", (x, z, surface) =>
        {
            // The light is gamma-encoded and must be made linear, like the colour.
            var colour = terrain.BareColour(x, z) * MathF.Pow(light[x, z], Gamma);
            return [.. OnScreen(colour), Byte(isCovered[x, z] ? 0 : Lushness(terrain, x, z, surface))];
        });
        Draw("relief", (x, z, surface) =>
        {
            // Height in centimetres, counted from -100 m.
            var height = (int)MathF.Round((terrain.Height(x, z) + 100) * 100);
            var pebbles = MathF.Max(surface.Earth, 1 - terrain.Soil.Lushness) * (1 - surface.Paved) * Lines.Smooth(0.7f, 0.5f, terrain.Slope(x, z));
            return [(byte)(height >> 8), (byte)height, Byte(isCovered[x, z] ? 0 : surface.Wheat), Byte(terrain.Height(x, z) > 0.2f ? pebbles : 0)];
        });
        Draw("sun", (x, z, _) => [Byte(shade.At(x, z)), Byte(terrain.Bloom(x, z)), 0, 255]);

        void Draw(string name, Func<int, int, Surface, byte[]> pixelAt)
        {
            var pixels = new List<byte>(width * depth * 4);
            for (var z = 0; z < depth; z++)
            {
                for (var x = 0; x < width; x++)
                    pixels.AddRange(pixelAt(x, z, terrain.SurfaceAt(x, z)));
            }
            WritePicture(Path.Combine(folder, name + ".png"), width, depth, [.. pixels]);
        }
    }

    /// <summary>Returns the density of plants: none on paths, bare ground, the shore and steep slopes.</summary>
    static float Lushness(Terrain terrain, int x, int z, Surface surface)
    {
        var growth = (1 - Lines.Smooth(0.1f, 0.6f, surface.Earth)) * (1 - surface.Barren) * Lines.Smooth(0.7f, 1.3f, terrain.Height(x, z)) * Lines.Smooth(0.75f, 0.55f, terrain.Slope(x, z));
        return growth * terrain.Soil.Lushness * (0.35f + 0.65f * Lines.Smooth(-0.35f, 0.3f, Noise.At(x / 5.3f, z / 5.3f, seed: 7)));
    }

    public static void WritePicture(string file, int columns, int rows, byte[] pixels)
    {
        using var bitmap = new SKBitmap(columns, rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        PictureFiles.WritePremultiplied(bitmap, file);
    }

    /// <summary>Converts linear light to the three bytes of a pixel.</summary>
    public static byte[] OnScreen(Vector3 light) => [.. new[] { light.X, light.Y, light.Z }.Select(part => Byte(MathF.Pow(part, 1 / Gamma)))];

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    /// <summary>Returns each vertex's ambient light, 0 to 1, and whether a model covers it.</summary>
    static (float[,] Light, bool[,] IsCovered) Shade(Zone zone, WalkObstacles models)
    {
        var terrain = zone.Terrain;
        var light = new float[terrain.Width + 1, terrain.Depth + 1];
        var isCovered = new bool[terrain.Width + 1, terrain.Depth + 1];
        for (var x = 0; x <= terrain.Width; x++)
        {
            for (var z = 0; z <= terrain.Depth; z++)
                light[x, z] = 1 - terrain.Gloom(x, z);
        }
        foreach (var placement in zone.Scenery)
        {
            var box = models.Load(placement.Model).Bounds;
            // Arches, pennants and carpets, for example, do not darken the ground.
            var isAbove = box.Min.Y > 1 || (placement.IsSoft && box.Size.Y > 4);
            var isFlat = placement.IsSoft && box.Size.Y < 0.3f;
            if (!isAbove && !isFlat)
                ShadeAround(placement, box, light, isCovered);
        }
        return (light, isCovered);
    }

    static void ShadeAround(Placement placement, Engine.Bounds box, float[,] light, bool[,] isCovered)
    {
        var isTree = placement.Model.StartsWith("tree", StringComparison.Ordinal);
        var height = box.Size.Y * placement.Size;
        var fade = ShadeReach * Math.Clamp(height / 2, 1, 2.5f);
        var strength = (1 - MinLight) * Math.Clamp(height / 3, 0.4f, 1);
        var reach = box.Size.Length() * placement.Size + fade;
        Matrix4x4.Invert(placement.Matrix, out var toModel);
        // Leaves out the zone's border: its shade would end abruptly at the land beyond.
        for (var x = Math.Max(1, (int)(placement.Place.X - reach)); x < Math.Min(light.GetLength(0) - 1, placement.Place.X + reach); x++)
        {
            for (var z = Math.Max(1, (int)(placement.Place.Z - reach)); z < Math.Min(light.GetLength(1) - 1, placement.Place.Z + reach); z++)
            {
                var own = (Vector3.Transform(new Vector3(x, 0, z), toModel) - box.Center) with { Y = 0 };
                var beyond = Vector3.Abs(own) - box.Extents;
                // Distance from the model's outline: a circle for trees, a rectangle for all others.
                var outside = (isTree ? own.Length() - box.Extents.X * 0.8f : MathF.Max(beyond.X, beyond.Z)) * placement.Size;
                light[x, z] = MathF.Min(light[x, z], 1 - strength * Lines.Smooth(fade, -ShadeReach, outside));
                if (!isTree && !placement.IsSoft && outside < -0.6f)
                    isCovered[x, z] = true;
            }
        }
    }
}
