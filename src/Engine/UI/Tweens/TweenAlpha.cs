/*
 * Moves an element's alpha in a straight line between two values, by the share that the base class
 * passes in.
 */
namespace Engine;

/// <summary>Fades the widget or panel on its object.</summary>
public sealed class TweenAlpha : Tween
{
    public float From { get; set; } = 1;
    public float To { get; set; } = 1;

    /// <summary>
    /// Starts from the element's present alpha, so a fade that interrupts another does not jump.
    /// </summary>
    public static TweenAlpha Begin(SceneObject target, float duration, float alpha) => Begin<TweenAlpha>(target, duration, t =>
    {
        var element = target.GetComponent<UIElement>();
        t.From = element != null ? element.Alpha : 1;
        t.To = alpha;
    });

    protected override void Apply(float share)
    {
        var element = GetComponent<UIElement>();
        if (element != null)
            element.Alpha = From + (To - From) * share;
    }
}
