using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Giant landmarks: two old trees and a statue.</summary>
public static class Wonders
{
    static readonly PartMaterial Old = 0x9C9AA6, Moss = 0x6C9150, Gold = 0xE6B450;
    static readonly PartMaterial Star = new PartMaterial(new(1f, 0.88f, 0.52f)).Glow();

    public static IEnumerable<Recipe> All() =>
    [
        new("tree_blossom", Step: 0.40f, Triangles: 8000, () => Figure.Of(to => Giant(to, 0x7A5648, [0xE98FB0, 0xF2AEC2, 0xF9CFD2]))) { IsRound = true },
        new("tree_elder", 0.40f, 8400, () => Figure.Of(Elder)) { IsRound = true },
        new("star_keeper", 0.20f, 5200, () => Figure.Of(Keeper)),
    ];

    /// <summary>A tree, about 30 m high. Leaves lower than 14 m would often block the camera's view.</summary>
    /// <param name="leaves">colours of the lower, middle and upper crowns</param>
    static void Giant(SdfModel to, PartMaterial bark, PartMaterial[] leaves)
    {
        to.Add(Tube(2.3f, 1.5f, V(0, -1.5f, 0), V(0.7f, 4, 0.4f), V(-0.5f, 9, -0.3f), V(0.2f, 15, 0)), bark, melt: 0.8f);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + i % 3 * 0.2f);
            var far = 6 + i % 3 * 1.3f;
            to.Add(Tube(1.15f, 0.4f, V(sin * 1.1f, 3.6f, cos * 1.1f), V(sin * 3, 1, cos * 3), V(sin * far, -0.7f, cos * far)), bark, melt: 0.7f);
        }
        // The branches, each with a crown.
        foreach (var (turn, far, high, wide, tone) in (ReadOnlySpan<(float, float, float, float, int)>)
            [(12, 13, 16, 4.8f, 0), (70, 14.5f, 17, 5.2f, 0), (128, 13.5f, 15.8f, 4.6f, 0), (188, 14, 16.8f, 5, 0), (246, 14.5f, 16, 5.2f, 0), (305, 13, 17.2f, 4.8f, 0),
            (40, 8.5f, 20.5f, 5.6f, 1), (115, 9, 21, 5.4f, 1), (190, 8.5f, 20.2f, 5.6f, 1), (265, 9, 21.2f, 5.6f, 1), (335, 8, 20.6f, 5.2f, 1), (20, 2.5f, 25, 6, 2), (200, 3, 24.4f, 5.6f, 2)])
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            var crown = V(sin * far, high, cos * far);
            to.Add(Tube(1.1f, 0.35f, V(0, 9 + tone * 2.5f, 0), V(sin * far * 0.5f, high * 0.74f, cos * far * 0.5f), crown), bark, melt: 0.9f);
            // Each crown is flat below, and consists of four balls above, like a cloud.
            var floor = SharpBox(V(crown.X, crown.Y + wide - wide * 0.28f, crown.Z), V(wide * 2, wide, wide * 2));
            for (var i = 0; i < 4; i++)
            {
                // turn needs no conversion to radians: the angles only have to vary.
                var (aside, ahead) = MathF.SinCos(turn + i * 2.1f);
                var heap = crown + (i == 0 ? Vector3.Zero : V(aside * wide * 0.62f, -wide * 0.08f, ahead * wide * 0.62f));
                to.Add(Ball(heap, V(1, 0.78f, 1) * wide * (i == 0 ? 0.78f : 0.56f)).And(floor), leaves[tone] * (i % 2 == 0 ? 1 : 0.95f), melt: 0.5f);
            }
        }
    }

    /// <summary>A dark giant tree with hanging lights.</summary>
    static void Elder(SdfModel to)
    {
        Giant(to, 0x5C4A3C, [0x3F7A5C, 0x55905A, 0x86AE58]);
        for (var i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // The lights hang in a spiral around the trunk.
            var far = 6.5f + i * 0.62f % 8;
            var high = 11.6f + 2 * (i * 0.618f % 1);
            to.Add(Cone(V(sin * far, high, cos * far), V(sin * far, high + 5, cos * far), 0.09f), 0x4A3C32, melt: 0);
            to.Add(Ball(V(sin * far, high, cos * far), V(0.5f, 0.7f, 0.5f)), Star, melt: 0);
        }
    }

    /// <summary>The statue of a hooded giant, 18 m high, with a star in his hands.</summary>
    static void Keeper(SdfModel to)
    {
        static float Folds(Vector3 p, float count) => MathF.Cos(MathF.Atan2(p.X, p.Z) * count);
        // The base, the robe and the shoulders.
        to.Add(Drum(V(0, -3, 0), height: 3.6f, bottomRadius: 6.2f, topRadius: 5.4f, round: 0.3f), Old * 0.8f, melt: 0);
        to.Add(Drum(V(0, 0.4f, 0), 9.4f, 4.3f, 2.3f, round: 0.2f).Ripple(0.3f, p => 0.22f * Folds(p, 11) * Math.Clamp((9 - p.Y) / 6, 0, 1)), Old, melt: 0.3f);
        to.Add(Ball(V(0, 10.2f, -0.2f), V(3.3f, 2.6f, 2.2f)), Old, melt: 0.8f);
        // A pointed hood, with a dark face below it.
        to.Add(Ball(V(0, 13.2f, 0), V(1.65f, 2, 1.7f)).Melt(Cone(V(0, 14.2f, -0.4f), V(0, 15.6f, -1), 0.9f, 0.25f), 0.8f).Cut(Ball(V(0, 12.9f, 1.7f), V(1.05f, 1.5f, 1.2f))), Old * 1.08f, melt: 0.3f);
        to.Add(Ball(V(0, 12.8f, 0.35f), V(0.95f, 1.25f, 0.85f)), Old * 0.62f, melt: 0);
        BothSides((s, _) =>
        {
            // An arm.
            to.Add(Tube(1.25f, 1, V(s * 2.6f, 10.8f, 0), V(s * 3.3f, 8.2f, 1.4f), V(s * 1.5f, 7.4f, 3.6f)), Old * 1.05f, melt: 0.4f);
            // A long sleeve that hangs from the arm.
            to.Add(Cone(V(s * 2.9f, 7.9f, 1.9f), V(s * 2.7f, 4.2f, 2.2f), 1.1f, 0.55f), Old * 1.05f, melt: 0.8f);
            // A hand, and moss on the shoulder.
            to.Add(Ball(V(s * 0.95f, 7.2f, 4.1f), V(0.8f, 0.5f, 0.7f)), Old * 1.2f, melt: 0.1f);
            to.Paint(Ball(V(s * 3, 11.9f, -0.4f), V(1.6f, 0.7f, 1.8f)), Moss);
        });
        var star = V(0, 9.3f, 4.3f);
        for (var i = 0; i < 5; i++)
        {
            to.Add(Cone(star, star + V(0, 2.1f, 0), 0.72f, 0.08f).Turn(star, 0, 0, i * 72), Star, melt: 0.1f);
        }
        // The rays around the statue's head.
        var crown = V(0, 13.4f, -1.1f);
        to.Add(Ring(crown, 2.9f, 0.2f).Turn(crown, 90, 0, 0), Gold, melt: 0);
        for (var i = -4; i <= 4; i++)
        {
            to.Add(Cone(crown + V(0, 2.9f, 0), crown + V(0, i % 2 == 0 ? 4.7f : 3.9f, 0), 0.28f, 0.06f).Turn(crown, 0, 0, i * 27), Gold, melt: 0);
        }
        to.Paint(Drum(V(0, -1, 0), 1.9f, 7, 7).Ripple(0.6f, p => 0.5f * Folds(p, 5)), Moss);
    }
}
