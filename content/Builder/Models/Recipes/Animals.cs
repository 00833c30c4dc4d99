using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The horse, which players can ride.</summary>
public static class Animals
{
    public static IEnumerable<Recipe> All() =>
    [
        new("ride_horse", Step: 0.016f, Triangles: 9000, Horse),
    ];

    static Figure Horse()
    {
        PartMaterial coat = 0x9A6238, mane = 0x3A2620, leather = 0x5A3422, cloth = 0x8E2F3A, gold = 0xD9AE54;
        var horse = new Beast(new() { Height = 0.92f, HalfLength = 0.46f, Width = 0.15f, Neck = V(0, 0.52f, 0.34f), Tail = V(0, -0.55f, -0.22f), HeadTop = 1.75f }, [BeastClips.Race(0.92f), .. BeastClips.All(0.92f)])
            .Trunk(coat, chest: 0.235f, belly: 0.225f, hips: 0.235f)
            .Neck(coat, from: 0.175f, to: 0.105f, melt: 0.14f)
            .Legs(coat, thigh: 0.112f, shin: 0.055f, mane, foot: 0.078f)
            .Eyes(0.080f, 0.035f, 0.070f, size: 0.030f)
            .TailOf(mane, from: 0.055f, to: 0.035f);
        // The head, with a pale muzzle and a white blaze.
        horse.Add(Cone(horse.AtHead(0, 0.02f, 0.02f), horse.AtHead(0, -0.12f, 0.27f), 0.098f, 0.066f), coat, Beast.Head, melt: 0.05f)
            .Add(Ball(horse.AtHead(0, -0.135f, 0.285f), V(0.066f, 0.060f, 0.062f)), 0xD9B896, Beast.Head, melt: 0.03f)
            .Paint(Cone(horse.AtHead(0, 0.10f, 0.13f), horse.AtHead(0, -0.06f, 0.29f), 0.026f, 0.036f), 0xF2E6D6)
            // The mane, from the neck to the forehead.
            .Add(Tube(0.040f, 0.055f, [.. Enumerable.Range(0, 6).Select(i => Vector3.Lerp(horse[Beast.Head], horse["Neck"], i * 0.17f) + V(0, 0.59f, -0.81f) * (0.125f + 0.012f * i))]), mane, "Neck", melt: 0.05f)
            .Add(Cone(horse.AtHead(0, 0.13f, 0.05f), horse.AtHead(0, 0.09f, -0.09f), 0.040f, 0.044f), mane, Beast.Head, melt: 0.05f)
            .Add(Ball(horse.AtHead(0.01f, 0.12f, 0.10f), V(0.034f, 0.048f, 0.058f)), mane, Beast.Head, melt: 0.04f)
            // The saddle, with its front and its back.
            .Add(Ball(V(0, 1.10f, -0.04f), V(0.205f, 0.085f, 0.20f)), leather, "Body", melt: 0.02f)
            .Add(Ball(V(0, 1.175f, 0.135f), V(0.095f, 0.050f, 0.045f)), leather, "Body", melt: 0.05f)
            .Add(Ball(V(0, 1.185f, -0.22f), V(0.135f, 0.055f, 0.050f)), leather, "Body", melt: 0.05f);
        var blanket = Cone(V(0, 0.935f, 0.18f), V(0, 0.935f, -0.26f), 0.243f).And(Box(V(0, 1.05f, -0.05f), V(0.4f, 0.21f, 0.20f), round: 0.02f));
        horse.Add(blanket, cloth, "Body", melt: 0).Paint(SharpBox(V(0, 0.86f, -0.05f), V(0.4f, 0.024f, 0.3f)).And(blanket.Grow(0.02f)), gold)
            // The girth and the noseband.
            .Add(Ring(V(0, 0.92f, 0.20f), 0.238f, 0.015f).Turn(V(0, 0.92f, 0.20f), 90, 0, 0), leather, "Body", melt: 0)
            .Add(Ring(horse.AtHead(0, -0.075f, 0.20f), 0.080f, 0.011f).Turn(horse.AtHead(0, -0.075f, 0.20f), 62, 0, 0), leather, Beast.Head, melt: 0);
        BothSides((s, _) =>
        {
            // An ear, a nostril, and a stirrup on its strap.
            horse.Add(Cone(horse.AtHead(s * 0.052f, 0.09f, -0.02f), horse.AtHead(s * 0.066f, 0.185f, 0.0f), 0.030f, 0.009f), coat, Beast.Head, melt: 0.02f);
            horse.Paint(Ball(horse.AtHead(s * 0.040f, -0.115f, 0.335f), 0.014f), mane);
            horse.Add(Cone(V(s * 0.225f, 1.03f, 0.02f), V(s * 0.262f, 0.74f, 0.02f), 0.011f), leather, "Body", melt: 0);
            horse.Add(Ring(V(s * 0.265f, 0.70f, 0.02f), 0.045f, 0.011f).Turn(V(s * 0.265f, 0.70f, 0.02f), 90, 0, 0), gold, "Body", melt: 0);
        });
        return horse.Figure;
    }
}
