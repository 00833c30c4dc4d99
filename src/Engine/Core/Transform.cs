using System.Numerics;

namespace Engine;

/// <summary>Position, rotation and scale in the left-handed world: x right, y up, z forward. Angles are degrees, applied about z, then x, then y.</summary>
public sealed class Transform : Component
{
    internal readonly List<Transform> ChildList = [];
    Vector3 _position, _scale = Vector3.One;
    Quaternion _rotation = Quaternion.Identity;
    Matrix4x4 _toWorld = Matrix4x4.Identity;
    Quaternion _worldRotation = Quaternion.Identity;
    /// <summary>The root of the tree. Its <see cref="_treeChanges"/> counts the changes of all transforms in it.</summary>
    Transform _root;
    long _treeChanges = 1;
    /// <summary>The root's <see cref="_treeChanges"/> when the matrix was last up to date.</summary>
    long _upToDateAt;
    int _version, _parentVersion;
    bool _isChanged, _tracksColliders;

    public Transform() => _root = this;

    /// <summary>Increases whenever a collider may have moved.</summary>
    internal static int ColliderVersion { get; private set; }

    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => ChildList;
    public int ChildCount => ChildList.Count;
    /// <summary>A number that changes with the world matrix. Compare it to find out whether a cached value derived from the matrix is out of date.</summary>
    public int Version { get { Update(); return _version; } }

    public Vector3 LocalPosition { get => _position; set { _position = value; MarkChanged(); } }
    public Quaternion LocalRotation { get => _rotation; set { _rotation = value; MarkChanged(); } }
    public Vector3 LocalScale { get => _scale; set { _scale = value; MarkChanged(); } }
    public Vector3 LocalAngles { get => Angles.FromRotation(_rotation); set => LocalRotation = Angles.ToRotation(value); }

    public Matrix4x4 ToWorld { get { Update(); return _toWorld; } }

    public Matrix4x4 ToLocal
    {
        get
        {
            Matrix4x4.Invert(ToWorld, out var inverse);
            return inverse;
        }
    }

    public Vector3 Position
    {
        get { Update(); return _toWorld.Translation; }
        set => LocalPosition = Parent == null ? value : Parent.InversePoint(value);
    }

