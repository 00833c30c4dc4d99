/*
 * Builds three indoor scenes that share one rendering routine. Each public method passes Paint
 * three colours, a flag for cold fires and a callback that places models. Paint makes the air and
 * a flat floor, runs the callback, adds the same three adventurers near the viewer, and only then
 * casts shadows and paints. Depth is z, which grows away from the viewer. The caller owns the
 * returned painting and must dispose of it.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;

namespace Builder.Art.Scenery;

/// <summary>Long halls with a light at the end: a crypt, a throne hall and a mine.</summary>
static class Halls
{
    public static Painting Crypt(SceneModels models) => Paint(models, light: Tone("#8C7AD8"), shade: Tone("#3C3470"), stone: Tone("#8A86A4"), isCold: true, scene =>
    {
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
            {
                // Rows stand 8 apart, from z = 14 to z = 54, and side mirrors each row across the
                // middle of the hall.
                float z = 14 + i * 8;
                scene.Put("tomb_wall", side * 9, z + 2, turn: side * -90, size: 1.35f);
                scene.Put("coffin", side * 5.2f, z + 2, turn: side * 90, size: 1.1f);
                scene.Put("brazier_cold", side * 4.6f, z - 2);
                // The fire is separate from its brazier, so both calls must keep the same x and z.
                scene.PutFire(side * 4.6f, z - 2, high: 1, size: .7f);
            }
        scene.PutFigure("monster_skeleton", "idle", time: .4f, -2.6f, 24, turn: 165, size: 1.1f);
        scene.PutFigure("monster_skeleton", "idle", time: .8f, 2.2f, 30, turn: 190, size: 1.1f);
    });

    public static Painting Throne(SceneModels models) => Paint(models, light: Tone("#F0C078"), shade: Tone("#5A3E38"), stone: Tone("#A89A8C"), isCold: false, scene =>
    {
        for (var i = 0; i < 6; i++)
            foreach (var side in (int[])[-1, 1])
            {
                float z = 14 + i * 8;
                scene.Put("pillar", side * 7, z, size: 1.5f);
                scene.Put("statue", side * 9.5f, z + 4, turn: side * -90, size: 1.4f);
                scene.Put("tomb_wall", side * 13, z + 2, turn: side * -90, size: 1.5f);
                scene.Put("brazier", side * 4.8f, z + 3);
                scene.PutFire(side * 4.8f, z + 3, high: 1, size: .7f);
            }
        // Lays 14 pieces from z = 9 to about 51.9, which ends the carpet just before the throne at
        // 56.
        for (float z = 9; z < 52; z += 3.3f)
            scene.Put("carpet", 0, z, lift: .06f);
        scene.Put("throne", 0, 56, turn: 180, size: 1.7f);
    });

    public static Painting Mines(SceneModels models) => Paint(models, light: Tone("#FF8A3C"), shade: Tone("#4A2A2A"), stone: Tone("#8A6A5E"), isCold: false, scene =>
    {
        // Large rocks in two layers form the walls.
        for (var i = 0; i < 26; i++)
            foreach (var side in (int[])[-1, 1])
            {
                // Integer division puts two successive rocks at one depth: i = 4 and i = 5 both
                // give z = 22. The odd one is 3 further out and 5 higher, which forms the second
                // layer.
                float z = 12 + i / 2 * 5;
                scene.Put("rock_bare", side * (9 + i % 2 * 3), z, turn: i * 70, size: 5 + i % 3, lift: -1 + i % 2 * 5);
            }
        for (var i = 0; i < 9; i++)
        {
            // Alternates the sides: an even i gives -1, an odd i gives 1.
            var side = i % 2 * 2 - 1;
            scene.Put("ore", side * (4.6f + i % 3), 14 + i * 4, turn: i * 60, size: 1.5f);
            scene.Put("lava_seam", side * 3.4f, 12 + i * 5, turn: i * 50, size: 1.3f);
            scene.PutFire(side * 3.4f, 12 + i * 5, high: 0, size: .5f);
        }
        scene.Put("cart", 3.6f, 17, turn: 200);
        scene.PutFigure("monster_golem", "idle", time: 0, -1, 32, turn: 180, size: 1.5f);
    });

    /// <param name="light">Colour of the light at the end of the hall.</param>
    /// <param name="shade">Colour of the light in the shadows.</param>
    /// <param name="stone">Colour of the floor.</param>
    static Painting Paint(SceneModels models, Vector3 light, Vector3 shade, Vector3 stone, bool isCold, Action<PictureScene> furnish)
    {
        Vector3[] skyFromHorizonUp = [light, light * .8f, light * .3f, shade * .4f, shade * .2f];
        var air = new Air(skyFromHorizonUp, Sun: new(.5f, .46f), SunColor: light, SunSize: 0, Glow: .9f, Haze: light * .75f, Distance: 74);
        var land = new Terrain((x, z) => 0, sun: new(.1f, .5f, 1));
        // The flag is set before furnish runs, so it already holds when the callback places fires.
        var scene = new PictureScene(land, models) { HasColdFires = isCold };
        furnish(scene);
        scene.PutFigure("pc_melee", "idle", time: 0, 1, 11.8f);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 2.6f, 12.6f, turn: -8);
        scene.PutFigure("pc_range_f", "idle", time: .8f, -.7f, 13, turn: 8);
        // Must follow the last placed figure, because shadows are cast for what the scene holds by
        // now.
        scene.CastShadows();
        var painting = new Painting(air, horizon: 540, eye: 2.4f);
        painting.DrawLand(land, (x, z, height) => Pavement.At(x, z, wide: 1.6f, deep: 1.6f) * stone, sunlight: light * .35f, skylight: shade, scene: scene);
        // Brushes the land alone, as the models are drawn afterwards.
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        painting.DarkenEdges(.35f);
        return painting;
    }
}
