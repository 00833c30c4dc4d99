using System.Numerics;

namespace Engine;

/// <summary>Delivers touches, the mouse wheel and the selection to UI objects.</summary>
public static class UIEvents
{
    /// <summary>Canvas units that a touch must move to become a drag, and to lose its click.</summary>
    const float DragDistance = 6, ClickDistance = 14;
    const double LongPressSeconds = 0.5, DoubleClickSeconds = 0.35;
    /// <summary>A click within this time after another belongs to the same series of clicks.</summary>
    const double ClickSeriesSeconds = 0.45;
    /// <summary>Most seconds for which a window that opened unasked ignores a series of clicks. After that, the player has seen the window.</summary>
    const double LongestSeriesSeconds = 3;

    static readonly List<UITouch> Touches = [];
    static readonly Stack<UITouch> Spare = [];
    static readonly List<(SceneObject Top, double Until, double Latest)> Blocks = [];
    static SceneObject? _selected, _lastClicked;
    static double _lastClickAt;
    /// <summary>
    /// The object of the click that may begin a double click; null if it hit no UI object. A press at <see cref="_firstPixel"/> before
    /// <see cref="_secondClickUntil"/> counts as the second click.
    /// </summary>
    static SceneObject? _firstHit;
    static Vector2 _firstPixel;
    static double _secondClickUntil;

    /// <summary>The touch whose event is being delivered; null between events.</summary>
    public static UITouch? CurrentTouch { get; private set; }
    /// <summary>The world point at which the UI was touched last.</summary>
    public static Vector3 LastWorldPoint { get; private set; }

    /// <summary>The object that was pressed last. An input field takes typed text while it is selected.</summary>
    public static SceneObject? Selected
    {
        get => _selected == null ? null : _selected;
        set
        {
            if (_selected == value)
                return;
            var before = _selected;
            _selected = value;
            if (before != null)
                Notify(before, static (c, _) => c.OnSelect(false));
            // OnSelect may have selected another object.
            if (value != null && _selected == value)
                Notify(value, static (c, _) => c.OnSelect(true));
        }
    }

    /// <summary>The object that was selected before the last press, so that a button can give the caret back to an input field.</summary>
    public static SceneObject? SelectedBeforePress { get => field == null ? null : field; private set; }

    /// <summary>The topmost object that takes touches at a pixel, or null.</summary>
    public static SceneObject? HitAt(Vector2 pixel)
    {
        var groups = UIDrawing.Sheets;
        for (var g = groups.Count - 1; g >= 0; g--)
        {
            var areas = groups[g].Areas;
            for (var a = areas.Count - 1; a >= 0; a--)
            {
                if (IsHit(groups[g], areas[a], pixel))
                    return areas[a].Object;
            }
        }
        return null;
    }

    /// <summary>All objects that would take touches at a pixel, the topmost first.</summary>
    public static void HitsAt(Vector2 pixel, List<SceneObject> into)
    {
        var groups = UIDrawing.Sheets;
        for (var g = groups.Count - 1; g >= 0; g--)
        {
            var areas = groups[g].Areas;
            for (var a = areas.Count - 1; a >= 0; a--)
            {
                if (IsHit(groups[g], areas[a], pixel))
                    into.Add(areas[a].Object);
            }
        }
    }

    public static bool IsOverWidget(Vector2 pixel) => HitAt(pixel) != null;

    /// <summary>Whether a widget's rectangle contains a pixel, even if another widget covers it.</summary>
    public static bool IsOver(Widget widget, Vector2 pixel) =>
        UIPlace.OnScreen(widget.Transform.ToWorld).TryInvert(pixel, out var point) && widget.LocalRect.Contains(point);

    /// <summary>The centre of a widget on the screen, in pixels from the lower left corner.</summary>
    public static Vector2 CenterOf(Widget widget)
    {
        var corners = widget.WorldCorners;
        return UICamera.Current == null ? Vector2.Zero : UICamera.Current.WorldToScreenPoint((corners.LowerLeft + corners.UpperRight) / 2);
    }

    /// <summary>Whether a touch at the object's centre reaches it, one of its children, or the button whose text or icon it is.</summary>
    public static bool CanBePressed(SceneObject target)
    {
        if (target.GetInChildren<Widget>() is not { } widget)
            return false;
        var middle = CenterOf(widget);
        if (middle.X < 0 || middle.Y < 0 || middle.X > Screen.Width || middle.Y > Screen.Height)
            return false;
        var hit = HitAt(middle);
        if (hit == null || IsInputBlocked(hit))
            return false;
        var isInTarget = hit.Transform.IsUnder(target.Transform);
        // The text or icon of a button has no touch area of its own.
        var isPartOfHit = target.GetComponent<TouchArea>() == null && target.Transform.IsUnder(hit.Transform);
        return isInTarget || isPartOfHit;
    }

