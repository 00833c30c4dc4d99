using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Builds a two-legged figure, which faces +z with its right hand at +x.</summary>
public sealed partial class Person
{
    public const string HeadBone = "Bip001 Head";

    readonly PersonBuild _build;
    readonly SdfModel _body;
    readonly Skeleton _bones;
    readonly Shape _torso;

    public Person(PersonBuild build, IEnumerable<Clip> clips)
    {
        if (build.Face.Rest != null)
        {
            // Cancels the body's scale for the head, so that hair and helmets fit.
            build = build with { Head = 1 / build.Scale };
        }
        _build = build;
        _bones = PersonSkeleton.Make(build);
        var chest = Ball(V(0, 1.215f, 0), V(0.182f * Wide, 0.150f, 0.118f * Wide));
        var belly = Ball(V(0, 1.05f, 0.004f), V(0.140f * Wide * build.Belly, 0.15f, 0.106f * build.Belly));
        var hips = Ball(V(0, 0.915f, 0), V(0.152f * build.Hips, 0.10f, 0.116f * build.Belly));
        _torso = chest.Melt(belly, 0.08f).Melt(hips, 0.07f);
        if (build.IsWoman)
        {
            foreach (var side in (float[])[-1, 1])
            {
                _torso = _torso.Melt(Ball(V(side * 0.062f, 1.200f, 0.066f), V(0.066f, 0.062f, 0.056f)), 0.05f);
            }
        }
        Figure = new() { Skeleton = _bones, Scale = build.Scale, Clips = [.. clips], Trunk = _torso, Face = build.Face, HeadSize = build.Head };
        _body = Figure.SdfModel;
    }

    public Figure Figure { get; }

    float Wide => _build.Shoulders;

    float Thick => _build.Limbs;

    public Person Carry(string model, string node)
    {
        Figure.Carries.Add((model, node));
        return this;
    }

    public Person Add(Shape shape, PartMaterial material, string bone, float melt = 0.01f)
    {
        _body.Add(shape, material, bone, melt);
        return this;
    }

    public Person Shirt(PartMaterial cloth, PartMaterial skin, bool hasLongSleeves = true, PartMaterial? hands = null)
    {
        _body.Add(_torso, cloth, SkinningRules.Trunk, melt: 0.05f);
        if (cloth != skin)
        {
            // A collar that is open at the throat.
            var collar = Ring(V(0, 1.333f, -0.004f), 0.084f, 0.0125f).Turn(V(0, 1.333f, 0), 12, 0, 0);
            // The shortest distance to the sloping side is about 0.9 of the horizontal one.
            var throat = new Shape(point => (MathF.Abs(point.X) - 0.012f - (point.Y - 1.235f) * 0.42f) * 0.9f, new(V(-0.1f, 1.21f, 0), V(0.1f, 1.40f, 0.3f))).And(SharpBox(V(0, 1.31f, 0.15f), V(0.1f, 0.075f, 0.14f)));
            _body.Add(collar.Cut(throat), cloth * 0.88f, "Chest", melt: 0);
            _body.Paint(throat, skin, onlyOn: cloth);
        }
        BothSides((s, side) =>
        {
            var shoulder = _bones["Arm" + side];
            var elbow = _bones["Forearm" + side];
            var wrist = _bones["Hand" + side];
            _body.Add(Ball(shoulder + V(-s * 0.012f, 0, 0), V(0.068f, 0.066f, 0.066f) * Thick), cloth, "Arm" + side, melt: 0.05f);
            if (hasLongSleeves)
            {
                _body.Add(Cone(shoulder, elbow, 0.058f * Thick, 0.049f * Thick), cloth, "Arm" + side, melt: 0.03f);
                _body.Add(Cone(elbow, wrist, 0.048f * Thick, 0.036f * Thick), cloth, "Forearm" + side, melt: 0.02f);
            }
            else
            {
                _body.Add(Cuff(shoulder, Vector3.Lerp(shoulder, elbow, 0.74f), 0.061f * Thick, 0.064f * Thick), cloth, "Arm" + side, melt: 0.03f);
                _body.Add(Cone(shoulder, elbow, 0.050f * Thick, 0.046f * Thick), skin, "Arm" + side, melt: 0.03f);
                _body.Add(Cone(elbow, wrist, 0.047f * Thick, 0.036f * Thick), skin, "Forearm" + side, melt: 0.02f);
            }
            Hand(s, side, hands ?? skin);
        });
        return this;
    }

