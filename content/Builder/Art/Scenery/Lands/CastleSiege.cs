/*
 * Paints a besieged castle from models and painted effects. Paint defines the ground, then puts
 * castle, army, heroes and fires into a PictureScene that stands on it. Shadows are cast once the
 * scene is filled and before the land, which receives the scene, is drawn. The models follow on
 * the brushed land, and smoke and sparks go onto the canvas after the copy.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>A castle under siege at dusk, with fires along the wall and an army before it.</summary>
static class CastleSiege
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFAA5A", "#D8683C", "#8A4048", "#4A3454", "#262444", "#171930"), Sun: new(.36f, .5f), SunColor: Tone("#FF9A48"), SunSize: 0, Glow: .9f, Haze: Tone("#8E4E4C"), Distance: 330)
        {
            Clouds = .62f, CloudLight = Tone("#F08850"), CloudShade = Tone("#3E2E42"), Seed = 23,
        };
        var land = new Terrain((x, z) =>
        {
            // The ground climbs by 9 up to z 110, in front of the castle at 122. Behind it a hill
            // adds up to 14, centered on the castle's x of -12; a change to that x concerns both.
            float slope = Smooth(30, 110, z) * 9, hill = Smooth(128, 190, z) * 14 * Smooth(90, 20, MathF.Abs(x + 12));
            var bumps = Noise.Layers(x * .05f, z * .05f, octaves: 4, seed: 2) * 1.3f * Smooth(10, 20, z);
            // Mountains begin at z 260, so they never lift the castle or the army.
            var mountains = Noise.Ridges(x * .005f, z * .005f, octaves: 6, seed: 6) * 170 * Smooth(260, 700, z);
            return slope + hill + bumps + mountains;
        }, sun: new(-.75f, .36f, -.5f));
        var scene = new PictureScene(land, models);
        scene.PutCastle(-12, 122, 1.7f);
        // Continues the wall on both sides of the castle: the first pieces are at x -61 and 37,
        // the last at -113.5 and 89.5.
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
                scene.Put("castle_wall", -12 + side * (49 + i * 10.5f), 122, turn: 180, size: 1.95f);
        // An army in six rows, with a gap in the middle
        for (var i = 0; i < 90; i++)
        {
            // The remainder gives the column and the whole-number division the row. Column 7 is at
            // x -2 and column 8 at 6.1, which opens the gap; other neighbors are 2.1 apart before
            // the random shift.
            float x = (i % 15 - 7) * 2.1f + (i % 15 > 7 ? 4 : -2), z = 22 + i / 15 * 4.5f;
            // The time differs from soldier to soldier and wraps at 1, so they don't all stand in
            // the same pose.
            scene.PutFigure(i % 3 == 0 ? "npc_guardswoman" : "npc_guard", "idle", time: i * .13f % 1, x + Noise.Cell(i, 1, seed: 5), z + Noise.Cell(i, 2, seed: 5) * 2, turn: 5);
            if (i % 13 == 4)
                scene.Put("standard_warrior", x + 1, z, size: 1.2f);
        }
        scene.PutFigure("pc_melee", "battle", time: 0, 2.8f, 12.8f, turn: -4);
        scene.PutFigure("pc_sword", "battle", time: .5f, 4.5f, 13.6f, turn: -10);
        scene.PutFigure("pc_range_f", "battle", time: .8f, 1, 13.9f, turn: 2);
        scene.Put("standard_warrior", 5.6f, 13, size: 1.1f);
        scene.Scatter(seed: 6, count: 160, nearest: 7, farthest: 26, size: (.8f, 1.3f), (x, z) => .7f, "grass", "grass", "rock_small", "fallen_arms");
        // Flames on top of the castle's walls
        foreach (var (x, z, high) in ((float, float, float)[])[(-46, 121, 9.5f), (-25, 134, 15), (2, 134, 15), (21, 121, 9.5f), (56, 121, 9)])
            scene.PutFire(x, z, high, size: 4);
        foreach (var (x, z) in ((float, float)[])[(-3.4f, 15), (9.5f, 17), (-12, 21), (-1, 44), (18, 40)])
        {
            scene.Put("campfire", x, z, size: 1.2f);
            scene.PutFire(x, z, high: .2f, size: .9f);
        }
        scene.CastShadows();
        var painting = new Painting(air, horizon: 560, eye: 2.6f);
        painting.DrawLand(land, (x, z, height) => Vector3.Lerp(Tone("#5A4A3A"), Tone("#86704A"), .5f + Noise.Layers(x * .3f, z * .3f, octaves: 4)),
            sunlight: Tone("#FF9A5A") * .75f, skylight: Tone("#4E4670") * .85f, scene: scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        // Smoke above the castle
        foreach (var (x, high) in ((float, float)[])[(-50, 10), (-26, 23), (6, 21), (29, 9)])
        {
            // Turns a point above the ground at the castle into canvas pixels; the scale makes the
            // smoke's size fit that distance.
            var (left, foot, scale) = painting.Project(x, land.Height(x, 119) + high, 119);
            Airborne.DrawSmoke(painting.Canvas, left, foot, size: 16 * scale, lean: 2.6f, Hex("#2A2026"));
        }
        Airborne.DrawSparks(painting.Canvas, 100, 120, 1820, 900, count: 110, size: 2.2f, Hex("#FF9A3C"), seed: 43);
        painting.DarkenEdges(.35f);
        return painting;
    }
}
