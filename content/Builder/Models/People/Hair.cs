using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Hairstyles and beards for a head of size 1.</summary>
public static class Hair
{
    /// <summary>Converts a position relative to <see cref="Person.Skull"/> to the coordinates of the model.</summary>
    static Vector3 At(float x, float y, float z) => V(x, 1.42f + y, z);

    /// <summary>Returns a point near the surface of the skull.</summary>
    /// <param name="around">Degrees to the right of the nose.</param>
    /// <param name="down">Degrees down from the crown.</param>
    /// <param name="lift">Distance in metres from an ellipsoid slightly smaller than the skull.</param>
    static Vector3 On(float around, float down, float lift = 0)
    {
        var (across, ahead) = MathF.SinCos(around * MathF.PI / 180);
        var (wide, up) = MathF.SinCos(down * MathF.PI / 180);
        return At(across * wide * (0.126f + lift), 0.152f + up * (0.140f + lift), ahead * wide * (0.130f + lift));
    }

    /// <summary>Adds a darker layer of hair to the skull, so that no skin shows between the locks.</summary>
    static void Cap(SdfModel to, PartMaterial material, float hairline = 0.245f)
    {
        var face = Ball(At(0, 0.07f, 0.18f), V(0.170f, hairline - 0.07f, 0.160f));
        to.Add(Ball(At(0, 0.155f, 0.000f), V(0.149f, 0.158f, 0.157f)).Cut(face).Cut(Cone(At(-0.3f, -0.02f, 0.085f), At(0.3f, -0.02f, 0.085f), 0.125f)), material * 0.80f, Person.HeadBone, melt: 0.03f);
        // A lock along the hairline on each side gives the hair a smooth edge.
        BothSides((s, _) =>
        {
            var edge = new Vector3[7];
            for (var i = 0; i < edge.Length; i++)
            {
                var around = s * (-4 + i * 15.5f);
                var down = 20;
                while (down < 112 && face.Distance(On(around, down, 0.018f)) >= 0.004f)
                    down++;
                edge[i] = On(around, down, 0.017f);
            }
            to.Strands.Add(new(CurveThrough(edge), 0.0100f, 0.0085f, material * 0.96f));
        });
    }

    /// <summary>Adds a lock along a curve.</summary>
    /// <param name="isDarker">Whether the lock is darker, so that it can be told from its neighbours.</param>
    /// <param name="root">Radius in metres at the beginning.</param>
    /// <param name="tip">Radius in metres at the end.</param>
    static void Lock(SdfModel to, PartMaterial material, bool isDarker, float root, float tip, params Vector3[] way) =>
        to.Strands.Add(new(CurveThrough(way), root, tip, isDarker ? material * 0.88f : material));

    /// <summary>Returns points of a smooth curve through the given ones (Catmull-Rom spline).</summary>
    static Vector3[] CurveThrough(Vector3[] way)
    {
        const int Pieces = 4;
        Vector3 Point(int i) => way[Math.Clamp(i, 0, way.Length - 1)];
        return [.. Enumerable.Range(0, (way.Length - 1) * Pieces + 1).Select(i =>
        {
            var from = i / Pieces;
            var part = i % Pieces / (float)Pieces;
            var a = Point(from - 1);
            var b = Point(from);
            var c = Point(from + 1);
            var d = Point(from + 2);
            return b + (c - a) * (0.5f * part) + (2 * a - 5 * b + 4 * c - d) * (0.5f * part * part) + (3 * (b - c) + d - a) * (0.5f * part * part * part);
        })];
    }

    /// <summary>Adds the hair at the back of the head. It ends <paramref name="below"/> metres under the nape.</summary>
    static void Back(SdfModel to, PartMaterial material, float below)
    {
        for (var i = -4; i <= 4; i++)
        {
            var around = 180 + i * 23;
            var down = i % 2 == 0 ? 118 : 128;
            var lift = i % 2 == 0 ? 0.018f : 0.010f;
            // Long hair has wide tips, which join into a curtain.
            Lock(to, material, isDarker: i % 2 != 0, root: 0.036f, tip: 0.008f + 0.14f * below, On(around, down: 12, lift: 0.004f),
                On(around, 52, lift), On(around, 90, lift), On(around, down, 0.010f) - V(0, below, 0));
        }
    }

