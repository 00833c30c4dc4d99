namespace Engine;

/// <summary>Base of panels and widgets: a depth among panels or among widgets, and an alpha that everything below inherits.</summary>
public abstract class UIElement : Component
{
    int _pass = -1;
    float _passAlpha;
    internal UIElement? ParentElement;
    internal int TreeOrder;

    public int Depth
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnDepthChanged();
        }
    }

    public abstract float Alpha { get; set; }

    /// <summary>The element's alpha multiplied by those of all its parents.</summary>
    public float FinalAlpha
    {
        get
        {
            var alpha = 1f;
            for (var at = Transform; at != null; at = at.Parent)
                alpha *= AlphaOf(at.Object);
            return alpha;
        }
    }

    protected abstract void OnDepthChanged();

    internal static float FinalAlphaOf(SceneObject from)
    {
        var element = from.GetInParents<UIElement>();
        return element != null ? element.FinalAlpha : 1;
    }

    /// <summary>The final alpha, computed once in each drawing pass.</summary>
    internal float AlphaIn(int pass)
    {
        if (_pass == pass)
            return _passAlpha;
        _pass = pass;
        _passAlpha = Alpha * (ParentElement == null ? 1 : ParentElement.AlphaIn(pass));
        return _passAlpha;
    }

    /// <summary>Redraws all widgets on and below an object, because they inherit its changes.</summary>
    internal static void RedrawBelow(Transform transform)
    {
        var components = transform.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Widget { DrawGroup: { } group })
                group.IsStale = true;
        }
        var children = transform.ChildList;
        for (var i = 0; i < children.Count; i++)
            RedrawBelow(children[i]);
    }

    static float AlphaOf(SceneObject at)
    {
        var alpha = 1f;
        var components = at.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is UIElement element)
                alpha *= element.Alpha;
        }
        return alpha;
    }
}
