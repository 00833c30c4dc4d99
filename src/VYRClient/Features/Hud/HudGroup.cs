using Engine;

namespace VYRClient;

/// <summary>
/// A part of the HUD that goes while a window or a short message lies over some of it: half a portrait or half a line of chat tells nobody anything.
/// Parts that name the same group go together.
/// </summary>
public sealed class HudGroup : Component, IEachFrame
{
    const float SecondsBetweenLooks = 0.1f, FadesPerSecond = 8;

    /// <summary>Of the screen's height. What only meets the window's edge is still whole.</summary>
    const float Edge = 0.015f;

    static readonly List<HudGroup> Parts = [];
    static readonly List<Rect> Windows = [], Messages = [];
    static float _nextLook;

    public string Group = "";

    /// <summary>Where it lies, if that is less than its own element.</summary>
    public Widget? Area;

    /// <summary>It belongs to a window, and goes for messages only.</summary>
    public bool IsInWindow;

    Widget _own = null!;
    bool _isTouched, _isCovered;

    protected override void OnWake() => _own = GetComponent<Widget>()!;
    protected override void OnEnabled() => Parts.Add(this);
    protected override void OnDisabled() => Parts.Remove(this);

    void IEachFrame.EachFrame()
    {
        if (Clock.Time >= _nextLook || Clock.Time < _nextLook - SecondsBetweenLooks)
            Look();
        float goal = _isCovered ? 0 : 1, step = Clock.Delta * FadesPerSecond;
        if (_own.Alpha != goal)
            _own.Alpha += Math.Clamp(goal - _own.Alpha, -step, step);
    }

    /// <summary>A window and what it covers change softly together. A message can be read at once, so what it covers is gone by then.</summary>
    public static void Look()
    {
        _nextLook = Clock.Time + SecondsBetweenLooks;
        Windows.Clear();
        Messages.Clear();
        // A lesson points at the HUD, whatever is open.
        if (!LockUIScreen.IsUp)
        {
            UIManager.Instance.FindWindows(Windows);
            SmallWhileReading.FindSmall(Messages);
            if (Messages.Count > 0 && UIManager.Instance.GetUIList().Exists(static ui => ui is TutorialUiBase { IsShow: true }))
                Messages.Clear();
        }
        foreach (var part in Parts)
            part._isTouched = Windows.Count + Messages.Count > 0 && part.IsTouched();
        foreach (var part in Parts)
        {
            part._isCovered = part._isTouched || part.Group.Length > 0 && IsGroupTouched(part.Group);
            if (part._isCovered && Messages.Count > 0)
                part._own.Alpha = 0;
        }
    }

    static bool IsGroupTouched(string group)
    {
        foreach (var part in Parts)
        {
            if (part._isTouched && part.Group == group)
                return true;
        }
        return false;
    }

    bool IsTouched()
    {
        var area = UIManager.AreaOf(Area != null ? Area : _own);
        area = new Rect(area.X + Edge, area.Y + Edge, area.Width - 2 * Edge, area.Height - 2 * Edge);
        return IsUnder(Messages, area) || !IsInWindow && IsUnder(Windows, area);
    }

    static bool IsUnder(List<Rect> others, in Rect area)
    {
        foreach (var other in others)
        {
            if (other.Overlaps(area))
                return true;
        }
        return false;
    }
}
