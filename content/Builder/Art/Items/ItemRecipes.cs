/*
 * Turns a sprite entry into the icon of an item. Make asks Find for a drawing method, and Find
 * tries the equipment table through Wear before its own switch over goods, stones, materials and
 * pets. The methods draw on a square of 96 units, which Make scales to the requested size. A
 * lookup only prepares a delegate that paints later, so a mistake in an entry can surface at
 * lookup or not until the icon is drawn.
 */
using Builder.Art.Icons;
using SkiaSharp;

namespace Builder.Art.Items;

/// <summary>Draws the icons of items. An icon is 96 units wide, unless its entry has "size=".</summary>
sealed class ItemRecipes(Palette colors)
{
    const float DrawnSize = 96;

    /// <summary>
    /// Find asks this table first, so a name added here hides the same name in Find's switch.
    /// </summary>
    static readonly Dictionary<string, Action<SKCanvas, Style>> Equipment = new()
    {
        ["sword"] = Weapons.Sword, ["dagger"] = Weapons.Dagger, ["axe"] = Weapons.Axe, ["hammer"] = Weapons.Hammer,
        ["bow"] = Weapons.Bow, ["staff"] = Weapons.Staff, ["shield"] = Weapons.Shield, ["orb"] = Weapons.Orb,
        ["helmet"] = Armour.Helmet, ["chest"] = Armour.Chest, ["coat"] = Armour.Coat, ["robe"] = Armour.Robe, ["gloves"] = Armour.Gloves,
        ["boots"] = Armour.Boots, ["belt"] = Armour.Belt, ["cloak"] = Armour.Cloak,
        ["ring"] = Armour.Ring, ["necklace"] = Armour.Necklace, ["earring"] = Armour.Earring,
    };

    /// <summary>Returns a method that draws equipment, 96 units wide; null for an unknown kind.</summary>
    public static Action<SKCanvas>? Wear(string kind, SpriteEntry entry)
    {
        if (!Equipment.TryGetValue(kind, out var wear))
            return null;
        // The style is read here and not in the delegate, so a bad tier fails at lookup. The
        // delegate neither scales nor adds a shadow; Make does both for its own icons.
        var style = Style.Of(entry);
        return canvas => wear(canvas, style);
    }

    /// <summary>Returns the icon of an item; null if the entry's recipe does not draw an item.</summary>
    public Picture? Make(SpriteEntry entry)
    {
        var draw = Find(entry);
        if (draw == null)
            return null;
        var size = entry.Number("size", DrawnSize);
        return new Picture(entry.Name, size, size, canvas =>
        {
            // The scale is set before the drawing, which keeps using 96 units: size=192 gives a
            // factor of 2.
            canvas.Scale(size / DrawnSize);
            // The item gets one shadow as a whole; a shadow for each shape would fall on the
            // shapes beneath it.
            canvas.Raised(() => draw(canvas));
        });
    }

    /// <summary>Returns the method that draws the item, 96 units wide; null for an unknown recipe.</summary>
    Action<SKCanvas>? Find(SpriteEntry entry)
    {
        if (Wear(entry.Recipe, entry) is { } wear)
            return wear;

        SKColor color = colors.Of(entry, "color", "#B08A4A"), second = colors.Of(entry, "second", "#E3BE6C");
        // Stays null without a "mark" option. The rune insists on one, but throws only when it is
        // drawn.
        var mark = entry.Options.ContainsKey("mark") ? Outlines.Find(entry, entry.Option("mark", "")) : null;
        // The cast drops a fraction. Crystal limits the number to 1 to 5, so count=9 draws five
        // crystals.
        var count = (int)entry.Number("count", 5);
        return entry.Recipe switch
        {
            "potion" => canvas => Goods.Potion(canvas, color, entry.Option("shape", "round")),
            "scroll" => canvas => Goods.Scroll(canvas, color, mark),
            "letter" => canvas => Goods.Letter(canvas, color),
            "book" => canvas => Goods.Book(canvas, color, mark),
            "box" => canvas => Goods.Chest(canvas, color, second),
            "pouch" => canvas => Goods.Pouch(canvas, color, second),
            "coin" => canvas => Goods.Coin(canvas, color, mark),
            "coins" => canvas => Goods.Coins(canvas, color, count),
            "ticket" => canvas => Goods.Ticket(canvas, color, mark),
            "carved" => Carved(entry, color),
            "gem" => canvas => Stones.Gem(canvas, color, entry.Option("cut", "brilliant")),
            "crystal" => canvas => Stones.Crystal(canvas, color, count),
            "ore" => canvas => Stones.Ore(canvas, color),
            "ingot" => canvas => Stones.Ingot(canvas, color),
            "rune" => canvas => Stones.Rune(canvas, color, mark ?? throw entry.Mistake("a rune needs mark=KIND")),
            "shard" => canvas => Stones.Shard(canvas, color, mark),
            "herb" => canvas => Nature.Herb(canvas, color, second),
            "hide" => canvas => Nature.Hide(canvas, color),
            "timber" => canvas => Nature.Timber(canvas, color),
            "cloth" => canvas => Nature.Cloth(canvas, color),
            "fang" => canvas => Nature.Fang(canvas, color),
            "meat" => Nature.Meat,
            "bread" => Nature.Bread,
            "fish" => canvas => Nature.Fish(canvas, color),
            "egg" => canvas => Nature.Egg(canvas, color, second),
            "pet" => canvas => Pets.Head(canvas, entry, color, second, colors.Of(entry, "eyes", "#E8A93C")),
            _ => null,
        };
    }

    static Action<SKCanvas> Carved(SpriteEntry entry, SKColor color)
    {
        // Found once, outside the delegate, which then uses the same path for each drawing.
        var outline = Outlines.Find(entry, entry.Word(0));
        return canvas => Goods.Carved(canvas, outline, color);
    }
}
