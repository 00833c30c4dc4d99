using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Decoration of stone floors. The top of a mosaic's image points to +z.</summary>
public static class Floors
{
    static readonly PartMaterial Gold = 0xC2913F, Pale = 0xD6C7A2, Red = 0x8A3A32, Blue = 0x40597E, Slate = 0x4C505C, Joint = 0x4A4034;

    /// <summary><c>Thick</c>: half the height of a stone; feet would sink into thicker ones. <c>Layer</c>: height between overlapping stones. Both in metres.</summary>
    const float Thick = 0.012f, Layer = 0.004f;

    // A small Step keeps every part visible at the coarsest level of detail.
    public static IEnumerable<Recipe> All() =>
    [
        new("star_floor", Step: 0.015f, Triangles: 60, () => Figure.Of(Star)) { KeepsFlatFaces = true },
        new("crown_floor", 0.015f, 60, () => Figure.Of(Crown)) { KeepsFlatFaces = true },
        new("fallen_pillar", 0.035f, 300, () => Figure.Of(FallenPillar)) { KeepsFlatFaces = true },
        new("coins", 0.01f, 60, () => Figure.Of(Coins)) { KeepsFlatFaces = true },
        new("gouges", 0.015f, 60, () => Figure.Of(Gouges)) { KeepsFlatFaces = true },
    ];

    /// <summary>A star of eight rays within two rings of stones, 12 m wide.</summary>
    static void Star(SdfModel to)
    {
        Circle(to, count: 40, radius: 5.65f, half: 0.34f, gap: 0, Blue, Blue, Pale);
        Circle(to, 32, 4.85f, 0.2f, gap: 0, Gold);
        for (var i = 0; i < 8; i++)
        {
            // The long rays lie over the inner ends of the short ones.
            var (reach, material, over) = i % 2 == 0 ? (4.5f, Gold, Layer * 3) : (3.3f, Red, 0);
            Ray(to, V(0, over, 0), turn: i * 45, half: 1.05f, reach, material);
            Ray(to, V(0, over + Layer, 0), i * 45, 0.42f, reach * 0.86f, i % 2 == 0 ? Pale : Red * 1.3f);
            Joints(to, V(0, over + Layer * 2, 0), turn: i * 45, half: 1.05f, reach, from: 1.5f);
        }
        to.Add(Coin(V(0, -Thick, 0), height: Thick * 2 + Layer * 6, radius: 1.5f), Blue, melt: 0);
        to.Add(Coin(V(0, -Thick, 0), height: Thick * 2 + Layer * 7, radius: 0.8f), Pale, melt: 0);
    }

    /// <summary>A crown, the sign of the old kings, in an 8 m wide ring with missing stones.</summary>
    static void Crown(SdfModel to)
    {
        Circle(to, count: 34, radius: 3.7f, half: 0.3f, gap: 9, Slate, Slate, Gold * 0.8f, Slate, Slate * 1.2f);
        // The crown's lower band: a row of gold stones below a row of red ones.
        for (var i = 0; i < 7; i++)
        {
            to.Add(SharpBox(V(-1.65f + i * 0.55f, 0, -1.55f), V(0.255f, Thick, 0.28f)), Gold * (0.88f + i * 3 % 5 * 0.05f), melt: 0);
            to.Add(SharpBox(V(-1.65f + i * 0.55f, 0, -1.08f), V(0.255f, Thick, 0.13f)), Red * (0.9f + i * 2 % 5 * 0.06f), melt: 0);
        }
        // The five points of the crown, each with a round stone at its tip.
        for (var i = -2; i <= 2; i++)
        {
            var high = 2.9f - Math.Abs(i) % 2 * 1.1f - Math.Abs(i) * 0.15f;
            var lean = MathF.Sin(i * 6 * MathF.PI / 180);
            var foot = V(i * 0.76f, 0, -0.87f);
            Ray(to, foot, turn: i * 6, half: 0.36f, high, Gold * (0.95f + i % 2 * 0.06f));
            Joints(to, foot + V(0, Layer, 0), turn: i * 6, half: 0.36f, high, from: 0.5f);
            to.Add(Coin(foot + V(high * lean, -Thick, high + 0.16f), height: Thick * 2, radius: 0.16f), Red * 1.1f, melt: 0);
        }
    }

