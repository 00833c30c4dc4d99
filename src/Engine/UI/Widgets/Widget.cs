using System.Numerics;

namespace Engine;

/// <summary>A rectangle of the UI. By itself it draws nothing and gives its place to others.</summary>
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
    internal List<(SceneObject Top, bool IsBehind)>? Guests;

    /// <summary>How far the widget and all below it are drawn lower than they are, while a button is pressed.</summary>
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

    /// <summary>Width in units of the canvas; a label that grows knows it as soon as its text is set.</summary>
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

    /// <summary>The colour with the alpha in it: one that is given anew also brings its own alpha.</summary>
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

    /// <summary>Names and bubbles that float in the world do not show through it.</summary>
    public virtual bool HidesWorld => false;

    public override float Alpha { get => _color.A; set => Color = _color with { A = Math.Clamp(value, 0, 1) }; }

    /// <summary>3D things below this object are drawn at this widget's place in the drawing order.</summary>
    public bool Embeds3D
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>Has the 3D things below an object drawn just before or just after the widget, whenever that is drawn.</summary>
    public void AddEmbedded3D(SceneObject top, bool isBehind)
    {
        Guests ??= [];
        Guests.Add((top, isBehind));
        Changed();
    }

    public void RemoveGuest(SceneObject top)
    {
        if (Guests is null)
            return;
        var wasGuest = Guests.Remove((top, false)) || Guests.Remove((top, true));
        if (wasGuest)
            Changed();
    }

    public AnchorSide LeftAnchor { get; } = new(0);
    public AnchorSide RightAnchor { get; } = new(1);
    public AnchorSide BottomAnchor { get; } = new(0);
    public AnchorSide TopAnchor { get; } = new(1);

    /// <summary>The rectangle about the object's own origin, y upward.</summary>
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

    /// <summary>Something of the widget may be seen: it is on, not transparent and within its panel's clip region.</summary>
    public bool IsVisible => IsActiveAndEnabled && FinalAlpha > 0 && UIDrawing.IsInView(this);

    /// <summary>The number of the draw call that draws the widget, 0 while there is none. One more lies just over it.</summary>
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

    /// <summary>Sets all four targets and keeps shares and offsets.</summary>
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
    /// changes its size, and when asked: never each frame, because code moves anchored windows away on purpose.
    /// </summary>
    public void UpdateAnchors() => Anchors.Update(this);

    /// <summary>Has the widget drawn anew.</summary>
    public void Changed()
    {
        MeshIsStale = true;
        if (DrawGroup is not null)
            DrawGroup.IsStale = true;
    }

    /// <summary>Writes what the widget shows, about its own origin.</summary>
    protected internal virtual void Fill(UIMesh mesh) { }

    /// <summary>Gives widgets whose size follows their content the moment to take it.</summary>
    protected virtual void Measure() { }

    /// <summary>Takes a size that follows from the content, without asking for a new measure.</summary>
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
        for (var i = Followers.Count - 1; i >= 0 && i < Followers.Count; i--)
            Followers[i].UpdateAnchors();
    }
}
