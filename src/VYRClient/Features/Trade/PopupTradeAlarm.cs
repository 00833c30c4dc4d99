using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A request to trade, on both sides, until it is answered or its time is up.</summary>
public class PopupTradeAlarm : UIPopup3, IEachFrame
{
    const int AnswerSeconds = 20;

    /// <summary>From over the hero to between a window's top bar and a question.</summary>
    const float Rise = 232;

    Routine? coCheckCanTrade;

    /// <summary>What the player was being asked when it came, or has been shown since.</summary>
    UIPopup? _beside;

    public bool IsRequester { get; private set; }

    public void SetTradeAlarm(bool isRequest, string partner)
    {
        IsRequester = isRequest;
        UIUtil.IgnoreFirstClicks(Object);
        SetVisible("obj_request", isRequest);
        SetVisible("obj_requestReceived", !isRequest);
        SetLabel(isRequest ? "lbl_receiverName" : "lbl_requesterName", partner);
        coCheckCanTrade?.Stop();
        coCheckCanTrade = StartRoutine(CoCheckCanTrade());
    }

    public void Refuse() => Answer(false);

    /// <summary>Takes the own request back, or refuses the other's.</summary>
    public void OnBtnBg()
    {
        if (IsRequester)
            Cancel();
        else
            Refuse();
    }

    /// <summary>It must not hide what a question asks while that can be answered.</summary>
    public override void Show()
    {
        if (!IsShow)
        {
            var front = UIManager.Instance.FrontOpened();
            _beside = UIManager.GetUI(front) as UIPopup;
            MoveTo(front == 0 ? 0 : Rise);
        }
        base.Show();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AddUIBaseEventObserver(EventType.Show, this);
    }

    public override void OnDisableUI()
    {
        if (UIManager.IsInstall)
            UIManager.Instance.RemoveUIBaseEventObserver(this);
    }

    /// <summary>Nor may a question that comes later lie on this one.</summary>
    public override void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg)
    {
        if (otherUI == this || otherUI is not UIPopup { IsNews: false } popup)
            return;
        // A result opens by itself, the bag and its like by a press of the player's.
        if (popup is not UIPopup1)
            _beside = popup;
        if (MoveTo(Rise))
            UIUtil.IgnoreFirstClicks(Object);
    }

    /// <summary>The back key would only hide the request, and leave the partner waiting.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        isPopStack = false;
        OnBtnBg();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_accept": Answer(true); break;
            case "btn_refuse": Refuse(); break;
            case "btn_cancel": Cancel(); break;
        }
    }

    protected override void OnInit() => (IsPlayOpenSound, NeedsClick) = (false, true);

    void IEachFrame.EachFrame()
    {
        // Nor is a press beside it an answer so soon, such as the second of a double click that has asked.
        if (UIEvents.IsDeaf(Object))
            return;
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            if (Input.Touches[i] is not { Phase: TouchPhase.Began } touch || UIEvents.IsEcho(touch.Position) || UIEvents.HitAt(touch.Position) is not { } hit || hit == Object
                || hit.Transform.IsUnder(Transform) || IsAnotherRequest(hit))
                continue;
            OnBtnBg();
            Toast.Say("UI_Trade_RequestTradeFail2");
            return;
        }
    }

    /// <summary>Whoever answers another question first has not refused this.</summary>
    bool IsAnotherRequest(SceneObject hit) => hit.GetInParents<UIPopup>() is { } popup && (popup.IsUnasked || popup == _beside)
        || UIManager.Find<WidgetHudQuest>() is { } hud && hud.IsOnInvitation(hit);

    /// <returns>false if it is there already</returns>
    bool MoveTo(float height)
    {
        var box = GetUIEventObjectMust<Widget>("obj_box").Transform;
        if (box.LocalPosition.Y == height)
            return false;
        box.LocalPosition = box.LocalPosition with { Y = height };
        return true;
    }

    void Answer(bool isAccept)
    {
        ZonePacketHandler.SendItemTradeAck(PopupTrade.YourName, PopupTrade.YourCharGuId, isAccept);
        UIManager.Instance.DeleteUI(ID);
    }

    void Cancel()
    {
        PopupTrade.SendCancel(eItemTradeCancleType.Agree);
        UIManager.Instance.DeleteUI(ID);
    }

    IEnumerator CoCheckCanTrade()
    {
        var reason = "";
        for (var showTime = AnswerSeconds; showTime >= 0 && reason.Length == 0; showTime--)
        {
            SetLabel("lbl_remainTime", $"({showTime})");
            SetLabel("lbl_remainTime2", $"({showTime})");
            PopupTrade.IsCanTrade(PopupTrade.YourName, out reason);
            yield return Waiters.Seconds(1);
        }
        PopupTrade.CallOff(reason, eItemTradeCancleType.TimeOut);
    }
}
