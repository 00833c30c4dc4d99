using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>What tombs, lairs and arenas are built from. Walls run along x and face z.</summary>
public static class Vaults
{
    private static readonly Tone Grey = 0x8E9098, Dark = 0x666974, Gold = 0xD9AE54, Bone = 0xE2D9C2;
    private static readonly Tone Flame = new Tone(new(1f, 0.62f, 0.18f)).Glow();

    public static IEnumerable<Recipe> All() =>
    [
        new("tomb_wall", 0.08f, 1000, () => Figure.Of(Wall)) { IsJoined = true },
        new("tomb_corner", 0.08f, 400, () => Figure.Of(Corner)),
        new("torch", 0.03f, 400, () => Figure.Of(Torch)),
        new("coffin", 0.035f, 700, () => Figure.Of(Coffin)) { IsJoined = true },
        new("statue", 0.05f, 2000, () => Figure.Of(Statue)) { IsJoined = true },
        new("carpet", 0.035f, 700, () => Figure.Of(Carpet)),
        new("throne", 0.06f, 700, () => Figure.Of(Throne)) { IsJoined = true },
        new("dais_steps", 0.03f, 240, () => Figure.Of(DaisSteps)) { IsJoined = true },
        new("bones", 0.022f, 600, () => Figure.Of(Bones)),
        new("ribs", 0.08f, 2200, () => Figure.Of(Ribs)),
        new("spikes", 0.08f, 700, () => Figure.Of(Spikes)),
        new("stands", 0.09f, 150, () => Figure.Of(Stands)) { IsJoined = true },
    ];

    /// <summary>6 m of masonry with a niche in which an urn stands.</summary>
    private static void Wall(Sculpture to)
    {
        var niche = Cone(V(0, 0.8f, 0.5f), V(0, 3.2f, 0.5f), 1).And(Plate(0, 3.1f, 0.5f, 2, 2, 0.6f));
        to.Add(Plate(0, 3.4f, -0.4f, 3, 3.9f, 0.8f).Cut(niche), Grey);
        to.Add(niche.Grow(0.3f).And(Plate(0, 3, 0.3f, 2, 3, 0.28f)).Cut(niche.Move(V(0, 0, 0.2f))), Dark);
        to.Paint(niche.Grow(0.05f).And(Plate(0, 3, -0.1f, 2, 3, 0.2f)), 0x33353F);
        foreach (var y in (float[])[0.2f, 5.4f, 7.2f])
        {
            to.Add(Plate(0, y, -0.3f, 3, 0.3f, 0.95f), Dark);
        }
        Person.Both((s, _) => to.Add(Plate(s * 2.75f, 3.4f, 0.4f, 0.3f, 3.7f, 0.32f), Grey * 1.12f));
        for (var i = 0; i < 8; i++)
        {
            to.Add(Plate((i % 2 * 2 - 1) * (1.75f + i % 3 * 0.1f), 1 + i * 0.53f, 0.4f, 0.36f, 0.19f, 0.11f), Grey * (i % 3 == 0 ? 0.85f : 1.12f));
        }
        to.Add(Ball(V(0, 1.6f, 0.2f), V(0.38f, 0.5f, 0.34f)).Melt(Drum(V(0, 2, 0.2f), 0.35f, 0.16f, 0.26f), 0.1f), 0xB08A52);
    }

    private static void Corner(Sculpture to)
    {
        to.Add(Plate(0, 3.6f, 0, 0.9f, 4.1f, 0.9f), Grey * 1.12f);
        foreach (var y in (float[])[0.25f, 5.4f, 7.6f])
        {
            to.Add(Plate(0, y, 0, 1.08f, 0.35f, 1.08f), Dark);
        }
    }

    /// <summary>It hangs on the pilaster of a wall that stands in the same place.</summary>
    private static void Torch(Sculpture to)
    {
        to.Add(Tube(0.05f, 0.08f, V(2.75f, 2.3f, 0.7f), V(2.75f, 2.5f, 1), V(2.75f, 3, 1.1f)), 0x3E424C);
        to.Add(Drum(V(2.75f, 2.95f, 1.1f), 0.2f, 0.1f, 0.22f), Gold);
        to.Add(Cone(V(2.75f, 3.3f, 1.1f), V(2.78f, 3.85f, 1.1f), 0.21f, 0.03f), Flame);
    }

