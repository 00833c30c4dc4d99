using System.Numerics;

namespace Engine;

/// <summary>
/// The draw calls of the UI. In each frame the window calls <see cref="Update"/>, then draws <see cref="World"/> with the 3D
/// camera and <see cref="Screen"/> over everything, both in their order.
/// </summary>
public static class UIDrawing
{
    /// <summary>
    /// World z up to which a UI object counts as hidden. Slightly above 0, because a canvas that changes its scale does not put objects hidden at
    /// the world's origin back there exactly.
    /// </summary>
    const float NearestSight = 0.001f;

    static readonly List<UIBatch> ScreenList = [], WorldList = [];
    static readonly List<Panel> Panels = [];
    static readonly List<UIDrawGroup> Order = [];
    static bool _panelsChanged;
    static int _pass;
    static Vector2 _drawnSize;

    /// <summary>Batches on the screen: vertices are pixels from the lower left corner, z has no meaning.</summary>
    public static IReadOnlyList<UIBatch> Screen => ScreenList;
    /// <summary>Batches of billboards: vertices are world points.</summary>
    public static IReadOnlyList<UIBatch> World => WorldList;
    /// <summary>Set by the window, which renders the glyphs; null without a window.</summary>
    public static IGlyphPainter? GlyphPainter { get; set; }

    /// <summary>All groups in drawing order, from the back to the front.</summary>
    internal static List<UIDrawGroup> Sheets { get { Sort(); return Order; } }

    static UIDrawing() => Engine.Screen.Resized += static () =>
    {
        foreach (var panel in Panels)
        {
            var root = panel.GetComponent<UIRoot>();
            if (root == null)
                continue;
            root.Place();
            UpdateAnchors(panel.Transform);
        }
    };

    /// <summary>Brings <see cref="Screen"/> and <see cref="World"/> up to date. Batches in which nothing changed stay as they are.</summary>
    public static void Update()
    {
        Sort();
        var size = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
        var resized = size != _drawnSize;
        _drawnSize = size;
        _pass++;
        var pass = _pass;
        var generation = GlyphAtlas.Generation;
        var changed = resized;
        foreach (var group in Order)
        {
            if (resized)
                Refill(group);
            if (!group.IsStale && !group.HasMoved())
                continue;
            group.Draw(pass);
            changed = true;
        }
        if (GlyphAtlas.Generation != generation)
        {
            // Draws all groups again, because the glyph pages were full and have been replaced.
            foreach (var group in Order)
            {
                Refill(group);
                group.Draw(pass);
            }
        }
        CollectWorldGroups();
        // Lists several world canvases again in every frame, because a move of the camera may change their order.
        if (WorldOrder.Count > 1 || changed || _listsChanged)
            ListBatches();
    }

    static bool _listsChanged;

    internal static void PanelsChanged() => _panelsChanged = true;

    internal static void Enter(Widget widget)
    {
        var group = FindGroup(widget.Transform);
        if (group is null)
            return;
        widget.DrawGroup = group;
        group.IsUnsorted = true;
        if (!group.WasHidden)
            return;
        group.WasHidden = false;
        // A window that is shown again lies in front of those shown before.
        group.ShownOrder = UIDrawGroup.NextShown();
        _panelsChanged = true;
    }

    internal static void Leave(Widget widget)
    {
        if (widget.DrawGroup is null)
            return;
        widget.DrawGroup.IsUnsorted = true;
        // A hidden window comes to the front when it is shown again.
        if (!widget.DrawGroup.Root.IsDestroyed && !widget.DrawGroup.Root.Object.Active)
            widget.DrawGroup.WasHidden = true;
        widget.DrawGroup = null;
    }

    internal static void Enter(TouchArea area)
    {
        var group = FindGroup(area.Transform);
        if (group is null)
            return;
        area.DrawGroup = group;
        group.IsUnsorted = true;
    }

    internal static void Leave(TouchArea area)
    {
        if (area.DrawGroup is not null)
            area.DrawGroup.IsUnsorted = true;
        area.DrawGroup = null;
    }

    internal static void Enter(Panel panel)
    {
        Panels.Add(panel);
        panel.IsInWorld = panel.GetInParents<WorldCanvas>() != null;
        _panelsChanged = true;
        JoinOuterGroup(panel);
        // The widgets below now belong to this panel.
        RegroupWidgets(panel.Transform);
    }

