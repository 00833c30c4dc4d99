/*
 * Composes a roofless hall at night, whose floor rises to a dais with a throne and a portal behind
 * it. Paint shapes the terrain first, because the scene is built on it, then places furniture,
 * figures and plants. Shadows, ground, models and sparks follow in that order, each step working
 * on the result of the one before.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>Ruins of a throne hall in the moonlight, with the undead that guard it.</summary>
static class RoyalRuins
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#6FA0B8", "#42709A", "#284A78", "#172E58", "#0C1B3C", "#081228"), Sun: new(.63f, .13f), SunColor: Tone("#DDEBFF"), SunSize: .024f, Glow: .55f, Haze: Tone("#35648C"), Distance: 210)
        {
            Clouds = .42f, CloudLight = Tone("#8AA8CC"), CloudShade = Tone("#223A60"), Stars = 2, Seed = 64,
        };
        var land = new Terrain((x, z) =>
        {
            // The dais climbs by 3 between z = 34 and z = 46. The throne, the arch and the largest
            // boss stand behind that slope, and the other two guards at its foot.
            float banks = Smooth(12, 50, MathF.Abs(x)) * 5, dais = Smooth(34, 46, z) * 3;
            // The bumps fade out within 5 of the middle, which keeps the paved aisle even.
            var bumps = Noise.Layers(x * .08f, z * .08f, octaves: 4, seed: 4) * 1.2f * Smooth(5, 14, MathF.Abs(x));
            var mountains = Noise.Ridges(x * .005f, z * .005f, octaves: 6, seed: 9) * 150 * Smooth(160, 600, z);
            return banks + bumps + dais + mountains;
        }, sun: new(.35f, .6f, .7f));
        var scene = new PictureScene(land, models);
        // Statues and pillars alternate on both sides of the hall.
        for (var i = 0; i < 5; i++)
            foreach (var side in (int[])[-1, 1])
            {
                // Depths run from 17 to 49 in steps of 8, so statues stand at 17, 33 and 49 and
                // pillars at 25 and 41.
                float z = 17 + i * 8;
                if (i % 2 == 0)
                    scene.Put("statue", side * 6.4f, z, turn: 180 + side * 40, size: 1.5f);
                else
                    scene.Put("pillar", side * 6.6f, z, size: 1.4f);
                scene.Put("brazier", side * 4.3f, z + 2, size: 1.1f);
                scene.PutFire(side * 4.3f, z + 2, high: 1.1f, size: .7f);
            }
        scene.Put("throne", 0, 56, turn: 180, size: 1.6f);
        scene.Put("portal_stone", 0, 66, size: 3);
        // The two pillars and the arch form one gate before the portal, so they need the same
        // depth and size.
        scene.Put("pillar", -4.2f, 62, size: 2);
        scene.Put("pillar", 4.2f, 62, size: 2);
        scene.Put("pillar_arch", 0, 62, size: 2);
        scene.PutFigure("boss_alderic", "idle", time: 0, 0, 47, turn: 180, size: 2);
        scene.PutFigure("boss_watchman", "idle", time: 0, -3, 34, turn: 170, size: 1.3f);
        scene.PutFigure("monster_skeleton", "idle", time: .5f, 3.2f, 33, turn: 190, size: 1.2f);
        scene.PutFigure("pc_sword", "idle", time: 0, 2.8f, 12.8f, turn: -12);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 4.3f, 13.6f, turn: -18);
        scene.PutFigure("pc_assassin", "idle", time: .8f, 1.3f, 13.9f, turn: -4);
        scene.Scatter(seed: 5, count: 160, nearest: 60, farthest: 220, size: (1, 2), (x, z) => MathF.Abs(x) > 14 ? .7f : 0, "tree_dead", "tree_pine");
        // Grass fills three of the five names to outweigh stones. The limit of 3.6 lies in the
        // zone where the slabs end.
        scene.Scatter(seed: 6, count: 420, nearest: 6, farthest: 34, size: (.8f, 1.3f), (x, z) => MathF.Abs(x) > 3.6f ? .7f : 0, "grass", "grass", "grass", "rock_small", "gravestone");
        scene.Put("brazier", 5.4f, 13.4f);
        scene.PutFire(5.4f, 13.4f, high: 1, size: .7f);
        scene.CastShadows();
        var painting = new Painting(air, horizon: 560, eye: 2.4f);
        painting.DrawLand(land, (x, z, height) =>
        {
            var slabs = Tone("#8C96A4") * Pavement.At(x, z, wide: 1.4f, deep: 1.4f);
            // Noise makes the edge of the paving ragged. At x = 3.3 the slabs prevail if the noise
            // is 0, but with noise of .5 the sum is 4.05 and the ground is bare.
            return Vector3.Lerp(slabs, Tone("#5A7868"), Smooth(3.2f, 4, MathF.Abs(x) + Noise.Layers(x * .7f, z * .7f, octaves: 3) * 1.5f));
        }, sunlight: Tone("#A8C4E8") * .7f, skylight: Tone("#3A5A88") * .8f, scene: scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        // Sparks go onto the canvas, so they must come after the copy, and before the edges are
        // darkened.
        Airborne.DrawSparks(painting.Canvas, 300, 300, 1650, 900, count: 70, size: 2.2f, Hex("#8CF0FF"), seed: 41);
        painting.DarkenEdges(.35f);
        return painting;
    }
}
