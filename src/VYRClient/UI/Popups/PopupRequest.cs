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

    public override bool LeavesKeys => true;

    /// <summary>The player has asked, and there is nothing here for him to answer.</summary>
    public virtual bool OnlyWaits => false;

    public bool LeavesCaret(SceneObject pressed) => true;

    /// <summary>What the player was being asked when it came, or has been shown since.</summary>
    protected UIPopup? Beside { get; private set; }

    Transform Box => GetUIEventObjectMust<Widget>("obj_box").Transform;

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

    float FreeOf(float[] places) => Array.Find(places, place => !UIManager.Instance.GetUIList().Exists(ui => ui != this && ui is PopupRequest { IsShow: true } other && other.Box.LocalPosition.Y == place));

    public override void Show()
    {
        if (!IsShow)
        {
            var front = UIManager.Instance.FrontOpened();
            Beside = UIManager.GetUI(front) as UIPopup;
            MoveTo(front == 0 ? 0 : FreeOf(PlacesBeside(Beside)));
        }
        base.Show();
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
        if (otherUI is not UIPopup { IsNews: false } popup || otherUI is PopupRequest)
            return;
        if (type == EventType.Hide)
        {
            // The quick slots come back to the lower edge, and a guide may follow in the upper middle. A question may be left where somebody else has revived the hero.
            var isAsked = Beside != null && Beside.IsShow && Beside is not PopupRequest;
            var isFreed = popup.IsTall && IsBesideTall || popup.HasButtonsBelow && Box.LocalPosition.Y == PlacesBesideTrade[0];
            if (isFreed && MoveTo(FreeOf(isAsked ? PlacesBeside(Beside) : PlacesBesideHint)))
                UIUtil.IgnoreFirstClicks(Object);
            return;
        }
        // Results that fill the screen, such as the cards of new pets, have their own buttons below it.
        if (UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Popup3) is { } layer)
            layer.Raise(Transform);
        // A result opens by itself, the bag and its like by a press of the player's.
        if (popup is not UIPopup1)
            Beside = popup;
        var places = PlacesBeside(popup);
        if (!IsBesideQuestion && !places.Contains(Box.LocalPosition.Y) && MoveTo(FreeOf(places)))
            UIUtil.IgnoreFirstClicks(Object);
    }

    /// <returns>false if it is there already</returns>
    bool MoveTo(float height)
    {
        if (Box.LocalPosition.Y == height)
            return false;
        if (IsShow)
            UIEvents.GuardPlace(Object, UIUtil.GlanceSeconds);
        Box.LocalPosition = Box.LocalPosition with { Y = height };
        return true;
    }
}
