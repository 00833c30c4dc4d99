using Builder.Art.Icons;
using Builder.Art.Items;

namespace Builder.Art;

/// <summary>Creates the picture for a line of the sprite list.</summary>
sealed class Recipes(Palette colors)
{
    /// <summary>Recipe name for an alias, which shows the picture of another sprite.</summary>
    public const string Same = "same";

    readonly Outlines _outlines = new(colors);
    readonly Marks _marks = new(colors);
    readonly Cards _cards = new(colors);
    readonly ItemRecipes _items = new(colors);

    /// <summary>Gives a picture the name of its entry, and makes it gray if the entry has the option "gray".</summary>
    public static Picture Finish(SpriteEntry entry, Picture picture)
    {
        var named = picture with { Name = entry.Name };
        return entry.Options.ContainsKey("gray") ? named with { Draw = canvas => canvas.Gray(() => picture.Draw(canvas)) } : named;
    }

    public Picture Make(SpriteEntry entry) => entry.Recipe switch
    {
        "line" => _outlines.Icon(entry),
        "round" => _outlines.Medal(entry),
        "skill" => Skills.Make(entry),
        "face" => Faces.Emoticon(entry),
        _ => _marks.Make(entry) ?? _cards.Make(entry) ?? _items.Make(entry) ?? throw entry.Mistake($"unknown recipe \"{entry.Recipe}\""),
    };
}
