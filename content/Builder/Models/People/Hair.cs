using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Hair for an ordinary head, laid lock by lock; each style also stands alone as a model.</summary>
public static class Hair
{
    private static Vector3 At(float x, float y, float z) => V(x, 1.42f + y, z);

    /// <summary>A point on the skull, by the degrees to the right of the nose and down from the crown.</summary>
    private static Vector3 On(float around, float down, float lift = 0)
    {
        var (across, ahead) = MathF.SinCos(around * MathF.PI / 180);
        var (wide, up) = MathF.SinCos(down * MathF.PI / 180);
        return At(across * wide * (0.126f + lift), 0.152f + up * (0.140f + lift), ahead * wide * (0.130f + lift));
    }

    /// <summary>What the locks lie on: close to the skull, open over the face, and dark where it shows between them.</summary>
    private static void Cap(Sculpture to, Tone tone, float hairline = 0.245f)
    {
        var face = Ball(At(0, 0.07f, 0.18f), V(0.170f, hairline - 0.07f, 0.160f));
        to.Add(Ball(At(0, 0.155f, -0.002f), V(0.152f, 0.163f, 0.160f)).Cut(face).Cut(Cone(At(-0.3f, -0.02f, 0.085f), At(0.3f, -0.02f, 0.085f), 0.125f)), tone * 0.7f, Person.HeadBone, 0.03f);
    }

    /// <summary>Neighbours differ a little in tone, so that a crease stays between them.</summary>
    private static void Lock(Sculpture to, Tone tone, int number, float root, float tip, params Vector3[] way) =>
        to.Add(Tube(root, tip, Bend(way)), number % 2 == 0 ? tone : tone * 0.86f, Person.HeadBone, 0.004f);

    private static Vector3[] Bend(Vector3[] way)
    {
        const int Pieces = 4;
        Vector3 Point(int i) => way[Math.Clamp(i, 0, way.Length - 1)];
        return [.. Enumerable.Range(0, (way.Length - 1) * Pieces + 1).Select(i =>
        {
            var (from, part) = (i / Pieces, i % Pieces / (float)Pieces);
            var (a, b, c, d) = (Point(from - 1), Point(from), Point(from + 1), Point(from + 2));
            return b + (c - a) * (0.5f * part) + (2 * a - 5 * b + 4 * c - d) * (0.5f * part * part) + (3 * (b - c) + d - a) * (0.5f * part * part * part);
        })];
    }

    /// <summary>From the crown down behind the ears; <paramref name="below"/> is how far under the skull they end.</summary>
    private static void Back(Sculpture to, Tone tone, float below)
    {
        for (var i = -3; i <= 3; i++)
        {
            var around = 180 + i * 29;
            // Long hair stays one curtain down to its ends.
            Lock(to, tone, i + 4, 0.038f, 0.016f + 0.14f * below, On(around, 14), On(around, 52, 0.008f), On(around, 90, 0.006f), On(around, 112) - V(0, below, 0));
        }
    }

    /// <summary>Two curtains from a parting; each ends before the ear.</summary>
    private static void Curtains(Sculpture to, Tone tone, float parting)
    {
        Person.Both((s, _) =>
        {
            Lock(to, tone, 0, 0.030f, 0.010f, On(parting + s * 10, 26), On(parting + s * 24, 50, 0.014f), On(s * 54, 67, 0.016f), On(s * 74, 92, 0.010f), On(s * 78, 108, 0.006f));
            Lock(to, tone, 1, 0.036f, 0.014f, On(parting + s * 30, 14), On(s * 58, 42, 0.012f), On(s * 82, 72, 0.012f), On(s * 94, 98, 0.006f));
        });
    }

    /// <summary>All that grows is drawn to one place.</summary>
    private static void Gather(Sculpture to, Tone tone, Vector3 knot)
    {
        for (var i = -4; i <= 4; i++)
        {
            var around = i * 42;
            var hairline = On(around, 55 + 14 * MathF.Abs(i));
            var middle = At(0, 0.152f, 0);
            Lock(to, tone, i + 4, 0.020f, 0.036f, hairline, middle + Vector3.Normalize(Vector3.Lerp(hairline, knot, 0.5f) - middle) * 0.138f, knot);
        }
    }

