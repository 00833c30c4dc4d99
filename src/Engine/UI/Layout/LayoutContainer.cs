namespace Engine;

/// <summary>Places the children of its object, but only when <see cref="Reposition"/> is called.</summary>
public abstract class LayoutContainer : Component
{
    public abstract void Reposition();
}
