/*
 * Builds a figure from jointed parts and makes it walk. OnWake creates the joints as a tree, in
 * which forearms hang on arms, shins on thighs, and the rest on the body, so turning a joint
 * carries along what is below it. EachFrame derives the place, the heading and the joint angles
 * from one number, the distance walked, which keeps the legs in step with the ground when the pace
 * changes.
 */
using System.Numerics;
using Engine;

namespace Game.Demo;

/// <summary>A figure that strolls in a circle.</summary>
sealed class Walker : Component, IEachFrame
{
    /// <summary>
    /// Units per second and radius: a lap of about 13.8 units takes some 10.6 seconds.
    /// </summary>
    const float Pace = 1.3f, Circle = 2.2f;

    static readonly Color Skin = Rgb(0xE9B994), Cloth = Rgb(0x8E2F2B), Steel = Rgb(0xB9BEC6), Leather = Rgb(0x4E3827), Dark = Rgb(0x3A2C22), Hair = Rgb(0x5A3420);

    /// <summary>
    /// Index 0 is the side at negative x, 1 the side at positive x, alike in the four arrays.
    /// </summary>
    readonly Transform[] _arms = new Transform[2], _forearms = new Transform[2], _thighs = new Transform[2], _shins = new Transform[2];
    Transform _body = null!;
    float _way;

    protected override void OnWake()
    {
        var material = new Material("Figure");
        // EachFrame replaces this height. The soles of straight legs lie 0.91 below the body's
        // origin: 0.06 to the hip, 0.37 for the thigh and 0.48 for the shin and boot.
        _body = Joint("Body", Transform, new Vector3(0, 0.92f, 0), material, new ShapeMesh()
            .Ball(new(0, 0.28f, 0), new(0.195f, 0.18f, 0.135f), Steel).Ball(new(0, 0.08f, 0), new(0.15f, 0.15f, 0.11f), Cloth)
            .Limb(new(0, 0.02f, 0), new(0, -0.2f, 0), 0.17f, 0.2f, Cloth).Ball(new(0, 0.035f, 0), new(0.175f, 0.03f, 0.135f), Dark));
        Joint("Head", _body, new Vector3(0, 0.46f, 0), material, new ShapeMesh()
            .Limb(new(0, 0, 0), new(0, 0.08f, 0), 0.055f, 0.055f, Skin).Ball(new(0, 0.19f, 0.01f), new(0.125f, 0.15f, 0.135f), Skin)
            .Ball(new(0, 0.235f, -0.025f), new(0.14f, 0.135f, 0.14f), Hair).Ball(new(0.04f, 0.33f, 0.07f), new(0.1f, 0.045f, 0.07f), Hair)
            .Ball(new(-0.05f, 0.185f, 0.128f), new(0.016f, 0.026f, 0.016f), Dark).Ball(new(0.05f, 0.185f, 0.128f), new(0.016f, 0.026f, 0.016f), Dark)
            .Ball(new(0, 0.155f, 0.148f), new(0.014f, 0.02f, 0.02f), Skin));
        for (var i = 0; i < 2; i++)
        {
            var side = i * 2 - 1;
            _arms[i] = Joint("Arm", _body, new Vector3(side * 0.225f, 0.35f, 0), material, new ShapeMesh()
                .Limb(default, new(side * 0.05f, -0.24f, 0), 0.062f, 0.05f, Cloth).Ball(new(side * 0.015f, 0.03f, 0), new(0.105f, 0.075f, 0.11f), Steel));
            // Sits where the upper arm's limb ends; the two offsets must change together. The shin
            // and the thigh's -0.37 are paired likewise.
            _forearms[i] = Joint("Forearm", _arms[i], new Vector3(side * 0.05f, -0.24f, 0), material, new ShapeMesh()
                .Limb(default, new(side * 0.01f, -0.21f, 0.02f), 0.055f, 0.048f, Steel).Ball(new(side * 0.01f, -0.27f, 0.03f), new(0.036f, 0.05f, 0.042f), Skin));
            _thighs[i] = Joint("Thigh", _body, new Vector3(side * 0.09f, -0.06f, 0), material, new ShapeMesh().Limb(default, new(0, -0.37f, 0), 0.088f, 0.066f, Dark));
            _shins[i] = Joint("Shin", _thighs[i], new Vector3(0, -0.37f, 0), material, new ShapeMesh()
                .Limb(new(0, -0.04f, 0), new(0, -0.36f, -0.01f), 0.07f, 0.052f, Leather).Limb(new(0, -0.43f, 0), new(0, -0.44f, 0.13f), 0.05f, 0.042f, Leather));
        }
    }

    public void EachFrame()
    {
        _way += Clock.Delta * Pace;
        // Arc length divided by radius is the angle in radians.
        var around = _way / Circle;
        Transform.LocalPosition = new Vector3(MathF.Sin(around) * Circle, 0, MathF.Cos(around) * Circle);
        // The figure faces along the circle, a quarter turn from the direction of its place: at
        // angle 0 it stands at +z and moves towards +x.
        Transform.LocalAngles = new Vector3(0, around * 180 / MathF.PI + 90, 0);
        // Phase of the stride in radians: a full cycle of two steps covers 2π / 4.4, about 1.43
        // units.
        var step = _way * 4.4f;
        // The absolute value gives two rises in a cycle, each highest when the legs pass each
        // other and lowest when they are farthest apart.
        _body.LocalPosition = new Vector3(0, 0.90f + 0.022f * MathF.Abs(MathF.Cos(step)), 0);
        for (var i = 0; i < 2; i++)
        {
            // Half a cycle apart, so one leg goes forward while the other goes back.
            var swing = MathF.Sin(step + i * MathF.PI);
            // Above 0 only while the leg swings forward, so the knee bends then, up to 8 + 42 = 50
            // degrees, and stays at 8 while the foot is on the ground.
            var lift = MathF.Max(0, MathF.Cos(step + i * MathF.PI));
            _thighs[i].LocalAngles = new Vector3(-swing * 27, 0, 0);
            _shins[i].LocalAngles = new Vector3(8 + lift * 42, 0, 0);
            // The sign is opposite to the thigh's, so each arm swings against the leg on its side.
            _arms[i].LocalAngles = new Vector3(swing * 24, 0, 0);
            _forearms[i].LocalAngles = new Vector3(-20 + swing * 10, 0, 0);
        }
    }

    static Transform Joint(string name, Transform parent, Vector3 at, Material material, ShapeMesh shape)
    {
        var joint = new SceneObject(name, parent.Object) { Layer = Layers.CharacterMesh };
        joint.Transform.LocalPosition = at;
        var renderer = joint.AddComponent<MeshRenderer>();
        renderer.Mesh = shape.Build(name);
        renderer.Material = material;
        return joint.Transform;
    }

    /// <summary>
    /// Takes red, green and blue from the high to the low byte: 0xE9B994 gives 233, 185 and 148,
    /// each divided by 255.
    /// </summary>
    static Color Rgb(int bits) => new((bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
}
