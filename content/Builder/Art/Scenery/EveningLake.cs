/*
 * Paints an evening lake between mountains, with a castle on a rock. Paint gives the sky's colors
 * and the ground's height to a Painting, which draws the land, is brushed and is copied to the
 * canvas. Pines and castle then go onto that canvas, and DrawCastle finds the castle's pixels from
 * its place on the land. Reflections and dark edges come last, over the finished view.
 */
using System.Numerics;
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>The login background, with few details in the middle, where the server list opens.</summary>
static class EveningLake
{
    public static Painting Paint()
    {
        var air = new Air(Tones("#F0A862", "#C9747A", "#7E5488", "#3C4274", "#1E274C", "#11182F"), Sun: new(.5f, .585f), SunColor: Tone("#FFAA58"), SunSize: 0, Glow: 1.15f, Haze: Tone("#8A5A7C"), Distance: 820)
        {
            Clouds = .42f, CloudLight = Tone("#F0A080"), CloudShade = Tone("#54456E"), Stars = .8f, Seed = 11,
        };
        var land = new Terrain((x, z) =>
        {
            // Mountains behind the lake and on both sides, and a rock for the castle
            float far = Smooth(380, 760, z), side = Smooth(60, 330, MathF.Abs(x + MathF.Sin(z * .012f) * 40));
            // The factor for height grows from 60 near the viewer to 210 far away; in the middle
            // only 35 percent of it remains, which keeps the view open.
            var mountains = Noise.Ridges(x * .0052f, z * .0052f, octaves: 7, seed: 3) * (60 + 150 * far) * (.35f + .65f * side);
            // The rock peaks at x 104 and z 270, the place where the castle is drawn; move both
            // together.
            var rock = 24 * MathF.Exp(-(Square(x - 104) + Square(z - 270) * .5f) / 1500);
            // The middle starts from -16, below the water at 0, and the sides from 0.
            return mountains * Smooth(120, 420, z + side * 200) - 16 + side * 16 + rock + Noise.Layers(x * .03f, z * .03f, octaves: 4, seed: 8) * 3;
        }, sun: new(.05f, .3f, 1));
        var painting = new Painting(air, horizon: 630, eye: 16);
        painting.DrawLand(land, (x, z, height) => Vector3.Lerp(Tone("#3A3448"), Tone("#B09CB0"), Smooth(70, 130, height + Noise.Layers(x * .05f, z * .05f, octaves: 4) * 30)),
            sunlight: Tone("#FF9A62") * 1.2f, skylight: Tone("#3C3C60"), water: 0);
        painting.Brush(radius: 3);
        painting.CopyToCanvas();
        // Draws from far to near. The last pines hide the castle's foot.
        Woods.DrawPines(painting, land, dark: Hex("#17162A"), lit: Hex("#4A3450"), size: 7, where: (x, z) => land.Height(x, z) is > 1 and < 46 ? .75f : 0, nearest: 272, farthest: 420);
        DrawCastle(painting, land, 104, 270, size: 40, lit: Hex("#A06A72"), shade: Hex("#2C2744"), roof: Hex("#3C3460"), window: Hex("#FFC870"));
        Woods.DrawPines(painting, land, dark: Hex("#17162A"), lit: Hex("#4A3450"), size: 7, where: (x, z) => land.Height(x, z) is > 1 and < 18 ? .6f : 0, nearest: 30, farthest: 268);
        painting.DrawReflections(Tone("#1A1E38"), clearness: .92f);
        painting.DarkenEdges(.5f);
        return painting;
    }

    /// <summary>
    /// Takes the size in units of the land and multiplies it by the scale that Project returns for
    /// this distance, so that the castle shrinks with z like the land around it.
    /// </summary>
    static void DrawCastle(Painting painting, Terrain land, float x, float z, float size, SKColor lit, SKColor shade, SKColor roof, SKColor window)
    {
        var (left, foot, scale) = painting.Project(x, land.Height(x, z), z);
        Masonry.At(painting, left, foot, z, lit, shade, roof, window).DrawCastle(painting.Canvas, left, foot, size * scale);
    }

    static float Square(float value) => value * value;
}