    /// <summary>Adds bangs: locks that fall from a parting over the forehead.</summary>
    /// <param name="parting">Position of the parting, in degrees to the right of the nose.</param>
    /// <param name="lift">Additional distance from the skull in metres.</param>
    /// <param name="tips">Approximate end of each lock, in degrees right of the nose and down from the crown, and its radius at the root in metres.</param>
    static void Bangs(SdfModel to, PartMaterial material, float parting, float lift, params ReadOnlySpan<(float Around, float Down, float Wide)> tips)
    {
        for (var i = 0; i < tips.Length; i++)
        {
            var around = tips[i].Around;
            // Makes the locks longer, so that they cover the hairline.
            var down = tips[i].Down * 1.12f;
            var wide = tips[i].Wide;
            var side = MathF.Sign(around - parting);
            Lock(to, material, isDarker: i % 2 != 0, wide, tip: 0.0035f, On(parting + side * 8, down: 14, 0.008f + lift), On(float.Lerp(parting + side * 10, around, 0.42f), 38, 0.022f + lift),
                On(float.Lerp(parting, around, 0.86f), float.Lerp(38, down, 0.66f), 0.027f + lift), On(around, down, 0.020f + lift * 0.6f));
        }
    }

    /// <summary>Adds locks on both sides of a parting, which end at the height of the ears.</summary>
    static void Curtains(SdfModel to, PartMaterial material, float parting)
    {
        BothSides((s, _) =>
        {
            Lock(to, material, isDarker: false, root: 0.030f, tip: 0.005f, On(parting + s * 8, down: 26, lift: 0.010f), On(parting + s * 24, 52, 0.022f), On(s * 56, 68, 0.024f), On(s * 74, 92, 0.020f), On(s * 74, 114, 0.018f));
            Lock(to, material, isDarker: true, 0.030f, 0.012f, On(parting + s * 14, 14, 0.012f), On(s * 42, 42, 0.024f), On(s * 72, 66, 0.020f), On(s * 90, 94, 0.010f));
            Lock(to, material, isDarker: false, 0.030f, 0.012f, On(parting + s * 26, 6, 0.008f), On(s * 66, 32, 0.020f), On(s * 92, 62, 0.014f), On(s * 112, 88, 0.004f));
        });
    }

    /// <summary>Adds hair that is combed from all sides to a knot.</summary>
    static void Gather(SdfModel to, PartMaterial material, Vector3 knot)
    {
        var middle = At(0, 0.152f, 0);
        for (var i = -6; i <= 6; i++)
        {
            var around = i * 27;
            // The hair starts higher up over the forehead, where the front locks cover it.
            var down = MathF.Abs(i) < 3 ? 26 + 14 * MathF.Abs(i) : MathF.Min(40 + 14 * MathF.Abs(i), 112);
            var hairline = On(around, down, 0.012f);
            Vector3 Over(float part) => middle + Vector3.Normalize(Vector3.Lerp(hairline, knot, part) - middle) * 0.152f;
            Lock(to, material, isDarker: i % 2 != 0, root: 0.013f, tip: 0.034f, hairline, Over(0.33f), Over(0.66f), knot);
        }
    }

    /// <summary>Adds short hair, parted on the left and swept over the forehead.</summary>
    public static void Swept(SdfModel to, PartMaterial material)
    {
        Cap(to, material);
        Back(to, material, below: 0);
        Bangs(to, material, parting: -38, lift: 0, (Around: -74, Down: 86, Wide: 0.026f), (-58, 70, 0.024f), (84, 92, 0.034f), (68, 78, 0.034f), (46, 70, 0.034f), (20, 64, 0.032f));
        BothSides((s, _) => Lock(to, material, isDarker: true, root: 0.030f, tip: 0.005f, On(s * 78, down: 34, lift: 0.010f), On(s * 88, 66, 0.016f), On(s * 84, 90, 0.012f), On(s * 78, 108, 0.010f)));
    }

