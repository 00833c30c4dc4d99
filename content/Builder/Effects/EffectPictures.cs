using Builder.Art;
using SkiaSharp;
using static System.MathF;

namespace Builder.Effects;

/// <summary>Draws white and gray textures for particles and trails, which the game tints.</summary>
sealed class EffectPictures(string root)
{
    /// <summary>Textures with their size in pixels, and their alpha at x and y (-1 to 1, y upwards).</summary>
    static readonly (string Name, int Size, Func<float, float, float> Cover)[] All =
    [
        ("wave", 128, Wave),
        ("ring", 512, Ring),
        ("danger", 512, (x, y) => WarningAlpha(0.9f - Length(x, y))),
        // A thin ring with four arrowheads, so that players do not take it for the filled area of an attack.
        ("chosen", 256, (x, y) => Line(Length(x, y) - 0.93f, 0.022f) + SoftEdge(Min((Abs(x) + Abs(y)) * 0.4f - 0.38f - Abs(Abs(x) - Abs(y)), 1.25f - Abs(x) - Abs(y)), 0.03f)),
        ("rune", 512, Rune),
        ("star", 128, (x, y) => SoftEdge(1 - Sqrt(Abs(x)) - Sqrt(Abs(y)), 0.2f) + Max(0, 1 - Length(x, y) * 1.6f) * 0.6f),
        ("rays", 256, (x, y) => Pow(Max(0, 1 - Length(x, y)), 1.2f) * (Pow(Abs(Cos(Atan2(y, x) * 6)), 5) * (1 + 0.4f * Cos(Atan2(y, x) * 5)) + Max(0, 1 - Length(x, y) * 2.5f))),
        ("crescent", 256, (x, y) => Sickle(x, y, widest: 0.42f)),
        ("shard", 64, Shard),
        ("leaf", 128, (x, y) => SoftEdge(0.46f * (1 - y * y) - Abs(x - 0.12f * y * y) - 0.02f, 0.04f)),
        ("arrow", 128, Arrow),
        ("burst", 256, Burst),
        ("puff", 128, (x, y) => SoftEdge(Swell(x, y), 0.34f) * 0.92f),
        ("flame", 128, Flame),
        ("blaze", 256, Blaze),
        ("crack", 256, Crack),
        ("fang", 256, (x, y) => Sickle(x, y, widest: 0.17f)),
        ("chip", 64, (x, y) => SoftEdge(0.7f - Max(Max(Abs(x * 0.9f + y * 0.2f), Abs(y)), Abs(x - y) * 0.66f), 0.06f)),
        ("fan", 512, (x, y) => WarningAlpha(InFan(x, y))),
        // Bright at its sides, so that characters and items in the middle stay visible.
        ("beam", 128, (x, y) => (0.3f * Pow(Max(0, 1 - x * x), 2) + 0.75f * Pow(SoftEdge(0.3f - Abs(Abs(x) - 0.66f), 0.3f), 1.6f))
            * SoftEdge(y + 1, 0.12f) * (1 - y) / 2),
        ("bolt", 256, Bolt),
        ("cross", 64, (x, y) => SoftEdge(0.24f - Min(Abs(x), Abs(y)), 0.08f) * SoftEdge(0.85f - Max(Abs(x), Abs(y)), 0.08f)),
        ("shield", 128, Shield),
        ("pointer", 128, (x, y) => SoftEdge(Min(y - Abs(x) * 1.5f + 0.8f, 0.05f + Abs(x) * 0.7f - y), 0.05f)),
        ("coin", 64, (x, y) => SoftEdge(0.9f - Length(x, y), 0.07f) * (1 - 0.45f * Line(Length(x, y) - 0.62f, 0.07f))),
        ("web", 256, (x, y) => SoftEdge(0.97f - Length(x, y), 0.05f) * (Line(Sin(Atan2(y, x) * 4) * Length(x, y) / 4, 0.014f)
            + Line(Sin(Length(x, y) * (1 + 0.08f * Abs(Sin(Atan2(y, x) * 4))) * 15) / 15, 0.012f))),
        ("cut", 256, Cut),
        // For particles that are far longer than wide.
        ("streak", 128, (x, y) => 0.3f * (1 - Abs(y)) * Pow(Max(0, 1 - Abs(x)), 2) + SoftEdge(0.4f * (1 - Abs(y)) * SoftEdge(1 - Abs(y), 0.3f) - Abs(x), 0.12f)),
        ("frost", 256, Frost),
        ("trail", 128, Trail),
        ("sweep", 256, Sweep),
    ];

