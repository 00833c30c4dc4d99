using Builder.Art.Icons;
using Builder.Art.Items;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Turns a line of the sprite list into a picture.</summary>
sealed class Recipes(Palette colors)
{
    /// <summary>The recipe that gives a picture of the same atlas a further name.</summary>
    public const string Same = "same";

    readonly Outlines _outlines = new(colors);
    readonly Marks _marks = new(colors);
    readonly ItemRecipes _items = new(colors);

    public Picture Make(SpriteEntry entry) => entry.Recipe switch
    {
        "line" => _outlines.Icon(entry),
        "round" => _outlines.Medal(entry),
        "skill" => Skills.Make(entry),
        "portrait" => Faces.Portrait(entry),
        "face" => Faces.Emoticon(entry),
        _ => _marks.Make(entry) ?? _items.Make(entry) ?? throw entry.Mistake($"unknown recipe \"{entry.Recipe}\""),
    };
}
