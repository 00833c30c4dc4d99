namespace Engine;

/// <summary>Gives the children of its object their places, when it is asked to and at no other time.</summary>
public abstract class LayoutContainer : Component
{
    public abstract void Reposition();
}
