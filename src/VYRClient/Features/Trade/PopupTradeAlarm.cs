using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A trade request, shown to both players until it is answered or cancelled.</summary>
public class PopupTradeAlarm : UIPopup3, IEachFrame
{
    const int AnswerSeconds = 20;

    Coroutine? coCheckCanTrade;

    /// <summary>Whether the last press began on another widget.</summary>
    bool _isOtherWidgetPressed;

    public override bool LeavesGameInFront => true;
    public bool IsRequester { get; private set; }

    /// <summary>Closes the popup without an answer, because the server has ended the request.</summary>
    public static void End()
    {
        if (UIManager.Find<PopupTradeAlarm>() is not { } popup)
            return;
        // Ends the question silently. Otherwise, Hide would cancel or decline the trade.
        popup.question.Answer(static () => { });
        popup.Hide();
    }

    public void SetTradeAlarm(bool isRequest, string partner)
    {
        IsRequester = isRequest;
        IgnoreStrayClicks();
        _isOtherWidgetPressed = false;
        SetVisible("obj_request", isRequest);
        SetVisible("obj_requestReceived", !isRequest);
        SetLabel(isRequest ? "lbl_receiverName" : "lbl_requesterName", partner);
        coCheckCanTrade?.Stop();
        coCheckCanTrade = StartCoroutine(CoCheckCanTrade());
        // Ends an earlier question silently, because a reply could cancel the new request.
        question.Answer(static () => { });
        var partnerId = PopupTrade.YourCharGuId;
        // Cancels or declines the request when the popup closes, unless the player has accepted.
        question.Ask(ifUnanswered: () =>
        {
            if (isRequest)
                PopupTrade.SendCancel();
            else
                ZonePacketHandler.SendItemTradeAck(partner, partnerId, isAccept: false);
        });
    }

    /// <summary>Closes the popup, which cancels or declines the trade request.</summary>
    public void OnBtnBg() => UIManager.Instance.DeleteUI(ID);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_accept": Accept(); break;
            case "btn_refuse" or "btn_cancel": OnBtnBg(); break; // closing the popup cancels or declines the request
        }
    }

    protected override void OnInit() => IsPlayOpenSound = false;

    /// <summary>Cancels or declines the trade request when the player clicks another widget.</summary>
    void IEachFrame.EachFrame()
    {
        if (UIEvents.IsInputBlocked(Object))
            return;
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began)
                _isOtherWidgetPressed = !UIEvents.IsStrayDoubleClick(touch.Position) && IsOtherWidgetAt(touch.Position);
            // Waits for the release, so that the click reaches the other widget: the answer blocks all clicks until the server replies.
            if (touch.Phase != TouchPhase.Ended || !_isOtherWidgetPressed)
                continue;
            OnBtnBg();
            Toast.Say("UI_Trade_RequestTradeFail2");
            return;
        }
    }

    bool IsOtherWidgetAt(Vector2 pixel)
    {
        var hit = UIEvents.HitAt(pixel);
        return hit != null && !hit.Transform.IsUnder(Transform);
    }

    void Accept()
    {
        question.Answer(static () => ZonePacketHandler.SendItemTradeAck(PopupTrade.YourName, PopupTrade.YourCharGuId, isAccept: true));
        UIManager.Instance.DeleteUI(ID);
    }

    /// <summary>Cancels the request after the countdown, or when a trade becomes impossible.</summary>
    IEnumerator CoCheckCanTrade()
    {
        for (var showTime = AnswerSeconds; showTime >= 0; showTime--)
        {
            SetLabel("lbl_remainTime", $"({showTime})");
            SetLabel("lbl_remainTime2", $"({showTime})");
            var isCanTrade = PopupTrade.IsCanTrade(PopupTrade.YourName, out _);
            yield return Waiters.Seconds(1);
            if (!isCanTrade)
                break;
        }
        question.Answer(static () => PopupTrade.SendCancel(eItemTradeCancleType.TimeOut));
    }
}
