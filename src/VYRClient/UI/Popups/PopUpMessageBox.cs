using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A message box with one or two buttons. Most calls share one box: a new message usually cancels the previous one.</summary>
public partial class PopUpMessageBox : UIPopup3, IEachFrame
{
    public enum ePopupType { Ok, OkCancel }

    public enum ePopupResult { Ok, Cancel }

    public delegate void ResultDelegate(ePopupResult result, object? obj);

    const string BtnOkKey = "btn_ok", BtnOk_OkCancel_Key = "btn_ok2", BtnCancel_OkCancel_Key = "btn_cancel2", BtnCornerKey = "bt_close";
    const string TopMsgUIKey = "la_topmsg", BottomMsgUIKey = "la_botmsg", BtnGuideUIEventKey = "btn_guide";
    const float PriceOffset = 120;

    /// <summary>Ids of boxes whose content <c>Show</c> must not replace.</summary>
    static readonly HashSet<int> _ignoreUIDListForGeneralShow = [];

    public ResultDelegate? OnResult;

    /// <summary>The caller's own data, passed to <see cref="OnResult"/> when OK, Cancel or the countdown answers.</summary>
    public object? obj;
    public long gold, cash;

    /// <summary>The message during a countdown; {0} is the seconds left.</summary>
    public string _timerMsgFormat = "";

    /// <summary>Answer at the end of a countdown, and answer of the OK buttons.</summary>
    public ePopupResult _timerResultType = ePopupResult.Cancel, _okResultType = ePopupResult.Ok;

    public Action? _onDelete;

    /// <summary>The page that the guide button opens; None hides the button.</summary>
    public eWebGuideType _webGuideType;

    ePopupType popupType;
    /// <summary>Whether the countdown replaces the message with the seconds until the player enters a dungeon.</summary>
    bool changMsg;
    /// <summary>Whether a countdown is running.</summary>
    bool isMatch;
    bool _isCloseOnMoveKey;
    /// <summary>Countdown, in seconds. <c>limitTime</c>: length. <c>currTime</c>: time since the start. <c>passTime</c>: time left, rounded up.</summary>
    float limitTime, currTime, passTime;

    /// <summary>Raised when the back key is pressed. Without a handler, the back key answers "no".</summary>
    public event Action? actionWhenBackBtn;

    /// <param name="labelOk">text key of the OK button</param>
    /// <param name="labelCancel">text key of the Cancel button</param>
    /// <param name="limitTime">countdown in seconds, after which the box answers by itself; 0 for none</param>
    /// <param name="obj">object to pass to the callback; null is passed instead if the box closes unanswered</param>
    /// <param name="gold">price that the box shows; 0 for none</param>
    /// <param name="changMsg">true to show the seconds until dungeon entry as the message; ignored if <paramref name="timerMsgFormat"/> is set</param>
    /// <param name="timerMsgFormat">message during the countdown; {0} is the seconds left</param>
    /// <returns>the box; null if there is no UI to show it in</returns>
    public static PopUpMessageBox? Show(string? title, string? msg, ePopupType popupType, ResultDelegate? resultCallBack = null,
        string labelOk = "UIConfirm", string labelCancel = "UICancel", int limitTime = 0, object? obj = null, long gold = 0,
        bool changMsg = false, string timerMsgFormat = "")
    {
        // Reuses the existing box, unless _ignoreUIDListForGeneralShow contains the box's id.
        var box = UIManager.Instance.ShowUI<PopUpMessageBox>(UIName.POPUP_MESSAGE_BOX, _ignoreUIDListForGeneralShow);
        if (box != null)
            box.Fill(title, msg, popupType, resultCallBack, labelOk, labelCancel, limitTime, obj, gold, showsDungeonCountdown: changMsg, timerMsgFormat);
        return box;
    }

    /// <summary>Shows a message in a new box instead of the shared one.</summary>
    /// <param name="changMsg">true to show the seconds until dungeon entry as the message; ignored if <paramref name="timerMsgFormat"/> is set</param>
    public static PopUpMessageBox? ShowByCreate(string? title, string? msg, ePopupType popupType, ResultDelegate? resultCallBack = null,
        string labelOk = "UIConfirm", string labelCancel = "UICancel", int limitTime = 0, object? obj = null, long gold = 0,
        bool changMsg = false, string timerMsgFormat = "")
    {
        var box = UIManager.Instance.CreateUI<PopUpMessageBox>();
        if (box != null)
            box.Fill(title, msg, popupType, resultCallBack, labelOk, labelCancel, limitTime, obj, gold, showsDungeonCountdown: changMsg, timerMsgFormat);
        return box;
    }

