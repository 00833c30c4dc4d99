using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A request to trade, on both sides, until it is answered or its time is up.</summary>
public class PopupTradeAlarm : PopupRequest, IEachFrame
{
    const int AnswerSeconds = 20;

    Routine? coCheckCanTrade;

    public bool IsRequester { get; private set; }
    public override bool OnlyWaits => IsRequester;

    /// <summary>The server has ended it: there is nothing left to answer.</summary>
    public static void End()
    {
        if (UIManager.Find<PopupTradeAlarm>() is not { } popup)
            return;
        popup.question.Answer(static () => { });
        popup.Hide();
    }

    public void SetTradeAlarm(bool isRequest, string partner)
    {
        IsRequester = isRequest;
        if (isRequest)
        {
            UIUtil.IgnoreRowOfClicks(Object);
        }
        else
        {
            UIManager.Instance.PushStackFront(ID);
            MarkUnasked();
        }
        SetVisible("obj_request", isRequest);
        SetVisible("obj_requestReceived", !isRequest);
        SetLabel(isRequest ? "lbl_receiverName" : "lbl_requesterName", partner);
        coCheckCanTrade?.Stop();
        coCheckCanTrade = StartRoutine(CoCheckCanTrade());
        // There is one trade at a time: what was asked before is over.
        question.Answer(static () => { });
        var partnerId = PopupTrade.YourCharGuId;
        question.Ask(() =>
        {
            if (isRequest)
                PopupTrade.SendCancel(eItemTradeCancleType.Agree);
            else
                ZonePacketHandler.RefuseTrade(partner, partnerId);
        });
    }

    /// <summary>Takes the own request back, or refuses the other's, as whatever else takes it away does.</summary>
    public void OnBtnBg()
    {
        // Whoever says no himself is not told that he was busy.
        if (!IsRequester)
            question.Answer(static () => ZonePacketHandler.SendItemTradeAck(PopupTrade.YourName, PopupTrade.YourCharGuId, isAccept: false));
        UIManager.Instance.DeleteUI(ID);
    }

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
            case "btn_accept": Accept(); break;
            case "btn_refuse" or "btn_cancel": OnBtnBg(); break;
        }
    }

    protected override void OnInit() => (IsPlayOpenSound, NeedsClick) = (false, true);

    void IEachFrame.EachFrame()
    {
        // Whoever has asked and turns to a question since would lose it to the trade. A full window ends the request just so.
        if (IsRequester && UIManager.GetUI(UIManager.Instance.FrontTakingKeys()) is UIPopup { IsAsking: true, IsUnasked: false } asked && PopupTrade.TakesAway(asked))
        {
            UIManager.Instance.DeleteUI(ID);
            return;
        }
        // Nor is a press beside it an answer so soon, such as the second of a double click that has asked.
        if (UIEvents.IsDeaf(Object))
            return;
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            if (Input.Touches[i] is not { Phase: TouchPhase.Began } touch || UIEvents.IsEcho(touch.Position) || UIEvents.HitAt(touch.Position) is not { } hit || hit == Object
                || hit.Transform.IsUnder(Transform) || LeavesItOpen(hit))
                continue;
            OnBtnBg();
            Toast.Say("UI_Trade_RequestTradeFail2");
            return;
        }
    }

    /// <summary>Whoever answers another question first, or asks back in the chat, has not refused this. Nor can he answer it under a scene.</summary>
    bool LeavesItOpen(SceneObject hit) => UIManager.Instance.IsInScene || hit.GetInParents<UIPopup>() is { } popup && (popup.IsUnasked || popup == Beside)
        || hit.GetInParents<WidgetHudChatExpand>() != null || hit.GetInParents<PopupCommunity>() != null || WidgetActionBtnBottom.OpensChat(hit)
        || UIManager.Find<WidgetHudQuest>() is { } hud && hud.IsOnInvitation(hit);

    void Accept()
    {
        question.Answer(static () => ZonePacketHandler.SendItemTradeAck(PopupTrade.YourName, PopupTrade.YourCharGuId, isAccept: true));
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
        // Who has been asked did not want to trade himself: the reason alone would say nothing to him.
        if (reason.Length > 0 && !IsRequester)
            reason = $"{Localization.Format("UI_Trade_RequestTrade2", PopupTrade.YourName)} {reason}";
        question.Answer(() => PopupTrade.CallOff(reason, eItemTradeCancleType.TimeOut));
    }
}
