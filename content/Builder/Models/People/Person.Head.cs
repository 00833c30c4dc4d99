using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The methods that add a head. <see cref="Face"/> changes its shape.</summary>
public sealed partial class Person
{
    /// <summary>Origin of positions on a head, such as those of <see cref="Features"/>.</summary>
    public static readonly Vector3 Skull = V(0, 1.42f, 0);

    static readonly PartMaterial Ink = 0x241C22, Brown = 0x5C3826;

    /// <param name="pupil">Colour of the pupils of monsters, whose eyes have no white; null for people.</param>
    public Person Head(PartMaterial skin, PartMaterial brows, PartMaterial? iris = null, PartMaterial? pupil = null)
    {
        var h = _build.Head;
        var face = _build.Face;
        var skull = new SdfModel();
        var nose = _build.Nose * (_build.IsWoman ? 0.74f : 1);
        _body.FineRegion = new(V(-0.10f * h, 1.42f + 0.04f * h, 0.07f * h), V(0.10f * h, 1.42f + 0.21f * h, 0.2f * h));
        // The skull, the jaw and the neck.
        AddSkin(Ball(At(0, 0.150f, 0.008f), V(0.137f, 0.150f, 0.140f) * h), melt: 0.03f);
        AddSkin(Ball(At(0, 0.070f, 0.045f), V(0.092f, 0.072f, 0.085f) * h), melt: 0.05f);
        _body.Add(Cone(V(0, 1.33f, -0.005f), V(0, 1.45f, 0.005f), 0.058f * Thick, _build.IsWoman ? 0.047f : 0.052f), skin, (point, follow) =>
        {
            var head = Math.Clamp((point.Y - 1.36f) / 0.06f, 0, 1);
            follow("Neck", 1 - head);
            follow(HeadBone, head);
        }, melt: 0.03f);
        // The tip of the nose, then its bridge and sides.
        AddSkin(Ball(At(0, 0.112f - 0.008f * (nose - 1), 0.150f), V(0.014f, 0.016f, 0.018f) * h * nose), melt: 0.022f);
        if (face.Bridge > 0)
        {
            var high = MathF.Min(face.Bridge, 1);
            AddSkin(Cone(At(0, 0.160f, 0.126f + 0.003f * face.Bridge), At(0, 0.114f - 0.006f * face.Bridge, 0.146f + 0.009f * face.Bridge), 0.0095f * h, 0.0125f * h * nose), melt: 0.012f);
            BothSides((s, _) => AddSkin(Ball(At(s * 0.0135f * nose, 0.103f - 0.004f * face.Bridge, 0.143f + 0.003f * face.Bridge), V(0.0085f, 0.0085f, 0.0110f) * h * high * nose), melt: 0.010f));
        }
        // The ears, which are darker inside.
        BothSides((s, _) =>
        {
            AddSkin(Ball(At(s * 0.138f, 0.129f, -0.004f), V(0.019f, 0.036f, 0.027f) * h), melt: 0.012f);
            _body.Paint(Ball(At(s * 0.156f, 0.132f, 0.003f), V(0.010f, 0.020f, 0.014f) * h), skin * 0.80f, onlyOn: skin);
        });
        if (pupil is { } monsterPupil)
            return AddMonsterFace(skin, brows, iris ?? Ink, monsterPupil);
        BothSides((s, _) =>
        {
            // The bulge of the skin over the eye, then the cheek.
            AddSkin(Ball(At(s * 0.0545f, 0.1345f, 0.103f), V(0.037f, 0.036f, 0.036f) * h), melt: 0.014f);
            AddSkin(Ball(At(s * (_build.IsWoman ? 0.056f : 0.050f), 0.083f, 0.078f), V(0.044f, 0.038f, 0.049f) * h * (_build.IsWoman ? 1 : 0.88f)), melt: 0.035f);
        });
        // If Face.Rest is set, a separate hair model has the visible brows.
        Figure.Features = new()
        {
            Skull = skull, Size = h, Skin = skin, Iris = iris ?? Brown, Brows = brows, HasHiddenBrows = face.Rest != null, IsWoman = _build.IsWoman, Lids = face.Lids,
            Expression = face.Rest ?? new()
            {
                InnerBrow = -1.1f * _build.Frown, OuterBrow = 0.4f * _build.Frown, InnerLid = 0.30f * MathF.Max(_build.Frown, 0), OuterLid = 0.06f, LowerLid = 0.08f * MathF.Max(_build.Smile, 0), Corners = _build.Smile * 0.8f,
            },
        };
        return this;

        Vector3 At(float x, float y, float z) => Skull + V(x, y, z) * h;

        // Adds a shape to the body and to Features.Skull.
        void AddSkin(Shape shape, float melt)
        {
            _body.Add(shape, skin, HeadBone, melt);
            skull.Add(shape, skin, HeadBone, melt);
        }
    }

    /// <summary>Adds a monster's eyes, brows and mouth as solid shapes. People have <see cref="Features"/> instead.</summary>
    Person AddMonsterFace(PartMaterial skin, PartMaterial brows, PartMaterial eye, PartMaterial pupil)
    {
        var h = _build.Head;
        var frown = _build.Frown;
        var smile = 0.010f * _build.Smile;
        var open = 1 - 0.7f * _build.Face.Lids;
        Vector3 At(float x, float y, float z) => Skull + V(x, y, z) * h;
        BothSides((s, _) =>
        {
            // The eye, with its pupil and a highlight.
            _body.Add(Ball(At(s * 0.053f, 0.137f, 0.126f), V(0.0240f, 0.0325f * open, 0.021f) * h), eye, HeadBone, melt: 0);
            _body.Paint(Ball(At(s * 0.050f, 0.136f, 0.146f), V(0.0095f, 0.017f, 0.014f) * h), pupil);
            _body.Paint(Ball(At(s * 0.051f - 0.006f, 0.137f + 0.011f * open, 0.146f), V(0.0070f, 0.0080f, 0.014f) * h), 0xFFFFFF);
            if (frown > 0)
            {
                // The upper lid, which is lower beside the nose.
                var lid = At(s * 0.053f, 0.176f - 0.012f * frown, 0.135f);
                _body.Paint(Ball(At(s * 0.053f, 0.137f, 0.126f), V(0.025f, 0.035f, 0.026f) * h).And(SharpBox(lid, V(0.05f, 0.022f, 0.05f) * h).Turn(lid, 0, 0, s * 24 * frown)), skin * 0.80f);
            }
            _body.Add(Tube((0.0075f + 0.0025f * frown) * h * 1.1f, 0.005f * h, At(s * 0.030f, 0.184f - 0.016f * frown, 0.138f), At(s * 0.056f, 0.193f - 0.004f * MathF.Abs(frown), 0.128f), At(s * 0.082f, 0.186f + 0.010f * frown, 0.110f)), brows, HeadBone, melt: 0);
            // The mouth, thin at its corners.
            _body.Add(Tube(0.0060f * h, 0.0038f * h, At(-0.004f * s, 0.061f, 0.1375f), At(s * 0.010f, 0.0615f + smile * 0.1f, 0.1375f), At(s * 0.021f, 0.063f + smile * 0.7f, 0.1335f), At(s * 0.030f, 0.066f + smile * 1.4f, 0.1275f)),
                skin with { Colour = skin.Colour * new Vector3(0.70f, 0.50f, 0.47f) }, HeadBone, melt: 0);
        });
        return this;
    }
}
