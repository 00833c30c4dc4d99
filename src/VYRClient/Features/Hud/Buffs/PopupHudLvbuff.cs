/*
 * Fills the popup from two sources: WebEventManager supplies the level range and the grade for the
 * event type, and the caller supplies the rewards. ShowUI opens the popup and then fills it
 * through SetData once, so later changes to the event or the list appear only after another call.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the buff that an event gives to players within a range of levels.</summary>
public class PopupHudLvbuff : UIPopup3
{
    public static PopupHudLvbuff? ShowUI(eEventType eventType, List<NotifyServerEventReward> rewards)
    {
        var popup = UIManager.Open<PopupHudLvbuff>();
        // Returns null to the caller if the popup could not be opened, without reading the event's
        // data.
        if (popup != null)
            popup.SetData(eventType, rewards);
        return popup;
    }

    [PublicAPI] public void ReleaseUI() => Hide();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Hides the other event popups as this one appears, so that they are not displayed
        // together.
        UIManager.Hide<PopupHudRena>();
        UIManager.Hide<PopupHudFountain>();
        UIManager.Hide<PopupEventHottime>();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_bg" or "btn_colse"))
            Hide();
    }

    void SetData(eEventType eventType, List<NotifyServerEventReward> rewards)
    {
        WebEventManager.instance.GetZoneLevelBuffLevelInfo(eventType, out var from, out var to, out var grade);
        SetLabel("lbl_BuffGrade", Localization.Format("HudLevelbuffstage", grade));
        SetLabel("lbl_TargetLevel", Localization.Format("HudLevelbufflever", from, to));
        // Lists the level buff's rewards. They are stats, so eventRewardType is an eStat.
        SetLabel("lbl_BuffDescription", string.Join('\n', rewards.Select(reward =>
            Localization.Format("HudLevelbuffpercent", CharacterUtil.GetStatName((eStat)reward.eventRewardType), reward.eventRewardValue))));
    }
}