    /// <summary>Short, parted on the left and swept over the forehead.</summary>
    public static void Swept(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        Back(to, tone, 0);
        for (var i = 0; i < 4; i++)
        {
            Lock(to, tone, i, 0.036f, 0.010f, On(-40 - i * 16, 46 - i * 9), On(-14 + i * 4, 42 - i * 11, 0.026f), On(26 + i * 14, 48 - i * 3, 0.024f), On(58 + i * 14, 66 + i * 3, 0.012f));
        }
        Lock(to, tone, 1, 0.030f, 0.012f, On(-46, 46), On(-64, 64, 0.006f), On(-80, 90, 0.002f));
        Lock(to, tone, 0, 0.030f, 0.012f, On(-66, 34), On(-90, 62, 0.006f), On(-100, 92, 0.002f));
    }

    public static void Spiky(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        Back(to, tone, 0);
        foreach (var (row, count, high) in (ReadOnlySpan<(float, int, float)>)[(60, 11, 0.062f), (34, 7, 0.088f), (4, 2, 0.080f)])
        {
            for (var i = 0; i < count; i++)
            {
                var root = On((i + 0.5f) * 360 / count, row, 0.004f);
                var way = Vector3.Normalize(root - At(0, 0.152f, 0)) * 0.8f + V(0.22f, 0.55f, -0.20f);
                Lock(to, tone, i, 0.040f, 0.004f, root, root + way * high * 0.6f, root + way * high * (1 + i % 3 * 0.15f) + V(0.014f, 0.006f, 0));
            }
        }
        Person.Both((s, _) => Lock(to, tone, 1, 0.026f, 0.008f, On(s * 74, 60), On(s * 80, 78, 0.006f), On(s * 80, 98)));
    }

    /// <summary>Loose and long enough to hide the brows.</summary>
    public static void Fringe(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        Back(to, tone, 0.045f);
        for (var i = 0; i < 6; i++)
        {
            var around = -66 + i * 25;
            Lock(to, tone, i, 0.032f, 0.006f, On(around * 0.5f - 20, 20), On(around * 0.85f - 6, 46, 0.014f), On(around + 4, 62, 0.014f), On(around + 12, 69 + 5 * (i % 2) + 2.5f * MathF.Abs(i - 2.5f), 0.008f));
        }
        Person.Both((s, _) => Lock(to, tone, 1, 0.034f, 0.008f, On(s * 60, 30), On(s * 84, 62, 0.010f), On(s * 88, 94, 0.010f), On(s * 82, 116, 0.004f)));
    }

    /// <summary>Combed back, down to the collar.</summary>
    public static void Sleek(Sculpture to, Tone tone)
    {
        Cap(to, tone, 0.255f);
        for (var i = -3; i <= 3; i++)
        {
            // From the forehead over the crown to the neck.
            Vector3 Over(float back, float lift = 1)
            {
                var (sin, cos) = MathF.SinCos(back * MathF.PI / 180);
                var (side, up) = MathF.SinCos(i * 23 * MathF.PI / 180);
                return At(side * 0.144f * lift, 0.152f + up * cos * 0.156f * lift, -up * sin * 0.150f * lift);
            }
            Lock(to, tone, i + 3, 0.026f, 0.022f, Over(-58 + MathF.Abs(i) * 4, 0.84f), Over(-30, 0.98f), Over(-5), Over(50), Over(95), At(i * 0.030f, -0.02f, -0.120f));
        }
    }

