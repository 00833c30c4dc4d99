using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the rows and columns of a window that fills the screen follow the screen's width, and those of a card its list's. Each part is moved and widened by
/// its share of the change, so what code has done to it meanwhile stays.
/// </summary>
sealed class Reflow : Component
{
    /// <param name="Drift">how far it moves when the screen gets one unit wider</param>
    /// <param name="Gain">how much wider it gets</param>
    internal readonly record struct Part(Transform Transform, Widget? Widget, Panel? Panel, float Drift, float Gain);

    const float ListMargin = 2;

    float _width = UIRoot.VisibleSize.X;

    bool _fitsList;

    internal List<Part> Parts { get; } = [];

    /// <summary>From now on the width is that of the list in which the card lies.</summary>
    /// <param name="width">for which the card is drawn</param>
    internal void FitList(float width) => (_fitsList, _width) = (true, width);

    protected override void OnEnabled()
    {
        Screen.Resized += Follow;
        Follow();
    }

    protected override void OnDisabled() => Screen.Resized -= Follow;
    protected override void OnParentChanged() => Follow();

    float Room()
    {
        if (!_fitsList) return UIRoot.VisibleSize.X;
        return Transform.GetInParents<Panel>() is { Clips: true } list ? list.ClipSize.X - 2 * ListMargin : _width;
    }

    void Follow()
    {
        var change = Room() - _width;
        if (change == 0) return;
        _width += change;
        foreach (var (transform, widget, panel, drift, gain) in Parts)
        {
            if (transform == null) continue;
            transform.LocalPosition += new Vector3(drift * change, 0, 0);
            if (widget != null) widget.SetSize(widget.Width + gain * change, widget.Height);
            if (panel != null && panel.Clips) panel.ClipSize += new Vector2(gain * change, 0);
            if (transform.GetComponent<Grid>() is { } grid && (grid.FitsList || grid.WidensCells)) grid.Reposition();
        }
    }
}
