using System.Numerics;
using static Builder.Art.Scenery.Air;

namespace Builder.Art.Scenery;

/// <summary>Crypt, throne hall and mine: long halls with a light at the end.</summary>
static class Halls
{
    public static Painting Crypt(SceneModels models) => Paint(models, Tone("#8C7AD8"), Tone("#3C3470"), Tone("#8A86A4"), isCold: true, scene =>
    {
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 14 + i * 8;
                scene.Put("tomb_wall", side * 9, z + 2, side * -90, 1.35f);
                scene.Put("coffin", side * 5.2f, z + 2, side * 90, 1.1f);
                scene.Put("brazier_cold", side * 4.6f, z - 2);
                scene.PutFire(side * 4.6f, z - 2, 1, .7f);
            }
        scene.PutFigure("monster_skeleton", "idle", .4f, -2.6f, 24, 165, 1.1f);
        scene.PutFigure("monster_skeleton", "idle", .8f, 2.2f, 30, 190, 1.1f);
    });

    public static Painting Throne(SceneModels models) => Paint(models, Tone("#F0C078"), Tone("#5A3E38"), Tone("#A89A8C"), isCold: false, scene =>
    {
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 14 + i * 8;
                scene.Put("pillar", side * 7, z, 0, 1.5f);
                scene.Put("statue", side * 9.5f, z + 4, side * -90, 1.4f);
                scene.Put("tomb_wall", side * 13, z + 2, side * -90, 1.5f);
                scene.Put("brazier", side * 4.8f, z + 3);
                scene.PutFire(side * 4.8f, z + 3, 1, .7f);
            }
        for (float z = 9; z < 52; z += 3.3f)
            scene.Put("carpet", 0, z, lift: .06f);
        scene.Put("throne", 0, 56, 180, 1.7f);
    });

    public static Painting Mines(SceneModels models) => Paint(models, Tone("#FF8A3C"), Tone("#4A2A2A"), Tone("#8A6A5E"), isCold: false, scene =>
    {
        for (var i = 0; i < 26; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 12 + i / 2 * 5;
                scene.Put("rock_bare", side * (9 + i % 2 * 3), z, i * 70, 5 + i % 3, -1 + i % 2 * 5);
            }
        for (var i = 0; i < 9; i++)
        {
            var side = i % 2 * 2 - 1;
            scene.Put("ore", side * (4.6f + i % 3), 14 + i * 4, i * 60, 1.5f);
            scene.Put("lava_seam", side * 3.4f, 12 + i * 5, i * 50, 1.3f);
            scene.PutFire(side * 3.4f, 12 + i * 5, 0, .5f);
        }
        scene.Put("cart", 3.6f, 17, 200);
        scene.PutFigure("monster_golem", "idle", 0, -1, 32, 180, 1.5f);
    });

    static Painting Paint(SceneModels models, Vector3 light, Vector3 shade, Vector3 stone, bool isCold, Action<PictureScene> furnish)
    {
        var air = new Air([light, light * .8f, light * .3f, shade * .4f, shade * .2f], Sun: new(.5f, .46f), SunColor: light, SunSize: 0, Glow: .9f, Haze: light * .75f, Distance: 74);
        var land = new Terrain((x, z) => 0, new(.1f, .5f, 1));
        var scene = new PictureScene(land, models) { HasColdFires = isCold };
        furnish(scene);
        scene.PutFigure("pc_melee", "idle", 0, 1, 11.8f);
        scene.PutFigure("pc_magic_f", "idle", .5f, 2.6f, 12.6f, -8);
        scene.PutFigure("pc_range_f", "idle", .8f, -.7f, 13, 8);
        scene.CastShadows();
        var painting = new Painting(air, horizon: 540, eye: 2.4f);
        painting.DrawLand(land, (x, z, height) => Pavement.At(x, z, 1.6f, 1.6f) * stone, sunlight: light * .35f, skylight: shade, scene: scene);
        painting.Brush(2);
        scene.Draw(painting);
        painting.Settle();
        painting.DarkenEdges(.35f);
        return painting;
    }
}