    /// <summary>Adds a half-closed hand, which can hold things.</summary>
    void Hand(float s, string side, PartMaterial material)
    {
        var grip = _bones["Effect_" + side];
        // Enlarges the hand, so that its fingers are visible in the game.
        var size = 1.16f * Thick;
        Vector3 At(float outward, float down, float ahead) => grip + V(s * (outward - 0.002f), 0.056f - down, ahead - 0.016f) * size;
        _body.Add(Cone(At(0.004f, -0.004f, 0.000f), At(0.008f, 0.036f, 0.000f), 0.024f * size, 0.027f * size).Melt(Cone(At(0.010f, 0.046f, -0.014f), At(0.010f, 0.046f, 0.030f), 0.021f * size, 0.021f * size), 0.03f), material, "Hand" + side, melt: 0.02f);
        for (var i = 0; i < 4; i++)
        {
            var ahead = 0.038f - i * 0.0195f;
            var reach = i == 3 ? -0.008f : 0;
            // The index finger (0) is the least bent.
            var open = 0.007f * (3 - i) / 3;
            // Neighbouring fingers differ in colour, so that they do not blend together.
            _body.Add(Tube(0.0128f * size, 0.0098f * size, At(0.014f, 0.058f, ahead), At(0.012f, 0.086f + reach, ahead), At(-0.008f + open, 0.096f + reach + open, ahead), At(-0.022f + open, 0.080f + reach + open, ahead)),
                i % 2 == 0 ? material : material * 0.86f, "Hand" + side, melt: 0.003f);
        }
        _body.Add(Tube(0.0160f * size, 0.0115f * size, At(0, 0.014f, 0.030f), At(-0.004f, 0.040f, 0.064f), At(-0.018f, 0.068f, 0.066f)), material * 1.05f, "Hand" + side, melt: 0.010f);
    }

    public Person Trousers(PartMaterial cloth)
    {
        _body.Add(_torso.Grow(0.007f).And(SharpBox(V(0, 0.85f, 0), V(0.5f, 0.105f, 0.5f))), cloth, "Pelvis", melt: 0.03f);
        BothSides((_, side) =>
        {
            var hip = _bones["Leg" + side];
            var knee = _bones["Shin" + side];
            _body.Add(Cone(hip, knee + V(0, 0.03f, 0), 0.078f * Thick, 0.054f * Thick), cloth, "Leg" + side, melt: 0.02f);
            _body.Add(Ball(knee + V(0, 0.006f, 0.010f), V(0.052f, 0.058f, 0.054f) * Thick), cloth, "Shin" + side, melt: 0.03f);
            _body.Add(Calf(side, over: 0), cloth, "Shin" + side, melt: 0.02f);
        });
        return this;
    }

    /// <summary>Returns the shape of a lower leg, thicker by <paramref name="over"/> metres on each side.</summary>
    Shape Calf(string side, float over)
    {
        var knee = _bones["Shin" + side];
        var ankle = _bones["Foot" + side];
        return Cone(knee, ankle, 0.050f * Thick + over, 0.036f * Thick + over)
            .Melt(Ball(Vector3.Lerp(knee, ankle, 0.30f) - V(0, 0, 0.020f * Thick), V(0.047f, 0.105f, 0.046f) * Thick + new Vector3(over)), 0.05f);
    }

