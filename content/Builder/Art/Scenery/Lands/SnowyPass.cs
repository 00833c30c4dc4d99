/*
 * Composes a valley scene whose terrain, plants and ground colours all follow one winding path.
 * Way gives the middle of that path for each depth, and distances from it decide where banks and
 * mountains rise, where trees and rocks may stand and where the snow is trodden. Changing Way
 * therefore moves all of these, but not the figures and buildings, which have fixed positions.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>A snowy mountain pass with a broken viaduct, in the last sun.</summary>
static class SnowyPass
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFD9B0", "#F2BFA8", "#B4A8C8", "#7690C4", "#46689E", "#2E4A7C"), Sun: new(.62f, .4f), SunColor: Tone("#FFD8A8"), SunSize: 0, Glow: .7f, Haze: Tone("#A6B4D6"), Distance: 420)
        {
            Clouds = .44f, CloudLight = Tone("#FFE0C8"), CloudShade = Tone("#8C98C0"), Seed = 52,
        };
        // Returns the x of the path's middle at z.
        static float Way(float z) => 1 + MathF.Sin(z * .05f) * 5 * Smooth(14, 60, z);
        var land = new Terrain((x, z) =>
        {
            var beside = MathF.Abs(x - Way(z));
            // The factors multiply, so there are no mountains nearer than z = 40 or within 40 of
            // the path, however far away it is.
            var mountains = Noise.Ridges(x * .0065f, z * .0065f, octaves: 8, seed: 14) * 230 * Smooth(40, 260, beside) * Smooth(40, 200, z);
            var bumps = Noise.Layers(x * .07f, z * .07f, octaves: 4, seed: 3) * 1.6f * Smooth(2, 12, beside);
            // The path first falls and then rises between its banks.
            float banks = Smooth(4, 30, beside) * 5, fall = Smooth(16, 110, z) * 3, rise = Smooth(90, 400, z) * 30;
            // In the middle of the path only fall and rise count. The height drops towards -3 and
            // from z = 400 on it is -3 + 30 = 27.
            return mountains + banks - fall + rise + bumps;
        }, sun: new(.3f, .36f, .8f));
        var scene = new PictureScene(land, models);
        scene.Put("broken_viaduct", 6, 120, turn: 14, lift: 2);
        scene.Put("ruin_snow", -13, 36, turn: -24, size: 1.3f);
        scene.PutFigure("boss_frostmane", "idle", time: 0, -3.4f, 17, turn: 150, size: 1.7f);
        scene.PutFigure("monster_wolf", "idle", time: .5f, -5.4f, 19, turn: 140, size: 1.3f);
        scene.PutFigure("pc_melee", "idle", time: 0, 2.1f, 12.8f, turn: -14);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 3.8f, 13.6f, turn: -20);
        scene.PutFigure("pc_sword", "idle", time: .8f, .6f, 14, turn: -12);
        scene.PutFigure("pc_range_f", "idle", time: .2f, 5.1f, 13, turn: -24);
        // Trees keep 10 away from the path and need fairly level ground, which is read from the
        // finished terrain.
        scene.Scatter(seed: 5, count: 500, nearest: 24, farthest: 260, size: (1, 1.7f), (x, z) => MathF.Abs(x - Way(z)) > 10 && land.Flatness(x, z) > .7f ? .6f : 0, "tree_pine_snow");
        scene.Scatter(seed: 6, count: 70, nearest: 7, farthest: 50, size: (.8f, 2), (x, z) => MathF.Abs(x - Way(z)) > 3 ? .8f : 0, "rock_large_snow", "rock_small_snow", "rock_small_snow");
        scene.CastShadows();
        var painting = new Painting(air, horizon: 540, eye: 2.5f);
        // The limits 2.2 and 1.2 are in falling order, so the gray is strongest near the path's
        // middle and gone beyond 2.2. The factor .8 leaves some white in it.
        painting.DrawLand(land, (x, z, height) =>
        {
            // The snow is gray on the path, and steep slopes are rock.
            var snow = Vector3.Lerp(Tone("#F4F6FC"), Tone("#D2D6E4"), Smooth(2.2f, 1.2f, MathF.Abs(x - Way(z)) + Noise.Layers(x * .9f, z * .9f, octaves: 3)) * .8f);
            // Samples the noise by height instead of depth, so that the pattern also varies up a
            // steep face.
            var rock = Vector3.Lerp(Tone("#5A5E74"), Tone("#8A8694"), .5f + Noise.Layers(x * .2f, height * .2f, octaves: 4));
            // Steepness chooses the surface: a flatness of .9 gives .1 and stays snow, .4 gives .6
            // and is rock. Noise shifts the border between them.
            return Vector3.Lerp(snow, rock, Smooth(.34f, .52f, 1 - land.Flatness(x, z) + Noise.Layers(x * .09f, z * .09f, octaves: 4, seed: 5) * .16f));
        }, sunlight: Tone("#FFC48C") * .85f, skylight: Tone("#6A84BC") * .8f, scene: scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        // Scatters white flecks over the whole canvas, in front of land and models alike.
        Airborne.DrawSparks(painting.Canvas, 0, 0, Painting.Width, Painting.Height, count: 160, size: 1.8f, Hex("#FFFFFF"), seed: 44);
        painting.DarkenEdges(.35f);
        return painting;
    }
}
