/*
 * Composes a coast scene from a flat quay in front, open water on the left and a town that climbs
 * a hill on the right. Shore gives the x of the coast at each depth; both the terrain and the rows
 * of houses are derived from it. The water level of 0 goes to the scene and to the land drawing
 * and has to be the same in both. Reflections and birds are added last, on the canvas.
 */
using System.Numerics;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;

namespace Builder.Art.Scenery;

/// <summary>A harbour in the evening sun, with ships, a lighthouse and a town on its hill.</summary>
static class TradersHarbour
{
    public static Painting Paint(SceneModels models)
    {
        var air = new Air(Tones("#FFE3A0", "#FFCB88", "#E8B494", "#A8A8B8", "#6E96BC", "#467CAC"), Sun: new(.34f, .44f), SunColor: Tone("#FFD890"), SunSize: .013f, Glow: .8f, Haze: Tone("#E8BC98"), Distance: 520)
        {
            Clouds = .5f, CloudLight = Tone("#FFEACC"), CloudShade = Tone("#B49AA8"), Seed = 31,
        };
        // Returns the x of the shoreline at z.
        static float Shore(float z) => 4 + Smooth(20, 50, z) * 8 + z * .06f;
        var land = new Terrain((x, z) =>
        {
            // A positive value is land, a negative one is sea. The ground climbs 2.2 within the
            // first 5 from the shore and 34 more over 90.
            float inland = x - Shore(z), hill = Smooth(0, 90, inland) * 34 + Smooth(0, 5, inland) * 2.2f;
            var mountains = Noise.Ridges(x * .006f, z * .006f, octaves: 6, seed: 5) * 130 * Smooth(420, 900, z) * Smooth(-100, 300, x);
            // Height in metres of the quay, or of the sea floor behind it
            var lowest = z < 19 ? 1.8f : -4;
            // Rises from -4 at sea to 1.8 on land, the height of the quay. The hill only sets in
            // beyond z = 24, so for z below 19 the larger of both values is exactly 1.8 and the
            // quay is level.
            var coast = -4 + Smooth(-2, 1, inland) * 5.8f + hill * Smooth(24, 60, z);
            return MathF.Max(lowest, coast) + mountains;
        }, sun: new(-.5f, .4f, .8f));
        var scene = new PictureScene(land, models, water: 0);
        // The waterline of these models is at y = 3.5.
        foreach (var (model, x, z, turn, size) in ((string, float, float, float, float)[])[("lighthouse", -62, 190, 150, 1), ("ship", -17, 74, 128, .9f), ("ship", -92, 300, 60, 1.1f), ("ship", -4, 190, 210, 1)])
            scene.Put(model, x, z, turn, size, lift: -3.5f * size);
        // The town. Each row of houses leads away from the shore.
        for (var row = 0; row < 7; row++)
            for (var i = 0; i < 9; i++)
            {
                // The depth comes first because the shoreline depends on it. Separate seeds shift
                // depth, x and turn independently, and repeatably, so the rows look irregular but
                // stay the same on each run.
                float z = 44 + row * 13 + Noise.Cell(i, row, seed: 3) * 3, x = Shore(z) + 5 + i * 9 + Noise.Cell(i, row, seed: 4) * 2;
                // Mixes the kinds of houses. Townhouses are the most frequent.
                var house = ((i * 3 + row * 5) % 11) switch { 0 => "inn", 1 or 5 => "shop", 2 or 7 => "cottage", 9 => "tower", _ => "townhouse" };
                // The kind comes from the remainder: i = 2, row = 1 gives 11 % 11 = 0, an inn, and
                // i = 1, row = 0 gives 3, a townhouse. Five of the eleven remainders lead to
                // townhouses.
                scene.Put(house, x, z, turn: 205 + Noise.Cell(i, row, seed: 5) * 30, size: 1.05f);
            }
        scene.Put("hall", 34, 84, turn: 210, size: 1.5f);
        scene.Put("stall", 7.6f, 16, turn: 200);
        scene.Put("stall", 11.4f, 15.4f, turn: 215);
        scene.Put("cart", 5, 17.4f, turn: 60);
        scene.Put("lantern", -1.6f, 17.6f);
        scene.Put("lantern", -9.4f, 17.6f);
        // Barrels and crates on the quay
        foreach (var (model, x, z, size) in ((string, float, float, float)[])[("crate", -3.4f, 16.6f, 1), ("barrel", -4.2f, 17, 1.1f), ("crate", -3.9f, 16.9f, 1), ("crate", -6.6f, 16.4f, 1), ("barrel", 2.6f, 17, 1), ("barrel", 9.4f, 13, 1)])
            scene.Put(model, x, z, turn: x * 50, size);
        // People and goods need a z below 19 to stand on the quay.
        scene.PutFigure("npc_merchant", "idle", time: 0, 6.6f, 14.4f, turn: 240);
        scene.PutFigure("npc_buyer", "idle", time: .3f, 5.4f, 14, turn: 70);
        scene.PutFigure("npc_villager", "idle", time: .6f, -5, 15.6f, turn: 40);
        scene.PutFigure("pc_melee", "idle", time: 0, 2.2f, 12.8f, turn: -24);
        scene.PutFigure("pc_magic_f", "idle", time: .5f, 3.7f, 13.4f, turn: -30);
        scene.PutFigure("pc_range_f", "idle", time: .8f, 0.7f, 13.8f, turn: -18);
        scene.CastShadows();
        // The eye is 2.5 above the quay's 1.8, much as in scenes whose ground is at 0.
        var painting = new Painting(air, horizon: 560, eye: 4.3f);
        painting.DrawLand(land, (x, z, height) =>
        {
            var stones = Tone("#C4AE90") * Pavement.At(x, z, wide: 1.6f, deep: 1.1f);
            // Stone gives way to grass between z = 24 and z = 30, behind the quay.
            return Vector3.Lerp(stones, Vector3.Lerp(Tone("#74863E"), Tone("#B0A056"), .5f + Noise.Layers(x * .1f, z * .1f, octaves: 4)), Smooth(24, 30, z));
        }, sunlight: Tone("#FFD090"), skylight: Tone("#6A7498") * .85f, water: 0, scene);
        painting.Brush(radius: 2);
        scene.Draw(painting);
        painting.CopyToCanvas();
        // Comes before the birds, so they are not mirrored in the water.
        painting.DrawReflections(Tone("#5A7890"), clearness: .8f, waves: 1.3f);
        Airborne.DrawBirds(painting.Canvas, 760, 250, size: 14, count: 12, Hex("#6A5A66"));
        painting.DarkenEdges(.35f);
        return painting;
    }
}