    /// <summary>Brightness (0 to 1) at x and y. Textures without an entry are white.</summary>
    static readonly Dictionary<string, Func<float, float, float>> Shades = new()
    {
        ["puff"] = (x, y) => 0.72f + 0.28f * SoftEdge(Swell(x, y) - 0.1f, 0.4f),
        ["leaf"] = (x, y) => (x < 0.12f * y * y ? 1 : 0.76f) - 0.3f * Max(Line(x - 0.12f * y * y, 0.03f), Line(Sin((y - Abs(x) * 0.9f) * 12) / 12, 0.012f) * 0.5f),
        ["danger"] = (x, y) => WarningBrightness(0.9f - Length(x, y)),
        ["fan"] = (x, y) => WarningBrightness(InFan(x, y)),
        ["chip"] = (x, y) => float.Lerp(0.5f + 0.24f * SoftEdge(y - x * 1.4f + 0.35f, 0.06f), 1, SoftEdge(y - 0.25f + 0.5f * x, 0.05f)),
    };

    public void Run()
    {
        var folder = Path.Combine(root, "artifacts", "content", "particles");
        Stamp.Renew(folder, root, [Path.Combine(root, "content", "Builder", "Effects", "EffectPictures.cs")], () => Parallel.ForEach(All, picture =>
        {
            var size = picture.Size;
            using var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
            var shade = Shades.GetValueOrDefault(picture.Name, static (_, _) => 1);
            bitmap.Pixels = [.. Enumerable.Range(0, size * size).Select(at =>
            {
                float x = (at % size + 0.5f) / size * 2 - 1, y = 1 - (at / size + 0.5f) / size * 2;
                var gray = ToByte(shade(x, y));
                return new SKColor(gray, gray, gray, ToByte(picture.Cover(x, y)));
            })];
            PictureFiles.WritePlain(bitmap, Path.Combine(folder, picture.Name + ".png"));
        }));
    }

    static byte ToByte(float share) => (byte)(255 * Math.Clamp(share, 0, 1));

    static float Length(float x, float y) => Sqrt(x * x + y * y);

    /// <summary>Returns 0 at a shape's edge, rising to 1 at the depth <paramref name="softness"/> inside it.</summary>
    static float SoftEdge(float inside, float softness) => Math.Clamp(inside / softness, 0, 1);

    /// <summary>Returns 1 in the middle of a line, falling to 0 beside it.</summary>
    /// <param name="away">Distance from the line's middle.</param>
    /// <param name="half">Half the line's width.</param>
    static float Line(float away, float half) => SoftEdge(half * 1.5f - Abs(away), half);

    /// <summary>Returns the alpha of a disc of light that is bright only near its edge.</summary>
    static float Wave(float x, float y)
    {
        var r = Length(x, y);
        return SoftEdge(0.97f - r, 0.03f) * (Pow(r / 0.95f, 7) * 0.8f + Line(r - 0.93f, 0.025f));
    }

    /// <summary>Returns the alpha of a ring around four dashes, on a faint disc.</summary>
    static float Ring(float x, float y)
    {
        var r = Length(x, y);
        var dashes = SoftEdge(Cos(Atan2(y, x) * 4) - 0.4f, 0.1f);
        return Line(r - 0.9f, 0.035f) + Line(r - 0.76f, 0.03f) * dashes + SoftEdge(0.9f - r, 0.02f) * r * r * 0.25f;
    }

