/*
 * Paints a manor with a paved forecourt among autumn trees. Paint shapes and colours the ground,
 * plants the trees behind the house, calls Build for the manor and then plants the trees in front,
 * so each layer covers the one behind it. The depth House ties terrain, planting and building
 * together.
 */
using System.Numerics;
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>An autumn afternoon before a manor, for whoever holds or wants it.</summary>
static class ManorHouse
{
    /// <summary>
    /// Depth at which the manor stands. The forecourt and both belts of trees are measured from it,
    /// so they move along when it changes.
    /// </summary>
    const float House = 74;

    public static Painting Paint()
    {
        var air = new Air(Tones("#FFE2B0", "#F0C898", "#C8C4B8", "#8FB4C8", "#5E92B8"), new(.2f, .34f), Tone("#FFE0A0"), 0, .55f, Tone("#E2C49A"), 560)
        {
            Clouds = .46f, CloudLight = Tone("#FFF6E4"), CloudShade = Tone("#B4A8B0"), Seed = 37,
        };
        // Signed distance from the edge of the paving, negative on the stones. The paving reaches
        // 4 units to each side up to a depth of 48 and widens to 24 by 62, before the house at 74.
        float Beside(float x, float z) => MathF.Abs(x) - 4 - 20 * Smooth(House - 26, House - 12, z);
        var land = new Terrain((x, z) => Smooth(2, 90, MathF.Abs(x) - 16) * 9 + Noise.Layers(x * .03f, z * .03f, 4, 3) * 2.5f * Smooth(0, 30, Beside(x, z))
            + Noise.Ridges(x * .005f, z * .005f, 6, 12) * 120 * Smooth(260, 700, z), new(-.6f, .5f, -.35f));
        var painting = new Painting(air, 560, 9);
        painting.Land(land, (x, z, height) =>
        {
            var grass = Vector3.Lerp(Tone("#7A8A3A"), Tone("#C0A24A"), .5f + Noise.Layers(x * .12f, z * .12f, 4, 6));
            var stones = Tone("#B8A68C") * (.86f + Noise.Layers(x * .9f, z * .9f, 3, 7) * .35f);
            return Vector3.Lerp(stones, grass, Smooth(-.6f, .8f, Beside(x, z) + Noise.Layers(x * .5f, z * .5f, 3) * .8f));
        }, Tone("#FFE2AC") * 1.2f, Tone("#7A86A0"));
        painting.Brush(3);
        painting.Settle();
        Woods.Pines(painting, land, Hex("#6A3A20"), Hex("#E09A3A"), 13, (x, z) => MathF.Abs(x) > 30 || z > House + 12 ? .4f : 0, nearest: House + 6, farthest: 320, spacing: 9);
        Build(painting, land);
        // Near the viewer, Beside > 9 would allow trees from |x| = 13, so the limit of 17 decides
        // there; at the wide forecourt Beside pushes them out past 33.
        Woods.Pines(painting, land, Hex("#7A3E22"), Hex("#F0AE44"), 11, (x, z) => Beside(x, z) > 9 && MathF.Abs(x) > 17 ? .3f : 0, nearest: 34, farthest: House - 4, spacing: 11);
        Figures.Birds(painting.Canvas, 1380, 190, 11, 14, Hex("#4A4650"));
        painting.Frame(.4f);
        return painting;
    }

    static void Build(Painting painting, Terrain land)
    {
        var (x, foot, scale) = painting.Project(0, land.Height(0, House), House);
        var walls = Masonry.At(painting, x, foot, House, Hex("#F2DFBC"), Hex("#94808A"), Hex("#A84A34"), Hex("#FFDA8A"));
        var canvas = painting.Canvas;
        // The houses reach into the ground, which is level here.
        canvas.Inside(Shapes.Box(0, 0, Painting.Width, foot + scale * .4f), () =>
        {
            // The wings and towers come first and the main house last, so that it covers whatever
            // they left in the middle.
            foreach (float side in (float[])[-1, 1])
            {
                walls.House(canvas, x + side * 15 * scale, foot, 13 * scale, 7.5f * scale, timber: true);
                walls.Tower(canvas, x + side * 22.5f * scale, foot + scale * .4f, 5 * scale, 12 * scale, 6.5f * scale);
            }
            walls.House(canvas, x, foot, 19 * scale, 11 * scale, timber: true);
        });
        // The door is 2.6 units wide. Its sides are straight up to 2.2, and the curve, with
        // control points at 4, peaks at .25 * 2.2 + .75 * 4 = 3.55.
        var door = Shapes.Path($"M{x - 1.3f * scale} {foot + scale * .4f} V{foot - 2.2f * scale} C{x - 1.3f * scale} {foot - 4 * scale} {x + 1.3f * scale} {foot - 4 * scale} {x + 1.3f * scale} {foot - 2.2f * scale} V{foot + scale * .4f} Z");
        canvas.Fill(door, Hex("#4A2C1C"));
        canvas.Line(door, Hex("#D8B070"), 3);
        foreach (float side in (float[])[-1, 1])
            Figures.Banner(canvas, x + side * 5.6f * scale, foot + scale, 7 * scale, Hex(side < 0 ? "#3A5E9A" : "#A83A2E"), Hex("#4A3424"));
    }
}
