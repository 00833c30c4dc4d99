using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// The box that asks the player. Most shows share one box: showing it again replaces what it says and whom it answers.
/// </summary>
public partial class PopUpMessageBox : UIPopup3, IEachFrame
{
    public enum ePopupType { Ok, OkCancel }

    public enum ePopupResult { Ok, Cancel }

    public delegate void ResultDelegate(ePopupResult result, object? obj);

    const string BtnOkKey = "btn_ok", BtnOk_OkCancel_Key = "btn_ok2", BtnCancel_OkCancel_Key = "btn_cancel2", BtnCornerKey = "bt_close";
    const string TopMsgUIKey = "la_topmsg", BottomMsgUIKey = "la_botmsg", BtnGuideUIEventKey = "btn_guide";
    const float PriceOffset = 120;

    /// <summary>Boxes that the general show must not take over.</summary>
    static readonly HashSet<int> _ignoreUIDListForGeneralShow = [];

    public ResultDelegate? OnResult;

    /// <summary>The caller's object, handed back with the answer of a button.</summary>
    public object? obj;
    public long gold, cash;

    /// <summary>The message while the time runs down; {0} is the seconds left.</summary>
    public string _timerMsgFormat = "";

    /// <summary>The answer when the time is up, and that of the ok buttons.</summary>
    public ePopupResult _timerResultType = ePopupResult.Cancel, _okResultType = ePopupResult.Ok;

    /// <summary>Runs once the box is gone.</summary>
    public Action? _onDelete;

    /// <summary>The page that the guide button opens; none hides the button.</summary>
    public eWebGuideType _webGuideType;

    ePopupType popupType;
    bool changMsg, isMatch, _isCloseOnMoveKey;
    float limitTime, currTime, passTime;

    /// <summary>What the back key answers; by itself it is a "no".</summary>
    public event Action? actionWhenBackBtn;

    /// <param name="labelOk">the key of the button's text, like labelCancel</param>
    /// <param name="limitTime">seconds until the box answers by itself; 0 for no limit</param>
    /// <returns>the box, or none when there is no UI to show it in</returns>
    public static PopUpMessageBox? Show(string? title, string? msg, ePopupType popupType, ResultDelegate? resultCallBack = null,
        string labelOk = "UIConfirm", string labelCancel = "UICancel", int limitTime = 0, object? obj = null, long gold = 0,
        bool changMsg = false, string timerMsgFormat = "")
    {
        var box = UIManager.Instance.ShowUI<PopUpMessageBox>(UIName.POPUP_MESSAGE_BOX, _ignoreUIDListForGeneralShow);
        if (box != null)
            box.Fill(title, msg, popupType, resultCallBack, labelOk, labelCancel, limitTime, obj, gold, changMsg, timerMsgFormat);
        return box;
    }

    /// <summary>The same in a box of its own.</summary>
    public static PopUpMessageBox? ShowByCreate(string? title, string? msg, ePopupType popupType, ResultDelegate? resultCallBack = null,
        string labelOk = "UIConfirm", string labelCancel = "UICancel", int limitTime = 0, object? obj = null, long gold = 0,
        bool changMsg = false, string timerMsgFormat = "")
    {
        var box = UIManager.Instance.CreateUI<PopUpMessageBox>();
        if (box != null)
            box.Fill(title, msg, popupType, resultCallBack, labelOk, labelCancel, limitTime, obj, gold, changMsg, timerMsgFormat);
        return box;
    }

