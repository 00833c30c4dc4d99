using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a mesh that bones deform. If the root bone is not one of them, the whole mesh is attached to it, as hair is to the
/// head of another model: the root bone then replaces the mesh's own bone of that name.
/// </summary>
public sealed class SkinnedRenderer : Renderer
{
    Transform?[] _bones = [];
    Transform? _root;
    int _rootIndex;
    bool _isAttachedToRoot;

    Animator? _animator;

    public Mesh? Mesh { get; set; }

    /// <summary>Called by the window in each frame with whether a camera sees the figure, so that its animator can pause.</summary>
    public void TellSeen(bool seen)
    {
        if (_animator != null)
            _animator.IsSeen = seen;
    }

    protected override void OnStart() => _animator = GetInParents<Animator>();
    public Transform?[] Bones { get => _bones; set { _bones = value; FindRoot(); } }
    public Transform? RootBone { get => _root; set { _root = value; FindRoot(); } }

    /// <summary>The mesh's box in the world, as the root bone places it.</summary>
    public override Bounds Bounds => Mesh == null ? Bounds.Zero : Mesh.Bounds.Transform(Placement);

    /// <summary>The matrix from the mesh into the world, before single bones deform it.</summary>
    public Matrix4x4 Placement
    {
        get
        {
            if (_root == null)
                return Transform.ToWorld;
            return Mesh != null && _rootIndex < Mesh.BindPoses.Length ? Mesh.BindPoses[_rootIndex] * _root.ToWorld : _root.ToWorld;
        }
    }

    /// <summary>Writes for each bone the matrix from the mesh into the world, and returns the number of bones.</summary>
    public int WritePose(Span<Matrix4x4> into)
    {
        if (Mesh == null)
            return 0;
        var poses = Mesh.BindPoses;
        var count = Math.Min(Math.Min(_bones.Length, poses.Length), into.Length);
        if (_isAttachedToRoot && _root != null)
        {
            // The mesh does not bend, but follows the root bone as a whole.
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
        _isAttachedToRoot = false;
        if (_root == null)
            return;
        _rootIndex = Array.IndexOf(_bones, _root);
        if (_rootIndex >= 0)
            return;
        // The root belongs to another model. The mesh follows it by its own bone of the same name.
        _isAttachedToRoot = true;
        _rootIndex = Math.Max(0, Array.FindIndex(_bones, bone => bone != null && bone.Name == _root.Name));
    }
}
