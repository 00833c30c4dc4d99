using System.Numerics;

namespace Engine;

/// <summary>
/// Resizes a full-screen window with the screen, and a card with its list or parent. Each part is moved and stretched by its fraction of the change, so
/// that changes made by code in the meantime stay.
/// </summary>
sealed class Reflow : Component
{
    /// <param name="MovePerUnit">movement of the part for each unit by which the available size grows</param>
    /// <param name="GrowPerUnit">growth of the part for each of these units</param>
    internal readonly record struct Part(Transform Transform, Widget? Widget, Panel? Panel, Vector2 MovePerUnit, Vector2 GrowPerUnit);

    const float ListMargin = 2;

    Vector2 _laidOutSize = UIRoot.VisibleSize;
    bool _fitsList, _fitsPlace;

    internal List<Part> Parts { get; } = [];

    /// <summary>Makes the card follow its list's width.</summary>
    /// <param name="width">width of the card in the template</param>
    internal void FitList(float width)
    {
        _fitsList = true;
        _laidOutSize.X = width;
    }

    /// <summary>Makes the card follow the size of its parent's widget.</summary>
    /// <param name="size">size of the card in the template</param>
    internal void FitPlace(Vector2 size)
    {
        _fitsPlace = true;
        _laidOutSize = size;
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
            return _laidOutSize;
        }
        if (!_fitsList)
            return UIRoot.VisibleSize;
        if (Transform.GetInParents<Panel>() is { Clips: true } list)
            return _laidOutSize with { X = list.ClipSize.X - 2 * ListMargin };
        return _laidOutSize;
    }

    void FollowSize()
    {
        var change = AvailableSize() - _laidOutSize;
        if (change == Vector2.Zero)
            return;
        _laidOutSize += change;
        foreach (var (transform, widget, panel, movePerUnit, growPerUnit) in Parts)
        {
            if (transform == null)
                continue;
            transform.LocalPosition += new Vector3(movePerUnit * change, 0);
            if (widget != null)
                widget.SetSize(widget.Width + growPerUnit.X * change.X, widget.Height + growPerUnit.Y * change.Y);
            if (panel != null && panel.Clips)
                panel.ClipSize += growPerUnit * change;
            if (transform.GetComponent<Grid>() is { } grid && (grid.FitsList || grid.WidensCells))
                grid.Reposition();
        }
    }
}
