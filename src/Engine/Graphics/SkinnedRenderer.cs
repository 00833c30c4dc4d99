using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a mesh that bones move. When the root bone is none of them, the mesh hangs on it as a whole, as hair does on the head
/// of another model: it then takes the place of the own bone of that name.
/// </summary>
public sealed class SkinnedRenderer : Renderer
{
    Transform?[] _bones = [];
    Transform? _root;
    int _rootIndex;
    bool _isFastened;

    Animator? _animator;

    public Mesh? Mesh { get; set; }

    /// <summary>Whoever draws tells in each frame whether a camera sees the figure, so that its animator can rest.</summary>
    public void TellSeen(bool seen)
    {
        if (_animator != null)
            _animator.IsSeen = seen;
    }

    protected override void OnStart() => _animator = GetInParents<Animator>();
    public Transform?[] Bones { get => _bones; set { _bones = value; FindRoot(); } }
    public Transform? RootBone { get => _root; set { _root = value; FindRoot(); } }

    /// <summary>The mesh's box as the root bone carries it.</summary>
    public override Bounds Bounds => Mesh == null ? default : Mesh.Bounds.Transform(Placement);

    /// <summary>The way from the mesh into the world, before single bones bend it.</summary>
    public Matrix4x4 Placement
    {
        get
        {
            if (_root == null)
                return Transform.ToWorld;
            return Mesh != null && _rootIndex < Mesh.BindPoses.Length ? Mesh.BindPoses[_rootIndex] * _root.ToWorld : _root.ToWorld;
        }
    }

    /// <summary>Writes for each bone the way from the mesh into the world and returns how many there are.</summary>
    public int WritePose(Span<Matrix4x4> into)
    {
        if (Mesh == null)
            return 0;
        var poses = Mesh.BindPoses;
        var count = Math.Min(Math.Min(_bones.Length, poses.Length), into.Length);
        if (_isFastened && _root != null)
        {
            into[..count].Fill(Placement);
            return count;
        }
        for (var i = 0; i < count; i++)
        {
            var bone = _bones[i];
            into[i] = bone == null ? Transform.ToWorld : poses[i] * bone.ToWorld;
        }
        return count;
    }

    void FindRoot()
    {
        _rootIndex = 0;
        _isFastened = false;
        if (_root == null)
            return;
        _rootIndex = Array.IndexOf(_bones, _root);
        if (_rootIndex >= 0)
            return;
        _isFastened = true;
        _rootIndex = Math.Max(0, Array.FindIndex(_bones, bone => bone != null && bone.Name == _root.Name));
    }
}