    public static void Spiky(SdfModel to, PartMaterial material)
    {
        Cap(to, material);
        Back(to, material, below: 0);
        // Locks that stand up from the head, and bend to the right and back.
        (float Down, int Count, float Apart, float Length)[] rows = [(14, 3, 62, 0.088f), (34, 6, 42, 0.094f), (54, 7, 30, 0.084f)];
        foreach (var (down, count, apart, usualLength) in rows)
        {
            for (var i = 0; i < count; i++)
            {
                var side = i - (count - 1) / 2f;
                var root = On(side * apart, down - 3 * MathF.Abs(side), 0.002f);
                var length = usualLength * (1.12f - 0.10f * MathF.Abs(side) + 0.12f * (i % 2));
                var rise = Vector3.Normalize(root - At(0, 0.152f, 0)) * 0.85f + V(side * 0.07f, 0.40f, 0);
                Lock(to, material, isDarker: i % 2 != 0, root: 0.037f, tip: 0.003f, root, root + rise * length * 0.62f, root + (rise + V(0.34f, 0.12f, -0.22f)) * length);
            }
        }
        // Locks that fall over the forehead.
        (float Around, float Down, bool IsDarker)[] fringe = [(-44, 78, false), (40, 76, false), (-25, 71, true), (22, 80, false), (-3, 74, false)];
        foreach (var (around, down, isDarker) in fringe)
        {
            Lock(to, material, isDarker, root: 0.026f, tip: 0.003f, On(around * 0.75f, down: 42, lift: 0.012f), On(around * 0.85f, 56, 0.030f), On(around + 3, down, 0.021f));
        }
        BothSides((s, _) =>
        {
            Lock(to, material, isDarker: true, 0.026f, 0.005f, On(s * 66, 52, 0.008f), On(s * 78, 78, 0.012f), On(s * 76, 106, 0.010f));
            Lock(to, material, isDarker: false, 0.030f, 0.006f, On(s * 92, 50, 0.008f), On(s * 98, 80, 0.014f), On(s * 100, 108, 0.010f));
        });
    }

    /// <summary>Adds loose hair with a fringe that covers part of the brows.</summary>
    public static void Fringe(SdfModel to, PartMaterial material)
    {
        Cap(to, material);
        Back(to, material, below: 0.045f);
        Bangs(to, material, parting: -14, lift: 0, (Around: -62, Down: 84, Wide: 0.030f), (62, 86, 0.030f), (-40, 74, 0.028f), (44, 76, 0.028f), (-21, 70, 0.026f), (24, 73, 0.027f), (4, 69, 0.025f));
        BothSides((s, _) => Lock(to, material, isDarker: true, root: 0.032f, tip: 0.006f, On(s * 62, down: 30, lift: 0.010f), On(s * 84, 62, 0.018f), On(s * 86, 94, 0.016f), On(s * 76, 120, 0.012f)));
    }

    /// <summary>Adds hair that is combed back, down to the nape.</summary>
    public static void Sleek(SdfModel to, PartMaterial material)
    {
        Cap(to, material, hairline: 0.240f);
        for (var i = -7; i <= 7; i++)
        {
            // Returns the point of the lock at the given degrees behind the crown.
            Vector3 Over(float back, float lift = 1)
            {
                var (sin, cos) = MathF.SinCos(back * MathF.PI / 180);
                var (side, up) = MathF.SinCos((i * 11 + 3 * MathF.Cos(back * MathF.PI / 180)) * MathF.PI / 180);
                return At(side * 0.149f * lift, 0.152f + up * cos * 0.163f * lift, -up * sin * 0.159f * lift);
            }
            var shade = material;
            if (i % 3 == 0)
                shade = material * 0.90f;
            else if (i % 2 != 0)
                shade = material * 0.95f;
            // The locks are thin at the forehead, and start at different heights.
            Lock(to, shade, isDarker: false, root: 0.016f, tip: 0.023f,
                Over(-64 + MathF.Abs(i) * 1.8f + 5 * MathF.Sin(i * 2.1f), 0.95f), Over(-44, 1.015f), Over(-8, 1.01f), Over(50), Over(94), At(i * 0.015f, -0.02f - 0.010f * (i & 1), -0.122f));
        }
        // Two loose locks at the temples, and two over an eye.
        BothSides((s, _) => Lock(to, material, isDarker: false, 0.019f, 0.003f, On(s * 56, down: 48, lift: 0.018f), On(s * 68, 70, 0.026f), On(s * 72, 94, 0.022f), On(s * 66, 114, 0.016f)));
        Lock(to, material, isDarker: true, 0.018f, 0.003f, On(8, 44, 0.016f), On(24, 56, 0.036f), On(38, 76, 0.034f), On(42, 97, 0.026f));
        Lock(to, material, isDarker: false, 0.020f, 0.003f, On(2, 42, 0.016f), On(12, 54, 0.034f), On(22, 70, 0.032f), On(26, 84, 0.024f));
    }