    /// <summary>Returns the alpha of a splinter with three facets, which is widest below its middle.</summary>
    static float Shard(float x, float y)
    {
        var taper = y > -0.3f ? (y + 0.3f) / 1.3f : (-0.3f - y) / 0.7f;
        var facet = x switch { < -0.12f => 0.62f, < 0.1f => 1, _ => 0.4f };
        return SoftEdge(1 - Abs(x) * 1.05f - taper, 0.08f) * facet;
    }

    /// <summary>Returns the alpha of a shield with a bright rim.</summary>
    static float Shield(float x, float y)
    {
        var insideTip = y < 0 ? 1.02f - Length(Abs(x) + 0.3f, y) : 1;
        var inside = Min(Min(0.85f - y, 0.72f - Abs(x)), insideTip);
        return SoftEdge(inside, 0.04f) * (inside < 0.13f ? 1 : 0.2f);
    }

    /// <summary>Returns the alpha of two rings with symbols between them, around an eight-pointed star.</summary>
    static float Rune(float x, float y)
    {
        float r = Length(x, y), angle = Atan2(y, x);
        var turned = Max(Abs(x + y), Abs(x - y)) / Sqrt(2);
        return Line(r - 0.95f, 0.026f) + Line(r - 0.73f, 0.018f) + Signs(angle, r) + Line(Max(Abs(x), Abs(y)) - 0.51f, 0.013f) + Line(turned - 0.51f, 0.013f)
            + Line(r - 0.3f, 0.012f) + Line(r - 0.25f, 0.01f) + SoftEdge(0.95f - r, 0.02f) * 0.2f;
    }

    /// <summary>Returns the alpha of the symbols between the two outer rings of <see cref="Rune"/>.</summary>
    static float Signs(float angle, float r)
    {
        const int Count = 16;
        // The integer part identifies the symbol.
        var turn = (angle / Tau + 1) * Count;
        // Offset from the centre of the symbol. The strokes lie between -1 and 1.
        var across = (turn - Floor(turn) - 0.5f) * Tau * r / Count / 0.065f;
        var up = (r - 0.84f) / 0.065f;
        var shown = 0f;
        ReadOnlySpan<(float X, float Y, float ToX, float ToY)> strokes = ((int)turn * 5 % Count % 6) switch
        {
            0 => [(-0.5f, -1, -0.5f, 1), (-0.5f, 1, 0.6f, 0.3f), (0.6f, 0.3f, -0.5f, -0.2f)],
            1 => [(0, -1, 0, 1), (-0.7f, 0.3f, 0, 1), (0.7f, 0.3f, 0, 1)],
            2 => [(-0.6f, -1, -0.6f, 1), (0.6f, -1, 0.6f, 1), (-0.6f, 0.5f, 0.6f, -0.5f)],
            3 => [(0.5f, 1, -0.5f, 0), (-0.5f, 0, 0.5f, -1)],
            4 => [(-0.7f, 0, 0, 1), (0, 1, 0.7f, 0), (0.7f, 0, 0, -1), (0, -1, -0.7f, 0)],
            _ => [(0, -1, 0, 1), (-0.6f, 0.7f, 0.6f, 0.1f)],
        };
        foreach (var (fromX, fromY, toX, toY) in strokes)
        {
            float wide = toX - fromX, high = toY - fromY;
            var along = Math.Clamp(((across - fromX) * wide + (up - fromY) * high) / (wide * wide + high * high), 0, 1);
            shown = Max(shown, Line(Length(across - fromX - along * wide, up - fromY - along * high), 0.19f));
        }
        return shown;
    }

