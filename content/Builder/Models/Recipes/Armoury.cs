using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>
/// What heroes fight with. Its outline tells its rank: plain iron and wood first, then bold shapes in silver and gold, at last one
/// that is known from far away, with an inlay that glows. It lies in the hand as all <see cref="Weapons"/> do.
/// </summary>
public static class Armoury
{
    static readonly PartMaterial Leather = 0x4A3022, Gold = ((PartMaterial)0xDDAE4E).Metal();

    static readonly Make[] Makes =
    [
        new("", 0, ((PartMaterial)0xA4AAB2).Metal(), 0x7C828A, ((PartMaterial)0x6C6660).Metal(), 0x7A5232, 0x8A6A48),
        new("_silver", 1, ((PartMaterial)0xD4E2F6).Metal(), ((PartMaterial)0x7E98C4).Metal(), Gold, 0x4A3A4C, 0x3E7FD8),
        new("_dragonfire", 2, ((PartMaterial)0xA89CA0).Metal(), 0x6A1C20, Gold, 0x4A2420, ((PartMaterial)0xFF5A26).Glow()),
        new("_starfall", 2, ((PartMaterial)0xF6F0E2).Metal(), 0x2C4688, Gold, 0xE2D6BC, ((PartMaterial)0x5CF4EA).Glow()),
        new("_alderic", 2, ((PartMaterial)0x8E84AC).Metal(), 0x2C2638, ((PartMaterial)0xF2A84A).Metal(), 0x2E2834, ((PartMaterial)0xFFB83A).Glow()),
    ];

    public static IEnumerable<Recipe> All() => Makes.SelectMany(make => (Recipe[])
    [
        Forge("axe", make, Axe), Forge("maul", make, Maul), Forge("greatsword", make, Greatsword), Forge("sword", make, Sword),
        Forge("dagger", make, Dagger), Forge("bow", make, Bow), Forge("staff", make, Staff), Forge("shield", make, Shield),
    ]);

    static Recipe Forge(string name, Make make, Action<SdfModel, Make> shape) =>
        new($"weapon_{name}{make.Name}", 0.0045f, 1000 + 300 * make.Rank, () => Figure.Of(to => shape(to, make))) { IsJoined = true };

