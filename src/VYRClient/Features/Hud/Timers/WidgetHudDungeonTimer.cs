using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The timer of a dungeon's match or mission, with the name and HP of its target.</summary>
public class WidgetHudDungeonTimer : WidgetTimer
{
    static readonly Color Offence = new(129 / 255f, 47 / 255f, 32 / 255f), Defence = new(38 / 255f, 108 / 255f, 131 / 255f);

    readonly ZCCRef _zccRef = new();
    ProgressBar? _progressHP;

    /// <summary>Number of the mission in a weekly dungeon; 0 in other dungeons.</summary>
    short week;

    public static bool wait { get; set; } = true;
    public static int _raidId { get; set; }
    public static int _zoneId { get; set; }

    /// <summary>Character table id of the target whose HP the bar shows.</summary>
    public static int TargetId { get; set; }

    [PublicAPI] public void SetWaitingString() => SetTexts("UIDungeonTimerAwait", "UIDungeonTimerPlayTime", "UIDungeonParty");

    [PublicAPI]
    public void SetDungeonString(InstanceSettingData.eDungeonType type)
    {
        const string timeLeft = "UIDungeonRemainingTime", conquer = "UIDungeonMissionConquer";
        switch (type)
        {
            case InstanceSettingData.eDungeonType.WeekDungeon:
                // Selects the text by week, which is the number of a mission, not of a calendar week.
                var mission = week switch
                {
                    1 or 2 => "UIInstanceOffenceInProgress",
                    3 or 4 => "UIInstanceDefenceInProgress",
                    5 => "UIInstanceSurvivalInProgress",
                    _ => null,
                };
                SetTexts(mission, timeLeft, targetKey: null);
                break;
            case InstanceSettingData.eDungeonType.Tower: SetTexts("UIInfinityToweInProgress", timeLeft, conquer); break;
            case InstanceSettingData.eDungeonType.LatiumDungeon: SetTexts("UIDimensionInProgress", timeLeft, conquer); break;
            case InstanceSettingData.eDungeonType.RaidDungeon: SetTexts("UIDungeonTimerAwait", timeLeft, conquer); break;
            default: SetTexts(nameKey: null, timeKey: null, targetKey: null); break;
        }
    }

    [PublicAPI]
    public void SetUIByWeek(ZoneSettingData? zoneData)
    {
        SetVisibleCancel(false);
        if (zoneData is null)
            return;
        // Stores the mission number: 1 and 2 are attacks, 3 and 4 defences, 5 is survival.
        week = zoneData.GetWeek();
        if (week is >= 1 and <= 4)
        {
            SetVisible("bar_status", true);
            SetSpriteTint("spr_progress", week <= 2 ? Offence : Defence);
        }
        else if (week == 5)
        {
            SetVisible("bar_status", false);
            SetLabelFromLocalize("lbl_target", "UIDungeonMissionSurvive");
        }
    }

    /// <summary>Shows the HP and name of a character with the first of the given ids. Ignores the other ids.</summary>
    [PublicAPI]
    public void SetCurrentTarget(IReadOnlyList<int> characterIds)
    {
        if (characterIds.Count == 0 || ZoneManager.Instance.ZCCList.FindLast(zcc => zcc.GetCharacterAi().charId == characterIds[0]) is not { } target)
            return;
        Bind(target);
        SetLabel("lbl_target", UIWidgetCharacterStatus.NameOf(target));
    }

    [PublicAPI]
    public void InitZcc()
    {
        if (ZoneManager.Instance.ZCCList.Find(zcc => zcc.GetCharacterAi().charId == TargetId) is { } target)
            Bind(target);
    }

    [PublicAPI] public void SetVisibleCancel(bool visible) => SetVisible("btn_cancel", visible);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetVisible("bar_status", false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_cancel" && type == UIEventType.Click)
            ZoneUtil.GiveUpMatch();
    }

    protected override void OnInit()
    {
        base.OnInit();
        _progressHP = GetUIEventObject<ProgressBar>("bar_status");
    }

    protected override void OnDestroyed() => Bind(null);

    /// <summary>Sets the labels. Null clears the name, but keeps the other texts.</summary>
    void SetTexts(string? nameKey, string? timeKey, string? targetKey)
    {
        SetLabel("lbl_name", Localization.Get(nameKey));
        if (timeKey is not null)
            SetLabelFromLocalize("lbl_timestring", timeKey);
        if (targetKey is not null)
            SetLabelFromLocalize("lbl_target", targetKey);
    }

    void Bind(ZoneCharacterControl? target)
    {
        if (_zccRef.Get() is { } before)
            before.UpdateStatEvent -= UpdateHP;
        _zccRef.Set(target);
        InitHP(); // subscribes to the new target
    }

    void InitHP()
    {
        if (_zccRef.Get() is not { } target)
            return;
        target.UpdateStatEvent += UpdateHP;
        UpdateHP(eStatEvent.HP);
    }

    void UpdateHP(eStatEvent statEvent)
    {
        if (statEvent is (eStatEvent.All or eStatEvent.HP) && _progressHP != null && _zccRef.Get() is { } target)
            _progressHP.Value = target.GetHPRate();
    }
}
