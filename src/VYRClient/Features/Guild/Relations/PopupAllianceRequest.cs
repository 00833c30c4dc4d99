/*
 * Asks the player to accept or refuse another guild's request for an alliance. Set stores the
 * guild, starts the countdown and registers the refusal that is sent if no answer is given. The
 * reject button, the end of the countdown and other UI that gets in the way all just close the
 * popup, which triggers that refusal. Only the accept button records an answer first.
 */
using Engine;

namespace VYRClient;

/// <summary>Another guild's request for an alliance. Closing the popup without accepting sends a refusal.</summary>
public class PopupAllianceRequest : UIPopup3
{
    static readonly TimeSpan LimitTAcceptTime = TimeSpan.FromSeconds(20);

    readonly UIManager.Cooltime _btnCooltime = new();
    long _fromGuildID;
    string? _fromGuildName;
    TimeSpan _currentRemainTime;

    public override bool LeavesGameInFront => true;

    static UIManager UI => UIManager.Instance;

    /// <summary>
    /// Also read by GuildManager before it opens the popup, so the same states prevent a request
    /// and end one on show.
    /// </summary>
    public static bool IsAutoRejectOtherUIState() =>
        (ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsDead())
        || UI.isTalkingNPC
        || UIManager.IsShown<PopupTopbar>() || UIManager.IsShown<PopupHudQuestNew>() || UIManager.IsShown<PopupHudQuestComplete>()
        || UI.IsShowAboutTradeUIs()
        || UIManager.IsShown<PopupDungeonEnter>()
        || UI.isOnTutorial;

    public void Set(long guildID, string? guildName, string? guildMasterName, int guildLevel)
    {
        _btnCooltime.ResetCooltime();
        IgnoreStrayClicks();
        _fromGuildID = guildID;
        _fromGuildName = guildName;
        _currentRemainTime = LimitTAcceptTime;
        SetLabel("guildInfoLabel", $"[Lv. {guildLevel}] {guildName}");
        SetLabel("messageLabel", Localization.Format("UI_Guild_Relation_Alliance_popup_info", guildMasterName));
        // Checks once per second, and closes the popup when CountDown returns true.
        StartCoroutine(CoroutineUtil.CheckRoutine(CountDown, checkTermSeconds: 1, OnBtnReject));
        // Rejects the request if the popup closes without a click on the accept button.
        question.Ask(ifUnanswered: () =>
        {
            Toast.Say("UI_Guild_Relation_Alliance_we_faile_message");
            ZonePacketHandler.SendGuildCommandAllianceAsk(guildID, guildName, isAccept: false);
        });
    }

    /// <summary>
    /// Sends nothing itself. The refusal comes from the callback given to question.Ask.
    /// </summary>
    public void OnBtnReject() => UI.DeleteUI(ID);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UI.AddUIBaseEventObserver(EventType.Show, this);
    }

    public override void OnDisableUI()
    {
        if (UIManager.IsInstall)
            UI.RemoveUIBaseEventObserver(this);
    }

    public override void OnNotifyUIBaseEvent(UIBase otherUI, EventType type, int arg)
    {
        // Runs when other UI is shown. A window or lock screen, or a state in which the player is
        // busy, ends the request.
        if (otherUI.vyrUIType is (UIType.Window or UIType.Lock) || IsAutoRejectOtherUIState())
            OnBtnReject();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btnReject" && _btnCooltime.TryStart())
        {
            OnBtnReject();
        }
        else if (key == "btnAccept" && _btnCooltime.TryStart())
        {
            // The answer must come before the popup is deleted, otherwise closing it would count
            // as a refusal.
            question.Answer(() => ZonePacketHandler.SendGuildCommandAllianceAsk(_fromGuildID, _fromGuildName, isAccept: true));
            UI.DeleteUI(ID);
        }
    }

    /// <returns>true if the time to answer is over</returns>
    bool CountDown()
    {
        // The first call shows 20 and leaves 19. The 21st shows 0 and returns true, so the player
        // sees the zero before the popup closes.
        SetLabel("acceptLimitTimeLabel", $"({_currentRemainTime.TotalSeconds:#0})");
        if (_currentRemainTime <= TimeSpan.Zero)
            return true;
        _currentRemainTime -= TimeSpan.FromSeconds(1);
        return false;
    }
}
