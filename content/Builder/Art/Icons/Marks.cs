using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>Draws crests, class badges, map markers, dots, age ratings and currencies.</summary>
sealed class Marks(Palette colors)
{
    public Picture? Make(SpriteEntry entry) => entry.Recipe switch
    {
        "crest" => Crest(entry),
        "class" => Class(entry),
        "dot" => Dot(entry),
        "pointer" => Pointer(entry),
        "skull" => Skull(entry),
        "rating" => Rating(entry),
        "currency" => Currency(entry),
        _ => null,
    };

    /// <summary>Draws an emblem. Entry in the sprite list: <c>crest KIND color= second= shape=round|shield|banner [crowned=1]</c></summary>
    Picture Crest(SpriteEntry entry)
    {
        SKColor field = colors.Of(entry, "color", "blue"), other = colors.Of(entry, "second", "gold");
        var sign = Outlines.Find(entry, entry.Word(0));
        var shape = entry.Option("shape", "shield");
        var crowned = entry.Options.ContainsKey("crowned");
        return new Picture(entry.Name, 96, 96, canvas => canvas.Raised(() =>
        {
            var outline = shape switch
            {
                "round" => Disc(48, 48, 42),
                "banner" => Path("M14 8 H82 V74 L65 90 L48 78 L31 90 L14 74 Z"),
                _ => Path("M48 6 L84 14 V46 C84 70 68 84 48 92 C28 84 12 70 12 46 V14 Z"),
            };
            // The gold rim, and the field within it
            canvas.Solid(outline, Hex("#C99D4E"), shine: .8f, contour: 2.8f);
            var inner = new SKPath(outline);
            inner.Transform(SKMatrix.CreateScale(.85f, .85f, 48, shape == "banner" ? 44 : 48));
            canvas.Solid(inner, field, shine: .35f, contour: 1.6f);
            // Darkens the right half of the crest, or the lower end of a banner.
            canvas.Inside(inner, () => canvas.Fill(shape == "banner" ? Box(0, 58, 96, 40) : Path("M48 0 H96 V96 H48 Z"), field.Dark(.5f).Fade(.45f)));
            var mark = sign.Placed(25, 23, scale: 46 / Outlines.Grid);
            canvas.Line(mark, field.Dark(.8f), 2.6f);
            canvas.Fill(mark, Down(22, 72, other.Light(.6f), other));
            if (crowned)
                canvas.Solid(Path("M30 20 L26 2 L38 10 L48 -1 L58 10 L70 2 L66 20 Z"), Hex("#F0C04A"), shine: .9f, contour: 2.2f);
        }));
    }

    /// <summary>Draws the badge of a character class. Entry in the sprite list: <c>class NAME [awaken=1] [size=96]</c></summary>
    Picture Class(SpriteEntry entry)
    {
        var (kind, color) = entry.Word(0) switch
        {
            "warrior" => ("AxeBattle", Hex("#B8452F")),
            "assassin" => ("SwordCross", Hex("#6A4FA8")),
            "archer" => ("BowArrow", Hex("#3F8F52")),
            "sorcerer" => ("MagicStaff", Hex("#3A6FC0")),
            var other => throw entry.Mistake($"there is no class \"{other}\""),
        };
        var isAwakened = entry.Options.ContainsKey("awaken");
        var size = entry.Number("size", 96);
        var sign = Outlines.Find(entry, kind);
        return new Picture(entry.Name, size, size, canvas =>
        {
            canvas.Scale(size / 96);
            canvas.Raised(() =>
            {
                if (isAwakened)
                {
                    // A glow, and a wing on each side
                    canvas.Glow(Disc(48, 50, 32), Hex("#FFB84A"), blur: 5);
                    canvas.Solid(Path("M58 74 C80 72 92 54 94 26 C86 36 80 38 74 38 C82 32 84 24 84 14 C74 26 64 28 56 30 Z").Mirrored(48), Hex("#F0C25A"), shine: .8f, contour: 2.2f);
                }
                // The gold rim and the coloured field. Both are smaller on awakened badges, which have wings.
                canvas.Solid(Diamond(48, 50, isAwakened ? 68 : 88, isAwakened ? 76 : 88), Hex(isAwakened ? "#E8B24A" : "#A98A52"), shine: .8f, contour: 2.8f);
                canvas.Solid(Diamond(48, 50, isAwakened ? 55 : 74, isAwakened ? 62 : 74), color, shine: .35f, contour: 1.6f);
                float width = isAwakened ? 32 : 42;
                var mark = sign.Placed(48 - width / 2, 50 - width / 2, scale: width / Outlines.Grid);
                canvas.Moved(0, 1.5f, () => canvas.Soft(mark, SKColors.Black.Fade(.7f), blur: 1.2f));
                canvas.Fill(mark, Down(28, 72, Hex("#FFF8E6"), Hex("#E8CFA0")));
            });
        });
    }

