using Engine;

namespace VYRClient;

/// <summary>Another guild's wish for an alliance. It is answered exactly once: by a button, the back key, the time or whatever would cover it.</summary>
public class PopupAllianceRequest : UIPopup3
{
    static readonly TimeSpan LimitTAcceptTime = TimeSpan.FromSeconds(20);

    readonly UIManager.Cooltime _btnCooltime = new();
    long _fromGuildID;
    string? _fromGuildName;
    TimeSpan _currentRemainTime;
    bool isAsking;

    static UIManager UI => UIManager.Instance;

    public static bool IsAutoRejectOtherUIState() =>
        (ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsDead())
        || UI.isTalkingNPC
        || UI.IsShow(UIName.POPUP_TOPBAR) || UI.IsShow(UIName.POPUP_HUD_QUEST_NEW) || UI.IsShow(UIName.POPUP_HUD_QUEST_COMPLETE)
        || UI.IsShowAboutTradeUIs()
        || UI.IsShow(UIName.POPUP_DUNGEON_ENTER)
        || UI.isOnTutorial;

    public void Set(long guildID, string? guildName, string? guildMasterName, int guildLevel)
    {
        _btnCooltime.ResetCooltime();
        NeedsClick = true;
        MarkUnasked(UIUtil.SecondsToNotice);
        (_fromGuildID, _fromGuildName, _currentRemainTime, isAsking) = (guildID, guildName, LimitTAcceptTime, true);
        SetLabel("guildInfoLabel", $"[Lv. {guildLevel}] {guildName}");
        SetLabel("messageLabel", Localization.Format("UI_Guild_Relation_Alliance_popup_info", guildMasterName));
        StartRoutine(CoroutineUtil.CheckRoutine(IsTimeUp, 1, OnBtnReject));
    }

    public void OnBtnReject()
    {
        if (!isAsking)
            return;
        Close();
        Toast.Say("UI_Guild_Relation_Alliance_we_faile_message");
        ZonePacketHandler.SendGuildCommandAllianceAsk(_fromGuildID, _fromGuildName, false);
    }

    public void Close()
    {
        isAsking = false;
        UI.DeleteUI(ID);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UI.AddUIBaseEventObserver(EventType.Show, this);
    }

    /// <summary>A window that opens may hide all popups before anyone is told of it. That is a refusal too.</summary>
    public override void OnDisableUI()
    {
        if (!UIManager.IsInstall)
            return;
        UI.RemoveUIBaseEventObserver(this);
        UI.delayActionProcess.AddTickDelayAction(1, () =>
        {
            if (this != null && !IsShow)
                OnBtnReject();
        });
    }

    public override void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg)
    {
        if (otherUI.vyrUIType is UIType.Window or UIType.Lock || IsAutoRejectOtherUIState())
            OnBtnReject();
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        base.OnStackBackBtn(ref isPopStack);
        OnBtnReject();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || !isAsking)
            return;
        if (key == "btnReject" && _btnCooltime.TryStart())
        {
            OnBtnReject();
        }
        else if (key == "btnAccept" && _btnCooltime.TryStart())
        {
            ZonePacketHandler.SendGuildCommandAllianceAsk(_fromGuildID, _fromGuildName, true);
            Close();
        }
    }

    bool IsTimeUp()
    {
        SetLabel("acceptLimitTimeLabel", $"({_currentRemainTime.TotalSeconds:#0})");
        if (_currentRemainTime <= TimeSpan.Zero)
            return true;
        _currentRemainTime -= TimeSpan.FromSeconds(1);
        return false;
    }
}