    /// <summary>With a line above and one below the message. The labels are texts here, not keys.</summary>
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
        box.SetQuestion(resultCallBack, obj, gold, changMsg, limitTime);
        box.AskAnew();
        return box;
    }

    public static void ErrorShow(string? msg, string? title = "Error Message") => Show(title, msg, ePopupType.Ok);

    /// <summary>A bar without a word would look broken.</summary>
    public void SetTitleLabel(string? title) => SetLabel("la_title", string.IsNullOrEmpty(title) ? Localization.Get("UIConfirm") : title);
    public void SetMsgLabel(string? msg) => SetLabel("la_msg", msg);
    public void SetBottomLine(string? text) => SetLine(BottomMsgUIKey, text);

    public void SetPopupType(ePopupType type)
    {
        popupType = type;
        OkCancelRow.Show(this, type == ePopupType.OkCancel);
    }

    /// <summary>Texts, not keys.</summary>
    public void SetOkCancelLabel(string? labelOk, string? labelCancel) =>
        OkCancelRow.SetLabels(this, popupType != ePopupType.Ok, labelOk, labelCancel);

    /// <summary>Shows the prices that there are, side by side or in the middle.</summary>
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

    /// <summary>For a box without whose answer the game cannot go on: it has no corner button, and the back key agrees.</summary>
    public void InsistOnAnswer()
    {
        question.RequireAnswer();
        IgnoreStrayClicks();
        SetActionWhenBackBtn(() => OnResult?.Invoke(ePopupResult.Ok, null));
        SetVisible(BtnCornerKey, false);
    }

    public bool IsInsisting => question.IsInsisting;

    public void SetWebGuideTypeAndUpdateUI(eWebGuideType type)
    {
        _webGuideType = type;
        RefreshWebGuideBtnVisible();
    }

    public void RefreshWebGuideBtnVisible() => SetVisible(BtnGuideUIEventKey, _webGuideType != eWebGuideType.None);

    /// <summary>Has the box go away when the player walks on.</summary>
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
        var mustClose = question.Refuse();
        if (mustClose)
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
        var isCloseOnMoveKey = _isCloseOnMoveKey;
        SetCloseOnMoveKey(isCloseOnMoveKey: false, isForce: true);
        _isCloseOnMoveKey = isCloseOnMoveKey;
    }

    public override void OnStackBackBtn(ref bool isPopStack) =>
        isPopStack = actionWhenBackBtn is null ? question.Refuse() : question.Answer(actionWhenBackBtn);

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
        if (!isMatch)
            return;
        currTime += Clock.Delta;
        if (currTime > limitTime)
        {
            isMatch = false;
            Answer(_timerResultType);
            return;
        }
        var left = MathF.Ceiling(limitTime - currTime);
        if (left == passTime)
            return;
        passTime = left;
        if (_timerMsgFormat.Length > 0)
            SetMsgLabel(_timerMsgFormat.Replace("{0}", left.ToString("#", CultureInfo.InvariantCulture), StringComparison.Ordinal));
        else if (changMsg)
            SetMsgLabel(Localization.Format("UIInstantDungeonEnterConfirm", left.ToString("0", CultureInfo.InvariantCulture)));
    }

    void OnPlayerMoveKey() => OnBtnClose();

    void Answer(ePopupResult result)
    {
        var mustClose = question.Answer(() => OnResult?.Invoke(result, obj));
        if (mustClose)
            OnBtnClose();
        else
            // The rest of a double click is no answer to the next question.
            UIEvents.BlockInput(Object);
    }

    void Fill(string? title, string? msg, ePopupType type, ResultDelegate? resultCallBack, string labelOk, string labelCancel,
        int seconds, object? callerObject, long goldPrice, bool changesMsg, string timerMsgFormat)
    {
        // Shown anew, the box lies over whatever came since.
        Hide();
        Show();
        Reset();
        _timerMsgFormat = timerMsgFormat;
        SetTexts(title, msg, topMsg: null, botMsg: null);
        SetPopupType(type);
        if (labelOk.Length > 0 && labelCancel.Length > 0)
            SetOkCancelLabel(Localization.Get(labelOk), Localization.Get(labelCancel));
        SetQuestion(resultCallBack, callerObject, goldPrice, changesMsg, seconds);
        AskAnew();
    }

    /// <summary>Forgets what the last show has set: its countdown above all, which must not answer the next question.</summary>
    void Reset()
    {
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

    void SetQuestion(ResultDelegate? resultCallBack, object? callerObject, long goldPrice, bool changesMsg, int seconds)
    {
        OnResult = resultCallBack;
        obj = callerObject;
        gold = goldPrice;
        cash = 0;
        changMsg = changesMsg;
        if (seconds > 0)
            StartTimer(seconds);
        SetGold();
    }

    void AskAnew()
    {
        var asker = OnResult;
        question.Ask(() => asker?.Invoke(ePopupResult.Cancel, null));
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