    /// <summary>Returns the distance to the edge of a fan, positive inside.</summary>
    static float InFan(float x, float y)
    {
        var r = Length(x, y);
        // The fan opens upwards, 37 degrees to each side.
        return Min(0.9f - r, r * Sin(0.65f - Abs(Atan2(x, y))));
    }

    /// <summary>Returns the alpha of the marker for an area that an attack will hit.</summary>
    static float WarningAlpha(float inside) => Max(Line(inside, 0.014f), inside > 0 ? 0.45f : SoftEdge(inside + 0.04f, 0.012f) * 0.55f);

    /// <summary>Returns the brightness of an attack's warning marker. Only its outline is bright.</summary>
    static float WarningBrightness(float inside) => float.Lerp(0.4f, 1, Line(inside, 0.012f));

    /// <summary>Returns the alpha of a crescent that bulges upwards, with a frayed inner edge.</summary>
    static float Sickle(float x, float y, float widest)
    {
        float angle = Atan2(x, y), depth = 0.96f - Length(x, y);
        var thick = widest * Pow(Max(0, Cos(angle * 0.85f)), 1.3f);
        if (thick <= 0 || depth <= 0)
            return 0;
        // 0 at the outer edge of the crescent, 1 at its inner edge
        var inward = depth / thick;
        var core = SoftEdge(0.24f - inward, softness: 0.1f);
        var strands = SoftEdge(1 - inward - 0.55f * Strands(depth / widest * 9) * (0.4f + Abs(angle) * 0.6f), 0.75f);
        return SoftEdge(depth, 0.018f) * Max(core, strands);
    }

    /// <summary>Returns the alpha of a slash that bulges upwards, like the broad stroke of a dry brush.</summary>
    static float Cut(float x, float y)
    {
        var depth = 0.42f - 0.75f * x * x - y;
        var thick = 0.75f * Pow(Max(0, 1 - x * x), 1.2f) * (0.62f + 0.38f * x);
        if (thick <= 0.01f || depth <= 0)
            return 0;
        // 0 at the upper edge of the slash, 1 at its lower edge
        var inward = depth / thick;
        var core = SoftEdge(0.26f - inward, softness: 0.12f);
        var strands = SoftEdge(1 - inward - 0.6f * Strands(depth * 13) * (0.7f - 0.4f * x), 0.8f);
        return SoftEdge(depth, 0.03f) * Max(core, strands);
    }

    /// <summary>Returns an irregular wave, 0 to 1, that divides a brush stroke into strands.</summary>
    static float Strands(float across) => 0.5f + 0.25f * Sin(across * 5.1f) + 0.25f * Sin(across * 11.7f + 1.3f);

    /// <summary>Returns the alpha of a flame with a smaller one at its side.</summary>
    static float Flame(float x, float y) => Max(Tongue(x - 0.08f, y, widest: 0.56f, side: 1), Tongue(x + 0.34f, y + 0.02f, widest: 0.26f, side: -1) * 0.9f);

    /// <param name="side">Direction in which the flame bends: 1 for the right, -1 for the left.</param>
    static float Tongue(float x, float y, float widest, float side)
    {
        // 0 at the base, 1 at the tip. A narrow flame is shorter.
        var up = (y + 1) / (widest > 0.4f ? 1.96f : 1.4f);
        if (up is <= 0 or >= 1)
            return 0;
        var wide = widest * Pow(1 - up, 0.8f) * Min(1, Sqrt(up * 4));
        var inside = wide - Abs(x - side * (0.24f * Sin(y * 3.4f) * up));
        // Denser inside, most of all near the base
        return SoftEdge(inside, 0.04f) * (0.5f + 0.5f * SoftEdge(inside - 0.05f, 0.2f) * (1 - 0.6f * up));
    }

