using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The methods that add accessories.</summary>
public sealed partial class Person
{
    /// <summary>Adds a bag on each hip.</summary>
    public Person Pouches(PartMaterial leather, PartMaterial clasp)
    {
        BothSides((s, _) =>
        {
            var at = InFrontOfTrunk(s * 0.105f, 0.925f, gap: 0.060f);
            _body.Add(Box(at, V(0.036f, 0.044f, 0.024f), round: 0.016f).Turn(at, 0, s * 34, 0), leather, "Pelvis", melt: 0);
            _body.Add(Box(at + V(s * 0.003f, 0.018f, 0.008f), V(0.040f, 0.022f, 0.026f), round: 0.012f).Turn(at, 0, s * 34, 0), leather * 1.25f, "Pelvis", melt: 0);
            _body.Add(Ball(at + V(s * 0.018f, 0.002f, 0.029f), 0.009f), clasp, "Pelvis", melt: 0);
        });
        return this;
    }

    /// <summary>Adds bandages around both forearms or shins.</summary>
    /// <param name="limb">"Forearm" or "Shin".</param>
    /// <param name="from">Upper end, as a fraction of the limb's length.</param>
    /// <param name="to">Lower end.</param>
    public Person Wraps(PartMaterial cloth, string limb, float from, float to)
    {
        BothSides((_, side) =>
        {
            var start = _bones[limb + side];
            var end = _bones[(limb == "Shin" ? "Foot" : "Hand") + side];
            var high = float.Lerp(start.Y, end.Y, from);
            var low = float.Lerp(start.Y, end.Y, to);
            var around = limb == "Shin" ? Calf(side, 0.008f) : Cone(start, end, 0.052f * Thick, 0.042f * Thick);
            var section = SharpBox(start with { Y = (high + low) / 2 }, V(0.3f, (high - low) / 2, 0.3f));
            _body.Add(around.Ripple(0.006f, point => 0.005f * MathF.Sin((point.Y + point.X * 0.35f) * 105)).And(section), cloth, limb + side, melt: 0);
        });
        return this;
    }

    /// <summary>Adds a hood that lies on the back.</summary>
    public Person Hood(PartMaterial cloth)
    {
        // The rim around the neck, the hood itself and its tip.
        _body.Add(Ring(V(0, 1.335f, -0.010f), 0.092f, 0.034f).Turn(V(0, 1.335f, 0), 12, 0, 0), cloth, "Chest", melt: 0.03f);
        _body.Add(Ball(V(0, 1.300f, -0.135f), V(0.105f, 0.085f, 0.062f)), cloth, "Chest", melt: 0.05f);
        _body.Add(Cone(V(0, 1.270f, -0.150f), V(0, 1.150f, -0.165f), 0.055f, 0.018f), cloth, "Chest", melt: 0.05f);
        return this;
    }

    /// <summary>Adds a scarf with two ends (heights in metres), and lays the weapons on the back over it.</summary>
    public Person Scarf(PartMaterial cloth, float left, float right)
    {
        _body.Add(Ring(V(0, 1.355f, -0.004f), 0.082f, 0.040f).Turn(V(0, 1.355f, 0), 8, 0, 0), cloth, "Chest", melt: 0.02f);
        foreach (var (x, end) in (ReadOnlySpan<(float, float)>)[(-0.055f, left), (0.060f, right)])
        {
            var tail = Box(V(x, (1.36f + end) / 2, -0.215f), V(0.050f, (1.36f - end) / 2, 0.013f), round: 0.012f);
            // The scarf waves only towards the body, so that weapons can lie on it.
            // The factor 0.9 compensates for the slope of the wave, which makes the distance too large.
            var waving = new Shape(point => tail.Distance(point - V(0, 0, 0.014f + 0.014f * MathF.Sin(point.Y * 15 + x * 30))) * 0.9f, tail.Bounds.Grow(0.028f));
            // The two ends of the scarf spread apart towards the bottom.
            _body.Add(waving.Turn(V(x, 1.36f, -0.215f), 7, 0, x * 110), cloth, SkinningRules.Cape, melt: 0);
        }
        return LayWeaponsOn(V(0, 1.36f, -0.215f), 7);
    }

