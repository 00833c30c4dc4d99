using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The weapons of player characters. <see cref="Weapons"/> describes their grip and direction.</summary>
public static class Armoury
{
    static readonly PartMaterial Leather = 0x4A3022, Gold = ((PartMaterial)0xDDAE4E).Metal();

    static readonly Style[] Styles =
    [
        new("", Rank: 0, Metal: ((PartMaterial)0xA4AAB2).Metal(), Core: 0x7C828A, Trim: ((PartMaterial)0x6C6660).Metal(), Wood: 0x7A5232, Light: 0x8A6A48),
        new("_silver", 1, ((PartMaterial)0xD4E2F6).Metal(), ((PartMaterial)0x7E98C4).Metal(), Gold, 0x4A3A4C, 0x3E7FD8),
        new("_dragonfire", 2, ((PartMaterial)0xA89CA0).Metal(), 0x6A1C20, Gold, 0x4A2420, ((PartMaterial)0xFF5A26).Glow()),
        new("_starfall", 2, ((PartMaterial)0xF6F0E2).Metal(), 0x2C4688, Gold, 0xE2D6BC, ((PartMaterial)0x5CF4EA).Glow()),
        new("_alderic", 2, ((PartMaterial)0x8E84AC).Metal(), 0x2C2638, ((PartMaterial)0xF2A84A).Metal(), 0x2E2834, ((PartMaterial)0xFFB83A).Glow()),
    ];

    public static IEnumerable<Recipe> All() => Styles.SelectMany(style => (Recipe[])
    [
        Forge("axe", style, Axe), Forge("maul", style, Maul), Forge("greatsword", style, Greatsword), Forge("sword", style, Sword),
        Forge("dagger", style, Dagger), Forge("bow", style, Bow), Forge("staff", style, Staff), Forge("shield", style, Shield),
    ]);

    static Recipe Forge(string name, Style style, Action<SdfModel, Style> shape) =>
        new($"weapon_{name}{style.Name}", Step: 0.0045f, Triangles: 1000 + 300 * style.Rank, () => Figure.Of(to => shape(to, style))) { KeepsFlatFaces = true };

