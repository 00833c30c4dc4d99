namespace Engine;

/// <summary>
/// A sprite's rectangle on an atlas page. <c>X</c> to <c>Height</c> are page pixels and include the part that is drawn
/// outside the widget; <c>Border</c> and <c>Beyond</c> are canvas units.
/// <para>To draw it on a widget: grow the widget's rectangle by <c>Beyond</c>; when <see cref="IsSliced"/>, keep
/// <c>Beyond</c> + <c>Border</c> on each side at its own size and stretch the middle.</para>
/// </summary>
public sealed record AtlasSprite(string Name, int Page, int X, int Y, int Width, int Height, float Scale, Edges Border, Edges Beyond)
{
    /// <summary>Width of a widget that shows the sprite unstretched.</summary>
    public float OwnWidth => Width / Scale - Beyond.Left - Beyond.Right;

    /// <summary>Height of a widget that shows the sprite unstretched.</summary>
    public float OwnHeight => Height / Scale - Beyond.Top - Beyond.Bottom;

    public bool IsSliced => !Border.IsZero;
}
