/*
 * Shows the time left in the current raid phase on a HUD button, and hides itself when no raid is
 * under way. WorldRaidManager opens it at every change of phase, and Refresh restarts the
 * countdown. A click offers to leave when the player is inside the raid, and otherwise opens
 * PopupWorldbossRotation.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>HUD button with a countdown for the phases of the world raid.</summary>
public class WidgetHudWorldRaid : WidgetHudContentsBtn
{
    const double WarningMinutes = 5;

    Coroutine? _coUpdateRemainTime;

    static WorldRaidTimeInfo Raid => WorldRaidManager.instance.TimeInfo;

    public static bool CheckOpenWindow() => ZonePlayer.OwnCharacter != null;

    public void StartRemainTime()
    {
        // Ends the previous countdown, so only one coroutine updates the labels.
        StopRemainTime();
        if (Raid.IsUnderWay)
            _coUpdateRemainTime = StartCoroutine(CoUpdateRemainTime());
        else
            Hide();
    }

    public void StopRemainTime() => HudUtil.Stop(ref _coUpdateRemainTime);

    public override void Refresh()
    {
        // Starts no coroutine while the widget is inactive or hidden.
        if (Object.ActiveInHierarchy && IsShow)
            StartRemainTime();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_worldboss")
            return;
        if (SceneLoader.Instance.IsWorldRaidDungeun())
            // Sends GuildRaid, because eZoneChangeType has no value for the world raid.
            PopUpMessageBox.ShowWorldRaidExit(ConfirmDialog.WhenOk(() => ZoneUtil.SendZoneLeave(eZoneChangeType.GuildRaid)));
        else if (CheckOpenWindow())
            UIManager.Open<PopupWorldbossRotation>();
    }

    IEnumerator CoUpdateRemainTime()
    {
        while (Raid.GetRemainWorldRaidTime() is { Ticks: > 0 } left)
        {
            // Marks the last minutes of the ready phase only: 4:59 left turns the text red and
            // shows the effect, exactly 5:00 does not.
            var isLate = Raid.IsReady && left.TotalMinutes < WarningMinutes;
            SetVisible("lbl_time", true);
            SetLabelColor("lbl_time", left.GetTimeString(), isLate ? new Color(1, 0.3f, 0.25f) : Color.White);
            SetVisible("obj_timeeffect", isLate);
            SetLabelFromLocalize("lbl_remaintitle", Raid.IsReady ? "UI_WorldBossRaid_HUDicon_3" : "UI_WorldBossRaid_HUDicon_2");
            yield return Waiters.Seconds(1);
        }
        // Reached when the time runs out; the button itself stays visible until a later refresh
        // finds no raid under way.
        SetVisible("lbl_time", false);
        SetVisible("obj_timeeffect", false);
    }
}
