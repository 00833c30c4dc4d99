using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The methods that add armour.</summary>
public sealed partial class Person
{
    public Person Breastplate(PartMaterial metal, PartMaterial? trim = null)
    {
        var plate = _torso.Grow(0.020f).And(Box(V(0, 1.215f, 0.02f), V(0.36f, 0.112f, 0.3f), round: 0.03f));
        _body.Add(plate, metal, "Chest", melt: 0.01f);
        // Men's breastplates have a ridge down the middle.
        if (!_build.IsWoman)
            _body.Add(Cone(V(0, 1.285f, 0.112f), V(0, 1.135f, 0.124f), 0.022f, 0.012f), metal, "Chest", melt: 0.04f);
        if (trim is { } edge)
        {
            // Covers the plate's lower edge, where a thin strip of metal would get holes.
            _body.Paint(SharpBox(V(0, 1.111f, 0), V(0.5f, 0.030f, 0.5f)).And(plate.Grow(0.02f)), edge, onlyOn: metal);
            // Leaves out pauldrons of the same metal, which have their own trim.
            _body.Paint(SharpBox(V(0, 1.297f, 0), V(0.5f, 0.011f, 0.5f)).And(plate.Grow(0.02f)), edge, onlyOn: metal);
        }
        return this;
    }

    /// <summary>Adds a strap over the right shoulder and under the left arm.</summary>
    public Person Strap(PartMaterial leather)
    {
        leather = leather.Leather();
        var middle = V(0, 1.19f, 0);
        _body.Add(_torso.Grow(0.030f).And(Box(middle, V(0.5f, 0.024f, 0.5f), round: 0.008f).Turn(middle, 0, 0, 40)).And(Box(V(0, 1.19f, 0), V(0.5f, 0.16f, 0.5f), round: 0.01f)), leather, SkinningRules.Trunk, melt: 0);
        return this;
    }

    /// <summary>Returns the point in front of the trunk that is <paramref name="gap"/> metres from the skin.</summary>
    public Vector3 InFrontOfTrunk(float x, float y, float gap)
    {
        var point = V(x, y, 0.5f);
        for (var i = 0; i < 12; i++)
        {
            point.Z -= _torso.Distance(point) - gap;
        }
        return point;
    }

    public Person Pauldrons(PartMaterial metal, float size = 1, PartMaterial? trim = null)
    {
        BothSides((s, side) =>
        {
            var shoulder = _bones["Arm" + side] + V(s * 0.018f, 0.020f, 0);
            var lowerHalf = SharpBox(shoulder + V(0, -0.11f * size, 0), V(0.3f, 0.09f * size, 0.3f));
            var plate = Ball(shoulder, V(0.102f, 0.086f, 0.104f) * size * Thick).Cut(lowerHalf).Turn(shoulder, 0, 0, s * -14);
            _body.Add(plate, metal, SkinningRules.Shoulder(side), melt: 0);
            if (trim is { } edge)
                _body.Paint(SharpBox(shoulder + V(0, -0.016f * size, 0), V(0.12f, 0.028f, 0.13f) * size * Thick).Turn(shoulder, 0, 0, s * -14), edge, onlyOn: metal);
        });
        return this;
    }

    public Person Bracers(PartMaterial metal)
    {
        BothSides((_, side) =>
        {
            var elbow = _bones["Forearm" + side];
            var wrist = _bones["Hand" + side];
            _body.Add(Cuff(Vector3.Lerp(elbow, wrist, 0.22f), Vector3.Lerp(elbow, wrist, 0.92f), 0.066f * Thick, 0.054f * Thick), metal, "Forearm" + side, melt: 0);
        });
        return this;
    }

    /// <summary>Adds a cup over each knee, with a smaller plate below it.</summary>
    public Person KneeCaps(PartMaterial metal)
    {
        BothSides((_, side) =>
        {
            var knee = _bones["Shin" + side];
            _body.Add(Ball(knee + V(0, 0.020f, 0.028f), V(0.060f, 0.050f, 0.048f) * Thick), metal, "Shin" + side, melt: 0);
            _body.Add(Ball(knee + V(0, -0.034f, 0.024f), V(0.050f, 0.036f, 0.042f) * Thick), metal * 0.82f, "Shin" + side, melt: 0);
        });
        return this;
    }

    /// <summary>Adds two narrow plates around each upper arm, below the shoulder.</summary>
    public Person Lames(PartMaterial metal, float size = 1)
    {
        BothSides((s, side) =>
        {
            var shoulder = _bones["Arm" + side] + V(s * 0.016f, 0, 0);
            var elbow = _bones["Forearm" + side];
            for (var i = 0; i < 2; i++)
            {
                var at = Vector3.Lerp(shoulder, elbow, 0.20f + 0.17f * i);
                _body.Add(Cuff(at, Vector3.Lerp(at, elbow, 0.26f), (0.080f - 0.008f * i) * size * Thick, (0.086f - 0.008f * i) * size * Thick), metal * (0.90f - 0.08f * i), "Arm" + side, melt: 0);
            }
        });
        return this;
    }

    /// <summary>Adds plates in front of the shins.</summary>
    public Person Greaves(PartMaterial metal, float top = 0.42f)
    {
        const float Bottom = 0.13f;
        BothSides((_, side) =>
        {
            var ankle = _bones["Foot" + side];
            _body.Add(Calf(side, 0.026f).And(Box(V(ankle.X, (top + Bottom) / 2, ankle.Z + 0.208f), V(0.3f, (top - Bottom) / 2, 0.2f), round: 0.01f)), metal, "Shin" + side, melt: 0);
        });
        return this;
    }

    /// <summary>Adds a standing collar, open at the throat.</summary>
    public Person Gorget(PartMaterial material, float rise, float wide, PartMaterial? edge = null)
    {
        const float Foot = 1.315f;
        // The collar is a hollow cone with a gap in front.
        var collar = Cone(V(0, Foot - 0.03f, -0.008f), V(0, Foot + rise + 0.03f, -0.022f), 0.100f, wide).Shell(0.017f)
            .And(SharpBox(V(0, Foot + rise / 2, 0), V(0.4f, rise / 2, 0.4f)))
            // The shortest distance to the sloping side is about 0.7 of the horizontal one.
            .Cut(new Shape(point => (MathF.Abs(point.X) - 0.030f - (point.Y - Foot) * 0.9f) * 0.7f, new(V(-1, 0, 0), V(1, 2, 1))).And(SharpBox(V(0, Foot, 0.5f), V(1, 1, 0.5f))));
        _body.Add(collar, material, "Chest", melt: 0);
        if (edge is { } trim)
            _body.Paint(SharpBox(V(0, Foot + rise, 0), V(0.4f, 0.014f, 0.4f)).And(collar.Grow(0.012f)), trim);
        return this;
    }
}