    /// <summary>Shows a message between <paramref name="topMsg"/> and <paramref name="botMsg"/>. The button labels are texts here, not text keys.</summary>
    /// <param name="changMsg">true to show the seconds until dungeon entry as the message</param>
    [PublicAPI]
    public static PopUpMessageBox? Show(string? title, string? msg, string? topMsg, string? botMsg, ePopupType popupType,
        ResultDelegate? resultCallBack = null, string labelOk = "Ok", string labelCancel = "Cancel", int limitTime = 0, object? obj = null,
        long gold = 0, bool changMsg = false)
    {
        var box = UIManager.Instance.ShowUI<PopUpMessageBox>(UIName.POPUP_MESSAGE_BOX, _ignoreUIDListForGeneralShow);
        if (box == null)
            return null;
        box.Reset();
        box.SetTexts(title, msg, topMsg, botMsg);
        box.SetPopupType(popupType);
        if (labelOk.Length > 0 && labelCancel.Length > 0)
            box.SetOkCancelLabel(labelOk, labelCancel);
        box.SetQuestion(resultCallBack, callerObject: obj, goldPrice: gold, showsDungeonCountdown: changMsg, seconds: limitTime);
        box.CancelWhenClosed();
        return box;
    }

    [PublicAPI] public static void ErrorShow(string? msg, string? title = "Error Message") => Show(title, msg, ePopupType.Ok);

    /// <summary>Sets the title. An empty one becomes the default title, because the title bar is always shown.</summary>
    public void SetTitleLabel(string? title) => SetLabel("la_title", string.IsNullOrEmpty(title) ? Localization.Get("UIConfirm") : title);
    public void SetMsgLabel(string? msg) => SetLabel("la_msg", msg);
    public void SetBottomLine(string? text) => SetLine(BottomMsgUIKey, text);

    public void SetPopupType(ePopupType type)
    {
        popupType = type;
        OkCancelRow.Show(this, type == ePopupType.OkCancel);
    }

    /// <summary>Sets the displayed texts of the buttons. The parameters are not text keys.</summary>
    public void SetOkCancelLabel(string? labelOk, string? labelCancel) =>
        OkCancelRow.SetLabels(this, popupType != ePopupType.Ok, labelOk, labelCancel);

    /// <summary>Shows the prices in gold and cash: side by side if there are both, else centred.</summary>
    public void SetGold()
    {
        ShowPrice("wgt_gold", "lbl_price", gold, cash > 0 ? -PriceOffset : 0);
        ShowPrice("wgt_cash", "lbl_price_cash", cash, gold > 0 ? PriceOffset : 0);
    }

    public void StartTimer(float seconds)
    {
        limitTime = seconds;
        currTime = 0;
        isMatch = true;
    }

    public void SetActionWhenBackBtn(Action? action) => actionWhenBackBtn = action;

    /// <summary>Requires an answer. The back key answers Ok.</summary>
    public void InsistOnAnswer()
    {
        question.RequireAnswer();
        IgnoreStrayClicks();
        SetActionWhenBackBtn(() => OnResult?.Invoke(ePopupResult.Ok, obj: null));
        SetVisible(BtnCornerKey, false);
    }

    public bool IsInsisting => question.IsInsisting;

    public void SetWebGuideTypeAndUpdateUI(eWebGuideType type)
    {
        _webGuideType = type;
        RefreshWebGuideBtnVisible();
    }

    public void RefreshWebGuideBtnVisible() => SetVisible(BtnGuideUIEventKey, _webGuideType != eWebGuideType.None);

    /// <summary>Sets whether the box closes when the player uses a movement key or the joystick.</summary>
    /// <param name="isForce">true to update the event subscription even if the setting stays the same</param>
    public void SetCloseOnMoveKey(bool isCloseOnMoveKey, bool isForce = false)
    {
        if (!isForce && isCloseOnMoveKey == _isCloseOnMoveKey)
            return;
        if (EventManager.IsInstall)
        {
            var player = EventManager.Trigger.GetUnitTrigger();
            player.onPlayerMoveKey -= OnPlayerMoveKey;
            if (isCloseOnMoveKey)
                player.onPlayerMoveKey += OnPlayerMoveKey;
        }
        _isCloseOnMoveKey = isCloseOnMoveKey;
    }

    public void OnBtnClose()
    {
        var hasAskedAgain = question.Refuse();
        if (!hasAskedAgain)
            UIManager.Instance.DeleteUI(ID);
    }

    public override void Show()
    {
        base.Show();
        actionWhenBackBtn = null;
        SetVisible(BtnCornerKey, true);
        SetVisible(BtnGuideUIEventKey, false);
    }