    /// <summary>Ignores touches on the object and its children for <paramref name="seconds"/>. They do not reach objects behind it either.</summary>
    /// <param name="isUnasked">also ignores the rest of a series of quick clicks, because the player has not seen the object yet</param>
    public static void BlockInput(SceneObject top, double seconds = 0.5, bool isUnasked = false)
    {
        Blocks.RemoveAll(known => known.Top == null || known.Top == top || known.Until <= Clock.CappedRealTime);
        var latest = isUnasked ? Clock.CappedRealTime + LongestSeriesSeconds : 0;
        Blocks.Add((top, Clock.CappedRealTime + seconds, latest));
    }

    public static bool IsInputBlocked(SceneObject target)
    {
        foreach (var (top, until, _) in Blocks)
        {
            if (Clock.CappedRealTime < until && top != null && target.Transform.IsUnder(top.Transform))
                return true;
        }
        return false;
    }

    /// <summary>Keeps a blocked object blocked for the next click of a series, but not beyond the block's <c>Latest</c>.</summary>
    static void ExtendBlocks(SceneObject hit)
    {
        for (var i = 0; i < Blocks.Count; i++)
        {
            var block = Blocks[i];
            if (Clock.CappedRealTime >= block.Until || block.Top == null || !hit.Transform.IsUnder(block.Top.Transform))
                continue;
            var extended = Math.Min(Clock.CappedRealTime + ClickSeriesSeconds, block.Latest);
            block.Until = Math.Max(block.Until, extended);
            Blocks[i] = block;
        }
    }

    /// <summary>
    /// Whether a press is the second of a double click, but a window that opened or closed since the first click has changed the object at that pixel.
    /// </summary>
    public static bool IsStrayDoubleClick(Vector2 pixel) =>
        Clock.CappedRealTime < _secondClickUntil && IsSamePlace(pixel, _firstPixel) && !ReferenceEquals(HitAt(_firstPixel), _firstHit);

    static void ExpectSecondClick(SceneObject? hit, Vector2 pixel)
    {
        _firstHit = hit;
        _firstPixel = pixel;
        _secondClickUntil = Clock.CappedRealTime + ClickSeriesSeconds;
    }

