using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Hair for an ordinary head; each style also stands alone as a model.</summary>
public static class Hair
{
    private static Vector3 At(float x, float y, float z) => V(x, 1.42f + y, z);

    /// <summary>Close to the skull, open over the face.</summary>
    private static void Cap(Sculpture to, Tone tone, float fringe = 0.205f)
    {
        var face = Ball(At(0, 0.08f, 0.16f), V(0.118f, fringe - 0.08f, 0.12f));
        to.Add(Ball(At(0, 0.168f, -0.012f), V(0.156f, 0.156f, 0.158f)).Cut(face).Cut(Box(At(0, -0.02f, 0.08f), V(0.3f, 0.11f, 0.12f), 0.02f)), tone, Person.HeadBone, 0.03f);
    }

    public static void Swept(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        to.Add(Tube(0.060f, 0.024f, At(-0.080f, 0.265f, 0.075f), At(-0.01f, 0.298f, 0.105f), At(0.070f, 0.285f, 0.115f), At(0.128f, 0.245f, 0.092f)), tone, Person.HeadBone, 0.05f);
        to.Add(Tube(0.045f, 0.018f, At(-0.09f, 0.28f, 0.0f), At(0.02f, 0.325f, 0.03f), At(0.11f, 0.305f, 0.03f)), tone, Person.HeadBone, 0.04f);
        Person.Both((s, _) => to.Add(Cone(At(s * 0.132f, 0.17f, 0.045f), At(s * 0.134f, 0.10f, 0.040f), 0.022f, 0.010f), tone, Person.HeadBone, 0.03f));
    }

    public static void Spiky(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        for (var i = 0; i < 11; i++)
        {
            var turn = i * 2.4f;
            var wide = 0.03f + 0.009f * i;
            var root = At(MathF.Sin(turn) * wide, 0.29f - 0.010f * i, MathF.Cos(turn) * wide - 0.01f);
            to.Add(Cone(root, root + V(MathF.Sin(turn) * 0.06f, 0.072f - i * 0.003f, MathF.Cos(turn) * 0.05f - 0.02f), 0.040f, 0.006f), tone, Person.HeadBone, 0.025f);
        }
    }

    /// <summary>A loose fringe to one side.</summary>
    public static void Fringe(Sculpture to, Tone tone)
    {
        Cap(to, tone);
        for (var i = 0; i < 6; i++)
        {
            var x = -0.105f + i * 0.042f;
            to.Add(Tube(0.040f, 0.009f, At(x * 0.5f + 0.02f, 0.300f, 0.035f), At(x * 0.9f, 0.272f, 0.112f), At(x * 1.12f - 0.012f, 0.205f - 0.016f * (i % 2), 0.146f - 0.35f * x * x * 10 * 0.5f)), tone, Person.HeadBone, 0.022f);
        }
        Person.Both((s, _) => to.Add(Cone(At(s * 0.135f, 0.16f, 0.030f), At(s * 0.142f, 0.045f, 0.012f), 0.030f, 0.010f), tone, Person.HeadBone, 0.03f));
        to.Add(Cone(At(0, 0.10f, -0.13f), At(0, 0.00f, -0.125f), 0.075f, 0.045f), tone, Person.HeadBone, 0.05f);
    }

    /// <summary>Combed back, down to the collar.</summary>
    public static void Sleek(Sculpture to, Tone tone)
    {
        Cap(to, tone, 0.225f);
        for (var i = -2; i <= 2; i++)
        {
            to.Add(Tube(0.036f, 0.030f, At(i * 0.036f, 0.262f - 0.008f * i * i, 0.112f - 0.006f * i * i), At(i * 0.052f, 0.315f - 0.010f * i * i, 0.02f), At(i * 0.048f, 0.255f, -0.125f), At(i * 0.036f, 0.06f, -0.155f), At(i * 0.030f, -0.045f, -0.135f)), tone, Person.HeadBone, 0.014f);
        }
    }

    public static void Ponytail(Sculpture to, Tone tone)
    {
        Cap(to, tone, 0.195f);
        to.Add(Tube(0.050f, 0.020f, At(0.03f, 0.285f, 0.075f), At(-0.05f, 0.262f, 0.118f), At(-0.118f, 0.190f, 0.088f), At(-0.135f, 0.105f, 0.055f)), tone, Person.HeadBone, 0.04f);
        to.Add(Tube(0.046f, 0.018f, At(0.03f, 0.285f, 0.075f), At(0.09f, 0.245f, 0.105f), At(0.135f, 0.16f, 0.060f), At(0.136f, 0.090f, 0.045f)), tone, Person.HeadBone, 0.04f);
        to.Add(Ring(At(0, 0.25f, -0.165f), 0.032f, 0.014f).Turn(At(0, 0.25f, -0.165f), 60, 0, 0), 0xC9A24B, Person.HeadBone, 0);
        to.Add(Tube(0.036f, 0.020f, At(0, 0.24f, -0.15f), At(0, 0.25f, -0.22f), At(0, 0.16f, -0.27f), At(0, 0.02f, -0.27f), At(0, -0.10f, -0.25f)), tone, Person.HeadBone, 0.03f);
        to.Add(Ball(At(0, 0.08f, -0.27f), V(0.045f, 0.11f, 0.036f)), tone, Person.HeadBone, 0.05f);
    }

