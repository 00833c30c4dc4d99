/*
 * Builds landmarks out of simple solids. `All` lists the recipes, and each recipe holds a function
 * that makes its figure only when it is called. `Figure.Of` takes a method such as `Windmill` or
 * `Cave`, which adds solids with their materials to an `SdfModel` and in some cases paints regions
 * of the surface. `Ruin` serves three recipes that differ only in the cover and its depth.
 */
using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Landmarks that players can walk up to, such as a windmill, a ruin or a cave.</summary>
public static class Landmarks
{
    static readonly PartMaterial Rock = 0x94918A, Moss = 0x6C9150, Snow = 0xEEF4FA;

    public static IEnumerable<Recipe> All() =>
    [
        new("windmill", Step: 0.09f, Triangles: 1600, () => Figure.Of(Windmill)) { KeepsFlatFaces = true },
        new("menhir", 0.07f, 600, () => Figure.Of(Menhir)),
        new("ruin", 0.09f, 2200, () => Figure.Of(to => Ruin(to, Moss))),
        new("ruin_burnt", 0.09f, 2200, () => Figure.Of(to => Ruin(to, 0x3E3436))),
        new("ruin_snow", 0.09f, 2200, () => Figure.Of(to => Ruin(to, Snow, 0.30f))),
        new("cave", 0.15f, 1800, () => Figure.Of(Cave)),
        new("tree_dead", 0.055f, 900, () => Figure.Of(DeadTree)),
    ];

    /// <summary>
    /// Both sines lie between -1 and 1, so the offset never exceeds `depth` either way. `Ripple`
    /// gets that same bound as its first argument, so the two must change together.
    /// </summary>
    static Shape Weathered(Shape shape, float depth) =>
        shape.Ripple(depth, p => depth * MathF.Sin(p.X * 1.7f + p.Y) * MathF.Sin(p.Y * 1.9f + p.Z * 1.3f));

    static void Windmill(SdfModel to)
    {
        // The drums overlap so that no gap shows: the stone base reaches 1.4 where the plaster
        // starts at 1, and the plaster reaches 7.6 where the roof starts at 7.4.
        to.Add(Drum(V(0, -1, 0), height: 2.4f, bottomRadius: 2.85f, topRadius: 2.6f), Stone);
        to.Add(Drum(V(0, 1, 0), 6.6f, 2.5f, 1.7f), Plaster);
        to.Add(Ring(V(0, 4.2f, 0), 2.12f, 0.14f), Timber);
        to.Add(Drum(V(0, 7.4f, 0), 2.6f, 2.2f, 0.1f, round: 0.05f), Tile);
        Door(to, V(0, 0.2f, 2.7f), half: 0.55f, high: 1.9f);
        Window(to, V(0, 5.2f, 2), facesX: false);
        // The axle and the four sails.
        var hub = V(0, 7.6f, 2.8f);
        to.Add(Cone(hub with { Z = 1 }, hub, 0.32f), Timber);
        for (var i = 0; i < 4; i++)
        {
            to.Add(Cone(hub, hub + V(0, 5.2f, 0), 0.13f, 0.1f).Turn(hub, 0, 0, 35 + i * 90), Timber);
            to.Add(Box(hub + V(0.65f, 3.2f, 0), V(0.6f, 1.9f, 0.09f), round: 0.03f).Turn(hub, 0, 0, 35 + i * 90), 0xF4EEDC);
        }
    }

    static void Menhir(SdfModel to)
    {
        to.Add(Weathered(Box(V(0, 1.6f, 0), V(0.7f, 2.1f, 0.45f), round: 0.35f), 0.1f).Turn(Vector3.Zero, 3, 0, 4), Rock);
        to.Paint(Ball(V(0.4f, 0, 0), V(1.2f, 0.9f, 1)), Moss);
        to.Paint(Ring(V(0, 2.3f, 0), 0.33f, 0.08f).Turn(V(0, 2.3f, 0), 90, 0, 0).Move(V(-0.12f, 0, 0.56f)).Grow(0.03f), new PartMaterial(new(0.5f, 0.9f, 1f)).Glow());
    }

