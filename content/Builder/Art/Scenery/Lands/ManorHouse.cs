/*
 * Composes an outdoor scene in which a paved path leads to a forecourt with a fountain and a row
 * of buildings. Paint sets up air and terrain, fills the scene, casts shadows, and then paints the
 * ground before the models. Beside describes the paving for the ground colours only; the models
 * are placed by hand to fit it.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;

namespace Builder.Art.Scenery;

/// <summary>A manor house on an autumn evening.</summary>
static class ManorHouse
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFE2B0", "#F4C490", "#C8B8B4", "#8CA8C4", "#5A86B4"), Sun: new(.24f, .4f), SunColor: Tone("#FFE0A0"), SunSize: 0, Glow: .6f, Haze: Tone("#DCBC9C"), Distance: 420)
        {
            Clouds = .46f, CloudLight = Tone("#FFEED0"), CloudShade = Tone("#B4A0A8"), Seed = 37,
        };
        // Returns the distance from the paved path, negative on the path.
        static float Beside(float x, float z) => MathF.Abs(x) - 2.6f - 13 * Smooth(30, 38, z);
        var land = new Terrain((x, z) =>
        {
            // The ground stays level up to 26 from the middle, so the buildings, which stand at
            // most 20 out, share one height. The mountains start only beyond z = 220.
            var hills = Smooth(26, 90, MathF.Abs(x)) * 8;
            var mountains = Noise.Ridges(x * .005f, z * .005f, octaves: 6, seed: 12) * 130 * Smooth(220, 700, z);
            return hills + mountains;
        }, sun: new(-.7f, .45f, -.3f));
        var scene = new PictureScene(land, models);
        scene.Put("hall", 0, 54, turn: 180, size: 1.5f);
        foreach (var side in (int[])[-1, 1])
        {
            scene.Put("townhouse", side * 13.5f, 54, turn: 180, size: 1.25f);
            scene.Put("tower", side * 20, 53, turn: 180);
            // Mirrors the lanterns: the left one gets a turn of 180, the right one 0.
            scene.Put("lantern", side * 3.6f, 24, turn: 90 - side * 90);
            scene.Put("standard_warrior", side * 5.5f, 44, turn: 180, size: 1.1f);
            for (var i = 0; i < 5; i++)
                scene.Put("garden", side * 5.2f, 16 + i * 4, turn: 90, size: 1.1f);
        }
        scene.Put("fountain", 0, 38, size: 1.2f);
        scene.PutFigure("npc_steward", "idle", time: 0, 2.4f, 30, turn: 190);
        scene.PutFigure("pc_melee", "idle", time: 0, 1, 12.8f);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 2.5f, 13.6f, turn: -8);
        // Zero keeps trees away from the court and the buildings. They grow further out than 23 to
        // the sides, or behind the houses beyond z = 68.
        scene.Scatter(seed: 5, count: 500, nearest: 26, farthest: 200, size: (1.2f, 2), (x, z) => MathF.Abs(x) > 23 || z > 68 ? .8f : 0, "tree_oak", "tree_birch", "tree_pine");
        scene.CastShadows();
        var painting = new Painting(air, horizon: 560, eye: 2.6f);
        painting.DrawLand(land, (x, z, height) =>
        {
            var grass = Vector3.Lerp(Tone("#74863A"), Tone("#A89A46"), .5f + Noise.Layers(x * .3f, z * .3f, octaves: 4, seed: 6));
            // Blends paving into grass across the edge. At x = 10, z = 20, Beside gives 7.4, which
            // is grass; at z = 40 the paving has widened by 13, so it gives -5.6, which is paved.
            return Vector3.Lerp(Tone("#BCA88C") * Pavement.At(x, z, wide: 1.2f, deep: 1.2f), grass, Smooth(-.2f, .3f, Beside(x, z)));
        }, sunlight: Tone("#FFD8A0") * .85f, skylight: Tone("#6A7698") * .85f, scene: scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        painting.DarkenEdges(.35f);
        return painting;
    }
}
