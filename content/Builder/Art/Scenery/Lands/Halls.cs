using System.Numerics;
using static Builder.Art.Scenery.Air;

namespace Builder.Art.Scenery;

/// <summary>Long vaults towards a light, each with what stands in it.</summary>
static class Halls
{
    public static Painting Crypt(SceneModels models) => Paint(models, Tone("#8C7AD8"), Tone("#3C3470"), Tone("#8A86A4"), isCold: true, pictureScene =>
    {
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 14 + i * 8;
                pictureScene.Put("tomb_wall", side * 9, z + 2, side * -90, 1.35f);
                pictureScene.Put("coffin", side * 5.2f, z + 2, side * 90, 1.1f);
                pictureScene.Put("brazier_cold", side * 4.6f, z - 2);
                pictureScene.Fire(side * 4.6f, z - 2, 1, .7f);
            }
        pictureScene.Figure("monster_skeleton", "idle", .4f, -2.6f, 24, 165, 1.1f);
        pictureScene.Figure("monster_skeleton", "idle", .8f, 2.2f, 30, 190, 1.1f);
    });

    public static Painting Throne(SceneModels models) => Paint(models, Tone("#F0C078"), Tone("#5A3E38"), Tone("#A89A8C"), isCold: false, pictureScene =>
    {
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 14 + i * 8;
                pictureScene.Put("pillar", side * 7, z, 0, 1.5f);
                pictureScene.Put("statue", side * 9.5f, z + 4, side * -90, 1.4f);
                pictureScene.Put("tomb_wall", side * 13, z + 2, side * -90, 1.5f);
                pictureScene.Put("brazier", side * 4.8f, z + 3);
                pictureScene.Fire(side * 4.8f, z + 3, 1, .7f);
            }
        for (float z = 9; z < 52; z += 3.3f)
            pictureScene.Put("carpet", 0, z, lift: .06f);
        pictureScene.Put("throne", 0, 56, 180, 1.7f);
    });

    public static Painting Mines(SceneModels models) => Paint(models, Tone("#FF8A3C"), Tone("#4A2A2A"), Tone("#8A6A5E"), isCold: false, pictureScene =>
    {
        for (var i = 0; i < 26; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 12 + i / 2 * 5;
                pictureScene.Put("rock_bare", side * (9 + i % 2 * 3), z, i * 70, 5 + i % 3, -1 + i % 2 * 5);
            }
        for (var i = 0; i < 9; i++)
        {
            var side = i % 2 * 2 - 1;
            pictureScene.Put("ore", side * (4.6f + i % 3), 14 + i * 4, i * 60, 1.5f);
            pictureScene.Put("lava_seam", side * 3.4f, 12 + i * 5, i * 50, 1.3f);
            pictureScene.Fire(side * 3.4f, 12 + i * 5, 0, .5f);
        }
        pictureScene.Put("cart", 3.6f, 17, 200);
        pictureScene.Figure("monster_golem", "idle", 0, -1, 32, 180, 1.5f);
    });

    static Painting Paint(SceneModels models, Vector3 light, Vector3 shade, Vector3 stone, bool isCold, Action<PictureScene> furnish)
    {
        var air = new Air([light, light * .8f, light * .3f, shade * .4f, shade * .2f], new(.5f, .46f), light, 0, .9f, light * .75f, 74);
        var land = new Terrain((x, z) => 0, new(.1f, .5f, 1));
        var pictureScene = new PictureScene(land, models) { HasColdFires = isCold };
        furnish(pictureScene);
        pictureScene.Figure("pc_melee", "idle", 0, 1, 11.8f);
        pictureScene.Figure("pc_magic_f", "idle", .5f, 2.6f, 12.6f, -8);
        pictureScene.Figure("pc_range_f", "idle", .8f, -.7f, 13, 8);
        pictureScene.CastShadows();
        var painting = new Painting(air, 540, 2.4f);
        painting.Land(land, (x, z, height) => Pavement.At(x, z, 1.6f, 1.6f) * stone, light * .35f, shade, pictureScene: pictureScene);
        painting.Brush(2);
        pictureScene.Draw(painting);
        painting.Settle();
        painting.Frame(.35f);
        return painting;
    }
}