    public static void Ponytail(SdfModel to, PartMaterial material)
    {
        var knot = At(0, 0.245f, -0.155f);
        Cap(to, material);
        Gather(to, material, knot);
        Curtains(to, material, parting: 18);
        Bangs(to, material, parting: 20, lift: 0.006f, (Around: 64, Down: 92, Wide: 0.028f), (46, 80, 0.026f), (-66, 96, 0.034f), (-48, 86, 0.034f), (-28, 77, 0.032f), (-6, 70, 0.028f));
        // A golden ring around the knot, then the tail.
        to.Add(Ring(knot - V(0, 0, 0.012f), 0.034f, 0.015f).Turn(knot, 60, 0, 0), 0xC9A24B, Person.HeadBone, melt: 0);
        for (var i = -1; i <= 1; i++)
        {
            Lock(to, material, isDarker: i % 2 == 0, root: 0.034f, tip: 0.010f, knot, At(i * 0.022f, 0.255f, -0.225f), At(i * 0.040f, 0.15f, -0.275f), At(i * 0.036f, 0.02f, -0.270f), At(i * 0.012f, -0.10f - 0.02f * i, -0.240f));
        }
    }

    public static void Long(SdfModel to, PartMaterial material)
    {
        Cap(to, material);
        Back(to, material, below: 0.13f);
        Bangs(to, material, parting: 14, lift: 0.006f, (Around: 62, Down: 92, Wide: 0.030f), (44, 80, 0.028f), (-52, 90, 0.034f), (-32, 80, 0.032f), (-10, 72, 0.028f));
        BothSides((s, _) =>
        {
            Lock(to, material, isDarker: false, root: 0.030f, tip: 0.006f, On(14 + s * 8, down: 24, lift: 0.010f), On(14 + s * 24, 50, 0.022f), On(s * 56, 68, 0.024f), On(s * 75, 94, 0.020f), At(s * 0.138f, 0.03f, 0.045f), At(s * 0.112f, -0.100f, 0.080f));
            Lock(to, material, isDarker: true, 0.032f, 0.010f, On(14 + s * 30, 14, 0.010f), On(s * 62, 42, 0.020f), On(s * 84, 74, 0.020f), At(s * 0.160f, 0.06f, 0.000f), At(s * 0.150f, -0.115f, 0.024f));
        });
    }

    public static void Bun(SdfModel to, PartMaterial material)
    {
        var knot = At(0, 0.300f, -0.085f);
        Cap(to, material);
        Gather(to, material, knot);
        Curtains(to, material, parting: -16);
        // Thin locks in front of the ears and at the temples.
        BothSides((s, _) =>
        {
            Lock(to, material, isDarker: false, root: 0.022f, tip: 0.003f, On(-16 + s * 12, down: 40, lift: 0.022f), On(s * 34, 56, 0.034f), On(s * 62, 76, 0.032f), On(s * 72, 104, 0.028f), At(s * 0.118f, 0.045f, 0.072f), At(s * 0.104f, 0.010f, 0.092f));
            Lock(to, material, isDarker: true, 0.020f, 0.003f, On(-16 + s * 8, 40, 0.022f), On(-6 + s * 24, 54, 0.034f), On(s * 46, 70, 0.032f), On(s * 56, 84, 0.024f));
        });
        to.Add(Ball(knot + V(0, 0.030f, -0.010f), V(0.066f, 0.054f, 0.062f)), material, Person.HeadBone, melt: 0.01f);
        to.Add(Ring(knot + V(0, 0.026f, -0.010f), 0.046f, 0.020f).Turn(knot, -24, 0, 0), material * 0.86f, Person.HeadBone, melt: 0.004f);
    }

