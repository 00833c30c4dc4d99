using System.Numerics;

namespace Engine;

/// <summary>
/// Widgets that are sorted and drawn together: those of a panel, or of one window on a panel that holds windows.
/// </summary>
sealed class UIDrawGroup(Panel panel, Transform root)
{
    /// <summary>Number of earlier batches that are searched for one with the widget's texture, which the widget can join.</summary>
    const int LookBack = 12;

    static int _shown;

    public readonly Panel Panel = panel;
    public readonly Transform Root = root;
    public readonly List<Widget> Widgets = [];
    public readonly List<TouchArea> Areas = [];
    public readonly List<Panel> Nested = [];
    public readonly List<UIBatch> Batches = [];
    readonly List<UIBatch> _spare = [];
    readonly List<(Vector2 Min, Vector2 Max)> _bounds = [];
    public int ShownOrder = NextShown();
    public bool IsUnsorted = true, IsStale = true, WasHidden;
    public UIClip Clip;

    /// <summary>False once a window was destroyed or moved to another panel.</summary>
    public bool IsRootInPanel => !Root.IsDestroyed && (ReferenceEquals(Root, Panel.Transform) || ReferenceEquals(Root.Parent, Panel.Transform));

    public static int NextShown() => ++_shown;

    /// <summary>Collects the enabled widgets, touch areas and nested panels in drawing order.</summary>
    public void Sort()
    {
        IsUnsorted = false;
        IsStale = true;
        foreach (var widget in Widgets)
        {
            if (ReferenceEquals(widget.DrawGroup, this))
                widget.DrawGroup = null;
        }
        Widgets.Clear();
        Areas.Clear();
        Nested.Clear();
        if (!IsRootInPanel || !Root.Object.ActiveInHierarchy)
            return;
        var isPanelItself = ReferenceEquals(Root, Panel.Transform);
        // If the panel holds windows, each of them is a group of its own.
        var excludesChildren = isPanelItself && Panel.HoldsWindows;
        Collect(Root, isPanelItself ? Panel : UIDrawing.FindParentElement(Root), deep: !excludesChildren);
        Widgets.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.TreeOrder.CompareTo(b.TreeOrder));
        Areas.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.TreeOrder.CompareTo(b.TreeOrder));
        Nested.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.TreeOrder.CompareTo(b.TreeOrder));
    }

    int _order;

    void Collect(Transform at, UIElement? above, bool deep)
    {
        var sceneObject = at.Object;
        if (!sceneObject.ActiveInHierarchy)
            return;
        var components = sceneObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Panel { IsOn: true } panel || ReferenceEquals(panel, Panel))
                continue;
            // All that lies below another panel belongs to that panel.
            panel.TreeOrder = _order++;
            if (panel.IsNested)
                Nested.Add(panel);
            return;
        }
        TouchArea? area = null;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is TouchArea { IsOn: true } found)
                area = found;
            if (components[i] is not Widget widget)
                continue;
            widget.ParentElement = above;
            above = widget;
            if (!widget.IsOn)
                continue;
            widget.DrawGroup = this;
            widget.TreeOrder = _order++;
            Widgets.Add(widget);
        }
        if (area != null)
        {
            // A touch area without a widget takes the depth of the nearest widget above it in the tree.
            area.Depth = above is Widget nearest ? nearest.Depth : int.MinValue;
            area.TreeOrder = _order++;
            area.DrawGroup = this;
            Areas.Add(area);
        }
        if (!deep)
            return;
        var children = at.ChildList;
        for (var i = 0; i < children.Count; i++)
            Collect(children[i], above, deep: true);
    }

    /// <summary>Whether a widget has moved since the group was drawn.</summary>
    public bool HasMoved()
    {
        foreach (var widget in Widgets)
        {
            if (widget.Transform.Version != widget.SeenVersion)
                return true;
        }
        return Panel.Clips && Panel.Transform.Version != Panel.SeenVersion;
    }

    /// <param name="pass">Number of the drawing pass, for <see cref="UIElement.AlphaIn"/>.</param>
    public void Draw(int pass)
    {
        IsStale = false;
        Panel.SeenVersion = Panel.Transform.Version;
        Clip = UIDrawing.ClipOf(Panel);
        // Keeps the old batches for reuse: drawing the widgets fills Batches again from _spare.
        _spare.AddRange(Batches);
        Batches.Clear();
        _bounds.Clear();
        foreach (var widget in Widgets)
            Draw(widget, pass);
        // Batches that are no longer needed must not keep textures in memory.
        foreach (var batch in _spare)
        {
            batch.Count = 0;
            batch.Host = null;
            batch.Texture = null;
        }
    }

    void Draw(Widget widget, int pass)
    {
        var toWorld = widget.Transform.ToWorld;
        widget.SeenVersion = widget.Transform.Version;
        widget.Batch = null;
        var alpha = widget.ParentElement == null ? 1 : widget.ParentElement.AlphaIn(pass);
        if (alpha * widget.Alpha <= 0)
            return;
        // Text and icon of a pressed button are drawn a little lower.
        var drop = DropOf(widget);
        if (drop != 0)
            toWorld = Matrix4x4.CreateTranslation(0, -drop, 0) * toWorld;
        var place = Panel.IsInWorld ? new UIPlace(toWorld) : UIPlace.OnScreen(toWorld);
        if (place.IsHidden)
            return;
        if (widget.MeshIsStale)
        {
            widget.MeshIsStale = false;
            widget.Mesh.Clear();
            widget.Fill(widget.Mesh);
        }
        AddEmbedded3D(widget, behind: true);
        var mesh = widget.Mesh;
        if (mesh.Count > 0)
        {
            var (min, max) = place.Bounds(mesh.Min, mesh.Max);
            if (!Clip.IsNone && (max.X < Clip.Min.X || max.Y < Clip.Min.Y || min.X > Clip.Max.X || min.Y > Clip.Max.Y))
                return;
            foreach (var run in mesh.Runs)
            {
                var batch = BatchFor(run.Texture, min, max, widget.HidesWorld);
                place.Write(mesh.Vertices.AsSpan(run.Start, run.Count), batch.Take(run.Count), alpha);
                widget.Batch = batch;
            }
        }
        if (widget.Embeds3D)
            widget.Batch = Add3DBatch(widget.Object);
        AddEmbedded3D(widget, behind: false);
    }

    /// <summary>Returns the canvas units by which a widget is drawn lower, because it lies on pressed buttons.</summary>
    static float DropOf(Widget widget)
    {
        var drop = 0f;
        for (UIElement? at = widget; at != null; at = at.ParentElement)
        {
            if (at is Widget { Drop: not 0 } pressed)
                drop += pressed.Drop;
        }
        return drop;
    }

    void AddEmbedded3D(Widget widget, bool behind)
    {
        if (widget.Embedded3D is null)
            return;
        foreach (var (root, isBehind) in widget.Embedded3D)
        {
            if (isBehind == behind && root != null)
                Add3DBatch(root);
        }
    }

    /// <summary>Adds a batch that draws the 3D models of an object and those below it.</summary>
    UIBatch Add3DBatch(SceneObject root)
    {
        var batch = NewBatch(null, new Vector2(float.MinValue), new Vector2(float.MaxValue));
        batch.Host = root;
        return batch;
    }

    /// <summary>Returns the batch for quads within a box: an earlier one if no batch after it overlaps the box, otherwise a new one.</summary>
    UIBatch BatchFor(Texture? texture, Vector2 min, Vector2 max, bool hidesWorld)
    {
        var end = Math.Max(0, Batches.Count - LookBack);
        for (var i = Batches.Count - 1; i >= end; i--)
        {
            var bounds = _bounds[i];
            if (ReferenceEquals(Batches[i].Texture, texture) && Batches[i].Host == null && Batches[i].HidesWorld == hidesWorld)
            {
                bounds.Min = Vector2.Min(bounds.Min, min);
                bounds.Max = Vector2.Max(bounds.Max, max);
                _bounds[i] = bounds;
                return Batches[i];
            }
            var overlaps = min.X < bounds.Max.X && max.X > bounds.Min.X && min.Y < bounds.Max.Y && max.Y > bounds.Min.Y;
            if (overlaps)
                break;
        }
        return NewBatch(texture, min, max, hidesWorld);
    }

    UIBatch NewBatch(Texture? texture, Vector2 min, Vector2 max, bool hidesWorld = false)
    {
        UIBatch batch;
        if (_spare.Count > 0)
        {
            // The first spare batch most likely held the same content the last time, so that its buffer has the right size.
            batch = _spare[0];
            _spare.RemoveAt(0);
        }
        else
            batch = new UIBatch();
        batch.Count = 0;
        batch.Host = null;
        batch.Texture = texture;
        batch.HidesWorld = hidesWorld;
        batch.Clip = Clip;
        batch.Version++;
        Batches.Add(batch);
        _bounds.Add((min, max));
        return batch;
    }
}