    /// <summary>A broken wall with an arch that still stands.</summary>
    /// <param name="cover">moss, soot or snow on top of the wall</param>
    static void Ruin(SdfModel to, PartMaterial cover, float deep = 0.14f)
    {
        var arch = Cone(V(0, 0, 0), V(0, 2.5f, 0), 1.5f);
        // `i % 2` keeps the sign of `i`, so odd columns lose 0.3 on the -x side and gain 0.3 on
        // the +x side: -3 gives a height of 2.5, and 3 gives 3.9.
        for (var i = -4; i <= 4; i++)
        {
            // The wall is highest above the arch, and lower towards -x than towards +x.
            var high = 5.4f - Math.Max(0, Math.Abs(i) - 1) * (i < 0 ? 1.3f : 0.9f) + i % 2 * 0.3f;
            to.Add(Box(V(i * 0.9f, high / 2 - 0.5f, 0), V(0.47f, high / 2 + 0.5f, 0.5f), round: 0.04f).Cut(arch), Stone);
            to.Add(Ball(V(i * 0.9f, high, 0), V(0.42f, deep, 0.5f)), cover);
        }
        // Cutting `arch` out of its own grown copy leaves a band 0.35 thick. The box limits its
        // depth to 0.62, so it stands out 0.12 from the wall.
        to.Add(arch.Grow(0.35f).And(SharpBox(V(0, 2, 0), V(3, 2.6f, 0.62f))).Cut(arch), Stone * 0.84f);
        BothSides((s, _) => to.Add(Box(V(s * 3, -0.2f, s * 1.4f), V(0.5f, 0.72f, 0.35f), round: 0.06f).Turn(V(s * 3, 0, s * 1.4f), 8, 30, 0), Stone));
    }

    static void Cave(SdfModel to)
    {
        var mouth = Ball(V(0, 0.4f, 3.2f), V(2.2f, 3, 3));
        var rocks = Join(Box(V(0, 2, -0.5f), V(4, 3.4f, 3.4f), round: 1.6f), Box(V(-4, 0.8f, 0.8f), V(2, 2.4f, 2.2f), round: 1), Box(V(4.2f, 0.4f, 0.6f), V(2, 2.2f, 2.4f), round: 1));
        to.Add(Weathered(rocks, 0.35f).Cut(mouth), Rock);
        // The cut leaves rock lying right on the surface of `mouth`, so the shape is grown by 0.2
        // to take it in. The box ends at z 2.1, which keeps the dark colour off the outer rim.
        to.Paint(mouth.Grow(0.2f).And(SharpBox(V(0, 1, 0.4f), V(4, 4, 1.7f))), 0x17151A);
        to.Paint(Ball(V(0, 6, -0.5f), V(5, 1.3f, 4.5f)), Moss);
    }

    static void DeadTree(SdfModel to)
    {
        PartMaterial bark = 0x54463C;
        to.Add(Tube(0.42f, 0.06f, V(0, -0.4f, 0), V(0.1f, 1.6f, 0), V(-0.25f, 3, 0.1f), V(0.15f, 4.2f, 0), V(0, 5.2f, -0.2f)), bark);
        Plants.Roots(to, bark, radius: 0.38f, count: 6);
        for (var i = 0; i < 5; i++)
        {
            var low = 1.8f + i * 0.5f;
            var far = 1.9f - i * 0.22f;
            // Steps of 140 degrees put the branches at 0, 140, 280, 60 and 200, so no two point
            // the same way. `far` shrinks from 1.9 to 1.02 towards the top.
            to.Add(Tube(0.17f, 0.055f, V(0, low, 0), V(0, low + 0.4f, far * 0.6f), V(0.3f, low + 0.6f, far), V(0.2f, low + 1.4f, far * 1.15f)).Turn(Vector3.Zero, 0, i * 140, 0), bark, melt: 0.15f);
        }
    }
}
