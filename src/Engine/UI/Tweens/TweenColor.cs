namespace Engine;

public sealed class TweenColor : Tween
{
    public Color From { get; set; } = Color.White;
    public Color To { get; set; } = Color.White;

    public static TweenColor Begin(SceneObject target, float duration, Color color) => Begin<TweenColor>(target, duration, t =>
    {
        var widget = target.GetComponent<Widget>();
        (t.From, t.To) = (widget != null ? widget.Color : color, color);
    });

    protected override void Apply(float share)
    {
        var widget = GetComponent<Widget>();
        if (widget != null) widget.Color = Color.Lerp(From, To, Math.Clamp(share, 0, 1));
    }
}
