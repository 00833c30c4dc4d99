/*
 * Draws the icon of one kind of weapon per public method, around the centre (48, 48), with colours
 * and tier taken from a Style. Sword and Dagger turn the canvas and share Blade and Hilt, while
 * Axe, Hammer, Bow and Staff go through Laid, which also scales and shifts. Shield and Orb draw
 * straight onto the canvas. Later calls paint over earlier ones, so a glow comes before the shape
 * it surrounds, and fittings follow the parts they cover. Sword and Dagger need a tier from 1 to
 * 7, because it indexes tables of seven outlines.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws weapons, shields and orbs. Most weapons are drawn upright on a rotated canvas.</summary>
static class Weapons
{
    /// <summary>The right half of a blade from tip to guard, by tier.</summary>
    static readonly string[] SwordBlades =
    [
        "M48 -9 L54 1 V64 H48 Z",
        "M48 -12 L55 0 L55 64 H48 Z",
        "M48 -14 C52 -6 57 4 56 20 C55 36 54 46 55 64 H48 Z",
        "M48 -14 L56 4 L53 34 L58 42 L55 64 H48 Z",
        "M48 -15 C54 -6 59 2 55 12 C61 18 60 24 56 28 C61 36 60 42 56 46 C58 54 57 58 56 64 H48 Z",
        "M48 -16 C54 -8 57 2 56 18 L55 48 C58 52 62 54 66 52 C63 60 58 63 54 64 H48 Z",
        "M48 -16 L60 2 L57 10 V34 L64 30 L60 46 L56 50 V64 H48 Z",
    ];

    /// <summary>
    /// Right halves like those of the sword, but ending at y = 60, which Dagger also passes to Hilt
    /// as the guard. Each outline closes along x = 48, so mirroring about that line leaves no gap.
    /// </summary>
    static readonly string[] DaggerBlades =
    [
        "M48 10 L54 20 V60 H48 Z",
        "M48 8 L55 20 L54 60 H48 Z",
        "M48 5 C54 14 58 26 55 60 H48 Z",
        "M48 4 C57 16 55 30 54 38 L59 44 L54 60 H48 Z",
        "M48 2 C58 12 54 22 57 30 C60 40 54 46 56 60 H48 Z",
        "M48 2 L56 18 L54 44 C58 47 62 47 65 44 C63 54 58 59 53 60 H48 Z",
        "M48 0 L58 18 L55 26 L61 32 L56 40 V60 H48 Z",
    ];

    public static void Sword(SKCanvas canvas, Style style) => canvas.Turned(45, 48, 48, () =>
    {
        Blade(canvas, Path(SwordBlades[style.Tier - 1]).Mirrored(48), style, fuller: 54);
        Hilt(canvas, style, guard: 64, reach: 13 + style.Tier, grip: 21);
    });

    public static void Dagger(SKCanvas canvas, Style style)
    {
        // From tier 4 on, two daggers cross each other.
        var isPair = style.Tier >= 4;
        int[] sides = isPair ? [-1, 1] : [1];
        foreach (var side in sides)
        {
            // Save and Restore enclose one dagger, so the mirroring and turn of the first do not
            // carry over to the second.
            canvas.Save();
            if (side < 0)
                canvas.Scale(-1, 1, 48, 48);
            // Canvas transforms reach the drawing in reverse order of the calls: the dagger is
            // turned, then shifted, then mirrored for side -1. The shift of 1 therefore moves one
            // dagger right and the other left, while 2 moves both down.
            canvas.Translate(isPair ? 1 : 0, 2);
            canvas.RotateDegrees(42, 48, 48);
            Blade(canvas, Path(DaggerBlades[style.Tier - 1]).Mirrored(48), style, fuller: 50);
            Hilt(canvas, style, guard: 60, reach: 9 + style.Tier * .7f, grip: 19);
            canvas.Restore();
        }
    }

    public static void Axe(SKCanvas canvas, Style style)
    {
        var scale = style.Tier switch { < 3 => .84f, < 6 => .78f, _ => .72f };
        // With one blade, in tiers 1 and 2, the head lies mostly to the right of the shaft, so the
        // axe is moved by -12 to balance it. Laid scales the shift too, to about 10 units.
        Laid(canvas, degrees: 38, scale, x: style.Tier < 3 ? -12 : 0, y: 3, () =>
        {
            Shaft(canvas, style, top: -4, bottom: 102, width: 6);
            var head = style.Tier switch
            {
                <= 2 => Path("M50 8 C60 8 66 2 72 -2 C84 14 84 34 72 48 C66 40 60 36 50 36 Z"),
                <= 4 => Path("M50 8 C60 8 68 0 74 -6 L80 6 C84 20 82 36 74 52 C68 42 60 36 50 36 Z"),
                _ => Path("M50 8 C58 10 64 0 76 -10 L78 4 L87 10 C88 24 86 34 80 40 L80 54 C70 42 60 36 50 36 Z"),
            };
            // From tier 3 on, the axe has two blades.
            if (style.Tier >= 3)
                head = Together(head, head.Mirrored(48));
            else
                head = Together(head, Path("M46 12 L34 18 L34 28 L46 32 Z"));
            if (style.Glows)
                canvas.Glow(head, style.Glow);
            // The head stops at x = 50 on the right and resumes at 46 on the left, which leaves
            // the shaft visible in between. The socket spans x = 42 to 54 and has to come later to
            // cover that gap.
            canvas.Solid(head, style.Metal, shine: .85f);
            canvas.Inside(head, () => canvas.InnerShadow(head, SKColors.White.Fade(.55f), -3.5f, 0, blur: 1.2f));
            // The socket that holds the axe head on the shaft
            canvas.Solid(Box(42, 6, 12, 34, round: 3), style.Trim);
            if (style.HasGem)
                canvas.Gem(48, 22, 5, style.Gem);
        });
    }

    public static void Hammer(SKCanvas canvas, Style style) => Laid(canvas, degrees: 38, scale: .82f, x: 0, y: 2, () =>
    {
        // The shaft is longer than the icon, but Laid makes it fit: y = 102 is shifted to 104,
        // which is 56 below the centre, shrinks to about 46, and after the turn by 38 degrees ends
        // near y = 84.
        Shaft(canvas, style, top: 10, bottom: 102, width: 7);
        var head = style.Tier < 4 ? Path("M24 2 H72 L76 8 V28 L72 34 H24 L20 28 V8 Z") : Path("M22 -2 L36 4 H60 L74 -2 L80 18 L74 38 L60 32 H36 L22 38 L16 18 Z");
        if (style.Glows)
            canvas.Glow(head, style.Glow);
        canvas.Solid(head, style.Metal, shine: .8f);
        // The band around the head of the hammer
        canvas.Solid(Box(40, -1, 16, 38, round: 3), style.Trim);
        if (style.HasGem)
            canvas.Gem(48, 18, 6, style.Gem);
    });

    public static void Bow(SKCanvas canvas, Style style) => Laid(canvas, degrees: -45, scale: .78f, x: 2, y: 0, () =>
    {
        // The bowstring
        canvas.Line(Path("M34 -8 L34 104"), Hex("#F2EAD2"), 1.4f);
        // The upper limb of the bow, then its mirror image
        float bend = 74 + style.Tier;
        // Both outlines end on y = 48, where the flipped copy meets them. In tier 1 bend is 75 and
        // the limb crosses that line from x = 66 to 73; in tier 3 bend is 77 and it crosses from
        // 67 to 76.
        var limb = style.Tier < 3
            ? Path($"M32 -10 C52 -2 {bend} 22 {bend - 2} 48 L{bend - 9} 48 C{bend - 10} 28 48 6 32 -10 Z")
            : Path($"M28 -14 C34 -12 44 -10 50 -2 C60 0 {bend + 2} 24 {bend - 1} 48 L{bend - 10} 48 C{bend - 10} 30 50 14 44 4 C38 0 32 -4 28 -14 Z");
        var whole = Together(limb, Flipped(limb));
        if (style.Glows)
            canvas.Glow(whole, style.Glow, blur: 4);
        canvas.Solid(whole, style.Tier < 3 ? style.Trim : style.Metal.Mix(style.Cloth, .35f), shine: .7f);
        if (style.Tier >= 4)
        {
            var wing = Path($"M{bend - 4} 34 C{bend + 6} 26 {bend + 10} 16 {bend + 8} 6 C{bend + 2} 14 {bend - 6} 18 {bend - 10} 22 Z");
            canvas.Solid(wing, style.Trim);
            canvas.Solid(Flipped(wing), style.Trim);
        }
        // The grip of the bow, between two rings
        canvas.Solid(Box(bend - 12, 36, 13, 24, round: 4), style.Cloth);
        foreach (var y in (float[])[36, 57])
            canvas.Solid(Box(bend - 13, y, 15, 4, round: 1.5f), style.Trim);
        if (style.HasGem)
            canvas.Gem(bend - 5.5f, 48, 5, style.Gem);

        static SKPath Flipped(SKPath shape)
        {
            // Transform changes a path in place, so a copy is flipped and the caller keeps its own
            // half. Scaling y by -1 about 48 gives 96 - y, which takes a tip at -14 to 110.
            var copy = new SKPath(shape);
            copy.Transform(SKMatrix.CreateScale(1, -1, 0, 48));
            return copy;
        }
    });

    public static void Staff(SKCanvas canvas, Style style) => Laid(canvas, degrees: 40, scale: style.Tier < 6 ? .88f : .8f, x: 0, y: 4, () =>
    {
        Shaft(canvas, style, top: 16, bottom: 108, width: 6);
        // Tiers 1 and 2 have fixed colours. HasGem is not asked here, so a staff carries a stone
        // even when the style has no gem.
        var gem = style.Tier switch { 1 => Hex("#C8A070"), 2 => Hex("#7FD070"), _ => style.Gem };
        var crown = style.Tier switch
        {
            1 => Path("M44 28 C34 20 34 4 48 -2 C62 4 62 20 52 28 L50 24 C56 16 55 8 48 5 C41 8 40 16 46 24 Z"),
            2 or 3 => Path("M43 30 C28 22 28 -2 42 -8 C36 2 36 14 46 22 H50 C60 14 60 2 54 -8 C68 -2 68 22 53 30 Z"),
            4 or 5 => Path("M42 32 C24 26 20 4 32 -8 C32 2 36 12 46 22 H50 C60 12 64 2 64 -8 C76 4 72 26 54 32 Z"),
            _ => Path("M42 34 C30 32 18 20 14 2 L26 10 C26 2 28 -6 34 -12 C34 2 38 14 46 22 H50 C58 14 62 2 62 -12 C68 -6 70 2 70 10 L82 2 C78 20 66 32 54 34 Z"),
        };
        // The glow lies under the crown and the stone on top of it. The stone's radius grows from
        // 8.85 in tier 1 to 10.95 in tier 7, just within the glow's disc of 11.
        canvas.Glow(Disc(48, 6, 11), gem, blur: style.Tier > 2 ? 7 : 4);
        canvas.Solid(crown, style.Tier switch { 1 => style.Trim, < 6 => style.Trim.Light(.05f), _ => style.Metal }, shine: .7f);
        canvas.Gem(48, 6, 8.5f + style.Tier * .35f, gem);
        canvas.Solid(Box(42, 28, 12, 7, round: 2), style.Trim);
        if (style.Tier >= 3)
            canvas.Sparkle(56, -6, 6, gem);
    });

    public static void Shield(SKCanvas canvas, Style style)
    {
        var outline = style.Tier switch
        {
            1 => Disc(48, 48, 37),
            2 or 3 => Path("M48 8 C60 14 72 16 82 16 V46 C82 68 66 82 48 90 C30 82 14 68 14 46 V16 C24 16 36 14 48 8 Z"),
            4 or 5 => Path("M48 6 L62 14 L84 10 C88 34 82 70 48 92 C14 70 8 34 12 10 L34 14 Z"),
            _ => Path("M48 4 L60 14 L78 8 L88 22 L82 36 C86 58 70 80 48 94 C26 80 10 58 14 36 L8 22 L18 8 L36 14 Z"),
        };
        if (style.Glows)
            canvas.Glow(outline, style.Glow);
        canvas.Solid(outline, style.Tier == 1 ? style.Metal : style.Trim, shine: .8f);
        // The face of the shield within its rim. The right half is darker.
        var field = new SKPath(outline);
        // Shrinking the outline about a point near its middle leaves a rim of the same shape. In
        // tier 1 the radius falls from 37 to 29.6, so the rim is about 7 units wide.
        field.Transform(SKMatrix.CreateScale(.8f, .8f, 48, 47));
        canvas.Solid(field, style.Cloth, shine: .35f, contour: 1.6f);
        canvas.Inside(field, () => canvas.Fill(Box(48, 0, 48, 96), SKColors.Black.Fade(.2f)));
        // A wooden shield with a metal knob in the middle
        if (style.Tier == 1)
        {
            foreach (var x in (float[])[33, 48, 63])
                canvas.Line(Path($"M{x} 18 V78"), style.Cloth.Dark(.55f), 1.4f);
            canvas.Solid(Disc(48, 48, 10), style.Metal, shine: .9f);
            // Tier 1 ends here, so it gets neither a sign nor a gem, whatever HasGem says.
            return;
        }
        var sign = style.Tier switch
        {
            < 4 => Path("M44 22 H52 V40 H66 V48 H52 V74 H44 V48 H30 V40 H44 Z"),
            < 6 => Star(48, 45, rays: 4, outer: 26, inner: 8),
            _ => Star(48, 45, rays: 8, outer: 26, inner: 8),
        };
        canvas.Solid(sign, style.Metal.Light(.15f), shine: .9f, contour: 1.8f);
        // The gem has to hit the middle of the sign: the bar of the cross runs from y = 40 to 48,
        // hence 44, and the stars are centred on 45.
        if (style.HasGem)
            canvas.Gem(48, style.Tier < 4 ? 44 : 45, 6.5f, style.Gem);
    }

    public static void Orb(SKCanvas canvas, Style style)
    {
        var gem = style.HasGem ? style.Gem : Hex("#8FB8C8");
        canvas.Glow(Disc(48, 42, 26), gem, blur: 6);
        canvas.Gem(48, 42, 26, gem);
        canvas.Line(Arc(48, 42, 17, start: 20, sweep: 120), gem.Light(.7f).Fade(.7f), 2.5f);
        // The stand of the orb
        canvas.Solid(Path("M20 50 C24 70 36 76 48 76 C60 76 72 70 76 50 L82 56 C80 72 68 82 56 84 L60 92 H36 L40 84 C28 82 16 72 14 56 Z"), style.Trim, shine: .8f);
        if (style.Tier >= 3)
            canvas.Sparkle(66, 22, 8, gem);
    }

    /// <summary>Draws a rotated weapon. <paramref name="x"/> and <paramref name="y"/> move it along its own axes.</summary>
    static void Laid(SKCanvas canvas, float degrees, float scale, float x, float y, Action draw) => canvas.Turned(degrees, 48, 48, () =>
    {
        // The drawing is shifted first, then scaled about the centre, then turned, the reverse of
        // the calls. That is why x and y follow the weapon's own axes and shrink with it. The
        // canvas must be set up before draw runs.
        canvas.Scale(scale, scale, 48, 48);
        canvas.Translate(x, y);
        draw();
    });

    /// <summary>Draws a blade. From tier 2 on it has a groove, which glows in tier 7.</summary>
    /// <param name="fuller">y coordinate of the groove's lower end.</param>
    static void Blade(SKCanvas canvas, SKPath blade, Style style, float fuller)
    {
        if (style.Glows)
            canvas.Glow(blade, style.Glow);
        canvas.Blade(blade, style.Metal, ridge: 48);
        // The groove starts at a fixed distance from the tip, so it adapts to the length of the
        // blade. A sword of tier 2 has its tip at y = -12 and a groove from 4 to 54. Tier 1
        // matches neither branch below.
        var top = blade.Bounds.Top;
        if (style.Tier == 7)
            canvas.Line(Path($"M48 {top + 14} V{fuller}"), style.Glow, 2.6f);
        else if (style.Tier > 1)
            canvas.Line(Path($"M48 {top + 16} V{fuller}"), style.Metal.Dark(.45f), 2);
    }

    /// <summary>Draws the guard, grip and pommel of a sword or dagger.</summary>
    /// <param name="guard">y coordinate of the guard, from the top of the icon.</param>
    /// <param name="reach">Half the width of the guard.</param>
    /// <param name="grip">Length of the grip.</param>
    static void Hilt(SKCanvas canvas, Style style, float guard, float reach, float grip)
    {
        // This is 64 + 5 + 21 = 90 for a sword and 60 + 5 + 19 = 84 for a dagger. The grip's box
        // runs 1 unit further, and the pommel, whose top is at end - 1.6, covers its edge.
        var end = guard + 5 + grip;
        // The grip, with a wire around it
        canvas.Solid(Box(44.5f, guard + 3, 7, grip + 3, round: 2), style.Cloth.Dark(.25f));
        // The turns of the wire lie 4 units apart and stop before end: a sword gets five, at y =
        // 72 to 88, and a dagger four, at 68 to 80.
        for (var y = guard + 8; y < end; y += 4)
            canvas.Line(Path($"M45 {y + 1.5f} L51 {y - 1}"), style.Trim.Fade(.7f), 1);
        // The guard and the pommel
        var bar = style.Tier < 3
            ? Box(48 - reach, guard, reach * 2, 6, round: 2.5f)
            : Path($"M48 {guard - 3} L{48 + reach * .5f} {guard} L{48 + reach} {guard - 6} L{48 + reach + 1} {guard + 2} C{48 + reach * .7f} {guard + 8} 52 {guard + 7} 48 {guard + 9} Z").Mirrored(48);
        canvas.Solid(bar, style.Trim, shine: .8f);
        canvas.Solid(Disc(48, end + 3, 4.6f), style.Trim, shine: .8f);
        if (style.HasGem)
            canvas.Gem(48, guard + 2.5f, 4.4f, style.Gem);
    }

    /// <summary>Draws a shaft with a leather grip and a metal end.</summary>
    static void Shaft(SKCanvas canvas, Style style, float top, float bottom, float width)
    {
        canvas.Solid(Box(48 - width / 2, top, width, bottom - top, width / 2), style.Tier < 5 ? Hex("#7A5334") : style.Cloth.Dark(.2f), shine: .4f);
        // The leather stays at y = 66 to 82 whatever top and bottom are, so a shaft has to reach
        // past 82. The callers end theirs at 102 or 108.
        canvas.Solid(Box(47 - width / 2, 66, width + 2, 16, round: 2), style.Cloth.Dark(.15f), shine: .4f, contour: 1.6f);
        canvas.Solid(Box(47 - width / 2, bottom - 7, width + 2, 8, round: 2), style.Trim, shine: .7f);
    }
}