    /// <summary>Adds a short cape that covers the shoulders.</summary>
    public Person Mantle(PartMaterial cloth, PartMaterial border, float hem = 1.165f)
    {
        var mantle = Ball(V(0, 1.195f, -0.004f), V(0.315f * Wide, 0.195f, 0.182f)).Ripple(0.01f, point => 0.006f * MathF.Sin(MathF.Atan2(point.X, point.Z) * 14))
            .And(SharpBox(V(0, (hem + 1.35f) / 2, 0), V(0.5f, (1.35f - hem) / 2, 0.5f)));
        _body.Add(mantle, cloth, SkinningRules.Mantle, melt: 0);
        _body.Add(Ring(V(0, 1.345f, -0.010f), 0.086f, 0.030f).Turn(V(0, 1.345f, 0), 8, 0, 0), cloth * 0.94f, "Chest", melt: 0.02f);
        _body.Paint(SharpBox(V(0, hem, 0), V(0.5f, 0.026f, 0.5f)).And(mantle.Grow(0.01f)), border);
        return this;
    }

    /// <summary>Adds a cord that closes a vest over the chest.</summary>
    /// <param name="half">Half the width of the opening, in metres.</param>
    /// <param name="gap">Distance between the cord and the skin, in metres.</param>
    public Person Laces(PartMaterial cord, float half, float gap)
    {
        for (var i = 0; i < 3; i++)
        {
            var y = 1.08f + 0.065f * i;
            _body.Add(Cone(InFrontOfTrunk(-half, y, gap), InFrontOfTrunk(half, y + 0.040f, gap), 0.0085f), cord, SkinningRules.Trunk, melt: 0);
            _body.Add(Cone(InFrontOfTrunk(half, y, gap), InFrontOfTrunk(-half, y + 0.040f, gap), 0.0085f), cord, SkinningRules.Trunk, melt: 0);
        }
        return this;
    }

    /// <summary>Adds the bow at the back of an apron, with two long ends.</summary>
    public Person Bow(PartMaterial cloth)
    {
        var knot = V(0, 0.985f, -0.168f);
        _body.Add(Ball(knot, V(0.026f, 0.028f, 0.022f)), cloth * 0.88f, "Pelvis", melt: 0);
        BothSides((s, _) =>
        {
            _body.Add(Ball(knot + V(s * 0.066f, 0.012f, -0.006f), V(0.062f, 0.040f, 0.022f)).Turn(knot, 0, 0, s * 14), cloth, "Pelvis", melt: 0);
            _body.Add(Cone(knot, knot + V(s * 0.050f, -0.230f, -0.068f), 0.016f, 0.030f), cloth, SkinningRules.Skirt, melt: 0);
        });
        return this;
    }

    /// <summary>Adds a fur collar.</summary>
    public Person Fur(PartMaterial fur)
    {
        for (var i = 0; i < 13; i++)
        {
            var turn = i * MathF.Tau / 13;
            _body.Add(Ball(V(MathF.Sin(turn) * 0.125f * Wide, 1.335f + 0.012f * MathF.Sin(i * 2.4f), MathF.Cos(turn) * 0.098f - 0.01f), V(0.048f, 0.040f, 0.046f)), fur, "Chest", melt: 0.015f);
        }
        return this;
    }

    /// <summary>Adds a quiver with arrows on the back.</summary>
    public Person Quiver(PartMaterial leather, PartMaterial ring, PartMaterial feathers, int arrows = 4)
    {
        var foot = V(-0.10f, 1.12f, -0.285f);
        _body.Add(Cone(foot + V(-0.02f, -0.20f, 0), foot + V(0.03f, 0.17f, 0.045f), 0.050f, 0.062f), leather, "Chest", melt: 0);
        _body.Add(Ring(foot + V(0.03f, 0.20f, 0.05f), 0.052f, 0.014f), ring, "Chest", melt: 0);
        for (var i = 0; i < arrows; i++)
        {
            var shaft = foot + V(0.010f + 0.034f * (i % 2), 0.16f, 0.030f + 0.034f * (i / 2));
            _body.Add(Cone(shaft, shaft + V(0.022f, 0.20f, 0.02f), 0.0085f), 0xD8C49A, "Chest", melt: 0);
            _body.Add(Ball(shaft + V(0.022f, 0.21f, 0.02f), V(0.020f, 0.045f, 0.020f)), feathers, "Chest", melt: 0);
        }
        return this;
    }
}
