using Material.Icons;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>Draws icons from the Material Icons package.</summary>
sealed class Outlines(Palette colors)
{
    /// <summary>Width and height of an icon in the Material Icons package, in units of its SVG path.</summary>
    public const float Grid = 24;

    /// <summary>Draws an icon of one colour. Entry in the sprite list: <c>line KIND [size=48] [color=]</c></summary>
    public Picture Icon(SpriteEntry entry)
    {
        var size = entry.Number("size", 48);
        var shape = Find(entry, entry.Word(0)).Placed(0, 0, size / Grid);
        SKColor? color = entry.Options.ContainsKey("color") ? colors.Of(entry, "color", otherwise: "") : null;
        return new Picture(entry.Name, size, size, canvas => Draw(canvas, shape, size, color));
    }

    /// <summary>Draws an icon on a coloured disc. Entry in the sprite list: <c>round KIND color= [size=48]</c></summary>
    public Picture Medal(SpriteEntry entry)
    {
        var size = entry.Number("size", 48);
        var color = colors.Of(entry, "color", "line");
        var shape = Find(entry, entry.Word(0)).Placed(size * .2f, size * .2f, size * .6f / Grid);
        return new Picture(entry.Name, size, size, canvas =>
        {
            var half = size / 2;
            canvas.Moved(0, 1.5f, () => canvas.Soft(Disc(half, half, half - 4), SKColors.Black.Fade(.7f), blur: 1.5f));
            canvas.Fill(Disc(half, half, half - 3), Down(0, size, color.Light(.1f), color.Dark(.45f)));
            canvas.Line(Disc(half, half, half - 3.5f), Down(0, size, colors.Pale, colors.Gold.Dark(.3f)), 1.8f);
            canvas.Moved(0, 1, () => canvas.Fill(shape, SKColors.Black.Fade(.5f)));
            canvas.Fill(shape, Hex("#FFF6E2"));
        });
    }

    /// <summary>Returns the outline of an icon from the Material Icons package.</summary>
    /// <param name="entry">The entry that uses the icon, for the error message if the icon does not exist.</param>
    /// <param name="name">Name of a <see cref="MaterialIconKind"/>.</param>
    public static SKPath Find(SpriteEntry entry, string name) =>
        Enum.TryParse<MaterialIconKind>(name, out var kind) ? Path(MaterialIconDataProvider.GetData(kind)) : throw entry.Mistake($"there is no outline \"{name}\"");

    void Draw(SKCanvas canvas, SKPath shape, float size, SKColor? color)
    {
        canvas.Moved(0, size / 32, () => canvas.Soft(shape, SKColors.Black.Fade(.55f), size / 40));
        var shader = color is { } own
            ? Down(size * .1f, size * .9f, own.Light(.3f), own.Dark(.08f))
            : Down(size * .1f, size * .9f, Hex("#FFF5DE"), Hex("#DFC491"));
        canvas.Fill(shape, shader);
    }
}