    /// <summary>Adds hair with a parting, and a braid over one shoulder.</summary>
    public static void Braid(SdfModel to, PartMaterial material)
    {
        var nape = At(0.030f, 0.035f, -0.128f);
        var shoulder = At(0.128f, -0.045f, -0.050f);
        const float Parting = -22;
        Cap(to, material);
        BothSides((s, _) =>
        {
            // Locks from the face to the back of the head.
            for (var i = 1; i < 7; i++)
            {
                var back = i / 6f;
                var radius = 0.023f + 0.006f * back;
                Lock(to, material, isDarker: i % 2 != 0, radius, tip: 0.018f, On(Parting + s * 9 * (1 - back), down: 34 - 52 * back, lift: 0.012f),
                    On(Parting * (1 - back) + s * (34 + 126 * back), 52 - 10 * back, 0.020f),
                    On(s * (62 + 106 * back), 76 - 4 * back, 0.021f), On(s * (98 + 76 * back), 102 - 8 * back, 0.014f), nape + V(s * 0.020f * back, 0, 0));
            }
            // A loose lock in front of each ear.
            Lock(to, material, isDarker: true, 0.019f, 0.004f, On(s * 58, 62, 0.020f), On(s * 71, 84, 0.022f), On(s * 72, 108, 0.022f), At(s * 0.112f, 0.030f, 0.078f), At(s * 0.098f, -0.010f, 0.092f));
        });
        Bangs(to, material, Parting, lift: 0.008f, (Around: -62, Down: 88, Wide: 0.030f), (-46, 78, 0.028f), (70, 92, 0.034f), (52, 82, 0.034f), (34, 75, 0.034f), (16, 70, 0.032f), (-1, 66, 0.028f));
        Plait(to, material, pairs: 8, wide: 0.043f, CurveThrough([nape, shoulder, At(0.142f, -0.130f, 0.066f), At(0.116f, -0.235f, 0.128f), At(0.100f, -0.330f, 0.142f)]));
    }

    /// <summary>Adds a braid along a path, with a golden ring and a tuft at its end.</summary>
    static void Plait(SdfModel to, PartMaterial material, int pairs, float wide, Vector3[] way)
    {
        Vector3 Point(float part)
        {
            var place = Math.Clamp(part, 0, 1) * (way.Length - 1);
            var i = Math.Min((int)place, way.Length - 2);
            return Vector3.Lerp(way[i], way[i + 1], place - i);
        }
        to.Strands.Add(new(way, wide * 0.64f, wide * 0.40f, material * 0.80f));
        for (var i = 0; i < pairs * 2; i++)
        {
            var part = i / (pairs * 2f);
            var side = i % 2 * 2 - 1;
            var here = Point(part);
            var along = Vector3.Normalize(Point(part + 0.06f) - Point(part - 0.06f));
            // The braid faces away from the body, so that it lies flat.
            var outward = Vector3.Normalize(new Vector3(here.X, 0, here.Z) + V(0.02f, 0, 0));
            var across = Vector3.Normalize(Vector3.Cross(along, outward)) * side;
            var size = wide * (1.08f - 0.38f * part);
            var from = here + across * size * 0.56f - along * size * 0.70f;
            var under = here - across * size * 0.16f + along * size * 0.95f;
            to.Strands.Add(new([from, Vector3.Lerp(from, under, 0.5f) + (across * 0.16f + outward * 0.12f) * size, under], size * 0.74f, size * 0.34f, i % 4 < 2 ? material : material * 0.90f));
        }
        var end = way[^1];
        var down = Vector3.Normalize(way[^1] - way[^2]);
        to.Add(Cone(end - down * 0.004f, end + down * 0.012f, wide * 0.56f), 0xC9A24B, Person.HeadBone, melt: 0);
        to.Strands.Add(new([end + down * 0.018f, end + down * 0.050f, end + down * 0.095f], wide * 0.56f, 0.004f, material));
    }