    public static void Long(Sculpture to, Tone tone)
    {
        Cap(to, tone, 0.20f);
        to.Add(Tube(0.050f, 0.022f, At(-0.01f, 0.295f, 0.07f), At(-0.07f, 0.255f, 0.112f), At(-0.13f, 0.17f, 0.075f), At(-0.150f, 0.06f, 0.040f), At(-0.140f, -0.05f, 0.045f)), tone, Person.HeadBone, 0.04f);
        to.Add(Tube(0.050f, 0.022f, At(0.01f, 0.295f, 0.07f), At(0.07f, 0.255f, 0.112f), At(0.13f, 0.17f, 0.075f), At(0.150f, 0.06f, 0.040f), At(0.140f, -0.05f, 0.045f)), tone, Person.HeadBone, 0.04f);
        to.Add(Cone(At(0, 0.14f, -0.06f), At(0, -0.10f, -0.115f), 0.130f, 0.085f), tone, Person.HeadBone, 0.05f);
        to.Add(Cone(At(0, -0.08f, -0.12f), At(0, -0.20f, -0.135f), 0.080f, 0.030f), tone, Person.HeadBone, 0.05f);
    }

    public static void Bun(Sculpture to, Tone tone) => Bun(to, tone, isHigh: true);

    private static void Bun(Sculpture to, Tone tone, bool isHigh)
    {
        Cap(to, tone, 0.20f);
        if (isHigh)
        {
            to.Add(Ball(At(0, 0.315f, -0.075f), V(0.062f, 0.055f, 0.060f)), tone, Person.HeadBone, 0.02f);
        }
        to.Add(Tube(0.044f, 0.018f, At(0.0f, 0.29f, 0.07f), At(-0.075f, 0.245f, 0.108f), At(-0.132f, 0.155f, 0.065f)), tone, Person.HeadBone, 0.04f);
        to.Add(Tube(0.044f, 0.018f, At(0.0f, 0.29f, 0.07f), At(0.075f, 0.245f, 0.108f), At(0.132f, 0.155f, 0.065f)), tone, Person.HeadBone, 0.04f);
    }

    /// <summary>A braid over one shoulder.</summary>
    public static void Braid(Sculpture to, Tone tone)
    {
        Bun(to, tone, isHigh: false);
        for (var i = 0; i < 7; i++)
        {
            var down = i / 6f;
            to.Add(Ball(At(0.085f + 0.055f * MathF.Sin(down * 2.6f), 0.03f - down * 0.27f, -0.085f + down * 0.22f), V(0.040f, 0.034f, 0.038f) * (1.05f - down * 0.35f)), tone, Person.HeadBone, 0.008f);
        }
        to.Add(Cone(At(0.02f, 0.10f, -0.13f), At(0.085f, 0.03f, -0.09f), 0.060f, 0.042f), tone, Person.HeadBone, 0.03f);
    }

    public static void Beard(Sculpture to, Tone tone, float length)
    {
        var mouth = Ball(At(0, 0.078f, 0.16f), V(0.042f, 0.020f, 0.04f));
        to.Add(Ball(At(0, 0.045f, 0.048f), V(0.112f, 0.082f, 0.106f)).Cut(Box(At(0, 0.16f, 0.1f), V(0.2f, 0.062f, 0.2f), 0.02f)).Cut(mouth), tone, Person.HeadBone, 0.03f);
        to.Add(Cone(At(0, 0.01f, 0.10f), At(0, 0.01f - length, 0.135f), 0.058f, 0.016f), tone, Person.HeadBone, 0.04f);
        Person.Both((s, _) => to.Add(Cone(At(s * 0.008f, 0.092f, 0.146f), At(s * 0.056f, 0.074f, 0.126f), 0.013f, 0.007f), tone, Person.HeadBone, 0.01f));
    }

    /// <summary>The style as a model of its own: it brings the one bone by which it hangs on a head.</summary>
    public static Figure Alone(Action<Sculpture, Tone> style, Tone tone)
    {
        var bones = new Skeleton();
        bones.Add("Root", "", Vector3.Zero);
        bones.Add(Person.HeadBone, "Root", V(0, 1.43f, 0));
        var figure = new Figure { Skeleton = bones, HairColour = tone };
        style(figure.Sculpture, 0xF2F0EC);
        return figure;
    }
}
