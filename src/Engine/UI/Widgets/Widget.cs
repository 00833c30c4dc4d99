using System.Numerics;

namespace Engine;

/// <summary>A rectangle of the UI. A plain widget draws nothing, but other widgets can be arranged in it or anchored to it.</summary>
public class Widget : UIElement
{
    float _width = 100, _height = 100;
    Pivot _pivot = Pivot.Center;
    Color _color = Color.White;
    internal UIDrawGroup? DrawGroup;
    internal UIBatch? Batch;
    internal int SeenVersion;
    internal readonly UIMesh Mesh = new();
    internal bool MeshIsStale = true;
    internal List<Widget>? Followers;
    internal List<(SceneObject Top, bool IsBehind)>? Embedded3D;

    /// <summary>Canvas units by which the widget and everything below it are drawn lower, while a button is pressed.</summary>
    internal float Drop
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RedrawBelow(Transform);
        }
    }

    /// <summary>Width in canvas units; a label that grows knows it as soon as its text is set.</summary>
    public float Width { get { Measure(); return _width; } set => SetSize(value, _height); }
    public float Height { get { Measure(); return _height; } set => SetSize(_width, value); }

    public Pivot Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value)
                return;
            _pivot = value;
            Changed();
        }
    }

    /// <summary>The colour, with <see cref="Alpha"/> in it: setting the colour also sets the alpha.</summary>
    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value)
                return;
            var alphaChanged = _color.A != value.A;
            _color = value;
            Changed();
            if (alphaChanged && DrawGroup is not null)
                RedrawBelow(Transform);
        }
    }

    /// <summary>Whether the widget hides names and speech bubbles of the 3D world behind it.</summary>
    public virtual bool HidesWorld => false;

    public override float Alpha { get => _color.A; set => Color = _color with { A = Math.Clamp(value, 0, 1) }; }

    /// <summary>Whether 3D objects below this one are drawn at the widget's position in the drawing order.</summary>
    public bool Embeds3D
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>Draws the 3D objects below <paramref name="top"/> just before or just after the widget, whenever that is drawn.</summary>
    public void AddEmbedded3D(SceneObject top, bool isBehind)
    {
        Embedded3D ??= [];
        Embedded3D.Add((top, isBehind));
        Changed();
    }

    public void RemoveEmbedded3D(SceneObject top)
    {
        if (Embedded3D is null)
            return;
        var wasEmbedded = Embedded3D.Remove((top, IsBehind: false)) || Embedded3D.Remove((top, IsBehind: true));
        if (wasEmbedded)
            Changed();
    }

    public AnchorSide LeftAnchor { get; } = new(0);
    public AnchorSide RightAnchor { get; } = new(1);
    public AnchorSide BottomAnchor { get; } = new(0);
    public AnchorSide TopAnchor { get; } = new(1);

    /// <summary>The rectangle relative to the object's origin, y upward.</summary>
    public Rect LocalRect
    {
        get
        {
            Measure();
            var share = _pivot.Share();
            return new Rect(-share.X * _width, -share.Y * _height, _width, _height);
        }
    }

    /// <summary>Lower left, upper left, upper right and lower right corner in the world.</summary>
    public (Vector3 LowerLeft, Vector3 UpperLeft, Vector3 UpperRight, Vector3 LowerRight) WorldCorners
    {
        get
        {
            var rect = LocalRect;
            var toWorld = Transform.ToWorld;
            return (Vector3.Transform(new Vector3(rect.X, rect.Y, 0), toWorld), Vector3.Transform(new Vector3(rect.X, rect.Bottom, 0), toWorld),
                Vector3.Transform(new Vector3(rect.Right, rect.Bottom, 0), toWorld), Vector3.Transform(new Vector3(rect.Right, rect.Y, 0), toWorld));
        }
    }

    /// <summary>Whether any of the widget can be seen: it is enabled, not transparent and within its panel's clip region.</summary>
    public bool IsVisible => IsActiveAndEnabled && FinalAlpha > 0 && UIDrawing.IsInView(this);

    /// <summary>The number of the draw call that draws the widget, 0 if there is none. The next number is drawn just over it.</summary>
    public int RenderQueue
    {
        get
        {
            UIDrawing.Update();
            return Batch is null || DrawGroup is null ? 0 : Batch.Queue;
        }
    }

    /// <summary>The size at which the content shows unstretched.</summary>
    public virtual Vector2 OwnSize => new(_width, _height);

    public void MakePixelPerfect() => SetSize(OwnSize.X, OwnSize.Y);

    public void SetSize(float width, float height)
    {
        width = Math.Max(width, 0);
        height = Math.Max(height, 0);
        if (_width == width && _height == height)
            return;
        _width = width;
        _height = height;
        Changed();
        UpdateFollowers();
    }

    /// <summary>Sets the target of all four anchors, and keeps their fractions and offsets.</summary>
    public void AnchorTo(SceneObject? target)
    {
        var transform = target == null ? null : target.Transform;
        LeftAnchor.Target = transform;
        RightAnchor.Target = transform;
        BottomAnchor.Target = transform;
        TopAnchor.Target = transform;
        UpdateAnchors();
    }

    /// <summary>
    /// Moves and stretches the widget to its anchors. It runs when the widget is enabled, when the screen or a target
    /// changes its size, and when called: never each frame, because code moves anchored windows away on purpose.
    /// </summary>
    public void UpdateAnchors() => Anchors.Update(this);

    /// <summary>Marks the widget to be redrawn.</summary>
    public void Changed()
    {
        MeshIsStale = true;
        if (DrawGroup is not null)
            DrawGroup.IsStale = true;
    }

    /// <summary>Writes the widget's quads, relative to its origin.</summary>
    protected internal virtual void Fill(UIMesh mesh) { }

    /// <summary>Runs before the size is read, so that a widget can take the size of its content.</summary>
    protected virtual void Measure() { }

    /// <summary>Sets the size that results from the content, without marking the widget as changed.</summary>
    protected void TakeSize(float width, float height)
    {
        if (_width == width && _height == height)
            return;
        _width = width;
        _height = height;
        UpdateFollowers();
    }

    protected float RawWidth => _width;
    protected float RawHeight => _height;

    protected override void OnEnabled()
    {
        UIDrawing.Enter(this);
        Anchors.Follow(this);
        UpdateAnchors();
    }

    protected override void OnDisabled()
    {
        UIDrawing.Leave(this);
        Anchors.Unfollow(this);
    }

    protected override void OnParentChanged()
    {
        if (!IsOn)
            return;
        UIDrawing.Leave(this);
        UIDrawing.Enter(this);
    }

    protected override void OnDepthChanged()
    {
        if (DrawGroup is not null)
            DrawGroup.IsUnsorted = true;
    }

    void UpdateFollowers()
    {
        if (Followers is null)
            return;
        // Loops from the end, because an update may change anchors and shorten the list.
        for (var i = Followers.Count - 1; i >= 0 && i < Followers.Count; i--)
            Followers[i].UpdateAnchors();
    }
}