    /// <summary>Makes the group around a panel collect its nested panels again.</summary>
    internal static void JoinOuterGroup(Panel panel)
    {
        _panelsChanged = true;
        if (panel.Outer is not null)
            panel.Outer.IsUnsorted = true;
        panel.Outer = FindGroup(panel.Transform, skipsOwnPanel: true);
        if (panel.Outer is not null)
            panel.Outer.IsUnsorted = true;
    }

    /// <summary>Returns the group of the nearest panel around an object. If the panel holds windows, each of them has a group of its own. Null without a panel.</summary>
    /// <param name="skipsOwnPanel">ignores a panel on the object itself</param>
    static UIDrawGroup? FindGroup(Transform transform, bool skipsOwnPanel = false)
    {
        var below = transform;
        for (var at = skipsOwnPanel ? transform.Parent : transform; at != null; at = at.Parent)
        {
            var panel = PanelOn(at);
            if (panel != null)
                return GroupOf(panel, panel.HoldsWindows ? below : at);
            below = at;
        }
        return null;
    }

    internal static void Leave(Panel panel)
    {
        Panels.Remove(panel);
        _panelsChanged = true;
        foreach (var group in panel.DrawGroups)
            group.IsUnsorted = true;
        if (panel.Outer is not null)
            panel.Outer.IsUnsorted = true;
        panel.Outer = null;
        // If only the panel is disabled, its widgets pass to the outer panel.
        if (panel.Object.ActiveInHierarchy)
            RegroupWidgets(panel.Transform);
    }

    /// <summary>The element whose alpha an object's elements inherit.</summary>
    internal static UIElement? FindParentElement(Transform transform)
    {
        for (var at = transform.Parent; at != null; at = at.Parent)
        {
            var found = at.GetComponent<Widget>();
            if (found != null)
                return found;
            var panel = at.GetComponent<Panel>();
            if (panel != null)
                return panel;
        }
        return null;
    }

    /// <summary>Whether a UI object was hidden by moving it to the world's origin, where the UI camera does not see it.</summary>
    internal static bool IsHiddenByDepth(Transform transform)
    {
        var panel = transform.GetInParents<Panel>();
        return panel != null && !panel.IsInWorld && transform.Position.Z <= NearestSight;
    }

    internal static bool IsInView(Widget widget)
    {
        var panel = widget.GetInParents<Panel>();
        if (panel == null)
            return false;
        if (panel.IsInWorld)
            return true;
        var place = UIPlace.OnScreen(widget.Transform.ToWorld);
        if (place.IsHidden)
            return false;
        var rect = widget.LocalRect;
        var (min, max) = place.Bounds(new Vector2(rect.X, rect.Y), new Vector2(rect.Right, rect.Bottom));
        var clip = ClipOf(panel);
        return max.X > clip.Min.X && max.Y > clip.Min.Y && min.X < clip.Max.X && min.Y < clip.Max.Y;
    }

    internal static UIClip ClipOf(Panel panel)
    {
        var clip = UIClip.None;
        if (panel.IsInWorld)
            return clip;
        for (var at = panel.Transform; at != null; at = at.Parent)
        {
            var outer = PanelOn(at);
            if (outer == null || !outer.Clips)
                continue;
            var region = outer.ClipRect;
            var place = UIPlace.OnScreen(at.ToWorld);
            var (min, max) = place.Bounds(new Vector2(region.X, region.Y), new Vector2(region.Right, region.Bottom));
            clip = UIClip.Both(new UIClip(min, max, outer.ClipSoftness * UIRoot.PixelsPerUnit), clip);
        }
        return clip;
    }

