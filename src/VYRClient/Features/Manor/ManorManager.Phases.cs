using Engine;
using VYRShareLib;

namespace VYRClient;

// The weekly phases of a manor battle.
public partial class ManorManager
{
    /// <summary>Whether each phase is active, by manor id.</summary>
    readonly Dictionary<int, bool> _isBattleReadyTimeDic = [], _isBattleReadyEndTimeDic = [], _isBattleEnterTimeDic = [], _isBattlePlayingDic = [];
    PeriodDate _battleRequestPeriod, _battleEnterPeriod;

    /// <summary>Application period for battles, as last sent by the server. <see cref="battleRequestPeriod"/> comes from the event table.</summary>
    public ServerPeriodDate serverBattleRequestPeriod { get; private set; }

    public PeriodDate battleRequestPeriod => _battleRequestPeriod;
    public PeriodDate battleEnterPeriod => _battleEnterPeriod;
    public bool isBattleRequestPeriod { get; private set; }
    /// <summary>Whether the start of the entry phase must still be announced.</summary>
    public bool isReservedNotificationManorEnterStart { get; private set; }

    public static bool IsOn(Dictionary<int, bool> phase, int manorID) => phase.GetValueOrDefault(manorID);

    public bool IsBattleReadyTime(int manorID) => IsOn(_isBattleReadyTimeDic, manorID);
    public bool IsBattleReadyEndTime(int manorID) => IsOn(_isBattleReadyEndTimeDic, manorID);
    public bool IsBattleEnterTime(int manorID) => IsOn(_isBattleEnterTimeDic, manorID);
    public bool IsBattlePlaying(int manorID) => IsOn(_isBattlePlayingDic, manorID);
    public bool IsBattleRequested(int manorID) => isBattleRequestPeriod && MyGuild?.manorEntryId == manorID;

    /// <summary>Whether the player is in a manor during its battle event.</summary>
    public bool IsBattleEnterTimeCurrentZone() => isInManorZone && IsBattleEnterTime(currentManorID);

    public void UpdatePeriods()
    {
        UpdatePeriod(eEventType.ManorScrambleEntry, ref _battleRequestPeriod);
        UpdatePeriod(eEventType.ManorScramble, ref _battleEnterPeriod);
    }

    /// <summary>Sets <paramref name="period"/> to the event's current period, otherwise to its next one.</summary>
    public static void UpdatePeriod(eEventType eventType, ref PeriodDate period)
    {
        var rows = DataManager.Instance.loaderEvent?.GetSvrEventDataList().FindAll(row => row.eventType == eventType);
        if (rows is not { Count: > 0 })
            return;
        var now = GameManager.Instance.GetServerLocalTime();
        period = rows.SelectMany(PeriodsOf).MinBy(WaitFor);

        // Returns MinValue for a running period, so that it comes before all others.
        TimeSpan WaitFor(PeriodDate candidate) => candidate.IsInner(now) ? TimeSpan.MinValue : candidate.UntilNextBegin(now);
    }

    public void OnDidRequestBattle(int manorID)
    {
        MyGuild?.manorEntryId = manorID;
        NotifyPopup(popup => popup.OnRequestToManor());
        Toast.Say("UIManor_MannorBattleApplyMsg", GetManorName(manorID));
    }

    public void OnDidCancelRequestBattle(int manorID)
    {
        if (MyGuild is { } guild)
        {
            guild.manorEntryId = NullManorID;
            // Removes the guild from the ranking, which contains only guilds that have applied for the manor.
            RemoveFromDeliveryRanking(manorID, guild.name);
        }
        NotifyPopup(popup => popup.OnCancelRequestToManor());
        Toast.Say("UIManor_MannorBattleCancelMsg");
    }

    public void OnDidChangeManorEntryID() => NotifyPopup(static popup => popup.OnChangeMyManorEntryID());

    public void ProcessGiveUpOwnedManor() =>
        ConfirmDialog.Ask("UIManor_GiveUpManor", Localization.Get("UIManor_GiveUpManorErrorMsg"), RequestToServer.SendGiveUpOwnedManor, "UIManor_GiveUp", "UIManor_Cancel");

    /// <summary>Refreshes the steward's popup, which may otherwise keep showing the old owner.</summary>
    public void OnDidGiveUpOwnedManor() => NotifyPopup(popup => popup.OnCancelRequestToManor());

    public void OnBattleRequestTimeStart(DateTime startTime, DateTime endTime)
    {
        serverBattleRequestPeriod = new(startTime, endTime);
        isBattleRequestPeriod = true;
        Toast.Say("UIManor_ApplyStartMsg");
        ShowPhase(WidgetHudManor.Mode.RequestTime);
        UpdatePeriods();
        NotifyPopup(popup => popup.OnBattleRequestTimeStart());
    }

    public void OnBattleRequestTimeEnd()
    {
        isBattleRequestPeriod = false;
        Toast.Say("UIManor_ApplyEndMsg");
        HideHud();
    }

    /// <param name="remainTime">not used</param>
    public void OnBattleReadyStart(TimeSpan remainTime)
    {
        foreach (var manorID in _allManorIDs)
            _isBattleReadyTimeDic[manorID] = true;
        ShowPhase(WidgetHudManor.Mode.BattleReadyTime);
        Toast.Say("UIManor_ManorReadyStartMsg");
        NotifyPopup(popup => popup.OnBattleReadyStart());
    }

