using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>An invitation to a party while a talk, a window or a question lies over its card on the HUD, or a flight hides it.</summary>
public class PopupPartyAlarm : PopupRequest, IEachFrame
{
    clInviter? _inviter;

    /// <summary>Over a cut line nobody can answer, and it would only stand in the way of the question for a new one.</summary>
    static bool IsCardHidden => NetworkManager.Instance.IsConnected && !UIManager.Instance.isOnTutorial
        && (UIManager.Instance is { IsHudHidden: true, IsHiddenForScene: false } || !UIManager.Instance.IsGameInFront);

    /// <returns>false where the card is to be seen</returns>
    public static bool ShowIfCardIsHidden(clInviter inviter)
    {
        if (!IsCardHidden || UIManager.Open<PopupPartyAlarm>() is not { } popup)
            return false;
        popup._inviter = inviter;
        UIManager.Instance.PushStackFront(popup.ID);
        popup.MarkUnasked(UIUtil.SecondsToNotice);
        popup.Refresh();
        return true;
    }

    public override void Refresh()
    {
        if (_inviter is not { } inviter)
            return;
        SetLabel("lbl_text", Localization.Format("Party_InvitedBy", PartyLook.Name(inviter.inviterDisplayName, inviter.inviterName)));
        SetLabel("lbl_level", Localization.Format("UILevelCount", inviter.level));
        SetLabel("lbl_rule", PartyManager.GetDistRuleString(inviter.distRule) is { Length: > 0 } rule ? Localization.Get(rule) : "");
    }

    /// <summary>Over the open world the card takes over.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        isPopStack = false;
        if (UIManager.Instance.IsHudHidden)
            Answer(false);
        else
            Close();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_accept" or "btn_refuse"))
            Answer(key == "btn_accept");
    }

    /// <summary>Another window that opens has hidden it, and the HUD's card as well: it asks again.</summary>
    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || _inviter is not { } inviter)
            return;
        UIManager.Instance.delayActionProcess.AddTickDelayAction(1, () =>
        {
            if (ContentsManager.IsInstall && PartyManager.Instance.inviterInfo == inviter)
                PartyManager.AskWhereSeen(inviter);
        });
    }

    protected override void OnInit() => (IsPlayOpenSound, NeedsClick) = (false, true);

    /// <summary>It goes with the invitation, whoever ends that.</summary>
    void IEachFrame.EachFrame()
    {
        if (_inviter is null || !IsShow)
            return;
        var left = PartyManager.SecondsUntil(_inviter.limitTime);
        if (left > 0 && PartyManager.Instance.inviterInfo == _inviter)
        {
            SetLabel("lbl_remainTime", Math.Ceiling(left).ToString(CultureInfo.InvariantCulture));
            return;
        }
        _inviter = null;
        Close();
    }

    void Answer(bool accept)
    {
        if (UIManager.Find<WidgetHudQuest>() is { } hud)
            hud.AnswerInvitation(accept);
        Close();
    }

    /// <summary>An accepted invitation waits for the server's word.</summary>
    void Close()
    {
        var inviter = _inviter;
        _inviter = null;
        UIManager.Instance.DeleteUI(ID);
        if (inviter is not null && PartyManager.Instance.inviterInfo == inviter)
            PartyManager.ShowInvitationCard();
    }
}