    /// <summary>A blade along z, both of whose edges run through these places; it is thickest in its middle.</summary>
    static Shape Blade(params (float Z, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at => new[] { V(0, at.High, at.Z), V(-at.Thick, (at.Low + at.High) / 2, at.Z), V(0, at.Low, at.Z), V(at.Thick, (at.Low + at.High) / 2, at.Z) })]);

    /// <summary>A flat plate of another metal within a blade.</summary>
    static Shape Plate(params (float Z, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at => new[] { V(-at.Thick, at.High, at.Z), V(-at.Thick, at.Low, at.Z), V(at.Thick, at.Low, at.Z), V(at.Thick, at.High, at.Z) })]);

    static Shape Plate(float side, params (float Y, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at => new[] { V(-at.Thick, side * at.Y, at.High), V(-at.Thick, side * at.Y, at.Low), V(at.Thick, side * at.Y, at.Low), V(at.Thick, side * at.Y, at.High) })]);

    /// <summary>The place of a plate that is so broad and thick against its blade.</summary>
    static (float, float, float, float) Within((float Along, float Low, float High, float Thick) blade, float broad, float thick)
    {
        var middle = (blade.Low + blade.High) / 2;
        var half = (blade.High - blade.Low) / 2 * broad;
        return (blade.Along, middle - half, middle + half, blade.Thick * thick);
    }

    /// <summary>A blade with its plate and, in the last rank, a line of light.</summary>
    static void Cored(SdfModel to, Make make, params (float Z, float Low, float High, float Thick)[] places)
    {
        to.Add(Blade(places), make.Metal);
        to.Add(Plate([.. places.Select(at => Within(at, 0.46f, 0.86f))]), make.Core);
        if (make.Rank == 2)
            to.Add(Plate([.. places.Select(at => Within(at, 0.17f, 1.12f))]), make.Light);
    }

    /// <summary>The same along y, as the head of an axe.</summary>
    static Shape Wing(float side, params (float Y, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at => new[] { V(0, side * at.Y, at.High), V(-at.Thick, side * at.Y, (at.Low + at.High) / 2), V(0, side * at.Y, at.Low), V(at.Thick, side * at.Y, (at.Low + at.High) / 2) })]);

    /// <summary>A cut stone.</summary>
    static Shape Gem(Vector3 at, float x, float y, float z) =>
        Loft([at - V(0, 0, z), at - V(0, 0, z), at - V(0, 0, z), at - V(0, 0, z)], [at + V(x, 0, 0), at + V(0, y, 0), at - V(x, 0, 0), at - V(0, y, 0)], [at + V(0, 0, z), at + V(0, 0, z), at + V(0, 0, z), at + V(0, 0, z)]);

    static void Haft(SdfModel to, Make make, float from, float end, float thick)
    {
        to.Add(Cone(V(0, 0, from), V(0, 0, end), thick), make.Wood, melt: 0);
        to.Add(Cone(V(0, 0, -0.14f), V(0, 0, 0.10f), thick + 0.005f), Leather, melt: 0);
        to.Add(Gem(V(0, 0, from), thick * 1.9f, thick * 1.9f, thick * 1.9f), make.Trim);
        if (make.Rank > 0)
        {
            foreach (var z in (float[])[0.13f, -0.17f])
            {
                to.Add(Cone(V(0, 0, z - 0.008f), V(0, 0, z + 0.008f), thick + 0.009f), make.Trim, melt: 0);
            }
        }
    }

    static void Axe(SdfModel to, Make make)
    {
        Haft(to, make, -0.42f, make.Rank == 0 ? 0.88f : 0.76f, 0.021f);
        if (make.Rank == 0)
        {
            // High enough to stand above its bearer's face.
            to.Add(Wing(1, (-0.05f, 0.72f, 0.84f, 0.026f), (0.03f, 0.72f, 0.84f, 0.030f), (0.10f, 0.69f, 0.87f, 0.020f), (0.19f, 0.60f, 0.93f, 0.011f), (0.225f, 0.67f, 0.87f, 0.004f), (0.235f, 0.77f, 0.77f, 0)), make.Metal);
            return;
        }
        Person.Both((s, _) =>
        {
            if (make.Rank == 1)
            {
                to.Add(Wing(s, (0, 0.55f, 0.71f, 0.034f), (0.08f, 0.52f, 0.74f, 0.024f), (0.17f, 0.38f, 0.88f, 0.013f), (0.225f, 0.46f, 0.80f, 0.006f), (0.26f, 0.63f, 0.63f, 0)), make.Metal);
                to.Add(Plate(s, (0.03f, 0.57f, 0.69f, 0.030f), (0.09f, 0.56f, 0.70f, 0.022f), (0.17f, 0.49f, 0.77f, 0.012f)), make.Core);
                return;
            }
            // A crescent with horns, and an edge of light before the real one.
            to.Add(Wing(s, (0, 0.54f, 0.74f, 0.040f), (0.07f, 0.52f, 0.78f, 0.030f), (0.16f, 0.28f, 1.02f, 0.020f), (0.22f, 0.36f, 0.95f, 0.012f), (0.27f, 0.50f, 0.80f, 0.006f), (0.285f, 0.65f, 0.65f, 0)), make.Metal);
            to.Add(Plate(s, (0.02f, 0.57f, 0.71f, 0.041f), (0.08f, 0.56f, 0.75f, 0.031f), (0.15f, 0.44f, 0.83f, 0.024f)), make.Core);
            to.Add(Plate(s, (0.152f, 0.37f, 0.93f, 0.025f), (0.190f, 0.42f, 0.89f, 0.020f)), make.Light);
        });
        to.Add(Blade((0.74f, -0.030f, 0.030f, 0.024f), (0.80f, -0.036f, 0.036f, 0.018f), (0.92f + 0.06f * make.Rank, 0, 0, 0)), make.Metal);
        to.Add(Gem(V(0, 0, 0.63f), 0.066f, 0.058f, 0.085f), make.Trim);
        to.Add(Gem(V(0, 0, 0.63f), 0.078f, 0.034f, 0.050f), make.Light);
    }

    static void Maul(SdfModel to, Make make)
    {
        Haft(to, make, -0.42f, 0.70f, 0.022f);
        Vector3[] Ring(float y, float x, float z) => [V(x, y, 0.62f - z * 0.55f), V(x * 0.55f, y, 0.62f - z), V(-x * 0.55f, y, 0.62f - z), V(-x, y, 0.62f - z * 0.55f), V(-x, y, 0.62f + z * 0.55f), V(-x * 0.55f, y, 0.62f + z), V(x * 0.55f, y, 0.62f + z), V(x, y, 0.62f + z * 0.55f)];
        var half = 0.13f + 0.045f * make.Rank;
        var size = 0.066f + 0.018f * make.Rank;
        to.Add(Loft(Ring(-half, size * 0.8f, size * 0.8f), Ring(-half * 0.82f, size, size), Ring(-half * 0.45f, size, size), Ring(-half * 0.30f, size * 0.72f, size * 0.72f), Ring(half * 0.30f, size * 0.72f, size * 0.72f), Ring(half * 0.45f, size, size), Ring(half * 0.82f, size, size), Ring(half, size * 0.8f, size * 0.8f)), make.Metal);
        if (make.Rank == 0)
            return;
        to.Add(Loft(Ring(-half * 0.30f, size * 0.80f, size * 0.80f), Ring(half * 0.30f, size * 0.80f, size * 0.80f)), make.Core);
        Person.Both((s, _) => to.Add(Loft(Ring(s * half * 0.54f, size * 1.10f, size * 1.10f), Ring(s * half * 0.70f, size * 1.10f, size * 1.10f)), make.Trim));
        to.Add(Gem(V(0, 0, 0.62f), size * 1.25f, 0.050f, 0.070f), make.Light);
        to.Add(Blade((0.66f, -0.034f, 0.034f, 0.034f), (0.74f, -0.034f, 0.034f, 0.030f), (0.84f + 0.07f * make.Rank, 0, 0, 0)), make.Trim);
        if (make.Rank < 2)
            return;
        // Teeth around both faces, and fire between them.
        Person.Both((s, _) =>
        {
            foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, 1), (0, -1), (1, 0), (-1, 0)])
            {
                var root = V(x * size * 0.78f, s * half * 0.84f, 0.62f + z * size * 0.78f);
                Vector3 tip = root + V(x * 0.055f, s * 0.100f, z * 0.055f), a = V(z, 0, x) * 0.030f, b = V(x, s * 0.4f, z) * 0.030f;
                to.Add(Loft([root + a, root + b, root - a, root - b], [tip, tip, tip, tip]), make.Metal);
            }
            to.Add(Loft(Ring(s * half * 0.98f, size * 0.55f, size * 0.55f), Ring(s * (half + 0.012f), size * 0.45f, size * 0.45f)), make.Light);
        });
    }

    static void Greatsword(SdfModel to, Make make)
    {
        to.Add(Cone(V(0, 0, -0.23f), V(0, 0, 0.09f), 0.019f), Leather);
        to.Add(Gem(V(0, 0, -0.26f), 0.036f, 0.040f, 0.040f), make.Trim);
        switch (make.Rank)
        {
            case 0:
                Cored(to, make, (0.10f, -0.050f, 0.050f, 0.020f), (1.08f, -0.042f, 0.042f, 0.015f), (1.26f, 0, 0, 0));
                to.Add(Box(V(0, 0, 0.105f), V(0.026f, 0.145f, 0.022f), 0), make.Trim);
                return;
            case 1:
                Cored(to, make, (0.10f, -0.056f, 0.056f, 0.024f), (0.25f, -0.052f, 0.052f, 0.024f), (0.28f, -0.110f, 0.110f, 0.022f), (0.36f, -0.066f, 0.066f, 0.022f), (0.95f, -0.086f, 0.086f, 0.018f), (1.12f, -0.078f, 0.078f, 0.015f), (1.38f, 0, 0, 0));
                break;
            default:
                // Broadens in waves like a flame; beside the face it is narrow.
                Cored(to, make, (0.10f, -0.066f, 0.066f, 0.028f), (0.25f, -0.060f, 0.060f, 0.028f), (0.32f, -0.120f, 0.120f, 0.022f), (0.40f, -0.064f, 0.064f, 0.026f), (0.64f, -0.092f, 0.092f, 0.023f), (0.72f, -0.070f, 0.070f, 0.023f),
                    (0.98f, -0.160f, 0.160f, 0.019f), (1.06f, -0.092f, 0.092f, 0.019f), (1.26f, -0.140f, 0.140f, 0.014f), (1.54f, 0, 0, 0));
                break;
        }
        Guard(to, make, 0.105f, 0.17f + 0.03f * make.Rank, 0.030f);
    }

    /// <summary>Two horns that sweep towards the point, and a stone between them.</summary>
    static void Guard(SdfModel to, Make make, float z, float reach, float thick)
    {
        Person.Both((s, _) => to.Add(Wing(s, (0, z - 0.030f, z + 0.030f, thick), (reach * 0.55f, z - 0.012f, z + 0.030f, thick * 0.8f), (reach, z + 0.060f, z + 0.075f, thick * 0.3f), (reach * 1.02f, z + 0.110f, z + 0.110f, 0)), make.Trim));
        to.Add(Gem(V(0, 0, z), thick * 1.5f, 0.028f, 0.040f), make.Light);
    }

    static void Sword(SdfModel to, Make make)
    {
        to.Add(Cone(V(0, 0, -0.080f), V(0, 0, 0.06f), 0.0165f), Leather);
        to.Add(Gem(V(0, 0, -0.100f), 0.028f, 0.030f, 0.030f), make.Trim);
        switch (make.Rank)
        {
            case 0:
                Cored(to, make, (0.06f, -0.034f, 0.034f, 0.014f), (0.70f, -0.028f, 0.028f, 0.011f), (0.84f, 0, 0, 0));
                to.Add(Box(V(0, 0, 0.068f), V(0.020f, 0.088f, 0.016f), 0), make.Trim);
                return;
            case 1:
                Cored(to, make, (0.06f, -0.036f, 0.036f, 0.017f), (0.20f, -0.034f, 0.034f, 0.017f), (0.62f, -0.056f, 0.056f, 0.013f), (0.72f, -0.050f, 0.050f, 0.011f), (0.94f, 0, 0, 0));
                break;
            default:
                Cored(to, make, (0.06f, -0.040f, 0.040f, 0.020f), (0.16f, -0.040f, 0.040f, 0.020f), (0.20f, -0.095f, 0.095f, 0.018f), (0.30f, -0.048f, 0.048f, 0.019f), (0.56f, -0.066f, 0.066f, 0.016f), (0.66f, -0.048f, 0.048f, 0.015f), (0.78f, -0.066f, 0.066f, 0.012f), (1.04f, 0, 0, 0));
                break;
        }
        Guard(to, make, 0.068f, 0.105f + 0.025f * make.Rank, 0.022f);
    }

    /// <summary>Bent forward, to be carried in both hands.</summary>
    static void Dagger(SdfModel to, Make make)
    {
        to.Add(Cone(V(0, 0, -0.070f), V(0, 0, 0.045f), 0.0155f), Leather);
        to.Add(Gem(V(0, 0, -0.088f), 0.024f, 0.026f, 0.026f), make.Trim);
        switch (make.Rank)
        {
            case 0:
                Cored(to, make, (0.045f, -0.030f, 0.030f, 0.013f), (0.28f, -0.016f, 0.042f, 0.011f), (0.44f, 0.046f, 0.046f, 0));
                to.Add(Box(V(0, 0, 0.042f), V(0.018f, 0.058f, 0.012f), 0), make.Trim);
                return;
            case 1:
                Cored(to, make, (0.045f, -0.034f, 0.034f, 0.016f), (0.18f, -0.034f, 0.040f, 0.015f), (0.34f, 0.000f, 0.084f, 0.012f), (0.44f, 0.050f, 0.112f, 0.009f), (0.58f, 0.165f, 0.165f, 0));
                break;
            default:
                Cored(to, make, (0.045f, -0.038f, 0.038f, 0.019f), (0.16f, -0.040f, 0.044f, 0.018f), (0.34f, 0.000f, 0.100f, 0.014f), (0.48f, 0.066f, 0.150f, 0.010f), (0.70f, 0.240f, 0.240f, 0));
                // Thorns on the back of the blade.
                to.Add(Blade((0.14f, -0.045f, 0, 0.014f), (0.19f, -0.060f, 0, 0.012f), (0.27f, -0.090f, -0.090f, 0)), make.Metal);
                to.Add(Blade((0.26f, -0.025f, 0.03f, 0.012f), (0.32f, -0.030f, 0.04f, 0.010f), (0.41f, -0.040f, -0.040f, 0)), make.Metal);
                break;
        }
        Guard(to, make, 0.042f, 0.070f + 0.020f * make.Rank, 0.019f);
    }

    static void Bow(SdfModel to, Make make)
    {
        var half = 0.64f + 0.05f * make.Rank;
        var bend = 0.24f + 0.02f * make.Rank;
        var points = Enumerable.Range(-6, 13).Select(i => V(0, -0.03f + bend * MathF.Pow(i / 6f, 2) - (Math.Abs(i) == 6 ? 0.045f * (1 + make.Rank) : 0), half * i / 6f)).ToArray();
        var thick = 0.021f + 0.004f * make.Rank;
        to.Add(Tube(0.011f, thick, points[..7]), make.Wood, melt: 0.005f);
        to.Add(Tube(thick, 0.011f, points[6..]), make.Wood, melt: 0.005f);
        to.Add(Cone(V(0, -0.028f, -0.07f), V(0, -0.028f, 0.07f), thick + 0.004f), Leather, melt: 0);
        to.Add(Cone(points[0], points[^1], 0.0052f), make.Rank == 2 ? make.Light : 0xEDE6D6, melt: 0);
        if (make.Rank == 0)
            return;
        // Blades lie along the limbs, as the feathers of a wing.
        float Limb(float z) => -0.03f + bend * MathF.Pow(z / half, 2);
        ReadOnlySpan<(float Z, float Wide)> feathers = make.Rank == 1 ? [(0.08f, 0.050f), (0.32f, 0.125f), (0.38f, 0.050f), (0.60f, 0)] : [(0.08f, 0.040f), (0.30f, 0.150f), (0.33f, 0.055f), (0.52f, 0.135f), (0.55f, 0.040f), (0.68f, 0)];
        foreach (var s in (float[])[-1, 1])
        {
            Cored(to, make, [.. feathers.ToArray().Select(at => (s * at.Z, Limb(at.Z) - at.Wide * 1.2f, Limb(at.Z) + at.Wide * 0.1f, 0.020f - 0.012f * at.Z))]);
        }
        to.Add(Gem(V(0, -0.045f, 0), 0.036f, 0.046f, 0.066f), make.Light);
    }

    static void Staff(SdfModel to, Make make)
    {
        to.Add(Tube(0.017f, 0.021f, V(0, 0, -0.72f), V(0.006f, 0.004f, -0.3f), V(0, 0, 0.1f), V(-0.005f, 0.004f, 0.45f), V(0, 0, 0.70f)), make.Wood);
        to.Add(Cone(V(0, 0, -0.08f), V(0, 0, 0.08f), 0.024f), Leather, melt: 0);
        if (make.Rank == 0)
        {
            // A root that has grown around a stone.
            to.Add(Tube(0.020f, 0.010f, V(0, 0, 0.70f), V(0, 0.075f, 0.76f), V(0, 0.085f, 0.86f), V(0, 0.020f, 0.94f), V(0, -0.040f, 0.91f)), make.Wood);
            to.Add(Tube(0.018f, 0.008f, V(0, 0, 0.70f), V(0, -0.060f, 0.77f), V(0, -0.068f, 0.85f)), make.Wood);
            to.Add(Gem(V(0, 0.005f, 0.835f), 0.034f, 0.036f, 0.055f), ((PartMaterial)0x7FE0F2).Glow());
            return;
        }
        to.Add(Gem(V(0, 0, 0.70f), 0.040f, 0.040f, 0.070f), make.Trim);
        // Horns hold the light between them on all four sides, as one never knows from where it is looked at.
        for (var turn = 0; turn < 360; turn += 90)
        {
            var wide = 0.10f + 0.045f * (make.Rank - 1);
            Vector3[] Ring(float y, float z, float across, float deep) => [V(0, y + across, z), V(deep, y, z), V(0, y - across, z), V(-deep, y, z)];
            Add(Loft(Ring(0.010f, 0.68f, 0.022f, 0.020f), Ring(wide * 0.85f, 0.76f, 0.036f, 0.022f), Ring(wide, 0.86f, 0.030f, 0.018f), Ring(wide * 0.70f, 0.97f + 0.05f * make.Rank, 0, 0)), make.Trim);
            if (make.Rank == 2)
            {
                Add(Loft(Ring(0.08f, 0.74f, 0.026f, 0.018f), Ring(0.21f, 0.80f, 0.044f, 0.016f), Ring(0.30f, 0.98f, 0, 0)), make.Metal);
                Add(Gem(V(0, 0.215f, 1.03f), 0.016f, 0.018f, 0.040f), make.Light);
            }

            void Add(Shape shape, PartMaterial partMaterial) => to.Add(shape.Turn(Vector3.Zero, 0, 0, turn), partMaterial);
        }
        to.Add(Gem(V(0, 0, 0.87f + 0.03f * (make.Rank - 1)), 0.046f + 0.018f * make.Rank, 0.046f + 0.018f * make.Rank, 0.080f + 0.038f * make.Rank), make.Rank == 1 ? ((PartMaterial)0x58B8FF).Glow() : make.Light);
    }

    static void Shield(SdfModel to, Make make)
    {
        to.Add(Cone(V(0, 0, -0.09f), V(0, 0, 0.09f), 0.014f), Leather);
        foreach (var z in (float[])[-0.09f, 0.09f])
        {
            to.Add(Cone(V(0, 0, z), V(0.07f, 0, z), 0.014f), Leather);
        }
        // Its top lies towards +z, as the hand holds it.
        (float Y, float Z)[] outline = make.Rank switch
        {
            0 => [.. Enumerable.Range(0, 12).Select(i => (0.30f * MathF.Sin(i * MathF.Tau / 12), 0.30f * MathF.Cos(i * MathF.Tau / 12)))],
            1 => [(0, 0.33f), (0.25f, 0.29f), (0.27f, 0.05f), (0.19f, -0.20f), (0, -0.38f), (-0.19f, -0.20f), (-0.27f, 0.05f), (-0.25f, 0.29f)],
            _ => [(0, 0.34f), (0.20f, 0.36f), (0.30f, 0.20f), (0.26f, -0.10f), (0, -0.50f), (-0.26f, -0.10f), (-0.30f, 0.20f), (-0.20f, 0.36f)],
        };
        Vector3[] Ring(float x, float size) => [.. outline.Select(corner => V(x, corner.Y * size, corner.Z * size))];
        to.Add(Loft(Ring(0.060f, 1), Ring(0.078f, 1), Ring(0.094f, 0.90f)), make.Rank == 0 ? make.Metal : make.Trim);
        to.Add(Loft(Ring(0.080f, 0.84f), Ring(0.112f, 0.80f), Ring(0.134f, 0.30f)), make.Rank switch { 0 => make.Wood, 1 => 0x2F5FA8, _ => make.Core });
        to.Add(Loft(Ring(0.110f, 0.34f), Ring(0.150f, 0.26f), Ring(0.170f, 0.10f)), make.Rank == 0 ? make.Metal : make.Trim);
        if (make.Rank == 0)
            return;
        to.Add(Gem(V(0.165f, 0, 0), 0.034f, 0.040f, 0.060f), make.Light);
        if (make.Rank == 2)
        {
            Person.Both((s, _) =>
            {
                for (var i = 0; i < 3; i++)
                {
                    Vector3 root = V(0.078f, s * 0.235f, 0.24f - 0.13f * i), tip = root + V(-0.010f, s * (0.17f - 0.03f * i), 0.17f - 0.05f * i);
                    to.Add(Loft([root + V(0.020f, 0, 0), root + V(0, 0, 0.055f), root - V(0.020f, 0, 0), root - V(0, 0, 0.055f)], [tip, tip, tip, tip]), i % 2 == 0 ? make.Trim : make.Metal);
                }
                to.Add(Loft([V(0.132f, s * 0.055f, 0.05f), V(0.150f, s * 0.070f, 0.03f), V(0.132f, s * 0.085f, 0.01f)], [V(0.120f, s * 0.165f, 0.23f), V(0.130f, s * 0.172f, 0.23f), V(0.120f, s * 0.180f, 0.22f)]), make.Light);
                to.Add(Loft([V(0.132f, s * 0.035f, -0.06f), V(0.150f, s * 0.045f, -0.08f), V(0.132f, s * 0.055f, -0.09f)], [V(0.110f, s * 0.060f, -0.32f), V(0.122f, s * 0.062f, -0.32f), V(0.110f, s * 0.068f, -0.33f)]), make.Light);
            });
        }
    }

    /// <param name="Rank">0 to 2</param>
    /// <param name="Light">the stones and, in the last rank, the inlay</param>
    sealed record Make(string Name, int Rank, PartMaterial Metal, PartMaterial Core, PartMaterial Trim, PartMaterial Wood, PartMaterial Light);
}