    /// <summary>Adds a ring of stones, whose materials alternate.</summary>
    /// <param name="gap">one stone is missing in each group of this size; 0 makes a complete ring</param>
    static void Circle(SdfModel to, int count, float radius, float half, int gap, params PartMaterial[] materials)
    {
        for (var i = 0; i < count; i++)
        {
            var isMissing = gap > 0 && i % gap == gap / 2;
            if (isMissing)
                continue;
            var stone = SharpBox(V(0, 0, radius), V(MathF.Tan(MathF.PI / count) * (radius - half) * 0.95f, Thick, half));
            to.Add(stone.Turn(Vector3.Zero, 0, i * 360f / count, 0), materials[i % materials.Length] * (0.88f + i * 7 % 5 * 0.05f), melt: 0);
        }
    }

    /// <summary>Adds a flat triangle that points away from <paramref name="foot"/>, the middle of its base.</summary>
    static void Ray(SdfModel to, Vector3 foot, float turn, float half, float reach, PartMaterial material) =>
        to.Add(Wedge(foot, halfX: half, rise: reach, halfZ: Thick).Turn(foot, 90, turn, 0), material, melt: 0);

    /// <summary>Adds dark lines across a triangle made by <see cref="Ray"/>, so that it looks like several stones.</summary>
    /// <param name="from">distance in metres between <paramref name="foot"/> and the first line</param>
    static void Joints(SdfModel to, Vector3 foot, float turn, float half, float reach, float from)
    {
        for (var away = from; away < reach * 0.85f; away += 0.62f)
        {
            to.Add(SharpBox(V(foot.X, foot.Y, foot.Z + away), V(half * (1 - away / reach), Thick, 0.02f)).Turn(foot, 0, turn, 0), Joint, melt: 0);
        }
    }

    /// <summary>A pillar that lies along z, broken into four pieces, with its capital beside it.</summary>
    static void FallenPillar(SdfModel to)
    {
        PartMaterial stone = 0xA89E8C;
        foreach (var (x, z, half, turn) in (ReadOnlySpan<(float, float, float, float)>)[(0, -1.9f, 0.75f, 3), (0.14f, -0.2f, 0.62f, -7), (-0.1f, 1.35f, 0.6f, 12), (0.5f, 2.75f, 0.4f, 48)])
        {
            var at = V(x, 0.3f, z);
            to.Add(Log(at, halfLength: half, radius: 0.46f).Turn(at, 0, turn, turn * 3), stone * (1 - turn * 0.003f), melt: 0);
        }
        var capital = V(-0.75f, 0.3f, 2.9f);
        to.Add(Box(capital, V(0.66f, 0.13f, 0.66f)).Turn(capital, 38, 20, 24), stone * 0.8f, melt: 0);
        // Rubble.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0.95f, -0.7f, 0.17f), (-0.85f, 0.4f, 0.13f), (0.9f, 1.5f, 0.11f), (-0.75f, -1.5f, 0.15f)])
        {
            var at = V(x, size * 0.4f, z);
            to.Add(Ball(at, size), stone * 0.9f, melt: 0);
        }
    }

    /// <summary>Scattered gold coins, which lie closer together towards +z.</summary>
    static void Coins(SdfModel to)
    {
        const float GoldenAngle = 2.39996f; // spreads the coins evenly
        for (var i = 0; i < 26; i++)
        {
            var turn = i * GoldenAngle;
            var away = MathF.Sqrt((i + 0.5f) / 26);
            var at = V(MathF.Sin(turn) * away * 1.7f, 0.004f, MathF.Cos(turn) * away * 1.3f + (1 - away) * 0.5f);
            to.Add(Coin(at, height: 0.024f, radius: 0.13f).Turn(at, 7 * MathF.Sin(i * 3.1f), 0, 7 * MathF.Cos(i * 5.3f)), i % 3 == 0 ? 0xF6D57A : 0xE3B24A, melt: 0);
        }
    }

    /// <summary>The marks of four claws in stone, about 2 m long.</summary>
    static void Gouges(SdfModel to)
    {
        for (var i = 0; i < 4; i++)
        {
            var reach = 1 - MathF.Abs(i - 1.4f) * 0.18f;
            var at = V(-0.45f + i * 0.3f, -0.01f, 0.1f * i);
            Ray(to, at, turn: i * 4 - 6, half: 0.034f, reach * 1.35f, 0x2E2826);
            Ray(to, at, i * 4 + 174, 0.034f, reach, 0x2E2826);
        }
    }
}
