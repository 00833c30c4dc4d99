/*
 * Paints three heroes on a ledge who face a dragon above a river valley. Paint joins ledge and
 * valley into one ground, and River gives the river's course to both the terrain and the placing
 * of trees. The scene is filled and its shadows are cast before the land is drawn; the models
 * follow after the brush. Reflections work on the finished canvas.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;

namespace Builder.Art.Scenery;

/// <summary>Paints a dragon above a river valley in the evening.</summary>
static class DragonSky
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFD890", "#F8A870", "#C87C84", "#7E6498", "#46508C", "#2A3668"), Sun: new(.4f, .5f), SunColor: Tone("#FFC878"), SunSize: 0, Glow: .9f, Haze: Tone("#B87E88"), Distance: 420)
        {
            Clouds = .56f, CloudLight = Tone("#FFC890"), CloudShade = Tone("#7A5A88"), Seed = 83,
        };
        // Returns the x of the river's middle at z, which swings between -46 and 22.
        static float River(float z) => MathF.Sin(z * .013f) * 34 - 12;
        var land = new Terrain((x, z) =>
        {
            // The player characters stand on this ledge, high above a river between mountains.
            var ledge = 46 * Smooth(33, 19, z + MathF.Abs(x) * .3f + Noise.Layers(x * .2f, 2, octaves: 3) * 4) - 6;
            var beside = MathF.Abs(x - River(z));
            // Mountains start 50 from the river, which keeps the valley open, and get higher with
            // distance.
            var mountains = Noise.Ridges(x * .0055f, z * .0055f, octaves: 7, seed: 33) * 190 * Smooth(50, 330, beside) * (.4f + Smooth(100, 700, z));
            var banks = Smooth(40, 130, beside) * 14;
            // The higher ground wins. The ledge's top is at 40, just below the eye at 42.4, and
            // away from the ledge its -6 gives way to the valley. The river's bed is at -2, under
            // the water at 0.
            return MathF.Max(ledge, mountains + banks - 2);
        }, sun: new(-.35f, .34f, 1));
        var scene = new PictureScene(land, models);
        // The lift subtracts the ground's height, so the dragon flies at 45.5 whatever the land
        // below it does.
        scene.PutFigure("boss_dragon", "jump", time: .2f, 13, 50, turn: 236, size: 1.8f, lift: 45.5f - land.Height(13, 50));
        scene.PutFigure("pc_melee", "idle", time: 0, 0, 12.8f, turn: 12);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 1.5f, 13.6f, turn: 22);
        scene.PutFigure("pc_range_f", "idle", time: .8f, -1.4f, 13.9f, turn: 14);
        scene.PutCastle(-100, 330, 1.3f);
        // Pines keep 60 away from the river's middle and off steep slopes.
        scene.Scatter(seed: 5, count: 900, nearest: 90, farthest: 420, size: (1.6f, 2.6f), (x, z) => MathF.Abs(x - River(z)) > 60 && land.Flatness(x, z) > .74f ? .8f : 0, "tree_pine");
        scene.Scatter(seed: 6, count: 100, nearest: 7, farthest: 16, size: (.8f, 1.3f), (x, z) => .7f, "grass", "grass", "rock_small");
        scene.CastShadows();
        var painting = new Painting(air, horizon: 560, eye: 42.4f);
        painting.DrawLand(land, (x, z, height) =>
        {
            var meadow = Vector3.Lerp(Tone("#5E7A3A"), Tone("#A8A050"), .5f + Noise.Layers(x * .07f, z * .07f, octaves: 5) * .7f + Noise.Layers(x * .6f, z * .6f, octaves: 3, seed: 4) * .5f);
            var rock = Vector3.Lerp(Tone("#7A6A6E"), Tone("#A89494"), .5f + Noise.Layers(x * .2f, height * .3f, octaves: 4));
            // Slopes turn from meadow to rock as flatness falls from .7 to .54.
            return Vector3.Lerp(meadow, rock, Smooth(.3f, .46f, 1 - land.Flatness(x, z)));
        }, sunlight: Tone("#FFC080") * .95f, skylight: Tone("#6A6A9A") * .85f, water: 0, scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        painting.DrawReflections(Tone("#8A6A88"), clearness: .85f);
        painting.DarkenEdges(.35f);
        return painting;
    }
}