    public void OnBattleReadyEnd()
    {
        foreach (var manorID in _allManorIDs)
        {
            _isBattleReadyTimeDic[manorID] = false;
            _isBattleReadyEndTimeDic[manorID] = true;
        }
        HideHud();
        Toast.Say("UIManor_ManorReadyEndMsg");
        NotifyPopup(popup => popup.OnBattleReadyEnd());
    }

    public void ReserveNotificationManorEnterStart() => isReservedNotificationManorEnterStart = true;
    public void ClearNotificationManorEnterStart() => isReservedNotificationManorEnterStart = false;

    public void SetBattleEnterTimeStart(int manorID)
    {
        _isBattleReadyEndTimeDic[manorID] = false;
        _isBattleEnterTimeDic[manorID] = true;
    }

    public void SetBattleEnterTimeEnd(int manorID) => _isBattleEnterTimeDic[manorID] = false;
    public void SetBattleEnterTimeStartAllManor() => Array.ForEach(_allManorIDs, SetBattleEnterTimeStart);
    public void SetBattleEnterTimeEndAllManor() => Array.ForEach(_allManorIDs, SetBattleEnterTimeEnd);

    /// <param name="remainTime">time until the battle; null outside the manor's zone</param>
    public void ShowBattleEnterTimeHudUI(TimeSpan? remainTime = null)
    {
        if (remainTime is { } time)
            ShowHud(WidgetHudManor.Mode.EnterTimeInManorZone).SetRemainTime(time);
        else
            ShowPhase(WidgetHudManor.Mode.EnterTime);
        NotifyPopup(popup => popup.OnBattleEnterTimeStart());
    }

    public void ShowBattleStartRemainTimeHudUI(DateTime enterEndDateTime) =>
        ShowHud(WidgetHudManor.Mode.EnterTimeInManorZone).SetBattleStartRemainTime(enterEndDateTime);

    public void OnBattleEnterTimeEndEvent()
    {
        HideHud();
        // Waits a frame, until the caller has marked the battle event as ended.
        _delayActionProcess.AddTickDelayAction(delayTick: 1, OnBattleEnterTimeEnd);
    }

    public void OnBattleEnterTimeEndNotification(int manorID)
    {
        SetBattleEnterTimeEnd(manorID);
        OnBattleEnterTimeEnd();
    }

    public void OnBattleEnterTimeEnd()
    {
        UpdatePeriods();
        NotifyPopup(popup => popup.OnBattleEnterTimeEnd());
    }

    /// <summary>Returns a period for each day of the week on which the event begins.</summary>
    static IEnumerable<PeriodDate> PeriodsOf(ServerEventData row)
    {
        var begin = new TimeSpan(row.hour, row.minute, 0);
        // Adds endMinute to the start, because it is a duration. The event can end on a later day.
        var end = begin + TimeSpan.FromMinutes(row.endMinute);
        var endTime = end - TimeSpan.FromDays(end.Days);
        foreach (var day in Enum.GetValues<DayOfWeek>())
        {
            // Checks the day's bit in dayOfWeek. 0 means every day.
            var isOnDay = row.dayOfWeek == 0 || (row.dayOfWeek & (1 << (int)day)) != 0;
            if (!isOnDay)
                continue;
            var endDay = (DayOfWeek)(((int)day + end.Days) % dayCountOfWeek);
            yield return new PeriodDate(day, begin, endDay, endTime);
        }
    }

    static void NotifyPopup(Action<PopupManorManager> notify)
    {
        if (PopupManorManager.GetShowingUI() is { } popup)
            notify(popup);
    }

    static WidgetHudManor ShowHud() => UIManager.Open<WidgetHudManor>()!;
    static void HideHud() => UIManager.Hide<WidgetHudManor>();

    static WidgetHudManor ShowHud(WidgetHudManor.Mode mode, bool isActiveBattleEndAlarm = false)
    {
        var hud = ShowHud();
        hud.InitFrom(mode, isActiveBattleEndAlarm);
        return hud;
    }

    /// <summary>Shows a phase, except in instance dungeons, whose HUD needs the space.</summary>
    static void ShowPhase(WidgetHudManor.Mode mode)
    {
        var isInInstance = SceneLoader.Instance.GetZoneData()?.IsInstanceDungeon() == true;
        if (!isInInstance)
            ShowHud(mode);
    }

    /// <summary>Shows the HUD's button to leave a manor, or hides it outside of manors.</summary>
    static void UpdateManorBattleZoneOutUI()
    {
        if (UIManager.Find<WidgetHudManor>() is { } hud)
            hud.UpdateUIManorBattleZoneOut();
    }

    void RemoveFromDeliveryRanking(int manorID, string? guildName)
    {
        if (!_deliverGoodsInfoListDic.TryGetValue(manorID, out var infos))
            return;
        var index = infos.FindIndex(info => info.guildName == guildName);
        if (index >= 0)
            infos.RemoveAt(index);
    }

    void ClearPhases()
    {
        serverBattleRequestPeriod = default;
        _battleRequestPeriod = default;
        _battleEnterPeriod = default;
        isBattleRequestPeriod = false;
        isReservedNotificationManorEnterStart = false;
        _isBattleReadyTimeDic.Clear();
        _isBattleReadyEndTimeDic.Clear();
        _isBattleEnterTimeDic.Clear();
        _isBattlePlayingDic.Clear();
        UpdatePeriods();
    }
}
