using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>Draws the icons of skills and effects: one subject on a coloured disc or diamond.</summary>
static class Skills
{
    const float Size = 96, Middle = 48;

    /// <summary>
    /// Draws the icon of a skill. Entry in the sprite list: <c>skill KIND [color=#RRGGBB] [air=dust] [move=calm] [passive=1] [turn=DEGREES]</c>
    /// <para>See <see cref="Subject"/> for KIND, <see cref="DrawAir"/> for air and <see cref="DrawMove"/> for move.</para>
    /// <para>passive makes the icon a diamond. For equipment, tier (1 to 7) selects the look.</para>
    /// </summary>
    public static Picture Make(SpriteEntry entry)
    {
        var color = Hex(entry.Option("color", "#E89B2E"));
        var move = entry.Option("move", "calm");
        var air = entry.Option("air", "dust");
        var isPassive = entry.Options.ContainsKey("passive");
        var turn = entry.Number("turn", 0);
        var subject = Subject(entry, entry.Word(0), color, size: isPassive ? 50 : 62);
        return new Picture(entry.Name, Size, Size, canvas =>
        {
            var ground = isPassive ? Diamond(Middle, Middle, 94, 94) : Disc(Middle, Middle, 46);
            canvas.Fill(ground, Round(28, 20, 84, [color.Light(.28f), color.Dark(.18f), color.Dark(.62f), color.Dark(.88f)], [0, .34f, .7f, 1]));
            canvas.Inside(ground, () =>
            {
                DrawAir(canvas, entry, air, color);
                DrawMove(canvas, entry, move, color);
                // Darkens the middle, so that the subject stands out.
                canvas.Fill(Disc(Middle, Middle, 34), Round(Middle, Middle + 3, 34, [color.Dark(.85f).Fade(.6f), color.Dark(.85f).Fade(.42f), color.Dark(.85f).Fade(0)], [0, .6f, 1]));
            });
            canvas.InnerShadow(ground, SKColors.Black.Fade(.75f), -1, -2, blur: 6);
            canvas.Line(ground, Hex("#120D0A"), 2);
            if (isPassive)
                canvas.Line(Diamond(Middle, Middle, 88, 88), color.Light(.45f).Fade(.8f), 1.4f);
            canvas.Turned(turn, Middle, Middle, () => subject(canvas));
        });
    }

    /// <summary>Returns a drawing method for <paramref name="kind"/> from <see cref="Powers"/>, <see cref="ItemRecipes"/> or <see cref="Outlines"/>.</summary>
    static Action<SKCanvas> Subject(SpriteEntry entry, string kind, SKColor color, float size)
    {
        if (Powers.Find(kind, color) is { } power)
            return canvas => DrawSubject(canvas, power, color, size * 1.14f);
        if (ItemRecipes.Wear(kind, entry) is not { } gear)
            return Sculpted(Outlines.Find(entry, kind).Placed(Middle - size / 2, Middle - size / 2, scale: size / Outlines.Grid), color);
        // Weapons lie diagonally and leave the corners empty, so they are drawn larger.
        var isWeapon = kind is "axe" or "sword" or "dagger" or "bow" or "staff";
        return canvas => DrawSubject(canvas, gear, color, size * (isWeapon ? 1.42f : 1.14f));
    }

    /// <summary>Draws a subject scaled to <paramref name="size"/>, with a glow behind it.</summary>
    static void DrawSubject(SKCanvas canvas, Action<SKCanvas> draw, SKColor color, float size)
    {
        canvas.Soft(Disc(Middle, Middle, size * .36f), color.Light(.5f).Fade(.45f), blur: 7);
        canvas.Save();
        canvas.Translate(Middle - size / 2, Middle - size / 2);
        canvas.Scale(size / Size);
        canvas.Raised(() => draw(canvas));
        canvas.Restore();
    }

    /// <summary>Returns a method that draws a filled shape as a relief with rounded edges.</summary>
    static Action<SKCanvas> Sculpted(SKPath shape, SKColor color) => canvas =>
    {
        var bounds = shape.Bounds;
        canvas.Soft(shape, color.Light(.45f).Fade(.7f), blur: 6);
        canvas.Moved(1.6f, 3, () => canvas.Soft(shape, SKColors.Black.Fade(.85f), blur: 2));
        canvas.Line(shape, color.Dark(.86f), 3.4f);
        canvas.Fill(shape, Along(bounds.Left, bounds.Top, bounds.Right, bounds.Bottom, Hex("#FFFBEC"), Hex("#FFF1D0").Mix(color, .3f), color.Light(.18f)));
        canvas.Inside(shape, () =>
        {
            using var rounded = SKImageFilter.CreateBlur(1.5f, 1.5f);
            using var light = SKImageFilter.CreateDistantLitDiffuse(new SKPoint3(-.55f, -.7f, .62f), SKColors.White, surfaceScale: 5, kd: .86f, rounded);
            using var paint = new SKPaint { ImageFilter = light, BlendMode = SKBlendMode.HardLight };
            canvas.SaveLayer(paint);
            canvas.Fill(shape, SKColors.White);
            canvas.Restore();
        });
        canvas.InnerShadow(shape, SKColors.White.Fade(.8f), .9f, 1.1f, blur: .5f);
    };

