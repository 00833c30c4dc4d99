using Engine;

namespace VYRClient;

/// <summary>Scrolls a horizontal view page by page. Each child of this object is a page.</summary>
public sealed class Pager : Component, IEachFrame
{
    CenterOnChild _centre = null!;
    ScrollView _view = null!;

    /// <summary>Number of the current page, from 1.</summary>
    public int Page { get; private set; } = 1;

    /// <summary>Runs when the view begins to scroll to <see cref="Page"/>. This may be the same page as before.</summary>
    public Action? Turned { get; set; }

    /// <summary>Runs with true when the pages begin to move, and with false when they stop.</summary>
    public Action<bool>? Moving { get; set; }

    public void TurnTo(int page)
    {
        if (page < 1 || page > Transform.ChildCount || page == Page)
            return;
        Moving?.Invoke(true);
        _centre.CenterOn(Transform.Children[page - 1]);
    }

    protected override void OnWake()
    {
        _view = GetInParents<ScrollView>()!;
        _view.ScrollWheelFactor = 0;
        _view.DragStarted += () => Moving?.Invoke(true);
        _centre = Object.AddComponent<CenterOnChild>();
        _centre.Finished = () => Moving?.Invoke(false);
        _centre.Centered = page =>
        {
            Page = Transform.Children.ToList().IndexOf(page.Transform) + 1;
            Turned?.Invoke();
        };
    }

    /// <summary>Centres the current page again, because closing the window may have interrupted a scroll.</summary>
    protected override void OnEnabled()
    {
        if (_centre.CenteredObject != null)
            _centre.CenterOn(_centre.CenteredObject.Transform);
    }

    void IEachFrame.EachFrame()
    {
        if (Input.Wheel != 0 && UIEvents.HitAt(Input.Pointer) is { } hit && hit.Transform.IsUnder(_view.Transform))
            TurnTo(Page - Math.Sign(Input.Wheel));
    }
}