    public static void Ponytail(Sculpture to, Tone tone)
    {
        var knot = At(0, 0.245f, -0.155f);
        Cap(to, tone);
        Gather(to, tone, knot);
        Curtains(to, tone, 18);
        to.Add(Ring(knot - V(0, 0, 0.012f), 0.034f, 0.015f).Turn(knot, 60, 0, 0), 0xC9A24B, Person.HeadBone, 0);
        for (var i = -1; i <= 1; i++)
        {
            Lock(to, tone, i + 1, 0.034f, 0.010f, knot, At(i * 0.022f, 0.255f, -0.225f), At(i * 0.040f, 0.15f, -0.275f), At(i * 0.036f, 0.02f, -0.270f), At(i * 0.012f, -0.10f - 0.02f * i, -0.240f));
        }
    }

    public static void Long(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        Back(to, tone, 0.13f);
        Person.Both((s, _) =>
        {
            Lock(to, tone, 0, 0.030f, 0.010f, On(14 + s * 10, 24), On(14 + s * 26, 50, 0.014f), On(s * 56, 68, 0.018f), On(s * 76, 94, 0.014f), At(s * 0.136f, 0.03f, 0.045f), At(s * 0.118f, -0.085f, 0.075f));
            Lock(to, tone, 1, 0.038f, 0.012f, On(14 + s * 30, 14), On(s * 60, 42, 0.014f), On(s * 84, 74, 0.016f), At(s * 0.158f, 0.06f, 0.000f), At(s * 0.148f, -0.10f, 0.020f));
        });
    }

    public static void Bun(Sculpture to, Tone tone)
    {
        var knot = At(0, 0.300f, -0.085f);
        Cap(to, tone);
        Gather(to, tone, knot);
        Curtains(to, tone, -16);
        to.Add(Ball(knot + V(0, 0.030f, -0.010f), V(0.066f, 0.054f, 0.062f)), tone, Person.HeadBone, 0.01f);
        to.Add(Ring(knot + V(0, 0.026f, -0.010f), 0.046f, 0.020f).Turn(knot, -24, 0, 0), tone * 0.86f, Person.HeadBone, 0.004f);
    }

    /// <summary>Combed from a parting over the ears to the nape, and from there plaited over one shoulder.</summary>
    public static void Braid(Sculpture to, Tone tone)
    {
        Vector3 nape = At(0.030f, 0.035f, -0.128f), shoulder = At(0.128f, -0.045f, -0.050f);
        const float Parting = -16;
        Cap(to, tone * 1.15f, 0.250f);
        Person.Both((s, _) =>
        {
            // The first strand frames the face, the last one covers the back of the head.
            for (var i = 0; i < 7; i++)
            {
                float back = i / 6f, radius = 0.027f + 0.006f * back;
                Lock(to, tone, i, radius * 0.8f, 0.020f, On(Parting, 32 - 56 * back, 0.012f), On(Parting * (1 - back) + s * (30 + 130 * back), 54 - 12 * back, 0.020f),
                    On(s * (60 + 108 * back), 76 - 4 * back, 0.021f), On(s * (98 + 76 * back), 102 - 8 * back, 0.014f), nape + V(s * 0.020f * back, 0, 0));
            }
            // A loose one before each ear.
            Lock(to, tone, 1, 0.018f, 0.010f, On(s * 62, 66, 0.016f), On(s * 74, 86, 0.016f), On(s * 74, 106, 0.014f), At(s * 0.106f, 0.030f, 0.070f));
        });
        Plait(to, tone, 8, 0.043f, Bend([nape, shoulder, At(0.142f, -0.130f, 0.066f), At(0.116f, -0.235f, 0.128f), At(0.100f, -0.330f, 0.142f)]));
    }

