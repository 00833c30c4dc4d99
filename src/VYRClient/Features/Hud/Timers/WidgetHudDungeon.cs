/*
 * Reports the time used in a time-limited zone to the quest manager on each OnTime call, and
 * colours two fixed labels by the fraction left.
 */
namespace VYRClient;

/// <summary>The remaining time in a dungeon with a daily limit.</summary>
public class WidgetHudDungeon : WidgetHudTime
{
    const string SLabelDungeonUIEventKey = "slabel_dungeon", SLabelUseTimeUIEventKey = "slabel_usetime";

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UpdateStaticLabelsByColorTheme();
    }

    protected override void OnTime(int secondsLeft)
    {
        if (SceneLoader.Instance.GetZoneData()?.GetTimeGroupData() is not { } limit)
            return;
        var whole = limit.timeValue * 60;
        // A timeValue of 30 gives 1800 seconds, so 600 left are reported as 1200 used.
        QuestManager.Instance.OnTimeLimitZoneProcessTime(limit.timeGroupId, Math.Max(whole - secondsLeft, 0), isCompleted: false);
        if (whole <= 0)
            return;
        var fractionLeft = (float)secondsLeft / whole;
        // Of 1800 seconds, 1000 left (0.56) gives green, 600 (0.33) null and 100 (0.06) red.
        colorTheme = fractionLeft switch { >= 0.51f => Green, >= 0.1f => null, _ => Red }; // null keeps the text's own colour
        UpdateStaticLabelsByColorTheme();
    }

    void UpdateStaticLabelsByColorTheme()
    {
        SetLabel(SLabelDungeonUIEventKey, Colored(GetLocalizedLabel(SLabelDungeonUIEventKey)));
        SetLabel(SLabelUseTimeUIEventKey, Colored(GetLocalizedLabel(SLabelUseTimeUIEventKey)));
    }
}
