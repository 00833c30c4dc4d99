using Engine;

namespace VYRClient;

/// <summary>A popup with a question and a list of cards.</summary>
public abstract class PopUpCommon : UIPopup2
{
    const int CardHeight = 200;

    /// <summary>The open popup. Later popups wait in <see cref="commonList"/> until it closes.</summary>
    static PopUpCommon? commonPopup;
    /// <summary>Popups that wait until the earlier ones have closed.</summary>
    static Queue<PopUpCommon> commonList = [];

    readonly List<CommonCard> cardList = [];
    Grid? contentsGrid, devideGrid;

    static PopUpCommon() => UIManager.AllDeleted += DeletePool;

    /// <summary>Creates a hidden popup. The caller must then call <see cref="Show()"/>.</summary>
    public static T? CreateUI<T>() where T : PopUpCommon
    {
        var popup = UIManager.Instance.CreateUI<T>(UIName.POPUP_COMMON);
        if (popup == null)
            return null;
        var isItsTurn = commonPopup == null;
        if (isItsTurn)
            commonPopup = popup;
        else
            commonList.Enqueue(popup);
        return popup;
    }

    /// <summary>Shows the next popup of the queue, if none is visible.</summary>
    public static void NextCommonUIShow()
    {
        if (commonPopup != null || commonList.Count == 0)
            return;
        commonPopup = commonList.Dequeue();
        // Moves the popup into view.
        commonPopup.SetShift(false);
    }

    public static void DeletePool()
    {
        commonPopup = null;
        commonList.Clear();
    }

    [PublicAPI]
    public void NextUIShow()
    {
        commonPopup = null;
        NextCommonUIShow();
    }

    public override void Show()
    {
        base.Show();
        // Ignores clicks at first, so that the player's last click in a dialogue does not answer the question.
        IgnoreStrayClicks();
        var content = GetUIEventObject<Widget>("obj_contentBg");
        if (content != null)
            content.SetSize(content.Width, CardHeight * cardList.Count);
        if (contentsGrid != null)
            contentsGrid.Reposition();
        if (devideGrid != null)
        {
            for (var i = 0; i < devideGrid.ChildCount; i++)
                devideGrid.ChildAt(i)!.Object.SetActive(i < cardList.Count - 1);
            devideGrid.Reposition();
        }
        var isItsTurn = commonPopup == this;
        if (isItsTurn)
            return;
        // Moves the popup out of view until its turn, and keeps the back key from closing it.
        SetShift(true);
        MoveOutOfView();
        UIManager.Instance.RemoveStack(ID);
    }

    /// <summary>Closes the popup, like a click beside it.</summary>
    public override void OnStackBackBtn(ref bool isPopStack) => OnClose();

    /// <summary>Hides the popup, and removes it from the queue, so that it does not appear later.</summary>
    public override void Hide()
    {
        base.Hide();
        LeaveQueue();
    }

    public override void Delete()
    {
        base.Delete();
        cardList.Clear();
        LeaveQueue();
    }

    /// <summary>Removes all cards.</summary>
    [PublicAPI]
    public void Clear()
    {
        foreach (var card in cardList)
            UIManager.Instance.DeleteUI(card.ID);
        cardList.Clear();
        var content = GetUIEventObject<Widget>("obj_contentBg");
        if (content != null)
            content.SetSize(content.Width, CardHeight);
    }

    [PublicAPI] public CommonCard? AddCard(eCommonPopUpType type) => Add(CommonCard.CreateCommonCard(type));
    public T? AddCard<T>() where T : CommonCard => Add(CommonCard.CreateCommonCard<T>());

    // Sets the title. In this and the next methods, an empty text hides the label or button.
    public void SetTitle(string text, bool localize = false) => SetCommonLabel("lbl_title", text, localize);
    public void SetSubTitle(string text, bool localize = false) => SetCommonLabel("lbl_subtitle", text, localize);
    public void SetInfo(string text, bool localize = false) => SetCommonLabel("lbl_info", text, localize);
    public void SetAcceptButton(string name, bool localize = false) => SetCommonButton("btn_accept", "lbl_accept", name, localize);
    public void SetCancelButton(string name, bool localize = false) => SetCommonButton("btn_cancel", "lbl_cancel", name, localize);
    public void SetOption1Button(string name, bool localize = false) => SetCommonButton("btn_option1", "lbl_option1", name, localize);
    public void SetOption2Button(string name, bool localize = false) => SetCommonButton("btn_option2", "lbl_option2", name, localize);

    public void SetCommonLabel(string eventKey, string title, bool localize = false) => SetCommonButton(eventKey, eventKey, title, localize);

    public void SetCommonButton(string eventKey, string lblEventKey, string title, bool localize = false)
    {
        SetVisible(eventKey, title.Length > 0);
        if (title.Length == 0)
            return;
        if (localize)
            SetLabelFromLocalize(lblEventKey, title);
        else
            SetLabel(lblEventKey, title);
    }

    public abstract void OnClose();
    public abstract void OnAccept();
    public virtual void OnCancel() { }
    public virtual void OnOption1() { }
    public virtual void OnOption2() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_out":
                OnClose();
                break;
            case "btn_accept":
                OnAccept();
                break;
            case "btn_cancel":
                OnCancel();
                break;
            // The labels of the option buttons receive the clicks, not the buttons.
            case "lbl_option1":
                OnOption1();
                break;
            case "lbl_option2":
                OnOption2();
                break;
        }
    }

    protected override void OnInit()
    {
        contentsGrid = GetUIEventObject<Grid>("grd_contents");
        devideGrid = GetUIEventObject<Grid>("grd_devide");
        // Hides the labels and buttons until they get a text.
        SetTitle("");
        SetSubTitle("");
        SetInfo("");
        SetAcceptButton("");
        SetCancelButton("");
        SetOption1Button("");
        SetOption2Button("");
    }

    void LeaveQueue()
    {
        if (commonPopup == this)
            commonPopup = null;
        else
            commonList = new Queue<PopUpCommon>(commonList.Where(waiting => waiting != this));
        // Shows the next popup if none is open. Waiting popups do this too, because the open one may have been destroyed.
        NextCommonUIShow();
    }

    T? Add<T>(T? card) where T : CommonCard
    {
        if (card == null || contentsGrid == null)
            return null;
        card.SetUIParent(contentsGrid.Object, setAnchor: false);
        card.Show();
        cardList.Add(card);
        return card;
    }
}