    static bool IsSamePlace(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= ClickDistance * UIRoot.PixelsPerUnit;

    /// <summary>Clicks an object as a touch would.</summary>
    public static void Click(SceneObject target) => Notify(target, static (c, _) => c.OnClick());

    public static void DoubleClick(SceneObject target) => Notify(target, static (c, _) => c.OnDoubleClick());

    internal static void Step()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Press(touch);
            else
                MoveOrRelease(touch);
        }
        for (var i = Touches.Count - 1; i >= 0; i--)
        {
            if (!Touches[i].IsDone)
                continue;
            Spare.Push(Touches[i]);
            Touches.RemoveAt(i);
        }
        if (Input.Wheel != 0)
            TurnWheel();
        CurrentTouch = null;
        InterruptedTyping.Step();
    }

    internal static void Clear()
    {
        Touches.Clear();
        Blocks.Clear();
        InterruptedTyping.End();
        _selected = null;
        SelectedBeforePress = null;
        _lastClicked = null;
        _firstHit = null;
        _secondClickUntil = 0;
        CurrentTouch = null;
    }

    static bool IsHit(UIDrawGroup group, TouchArea area, Vector2 pixel)
    {
        if (group.Panel.IsInWorld || !area.Contains(pixel))
            return false;
        return UIElement.FinalAlphaOf(area.Object) > 0 && UIDrawing.ClipOf(group.Panel).Contains(pixel);
    }

    static void Press(in Touch from)
    {
        // The end of an earlier touch with this id is missing if no UICamera was enabled at that moment.
        var unfinished = Find(from.Id);
        if (unfinished is not null)
            Cancel(unfinished);
        var touch = AddTouch(from);
        CurrentTouch = touch;
        var hit = HitAt(from.Position);
        // If the object is blocked, the rest of a series of clicks must not get through either.
        if (hit != null)
            ExtendBlocks(hit);
        // A stray second press does nothing: the object that the first click has selected stays selected.
        if (IsStrayDoubleClick(from.Position))
            return;
        // Comes after IsStrayDoubleClick, which compares this press with the first one.
        RememberForDoubleClick(hit, from.Position);
        if (UICamera.Current != null)
            LastWorldPoint = UICamera.Current.ScreenToWorldPoint(from.Position);
        var isBlocked = hit != null && IsInputBlocked(hit);
        BeginPress(touch, isBlocked ? null : hit);
    }

    /// <summary>Expects a second click after a press on the 3D world. Release does so for UI objects. A press elsewhere ends a double click.</summary>
    static void RememberForDoubleClick(SceneObject? hit, Vector2 pixel)
    {
        if (hit == null)
            ExpectSecondClick(hit: null, pixel);
        else if (!IsSamePlace(pixel, _firstPixel))
            _secondClickUntil = 0;
    }

    /// <summary>Selects and presses an object. If <paramref name="target"/> is null, only ends the selection.</summary>
    static void BeginPress(UITouch touch, SceneObject? target)
    {
        touch.Pressed = target;
        touch.Over = target;
        SelectedBeforePress = Selected;
        Selected = target;
        if (touch.Pressed == null)
            return;
        if (touch.Id is not (Touch.RightButton or Touch.MiddleButton) && !KeepsDrags(touch.Pressed))
            touch.ScrollArea = touch.Pressed.GetInParents<IScrollArea>();
        touch.ScrollArea?.Press(true);
        Notify(touch.Pressed, static (c, _) => c.OnPress(true));
    }

    /// <summary>Releases the pressed object and the scroll area of a touch, without a click or the end of a drag.</summary>
    static void Cancel(UITouch touch)
    {
        CurrentTouch = touch;
        touch.ScrollArea?.Press(false);
        if (touch.Pressed != null)
            Notify(touch.Pressed, static (c, _) => c.OnPress(false));
        Touches.Remove(touch);
    }

    static UITouch AddTouch(in Touch from)
    {
        var touch = Spare.Count > 0 ? Spare.Pop() : new UITouch();
        Touches.Add(touch);
        touch.Id = from.Id;
        touch.Position = from.Position;
        touch.Delta = Vector2.Zero;
        touch.TotalDelta = Vector2.Zero;
        touch.IsDragging = false;
        touch.WasLong = false;
        touch.IsDone = false;
        touch.MayClick = true;
        touch.PressedAt = Clock.CappedRealTime;
        touch.Over = null;
        touch.Pressed = null;
        touch.ScrollArea = null;
        return touch;
    }

    static void MoveOrRelease(in Touch from)
    {
        var touch = Find(from.Id);
        if (touch is null)
            return;
        CurrentTouch = touch;
        touch.Position = from.Position;
        touch.Delta = from.Delta / UIRoot.PixelsPerUnit;
        if (UICamera.Current != null)
            LastWorldPoint = UICamera.Current.ScreenToWorldPoint(from.Position);
        if (from.Delta != Vector2.Zero)
            Drag(touch);
        else if (!touch.WasLong && !touch.IsDragging && touch.Pressed != null && Clock.CappedRealTime - touch.PressedAt >= LongPressSeconds)
        {
            touch.WasLong = true;
            Notify(touch.Pressed, static (c, _) => c.OnLongPress());
        }
        if (from.Phase == TouchPhase.Ended)
            Release(touch);
    }

    static void Drag(UITouch touch)
    {
        touch.TotalDelta += touch.Delta;
        var way = touch.TotalDelta.Length();
        if (way > ClickDistance)
            touch.MayClick = false;
        if (touch.Pressed == null)
            return;
        var over = HitAt(touch.Position);
        if (touch.Over == touch.Pressed && over != touch.Pressed)
            Notify(touch.Pressed, static (c, _) => c.OnDragOut());
        touch.Over = over;
        if (!touch.IsDragging && way < DragDistance)
            return;
        touch.IsDragging = true;
        touch.ScrollArea?.Drag(touch.Delta);
        if (touch.Pressed != null)
            Notify(touch.Pressed, static (c, t) => c.OnDrag(t!.Delta));
    }

    static void Release(UITouch touch)
    {
        touch.IsDone = true;
        touch.ScrollArea?.Press(false);
        touch.ScrollArea = null;
        var pressed = touch.Pressed;
        if (pressed == null)
            return;
        if (touch.IsDragging)
            Notify(pressed, static (c, _) => c.OnDragEnd());
        Notify(pressed, static (c, _) => c.OnPress(false));
        if (!touch.MayClick || touch.Id is Touch.RightButton or Touch.MiddleButton)
            return;
        // The callbacks may have destroyed, hidden or moved the object.
        if (pressed == null || !pressed.ActiveInHierarchy || HitAt(touch.Position) != pressed)
            return;
        // This click may open or close a window: IsStrayDoubleClick then ignores a second click that would hit another object.
        ExpectSecondClick(pressed, touch.Position);
        Click(pressed);
        var isDoubleClick = _lastClicked == pressed && Clock.CappedRealTime - _lastClickAt <= DoubleClickSeconds;
        _lastClicked = isDoubleClick ? null : pressed;
        _lastClickAt = Clock.CappedRealTime;
        if (isDoubleClick && pressed != null)
            DoubleClick(pressed);
    }

    static void TurnWheel()
    {
        var hit = HitAt(Input.Pointer);
        if (hit == null)
            return;
        hit.GetInParents<IScrollArea>()?.Scroll(Input.Wheel);
        Notify(hit, static (c, _) => c.OnScroll(Input.Wheel));
    }

    static bool KeepsDrags(SceneObject target)
    {
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is ITouchable { KeepsDrags: true })
                return true;
        }
        return false;
    }

    static UITouch? Find(int id)
    {
        foreach (var touch in Touches)
        {
            if (touch.Id == id && !touch.IsDone)
                return touch;
        }
        return null;
    }

    /// <summary>Runs a callback on each component of an object, by index: a callback may add or remove components, or destroy the object.</summary>
    static void Notify(SceneObject target, Action<ITouchable, UITouch?> callback)
    {
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ITouchable touchable || !components[i].Enabled)
                continue;
            try { callback(touchable, CurrentTouch); }
            catch (Exception error) { Log.Exception(error, components[i]); }
            if (target == null)
                return;
        }
    }
}