    Picture Dot(SpriteEntry entry)
    {
        var color = colors.Of(entry, "color", "green");
        return new Picture(entry.Name, 24, 24, canvas =>
        {
            canvas.Soft(Disc(12, 12, 7), color.Fade(.7f), blur: 2.6f);
            canvas.Fill(Disc(12, 12, 6.5f), Down(5, 19, color.Light(.4f), color.Dark(.1f)));
        });
    }

    /// <summary>Draws a map marker. Entry in the sprite list: <c>pointer SHAPE color= [size=24]</c></summary>
    Picture Pointer(SpriteEntry entry)
    {
        var color = colors.Of(entry, "color", "white");
        var size = entry.Number("size", 24);
        var shape = entry.Word(0) switch
        {
            "arrow" => Path("M12 1 L21 21 L12 16.5 L3 21 Z"),
            "dot" => Disc(12, 12, 7),
            "small" => Disc(12, 12, 4.5f),
            "diamond" => Diamond(12, 12, 18, 18),
            "star" => Star(12, 12, rays: 5, outer: 11, inner: 5),
            "flag" => Path("M7 2 L20 7 L9.5 12 V22 H7 Z"),
            "crown" => Path("M3 20 L1.5 6 L8 11 L12 3 L16 11 L22.5 6 L21 20 Z"),
            "cross" => Path("M12 8 L18 2 L22 6 L16 12 L22 18 L18 22 L12 16 L6 22 L2 18 L8 12 L2 6 L6 2 Z"),
            var other => throw entry.Mistake($"there is no pointer \"{other}\""),
        };
        return new Picture(entry.Name, size, size, canvas =>
        {
            // Leaves room for the outline.
            canvas.Scale(.9f, .9f, size / 2, size / 2);
            // The shapes are 24 units wide.
            canvas.Scale(size / 24);
            canvas.Soft(shape, SKColors.Black.Fade(.8f), blur: 1);
            canvas.Line(shape, Hex("#15100C"), 2.6f);
            canvas.Fill(shape, Down(2, 22, color.Light(.4f), color));
        });
    }

