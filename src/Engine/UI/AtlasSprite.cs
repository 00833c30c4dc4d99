namespace Engine;

/// <summary>
/// A picture on an atlas page. <c>X</c> to <c>Height</c> are pixels of the page and include what lies beyond the
/// widget's edge; borders are canvas units.
/// <para>To draw it on a widget: grow the widget's rectangle by <c>Beyond</c>; when <see cref="IsSliced"/>, keep
/// <c>Beyond</c> + <c>Border</c> on each side at its own size and stretch what lies between.</para>
/// </summary>
public sealed record AtlasSprite(string Name, int Page, int X, int Y, int Width, int Height, float Scale, Edges Border, Edges Beyond)
{
    /// <summary>Width of a widget that shows the picture unstretched.</summary>
    public float OwnWidth => Width / Scale - Beyond.Left - Beyond.Right;

    /// <summary>Height of a widget that shows the picture unstretched.</summary>
    public float OwnHeight => Height / Scale - Beyond.Top - Beyond.Bottom;

    public bool IsSliced => !Border.IsZero;
}