    /// <summary>Adds boots with a cuff at the upper end.</summary>
    /// <param name="high">Height of the upper end in metres.</param>
    public Person Boots(PartMaterial leather, float high = 0.36f)
    {
        leather = leather.Leather();
        BothSides((s, side) =>
        {
            var ankle = _bones["Foot" + side];
            Shape Between(float low, float top) => SharpBox(ankle with { Y = (low + top) / 2 }, V(0.3f, (top - low) / 2, 0.3f));
            _body.Add(Calf(side, 0.012f).And(Between(0.05f, high)), leather, "Shin" + side, melt: 0.02f);
            var cuff = high > 0.2f ? 0.062f : 0.030f;
            _body.Add(Calf(side, 0.024f).And(Between(high - cuff, high)), leather * 1.25f, "Shin" + side, melt: 0);
            Foot(s, side, leather);
        });
        return this;
    }

    /// <summary>Adds a shoe with a heel. Its toe points slightly outwards.</summary>
    void Foot(float s, string side, PartMaterial leather)
    {
        var ankle = _bones["Foot" + side];
        Vector3 At(float y, float z) => V(ankle.X + s * MathF.Max(0, z) * 0.09f, y, ankle.Z + z);
        var upper = Cone(At(0.052f, -0.020f), At(0.040f, 0.105f), 0.047f * Thick, 0.045f * Thick)
            .Melt(Cone(At(0.092f, 0.004f), At(0.050f, 0.085f), 0.045f * Thick, 0.032f * Thick), 0.04f)
            .Melt(Ball(At(0.034f, 0.128f), V(0.046f, 0.034f, 0.046f) * Thick), 0.03f);
        _body.Add(upper.And(SharpBox(At(0.12f, 0), V(0.2f, 0.10f, 0.3f))), leather, "Foot" + side, melt: 0.02f);
        var sole = Cone(At(0.015f, -0.022f), At(0.015f, 0.122f), 0.053f * Thick, 0.054f * Thick).And(SharpBox(At(0.017f, 0), V(0.2f, 0.017f, 0.3f)));
        // The sole is hollow in front of the heel.
        _body.Add(sole.Cut(Cone(At(-0.016f, 0.032f) - V(0.2f, 0, 0), At(-0.016f, 0.032f) + V(0.2f, 0, 0), 0.030f)), leather * 0.5f, "Foot" + side, melt: 0);
    }

    public Person Belt(PartMaterial leather, PartMaterial buckle, float height = 0.988f)
    {
        leather = leather.Leather();
        _body.Add(_torso.Grow(0.034f).And(Box(V(0, height, 0), V(0.5f, 0.027f, 0.5f), round: 0.008f)), leather, SkinningRules.Trunk, melt: 0);
        _body.Add(Box(V(0, height, 0.147f * _build.Belly), V(0.034f, 0.032f, 0.016f), round: 0.01f), buckle, "Pelvis", melt: 0);
        return this;
    }

    /// <summary>Adds a skirt or the lower part of a robe.</summary>
    /// <param name="hem">Height of the hem in metres.</param>
    /// <param name="flare">Radius at the hem in metres.</param>
    /// <param name="slit">0 for a skirt that is closed in front.</param>
    public Person Skirt(PartMaterial cloth, float hem, float flare, float slit = 0.05f, PartMaterial? border = null)
    {
        var top = 0.955f;
        var bell = Cone(V(0, top, 0), V(0, hem - 0.05f, -0.01f), 0.176f * MathF.Max(_build.Hips, _build.Belly * 0.98f), flare);
        var inside = Cone(V(0, top - 0.06f, 0), V(0, hem - 0.06f, -0.01f), 0.125f, flare - 0.028f);
        if (slit <= 0)
        {
            // A closed skirt is hollow only near the hem, where its inside is visible.
            inside = inside.And(SharpBox(V(0, hem, 0), V(1, 0.24f, 1)));
        }
        // Folds of different depth, which also make the hem uneven.
        static float Fold(Vector3 point)
        {
            var around = MathF.Atan2(point.X, point.Z);
            return 0.65f * MathF.Sin(around * 13) + 0.35f * MathF.Sin(around * 7 + 1);
        }
        // Both sides need the same folds, or the thin cloth would tear.
        Shape Folded(Shape cloth) => cloth.Ripple(0.018f, point => 0.018f * Fold(point) * Math.Clamp((top - 0.06f - point.Y) * 5, 0, 1));
        bell = Folded(bell).Cut(Folded(inside))
            .And(new Shape(point => MathF.Max(point.Y - top, hem + 0.010f * Fold(point) - point.Y), new(V(-1, hem - 0.02f, -1), V(1, top, 1))));
        if (slit > 0)
        {
            // The skirt's opening in front widens towards the hem.
            var opening = slit * 1.7f / (top - hem);
            // Multiplies the horizontal distance by 0.8, because the shortest distance to the sloping side is smaller.
            bell = bell.Cut(new Shape(point => (MathF.Abs(point.X) - (top - 0.07f - point.Y) * opening) * 0.8f, new(V(-1, 0, 0), V(1, 1, 1)))
                .And(SharpBox(V(0, 0.5f, 0.5f), V(1, 1, 0.5f))));
        }
        _body.Add(bell, cloth, SkinningRules.Skirt, melt: 0.01f);
        _body.Paint(Hollows(point => Fold(point) * Math.Clamp((top - 0.10f - point.Y) * 5, 0, 1), bell), cloth * 0.82f, onlyOn: cloth);
        if (border is { } trim)
            _body.Paint(SharpBox(V(0, hem, 0), V(1, 0.034f, 1)).And(bell.Grow(0.02f)), trim);
        return this;
    }

