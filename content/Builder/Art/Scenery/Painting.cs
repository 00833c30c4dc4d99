using System.Numerics;
using SkiaSharp;

namespace Builder.Art.Scenery;

/// <summary>A picture whose sky and land are computed for each pixel. After <see cref="CopyToCanvas"/>, <see cref="Canvas"/> draws over them.</summary>
sealed class Painting : IDisposable
{
    public const int Width = 1920, Height = 1080;

    /// <summary>Factor that converts a fraction of the picture's height to a fraction of its width.</summary>
    public const float Aspect = Height / (float)Width;

    const int GreenShift = 8, BlueShift = 16;

    readonly Vector3[] _pixels = new Vector3[Width * Height];
    readonly float[] _depths = new float[Width * Height];
    readonly bool[] _water = new bool[Width * Height];

    /// <summary>The pixels that <see cref="CopyToCanvas"/> wrote. Where the canvas differs, something has been drawn over them.</summary>
    readonly uint[] _settled = new uint[Width * Height];
    readonly SKBitmap _bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));

    public Painting(Air air, float horizon, float eye)
    {
        Air = air;
        Horizon = horizon;
        Eye = eye;
        Canvas = new SKCanvas(_bitmap);
        Array.Fill(_depths, float.MaxValue);
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
                _pixels[y * Width + x] = Air.At(x / (float)Width, (Horizon - y) / Horizon, y / (float)Height) + Star(x, y);
        });
    }

    public Air Air { get; }

    /// <summary>Pixel row of the horizon.</summary>
    public float Horizon { get; }

    /// <summary>Height of the viewer's eye in metres, from the same zero level as <see cref="Terrain.Height"/>.</summary>
    public float Eye { get; }

    public SKCanvas Canvas { get; }

    /// <summary>Colours of the sunlight and the skylight, as passed to <see cref="DrawLand"/>.</summary>
    public (Vector3 Sun, Vector3 Sky) Light { get; private set; }

    /// <summary>Focal length in pixels.</summary>
    public const float Focus = Width * .82f;

    /// <summary>Draws land column by column from near to far, without the parts that a crest hides.</summary>
    /// <param name="paint">Returns the ground's colour by x, z and height, in full light and without haze.</param>
    /// <param name="scene">The scene whose models cast shadows on the land, and whose fires light it.</param>
    public void DrawLand(Terrain terrain, Func<float, float, float, Vector3> paint,
        Vector3 sunlight, Vector3 skylight, float water = float.MinValue, PictureScene? scene = null)
    {
        Light = (sunlight, skylight);
        Parallel.For(0, Width, column =>
        {
            var slant = (column - Width / 2f) / Focus;
            float top = Height;
            Vector3 lastColor = default;
            var isFirst = true;
            // On flat ground, a step covers about one row of pixels. Distant mountains need finer steps.
            for (float z = 3; z < Terrain.Cells - 2; z += Math.Clamp(z * z * 1.2f / (Eye * Focus), .004f, Math.Max(.12f, z * .0024f)))
            {
                float x = slant * z, ground = terrain.Height(x, z);
                var wet = ground < water;
                var row = Horizon + (Eye - Math.Max(ground, water)) * Focus / z;
                // Skips land that would fill no new row of pixels.
                if (MathF.Ceiling(row) >= MathF.Ceiling(top))
                    continue;
                var color = wet ? skylight * .55f : paint(x, z, ground) * LightOn(new(x, ground, z));
                color = Hazed(color, z, column, row);
                if (isFirst)
                {
                    lastColor = color;
                    isFirst = false;
                }
                // Fills the rows between the previous sample and this one with a gradient.
                int from = Math.Max(0, (int)MathF.Ceiling(row)), to = Math.Min(Height, (int)MathF.Ceiling(top));
                for (var y = from; y < to; y++)
                {
                    var at = y * Width + column;
                    _pixels[at] = Vector3.Lerp(color, lastColor, Math.Clamp((y - row) / Math.Max(1, top - row), 0, 1));
                    _depths[at] = z;
                    _water[at] = wet;
                }
                top = row;
                lastColor = color;
                if (top <= 0)
                    break;
            }
        });

        Vector3 LightOn(Vector3 ground)
        {
            float facing = terrain.Facing(ground.X, ground.Z), sunshine = terrain.Sunshine(ground.X, ground.Z);
            if (scene == null)
                return sunlight * (facing * sunshine) + skylight;
            var (sun, sky) = scene.LightAt(ground, normal: Vector3.Zero); // zero, because the land itself is not in the shadow map
            var day = sunlight * (PictureScene.Wrap(facing) * sunshine * sun) + skylight * sky;
            // Adds the lights as linear colours, the squares of screen colours.
            return Vector3.SquareRoot(day * day + scene.LampLight(ground, Vector3.UnitY));
        }
    }

    /// <summary>Returns a colour as it looks from the distance <paramref name="z"/>. The haze is brighter near the sun.</summary>
    public Vector3 Hazed(Vector3 color, float z, float column, float row)
    {
        var haze = 1 - MathF.Exp(-MathF.Pow(z / Air.Distance, 1.35f));
        var away = Vector2.Distance(new Vector2(column / Width, row / Height * Aspect), new Vector2(Air.Sun.X, Air.Sun.Y * Aspect));
        return Vector3.Lerp(color, Air.Haze + Air.SunColor * (Air.Glow * .3f * MathF.Exp(-away * 4.5f)), haze);
    }

    /// <summary>Returns 1 / the land's distance, slightly reduced to keep figures' feet visible.</summary>
    public float NearnessAt(int x, int y) => .994f / _depths[y * Width + x];

    /// <summary>Blends a colour over a pixel. If <paramref name="part"/> is below .5, the pixel's depth stays.</summary>
    /// <param name="part">The covered fraction of the pixel.</param>
    public void Cover(int x, int y, Vector3 color, float part, float z)
    {
        var at = y * Width + x;
        _pixels[at] = Vector3.Lerp(_pixels[at], color, part);
        if (part < .5f)
            return;
        _depths[at] = z;
        _water[at] = false;
    }

    /// <summary>Draws a soft ball of light. Land and models in front of it hide it.</summary>
    public void DrawGlow(Vector3 place, float radius, Vector3 color)
    {
        var (x, y, scale) = Project(place.X, place.Y, place.Z);
        // The brighter the light, the more it covers what is behind it.
        float reach = radius * scale, cover = MathF.Max(color.X, MathF.Max(color.Y, color.Z));
        for (var row = Math.Max(0, (int)(y - reach)); row <= Math.Min(Height - 1, (int)(y + reach)); row++)
            for (var column = Math.Max(0, (int)(x - reach)); column <= Math.Min(Width - 1, (int)(x + reach)); column++)
            {
                var at = row * Width + column;
                var away = (Square(column + .5f - x) + Square(row + .5f - y)) / Square(reach);
                if (away < 1 && _depths[at] > place.Z - .3f)
                    _pixels[at] = _pixels[at] * (1 - cover * Square(1 - away)) + color * Square(1 - away);
            }

        static float Square(float value) => value * value;
    }

    /// <summary>Draws reflections on the water. Objects drawn later are not reflected.</summary>
    public unsafe void DrawReflections(Vector3 tint, float clearness, float waves = 1)
    {
        Canvas.Flush();
        var seen = new ReadOnlySpan<uint>((void*)_bitmap.GetPixels(), Width * Height).ToArray();
        var target = (uint*)_bitmap.GetPixels();
        Parallel.For(0, Width, column =>
        {
            for (var y = (int)Horizon; y < Height; y++)
            {
                var at = y * Width + column;
                // Skips pixels that have changed since CopyToCanvas: objects are drawn over the water there.
                if (!_water[at] || seen[at] != _settled[at])
                    continue;
                float z = _depths[at], nearness = Math.Clamp((y - Horizon) / (Height - Horizon), 0, 1);
                var ripple = Noise.Layers(column / Focus * z * .5f, z * 2.2f, octaves: 3, seed: 77) * waves;
                var row = Math.Clamp((int)(2 * Horizon - y + ripple * (3 + nearness * 90)), 0, (int)Horizon - 1);
                var side = Math.Clamp(column + (int)(ripple * nearness * 22), 0, Width - 1);
                var color = Vector3.Lerp(tint, Unpack(seen[row * Width + side]) * (.95f + ripple * .3f), clearness * (1 - nearness * .45f));
                target[at] = Pack(color, Noise.Cell(column, y, seed: 5) - .5f);
            }
        });
        _bitmap.NotifyPixelsChanged();
    }

    /// <summary>Makes the picture look painted (Kuwahara filter).</summary>
    public void Brush(int radius)
    {
        var source = (Vector3[])_pixels.Clone();
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
            {
                var calmest = float.MaxValue;
                Vector3 color = default;
                for (var corner = 0; corner < 4; corner++)
                {
                    var left = corner % 2 == 0 ? x - radius : x;
                    var top = corner < 2 ? y - radius : y;
                    var (mean, unrest) = Measure(source, left, top, radius);
                    if (unrest < calmest)
                    {
                        calmest = unrest;
                        color = mean;
                    }
                }
                _pixels[y * Width + x] = color;
            }
        });
    }

    /// <summary>Returns the mean colour of a square, and the variance of its pixels.</summary>
    static (Vector3 Mean, float Unrest) Measure(Vector3[] pixels, int left, int top, int size)
    {
        Vector3 sum = default, squares = default;
        var count = 0;
        for (var y = Math.Max(0, top); y <= Math.Min(Height - 1, top + size); y++)
            for (var x = Math.Max(0, left); x <= Math.Min(Width - 1, left + size); x++)
            {
                var pixel = pixels[y * Width + x];
                sum += pixel;
                squares += pixel * pixel;
                count++;
            }
        var mean = sum / count;
        var spread = squares / count - mean * mean;
        return (mean, spread.X + spread.Y + spread.Z);
    }

    /// <summary>Copies the sky, the land and the models to <see cref="Canvas"/>. Call <see cref="Brush"/> and <see cref="PictureScene.Draw"/> before it.</summary>
    public unsafe void CopyToCanvas()
    {
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
                _settled[y * Width + x] = Pack(_pixels[y * Width + x], Noise.Cell(x, y, seed: 5) - .5f);
        });
        _settled.CopyTo(new Span<uint>((void*)_bitmap.GetPixels(), Width * Height));
        _bitmap.NotifyPixelsChanged();
    }

    /// <summary>Returns the pixel that shows a point of the landscape. Scale is in pixels per metre.</summary>
    public (float X, float Y, float Scale) Project(float x, float height, float z) =>
        (Width / 2f + x * Focus / z, Horizon + (Eye - height) * Focus / z, Focus / z);

    /// <summary>Whether an object at the distance <paramref name="z"/> is in front of the land at a pixel.</summary>
    public bool IsFree(float x, float y, float z)
    {
        int column = (int)x, row = (int)y;
        return column >= 0 && column < Width && row < Height && (row < 0 || _depths[row * Width + column] >= z * .985f);
    }

    /// <summary>Returns a colour as it looks from the distance <paramref name="z"/>, through the haze.</summary>
    public SKColor Far(SKColor color, float z, float x, float y)
    {
        var hazed = Vector3.Clamp(Hazed(new Vector3(color.Red, color.Green, color.Blue) / 255, z, x, y), Vector3.Zero, Vector3.One) * 255;
        return new SKColor((byte)hazed.X, (byte)hazed.Y, (byte)hazed.Z, color.Alpha);
    }

    /// <summary>Darkens the edges, most at the bottom, where loading screens show text.</summary>
    public void DarkenEdges(float strength)
    {
        var all = Shapes.Box(0, 0, Width, Height);
        Canvas.Fill(all, Shades.Round(Width / 2f, Height * .46f, Width * .66f, [SKColors.Black.Fade(0), SKColors.Black.Fade(0), SKColors.Black.Fade(strength)], [0, .5f, 1]));
        Canvas.Fill(all, Shades.Down(Height * .72f, Height, SKColors.Black.Fade(0), SKColors.Black.Fade(strength * .9f)));
    }

    public void Save(string path)
    {
        Canvas.Flush();
        PictureFiles.WritePlain(_bitmap, path);
    }

    /// <summary>Saves the picture at a third of its width and height.</summary>
    public void SaveSmall(string path)
    {
        using var small = _bitmap.Resize(_bitmap.Info.WithSize(Width / 3, Height / 3), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        PictureFiles.WritePlain(small, path);
    }

    /// <summary>Saves parts of the picture for UI windows, with transparent edges.</summary>
    public void SaveParts(string path)
    {
        // Pixel row just below the feet of figures 12 m away.
        const int Feet = 904;
        // A strip for the title bar, as high as the figures
        SavePart(path + "_band", new(0, Feet - 264, Width, Feet), width: 960, height: 132,
            Shades.Stops(0, 0, 960, 0, [SKColors.Black.Fade(0), SKColors.Black.Fade(.3f), SKColors.Black, SKColors.Black, SKColors.Black.Fade(0)], [0, .2f, .4f, .85f, 1]));
        // Background for the top of a panel
        SavePart(path + "_stage", new(0, Feet - 560, Width, Feet + 20), width: 960, height: 290,
            Shades.Stops(0, 0, 0, 290, [SKColors.Black, SKColors.Black, SKColors.Black.Fade(0), SKColors.Black.Fade(0)], [0, .4f, .92f, 1]));
        // The middle of the picture, for the bottom of the side bar
        SavePart(path + "_foot", new(Width / 2 - 155, Feet - 400, Width / 2 + 155, Feet + 36), width: 256, height: 360, Shades.Down(0, 360, SKColors.Black.Fade(0), SKColors.Black, SKColors.Black));
        // Background of the empty space below the last entry of a UI list.
        SavePart(path + "_floor", new(0, Feet - 520, Width, Feet + 40), width: 768, height: 224, Shades.Stops(0, 0, 0, 224, [SKColors.Black.Fade(0), SKColors.Black, SKColors.Black], [.08f, .75f, 1]),
            Shades.Stops(0, 0, 768, 0, [SKColors.Black.Fade(0), SKColors.Black, SKColors.Black, SKColors.Black.Fade(0)], [0, .25f, .75f, 1]));
    }

    /// <summary>Saves a part of the picture, faded by <paramref name="fades"/>. Disposes the fades.</summary>
    void SavePart(string path, SKRect part, int width, int height, params SKShader[] fades)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var picture = SKImage.FromBitmap(_bitmap);
        canvas.DrawImage(picture, part, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        foreach (var fade in fades)
        {
            using (fade)
            using (var paint = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn })
                canvas.DrawRect(0, 0, width, height, paint);
        }
        canvas.Flush();
        PictureFiles.WritePlain(bitmap, path + ".png");
    }

    public void Dispose()
    {
        Canvas.Dispose();
        _bitmap.Dispose();
    }

    static Vector3 Unpack(uint pixel) => new Vector3(pixel & 255, (pixel >> GreenShift) & 255, (pixel >> BlueShift) & 255) / 255;

    /// <summary>Converts a colour to a pixel. The grain keeps long gradients from breaking into bands.</summary>
    static uint Pack(Vector3 color, float grain)
    {
        color = Vector3.Clamp(color * 255 + new Vector3(grain * 1.6f + .5f), Vector3.Zero, new Vector3(255));
        return (uint)color.X | (uint)color.Y << GreenShift | (uint)color.Z << BlueShift | 0xFF000000;
    }

    /// <summary>Returns the light of a star at a pixel; black for most pixels.</summary>
    Vector3 Star(int x, int y)
    {
        if (Air.Stars <= 0 || y > Horizon)
            return Vector3.Zero;
        var chance = Noise.Cell(x, y, seed: 9);
        if (chance < 1 - .0011f * Air.Stars)
            return Vector3.Zero;
        var high = (Horizon - y) / Horizon;
        return new Vector3(.8f, .86f, 1) * (Noise.Cell(x, y, seed: 10) * .8f * MathF.Min(1, high * 1.6f));
    }
}
