using Engine;

namespace VYRClient;

/// <summary>The time that is left in a dungeon with a daily limit: green while it is more than half, red near the end.</summary>
public class WidgetHudDungeon : WidgetHudTime
{
    const string SLabelDungeonUIEventKey = "slabel_dungeon", SLabelUseTimeUIEventKey = "slabel_usetime";

    static readonly Color Plenty = UIAssist.HexToColor("#1ddb16"), Little = UIAssist.HexToColor("#ff0000");

    string? _staticLabelText_Dungeon, _staticLabelText_UseTime;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        _staticLabelText_Dungeon ??= GetLocalizedLabel(SLabelDungeonUIEventKey);
        _staticLabelText_UseTime ??= GetLocalizedLabel(SLabelUseTimeUIEventKey);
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
        colorTheme = ((float)totalTimeSec / whole) switch { >= 0.51f => Plenty, >= 0.1f => null, _ => Little };
        UpdateStaticLabelsByColorTheme();
    }

    void UpdateStaticLabelsByColorTheme()
    {
        SetLabel(SLabelDungeonUIEventKey, Colored(_staticLabelText_Dungeon));
        SetLabel(SLabelUseTimeUIEventKey, Colored(_staticLabelText_UseTime));
    }
}
