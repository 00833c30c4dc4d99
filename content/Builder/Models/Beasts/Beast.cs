using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>A four-legged body. Recipes add the shapes to its skeleton.</summary>
public sealed class Beast
{
    public const string Head = Person.HeadBone;

    readonly BeastBuild _build;
    readonly Skeleton _bones = new();

    public Beast(BeastBuild build, IEnumerable<Clip> clips)
    {
        _build = build;
        MakeBones();
        Figure = new() { Skeleton = _bones, Scale = build.Scale, Clips = [.. clips.DistinctBy(clip => clip.Name)] };
    }

    public Figure Figure { get; }

    /// <summary>Returns the position in the model at this offset from the joint of the head.</summary>
    public Vector3 AtHead(float x, float y, float z) => _bones[Head] + V(x, y, z);

    public Vector3 this[string bone] => _bones[bone];

    public Beast Add(Shape shape, PartMaterial material, string bone, float melt = 0.02f)
    {
        Figure.SdfModel.Add(shape, material, bone, melt);
        return this;
    }

    public Beast Paint(Shape shape, PartMaterial material, PartMaterial? onlyOn = null)
    {
        Figure.SdfModel.Paint(shape, material, onlyOn);
        return this;
    }

    /// <summary>Adds chest, belly and hips, which blend into each other. Their sizes are radii in metres.</summary>
    public Beast Trunk(PartMaterial skin, float chest, float belly, float hips, float melt = 0.12f)
    {
        var h = _build.Height;
        var l = _build.HalfLength;
        Figure.SdfModel.Add(Ball(V(0, h + chest * 0.10f, l * 0.8f), V(chest * 0.82f, chest, chest * 1.1f)), skin, "Chest", melt);
        Figure.SdfModel.Add(Cone(V(0, h + belly * 0.05f, l * 0.75f), V(0, h + hips * 0.05f, -l * 0.75f), belly), skin, BetweenHipsAndChest, melt);
        Figure.SdfModel.Add(Ball(V(0, h + hips * 0.10f, -l * 0.85f), V(hips * 0.85f, hips, hips * 1.05f)), skin, "Pelvis", melt);
        return this;
    }

    public Beast Neck(PartMaterial skin, float from, float to, float melt = 0.08f) =>
        Add(Cone(_bones["Neck"], _bones[Head], from, to), skin, "Neck", melt);

    public Beast Legs(PartMaterial skin, float thigh, float shin, PartMaterial feet, float foot)
    {
        foreach (var limb in _bones.TwoBoneIKs)
        {
            var hip = _bones[limb.Upper];
            var knee = _bones[limb.Lower];
            var ankle = _bones[limb.End];
            Add(Cone(hip, knee, thigh, shin * 1.15f), skin, limb.Upper, melt: 0.05f);
            Add(Cone(knee, ankle, shin, shin * 0.8f), skin, limb.Lower, melt: 0.02f);
            // The foot, cut off at the ground.
            Add(Ball(V(ankle.X, foot * 0.72f, ankle.Z + foot * 0.35f), V(foot, foot * 0.74f, foot * 1.3f)).And(SharpBox(V(ankle.X, 0.5f, ankle.Z), V(0.5f, 0.5f, 0.5f))), feet, limb.End, melt: 0.03f);
        }
        return this;
    }

    /// <summary>Adds a tail: a curve that starts at the hips and sags in the middle.</summary>
    public Beast TailOf(PartMaterial skin, float from, float to)
    {
        const int Pieces = 8;
        var root = _bones["Tail1"];
        var tail = _build.Tail;
        var sag = V(0, -0.16f, -0.12f) * tail.Length();
        var points = Enumerable.Range(0, Pieces + 1).Select(i => i / (float)Pieces).Select(part => root + tail * part + sag * (4 * part * (1 - part)));
        Figure.SdfModel.Add(Tube(from, to, [V(0, _build.Height, -_build.HalfLength * 0.8f), .. points]), skin, (point, follow) =>
        {
            var towardsEnd = Gait.Ease(Vector3.Dot(point - root, tail) / tail.LengthSquared() * 2 - 0.5f);
            follow("Tail1", 1 - towardsEnd);
            follow("Tail2", towardsEnd);
        }, melt: 0.04f);
        return this;
    }

