using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the running events. Claims attendance rewards automatically, even when hidden.</summary>
public partial class WindowEvent : UIWindow
{
    static readonly string[] TabNames = ["UIEvent_TabName_AttendanceReward", "UIEvent_TabName_LevelReward", "UIEvent_TabName_CouponReward"];
    static readonly string[] Pages = ["obj_att", "obj_level", "obj_coupon", "obj_pvp"];

    /// <summary>The shown tabs, by their index in the side bar.</summary>
    readonly Dictionary<int, eEventUIType> onEventDict = [];
    readonly List<string> listSideTab = [];
    PopupMenuSide? popupMenuSide;
    eEventUIType EventUITab;
    /// <summary>Event type whose period and daily reset <see cref="CoRequestEachDay"/> checks. Not used by the coupon tab.</summary>
    eEventType eventType;
    Coroutine? coRefreshEventTime;

    static WebEventManager Events => WebEventManager.instance;

    /// <summary>Updates the tabs from the received list of events. Then opens a tab, which may request its list of rewards.</summary>
    public void RefreshEventUI()
    {
        SetTopBar();
        var hasTabs = onEventDict.Count > 0;
        if (!hasTabs)
            EventUITab = eEventUIType.Attendance;
        CategorizeEvent();
        SetMenuSide();
        // Opens the current tab again, or the first tab (index 0) if the current one no longer exists.
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle(onEventDict.FirstOrDefault(tab => tab.Value == EventUITab).Key);
        RefreshBadge();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterEvent); // may show an advertisement
    }

    /// <summary>Refreshes the attendance tab, and claims one available reward of each of the tab's two events.</summary>
    public void RefreshAttendanceEvent()
    {
        var hasTrackChanged = CheckChangedAttenanceState();
        if (hasTrackChanged)
        {
            GetDataList_Attendance();
            PrefareAttendanceCard();
        }
        SetLabel("lbl_totalSeqDay", $"{Events.GetStep(AttenanceEventType_Seq)}");
        SetVisible("obj_on_1", Events.IsReceivedReward(AttenanceEventType_Seq, step: 1));
        SetVisible("obj_on_2", Events.IsReceivedReward(AttenanceEventType_Seq, step: 2));
        RefreshCard(AttendanceGrid);
        // Claims one reward of each event. The IsCanReceive methods return bit masks of claimable steps.
        Events.ClaimNext(AttenanceEventType_Acc, openStepBits: Events.IsCanReceiveAccumAttendance());
        Events.ClaimNext(AttenanceEventType_Seq, openStepBits: Events.IsCanReceiveSeqAttendance());
    }

    public void RefreshLevelupEvent()
    {
        SetLabel("lbl_level", $"{EventRewards.OwnLevel}");
        RefreshCard(LevelGrid);
    }

    public void RefreshCouponEvent()
    {
        SetLabel("lbl_ticketCount", $"{InventoryManager.instance.GetItemHaveCount_byItemId(Events.eventCouponId)}");
        RefreshCard(CouponGrid);
    }

    public void RefreshBadge()
    {
        if (popupMenuSide == null)
            return;
        foreach (var (position, kind) in onEventDict)
        {
            popupMenuSide.ShowBadge(position, kind switch
            {
                eEventUIType.Attendance => Events.IsCanReceiveAccumAttendance() != 0
                    && (Events.IsEventPeriod(AttenanceEventType_Acc) || Events.IsEventPeriod(AttenanceEventType_Seq)),
                eEventUIType.Level => Events.IsCanGetRewardAll_LevelUp() && Events.IsEventPeriod(eEventType.LevelUp),
                _ => Events.IsCanReceiveGetReward_Coupon(withCheckEventPeriod: true),
            });
        }
    }

    public void StopRefreshEventTime() => HudUtil.Stop(ref coRefreshEventTime);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null);
        SetTopBar();
        Events.SendWebEventInfo();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting || !UIManager.IsInstall)
            return;
        onEventDict.Clear();
        listSideTab.Clear();
        HideToolTip();
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        popupMenuSide = null;
        StopRefreshEventTime();
    }

    protected virtual void SetMenuSide()
    {
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        popupMenuSide.SetTab(listSideTab, uiNames: null, OnTabSide);
        SetVisible("obj_none", listSideTab.Count == 0);
        if (listSideTab.Count == 0)
            ShowPage(null);
    }

    static void HideToolTip() => EventRewards.HideTooltip();

    /// <summary>Returns the tab of an event, or null for events that the window does not show.</summary>
    static eEventUIType? KindOf(eEventType type)
    {
        if (WebEventManager.IsAttendanceAccumulateEvent(type) || WebEventManager.IsAttendanceSequenceEvent(type))
            return eEventUIType.Attendance;
        if (type == eEventType.LevelUp)
            return eEventUIType.Level;
        return WebEventManager.CouponEventTypes.Contains(type) ? eEventUIType.Coupon : null;
    }

    static void SendCouponList(eEventType eventType)
    {
        if (Events.IsEventPeriod(eventType))
            Events.SendGetCouponList(eventType);
    }

    static void RefreshEventTime_Coupon() => Array.ForEach(WebEventManager.CouponEventTypes, SendCouponList);

    void SetTopBar() => PopupTopbar.SetTopBar(Localization.Get("UICBTEvent")!, ID, showMenuTab: false, eWebGuideType.Event, flushMemory: true, deleteOwner: true);
    void OnTabSide(int index) => ChangeTab(onEventDict[index]);

    void CategorizeEvent()
    {
        onEventDict.Clear();
        listSideTab.Clear();
        var now = GameManager.Instance.GetServerLocalTime();
        var running = Events.mapWebEventInfo.Values.Where(info => info.reserveStartTime <= now && now <= info.reserveEndTime);
        foreach (var kind in running.Select(info => KindOf(info.eventType)).OfType<eEventUIType>().Distinct().Order())
        {
            onEventDict[onEventDict.Count] = kind;
            listSideTab.Add(Localization.Get(TabNames[(int)kind])!);
        }
    }

    /// <summary>Shows the page of a tab and hides all others. Null and <see cref="eEventUIType.Pvp"/> hide all pages.</summary>
    void ShowPage(eEventUIType? kind)
    {
        for (var page = 0; page < Pages.Length; page++)
            SetVisible(Pages[page], page == (int?)kind && kind != eEventUIType.Pvp);
    }

    void ChangeTab(eEventUIType _tab)
    {
        StopRefreshEventTime();
        HideToolTip();
        EventUITab = _tab;
        ShowPage(_tab);
        switch (_tab)
        {
            case eEventUIType.Coupon:
                RefreshEventTime_Coupon();
                break;
            case eEventUIType.Level:
                SetLabel("lbl_level", $"{EventRewards.OwnLevel}");
                eventType = eEventType.LevelUp;
                coRefreshEventTime = StartCoroutine(CoRefreshEventTime_LEVELUP());
                break;
            case eEventUIType.Attendance:
                eventType = AttenanceEventType_Acc;
                coRefreshEventTime = StartCoroutine(CoRefreshEventTime_Att());
                break;
        }
    }

    IEnumerator CoRefreshEventTime_Att() => CoRequestEachDay(Events.SendGetAttendanceList, alsoOutOfPeriod: true);
    IEnumerator CoRefreshEventTime_LEVELUP() => CoRequestEachDay(Events.SendGetLevelList, alsoOutOfPeriod: false);

    /// <summary>If the event is running, requests the list of rewards now, and again each day.</summary>
    /// <param name="alsoOutOfPeriod">true to request the list once if the event is not running, false to request nothing then</param>
    IEnumerator CoRequestEachDay(Action requestList, bool alsoOutOfPeriod)
    {
        yield return null;
        var inPeriod = Events.IsEventPeriod(eventType);
        if (inPeriod || alsoOutOfPeriod)
            requestList();
        while (inPeriod)
        {
            var isNewDay = Events.IsEventResetTime(eventType); // true only once a day
            if (isNewDay)
                requestList();
            yield return Waiters.Seconds(1);
        }
    }
}