    /// <summary>Returns the inner parts of folds, to be painted darker.</summary>
    static Shape Hollows(Func<Vector3, float> fold, Shape cloth) => new(point => (fold(point) + 0.42f) * 0.04f, cloth.Bounds);

    /// <param name="hem">Height of the hem in metres.</param>
    /// <param name="wide">Radius at the hem in metres.</param>
    /// <param name="torn">Height of the tears above the hem, in metres; 0 for none.</param>
    /// <param name="onlyRight">Whether the cape covers only the right half of the back.</param>
    /// <param name="border">Colour of the border at the hem; null for a darker shade of the cloth. Torn capes have none.</param>
    public Person Cape(PartMaterial cloth, float hem = 0.30f, float wide = 0.335f, float torn = 0, bool onlyRight = false, PartMaterial? border = null)
    {
        // The folds become deeper from the shoulders down.
        static float Fold(Vector3 point)
        {
            var around = MathF.Atan2(point.X, -point.Z - 0.02f);
            return (0.7f * MathF.Sin(around * 11 + 0.5f) + 0.3f * MathF.Sin(around * 7 + 2)) * Math.Clamp((1.30f - point.Y) * 1.5f, 0, 1);
        }
        // The cape must not touch the body, because the mesher would join them.
        var folds = Cone(V(0, 1.36f, -0.015f), V(0, hem - 0.1f, -0.18f), 0.155f * Wide, wide)
            .Ripple(0.030f, point => 0.030f * Fold(point) - 0.010f)
            .Shell(0.016f)
            .And(Box(V(0, (1.35f + hem) / 2, -0.52f), V(0.40f, (1.35f - hem) / 2, 0.40f), round: 0.01f));
        // Cuts tears of different height into the hem.
        if (torn > 0)
            // The shortest distance to the steep edge is about 0.25 of the vertical one.
            folds = folds.Cut(new Shape(point => (point.Y - hem - torn * MathF.Abs(MathF.Sin(point.X * 17 + 0.6f)) * (0.7f + 0.3f * MathF.Sin(point.X * 41))) * 0.25f,
                new(V(-1, 0, -1), V(1, 1, 1))));
        if (onlyRight)
            folds = folds.And(SharpBox(V(0.46f, 0.7f, -0.5f), V(0.5f, 1, 0.5f)));
        _body.Add(folds, cloth, SkinningRules.Cape, melt: 0);
        _body.Paint(Hollows(Fold, folds), cloth * 0.80f, onlyOn: cloth);
        if (torn <= 0)
            _body.Paint(SharpBox(V(0, hem, -0.5f), V(1, 0.045f, 0.5f)).And(folds.Grow(0.02f)), border ?? cloth * 0.62f);
        var neck = V(0, 1.36f, -0.015f - 0.155f * Wide);
        LayWeaponsOn(neck, MathF.Atan2(neck.Z + 0.18f + wide, neck.Y - hem + 0.1f) * 180 / MathF.PI);
        _body.Add(Ring(V(0, 1.335f, -0.012f), 0.098f, 0.030f).Turn(V(0, 1.335f, 0), 10, 0, 0), cloth, "Chest", melt: 0.02f);
        return this;
    }

