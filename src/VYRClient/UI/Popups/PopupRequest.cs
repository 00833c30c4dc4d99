using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>What another player asks. It stands above whatever is being read or answered, so that neither hides the other.</summary>
public abstract class PopupRequest : UIPopup3, ILeavesCaret
{
    /// <summary>From over the hero to between a window's top bar and a question; below the question for a second request.</summary>
    static readonly float[] PlacesBesideQuestion = [216, -452];

    /// <summary>A trade, a merchant and their like have their buttons at the lower edge: above those for a second request.</summary>
    static readonly float[] PlacesBesideWindow = [216, -240];

    /// <summary>A trade has its cross at the upper edge as well: over what has been whispered, which is where the hero stands once it ends.</summary>
    static readonly float[] PlacesBesideTrade = [-240, 216];

    /// <summary>A hint that one plays on beside stands above the hero: below him, where chat and quick slots stay free.</summary>
    static readonly float[] PlacesBesideHint = [-368, 216];

    /// <summary>Below the last button of a popup that fills the middle; above its title for a second request.</summary>
    static readonly float[] PlacesBesideTall = [-514, 286];

    /// <summary>In the middle, or so far aside that a cross stays free: to the left of the number pad's, to the right of the status page's.</summary>
    static readonly float[] Sides = [0, -112, 56];

    /// <summary>Of a request behind another its title is seen, and who asks.</summary>
    const float Rim = 104;

    /// <summary>From the first to a third, whose title would lie off the screen behind two others: right or left of it, or so far aside that the number pad's cross stays free.</summary>
    static readonly float[] WaysAside = [616, -616, 756];

    public override bool LeavesKeys => true;

    /// <summary>The player has asked, and there is nothing here for him to answer.</summary>
    public virtual bool OnlyWaits => false;

    public bool LeavesCaret(SceneObject pressed) => true;

    /// <summary>What the player was being asked when it came, or has been shown since.</summary>
    protected UIPopup? Beside { get; private set; }

    Widget BoxWidget => GetUIEventObjectMust<Widget>("obj_box");
    Transform Box => BoxWidget.Transform;
    Vector2 Place => new(Box.LocalPosition.X, Box.LocalPosition.Y);

    /// <summary>It has made room for a question, and stays there when that is answered: where news would stand.</summary>
    public bool IsAboveMiddle => IsShow && Box.LocalPosition.Y >= PlacesBesideQuestion[0];

    bool IsBesideTall => PlacesBesideTall.Contains(Box.LocalPosition.Y);
    bool IsBesideQuestion => IsBesideTall || PlacesBesideQuestion.Contains(Box.LocalPosition.Y);

    static float[] PlacesBeside(UIPopup? popup) => UIManager.Instance.GetUIList().Exists(static ui => ui is UIPopup { IsShow: true, IsTall: true }) ? PlacesBesideTall
        : popup is UIPopup1 { LeavesKeys: true } ? PlacesBesideHint
        : !IsWindow(popup) ? PlacesBesideQuestion
        : UIManager.Instance.IsShow(UIName.POPUP_TRADE) ? PlacesBesideTrade : PlacesBesideWindow;

    /// <summary>A request that is there already stands beside the same as this one.</summary>
    static bool IsWindow(UIPopup? popup) => popup is null or { HasButtonsBelow: true } || popup is PopupRequest other && IsWindow(other.Beside);

    /// <summary>From the one at the back to the one in front. What only waits is in nobody's way.</summary>
    static IEnumerable<PopupRequest> Requests => UIManager.Instance.GetUIList().OfType<PopupRequest>().Where(static request => request.IsShow)
        .OrderByDescending(static request => request.OnlyWaits).ThenByDescending(static request => request.Place.Y);

    bool IsBehindAny => Requests.Any(IsBehind);

    /// <summary>Over the bag, the menu or the quests, which nobody reaches during the question.</summary>
    bool IsAside => Math.Abs(Place.X) > BoxWidget.Width / 2;

    bool IsBehind(PopupRequest other) => !other.OnlyWaits && Place.Y - other.Place.Y is Rim or 2 * Rim && Math.Abs(Place.X - other.Place.X) < BoxWidget.Width;

    /// <summary>A place that leaves all buttons of a question free. Where there is none, a second request lies behind the first until that is answered.</summary>
    Vector2 FreeOf(float[] places)
    {
        var others = Requests.Where(other => other != this).Select(static other => other.Place).ToList();
        var kept = KeptFree();
        // Below, a request would hide chat and quick slots after the question: only a second one goes there.
        foreach (var height in others.Exists(other => other.Y == places[0]) ? places[1..] : places[..1])
        {
            foreach (var side in Sides)
            {
                if (!others.Exists(other => other.Y == height) && !Covers(kept, new(side, height)))
                    return new(side, height);
            }
        }
        if (IsShow && Place.Y == places[0])
            return Place;
        var place = others.Find(other => other.Y == places[0]) with { Y = places[0] };
        while (others.Exists(other => other.Y == place.Y))
            place.Y += Rim;
        if (place.Y > places[0] + Rim)
        {
            foreach (var way in WaysAside)
            {
                var aside = new Vector2(place.X + way, places[0]);
                if (IsOnScreen(AreaAt(aside)) && !Covers(kept, aside))
                    return aside;
            }
        }
        return place;
    }

    static bool IsOnScreen(Rect area) => area is { X: >= 0, Y: >= 0, Bottom: <= 1 } && area.Right <= Screen.Aspect;

