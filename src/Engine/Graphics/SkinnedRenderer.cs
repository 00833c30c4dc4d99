using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh that bones move. A mesh without weights hangs on the root bone as a whole.</summary>
public sealed class SkinnedRenderer : Renderer
{
    Transform?[] _bones = [];
    Transform? _root;
    int _rootIndex = -1;

    public Mesh? Mesh { get; set; }

    public Transform?[] Bones
    {
        get => _bones;
        set
        {
            _bones = value;
            _rootIndex = _root == null ? -1 : Array.IndexOf(_bones, _root);
        }
    }

    public Transform? RootBone
    {
        get => _root;
        set
        {
            _root = value;
            _rootIndex = value == null ? -1 : Array.IndexOf(_bones, value);
        }
    }

    /// <summary>The mesh's box as the root bone carries it.</summary>
    public override Bounds Bounds => Mesh == null ? default : Mesh.Bounds.Transform(Placement);

    /// <summary>The way from the mesh into the world, before single bones bend it.</summary>
    public Matrix4x4 Placement
    {
        get
        {
            if (_root == null) return Transform.ToWorld;
            if (_rootIndex >= 0 && Mesh != null && _rootIndex < Mesh.BindPoses.Length) return Mesh.BindPoses[_rootIndex] * _root.ToWorld;
            return _bones.Length == 0 ? _root.ToWorld : Transform.ToWorld;
        }
    }

    /// <summary>Writes for each bone the way from the mesh into the world and returns how many there are.</summary>
    public int WritePose(Span<Matrix4x4> into)
    {
        if (Mesh == null) return 0;
        var poses = Mesh.BindPoses;
        var count = Math.Min(Math.Min(_bones.Length, poses.Length), into.Length);
        for (var i = 0; i < count; i++)
        {
            var bone = _bones[i];
            into[i] = bone == null ? Transform.ToWorld : poses[i] * bone.ToWorld;
        }
        return count;
    }
}
