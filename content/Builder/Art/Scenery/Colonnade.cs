/*
 * Paints a ruined road from back to front: first the glowing arch, then pairs of pillars from the
 * farthest row to the nearest. No depth test exists here, so this order alone makes near stones
 * cover far ones. Arch and Pillar each project a point on the terrain to get a picture position
 * and a scale, and measure all their shapes in multiples of that scale. Noise with fixed seeds
 * decides which pillars are broken and how.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>A broken temple road: pillars in two rows, and an arch whose signs still glow.</summary>
static class Colonnade
{
    /// <summary>
    /// Lit and Shade pass through Painting.Far before use, but Magic does not, so the glow keeps
    /// its colour whatever the distance.
    /// </summary>
    static readonly SKColor Lit = Hex("#C2D2E6"), Shade = Hex("#2A3C5A"), Magic = Hex("#6AF0E0");

    public static void Draw(Painting painting, Terrain land)
    {
        Arch(painting, land, 92);
        for (int row = 7; row >= 0; row--)
            foreach (int side in (int[])[-1, 1])
            {
                // Depth runs from 86.5 in row 7 to 20 in row 0, in front of the arch at 92. Noise
                // above .42 gives a whole pillar 15 high; a lower value gives a stump, for example
                // .3 gives 3 + .3 * 16 = 7.8.
                float z = 20 + row * 9.5f, whole = Noise.Cell(row, side, 4);
                Pillar(painting, land, side * 11.5f, z, whole > .42f ? 15 : 3 + whole * 16, whole > .42f, row * 2 + side);
            }
    }

    static void Pillar(Painting painting, Terrain land, float x, float z, float tall, bool capital, int seed)
    {
        var canvas = painting.Canvas;
        // Sinks the foot .3 below the ground, so that no gap shows on uneven terrain. Despite its
        // name, left is the middle of the pillar.
        var (left, foot, scale) = painting.Project(x, land.Height(x, z) - .3f, z);
        SKColor lit = painting.Far(Lit, z, left, foot), shade = painting.Far(Shade, z, left, foot);
        float half = scale * 1.15f, top = foot - tall * scale;
        // Shades a flat shape like a cylinder lit from the right, brightest at .86 of its width.
        // Reach must be half the width of the shape, so the shaft, base and capital each pass
        // their own.
        SKShader Round(float reach) => Stops(left - reach, 0, left + reach, 0, [shade.Dark(.3f), shade, shade.Mix(lit, .55f), lit, shade.Mix(lit, .5f)], [0, .3f, .62f, .86f, 1]);
        canvas.Soft(Oval(left - half, foot, half * 2.6f, half * .5f), SKColors.Black.Fade(.5f), half * .3f);
        canvas.Fill(Box(left - half * 1.4f, foot - scale * 1.2f, half * 2.8f, scale * 1.4f), Round(half * 1.4f));
        string broken = "";
        // Adds five points at sixths of the width, each lowered by noise, for a jagged top; point
        // 3 is on the middle line. Invariant formatting keeps the decimal point that path data
        // needs.
        if (!capital)
            for (int i = 1; i < 6; i++) broken += FormattableString.Invariant($"L{left - half + half * 2 * i / 6} {top + Noise.Cell(i, seed, 5) * half * 1.4f} ");
        canvas.Fill(Path($"M{left - half} {foot - scale} L{left - half * .9f} {top} " + broken + $"L{left + half * .9f} {top + (capital ? 0 : half * .7f)} L{left + half} {foot - scale} Z"), Round(half));
        // Grooves start at the upper edge of the base and stop below the top, to leave room for
        // the capital or the break. They are at least one pixel wide, or far ones would fade away.
        for (int i = -2; i <= 2; i++) canvas.Line(Path($"M{left + i * half * .38f} {foot - scale * 1.2f} V{top + half * 1.3f}"), shade.Dark(.4f).Fade(.5f), MathF.Max(1, scale * .08f));
        if (!capital) return;
        canvas.Fill(Path($"M{left - half * .9f} {top + scale * .2f} L{left - half * 1.5f} {top - scale * .9f} H{left + half * 1.5f} L{left + half * .9f} {top + scale * .2f} Z"), Round(half * 1.5f));
        // The slab reaches .1 of the scale below the upper edge of the capital, so no seam shows
        // between them.
        canvas.Fill(Box(left - half * 1.65f, top - scale * 1.5f, half * 3.3f, scale * .7f), Round(half * 1.65f));
        // Only seeds 3, 9 and 15 pass, for example row 1 on the right: 1 * 2 + 1 = 3.
        if (seed % 3 == 0) canvas.Solidify(left, top - scale * 1.5f, half, scale, lit, shade);
    }

    /// <summary>What is left of the beam that the pillar once carried.</summary>
    static void Solidify(this SKCanvas canvas, float x, float y, float half, float scale, SKColor lit, SKColor shade) =>
        canvas.Fill(Path($"M{x - half * 2} {y} V{y - scale * 1.5f} L{x + half} {y - scale * 1.7f} L{x + half * 2.4f} {y - scale * .9f} L{x + half * 1.9f} {y} Z"), Down(y - scale * 1.7f, y, lit, shade));

    static void Arch(Painting painting, Terrain land, float z)
    {
        var canvas = painting.Canvas;
        var (left, foot, scale) = painting.Project(0, land.Height(0, z) - .3f, z);
        SKColor lit = painting.Far(Lit, z, left, foot), shade = painting.Far(Shade, z, left, foot);
        float inner = scale * 10, outer = scale * 14, spring = foot - scale * 15;
        // Runs along the outer edge and back along the inner one, whose arc has the opposite
        // sweep, so one closed outline leaves the opening free.
        var gate = Path($"M{left - outer} {foot} V{spring} A{outer} {outer} 0 0 1 {left + outer} {spring} V{foot} H{left + inner} V{spring} A{inner} {inner} 0 0 0 {left - inner} {spring} V{foot} Z");
        var portal = Path($"M{left - inner} {foot} V{spring} A{inner} {inner} 0 0 1 {left + inner} {spring} V{foot} Z");
        // Comes before the stones, which then cover the blur that spills over the edge of the
        // opening.
        canvas.Soft(portal, Magic.Fade(.3f), scale * 5, SKBlendMode.Screen);
        canvas.Fill(portal, Shades.Round(left, spring + scale * 4, inner * 1.7f, Magic.Fade(.85f), Magic.Dark(.4f).Fade(.55f), Magic.Dark(.7f).Fade(.15f)), SKBlendMode.Screen);
        canvas.Fill(gate, Across(left - outer, left + outer, shade, shade.Mix(lit, .3f), lit));
        // Draws 13 joints from -90 to 90 degrees, each as an upright line turned around the centre
        // of the arc; joint 6 is at the top.
        for (int stone = 0; stone <= 12; stone++)
            canvas.Turned(-90 + stone * 15, left, spring, () =>
            {
                canvas.Line(Path($"M{left} {spring - inner} V{spring - outer}"), shade.Dark(.5f).Fade(.7f), MathF.Max(1, scale * .14f));
                // Half a step more puts the sign in the middle of a stone. The last joint has no
                // stone after it and gets no sign.
                canvas.Turned(7.5f, left, spring, () =>
                {
                    if (stone == 12) return;
                    var sign = Diamond(left, spring - (inner + outer) / 2, scale * 1.1f, scale * 1.7f);
                    canvas.Soft(sign, Magic, scale * .6f);
                    canvas.Fill(sign, Magic.Light(.6f));
                });
            });
        canvas.InnerShadow(gate, lit.Fade(.8f), -scale * .3f, scale * .3f, scale * .2f);
        // Lights the surroundings of the arch. The pillars are drawn later, so this glow does not
        // tint them.
        canvas.Fill(Box(0, 0, Painting.Width, Painting.Height), Shades.Round(left, foot, scale * 34, Magic.Fade(.26f), Magic.Fade(0)), SKBlendMode.Screen);
    }
}
