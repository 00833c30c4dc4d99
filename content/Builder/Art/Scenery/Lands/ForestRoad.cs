/*
 * Paints a winding forest road that leads to a ruin. Way gives the road's middle and Beside the
 * distance from it, and the terrain, the props, the scattered plants and the ground's color all
 * build on these two, so a change to Way moves everything along. The filled scene casts its
 * shadows before the land is drawn with it. The models are drawn after the brush, and sparks and
 * dark edges finish the canvas.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>A forest road to a ruined gate, with the morning sun behind it.</summary>
static class ForestRoad
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFF0C0", "#FFE2A4", "#D8D4B4", "#94B8BC", "#5C90AC", "#3E7298"), Sun: new(.54f, .42f), SunColor: Tone("#FFDC90"), SunSize: 0, Glow: .9f, Haze: Tone("#BCC8B0"), Distance: 210);
        // Returns the x of the road's middle at z.
        static float Way(float z) => 1.2f + MathF.Sin(z * .045f) * 4 * Smooth(12, 60, z) - z * .05f;
        // Returns the distance from the road's middle.
        static float Beside(float x, float z) => MathF.Abs(x - Way(z));
        var land = new Terrain((x, z) =>
        {
            // The ground is level up to 3 from the road's middle and rises by 3.2 until 26. The
            // bumps, too, fade out towards the road.
            var banks = Smooth(3, 26, Beside(x, z)) * 3.2f;
            var bumps = Noise.Layers(x * .09f, z * .09f, octaves: 4, seed: 4) * .9f * Smooth(2, 9, Beside(x, z));
            var mountains = Noise.Ridges(x * .004f, z * .004f, octaves: 6, seed: 9) * 150 * Smooth(240, 700, z);
            return banks + bumps + mountains;
        }, sun: new(-.12f, .45f, 1));
        var scene = new PictureScene(land, models);
        // The ruin stands on the road itself; menhir, lantern and wolves are placed by their
        // distance from its middle.
        scene.Put("ruin", Way(44), 44, turn: 8, size: 1.5f);
        scene.Put("menhir", Way(24) - 4, 24, turn: 160, size: 1.1f);
        scene.Put("lantern", Way(17) + 3, 17, turn: 180, size: 1.1f);
        scene.PutFigure("monster_wolf", "idle", time: 0, Way(27) + 3, 27, turn: 215, size: 1.2f);
        scene.PutFigure("monster_wolf", "idle", time: .7f, Way(29) + 4.6f, 29, turn: 200, size: 1.2f);
        scene.PutFigure("pc_melee", "idle", time: 0, 2.5f, 12.8f, turn: 8);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 4, 13.4f, turn: -6);
        scene.PutFigure("pc_range_f", "idle", time: .8f, 1, 14, turn: 14);
        // The clearing widens with distance, from about 7 on either side at z 17 to 9.5 at z 100,
        // so the trees don't close the view to the ruin.
        scene.Scatter(seed: 7, count: 900, nearest: 17, farthest: 260, size: (1.1f, 1.9f), (x, z) => Beside(x, z) > 6.5f + z * .03f ? .8f : 0, "tree_pine", "tree_pine", "tree_pine", "tree_oak", "tree_birch");
        scene.Scatter(seed: 8, count: 700, nearest: 5.5f, farthest: 40, size: (.8f, 1.5f), (x, z) => Beside(x, z) > 2.2f ? .8f : 0, "grass", "grass", "grass", "flowers", "flowers", "grass", "mushrooms", "grass", "grass");
        scene.Scatter(seed: 9, count: 60, nearest: 9, farthest: 40, size: (.8f, 1.4f), (x, z) => Beside(x, z) > 4.5f ? .9f : 0, "bush", "rock_large", "stump");
        scene.CastShadows();
        // Comes after CastShadows, so that this tree casts no shadow on the road.
        scene.Put("tree_elder", Way(130) - 7, 130, turn: 40, size: 1.6f);
        var painting = new Painting(air, horizon: 560, eye: 2.3f);
        painting.DrawLand(land, (x, z, height) =>
        {
            var grass = Vector3.Lerp(Tone("#55702E"), Tone("#8C9A42"), .5f + Noise.Layers(x * .5f, z * .5f, octaves: 4, seed: 6));
            // Changes from sand to grass between 1.5 and 2.3 from the road's middle. The noise
            // added to the distance frays that border, which would otherwise be a smooth line.
            return Vector3.Lerp(Tone("#B09468") * (.9f + Noise.Layers(x * 1.6f, z * 1.2f, octaves: 3, seed: 7) * .3f), grass, Smooth(1.5f, 2.3f, Beside(x, z) + Noise.Layers(x * .8f, z * .8f, octaves: 3) * .9f));
        }, sunlight: Tone("#FFD48A") * 1.2f, skylight: Tone("#4E6C80") * .95f, scene: scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        // Needs the copied canvas, since the sparks are drawn on it and not into the scene.
        Airborne.DrawSparks(painting.Canvas, 500, 300, 1650, 800, count: 50, size: 2.2f, Hex("#FFE9A0"), seed: 41);
        painting.DarkenEdges(.35f);
        return painting;
    }
}