    public override void Delete()
    {
        base.Delete();
        var onDelete = _onDelete;
        _onDelete = null;
        onDelete?.Invoke();
        SetCloseOnMoveKey(false);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetCloseOnMoveKey(_isCloseOnMoveKey, isForce: true);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // Keeps the setting for the next OnEnableUI, because SetCloseOnMoveKey clears it.
        var isCloseOnMoveKey = _isCloseOnMoveKey;
        SetCloseOnMoveKey(isCloseOnMoveKey: false, isForce: true);
        _isCloseOnMoveKey = isCloseOnMoveKey;
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        var hasAskedAgain = actionWhenBackBtn is null ? question.Refuse() : question.Answer(actionWhenBackBtn);
        isPopStack = !hasAskedAgain;
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        isCallShowForNextUIWhenProcessBackBtn = false;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case BtnOkKey or BtnOk_OkCancel_Key:
                Answer(_okResultType);
                break;
            case BtnCancel_OkCancel_Key or "btn_close":
                EffectManager.PlayEffect(UIName.sound_cancel);
                Answer(ePopupResult.Cancel);
                break;
            case BtnCornerKey:
                OnBtnClose();
                break;
            case BtnGuideUIEventKey:
                WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType);
                break;
        }
    }

    void IEachFrame.EachFrame()
    {
        var isCountingDown = isMatch;
        if (!isCountingDown)
            return;
        currTime += Clock.Delta;
        if (currTime > limitTime)
        {
            isMatch = false;
            Answer(_timerResultType);
            return;
        }
        var left = MathF.Ceiling(limitTime - currTime);
        // Skips the update until the next whole second, because the message shows no fractions.
        if (left == passTime)
            return;
        passTime = left;
        var showsDungeonCountdown = changMsg;
        if (_timerMsgFormat.Length > 0)
            SetMsgLabel(_timerMsgFormat.Replace("{0}", left.ToString("#", CultureInfo.InvariantCulture), StringComparison.Ordinal));
        else if (showsDungeonCountdown)
            SetMsgLabel(Localization.Format("UIInstantDungeonEnterConfirm", left.ToString("0", CultureInfo.InvariantCulture)));
    }

    void OnPlayerMoveKey() => OnBtnClose();

    void Answer(ePopupResult result)
    {
        var hasAskedAgain = question.Answer(() => OnResult?.Invoke(result, obj));
        if (hasAskedAgain)
            // Ignores clicks for a moment, so that a double click does not also answer the next question.
            UIEvents.BlockInput(Object);
        else
            OnBtnClose();
    }

    void Fill(string? title, string? msg, ePopupType type, ResultDelegate? resultCallBack, string labelOk, string labelCancel,
        int seconds, object? callerObject, long goldPrice, bool showsDungeonCountdown, string timerMsgFormat)
    {
        // Hides the box first. This answers its open question, usually with Cancel, and lets Show put the box in front.
        Hide();
        Show();
        Reset();
        _timerMsgFormat = timerMsgFormat;
        SetTexts(title, msg, topMsg: null, botMsg: null);
        SetPopupType(type);
        if (labelOk.Length > 0 && labelCancel.Length > 0)
            SetOkCancelLabel(Localization.Get(labelOk), Localization.Get(labelCancel));
        SetQuestion(resultCallBack, callerObject, goldPrice, showsDungeonCountdown, seconds);
        CancelWhenClosed();
    }

    /// <summary>Stops the previous message's countdown, which would otherwise answer the next message. Also restores the default answers.</summary>
    void Reset()
    {
        // Stops the countdown, which runs while isMatch is true.
        isMatch = false;
        passTime = 0;
        currTime = 0;
        _timerMsgFormat = "";
        _timerResultType = ePopupResult.Cancel;
        _okResultType = ePopupResult.Ok;
    }

    void SetTexts(string? title, string? msg, string? topMsg, string? botMsg)
    {
        SetTitleLabel(title);
        SetVisible("la_msg", true);
        SetMsgLabel(msg);
        SetLine(TopMsgUIKey, topMsg);
        SetBottomLine(botMsg);
    }

    void SetLine(string key, string? text)
    {
        SetVisible(key, !string.IsNullOrEmpty(text));
        SetLabel(key, text);
    }

    void SetQuestion(ResultDelegate? resultCallBack, object? callerObject, long goldPrice, bool showsDungeonCountdown, int seconds)
    {
        OnResult = resultCallBack;
        obj = callerObject;
        gold = goldPrice;
        cash = 0;
        changMsg = showsDungeonCountdown;
        if (seconds > 0)
            StartTimer(seconds);
        SetGold();
    }

    /// <summary>Makes the box answer Cancel if it closes unanswered. Callers must set up the box first.</summary>
    void CancelWhenClosed()
    {
        var asker = OnResult;
        // Registers the question. This also answers the previous one, whose callback may change the box.
        question.Ask(ifUnanswered: () => asker?.Invoke(ePopupResult.Cancel, obj: null));
    }

    void ShowPrice(string widgetKey, string labelKey, long amount, float x)
    {
        SetVisible(widgetKey, amount > 0);
        if (amount <= 0)
            return;
        SetLabel(labelKey, StringHelperUI.ToStringCurrency(amount));
        var widget = GetUIEventObject<Transform>(widgetKey);
        if (widget != null)
            widget.LocalPosition = widget.LocalPosition with { X = x };
    }
}