    /// <summary>Links that lie over each other from left and right along the way; a ring and a tuft end it.</summary>
    private static void Plait(Sculpture to, Tone tone, int pairs, float wide, Vector3[] way)
    {
        Vector3 Point(float part)
        {
            var place = Math.Clamp(part, 0, 1) * (way.Length - 1);
            var i = Math.Min((int)place, way.Length - 2);
            return Vector3.Lerp(way[i], way[i + 1], place - i);
        }
        to.Add(Tube(wide * 0.60f, wide * 0.36f, way), tone * 0.80f, Person.HeadBone, 0);
        for (var i = 0; i < pairs * 2; i++)
        {
            var (part, side) = (i / (pairs * 2f), i % 2 * 2 - 1);
            var (here, along) = (Point(part), Vector3.Normalize(Point(part + 0.06f) - Point(part - 0.06f)));
            // It lies flat on what is under it: its width runs around the body.
            var outward = Vector3.Normalize(new Vector3(here.X, 0, here.Z) + V(0.02f, 0, 0));
            var across = Vector3.Normalize(Vector3.Cross(along, outward)) * side;
            var size = wide * (1.08f - 0.38f * part);
            to.Add(Cone(here + across * size * 0.52f - along * size * 0.50f, here - across * size * 0.10f + along * size * 0.90f, size * 0.66f, size * 0.44f),
                i % 4 < 2 ? tone : tone * 0.88f, Person.HeadBone, 0);
        }
        var (end, down) = (way[^1], Vector3.Normalize(way[^1] - way[^2]));
        to.Add(Cone(end - down * 0.004f, end + down * 0.012f, wide * 0.56f), 0xC9A24B, Person.HeadBone, 0);
        to.Add(Tube(wide * 0.50f, 0.005f, end + down * 0.018f, end + down * 0.050f, end + down * 0.095f), tone, Person.HeadBone, 0);
    }

    /// <summary>What age has left: around a bald crown from temple to temple.</summary>
    public static void Wreath(Sculpture to, Tone tone)
    {
        for (var i = -5; i <= 5; i++)
        {
            float around = 180 + i * 17, side = MathF.Abs(i) / 5f, thick = 0.031f - 0.013f * side;
            Lock(to, tone, i + 5, thick * 0.85f, thick * 0.6f, On(around, 64 + 8 * side, 0), On(around - i, 86, 0.008f), On(around - i, 106 - 6 * side, 0.008f), On(around - i * 3, 122 - 14 * side, 0.010f));
        }
    }

    public static void Beard(Sculpture to, Tone tone, float length)
    {
        var mouth = Ball(At(0, 0.078f, 0.16f), V(0.042f, 0.020f, 0.04f));
        to.Add(Ball(At(0, 0.045f, 0.048f), V(0.112f, 0.082f, 0.106f)).Cut(Box(At(0, 0.16f, 0.1f), V(0.2f, 0.062f, 0.2f), 0.02f)).Cut(mouth), tone, Person.HeadBone, 0.03f);
        to.Add(Cone(At(0, 0.01f, 0.10f), At(0, 0.01f - length, 0.135f), 0.058f, 0.016f), tone, Person.HeadBone, 0.04f);
        Person.Both((s, _) => to.Add(Cone(At(s * 0.008f, 0.092f, 0.146f), At(s * 0.056f, 0.074f, 0.126f), 0.013f, 0.007f), tone, Person.HeadBone, 0.01f));
    }

    /// <summary>The style as a model of its own: it brings the one bone by which it hangs on a head, and brows of its colour over the head's own.</summary>
    /// <param name="brow">How thick the brows are; 0 leaves those of the head.</param>
    /// <param name="arch">How far, in metres, their middle stands above a straight line.</param>
    public static Figure Alone(Action<Sculpture, Tone> style, Tone tone, float brow = 0, float arch = 0)
    {
        var bones = new Skeleton();
        bones.Add("Root", "", Vector3.Zero);
        bones.Add(Person.HeadBone, "Root", V(0, 1.43f, 0));
        var figure = new Figure { Skeleton = bones, HairColour = tone };
        Tone white = 0xF2F0EC;
        style(figure.Sculpture, white);
        if (brow > 0)
        {
            figure.Sculpture.Fine = new(At(-0.095f, 0.170f, 0.095f), At(0.095f, 0.210f, 0.150f));
            Person.Both((s, _) => figure.Sculpture.Add(
                Tube(0.0100f * brow, 0.0082f * brow, At(s * 0.026f, 0.183f, 0.143f), At(s * 0.056f, 0.186f + arch, 0.135f), At(s * 0.087f, 0.184f, 0.114f)), white * 0.78f, Person.HeadBone, 0));
        }
        return figure;
    }
}
