using System.Numerics;

namespace Builder.Models;

/// <summary>The bones of a figure, parents first. Bones that move vertices have no rotation at rest.</summary>
public sealed class Skeleton
{
    readonly List<Bone> _bones = [];
    readonly Dictionary<string, int> _index = [];

    public IReadOnlyList<Bone> Bones => _bones;

    /// <summary>Legs and arms that inverse kinematics can bend to reach a position.</summary>
    public List<TwoBoneIK> TwoBoneIKs { get; } = [];

    public int IndexOf(string name) =>
        _index.TryGetValue(name, out var index) ? index : throw new ArgumentException($"The skeleton has no bone \"{name}\".");

    public bool Has(string name) => _index.ContainsKey(name);

    public Vector3 this[string name] => _bones[IndexOf(name)].Position;

    public void Add(string name, string parent, Vector3 position) => Add(name, parent, position, Quaternion.Identity);

    public void Add(string name, string parent, Vector3 position, Quaternion rotation)
    {
        _index.Add(name, _bones.Count);
        _bones.Add(new(name, parent == "" ? -1 : IndexOf(parent), position, rotation));
    }

    /// <summary>Rotates a bone that moves no vertices, and changes its parent. Call it before the first pose is solved.</summary>
    public void Swing(string name, Vector3 about, Quaternion by, string parent)
    {
        var index = IndexOf(name);
        var bone = _bones[index];
        _bones[index] = bone with
        {
            Parent = IndexOf(parent),
            Position = about + Vector3.Transform(bone.Position - about, by),
            Rotation = by * bone.Rotation,
        };
    }

    /// <summary>Returns position and rotation of a bone at rest, relative to its parent.</summary>
    public (Vector3 Position, Quaternion Rotation) Local(int bone)
    {
        var own = _bones[bone];
        if (own.Parent < 0)
            return (own.Position, own.Rotation);
        var parent = _bones[own.Parent];
        var toParent = Quaternion.Conjugate(parent.Rotation);
        return (Vector3.Transform(own.Position - parent.Position, toParent), toParent * own.Rotation);
    }
}