    internal static Panel? PanelOn(Transform at)
    {
        var components = at.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Panel { IsOn: true } panel)
                return panel;
        }
        return null;
    }

    static UIDrawGroup GroupOf(Panel panel, Transform root)
    {
        foreach (var known in panel.DrawGroups)
        {
            if (ReferenceEquals(known.Root, root))
                return known;
        }
        var group = new UIDrawGroup(panel, root);
        panel.DrawGroups.Add(group);
        _panelsChanged = true;
        return group;
    }

    static void RegroupWidgets(Transform at)
    {
        var components = at.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Widget { IsOn: true } widget)
            {
                Leave(widget);
                Enter(widget);
            }
            else if (components[i] is TouchArea { IsOn: true } area)
            {
                Leave(area);
                Enter(area);
            }
        }
        for (var i = 0; i < at.ChildList.Count; i++)
            RegroupWidgets(at.ChildList[i]);
    }

    static void Sort()
    {
        foreach (var panel in Panels)
        {
            foreach (var group in panel.DrawGroups)
            {
                if (!group.IsUnsorted)
                    continue;
                group.Sort();
                _panelsChanged = true;
            }
        }
        if (!_panelsChanged)
            return;
        _panelsChanged = false;
        _listsChanged = true;
        Panels.Sort(static (a, b) => Compare(a, b));
        Order.Clear();
        foreach (var panel in Panels)
        {
            panel.ParentElement = FindParentElement(panel.Transform);
            panel.DrawGroups.RemoveAll(static s => !s.IsRootInPanel);
            panel.DrawGroups.Sort(static (a, b) => a.ShownOrder.CompareTo(b.ShownOrder));
        }
        foreach (var panel in Panels)
        {
            if (!panel.IsNested)
                Append(panel);
        }
    }

    static int Compare(Panel a, Panel b)
    {
        var byLayer = (a.SortingLayer == "UI").CompareTo(b.SortingLayer == "UI");
        if (byLayer != 0)
            return byLayer;
        if (a.SortingOrder != b.SortingOrder)
            return a.SortingOrder.CompareTo(b.SortingOrder);
        return a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.InstanceId.CompareTo(b.InstanceId);
    }

    static void Append(Panel panel)
    {
        foreach (var group in panel.DrawGroups)
        {
            // Nested panels with a negative depth lie behind the group's own widgets.
            foreach (var nested in group.Nested)
            {
                if (nested.Depth < 0)
                    Append(nested);
            }
            Order.Add(group);
            foreach (var nested in group.Nested)
            {
                if (nested.Depth >= 0)
                    Append(nested);
            }
        }
    }

    static void ListBatches()
    {
        _listsChanged = false;
        ScreenList.Clear();
        WorldList.Clear();
        // Sorts the world canvases again, whose distances may have changed. Order is sorted already.
        WorldOrder.Sort(Compare);
        var renderQueue = 0;
        foreach (var canvas in WorldOrder)
            AddBatches(canvas.DrawGroup, WorldList, ref renderQueue);
        renderQueue = 0;
        foreach (var group in Order)
        {
            if (!group.Panel.IsInWorld)
                AddBatches(group, ScreenList, ref renderQueue);
        }
    }

    static void AddBatches(UIDrawGroup group, List<UIBatch> into, ref int renderQueue)
    {
        renderQueue = Math.Max(renderQueue, group.Panel.StartQueue - 1);
        foreach (var batch in group.Batches)
        {
            renderQueue++;
            batch.Queue = renderQueue;
            into.Add(batch);
        }
    }

    /// <summary>A draw group of a canvas in the 3D world, and the canvas's distance from its camera.</summary>
    /// <param name="Rank">index in <see cref="Order"/>, which decides between equal distances</param>
    readonly record struct WorldGroup(UIDrawGroup DrawGroup, float Distance, int Rank);

    static readonly List<WorldGroup> WorldOrder = [];

    /// <summary>Fills <see cref="WorldOrder"/> with the canvases in the 3D world and their present distances from the camera.</summary>
    static void CollectWorldGroups()
    {
        WorldOrder.Clear();
        for (var i = 0; i < Order.Count; i++)
        {
            if (!Order[i].Panel.IsInWorld || Order[i].Batches.Count == 0)
                continue;
            var canvas = Order[i].Panel.GetInParents<WorldCanvas>();
            if (canvas != null)
                WorldOrder.Add(new(Order[i], canvas.Distance, i));
        }
    }

    static int Compare(WorldGroup a, WorldGroup b)
    {
        var first = a.DrawGroup.Panel.SortingOrder;
        var second = b.DrawGroup.Panel.SortingOrder;
        if (first != second)
            return first.CompareTo(second);
        // Sorts the farthest first, so that nearer canvases cover it.
        return a.Distance != b.Distance ? b.Distance.CompareTo(a.Distance) : a.Rank.CompareTo(b.Rank);
    }

    static void Refill(UIDrawGroup group)
    {
        group.IsStale = true;
        foreach (var widget in group.Widgets)
            widget.MeshIsStale = true;
    }

    static void UpdateAnchors(Transform at)
    {
        if (!at.Object.ActiveInHierarchy)
            return;
        var widget = at.GetComponent<Widget>();
        if (widget != null)
            widget.UpdateAnchors();
        for (var i = 0; i < at.ChildList.Count; i++)
            UpdateAnchors(at.ChildList[i]);
    }
}
