using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the rows and columns of a window that fills the screen follow the screen's width. Each part is moved and widened by
/// its share of the change, so what code has done to it meanwhile stays.
/// </summary>
sealed class Reflow : Component
{
    /// <param name="Drift">how far it moves when the screen gets one unit wider</param>
    /// <param name="Gain">how much wider it gets</param>
    internal readonly record struct Part(Transform Transform, Widget? Widget, Panel? Panel, float Drift, float Gain);

    float _width = UIRoot.VisibleSize.X;

    internal List<Part> Parts { get; } = [];

    protected override void OnEnabled()
    {
        Screen.Resized += Follow;
        Follow();
    }

    protected override void OnDisabled() => Screen.Resized -= Follow;

    void Follow()
    {
        var change = UIRoot.VisibleSize.X - _width;
        if (change == 0) return;
        _width += change;
        foreach (var (transform, widget, panel, drift, gain) in Parts)
        {
            if (transform == null) continue;
            transform.LocalPosition += new Vector3(drift * change, 0, 0);
            if (widget != null) widget.SetSize(widget.Width + gain * change, widget.Height);
            if (panel != null && panel.Clips) panel.ClipSize += new Vector2(gain * change, 0);
        }
    }
}