    /// <summary>Draws the background for an element, such as fire or frost.</summary>
    static void DrawAir(SKCanvas canvas, SpriteEntry entry, string air, SKColor color)
    {
        // Seeds by name, so that an icon looks the same in each build.
        var random = new Random(entry.Name.Sum(letter => letter));
        // Frequency of the noise in both directions, and the kind of the particles.
        var (across, down, particles) = air switch
        {
            "fire" => (.07f, .025f, "embers"),
            "frost" => (.05f, .05f, "flakes"),
            "storm" => (.025f, .06f, "sparks"),
            "leaves" => (.045f, .045f, "leaves"),
            "smoke" => (.03f, .03f, ""),
            "dust" => (.025f, .05f, "embers"),
            "light" => (.015f, .015f, "sparks"),
            var other => throw entry.Mistake($"there is no air \"{other}\""),
        };
        // The filter turns the noise gray and raises its contrast.
        using (var noise = SKShader.CreatePerlinNoiseFractalNoise(across, down, numOctaves: 3, seed: random.Next(100)))
        using (var gray = SKColorFilter.CreateColorMatrix([1.7f, 0, 0, 0, -.35f, 1.7f, 0, 0, 0, -.35f, 1.7f, 0, 0, 0, -.35f, 0, 0, 0, 0, 1]))
        using (var paint = new SKPaint { Shader = noise, ColorFilter = gray, BlendMode = SKBlendMode.Overlay })
            canvas.DrawRect(0, 0, Size, Size, paint);

        if (particles.Length == 0)
            return;
        for (var i = 0; i < 16; i++)
        {
            float x = 6 + random.NextSingle() * 84, y = 6 + random.NextSingle() * 84;
            var size = 1 + random.NextSingle() * 1.6f;
            var glow = color.Light(.55f + random.NextSingle() * .4f);
            switch (particles)
            {
                case "embers": canvas.Soft(Oval(x, y, size * .8f, size * 1.3f), glow, blur: .5f); break;
                case "flakes": canvas.Fill(Star(x, y, rays: 6, size * 1.7f, size * .5f, turn: x), SKColors.White.Fade(.75f)); break;
                case "sparks": canvas.Fill(Star(x, y, rays: 4, size * 2, size * .4f), SKColors.White.Fade(.8f)); break;
                case "leaves": canvas.Turned(x * 7, x, y, () => canvas.Fill(Path("M-4 0 C-2 -3 2 -3 4 0 C2 3 -2 3 -4 0 Z").Placed(x, y, size * .55f), glow.Fade(.8f))); break;
            }
        }
    }

    /// <summary>Draws the shape of light behind the subject, such as a slash or a ring.</summary>
    static void DrawMove(SKCanvas canvas, SpriteEntry entry, string move, SKColor color)
    {
        var light = color.Light(.55f);
        switch (move)
        {
            case "slash": DrawSlash(canvas, light); break;
            case "burst": DrawBurst(canvas, light); break;
            case "ring": DrawRing(canvas, light); break;
            case "rise": DrawRise(canvas, light); break;
            case "spin": DrawSpin(canvas, light); break;
            case "calm": canvas.Soft(Oval(34, 28, 26, 18), light.Fade(.45f), blur: 9); break;
            default: throw entry.Mistake($"there is no movement \"{move}\"");
        }
    }

    static void DrawSlash(SKCanvas canvas, SKColor light)
    {
        foreach (var (turn, alpha) in ((float, float)[])[(0, .95f), (24, .5f), (-22, .35f)])
            canvas.Turned(turn, Middle, Middle, () =>
            {
                var cut = Path("M2 78 C20 64 62 50 92 12 C76 56 36 78 2 78 Z");
                canvas.Soft(cut, light.Fade(alpha * .7f), blur: 4);
                canvas.Fill(cut, Along(2, 78, 92, 12, light.Fade(0), SKColors.White.Fade(alpha)));
            });
    }

    static void DrawBurst(SKCanvas canvas, SKColor light)
    {
        canvas.Soft(Star(Middle, Middle, rays: 14, outer: 60, inner: 16, turn: 9), light.Fade(.55f), blur: 2.5f);
        canvas.Fill(Star(Middle, Middle, rays: 14, outer: 58, inner: 14, turn: 9), Round(Middle, Middle, 54, SKColors.White.Fade(.8f), light.Fade(.4f), light.Fade(.05f)));
    }

    static void DrawRing(SKCanvas canvas, SKColor light)
    {
        canvas.SoftLine(Disc(Middle, Middle, 39), light.Fade(.8f), width: 3, blur: 2.5f);
        canvas.Line(Disc(Middle, Middle, 40), SKColors.White.Fade(.7f), 1.4f);
        canvas.Line(Disc(Middle, Middle, 35), light.Fade(.7f), 1);
        for (var i = 0; i < 12; i++)
            canvas.Turned(i * 30, Middle, Middle, () => canvas.Fill(Diamond(Middle, 10.5f, 3, 4.6f), SKColors.White.Fade(.85f)));
    }

    static void DrawRise(SKCanvas canvas, SKColor light)
    {
        foreach (var (x, top, width) in ((float, float, float)[])[(10, 34, 8), (22, 12, 9), (38, 24, 7), (56, 4, 9), (70, 20, 8), (82, 38, 6)])
        {
            var ray = Path($"M{x} 96 L{x + width / 2} {top} L{x + width} 96 Z");
            canvas.Soft(ray, light.Fade(.35f), blur: 2.5f);
            canvas.Fill(ray, Down(top, 92, SKColors.White.Fade(.75f), light.Fade(.1f)));
        }
    }

    static void DrawSpin(SKCanvas canvas, SKColor light)
    {
        for (var arm = 0; arm < 4; arm++)
            canvas.Turned(arm * 90, Middle, Middle, () =>
            {
                var blade = Path("M48 48 C50 26 66 10 92 12 C72 18 62 30 58 50 Z");
                canvas.Soft(blade, light.Fade(.4f), blur: 3);
                canvas.Fill(blade, Along(48, 48, 90, 12, SKColors.White.Fade(.1f), light.Light(.3f).Fade(.85f)));
            });
    }
}