    /// <summary>The buttons of what is open, and what is being said. A trade, a bag and their like have places of their own beside them.</summary>
    static List<Rect> KeptFree() => [.. UIManager.Instance.GetUIList().Where(static ui => ui is UIPopup { IsShow: true, LeavesKeys: false, HasButtonsBelow: false }).SelectMany(KeptFree)];

    static List<Rect> KeptFree(UIBase ui)
    {
        // It is still coming up, and counts as it will lie then.
        var motions = ui.Object.AllInChildren<UIOpenMotion>().ConvertAll(static motion => (motion.Transform, Scale: motion.Transform.LocalScale));
        foreach (var (moved, _) in motions)
            moved.LocalScale = Vector3.One;
        var kept = ui.Object.AllInChildren<Widget>().Where(static widget => widget.GetComponent<Button>() != null || widget.GetComponent<Typewriter>() != null).Select(UIManager.AreaOf).ToList();
        foreach (var (moved, scale) in motions)
            moved.LocalScale = scale;
        return kept;
    }

    bool Covers(List<Rect> kept, Vector2 place)
    {
        var there = AreaAt(place);
        return kept.Exists(needed => needed.Overlaps(there));
    }

    Rect AreaAt(Vector2 place)
    {
        var area = UIManager.AreaOf(BoxWidget);
        var (way, unit) = (place - Place, area.Height / BoxWidget.Height);
        return new(area.X + way.X * unit, area.Y + way.Y * unit, area.Width, area.Height);
    }

    /// <summary>Above whatever else has opened, such as results that fill the screen.</summary>
    static void RaiseAll()
    {
        if (UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Popup3) is not { } layer)
            return;
        foreach (var request in Requests)
            layer.Raise(request.Transform);
    }

    public override void Show()
    {
        if (!IsShow)
        {
            var front = UIManager.Instance.FrontOpened();
            Beside = UIManager.GetUI(front) as UIPopup;
            MoveTo(front == 0 ? Vector2.Zero : FreeOf(PlacesBeside(Beside)));
        }
        base.Show();
        RaiseAll();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AddUIBaseEventObserver(EventType.Show, this);
        UIManager.Instance.AddUIBaseEventObserver(EventType.Hide, this);
    }

    public override void OnDisableUI()
    {
        if (UIManager.IsInstall)
            UIManager.Instance.RemoveUIBaseEventObserver(this);
    }

    /// <summary>Nor may a question that comes later lie on this one.</summary>
    public override void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg)
    {
        if (otherUI is PopupRequest before)
        {
            // It comes forward, and nobody has read it yet.
            if (type == EventType.Hide && IsBehind(before))
            {
                MoveTo(Place with { Y = Place.Y - Rim });
                UIUtil.IgnoreRowOfClicks(Object, UIUtil.SecondsToNotice);
            }
            return;
        }
        if (otherUI is not UIPopup { IsNews: false } popup)
            return;
        if (type == EventType.Hide)
        {
            // The quick slots come back to the lower edge, and a guide may follow in the upper middle. A question may be left where somebody else has revived the hero.
            var isAsked = Beside != null && Beside.IsShow && Beside is not PopupRequest;
            var isFreed = popup.IsTall && IsBesideTall || popup.HasButtonsBelow && Box.LocalPosition.Y == PlacesBesideTrade[0];
            if (isFreed && MoveTo(FreeOf(isAsked ? PlacesBeside(Beside) : PlacesBesideHint)))
                UIUtil.IgnoreFirstClicks(Object);
            if (IsAside)
                UIUtil.IgnoreFirstClicks(Object);
            if (IsBehindAny || IsAside)
                Later((float)UIUtil.GlanceSeconds, ComeOut);
            return;
        }
        RaiseAll();
        // A result opens by itself, the bag and its like by a press of the player's.
        if (popup is not UIPopup1)
            Beside = popup;
        StartRoutine(MakeRoom(popup));
    }

    /// <summary>Once nothing has followed the question that left no room for it.</summary>
    void ComeOut()
    {
        if (!IsShow || !IsBehindAny && !IsAside || Beside is { IsShow: true } and not PopupRequest)
            return;
        var place = FreeOf(PlacesBesideHint);
        if (!Covers(KeptFree(), place) && MoveTo(place))
            UIUtil.IgnoreFirstClicks(Object);
    }

    /// <summary>What has opened gets its words and buttons only after this was told of it.</summary>
    IEnumerator MakeRoom(UIPopup popup)
    {
        yield return null;
        // One that stands there already goes first, and this one finds its place behind it.
        var best = PlacesBeside(popup)[0];
        if (Place.Y != best && Requests.Any(other => other.Place.Y == best))
            yield return null;
        if (!IsShow || !popup.IsShow)
            yield break;
        var places = PlacesBeside(popup);
        if ((Covers(KeptFree(), Place) || !IsBesideQuestion && !places.Contains(Box.LocalPosition.Y)) && MoveTo(FreeOf(places)))
            UIUtil.IgnoreFirstClicks(Object);
    }

    /// <returns>false if it is there already</returns>
    bool MoveTo(Vector2 place)
    {
        if (Place == place)
            return false;
        if (IsShow)
            UIEvents.GuardPlace(Object, UIUtil.GlanceSeconds);
        Box.LocalPosition = Box.LocalPosition with { X = place.X, Y = place.Y };
        if (IsShow)
            RaiseAll();
        return true;
    }
}
