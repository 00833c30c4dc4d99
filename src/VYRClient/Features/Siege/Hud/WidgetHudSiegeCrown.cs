/*
 * Runs the HUD countdown to a crown victory. SetData stores the remaining time in the shared
 * TimeInfo and restarts the coroutine, while UpdateData changes only the labels and leaves that
 * time alone. CoRemainTime reads the time back on each step, draws text and gauge, and hides the
 * widget when nothing is left.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the guild that holds the crown, and the time until its team wins the castle.</summary>
public class WidgetHudSiegeCrown : UIVYRWidget
{
    const double WarningAt = 300, UsualWinningSeconds = 600;
    const float StepSeconds = 0.1f;

    Coroutine? _coRemainTime;
    bool _bTimeNotified;
    int _castleId;

    static SiegeManager Sieges => SiegeManager.instance;
    static bool HasTimeLeft => Sieges.TimeInfo.GetRemainCrownTime() > TimeSpan.Zero;

    public void SetData(int castleId, double remainTimeMs)
    {
        // Rearms the warning only above 300 s, so a second call with 299.5 s left does not repeat
        // the toast.
        if (remainTimeMs > WarningAt * 1000)
            _bTimeNotified = false;
        SetLabels(castleId);
        // Must come before StartProgress, which hides the widget if the stored time is zero.
        // SetLabels must too, because the coroutine reads _castleId once, at its start.
        Sieges.TimeInfo.SetRemainCrownTime(remainTimeMs);
        StopProgress();
        StartProgress();
        Sieges.UpdateSiegeEffect();
    }

    /// <summary>Shows the new holder of the crown. The countdown continues.</summary>
    public void UpdateData(int castleId)
    {
        SetLabels(castleId);
        if (HasTimeLeft && !IsShow)
            Show();
        Sieges.UpdateSiegeEffect();
    }

    public void StartProgress()
    {
        if (!Sieges.IsSiegeTimeCurrentZone || !HasTimeLeft)
        {
            Hide();
            return;
        }
        if (!IsShow)
            Show();
        // OnEnableUI also calls this method, so a countdown may already be running; two would draw
        // the same labels.
        StopProgress();
        _coRemainTime = StartCoroutine(CoRemainTime());
    }

    public void StopProgress()
    {
        StopCoroutine(_coRemainTime);
        _coRemainTime = null;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        StartProgress();
    }

    void SetLabels(int castleId)
    {
        _castleId = castleId;
        if (Sieges.GetAttendGuildDic(castleId) is { } guilds)
        {
            var holder = Sieges.BattleInfo.CrownOwnerGuildID;
            // A holder id below 1 means that nobody holds the crown, and the tower's name is
            // shown. "Empty" appears for a holder missing from the guild list.
            var guildName = guilds.GetValueOrDefault(holder)?.guildName ?? "Empty";
            SetLabel("lbl_hudguildname", holder < 1 ? Localization.Get("UI_Siege_Crown_Winning_Tower_name") : guildName);
        }
        SetLabel("lbl_hudstatus", Localization.Format("UI_Siege_Crown_Winning_Timer_Desc", SiegeManager.GetCastleName(castleId)));
    }

    IEnumerator CoRemainTime()
    {
        // At least 1, because the gauge divides by it. With 600 s to win and 150 s left, the gauge
        // is 0.75 full.
        var winningSeconds = Math.Max(1, DataManager.Instance.GetCastleWarfareTable(_castleId)?.crownWinningSeconds ?? UsualWinningSeconds);
        var shownSecond = -1;
        while (HasTimeLeft)
        {
            var left = Sieges.TimeInfo.GetRemainCrownTime();
            if (shownSecond != (int)left.TotalSeconds)
                SetLabel("lbl_hudtime", left.GetTimeString());
            shownSecond = (int)left.TotalSeconds;
            SetSpriteFillAmount("spr_hudgauge", (float)(1 - left.TotalSeconds / winningSeconds));
            // The window is one second wide and sampled about every 0.1 s, so a step falls into
            // it. A countdown that starts at 200 s gives no warning.
            if (!_bTimeNotified && left.TotalSeconds is > WarningAt - 1 and < WarningAt)
            {
                _bTimeNotified = true;
                if (Sieges.IsSiegeTimeCurrentZone)
                    Toast.Say("UI_Siege_VictoryMessage2");
            }
            yield return Waiters.Seconds(StepSeconds);
        }
        Hide();
    }
}