    /// <summary>Draws a skull, which marks player killers and bosses. Entry in the sprite list: <c>skull color= [size=36]</c></summary>
    Picture Skull(SpriteEntry entry)
    {
        var color = colors.Of(entry, "color", "red");
        var size = entry.Number("size", 36);
        return new Picture(entry.Name, size, size, canvas =>
        {
            canvas.Scale(size / 36f);
            // The coloured seal
            canvas.Fill(Star(18, 18, rays: 8, outer: 18, inner: 14.5f), color.Dark(.75f));
            canvas.Fill(Star(18, 18, rays: 8, outer: 16.6f, inner: 13.4f), Down(2, 34, color.Light(.15f), color.Dark(.4f)));
            // The skull with eyes, nose and gaps between its teeth
            canvas.Fill(Path("M18 7 C25 7 28 12 28 17 C28 21 26 23 24 24 V28 H12 V24 C10 23 8 21 8 17 C8 12 11 7 18 7 Z"), Down(7, 28, SKColors.White, Hex("#D8CDB8")));
            canvas.Fill(Disc(13.8f, 17.5f, 2.9f), color.Dark(.8f));
            canvas.Fill(Disc(22.2f, 17.5f, 2.9f), color.Dark(.8f));
            canvas.Fill(Path("M18 20 L19.6 23 H16.4 Z M14.6 25 H15.8 V28 H14.6 Z M17.4 25 H18.6 V28 H17.4 Z M20.2 25 H21.4 V28 H20.2 Z"), color.Dark(.8f));
        });
    }

    /// <summary>Draws the age rating of the game. Entry in the sprite list: <c>rating NUMBER color=</c></summary>
    Picture Rating(SpriteEntry entry)
    {
        var color = colors.Of(entry, "color", "#C8922E");
        var number = Lettering.Word(entry.Word(0), spacing: 8, out var width);
        return new Picture(entry.Name, 96, 112, canvas =>
        {
            canvas.Fill(Box(0, 0, 96, 112, round: 8), Hex("#FBF7EC"));
            canvas.Fill(Box(4, 4, 88, 104, round: 5), color);
            // Centres the number at x = 48: .27 is half of the scale.
            canvas.Fill(number.Placed(48 - width * .27f, 18, scale: .54f), Hex("#FBF7EC"));
            // A line and an arrow below the number
            canvas.Fill(Box(14, 84, 68, 3, round: 1.5f), Hex("#FBF7EC").Fade(.75f));
            canvas.Fill(Path("M44 93 H52 V89 L62 96 L52 103 V99 H44 Z").Placed(-5, 0), Hex("#FBF7EC"));
        });
    }

    /// <summary>Draws the icon of a currency. Entry in the sprite list: <c>currency NAME [size=40]</c></summary>
    Picture Currency(SpriteEntry entry)
    {
        var size = entry.Number("size", 40);
        var kind = entry.Word(0);
        return new Picture(entry.Name, size, size, canvas =>
        {
            canvas.Scale(size / 96);
            switch (kind)
            {
                case "coin":
                    // A coin behind another
                    canvas.Moved(-12, 0, () => canvas.Solid(Disc(42, 48, 33), Hex("#C88A24"), shine: .6f, contour: 5));
                    canvas.Moved(8, 0, () =>
                    {
                        canvas.Solid(Disc(50, 48, 35), Hex("#F0BC3E"), shine: .9f, contour: 5);
                        canvas.Line(Disc(50, 48, 25), Hex("#A86E14"), 4);
                        canvas.Fill(Diamond(50, 48, 22, 30), Hex("#FFF0B8"));
                    });
                    break;
                case "cash": Stones.Gem(canvas, Hex("#4AB8F0"), "brilliant"); break;
                case "mileage":
                    // A seal with a jagged edge, and a star on it
                    canvas.Solid(Star(48, 48, rays: 8, outer: 45, inner: 38), Hex("#7FC25A"), shine: .7f, contour: 5);
                    canvas.Fill(Star(48, 48, rays: 5, outer: 27, inner: 11.5f), Hex("#F6FFE8"));
                    break;
                case "guild":
                    // A crown on a shield
                    canvas.Solid(Path("M48 4 L86 16 V46 C86 70 68 86 48 93 C28 86 10 70 10 46 V16 Z"), Hex("#9A6CC9"), shine: .7f, contour: 5);
                    canvas.Fill(Path("M26 62 L22 34 L36 46 L48 26 L60 46 L74 34 L70 62 Z"), Hex("#FFF3D0"));
                    break;
                default: throw entry.Mistake($"there is no currency \"{kind}\"");
            }
        });
    }
}
