using System.Numerics;

namespace Builder.Models;

/// <summary>The nodes of a figure, parents first. Bones that carry skin are not turned at rest, so poses speak in the model's axes.</summary>
public sealed class Skeleton
{
    readonly List<Bone> _bones = [];
    readonly Dictionary<string, int> _index = [];

    public IReadOnlyList<Bone> Bones => _bones;

    /// <summary>Legs (and arms) that can reach for a place.</summary>
    public List<TwoBoneIK> TwoBoneIKs { get; } = [];

    public int IndexOf(string name) =>
        _index.TryGetValue(name, out var index) ? index : throw new ArgumentException($"The skeleton has no bone \"{name}\".");

    public bool Has(string name) => _index.ContainsKey(name);

    public Vector3 this[string name] => _bones[IndexOf(name)].Place;

    public void Add(string name, string parent, Vector3 place) => Add(name, parent, place, Quaternion.Identity);

    public void Add(string name, string parent, Vector3 place, Quaternion turn)
    {
        _index.Add(name, _bones.Count);
        _bones.Add(new(name, parent == "" ? -1 : IndexOf(parent), place, turn));
    }

    /// <summary>Turns a node that only carries something about a point, and hangs it on an earlier bone, before any pose is made of the skeleton.</summary>
    public void Swing(string name, Vector3 about, Quaternion by, string parent)
    {
        var bone = _bones[IndexOf(name)];
        _bones[IndexOf(name)] = bone with { Parent = IndexOf(parent), Place = about + Vector3.Transform(bone.Place - about, by), Turn = by * bone.Turn };
    }

    /// <summary>The place and turn of a bone against its parent at rest.</summary>
    public (Vector3 Place, Quaternion Turn) Local(int bone)
    {
        var own = _bones[bone];
        if (own.Parent < 0)
            return (own.Place, own.Turn);
        var parent = _bones[own.Parent];
        var back = Quaternion.Conjugate(parent.Turn);
        return (Vector3.Transform(own.Place - parent.Place, back), back * own.Turn);
    }
}
