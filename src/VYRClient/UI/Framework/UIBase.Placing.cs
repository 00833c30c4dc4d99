using System.Numerics;
using Engine;

namespace VYRClient;

// Attaches objects to panels and widgets, and draws them above their new parent.
public abstract partial class UIBase
{
    int _orgDepth;
    Widget? _rootUIWidget;

    public static void AddChild(UIManager.eUIPanelType type, SceneObject? child, bool setAnchor)
    {
        var panel = UIManager.Instance.GetUIPanel(type);
        if (child == null || panel == null)
            return;
        Place(child, panel.Object);
        if (setAnchor)
            AnchorTo(child, panel.Object);
        CalculateDepth(panel, child);
    }

    /// <summary>Attaches <paramref name="child"/> at the origin of <paramref name="parent"/>, and draws it in front of the parent.</summary>
    public static void AddChild2(SceneObject? parent, SceneObject? child)
    {
        if (child == null || parent == null)
            return;
        Place(child, parent);
        CalculateDepth(parent, child);
    }

    /// <summary>Attaches <paramref name="child"/> to <paramref name="parent"/>. Returns the child's <typeparamref name="T"/> component.</summary>
    /// <param name="activate">is not used</param>
    public static T? AddChild<T>(SceneObject? parent, SceneObject? child, bool activate = true) where T : Component, new()
    {
        if (child == null)
            return null;
        // Attaches the child, and draws it in front of the parent.
        AddChild2(parent, child);
        return child.GetOrAddComponent<T>();
    }

    public void SetUIParent(SceneObject? parent, bool setAnchor)
    {
        if (parent == null)
            return;
        Place(Object, parent);
        if (setAnchor)
            AnchorTo(Object, parent);
        CalculateDepth(parent, Object);
    }

    public virtual void SetUIParent(Transform? parent)
    {
        if (parent != null)
            Place(Object, parent.Object);
    }

    /// <summary>Runs <see cref="CalculateDepth(Panel, SceneObject)"/> with the panel of a UI layer.</summary>
    [PublicAPI]
    public static void CalculateDepth(UIManager.eUIPanelType type, SceneObject child)
    {
        var panel = UIManager.Instance.GetUIPanel(type);
        if (panel != null)
            CalculateDepth(panel, child);
    }

    /// <summary>Raises the depth of <paramref name="child"/>, so that it is drawn in front of <paramref name="parent"/>.</summary>
    public static void CalculateDepth(SceneObject parent, SceneObject child)
    {
        for (var ancestor = parent.Transform; ancestor != null; ancestor = ancestor.Parent)
        {
            var panel = ancestor.GetComponent<Panel>();
            if (panel != null)
            {
                CalculateDepth(panel, child);
                return;
            }
            var widget = ancestor.GetComponent<Widget>();
            if (widget != null)
            {
                CalculateDepth(widget, child);
                return;
            }
        }
    }

    /// <summary>Gives panels in <paramref name="child"/> the sorting order of <paramref name="panel"/>. If the child is a widget, draws it above the panel.</summary>
    public static void CalculateDepth(Panel panel, SceneObject child)
    {
        CalculateSortOrder(panel, child);
        if (child.GetComponent<Widget>() == null)
            return;
        var widgets = child.AllInChildren<Widget>(inactiveToo: true);
        var lowest = panel.Depth + 1;
        foreach (var widget in widgets)
            lowest = Math.Min(lowest, widget.Depth);
        if (lowest > panel.Depth)
            return;
        foreach (var widget in widgets)
            widget.Depth += panel.Depth + 1 - lowest;
    }

    public static void CalculateDepth(Widget widget, SceneObject child) => CalculateDepth(widget.Depth, child);

    /// <summary>Raises the widgets in <paramref name="child"/> above <paramref name="parentDepth"/>, all by the same amount.</summary>
    public static void CalculateDepth(int parentDepth, SceneObject child)
    {
        if (child.GetComponent<UIElement>() == null)
            return;
        var elements = child.AllInChildren<UIElement>(inactiveToo: true);
        var lowest = parentDepth + 1;
        foreach (var element in elements)
            lowest = Math.Min(lowest, element.Depth);
        if (lowest > parentDepth)
            return;
        var amount = parentDepth + 1 - lowest;
        // Adds the amount to widgets' depths, but sets panels' depths to it, because UI templates rely on this.
        foreach (var element in elements)
            element.Depth = element is Panel ? amount : element.Depth + amount;
    }

    /// <summary>Gives all panels in an object the sorting layer and order of <paramref name="panel"/>.</summary>
    public static void CalculateSortOrder(Panel panel, SceneObject child)
    {
        foreach (var inner in child.AllInChildren<Panel>(inactiveToo: true))
        {
            inner.SortingLayer = panel.SortingLayer;
            inner.SortingOrder = panel.SortingOrder;
        }
    }

    /// <summary>Has no effect, like <see cref="SetDepth"/>: windows get their depths when they are attached to a parent.</summary>
    [PublicAPI] public int CalculateDepth() => 0;
    [PublicAPI] public void SetDepth(int depth) { }

    /// <summary>Restores the depths that the window's widgets had at its last initialisation. Panels keep their new depths.</summary>
    public void RevertDepths()
    {
        if (_rootUIWidget != null)
            SetDepthOffset(_orgDepth - _rootUIWidget.Depth);
    }

    public void SetDepthOffset(int offset)
    {
        foreach (var widget in Object.AllInChildren<Widget>(inactiveToo: true))
            widget.Depth += offset;
    }

    public static T? CreateNew<T>() where T : UIBase => ParkHidden(UIManager.Instance.CreateUI<T>());

    /// <summary>Creates a hidden window for later use.</summary>
    public static UIBase? CreateNew(string templatePath) => ParkHidden(UIManager.GetUI(UIManager.Instance.CreateUI(templatePath)));

    static T? ParkHidden<T>(T? ui) where T : UIBase
    {
        if (ui == null)
            return null;
        ui.MoveToPoolLayer();
        ui.Hide();
        return ui;
    }

    /// <summary>Resets the window for reuse, and hides it. After that, <see cref="OnEnableUI"/> and <see cref="OnDisableUI"/> no longer run.</summary>
    public virtual void PushPool()
    {
        MoveToPoolLayer();
        // Resets the window's contents for its next use.
        OnInit();
        Hide();
        initUI = false;
    }

    public virtual void PopPool(Transform? parent) => Transform.SetParent(parent);

    void MoveToPoolLayer()
    {
        if (uiType == UIType.World)
            Transform.SetParent(ResourceManager.Instance.GetPoolRootTR());
        else if (UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Pool) is { } pool)
            Transform.SetParent(pool.Transform);
    }

    static void Place(SceneObject child, SceneObject parent)
    {
        child.Transform.SetParent(parent.Transform, keepWorld: false);
        child.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        child.SetLayerDeep(parent.Layer);
    }

    static void AnchorTo(SceneObject child, SceneObject target)
    {
        var widget = child.GetComponent<Widget>();
        if (widget != null)
            widget.AnchorTo(target);
    }
}
