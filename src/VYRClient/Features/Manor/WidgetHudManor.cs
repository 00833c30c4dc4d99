/*
 * Drives the HUD of a manor battle: SetMode picks the labels and frames for a phase, and two
 * coroutines write the time. One counts down to the start of the fight by the clock, the other
 * counts down a given time span. Both write _remainTime and the same label, so the method that
 * starts one stops the other first. OnInit must have run before SetMode, because it creates the
 * team frame and the map that SetMode uses. ManorManager supplies the teams and tells whether the
 * player is in the manor zone.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Phase, countdown and teams of a manor battle. <see cref="ManorManager"/> shows and updates it.</summary>
public partial class WidgetHudManor : UIVYRWidget
{
    /// <summary>
    /// EnterTime and EnterTimeInManorZone share one label; of the two, only EnterTimeInManorZone
    /// also shows the time.
    /// </summary>
    public enum Mode { RequestTime, EnterTime, EnterTimeInManorZone, BattleReadyTime, ManorBattleRemainTime, OwnerManor }

    public const string BtnExitManorBattleUiObjKey = "btn_exit_manor_battle", RemainTimeUIEventKey = "lbl_remainTime";
    /// <summary>
    /// Both the threshold of the warning and the number of minutes in its text.
    /// </summary>
    const int EndAlarmMinutes = 1;

    /// <summary>Time from the start of the fight to the end of the battle event.</summary>
    static readonly TimeSpan EntryAfterStart = TimeSpan.FromMinutes(21);

    /// <summary>Offsets that move the widget into gaps of the HUD on narrow screens.</summary>
    static readonly Vector2 PositionWithTeams = new(32, 0), PositionAlone = new(-53, 0);

    /// <summary>
    /// Needs an entry for each Mode, because SetMode looks the mode up by index, which throws on a
    /// missing key.
    /// </summary>
    static readonly Dictionary<Mode, string> ModeGroupUIEventKeyDic = new()
    {
        [Mode.RequestTime] = "label_manorMode_requestTime",
        [Mode.EnterTime] = "label_manorMode_enterTime",
        [Mode.EnterTimeInManorZone] = "label_manorMode_enterTime",
        [Mode.BattleReadyTime] = "label_manorMode_battleRequestTime",
        [Mode.ManorBattleRemainTime] = "label_manorMode_remainTime",
        [Mode.OwnerManor] = "label_manorMode_remainTimeOwner",
    };

    /// <summary>
    /// Shared by both countdown coroutines. If both ran at once, they would overwrite each other's
    /// value.
    /// </summary>
    TimeSpan _remainTime;
    Coroutine? _coUpdateRemainTime, _coUpdateBattleStartRemainTime;
    /// <summary>Whether to show a warning when the battle's last minute begins, and whether it was shown.</summary>
    bool _isActiveBattleEndAlarm, _isDoneAlarmBattleEnd;
    BattleInfoFrame _battleInfoFrame;
    ManorMapUI _manorMapUI;

    /// <param name="isActiveBattleEndAlarm">whether to show a warning when the battle's last minute begins</param>
    public void InitFrom(Mode mode, bool isActiveBattleEndAlarm)
    {
        // Both flags are set only here, before the mode, so a later SetMode call does not make the
        // warning appear a second time.
        _isActiveBattleEndAlarm = isActiveBattleEndAlarm;
        _isDoneAlarmBattleEnd = false;
        SetMode(mode);
    }

    public void SetMode(Mode mode)
    {
        // Compares keys, not modes, because two modes share a label. For EnterTime the shared key
        // occurs twice and is shown both times; a comparison of modes would hide it again on the
        // second pass.
        foreach (var key in ModeGroupUIEventKeyDic.Values)
            SetVisible(key, key == ModeGroupUIEventKeyDic[mode]);
        ShowManorBattleState(mode != Mode.OwnerManor);
        ShowManorBattleLabel(mode != Mode.OwnerManor);
        // The other modes hide the time, so the running countdown is stopped for them as well.
        var isCounting = mode is Mode.EnterTimeInManorZone or Mode.ManorBattleRemainTime;
        SetVisible(RemainTimeUIEventKey, isCounting);
        if (!isCounting)
            StopRemainTimeUpdator();
        _battleInfoFrame.Show(mode == Mode.ManorBattleRemainTime);
        // Searches inactive objects too, so the layout is found even while it is hidden.
        var plate = Object.GetInChildren<NarrowScreenLayout>(inactiveToo: true)!;
        plate.MoveTo(mode == Mode.ManorBattleRemainTime ? PositionWithTeams : PositionAlone);
        OnCloseManorMap();
    }

    /// <summary>
    /// Counts down to the start of the fight, although it is given the end of the battle event. An
    /// older countdown to the start is replaced, so a changed end time takes effect at once.
    /// </summary>
    public void SetBattleStartRemainTime(DateTime enterEndTime)
    {
        StopRemainTimeUpdator();
        StopCoroutine(_coUpdateBattleStartRemainTime);
        _coUpdateBattleStartRemainTime = StartCoroutine(CoUpdateBattleStartRemainTime(enterEndTime));
    }

    /// <summary>Starts the countdown, or continues a running one from the new value.</summary>
    public void SetRemainTime(TimeSpan remainTime)
    {
        StopCoroutine(_coUpdateBattleStartRemainTime);
        _remainTime = remainTime;
        // False before the first start, after a stop and after the countdown has reached zero; a
        // new coroutine is needed in each case. A running one keeps its rhythm: if 10:00 is set
        // during its pause, the next label is 9:59.
        var isRunning = _coUpdateRemainTime is { IsDone: false };
        if (!isRunning)
            _coUpdateRemainTime = StartCoroutine(CoUpdateRemainTime());
    }

    public void StopRemainTimeUpdator()
    {
        StopCoroutine(_coUpdateRemainTime);
        _coUpdateRemainTime = null;
    }

    /// <param name="myTeamID">not used</param>
    /// <param name="imagoOwnerTeamID">the team that owns the guardian</param>
    public void UpdateBattleTeamInfos(int manorID, ManorManager.TeamID myTeamID, ManorManager.TeamID imagoOwnerTeamID)
    {
        // Without team data, the frame keeps what it shows.
        if (ManorManager.instance.GetBattleJoinGuildInfosOrNull(manorID) is { } teams)
            _battleInfoFrame.UpdateBattleTeamInfos(teams, imagoOwnerTeamID);
    }

    [PublicAPI] public void UpdateBattleTeamInfoKillDeathCount(ManorManager.TeamID teamID, int kills, int deaths) => _battleInfoFrame.SetCounts(teamID, kills, deaths);
    public void UpdateUIManorBattleZoneOut() => SetVisible(BtnExitManorBattleUiObjKey, ManorManager.instance.isInManorZone);
    public void ShowManorBattleLabel(bool isShown) => SetVisible("label_manorBattle", isShown);
    public void OnBtnExitManorBattle() => UIManager.Open<PopupManorOff>();
    public void OnCloseManorMap() => _manorMapUI.Show(isShown: false);

    public void ShowManorBattleState(bool isBattle)
    {
        SetVisible("state_manorBattle", isBattle);
        SetVisible("state_owner", !isBattle);
    }

    public override void Refresh() => UpdateUIManorBattleZoneOut();

    public override void Hide()
    {
        base.Hide();
        StopRemainTimeUpdator();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnExitManorBattleUiObjKey)
            OnBtnExitManorBattle();
        else if (type == UIEventType.Click && key == ManorMapUI.GroupUIEventKey)
            OnCloseManorMap();
    }

    protected override void OnInit()
    {
        _manorMapUI = new(this);
        _battleInfoFrame = new(this);
        _battleInfoFrame.Reset();
    }

    /// <summary>
    /// Reads the clock again on each pass, so late ticks do not add up. With 25 minutes left to the
    /// end of the event, it shows 4:00, because the fight starts 21 minutes before that end.
    /// </summary>
    IEnumerator CoUpdateBattleStartRemainTime(DateTime enterEndTime)
    {
        _remainTime = UntilStart();
        while (_remainTime > TimeSpan.Zero)
        {
            SetRemainTimeLabel(_remainTime);
            yield return Waiters.Seconds(1);
            _remainTime = UntilStart();
        }
        // The loop does not draw values of zero or less, so the final 0:00 is written here, also
        // when the start has already passed.
        SetRemainTimeLabel(TimeSpan.Zero);

        TimeSpan UntilStart() => GameManager.Instance.GetRemainClientTimeSpan(enterEndTime) - EntryAfterStart;
    }

    /// <summary>
    /// Subtracts one second per tick and does not read the clock. SetRemainTime replaces the base
    /// value.
    /// </summary>
    IEnumerator CoUpdateRemainTime()
    {
        while (_remainTime > TimeSpan.Zero)
        {
            SetRemainTimeLabel(_remainTime);
            WarnBeforeBattleEnd();
            yield return Waiters.Seconds(1);
            // SetRemainTime may have set a new value during the pause.
            _remainTime -= TimeSpan.FromSeconds(1);
        }
        SetRemainTimeLabel(TimeSpan.Zero);
    }

    /// <summary>
    /// Shows the warning once per InitFrom. At exactly 1:00 it stays silent, at 0:59 it speaks; a
    /// countdown that begins at 0:30 warns on its first pass.
    /// </summary>
    void WarnBeforeBattleEnd()
    {
        if (!_isActiveBattleEndAlarm || _isDoneAlarmBattleEnd || _remainTime.TotalMinutes >= EndAlarmMinutes)
            return;
        _isDoneAlarmBattleEnd = true;
        Toast.Say("UI_GuildBattle_EndTime", EndAlarmMinutes);
    }

    /// <summary>
    /// TimeSpan formats need the colon escaped, hence the backslashes. Five minutes and nine
    /// seconds give 5:09, an hour more gives 1:05:09.
    /// </summary>
    void SetRemainTimeLabel(TimeSpan time) => SetLabel(RemainTimeUIEventKey, time.Hours >= 1 ? $@"{time:h\:mm\:ss}" : $@"{time:m\:ss}");
}