    /// <summary>Lets the weapons on the back lie on a cape or scarf, and swing with it.</summary>
    /// <param name="neck">Upper end of the cape or scarf.</param>
    /// <param name="slope">Angle in degrees between the cloth and the back.</param>
    public Person LayWeaponsOn(Vector3 neck, float slope)
    {
        // Additional degrees that keep long blades from sinking into the cloth.
        const float Clearance = 3.5f;
        foreach (var socket in (string[])["Socket_weapon_R", "Socket_weapon_L"])
        {
            _bones.Swing(socket, neck, Angles.Turn(slope + Clearance, 0, 0), "Cape1");
        }
        return this;
    }

    /// <summary>Adds sleeves that widen like bells towards the hands.</summary>
    public Person WideSleeves(PartMaterial cloth, PartMaterial trim)
    {
        BothSides((_, side) =>
        {
            var elbow = _bones["Forearm" + side];
            var wrist = _bones["Hand" + side];
            var from = Vector3.Lerp(elbow, wrist, 0.25f);
            var to = Vector3.Lerp(elbow, wrist, 0.94f);
            // The sleeve is hollow only at its end: a longer wall would get holes.
            var bell = Cuff(from, to, 0.050f, 0.080f).Cut(Cone(Vector3.Lerp(from, to, 0.96f), to + (to - from) * 0.4f, 0.054f, 0.080f));
            _body.Add(bell, cloth, "Forearm" + side, melt: 0.02f);
            _body.Paint(Cuff(Vector3.Lerp(from, to, 0.84f), to + (to - from) * 0.3f, 0.12f, 0.12f).And(bell.Grow(0.01f)), trim);
        });
        return this;
    }

    /// <summary>Adds a leather apron with a bib.</summary>
    public Person Apron(PartMaterial leather, float hem)
    {
        // The bib, the skirt and the straps of the apron.
        _body.Add(_torso.Grow(0.024f).And(Box(V(0, 1.10f, 0.3f), V(0.105f, 0.17f, 0.3f), round: 0.03f)), leather, SkinningRules.Trunk, melt: 0.01f);
        var front = Cone(V(0, 1.0f, 0), V(0, hem - 0.1f, 0), 0.165f * _build.Belly, 0.215f * _build.Belly).Shell(0.014f);
        _body.Add(front.And(Box(V(0, (1.0f + hem) / 2, 0.36f), V(0.24f, (1.0f - hem) / 2, 0.30f), round: 0.04f)), leather, SkinningRules.Skirt, melt: 0.03f);
        BothSides((s, _) => _body.Paint(Cone(V(s * 0.085f, 1.25f, 0.1f), V(s * 0.07f, 1.36f, 0), 0.018f), leather));
        return this;
    }

    /// <summary>Adds a second layer over the shirt.</summary>
    /// <param name="open">Half the width of the opening in front, in metres.</param>
    public Person Vest(PartMaterial cloth, float low, float high, float open)
    {
        var vest = _torso.Grow(0.017f).And(Box(V(0, (low + high) / 2, 0), V(0.5f, (high - low) / 2, 0.5f), round: 0.02f));
        _body.Add(open > 0 ? vest.Cut(Box(V(0, 1.1f, 0.3f), V(open, 0.5f, 0.28f), round: 0.01f)) : vest, cloth, SkinningRules.Trunk, melt: 0.01f);
        return this;
    }

    /// <summary>Paints a vertical strip on the front of a robe or skirt.</summary>
    public Person Tabard(PartMaterial cloth, PartMaterial on, float low, float high, float half)
    {
        _body.Paint(SharpBox(V(0, (low + high) / 2, 0.4f), V(half, (high - low) / 2, 0.36f)), cloth, onlyOn: on);
        return this;
    }
}
