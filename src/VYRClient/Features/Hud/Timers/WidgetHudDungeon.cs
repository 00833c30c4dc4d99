using Engine;

namespace VYRClient;

/// <summary>The time that is left in a dungeon with a daily limit, red near the end.</summary>
public class WidgetHudDungeon : WidgetHudTime
{
    const string SLabelDungeonUIEventKey = "slabel_dungeon", SLabelUseTimeUIEventKey = "slabel_usetime";

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UpdateStaticLabelsByColorTheme();
    }

    /// <param name="totalTimeSec">what is left</param>
    protected override void OnTime(int totalTimeSec)
    {
        if (SceneLoader.Instance.GetZoneData()?.GetTimeGroupData() is not { } limit)
            return;
        var whole = limit.timeValue * 60;
        QuestManager.Instance.OnTimeLimitZoneProcessTime(limit.timeGroupId, Math.Max(whole - totalTimeSec, 0), false);
        if (whole <= 0)
            return;
        colorTheme = (float)totalTimeSec / whole >= 0.1f ? null : Red;
        UpdateStaticLabelsByColorTheme();
    }

    void UpdateStaticLabelsByColorTheme()
    {
        SetLabel(SLabelDungeonUIEventKey, Colored(GetLocalizedLabel(SLabelDungeonUIEventKey)));
        SetLabel(SLabelUseTimeUIEventKey, Colored(GetLocalizedLabel(SLabelUseTimeUIEventKey)));
    }
}