    public Quaternion Rotation
    {
        get { Update(); return _worldRotation; }
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles { get => Angles.FromRotation(Rotation); set => Rotation = Angles.ToRotation(value); }

    /// <summary>The scale along the object's own axes, including the scale of all parents.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var m = ToWorld;
            return new Vector3(
                new Vector3(m.M11, m.M12, m.M13).Length(),
                new Vector3(m.M21, m.M22, m.M23).Length(),
                new Vector3(m.M31, m.M32, m.M33).Length());
        }
    }

    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Angles.LookRotation(value, Vector3.UnitY); }
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 TransformPoint(Vector3 point) => Vector3.Transform(point, ToWorld);
    public Vector3 InversePoint(Vector3 point) => Vector3.Transform(point, ToLocal);
    public Vector3 TransformDirection(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public void LookAt(Vector3 target)
    {
        var direction = target - Position;
        if (direction.LengthSquared() > 1e-12f)
            Forward = direction;
    }

    /// <summary>Moves the object under another parent, or with null to the root of its scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent))
            return;
        for (var at = parent; at != null; at = at.Parent)
        {
            if (ReferenceEquals(at, this))
                throw new InvalidOperationException($"{Object} cannot become a child of itself or of an object below it");
        }
        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        if (Parent == null)
            Object.Scene.RootList.Remove(Object);
        else
            Parent.ChildList.Remove(this);
        // A destroyed parent counts as null.
        Parent = parent == null ? null : parent;
        if (parent == null)
            Object.Scene.RootList.Add(Object);
        else
        {
            parent.ChildList.Add(this);
            if (_tracksColliders)
                parent.TrackColliders();
            if (Object.Scene != parent.Object.Scene)
                Object.MoveTo(parent.Object.Scene);
        }
        SetRoot(parent == null ? this : parent._root);
        MarkChanged();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            var outer = parent == null ? Vector3.One : parent.WorldScale;
            LocalScale = new Vector3(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
        }
        Object.RefreshActivity();
        Object.TellParentChanged();
    }

    public int SiblingIndex
    {
        get => Parent == null ? Object.Scene.RootList.IndexOf(Object) : Parent.ChildList.IndexOf(this);
        set
        {
            if (Parent == null)
                Move(Object.Scene.RootList, Object, value);
            else
                Move(Parent.ChildList, this, value);
            Object.TellParentChanged();
        }
    }

    /// <summary>Finds a child by its name or by a path of names such as "Panel/Player", inactive ones included.</summary>
    public Transform? Find(string path)
    {
        var at = this;
        foreach (var range in path.AsSpan().Split('/'))
        {
            Transform? next = null;
            foreach (var child in at.ChildList)
            {
                if (!path.AsSpan()[range].SequenceEqual(child.Object.Name))
                    continue;
                next = child;
                break;
            }
            if (next is null)
                return null;
            at = next;
        }
        return at;
    }

    /// <summary>Whether this is the other transform or lies below it in the tree.</summary>
    public bool IsUnder(Transform other)
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (ReferenceEquals(at, other))
                return true;
        }
        return false;
    }

    /// <summary>Sets local position, rotation and scale at once.</summary>
    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        _position = position;
        _rotation = rotation;
        _scale = scale;
        MarkChanged();
    }

    /// <summary>Makes this transform and its parents count their moves in <see cref="ColliderVersion"/>.</summary>
    internal void TrackColliders()
    {
        for (var at = this; at is { _tracksColliders: false }; at = at.Parent)
            at._tracksColliders = true;
    }

    internal void JoinParent(Transform parent)
    {
        Parent = parent;
        parent.ChildList.Add(this);
        if (_tracksColliders)
            parent.TrackColliders();
        SetRoot(parent._root);
        MarkChanged();
    }

    internal void LeaveParent()
    {
        if (Parent is null)
            return;
        Parent.ChildList.Remove(this);
        Parent = null;
    }

    /// <summary>Removes the references to other objects, or a forgotten reference to a destroyed object would keep its whole tree in memory.</summary>
    internal void ForgetTree()
    {
        Parent = null;
        _root = this;
        ChildList.Clear();
    }

    static float Ratio(float inner, float outer) => outer == 0 ? 0 : inner / outer;

    static void Move<T>(List<T> list, T item, int to)
    {
        list.Remove(item);
        list.Insert(Math.Clamp(to, 0, list.Count), item);
    }

    void SetRoot(Transform root)
    {
        if (ReferenceEquals(_root, root))
            return;
        _root = root;
        _upToDateAt = 0;
        foreach (var child in ChildList)
            child.SetRoot(root);
    }

    /// <summary>
    /// Marks the transform as changed. Does not mark its children, which compare the root's <see cref="_treeChanges"/> when they are read: bones move
    /// more often than they are read.
    /// </summary>
    void MarkChanged()
    {
        _isChanged = true;
        // 0 never equals the root's count, so the next read recalculates the matrix.
        _upToDateAt = 0;
        _root._treeChanges++;
        if (_tracksColliders)
            ColliderVersion++;
    }

    void Update()
    {
        if (_upToDateAt != _root._treeChanges)
            Recalculate();
    }

    void Recalculate()
    {
        // Update calls this method again only when a transform of the tree has changed.
        _upToDateAt = _root._treeChanges;
        if (Parent is not null)
        {
            Parent.Update();
            if (_parentVersion != Parent._version)
            {
                _parentVersion = Parent._version;
                _isChanged = true;
            }
        }
        if (!_isChanged)
            return;
        _isChanged = false;
        _version++;
        _toWorld = Matrix4x4.CreateFromQuaternion(_rotation);
        _toWorld.M11 *= _scale.X; _toWorld.M12 *= _scale.X; _toWorld.M13 *= _scale.X;
        _toWorld.M21 *= _scale.Y; _toWorld.M22 *= _scale.Y; _toWorld.M23 *= _scale.Y;
        _toWorld.M31 *= _scale.Z; _toWorld.M32 *= _scale.Z; _toWorld.M33 *= _scale.Z;
        _toWorld.Translation = _position;
        _worldRotation = _rotation;
        if (Parent is null)
            return;
        _toWorld *= Parent._toWorld;
        _worldRotation = Parent._worldRotation * _rotation;
    }
}
