/*
 * Blends a widget's colour between two values as the base class advances.
 */
namespace Engine;

public sealed class TweenColor : Tween
{
    public Color From { get; set; } = Color.White;
    public Color To { get; set; } = Color.White;

    /// <summary>
    /// Overshoot passes shares above 1; the clamp holds the colour at To.
    /// </summary>
    protected override void Apply(float share)
    {
        var widget = GetComponent<Widget>();
        if (widget != null)
            widget.Color = Color.Lerp(From, To, Math.Clamp(share, 0, 1));
    }
}
