using System.Numerics;
using static Builder.Art.Scenery.Air;

namespace Builder.Art.Scenery;

/// <summary>An autumn evening before a manor, for whoever holds or wants it.</summary>
static class ManorHouse
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFE2B0", "#F4C490", "#C8B8B4", "#8CA8C4", "#5A86B4"), new(.24f, .4f), Tone("#FFE0A0"), 0, .6f, Tone("#DCBC9C"), 420)
        {
            Clouds = .46f, CloudLight = Tone("#FFEED0"), CloudShade = Tone("#B4A0A8"), Seed = 37,
        };
        static float Beside(float x, float z) => MathF.Abs(x) - 2.6f - 13 * Smooth(30, 38, z);
        var land = new Terrain((x, z) => Smooth(26, 90, MathF.Abs(x)) * 8 + Noise.Ridges(x * .005f, z * .005f, 6, 12) * 130 * Smooth(220, 700, z), new(-.7f, .45f, -.3f));
        var pictureScene = new PictureScene(land, models);
        pictureScene.Put("hall", 0, 54, 180, 1.5f);
        foreach (var side in (int[])[-1, 1])
        {
            pictureScene.Put("townhouse", side * 13.5f, 54, 180, 1.25f);
            pictureScene.Put("tower", side * 20, 53, 180);
            pictureScene.Put("lantern", side * 3.6f, 24, 90 - side * 90);
            pictureScene.Put("standard_warrior", side * 5.5f, 44, 180, 1.1f);
            for (var i = 0; i < 5; i++)
                pictureScene.Put("garden", side * 5.2f, 16 + i * 4, 90, 1.1f);
        }
        pictureScene.Put("fountain", 0, 38, 0, 1.2f);
        pictureScene.Figure("npc_steward", "idle", 0, 2.4f, 30, 190);
        pictureScene.Figure("pc_melee", "idle", 0, 1, 12.8f);
        pictureScene.Figure("pc_magic_f", "idle", .5f, 2.5f, 13.6f, -8);
        pictureScene.Scatter(5, 500, 26, 200, (1.2f, 2), (x, z) => MathF.Abs(x) > 23 || z > 68 ? .8f : 0, "tree_oak", "tree_birch", "tree_pine");
        pictureScene.CastShadows();
        var painting = new Painting(air, 560, 2.6f);
        painting.Land(land, (x, z, height) =>
        {
            var grass = Vector3.Lerp(Tone("#74863A"), Tone("#A89A46"), .5f + Noise.Layers(x * .3f, z * .3f, 4, 6));
            return Vector3.Lerp(Tone("#BCA88C") * Pavement.At(x, z, 1.2f, 1.2f), grass, Smooth(-.2f, .3f, Beside(x, z)));
        }, Tone("#FFD8A0") * .85f, Tone("#6A7698") * .85f, pictureScene: pictureScene);
        painting.Brush(2);
        pictureScene.Draw(painting);
        painting.Settle();
        painting.Frame(.35f);
        return painting;
    }
}