    /// <summary>Adds two eyes, and makes the mesh finer around them.</summary>
    /// <param name="x">Position (x, y, z) of the right eye, relative to the head's joint.</param>
    public Beast Eyes(float x, float y, float z, float size, PartMaterial? colour = null)
    {
        Figure.SdfModel.FineRegion = new(AtHead(-x - size * 2, y - size * 2, z - size), AtHead(x + size * 2, y + size * 2, z + size * 2.5f));
        BothSides((s, _) =>
        {
            Add(Ball(AtHead(s * x, y, z), V(size * 0.8f, size * 1.15f, size)), colour ?? 0x1E1820, Head, melt: 0);
            Paint(Ball(AtHead(s * x * 1.04f, y + size * 0.45f, z + size * 0.95f), size * 0.36f), 0xFFFFFF);
        });
        return this;
    }

    /// <summary>Skin weights of the belly: its front follows the chest, and its back the hips.</summary>
    void BetweenHipsAndChest(Vector3 point, Action<string, float> follow)
    {
        var ahead = Gait.Ease((point.Z / _build.HalfLength + 0.8f) / 1.6f);
        follow("Chest", ahead);
        follow("Pelvis", 1 - ahead);
    }

    void MakeBones()
    {
        var h = _build.Height;
        var l = _build.HalfLength;
        var w = _build.Width;
        _bones.Add("Root", "", Vector3.Zero);
        _bones.Add("Body", "Root", V(0, h, 0));
        _bones.Add("Pelvis", "Body", V(0, h, -l * 0.4f));
        _bones.Add("Chest", "Body", V(0, h, l * 0.3f));
        _bones.Add("Neck", "Chest", V(0, h + _build.Neck.Y * 0.15f, l + _build.Neck.Z * 0.05f));
        _bones.Add(Head, "Neck", V(0, h, l) + _build.Neck);
        _bones.Add("Tail1", "Pelvis", V(0, h + 0.06f, -l - 0.08f));
        _bones.Add("Tail2", "Tail1", V(0, h + 0.06f, -l - 0.08f) + _build.Tail / 2);
        // Front knees bend forward (1), hind knees backward (-1).
        foreach (var (end, z, parent, bend) in (ReadOnlySpan<(string, float, string, float)>)[("F", l * 0.92f, "Chest", 1), ("B", -l * 0.95f, "Pelvis", -1)])
        {
            BothSides((s, side) =>
            {
                var name = end + side;
                _bones.Add("Leg" + name, parent, V(s * w, h * 0.92f, z));
                _bones.Add("Shin" + name, "Leg" + name, V(s * w, h * 0.48f, z + bend * h * 0.07f));
                _bones.Add("Foot" + name, "Shin" + name, V(s * w, h * 0.13f, z + (bend < 0 ? h * 0.02f : 0)));
                _bones.TwoBoneIKs.Add(new("Leg" + name, "Shin" + name, "Foot" + name, V(0, 0, bend), Stands: true));
            });
        }
        // The last point of a wing is its tip, which has no bone.
        for (var i = 0; i < _build.Wing.Length - 1; i++)
        {
            BothSides((s, side) => _bones.Add($"Wing{i + 1}{side}", i == 0 ? "Chest" : $"Wing{i}{side}", _build.Wing[i] * V(s, 1, 1)));
        }
        _bones.Add("Saddle", "Body", V(0, h + 0.25f, -0.04f));
        _bones.Add("Effect_Head", Head, V(0, _build.HeadTop, l + _build.Neck.Z));
        _bones.Add("Effect_Hit", "Body", V(0, h, l * 0.5f));
        _bones.Add("Effect_Bottom", "Root", Vector3.Zero);
        _bones.Add("Effect_Namecard", "Root", V(0, _build.HeadTop + 0.15f, 0));
    }
}