    /// <summary>Returns the alpha of a ragged ball of fire with darker veins.</summary>
    static float Blaze(float x, float y)
    {
        float r = Length(x, y), angle = Atan2(y, x);
        var rim = 0.80f + 0.08f * Cos(angle * 5 + r * 5) + 0.06f * Sin(angle * 9 - r * 6) + 0.03f * Cos(angle * 14);
        var veins = 0.5f + 0.5f * Sin(angle * 3 + r * 11 + Sin(angle * 4) * 0.9f);
        return SoftEdge(rim - r, 0.10f) * (1 - 0.62f * r * veins);
    }

    /// <summary>Returns the alpha of a hit: slivers around an empty middle, so that the target stays visible.</summary>
    static float Burst(float x, float y)
    {
        float r = Length(x, y), angle = Atan2(y, x), shown = 0;
        foreach (var (slivers, longest, thick, shift) in (ReadOnlySpan<(int, float, float, float)>)[(7, 0.97f, 0.085f, 0.1f), (9, 0.68f, 0.06f, 0.45f)])
        {
            // The integer part identifies the sliver.
            var turn = (angle / Tau + 0.5f) * slivers + shift;
            // Angle from the middle of the sliver
            var away = Abs(turn - Floor(turn) - 0.5f) * Tau / slivers;
            var uneven = Sin((int)Floor(turn) % slivers * 2.4f + shift);
            var from = 0.24f + 0.05f * uneven;
            // 0 at the sliver's inner end, 1 at its tip
            var along = (r - from) / (longest * (0.8f + 0.2f * uneven) - from);
            if (along is > 0 and < 1)
                shown = Max(shown, SoftEdge(thick * Min(along * 4, 1) * (1 - along) - r * Sin(away), 0.016f) * (1 - 0.5f * along));
        }
        return shown;
    }

    /// <summary>Returns the distance to the edge of a cloud of round lumps, positive inside.</summary>
    static float Swell(float x, float y)
    {
        const float Blend = 0.16f;
        // A large lump in the middle, with seven around it
        var deepest = 0.56f - Length(x, y);
        for (var lump = 0; lump < 7; lump++)
        {
            var (sin, cos) = SinCos(lump * Tau / 7 + 0.3f * Sin(lump * 2.4f));
            var away = 0.44f + 0.05f * Sin(lump * 3.7f);
            var depth = 0.36f + 0.07f * Sin(lump * 1.9f) - Length(x - cos * away, y - sin * away);
            var near = SoftEdge(Blend - Abs(deepest - depth), Blend);
            deepest = Max(deepest, depth) + near * near * Blend / 4;
        }
        return deepest;
    }

    /// <summary>Returns the alpha of a blade's trail, with the blade at the bottom.</summary>
    static float Trail(float x, float y)
    {
        float across = (x + 1) / 2, along = (1 - y) / 2;
        var wide = Min(Pow(along, 1.1f) * 1.3f, Pow(Max(0, 1 - along), 0.75f) * 1.7f + 0.02f);
        var inward = (1 - across) / Max(Min(wide, 1), 0.01f);
        if (inward >= 1)
            return 0;
        var frayed = SoftEdge(along - 0.45f * Strands(across * 6) * inward, softness: 0.3f);
        var body = frayed * SoftEdge(1 - inward, 0.9f) * (0.75f + 0.25f * Strands(across * 7 + 2));
        var brightEdge = SoftEdge(0.15f - (1 - across), 0.07f) * SoftEdge(along, 0.25f);
        return SoftEdge(1 - across, 0.04f) * SoftEdge(1 - along, 0.12f) * Max(brightEdge, body);
    }

    /// <summary>Returns the alpha of the trail of a blade that swings from right to left.</summary>
    static float Sweep(float x, float y)
    {
        var along = (1.75f - Atan2(x, y)) / 3.3f;
        return along is > 0 and < 1 ? Trail(1 - (0.97f - Length(x, y)) * 4.6f, 1 - 2 * along) : 0;
    }

