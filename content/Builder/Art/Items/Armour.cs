/*
 * Paints each piece of equipment from back to front with fixed coordinates, so the order of the
 * calls decides which part covers which. The style supplies the colours, its tier switches shapes
 * and materials at fixed steps, and its gem and glow flags add the extras. A glow is painted just
 * before the part it surrounds, so that only its rim shows. Most pieces are symmetrical around x =
 * 48, and half shapes are completed by mirroring them there. The methods keep no state and don't
 * depend on each other, apart from the jewellery, which shares JewelOf and Stone.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws icons of armour, clothes and jewellery, each 96 units wide.</summary>
static class Armour
{
    /// <summary>
    /// Plume and horns come first so that the dome hides their lower ends; guard, crest and gem
    /// come last and lie on top of it.
    /// </summary>
    public static void Helmet(SKCanvas canvas, Style style)
    {
        // The plume, behind the helmet
        if (style.Tier >= 3)
            canvas.Solid(Path("M46 10 C52 -2 74 0 82 14 C86 24 84 40 80 50 C76 34 66 20 50 20 Z"), style.Cloth, shine: .4f);
        if (style.Tier >= 5)
        {
            // Only the right horn is written out; mirroring at x = 48 supplies the left one.
            var horn = Path("M72 36 C88 34 92 20 90 6 C84 16 76 20 66 22 Z").Mirrored(48);
            if (style.Glows)
                canvas.Glow(horn, style.Glow, blur: 3);
            canvas.Solid(horn, style.Trim, shine: .7f);
        }
        // Below y = 58 the outline leaves out the strip between x = 38 and x = 58, which is the
        // opening for the face. The dark fill is 2 units wider on both sides, so no background
        // shows along the edge of the opening.
        var dome = Path("M48 12 C68 12 78 28 78 48 L76 76 L62 86 L58 58 H38 L34 86 L20 76 L18 48 C18 28 28 12 48 12 Z");
        // The dark inside of the helmet, then its dome
        canvas.Fill(Path("M36 54 H60 V84 L48 88 L36 84 Z"), Hex("#120E0C"));
        canvas.Solid(dome, style.Metal, shine: .8f);
        // The guard over nose and brows, and the crest
        canvas.Solid(Path("M22 46 L44 52 L48 60 L52 52 L74 46 L73 55 L56 60 L52 78 L48 82 L44 78 L40 60 L23 55 Z"), style.Trim, shine: .7f, contour: 1.8f);
        canvas.Solid(Path("M45 8 H51 L53 44 L48 52 L43 44 Z"), style.Trim, shine: .8f, contour: 1.8f);
        if (style.HasGem)
            canvas.Gem(48, 38, 5, style.Gem);
    }

    /// <summary>
    /// Tier 1 is a cloth garment with trim-coloured pads; from tier 2 body and pads are metal. Tier
    /// 4 widens the pads and tier 5 adds the spikes.
    /// </summary>
    public static void Chest(SKCanvas canvas, Style style)
    {
        // The dark opening of the neck
        canvas.Fill(Oval(48, 17, 15, 9), Hex("#15100D"));
        // The body is painted over the dark oval, so only the part above the curved neckline stays
        // visible.
        var body = Path("M34 12 C38 22 58 22 62 12 L78 20 L74 46 C76 58 74 70 70 82 C60 88 36 88 26 82 C22 70 20 58 22 46 L18 20 Z");
        canvas.Solid(body, style.Tier == 1 ? style.Cloth : style.Metal, shine: style.Tier == 1 ? .3f : .75f);
        canvas.Inside(body, () =>
        {
            // Seams: one down the middle, and one below the chest with a bright edge
            canvas.Line(Path("M48 20 V62"), SKColors.Black.Fade(.35f), 1.6f);
            canvas.Line(Path("M24 50 C34 60 62 60 72 50"), SKColors.Black.Fade(.4f), 1.8f);
            // Repeats the seam above 1.5 units lower in white, which makes the pair look like a
            // groove lit from above. Move both together.
            canvas.Line(Path("M24 51.5 C34 61.5 62 61.5 72 51.5"), SKColors.White.Fade(.3f), 1);
        });
        // The belt and its buckle
        canvas.Solid(Path("M24 62 C38 68 58 68 72 62 L72 70 C58 76 38 76 24 70 Z"), style.Trim.Dark(.15f), shine: .5f, contour: 1.8f);
        canvas.Solid(Box(42, 64, 12, 11, round: 2), style.Trim, shine: .9f, contour: 1.8f);
        // Shoulder pads, with spikes in the highest tiers
        float wide = style.Tier >= 4 ? 4 : 0;
        // From tier 4 the outer edge moves from x = 91 to 95, and its mirror image from 5 to 1,
        // which is about as far as the 96 units allow.
        var pad = Path($"M64 12 C78 8 {90 + wide} 16 {91 + wide} 34 C82 40 74 38 68 32 Z").Mirrored(48);
        canvas.Solid(pad, style.Tier == 1 ? style.Trim : style.Metal.Mix(style.Trim, .35f), shine: .8f);
        if (style.Tier >= 5)
            canvas.Solid(Path("M78 13 L92 0 L90 20 Z").Mirrored(48), style.Trim, shine: .8f);
        // The setting exists only to hold a gem, so without one the icon ends here.
        if (!style.HasGem)
            return;
        if (style.Glows)
            canvas.Glow(Disc(48, 38, 9), style.Glow, blur: 4);
        canvas.Solid(Diamond(48, 38, 22, 24), style.Trim, shine: .8f, contour: 1.8f);
        canvas.Gem(48, 38, 6, style.Gem);
    }

    /// <summary>A leather coat, buttoned at the side, with a wide collar and a belt.</summary>
    public static void Coat(SKCanvas canvas, Style style)
    {
        // Mixing in a fixed brown keeps the coat looking like leather whatever the cloth colour
        // is.
        var leather = style.Cloth.Mix(Hex("#6B4A30"), .55f);
        // Sleeves with their cuffs
        canvas.Solid(Path("M20 18 L34 26 L26 58 C20 62 12 60 8 54 Z").Mirrored(48), leather.Dark(.18f), shine: .4f);
        canvas.Solid(Path("M12 46 L29 52 L27 60 C21 64 12 61 8 55 Z").Mirrored(48), style.Trim.Dark(.15f), shine: .5f, contour: 1.6f);
        // The dark opening of the neck
        canvas.Fill(Oval(48, 17, 14, 9), Hex("#15100D"));
        // The outline narrows to x = 25 to 71 at the belt and flares to 16 to 80 at the hem.
        // Sleeves are painted before it and tuck in behind; collar and belt are painted after it.
        var body = Path("M34 12 C38 22 58 22 62 12 L77 19 L71 50 L80 88 C62 94 34 94 16 88 L25 50 L19 19 Z");
        canvas.Solid(body, leather, shine: .45f);
        // The folds spread away from the middle: the one at x = 30 ends at 48 - 18 * 1.35 = 23.7,
        // the one at 68 ends at 75. They run down to y = 92, past the hem at those places, and the
        // clip trims them.
        canvas.Inside(body, () =>
        {
            // The coat's front edge, its folds and its hem
            canvas.Line(Path("M54 22 L57 92"), SKColors.Black.Fade(.45f), 2);
            foreach (var x in (float[])[30, 68])
                canvas.Line(Path($"M{x} 62 L{48 + (x - 48) * 1.35f} 92"), SKColors.Black.Fade(.3f), 2);
            canvas.Line(Path("M16 84 C36 90 60 90 80 84"), style.Trim.Fade(.8f), 2);
        });
        // Buttons
        foreach (var y in (float[])[43, 70, 79])
            canvas.Solid(Disc(61, y, 2.6f), style.Metal, shine: .8f, contour: 1.2f);
        // The collar
        canvas.Solid(Path("M34 10 L48 32 L38 38 L24 20 Z").Mirrored(48), leather.Mix(style.Trim, .35f), shine: .5f, contour: 1.8f);
        // The belt and its buckle
        canvas.Solid(Path("M24 51 C38 56 58 56 72 51 L73 60 C58 65 38 65 23 60 Z"), style.Trim.Dark(.3f), shine: .5f, contour: 1.8f);
        // The buckle is centred on (48, 58), where the gem goes.
        canvas.Solid(Box(41, 51, 14, 14, round: 2), style.Metal, shine: .85f, contour: 1.8f);
        if (style.HasGem)
            canvas.Gem(48, 58, 4.5f, style.Gem);
    }

    public static void Robe(SKCanvas canvas, Style style)
    {
        // One outline holds both the gown and the wide sleeves, so the clip below covers them
        // together.
        var body = Path("M36 10 C40 18 56 18 60 10 L76 18 L90 50 L78 56 L70 42 L72 70 L80 90 C60 94 36 94 16 90 L24 70 L26 42 L18 56 L6 50 L20 18 Z");
        canvas.Solid(body, style.Cloth, shine: .3f);
        canvas.Inside(body, () =>
        {
            // Folds and the hem of the robe
            foreach (var x in (float[])[32, 64])
                canvas.Line(Path($"M{x} 58 L{48 + (x - 48) * 1.5f} 92"), SKColors.Black.Fade(.35f), 2.4f);
            canvas.Line(Path("M14 86 C36 90 60 90 82 86"), style.Trim, 3);
        });
        // The band down the front of the robe, and the belt
        canvas.Solid(Path("M44 16 H52 L55 90 H41 Z"), style.Trim, shine: .6f, contour: 1.6f);
        canvas.Solid(Path("M26 50 C40 55 56 55 70 50 V57 C56 62 40 62 26 57 Z"), style.Trim.Dark(.3f), shine: .5f, contour: 1.6f);
        // The belt gets a clasp in either case, a gem or a plain metal disc.
        if (style.HasGem)
            canvas.Gem(48, 55, 5.5f, style.Gem);
        else
            canvas.Solid(Disc(48, 55, 4.5f), style.Metal, shine: .8f, contour: 1.6f);
    }

    /// <summary>
    /// Everything is drawn upright and turned by 14 degrees as a whole, so the coordinates inside
    /// are those of an upright glove.
    /// </summary>
    public static void Gloves(SKCanvas canvas, Style style) => canvas.Turned(14, 48, 48, () =>
    {
        var cloth = style.Tier <= 2 ? style.Cloth : style.Metal;
        // The cuff of the glove
        canvas.Solid(Path("M28 58 L24 88 C36 94 60 94 72 88 L68 58 Z"), cloth.Mix(style.Trim, .2f), shine: .6f);
        canvas.Solid(Path("M26 62 H70 L70.5 68 H25.5 Z"), style.Trim, shine: .8f, contour: 1.8f);
        // Runs from the wrist around the thumb at the left and over four fingertips. Neighbouring
        // fingers meet near x = 42.5, 52.5 and 61.5, where the gap lines are drawn below, so
        // change the two together.
        var hand = Path("M30 60 L28 38 C26 34 18 34 16 28 C14 22 22 18 28 24 L34 30 L33 12 C33 6 41 6 42 12 L43 8 C44 2 52 2 52 8 L53 11 C54 6 61 6 61 12 L62 17 C64 13 70 14 70 20 L68 60 Z");
        canvas.Solid(hand, cloth, shine: .55f);
        // Gaps between the fingers
        foreach (var x in (float[])[42.5f, 52.5f, 61.5f])
            canvas.Line(Path($"M{x} 12 V32"), cloth.Dark(.65f), 1.6f); // Path writes 42.5 with a decimal point in every culture
        // The plate on the back of the hand
        canvas.Solid(Path("M34 36 H68 L67 50 C56 54 44 54 34 50 Z"), style.Trim.Mix(cloth, .3f), shine: .7f, contour: 1.8f);
        if (style.HasGem)
            canvas.Gem(51, 43, 5.5f, style.Gem);
    });

    public static void Boots(SKCanvas canvas, Style style)
    {
        var leather = style.Tier <= 2 ? style.Cloth : style.Metal.Mix(style.Cloth, .25f);
        // Draws the same boot twice. The first offset puts one behind, to the right and higher;
        // the second puts the other in front, covering part of it. Together they span about x = 17
        // to 94 and y = 3 to 93, so larger offsets would soon leave the icon.
        foreach (var (x, y) in ((float, float)[])[(14, -5), (-10, 4)])
            canvas.Moved(x, y, () =>
            {
                canvas.Solid(Path("M30 12 H54 L53 50 C60 58 74 62 78 70 C80 76 79 82 78 84 H30 C28 70 30 56 30 50 Z"), leather, shine: .55f);
                // The sole of the boot
                canvas.Solid(Path("M29 80 H79 C80 86 79 88 78 89 H29 Z"), Hex("#3A2A1E"), shine: .3f, contour: 1.8f);
                // The cuff of the boot, and the strap at the ankle
                canvas.Solid(Path("M27 8 H57 L55 20 H29 Z"), style.Trim, shine: .7f, contour: 1.8f);
                canvas.Solid(Path("M30 46 L54 46 L57 53 L30 54 Z"), style.Trim.Dark(.2f), shine: .6f, contour: 1.6f);
                if (style.HasGem)
                    canvas.Gem(42, 33, 4.5f, style.Gem);
            });
    }

    /// <summary>
    /// Shape and material of the buckle change at different tiers: the middle turns from dark
    /// leather to metal at tier 3, the frame from a rounded box to a six-cornered plate at tier 4.
    /// Both frames and both middles are centred on (48, 57), so the gem fits each of them.
    /// </summary>
    public static void Belt(SKCanvas canvas, Style style)
    {
        canvas.Solid(Path("M6 40 C30 52 66 52 90 40 L88 62 C66 74 30 74 8 62 Z"), style.Cloth.Dark(.1f), shine: .4f);
        // Seams and rivets of the belt
        canvas.Line(Path("M9 46 C30 57 66 57 87 46 M11 57 C30 68 66 68 85 57"), style.Trim.Fade(.75f), 1.2f);
        foreach (var x in (float[])[20, 76])
            canvas.Solid(Disc(x, 55, 4), style.Trim, shine: .8f, contour: 1.6f);
        // The buckle of the belt, then the leather or metal in its middle
        canvas.Solid(style.Tier < 4 ? Box(32, 38, 32, 38, round: 5) : Path("M48 30 L68 40 L70 66 L48 84 L26 66 L28 40 Z"), style.Trim, shine: .85f);
        canvas.Solid(style.Tier < 4 ? Box(39, 46, 18, 22, round: 2) : Diamond(48, 57, 28, 34), style.Tier < 3 ? Hex("#2A201A") : style.Metal, shine: .6f, contour: 1.8f);
        if (style.HasGem)
            canvas.Gem(48, 57, 7, style.Gem);
    }

    public static void Cloak(SKCanvas canvas, Style style)
    {
        // The wavy lower edge is followed by the trim line below, about 4 units higher. If one
        // changes, the other must too.
        var cloth = Path("M34 12 C42 18 54 18 62 12 C76 30 84 60 88 88 C78 82 72 92 62 90 C54 84 42 84 34 90 C24 92 18 82 8 88 C12 60 20 30 34 12 Z");
        if (style.Glows)
            canvas.Glow(cloth, style.Glow, blur: 4);
        canvas.Solid(cloth, style.Cloth, shine: .35f);
        // The folds fan out from the collar, each x being the distance from the middle: for x =
        // -26 the line starts at 48 - 7.8 = 40.2 and ends at 48 - 29.9 = 18.1.
        canvas.Inside(cloth, () =>
        {
            // Folds and the hem of the cloak
            foreach (var x in (float[])[-26, -10, 10, 26])
                canvas.SoftLine(Path($"M{48 + x * .3f} 22 C{48 + x * .7f} 44 {48 + x} 60 {48 + x * 1.15f} 92"), SKColors.Black.Fade(.45f), width: 3.5f, blur: 1.2f);
            canvas.Line(Path("M8 84 C18 78 24 88 34 86 C42 80 54 80 62 86 C72 88 78 78 88 84"), style.Trim, 2.6f);
        });
        // The collar and its clasp
        canvas.Solid(Path("M30 10 C40 22 56 22 66 10 L72 20 C58 34 38 34 24 20 Z"), style.Tier < 3 ? style.Cloth.Light(.25f) : style.Metal, shine: .6f);
        // The clasp is drawn in every tier; a gem of radius 5 leaves a rim of it visible.
        canvas.Solid(Disc(48, 26, 8), style.Trim, shine: .9f, contour: 1.8f);
        if (style.HasGem)
            canvas.Gem(48, 26, 5, style.Gem);
    }

    public static void Ring(SKCanvas canvas, Style style)
    {
        var metal = style.Tier < 3 ? style.Metal : style.Trim;
        // The class name is needed here, because a plain Ring would mean the method of this class.
        canvas.Solid(Shapes.Ring(48, 58, outer: 29, inner: 20), metal, shine: .9f);
        // A highlight along the lower part of the band, from 20 to 160 degrees, clockwise from the
        // right. Its radius of 24.5 is the middle between the inner and outer edge.
        canvas.Line(Arc(48, 58, 24.5f, start: 20, sweep: 140), metal.Light(.6f).Fade(.6f), 1.6f);
        // Rings of tiers 1 and 2 have a plain setting.
        if (!style.HasGem)
        {
            canvas.Solid(Path("M36 28 H60 L56 40 H40 Z"), metal, shine: .9f);
            // Tier 2 gets a fixed green stone, the same colour that JewelOf returns for it.
            if (style.Tier == 2)
                canvas.Gem(48, 28, 7, Hex("#6FBF6A"));
            return;
        }
        // A crown of points holds the stone. Stone and sparkle are painted over it, so just its
        // tips and base stick out.
        canvas.Solid(Path("M34 36 L30 22 L40 28 L48 16 L56 28 L66 22 L62 36 C56 42 40 42 34 36 Z"), metal, shine: .9f);
        if (style.Glows)
            canvas.Glow(Disc(48, 22, 12), style.Glow);
        Stone(canvas, 48, 22, 13, style.Gem);
        canvas.Sparkle(57, 12, 7, style.Gem);
    }

    public static void Necklace(SKCanvas canvas, Style style)
    {
        var metal = style.Tier < 3 ? style.Metal : style.Trim;
        // An open curve that is only stroked, never filled. The dark stroke of 6 under the metal
        // one of 3.4 leaves a contour of 1.3 on both sides, and the beads follow every 5.1 units.
        // The pendant is painted later to cover the lowest point at (48, 58).
        var chain = Path("M14 8 C14 40 32 56 48 58 C64 56 82 40 82 8");
        canvas.Line(chain, metal.Dark(.8f), 6);
        canvas.Line(chain, metal, 3.4f);
        // Very short dashes with round ends look like beads.
        using (var beads = SKPathEffect.CreateDash([.1f, 5], 0))
        using (var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3.6f,
            StrokeCap = SKStrokeCap.Round, Color = metal.Light(.5f), PathEffect = beads,
        })
            canvas.DrawPath(chain, paint);
        var gem = JewelOf(style);
        if (style.Glows)
            canvas.Glow(Disc(48, 70, 15), style.Glow);
        // The pendant
        canvas.Solid(style.Tier < 4 ? Disc(48, 70, 16) : Path("M48 48 L58 58 L72 60 L64 72 L62 84 L48 94 L34 84 L32 72 L24 60 L38 58 Z"), metal, shine: .9f);
        // Fits both pendants: the disc around y = 70 and the star, which reaches from y = 48 to
        // 94.
        Stone(canvas, 48, 71, 10, gem);
    }

    public static void Earring(SKCanvas canvas, Style style)
    {
        var metal = style.Tier < 3 ? style.Metal : style.Trim;
        var gem = JewelOf(style);
        // The earring is designed around x = 48, so subtracting 48 turns the target position into
        // an offset: -18 for the first and 16 for the second, which also hangs 8 units lower.
        foreach (var (x, y) in ((float, float)[])[(30, 0), (64, 8)])
            canvas.Moved(x - 48, y, () =>
            {
                // The hook of the earring, and the cap above its drop-shaped stone
                canvas.Line(Arc(48, 20, 10, start: 130, sweep: 290), metal.Dark(.8f), 5);
                // The hook runs from 130 to 420 degrees, which is 60 after a full turn. This
                // leaves it open for 70 degrees at the bottom, just above the cap.
                canvas.Line(Arc(48, 20, 10, start: 130, sweep: 290), metal.Light(.2f), 2.6f);
                canvas.Solid(Path("M42 30 H54 L58 40 L48 46 L38 40 Z"), metal, shine: .9f, contour: 2);
                if (style.Glows)
                    canvas.Glow(Disc(48, 60, 10), style.Glow, blur: 4);
                var drop = Path("M48 42 C54 52 60 58 60 66 C60 74 54 78 48 78 C42 78 36 74 36 66 C36 58 42 52 48 42 Z");
                canvas.Solid(drop, gem, shine: .9f);
                canvas.Fill(Oval(43, 62, 3, 5), SKColors.White.Fade(.75f));
            });
    }

    /// <summary>Returns the stone's colour. Necklaces and earrings have a stone in every tier.</summary>
    static SKColor JewelOf(Style style)
    {
        if (style.HasGem)
            return style.Gem;
        // Reached only without a gem of the style's own: a dull brown for tier 1, green for the
        // rest.
        return style.Tier == 1 ? Hex("#B89468") : Hex("#6FBF6A");
    }

    /// <summary>Draws a round gem with facets.</summary>
    public static void Stone(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        var rim = new SKPoint[8];
        for (var i = 0; i < rim.Length; i++)
        {
            // The half step turns the octagon so that flat sides, not corners, face up, down, left
            // and right. For i = 0 the angle is 22.5 degrees, and with radius 13 the corner lies
            // 12 to the right and 5 below the centre.
            var angle = (i + .5f) * MathF.PI / 4;
            rim[i] = new(x + MathF.Cos(angle) * radius, y + MathF.Sin(angle) * radius);
        }
        canvas.Facets(rim, new(x, y), color);
        // The flat top of the gem. An inner radius of .4 is almost .56 * cos 45° = .396, so the
        // four-rayed star comes out nearly as a square.
        canvas.Fill(Star(x, y, rays: 4, radius * .56f, radius * .4f, turn: 45), color.Light(.35f).Fade(.8f));
        // The reflection, up and to the left of the centre. Its place and size scale with the
        // radius, so it fits stones of different sizes.
        canvas.Fill(Oval(x - radius * .3f, y - radius * .34f, radius * .24f, radius * .16f), SKColors.White.Fade(.9f));
    }
}
