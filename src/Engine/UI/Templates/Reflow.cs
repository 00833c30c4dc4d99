using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the rows and columns of a full-screen window follow the screen's size, and those of a card the size of its list or parent. Each part is
/// moved and stretched by its fraction of the change, so that changes made by code in the meantime stay.
/// </summary>
sealed class Reflow : Component
{
    /// <param name="Drift">how far the part moves when the screen gets one unit wider and higher</param>
    /// <param name="Gain">how much the part grows then</param>
    internal readonly record struct Part(Transform Transform, Widget? Widget, Panel? Panel, Vector2 Drift, Vector2 Gain);

    const float ListMargin = 2;

    Vector2 _size = UIRoot.VisibleSize;
    bool _fitsList, _fitsPlace;

    internal List<Part> Parts { get; } = [];

    /// <summary>Makes the card's width follow the list around it.</summary>
    /// <param name="width">for which the card was laid out</param>
    internal void FitList(float width)
    {
        _fitsList = true;
        _size.X = width;
    }

    /// <summary>Makes the card's size follow its parent's widget.</summary>
    /// <param name="size">for which the card was laid out</param>
    internal void FitPlace(Vector2 size)
    {
        _fitsPlace = true;
        _size = size;
    }

    protected override void OnEnabled()
    {
        Screen.Resized += FollowSize;
        FollowSize();
    }

    protected override void OnDisabled() => Screen.Resized -= FollowSize;
    protected override void OnParentChanged() => FollowSize();

    Vector2 AvailableSize()
    {
        if (_fitsPlace)
        {
            if (Transform.Parent is { } parent && parent.GetComponent<Widget>() is { } place)
                return new Vector2(place.Width, place.Height);
            return _size;
        }
        if (!_fitsList)
            return UIRoot.VisibleSize;
        if (Transform.GetInParents<Panel>() is { Clips: true } list)
            return _size with { X = list.ClipSize.X - 2 * ListMargin };
        return _size;
    }

    void FollowSize()
    {
        var change = AvailableSize() - _size;
        if (change == Vector2.Zero)
            return;
        _size += change;
        foreach (var (transform, widget, panel, drift, gain) in Parts)
        {
            if (transform == null)
                continue;
            transform.LocalPosition += new Vector3(drift * change, 0);
            if (widget != null)
                widget.SetSize(widget.Width + gain.X * change.X, widget.Height + gain.Y * change.Y);
            if (panel != null && panel.Clips)
                panel.ClipSize += gain * change;
            if (transform.GetComponent<Grid>() is { } grid && (grid.FitsList || grid.WidensCells))
                grid.Reposition();
        }
    }
}