    private static void Coffin(Sculpture to)
    {
        to.Add(Plate(0, 0.08f, 0, 0.8f, 0.14f, 1.45f), Dark);
        to.Add(Plate(0, 0.5f, 0, 0.6f, 0.35f, 1.25f), Grey);
        to.Add(Plate(0, 0.9f, 0, 0.7f, 0.09f, 1.35f, 0.04f), Dark);
        to.Add(Ball(V(0, 1.12f, -0.85f), 0.2f), Grey * 1.25f);
        to.Add(Cone(V(0, 0.98f, -0.4f), V(0, 0.98f, 0.95f), 0.33f, 0.17f), Grey * 1.25f);
        to.Add(Cone(V(0, 1.32f, -0.45f), V(0, 1.18f, 0.75f), 0.05f, 0.04f), Gold);
        to.Add(Cone(V(-0.2f, 1.29f, -0.2f), V(0.2f, 1.29f, -0.2f), 0.045f), Gold);
    }

    /// <summary>A king who leans on his sword.</summary>
    private static void Statue(Sculpture to)
    {
        var pale = Grey * 1.3f;
        to.Add(Plate(0, 0.1f, 0, 1.1f, 0.35f, 1.1f), Dark);
        to.Add(Plate(0, 0.8f, 0, 0.88f, 0.45f, 0.88f), Grey);
        to.Add(Drum(V(0, 1.2f, -0.1f), 2.4f, 0.72f, 0.45f).Ripple(0.05f, p => 0.04f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 9)), pale);
        to.Add(Ball(V(0, 3.55f, -0.1f), V(0.62f, 0.55f, 0.42f)), pale, melt: 0.15f);
        to.Add(Ball(V(0, 4.35f, -0.05f), 0.33f), pale);
        to.Add(Cone(V(0, 4.15f, 0.15f), V(0, 3.7f, 0.33f), 0.2f, 0.07f), pale);
        Person.Both((s, _) =>
        {
            to.Add(Ball(V(s * 0.62f, 3.8f, -0.1f), 0.3f), pale);
            to.Add(Tube(0.2f, 0.15f, V(s * 0.65f, 3.7f, -0.1f), V(s * 0.68f, 3.1f, 0.2f), V(s * 0.1f, 3.1f, 0.65f)), pale);
        });
        to.Add(Plate(0, 2, 0.7f, 0.13f, 0.8f, 0.06f, 0.04f), Dark);
        to.Add(Cone(V(-0.36f, 2.82f, 0.7f), V(0.36f, 2.82f, 0.7f), 0.075f), Gold);
        for (var i = 0; i < 6; i++)
        {
            to.Add(Cone(V(0, 4.55f, 0.22f), V(0, 4.9f, 0.29f), 0.13f, 0.04f).Turn(V(0, 0, -0.05f), 0, i * 60, 0), Gold);
        }
    }

    /// <summary>4 m of a runner.</summary>
    private static void Carpet(Sculpture to)
    {
        to.Add(Plate(0, -0.02f, 0, 2.04f, 0.06f, 1.7f), 0x9C2F2A);
        Person.Both((s, _) => to.Paint(Plate(0, 0, s * 1.42f, 2.2f, 0.2f, 0.09f), Gold));
        to.Paint(Plate(0, 0, 0, 0.55f, 0.2f, 0.55f).Cut(Plate(0, 0, 0, 0.4f, 0.4f, 0.4f)).Turn(Vector3.Zero, 0, 45, 0), Gold);
    }

    private static void Throne(Sculpture to)
    {
        for (var step = 0; step < 4; step++)
        {
            to.Add(Plate(0, step * 0.25f - 0.2f, 0, 3.4f - step * 0.45f, 0.45f, 2.8f - step * 0.45f), step % 2 == 0 ? Grey : Dark);
        }
        to.Add(Plate(0, 1.35f, 0, 0.8f, 0.4f, 0.7f), 0x9C2F2A);
        to.Add(Plate(0, 2.7f, -0.7f, 0.9f, 1.8f, 0.18f, 0.1f), Dark);
        Person.Both((s, _) => to.Add(Plate(s * 0.95f, 1.6f, 0, 0.18f, 0.65f, 0.8f, 0.08f), Grey));
        for (var i = -2; i <= 2; i++)
        {
            to.Add(Cone(V(i * 0.35f, 4.3f, -0.7f), V(i * 0.55f, 5.5f - Math.Abs(i) * 0.3f, -0.7f), 0.18f, 0.05f), Gold);
        }
    }

    /// <summary>One of 24 pieces of a round stair, 11 m from its middle. It rises along z by 1.2 m in 4, as the edge of a plateau does.</summary>
    private static void DaisSteps(Sculpture to)
    {
        for (var step = 1; step <= 6; step++)
        {
            float Begin(int number) => number == 1 ? -1.9f : number > 6 ? 2 : -4 * MathF.Sin(MathF.Asin(1 - (number - 1) / 3f) / 3);
            float from = Begin(step), end = Begin(step + 1) + 0.05f, top = step * 0.2f - 0.56f;
            to.Add(Plate(0, top - 0.25f, (from + end) / 2, (11 - from) * MathF.Tan(MathF.PI / 24), 0.25f, (end - from) / 2), Grey * (step % 2 == 0 ? 1.2f : 1.08f));
        }
        to.Add(Drum(V(1.6f, -0.36f, -1.6f), 0.26f, 0.07f, 0.06f), Bone);
        to.Add(Cone(V(1.6f, -0.04f, -1.6f), V(1.6f, 0.1f, -1.6f), 0.05f, 0.02f), Flame);
    }

    private static void Bones(Sculpture to)
    {
        to.Add(Ball(V(0, 0.16f, 0), 0.17f).Melt(Plate(0, 0.06f, 0.1f, 0.09f, 0.06f, 0.08f, 0.03f), 0.05f), Bone);
        Person.Both((s, _) => to.Paint(Ball(V(s * 0.07f, 0.19f, 0.15f), 0.05f), 0x2A2420));
        for (var i = 0; i < 4; i++)
        {
            Vector3 from = V(0.3f + i * 0.05f, 0.04f, -0.25f), to1 = V(0.45f, 0.05f, 0.3f);
            to.Add(Join(Cone(from, to1, 0.032f), Ball(from, 0.06f), Ball(to1, 0.06f)).Turn(Vector3.Zero, 0, i * 97, 0), Bone);
        }
    }

    /// <summary>What is left of a giant beast; one walks through it along z.</summary>
    private static void Ribs(Sculpture to)
    {
        for (var i = -2; i <= 2; i++)
        {
            float size = 1 - i * i * 0.05f, z = i * 1.7f;
            to.Add(Ball(V(0, 5.6f * size, z), V(0.45f, 0.4f, 0.95f)), Bone * 0.9f);
            to.Add(Cone(V(0, 5.6f * size, z), V(0, 5.6f * size + 1, z - 0.3f), 0.25f, 0.08f), Bone * 0.9f);
            Person.Both((s, _) => to.Add(Tube(0.27f, 0.15f, V(0, 5.6f * size, z), V(s * 1.8f, 5.3f * size, z), V(s * 3.2f, 3.9f * size, z), V(s * 3.8f, 2, z), V(s * 3.5f, -0.4f, z)), Bone));
        }
    }

    /// <summary>Black glass with embers at its foot.</summary>
    private static void Spikes(Sculpture to)
    {
        for (var i = 0; i < 5; i++)
        {
            var way = Vector3.Transform(V(0, 0, i == 0 ? 0.1f : 0.8f), Angles.Turn(0, i * 95, 0));
            to.Add(Cone(way with { Y = -0.2f }, way * 1.9f + V(0, 5 - i * 0.8f, 0), 0.8f - i * 0.07f, 0.06f), 0x38303C);
            to.Add(Ball(Vector3.Transform(V(0, 0.05f, 1.15f), Angles.Turn(0, i * 95 + 45, 0)), 0.28f), Flame);
        }
    }

    /// <summary>8 m of rising benches behind a parapet.</summary>
    private static void Stands(Sculpture to)
    {
        Tone sandstone = 0xD8C49C;
        to.Add(Plate(0, 1, 0, 4, 1.5f, 0.35f), sandstone);
        to.Add(Plate(0, 2.5f, 0, 4, 0.14f, 0.5f), sandstone * 0.82f);
        for (var row = 0; row < 5; row++)
        {
            to.Add(Plate(0, 0.9f + row * 0.4f, -1 - row * 1.2f, 4.1f + row * 0.17f, 1.4f + row * 0.4f, 0.62f), sandstone * (row % 2 == 0 ? 0.9f : 1));
        }
        Person.Both((s, _) =>
        {
            to.Add(Plate(s * 2, 1.6f, 0.4f, 0.55f, 0.8f, 0.09f), s < 0 ? 0xB5443C : Blue);
            to.Add(Cone(V(s * 3.4f, 5, -6), V(s * 3.4f, 8.4f, -6), 0.12f), Timber);
        });
        to.Add(Plate(0, 8.2f, -4.8f, 3.8f, 0.09f, 1.7f).Turn(V(0, 8.2f, -4.8f), 12, 0, 0), 0xB5443C);
    }
}