    /// <summary>A blade along z with the given cross-sections. <c>Thick</c> is half the thickness midway between the edges.</summary>
    static Shape Blade(params (float Z, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at =>
            new[] { V(0, at.High, at.Z), V(-at.Thick, (at.Low + at.High) / 2, at.Z), V(0, at.Low, at.Z), V(at.Thick, (at.Low + at.High) / 2, at.Z) })]);

    /// <summary>A flat inlay for a blade along z.</summary>
    static Shape Plate(params (float Z, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at => new[] { V(-at.Thick, at.High, at.Z), V(-at.Thick, at.Low, at.Z), V(at.Thick, at.Low, at.Z), V(at.Thick, at.High, at.Z) })]);

    static Shape Plate(float side, params (float Y, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at =>
            new[] { V(-at.Thick, side * at.Y, at.High), V(-at.Thick, side * at.Y, at.Low), V(at.Thick, side * at.Y, at.Low), V(at.Thick, side * at.Y, at.High) })]);

    /// <summary>Returns the cross-section of an inlay. <paramref name="broad"/> and <paramref name="thick"/> are relative to the blade's breadth and thickness.</summary>
    static (float, float, float, float) InlayOf((float Along, float Low, float High, float Thick) blade, float broad, float thick)
    {
        var middle = (blade.Low + blade.High) / 2;
        var half = (blade.High - blade.Low) / 2 * broad;
        return (blade.Along, middle - half, middle + half, blade.Thick * thick);
    }

    /// <summary>Adds a blade with its inlay. Weapons of the highest rank also get a glowing line.</summary>
    static void AddInlaidBlade(SdfModel to, Style style, params (float Z, float Low, float High, float Thick)[] places)
    {
        to.Add(Blade(places), style.Metal);
        to.Add(Plate([.. places.Select(at => InlayOf(at, broad: 0.46f, thick: 0.86f))]), style.Core);
        if (style.Rank == 2)
            to.Add(Plate([.. places.Select(at => InlayOf(at, broad: 0.17f, thick: 1.12f))]), style.Light);
    }

    /// <summary>A blade along y, such as the head of an axe.</summary>
    static Shape Wing(float side, params (float Y, float Low, float High, float Thick)[] places) =>
        Loft([.. places.Select(at =>
        {
            var middle = (at.Low + at.High) / 2;
            return new[] { V(0, side * at.Y, at.High), V(-at.Thick, side * at.Y, middle), V(0, side * at.Y, at.Low), V(at.Thick, side * at.Y, middle) };
        })]);

    static Shape Gem(Vector3 at, Vector3 half)
    {
        var low = at - V(0, 0, half.Z);
        var high = at + V(0, 0, half.Z);
        return Loft([low, low, low, low], [at + V(half.X, 0, 0), at + V(0, half.Y, 0), at - V(half.X, 0, 0), at - V(0, half.Y, 0)], [high, high, high, high]);
    }

    static void Haft(SdfModel to, Style style, float from, float end, float thick)
    {
        to.Add(Cone(V(0, 0, from), V(0, 0, end), thick), style.Wood, melt: 0);
        to.Add(Cone(V(0, 0, -0.14f), V(0, 0, 0.10f), thick + 0.005f), Leather, melt: 0);
        to.Add(Gem(V(0, 0, from), V(thick * 1.9f, thick * 1.9f, thick * 1.9f)), style.Trim);
        if (style.Rank > 0)
        {
            foreach (var z in (float[])[0.13f, -0.17f])
            {
                to.Add(Cone(V(0, 0, z - 0.008f), V(0, 0, z + 0.008f), thick + 0.009f), style.Trim, melt: 0);
            }
        }
    }

    static void Axe(SdfModel to, Style style)
    {
        Haft(to, style, from: -0.42f, end: style.Rank == 0 ? 0.88f : 0.76f, thick: 0.021f);
        if (style.Rank == 0)
        {
            // A single blade, near the end of the shaft.
            to.Add(Wing(-1, (Y: -0.05f, Low: 0.72f, High: 0.84f, Thick: 0.026f), (0.03f, 0.72f, 0.84f, 0.030f), (0.10f, 0.69f, 0.87f, 0.020f), (0.19f, 0.60f, 0.93f, 0.011f), (0.225f, 0.67f, 0.87f, 0.004f), (0.235f, 0.77f, 0.77f, 0)), style.Metal);
            return;
        }
        BothSides((s, _) =>
        {
            if (style.Rank == 1)
            {
                to.Add(Wing(s, (0, 0.55f, 0.71f, 0.034f), (0.08f, 0.52f, 0.74f, 0.024f), (0.17f, 0.38f, 0.88f, 0.013f), (0.225f, 0.46f, 0.80f, 0.006f), (0.26f, 0.63f, 0.63f, 0)), style.Metal);
                to.Add(Plate(s, (0.03f, 0.57f, 0.69f, 0.030f), (0.09f, 0.56f, 0.70f, 0.022f), (0.17f, 0.49f, 0.77f, 0.012f)), style.Core);
                return;
            }
            // A crescent with horns, and a glowing line along its edge.
            to.Add(Wing(s, (0, 0.54f, 0.74f, 0.040f), (0.07f, 0.52f, 0.78f, 0.030f), (0.16f, 0.28f, 1.02f, 0.020f), (0.22f, 0.36f, 0.95f, 0.012f), (0.27f, 0.50f, 0.80f, 0.006f), (0.285f, 0.65f, 0.65f, 0)), style.Metal);
            to.Add(Plate(s, (0.02f, 0.57f, 0.71f, 0.041f), (0.08f, 0.56f, 0.75f, 0.031f), (0.15f, 0.44f, 0.83f, 0.024f)), style.Core);
            to.Add(Plate(s, (0.152f, 0.37f, 0.93f, 0.025f), (0.190f, 0.42f, 0.89f, 0.020f)), style.Light);
        });
        to.Add(Blade((0.74f, -0.030f, 0.030f, 0.024f), (0.80f, -0.036f, 0.036f, 0.018f), (0.92f + 0.06f * style.Rank, 0, 0, 0)), style.Metal);
        to.Add(Gem(V(0, 0, 0.63f), V(0.066f, 0.058f, 0.085f)), style.Trim);
        to.Add(Gem(V(0, 0, 0.63f), V(0.078f, 0.034f, 0.050f)), style.Light);
    }

    static void Maul(SdfModel to, Style style)
    {
        Haft(to, style, from: -0.42f, end: 0.70f, thick: 0.022f);
        var half = 0.13f + 0.045f * style.Rank;
        var size = 0.066f + 0.018f * style.Rank;
        to.Add(Loft(
            Ring(-half, size * 0.8f),
            Ring(-half * 0.82f, size),
            Ring(-half * 0.45f, size),
            Ring(-half * 0.30f, size * 0.72f),
            Ring(half * 0.30f, size * 0.72f),
            Ring(half * 0.45f, size),
            Ring(half * 0.82f, size),
            Ring(half, size * 0.8f)), style.Metal);
        if (style.Rank == 0)
            return;
        to.Add(Loft(Ring(-half * 0.30f, size * 0.80f), Ring(half * 0.30f, size * 0.80f)), style.Core);
        BothSides((s, _) => to.Add(Loft(Ring(s * half * 0.54f, size * 1.10f), Ring(s * half * 0.70f, size * 1.10f)), style.Trim));
        to.Add(Gem(V(0, 0, 0.62f), V(size * 1.25f, 0.050f, 0.070f)), style.Light);
        to.Add(Blade((Z: 0.66f, Low: -0.034f, High: 0.034f, Thick: 0.034f), (0.74f, -0.034f, 0.034f, 0.030f), (0.84f + 0.07f * style.Rank, 0, 0, 0)), style.Trim);
        if (style.Rank < 2)
            return;
        // Each face of the maul has four spikes around a glowing middle.
        BothSides((s, _) =>
        {
            foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, 1), (0, -1), (1, 0), (-1, 0)])
            {
                var root = V(x * size * 0.78f, s * half * 0.84f, 0.62f + z * size * 0.78f);
                var tip = root + V(x * 0.055f, s * 0.100f, z * 0.055f);
                var a = V(z, 0, x) * 0.030f;
                var b = V(x, s * 0.4f, z) * 0.030f;
                to.Add(Loft([root + a, root + b, root - a, root - b], [tip, tip, tip, tip]), style.Metal);
            }
            to.Add(Loft(Ring(s * half * 0.98f, size * 0.55f), Ring(s * (half + 0.012f), size * 0.45f)), style.Light);
        });

        // Returns the octagonal cross-section of the maul's head at y.
        static Vector3[] Ring(float y, float radius)
        {
            const float middle = 0.62f;
            var narrow = radius * 0.55f;
            return
            [
                V(radius, y, middle - narrow), V(narrow, y, middle - radius), V(-narrow, y, middle - radius), V(-radius, y, middle - narrow),
                V(-radius, y, middle + narrow), V(-narrow, y, middle + radius), V(narrow, y, middle + radius), V(radius, y, middle + narrow),
            ];
        }
    }

    static void Greatsword(SdfModel to, Style style)
    {
        // The grip and the pommel.
        to.Add(Cone(V(0, 0, -0.23f), V(0, 0, 0.09f), 0.019f), Leather);
        to.Add(Gem(V(0, 0, -0.26f), V(0.036f, 0.040f, 0.040f)), style.Trim);
        switch (style.Rank)
        {
            case 0:
                AddInlaidBlade(to, style, (Z: 0.10f, Low: -0.050f, High: 0.050f, Thick: 0.020f), (1.08f, -0.042f, 0.042f, 0.015f), (1.26f, 0, 0, 0));
                to.Add(SharpBox(V(0, 0, 0.105f), V(0.026f, 0.145f, 0.022f)), style.Trim);
                return;
            case 1:
                AddInlaidBlade(to, style, (0.10f, -0.056f, 0.056f, 0.024f), (0.25f, -0.052f, 0.052f, 0.024f), (0.28f, -0.110f, 0.110f, 0.022f), (0.36f, -0.066f, 0.066f, 0.022f), (0.95f, -0.086f, 0.086f, 0.018f), (1.12f, -0.078f, 0.078f, 0.015f), (1.38f, 0, 0, 0));
                break;
            default:
                // The blade is wavy like a flame, but narrow beside the character's face.
                AddInlaidBlade(to, style, (0.10f, -0.066f, 0.066f, 0.028f), (0.25f, -0.060f, 0.060f, 0.028f), (0.32f, -0.120f, 0.120f, 0.022f), (0.40f, -0.064f, 0.064f, 0.026f), (0.64f, -0.092f, 0.092f, 0.023f), (0.72f, -0.070f, 0.070f, 0.023f),
                    (0.98f, -0.160f, 0.160f, 0.019f), (1.06f, -0.092f, 0.092f, 0.019f), (1.26f, -0.140f, 0.140f, 0.014f), (1.54f, 0, 0, 0));
                break;
        }
        Guard(to, style, z: 0.105f, reach: 0.17f + 0.03f * style.Rank, thick: 0.030f);
    }

    /// <summary>Adds a cross-guard: two horns that bend towards the blade's tip, and a gem between them.</summary>
    static void Guard(SdfModel to, Style style, float z, float reach, float thick)
    {
        BothSides((s, _) => to.Add(Wing(s, (0, z - 0.030f, z + 0.030f, thick), (reach * 0.55f, z - 0.012f, z + 0.030f, thick * 0.8f),
            (reach, z + 0.060f, z + 0.075f, thick * 0.3f), (reach * 1.02f, z + 0.110f, z + 0.110f, 0)), style.Trim));
        to.Add(Gem(V(0, 0, z), V(thick * 1.5f, 0.028f, 0.040f)), style.Light);
    }

    static void Sword(SdfModel to, Style style)
    {
        // The grip and the pommel.
        to.Add(Cone(V(0, 0, -0.080f), V(0, 0, 0.06f), 0.0165f), Leather);
        to.Add(Gem(V(0, 0, -0.100f), V(0.028f, 0.030f, 0.030f)), style.Trim);
        switch (style.Rank)
        {
            case 0:
                AddInlaidBlade(to, style, (Z: 0.06f, Low: -0.034f, High: 0.034f, Thick: 0.014f), (0.70f, -0.028f, 0.028f, 0.011f), (0.84f, 0, 0, 0));
                to.Add(SharpBox(V(0, 0, 0.068f), V(0.020f, 0.088f, 0.016f)), style.Trim);
                return;
            case 1:
                AddInlaidBlade(to, style, (0.06f, -0.036f, 0.036f, 0.017f), (0.20f, -0.034f, 0.034f, 0.017f), (0.62f, -0.056f, 0.056f, 0.013f), (0.72f, -0.050f, 0.050f, 0.011f), (0.94f, 0, 0, 0));
                break;
            default:
                AddInlaidBlade(to, style, (0.06f, -0.040f, 0.040f, 0.020f), (0.16f, -0.040f, 0.040f, 0.020f), (0.20f, -0.095f, 0.095f, 0.018f), (0.30f, -0.048f, 0.048f, 0.019f), (0.56f, -0.066f, 0.066f, 0.016f), (0.66f, -0.048f, 0.048f, 0.015f), (0.78f, -0.066f, 0.066f, 0.012f), (1.04f, 0, 0, 0));
                break;
        }
        Guard(to, style, z: 0.068f, reach: 0.105f + 0.025f * style.Rank, thick: 0.022f);
    }

    /// <summary>A dagger with a curved blade. Characters carry one in each hand.</summary>
    static void Dagger(SdfModel to, Style style)
    {
        // The grip and the pommel.
        to.Add(Cone(V(0, 0, -0.070f), V(0, 0, 0.045f), 0.0155f), Leather);
        to.Add(Gem(V(0, 0, -0.088f), V(0.024f, 0.026f, 0.026f)), style.Trim);
        switch (style.Rank)
        {
            case 0:
                AddInlaidBlade(to, style, (Z: 0.045f, Low: -0.030f, High: 0.030f, Thick: 0.013f), (0.28f, -0.016f, 0.042f, 0.011f), (0.44f, 0.046f, 0.046f, 0));
                to.Add(SharpBox(V(0, 0, 0.042f), V(0.018f, 0.058f, 0.012f)), style.Trim);
                return;
            case 1:
                AddInlaidBlade(to, style, (0.045f, -0.034f, 0.034f, 0.016f), (0.18f, -0.034f, 0.040f, 0.015f), (0.34f, 0.000f, 0.084f, 0.012f), (0.44f, 0.050f, 0.112f, 0.009f), (0.58f, 0.165f, 0.165f, 0));
                break;
            default:
                AddInlaidBlade(to, style, (0.045f, -0.038f, 0.038f, 0.019f), (0.16f, -0.040f, 0.044f, 0.018f), (0.34f, 0.000f, 0.100f, 0.014f), (0.48f, 0.066f, 0.150f, 0.010f), (0.70f, 0.240f, 0.240f, 0));
                // Thorns on the back of the blade.
                to.Add(Blade((0.14f, -0.045f, 0, 0.014f), (0.19f, -0.060f, 0, 0.012f), (0.27f, -0.090f, -0.090f, 0)), style.Metal);
                to.Add(Blade((0.26f, -0.025f, 0.03f, 0.012f), (0.32f, -0.030f, 0.04f, 0.010f), (0.41f, -0.040f, -0.040f, 0)), style.Metal);
                break;
        }
        Guard(to, style, z: 0.042f, reach: 0.070f + 0.020f * style.Rank, thick: 0.019f);
    }

    static void Bow(SdfModel to, Style style)
    {
        var half = 0.64f + 0.05f * style.Rank;
        var bend = 0.24f + 0.02f * style.Rank;
        // The tips bend away from the archer.
        var curl = 0.045f * (1 + style.Rank);
        var points = Enumerable.Range(-6, 13).Select(i => V(0, -0.03f + bend * MathF.Pow(i / 6f, 2) - (Math.Abs(i) == 6 ? curl : 0), half * i / 6f)).ToArray();
        var thick = 0.021f + 0.004f * style.Rank;
        // The parts of the bow: two limbs, the grip and the string.
        to.Add(Tube(0.011f, thick, points[..7]), style.Wood, melt: 0.005f);
        to.Add(Tube(thick, 0.011f, points[6..]), style.Wood, melt: 0.005f);
        to.Add(Cone(V(0, -0.028f, -0.07f), V(0, -0.028f, 0.07f), thick + 0.004f), Leather, melt: 0);
        to.Add(Cone(points[0], points[^1], 0.0052f), style.Rank == 2 ? style.Light : 0xEDE6D6, melt: 0);
        if (style.Rank == 0)
            return;
        // Returns the y coordinate of the bow's limbs, without their curled tips.
        float Limb(float z) => -0.03f + bend * MathF.Pow(z / half, 2);
        // Blades along the limbs, like the feathers of a wing.
        ReadOnlySpan<(float Z, float Wide)> feathers = style.Rank == 1 ? [(0.08f, 0.050f), (0.32f, 0.125f), (0.38f, 0.050f), (0.60f, 0)] : [(0.08f, 0.040f), (0.30f, 0.150f), (0.33f, 0.055f), (0.52f, 0.135f), (0.55f, 0.040f), (0.68f, 0)];
        foreach (var s in (float[])[-1, 1])
        {
            AddInlaidBlade(to, style,
                [.. feathers.ToArray().Select(at => (Z: s * at.Z, Low: Limb(at.Z) - at.Wide * 1.2f, High: Limb(at.Z) + at.Wide * 0.1f, Thick: 0.020f - 0.012f * at.Z))]);
        }
        to.Add(Gem(V(0, -0.045f, 0), V(0.036f, 0.046f, 0.066f)), style.Light);
    }

    static void Staff(SdfModel to, Style style)
    {
        to.Add(Tube(0.017f, 0.021f, V(0, 0, -0.72f), V(0.006f, 0.004f, -0.3f), V(0, 0, 0.1f), V(-0.005f, 0.004f, 0.45f), V(0, 0, 0.70f)), style.Wood);
        to.Add(Cone(V(0, 0, -0.08f), V(0, 0, 0.08f), 0.024f), Leather, melt: 0);
        if (style.Rank == 0)
        {
            // A root that has grown around a gem.
            to.Add(Tube(0.020f, 0.010f, V(0, 0, 0.70f), V(0, 0.075f, 0.76f), V(0, 0.085f, 0.86f), V(0, 0.020f, 0.94f), V(0, -0.040f, 0.91f)), style.Wood);
            to.Add(Tube(0.018f, 0.008f, V(0, 0, 0.70f), V(0, -0.060f, 0.77f), V(0, -0.068f, 0.85f)), style.Wood);
            to.Add(Gem(V(0, 0.005f, 0.835f), V(0.034f, 0.036f, 0.055f)), ((PartMaterial)0x7FE0F2).Glow());
            return;
        }
        to.Add(Gem(V(0, 0, 0.70f), V(0.040f, 0.040f, 0.070f)), style.Trim);
        // Four horns, so that the staff looks the same from all sides.
        for (var turn = 0; turn < 360; turn += 90)
        {
            var wide = 0.10f + 0.045f * (style.Rank - 1);
            Vector3[] Ring(float y, float z, float across, float deep) => [V(0, y + across, z), V(deep, y, z), V(0, y - across, z), V(-deep, y, z)];
            Add(Loft(Ring(0.010f, 0.68f, 0.022f, 0.020f), Ring(wide * 0.85f, 0.76f, 0.036f, 0.022f), Ring(wide, 0.86f, 0.030f, 0.018f), Ring(wide * 0.70f, 0.97f + 0.05f * style.Rank, 0, 0)), style.Trim);
            if (style.Rank == 2)
            {
                Add(Loft(Ring(0.08f, 0.74f, 0.026f, 0.018f), Ring(0.21f, 0.80f, 0.044f, 0.016f), Ring(0.30f, 0.98f, 0, 0)), style.Metal);
                Add(Gem(V(0, 0.215f, 1.03f), V(0.016f, 0.018f, 0.040f)), style.Light);
            }

            void Add(Shape shape, PartMaterial material) => to.Add(shape.Turn(Vector3.Zero, 0, 0, turn), material);
        }
        to.Add(Gem(V(0, 0, 0.87f + 0.03f * (style.Rank - 1)), V(0.046f + 0.018f * style.Rank, 0.046f + 0.018f * style.Rank, 0.080f + 0.038f * style.Rank)), style.Rank == 1 ? ((PartMaterial)0x58B8FF).Glow() : style.Light);
    }

    /// <summary>A shield that faces +x.</summary>
    static void Shield(SdfModel to, Style style)
    {
        // The handle.
        to.Add(Cone(V(0, 0, -0.09f), V(0, 0, 0.09f), 0.014f), Leather);
        foreach (var z in (float[])[-0.09f, 0.09f])
        {
            to.Add(Cone(V(0, 0, z), V(0.07f, 0, z), 0.014f), Leather);
        }
        var outline = ShieldOutline(style.Rank);
        Vector3[] Ring(float x, float size) => [.. outline.Select(corner => V(x, corner.Y * size, corner.Z * size))];
        var (rim, face) = style.Rank switch
        {
            0 => (style.Metal, style.Wood),
            1 => (style.Trim, (PartMaterial)0x2F5FA8),
            _ => (style.Trim, style.Core),
        };
        to.Add(Loft(Ring(0.060f, 1), Ring(0.078f, 1), Ring(0.094f, 0.90f)), rim);
        to.Add(Loft(Ring(0.080f, 0.84f), Ring(0.112f, 0.80f), Ring(0.134f, 0.30f)), face);
        // The knob in the middle.
        to.Add(Loft(Ring(0.110f, 0.34f), Ring(0.150f, 0.26f), Ring(0.170f, 0.10f)), rim);
        if (style.Rank > 0)
            to.Add(Gem(V(0.165f, 0, 0), V(0.034f, 0.040f, 0.060f)), style.Light);
        if (style.Rank == 2)
            AddSpikes(to, style);
    }

    /// <summary>Returns the outline of a shield, with its top towards +z.</summary>
    static (float Y, float Z)[] ShieldOutline(int rank) => rank switch
    {
        0 => [.. Enumerable.Range(0, 12).Select(i => (0.30f * MathF.Sin(i * MathF.Tau / 12), 0.30f * MathF.Cos(i * MathF.Tau / 12)))],
        1 => [(0, 0.33f), (0.25f, 0.29f), (0.27f, 0.05f), (0.19f, -0.20f), (0, -0.38f), (-0.19f, -0.20f), (-0.27f, 0.05f), (-0.25f, 0.29f)],
        _ => [(0, 0.34f), (0.20f, 0.36f), (0.30f, 0.20f), (0.26f, -0.10f), (0, -0.50f), (-0.26f, -0.10f), (-0.30f, 0.20f), (-0.20f, 0.36f)],
    };

    /// <summary>Adds three spikes and two glowing lines to each side of a shield.</summary>
    static void AddSpikes(SdfModel to, Style style) => BothSides((s, _) =>
    {
        for (var i = 0; i < 3; i++)
        {
            var root = V(0.078f, s * 0.235f, 0.24f - 0.13f * i);
            var tip = root + V(-0.010f, s * (0.17f - 0.03f * i), 0.17f - 0.05f * i);
            to.Add(Loft([root + V(0.020f, 0, 0), root + V(0, 0, 0.055f), root - V(0.020f, 0, 0), root - V(0, 0, 0.055f)], [tip, tip, tip, tip]), i % 2 == 0 ? style.Trim : style.Metal);
        }
        to.Add(Loft([V(0.132f, s * 0.055f, 0.05f), V(0.150f, s * 0.070f, 0.03f), V(0.132f, s * 0.085f, 0.01f)], [V(0.120f, s * 0.165f, 0.23f), V(0.130f, s * 0.172f, 0.23f), V(0.120f, s * 0.180f, 0.22f)]), style.Light);
        to.Add(Loft([V(0.132f, s * 0.035f, -0.06f), V(0.150f, s * 0.045f, -0.08f), V(0.132f, s * 0.055f, -0.09f)], [V(0.110f, s * 0.060f, -0.32f), V(0.122f, s * 0.062f, -0.32f), V(0.110f, s * 0.068f, -0.33f)]), style.Light);
    });

    /// <summary>The look of a set of weapons, such as "_silver".</summary>
    /// <param name="Rank">how ornate the shapes are, 0 to 2</param>
    /// <param name="Light">material of most gems and, at rank 2, of the glowing lines</param>
    sealed record Style(string Name, int Rank, PartMaterial Metal, PartMaterial Core, PartMaterial Trim, PartMaterial Wood, PartMaterial Light);
}
