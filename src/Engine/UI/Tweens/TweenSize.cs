using System.Numerics;

namespace Engine;

/// <summary>Changes width and height of the widget on its object.</summary>
public sealed class TweenSize : Tween
{
    public Vector2 From { get; set; } = new(100, 100);
    public Vector2 To { get; set; } = new(100, 100);

    protected override void Apply(float share)
    {
        var widget = GetComponent<Widget>();
        var size = Vector2.Lerp(From, To, share);
        if (widget != null)
            widget.SetSize(size.X, size.Y);
    }
}