    /// <summary>Adds hair around the back of a bald head, from ear to ear.</summary>
    public static void Wreath(SdfModel to, PartMaterial material)
    {
        for (var i = -5; i <= 5; i++)
        {
            var around = 180 + i * 17;
            var side = MathF.Abs(i) / 5f;
            var thick = 0.031f - 0.013f * side;
            Lock(to, material, isDarker: i % 2 == 0, root: thick * 0.85f, tip: thick * 0.6f, On(around, down: 64 + 8 * side, lift: 0),
                On(around - i, 86, 0.008f), On(around - i, 106 - 6 * side, 0.008f), On(around - i * 3, 122 - 14 * side, 0.010f));
        }
    }

    /// <param name="length">Length of the beard below the chin, in metres.</param>
    /// <param name="wide">Extra width on each side of the beard's lower end, in metres.</param>
    public static void Beard(SdfModel to, PartMaterial material, float length, float wide = 0.012f)
    {
        var mouth = Ball(At(0, 0.066f, 0.16f), V(0.041f, 0.022f, 0.045f));
        to.Add(Ball(At(0, 0.045f, 0.048f), V(0.112f, 0.082f, 0.106f)).Cut(Box(At(0, 0.16f, 0.1f), V(0.2f, 0.062f, 0.2f), round: 0.02f)).Cut(mouth), material * 0.90f, Person.HeadBone, melt: 0.03f);
        // Locks from the cheeks and from below the mouth, the longest in the middle.
        foreach (var i in (ReadOnlySpan<int>)[-3, 3, -2, 2, -1, 1, 0])
        {
            var side = i / 3f;
            var low = length * (1 - 0.55f * side * side);
            Lock(to, material, isDarker: i % 2 != 0, root: 0.027f, tip: 0.006f + wide * 0.35f, At(side * 0.096f, 0.070f - 0.058f * (1 - MathF.Abs(side)), 0.102f - 0.030f * side * side),
                At(side * 0.088f, 0.014f, 0.136f - 0.050f * side * side), At(side * (0.036f + wide), 0.010f - low, 0.140f - 0.020f * side * side));
        }
        // The moustache.
        BothSides((s, _) => to.Add(Cone(At(s * 0.008f, 0.092f, 0.146f), At(s * 0.056f, 0.074f, 0.126f), 0.013f, 0.007f), material, Person.HeadBone, melt: 0.01f));
    }

    /// <summary>Creates a hairstyle or helmet as a separate model, which the game attaches to a character's head.</summary>
    /// <param name="brow">Thickness of this model's brows, which cover the character's own. 1 is normal, 0 adds none.</param>
    /// <param name="arch">Metres by which the middle of the brows is higher than normal.</param>
    public static Figure Alone(Action<SdfModel, PartMaterial> style, PartMaterial material, float brow = 0, float arch = 0, bool isWoman = false)
    {
        var bones = new Skeleton();
        bones.Add("Root", "", Vector3.Zero);
        bones.Add(Person.HeadBone, "Root", V(0, 1.43f, 0));
        PartMaterial white = 0xF2F0EC; // the game multiplies it by the hair colour
        var figure = new Figure { Skeleton = bones, HairColour = material };
        style(figure.SdfModel, white);
        if (brow > 0)
        {
            figure.Features = new Person(new() { IsWoman = isWoman }, []).Head(white, white * 0.72f).Figure.Features! with
            {
                Iris = null,
                BrowThickness = brow,
                Arch = arch,
                // Must match Face.Rest of player characters, so that their own brows stay covered.
                Expression = isWoman ? new() { InnerBrow = 0.05f, OuterBrow = 0.20f } : new() { InnerBrow = -0.50f, OuterBrow = 0.25f },
            };
        }
        return figure;
    }
}
