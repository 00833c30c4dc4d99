/*
 * Opens through ShowUI, which passes the fountain's type, event and end time to SetData. SetData
 * chooses the icon, finds the buff's text and starts a coroutine that rewrites the remaining time
 * until it reaches zero. The popup stays open at zero; a click on its background or a call to
 * HideUI or ReleaseUI hides it.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the buff that a fountain has given to all players, and its remaining time.</summary>
public class PopupHudFountain : UIPopup3
{
    Coroutine? coRemainTime;

    public static PopupHudFountain? ShowUI(eFountainType fountainType, int eventID, DateTime endTime)
    {
        var popup = UIManager.Open<PopupHudFountain>();
        // Open can return null; the caller then receives null and nothing is filled in.
        if (popup != null)
            popup.SetData(fountainType, eventID, endTime);
        return popup;
    }

    /// <param name="eventData">not used</param>
    [PublicAPI] public static void HideUI(ServerEventData? eventData) => UIManager.Hide<PopupHudFountain>();

    [PublicAPI] public void ReleaseUI() => Hide();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Hide<PopupHudRena>();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_bg")
            Hide();
    }

    void SetData(eFountainType fountainType, int eventID, DateTime endTime)
    {
        SetVisible("spr_icon_gold", fountainType == eFountainType.Gold);
        SetVisible("spr_icon_dia", fountainType == eFountainType.Cash);
        // Goes from the event to its effect: the event row's actionValue serves as the status
        // effect's id. The label is set only if both rows exist.
        if (DataManager.Instance.GetServerEventData(eventID) is { } row && DataManager.Instance.GetStatusEffect(row.actionValue) is { } effect)
            SetLabel("lbl_buffname", Localization.Get(effect.effectOptionDesc));
        // ShowUI can run again while the popup is open, and the old countdown would then keep
        // writing its own end time to the label.
        HudUtil.Stop(ref coRemainTime);
        coRemainTime = StartCoroutine(CoRemainTime(endTime));
    }

    IEnumerator CoRemainTime(DateTime endTime)
    {
        while (true)
        {
            var left = GameManager.Instance.GetRemainClientTimeSpan(endTime);
            SetLabel("lbl_buffendtime", TimeText.Clock(left));
            // Checked after the label is set, so the final zero is displayed before the loop ends.
            if (left == TimeSpan.Zero)
                yield break;
            // Updates twice per second, so that a change of the displayed second appears without
            // much delay.
            yield return Waiters.Seconds(0.5f);
        }
    }
}