    /// <summary>Returns the alpha of cracked ground: jagged clefts that run outwards.</summary>
    static float Crack(float x, float y)
    {
        float r = Length(x, y), angle = Atan2(y, x), open = 0;
        // Seven wide clefts from the middle, and 15 narrow ones that begin farther out
        foreach (var (clefts, from, wide) in (ReadOnlySpan<(int, float, float)>)[(7, 0, 0.050f), (15, 0.30f, 0.024f)])
        {
            // The integer part identifies the cleft.
            var turn = angle * clefts / Tau + 0.42f * Jag(r * 3.1f + clefts * 0.3f) + 0.22f * Jag(r * 7.7f);
            // Distance from the middle of the cleft
            var away = Abs(turn - Floor(turn) - 0.5f) * Tau * r / clefts;
            // The clefts differ in length.
            var reach = 0.70f + 0.26f * Sin(((int)Floor(turn) + clefts) % clefts * 2.4f);
            open = Max(open, SoftEdge(wide * Max(0, 1 - r / reach) + 0.004f - away, 0.014f) * SoftEdge(r - from, 0.05f) * SoftEdge(reach - r, 0.06f));
        }
        return Max(open, SoftEdge(0.10f - r, 0.05f));
    }

    /// <summary>Returns the alpha of long ice crystals that point outwards from the middle.</summary>
    static float Frost(float x, float y)
    {
        float shown = 0;
        for (var crystal = 0; crystal < 11; crystal++)
        {
            var (sin, cos) = SinCos(crystal * Tau / 11 + 0.35f * Sin(crystal * 5.1f));
            var reach = 0.74f + 0.23f * Sin(crystal * 2.7f);
            // 0 in the middle of the texture, 1 at the crystal's tip
            var along = (x * cos + y * sin) / reach;
            var side = x * -sin + y * cos;
            if (along is <= 0 or >= 1)
                continue;
            var inside = 0.095f * Min(along * 2.2f, Min(1, (1 - along) * 2.6f)) - Abs(side);
            if (inside > 0)
                shown = Max(shown, SoftEdge(inside, 0.012f) * (side > 0.008f ? 1 : 0.62f));
        }
        return shown;
    }

    /// <summary>Returns the alpha of an arrow for particles that are about six times as tall as wide.</summary>
    static float Arrow(float x, float y)
    {
        var shaft = Line(x, 0.13f);
        var head = y > 0.66f ? SoftEdge((0.97f - y) * 2.4f - Abs(x), softness: 0.1f) : 0;
        var feathers = y < -0.55f ? SoftEdge(Min(0.7f, (-0.55f - y) * 4) - Abs(x), 0.1f) * 0.8f : 0;
        return SoftEdge(0.96f - Abs(y), 0.02f) * (shaft + head + feathers);
    }

    /// <summary>A triangle wave between -0.5 and 0.5.</summary>
    static float Jag(float t) => Abs(t - 2 * Floor(t / 2) - 1) - 0.5f;

    /// <summary>Returns the alpha of lightning with three forks, in a soft glow.</summary>
    static float Bolt(float x, float y)
    {
        // Distance from the zigzag of the main bolt
        var away = x - (Jag(y * 3.1f + 9) * 0.8f + Jag(y * 8.3f + 20) * 0.35f) * Min(1, (y + 1) * 3);
        float forks = 0;
        // Forks start at different heights and become thinner on their way down.
        foreach (var (from, side) in (ReadOnlySpan<(float, float)>)[(0.62f, -1), (0.2f, 1), (-0.25f, -1)])
        {
            var down = from - y;
            if (down is > 0 and < 0.5f)
                forks = Max(forks, Line(away - side * (down * 1.1f + 0.16f * Jag(down * 13)), 0.02f + 0.05f * (1 - down * 2)) * (1 - down));
        }
        var glow = 0.4f * Pow(SoftEdge(0.42f - Abs(away), 0.42f), 2);
        return (Max(Line(away, 0.07f), forks) + glow) * SoftEdge(1 - y, 0.3f) * SoftEdge(y + 1, 0.02f);
    }
}
