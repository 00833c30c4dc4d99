using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The head that all have in common; <see cref="Face"/> makes it somebody's own.</summary>
public sealed partial class Person
{
    /// <summary>From where a head is measured.</summary>
    public static readonly Vector3 Skull = V(0, 1.42f, 0);

    private static readonly Tone Ink = 0x241C22, Brown = 0x5C3826;

    /// <param name="pupil">for eyes of a light colour</param>
    public Person Head(Tone skin, Tone brows, Tone? iris = null, Tone? pupil = null)
    {
        var (h, frown, smile) = (_build.Head, _build.Frown, 0.010f * _build.Smile);
        _body.Fine = new(V(-0.10f * h, 1.42f + 0.04f * h, 0.07f * h), V(0.10f * h, 1.42f + 0.21f * h, 0.2f * h));
        Vector3 At(float x, float y, float z) => Skull + V(x, y, z) * h;
        _body.Add(Ball(At(0, 0.150f, 0.008f), V(0.137f, 0.150f, 0.140f) * h), skin, HeadBone, 0.03f);
        _body.Add(Ball(At(0, 0.070f, 0.045f), V(0.092f, 0.072f, 0.085f) * h), skin, HeadBone, 0.05f);
        _body.Add(Cone(V(0, 1.33f, -0.005f), V(0, 1.45f, 0.005f), 0.058f * Thick, 0.052f), skin, (point, follow) =>
        {
            var head = Math.Clamp((point.Y - 1.36f) / 0.06f, 0, 1);
            follow("Neck", 1 - head);
            follow(HeadBone, head);
        }, 0.03f);
        _body.Add(Ball(At(0, 0.112f - 0.008f * (_build.Nose - 1), 0.150f), V(0.014f, 0.016f, 0.018f) * h * _build.Nose), skin, HeadBone, 0.022f);
        var (face, open) = (_build.Face, 1 - 0.7f * _build.Face.Lids);
        if (face.Bridge > 0)
        {
            var high = MathF.Min(face.Bridge, 1);
            _body.Add(Cone(At(0, 0.160f, 0.126f + 0.003f * face.Bridge), At(0, 0.114f - 0.006f * face.Bridge, 0.146f + 0.009f * face.Bridge), 0.0095f * h, 0.0125f * h * _build.Nose), skin, HeadBone, 0.012f);
            Both((s, _) => _body.Add(Ball(At(s * 0.0135f * _build.Nose, 0.103f - 0.004f * face.Bridge, 0.143f + 0.003f * face.Bridge), V(0.0085f, 0.0085f, 0.0110f) * h * high * _build.Nose), skin, HeadBone, 0.010f));
        }
        Both((s, _) =>
        {
            _body.Add(Ball(At(s * 0.137f, 0.128f, -0.004f), V(0.018f, 0.034f, 0.026f) * h), skin, HeadBone, 0.015f);
            _body.Add(Ball(At(s * 0.053f, 0.137f, 0.126f), V(0.0240f, 0.0325f * open, 0.021f) * h), pupil == null ? 0xEDE9E4 : iris ?? Ink, HeadBone, 0);
            if (pupil is { } dark)
            {
                _body.Paint(Ball(At(s * 0.050f, 0.136f, 0.146f), V(0.0095f, 0.017f, 0.014f) * h), dark);
            }
            else
            {
                // Lit from above, an iris is brightest at its foot.
                var colour = iris ?? Brown;
                _body.Paint(Ball(At(s * 0.051f, 0.134f, 0.146f), V(0.0175f, 0.0290f * open, 0.018f) * h), Ink);
                // The upper lashes, as thick as a line must be to be seen from the game's camera.
                _body.Paint(Ball(At(s * 0.053f, 0.137f, 0.126f), V(0.0250f, 0.0335f * open, 0.024f) * h).And(Box(At(s * 0.053f, 0.137f + (0.0325f * open - 0.009f) + 0.03f, 0.13f), V(0.04f, 0.03f, 0.05f) * h, 0)), Ink);
                _body.Paint(Ball(At(s * 0.052f, 0.128f, 0.146f), V(0.0165f, 0.0215f, 0.016f) * h), colour * 1.15f);
                _body.Paint(Ball(At(s * 0.052f, 0.120f, 0.146f), V(0.0115f, 0.0100f, 0.016f) * h), colour * 1.75f);
                _body.Paint(Ball(At(s * 0.051f, 0.136f, 0.147f), V(0.0090f, 0.0130f, 0.016f) * h), Ink);
            }
            _body.Paint(Ball(At(s * 0.051f - 0.006f, 0.137f + 0.011f * open, 0.146f), V(0.0070f, 0.0080f, 0.014f) * h), 0xFFFFFF);
            if (frown > 0)
            {
                // The lid cuts the eye from above, lower beside the nose.
                var lid = At(s * 0.053f, 0.176f - 0.012f * frown, 0.135f);
                _body.Paint(Ball(At(s * 0.053f, 0.137f, 0.126f), V(0.025f, 0.035f, 0.026f) * h).And(Box(lid, V(0.05f, 0.022f, 0.05f) * h, 0).Turn(lid, 0, 0, s * 24 * frown)), skin * 0.80f);
            }
            _body.Add(Tube((0.0075f + 0.0025f * frown) * h * (_build.IsWoman ? 0.85f : 1.1f), (_build.IsWoman ? 0.0045f : 0.005f) * h, At(s * 0.030f, 0.184f - 0.016f * frown, 0.138f), At(s * 0.056f, 0.193f - 0.004f * MathF.Abs(frown), 0.128f), At(s * 0.082f, 0.186f + 0.010f * frown, 0.110f)), brows, HeadBone, 0);
            if (_build.IsWoman)
            {
                _body.Add(Cone(At(s * 0.062f, 0.160f, 0.131f), At(s * 0.086f, 0.171f, 0.108f), 0.0055f * h, 0.0035f * h), Ink, HeadBone, 0);
            }
        });
        // Thin at its corners.
        Both((s, _) => _body.Add(Tube(0.0060f * h, 0.0038f * h, At(-0.004f * s, 0.061f, 0.1375f), At(s * 0.010f, 0.0615f + smile * 0.1f, 0.1375f), At(s * 0.021f, 0.063f + smile * 0.7f, 0.1335f), At(s * 0.030f, 0.066f + smile * 1.4f, 0.1275f)), _build.IsWoman ? 0xB9504C : skin with { Colour = skin.Colour * new Vector3(0.70f, 0.50f, 0.47f) }, HeadBone, 0));
        return this;
    }
}
