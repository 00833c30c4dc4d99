/*
 * Builds one card per row of the 7-day attendance event and redraws the cards when attendance data
 * arrives. OnInit prepares the pool, the sorted rows, the cards and the title. Later,
 * RefreshAttendanceEvent redraws the date, the cards and the HUD badge from the state in
 * WebEventManager. attendanceCards maps a row's Id to its card, and both refreshing the cards and
 * returning them to the pool go through it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The 7-day attendance event, with a reward for each day.</summary>
public class PopupEventDaily : UIPopup1
{
    const int PoolSize = 7;

    readonly Dictionary<int, CardEventDaily> attendanceCards = [];
    List<WebEventData> attendanceList = [];

    Grid Days => GetUIEventObjectMust<Grid>("grd_reward");

    public static void RefreshRedDot()
    {
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshBadge_PopupEventDaily();
    }

    public void RefreshAttendanceEvent()
    {
        RefreshDate();
        RefreshCards();
        RefreshRedDot();
    }

    public void OnBtnClose() => Hide();

    [PublicAPI]
    public void PushAllEventCard()
    {
        CardPool.PushAll([.. attendanceCards.Values]);
        attendanceCards.Clear();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            OnBtnClose();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // Disabling can also happen during shutdown, so each manager is used only while it is
        // installed, and the tooltip is left alone when the game is quitting.
        if (ContentsManager.IsInstall)
            WebEventManager.instance.CloseAttenancePopup_Special_7Days();
        if (!FrameLoop.IsQuitting && UIManager.IsInstall)
            HideToolTip();
    }

    /// <summary>
    /// The order matters: cards are popped from the pool created first, and both the cards and the
    /// title read attendanceList. The date label is not set here, because RefreshDate runs only
    /// from RefreshAttendanceEvent.
    /// </summary>
    protected override void OnInit()
    {
        IsCanBackBtn = true;
        CreateCardPool();
        SetupAttendanceList();
        SetupAttendanceCard();
        SetupTitle();
    }

    static void CreateCardPool() => CardPool.Create<CardEventDaily>(PoolSize, card => card.PushCard());
    static CardEventDaily PopEventCard() => ResourceManager.PopType<CardEventDaily>();
    static void HideToolTip() => EventRewards.HideTooltip();

    void SetupAttendanceList() => attendanceList = [.. EventRewards.RowsOf(eEventType.Attendance7daysEvent).OrderBy(row => row.index)];

    void SetupAttendanceCard()
    {
        foreach (var (i, row) in attendanceList.Index())
        {
            var card = PopEventCard();
            attendanceCards[row.Id] = card;
            card.SetUIParent(Days.Object, setAnchor: false);
            card.SetData(row);
            card.SetMaxStep(attendanceList.Count);
            card.Object.Name = $"CardPopupDaily_{i:D2}";
        }
        RefreshCards();
    }

    void SetupTitle()
    {
        // An event without rows has no name to show, so the title keeps its current text.
        if (attendanceList is [var first, ..])
            SetLabelFromLocalize("lbl_title", first.eventName!);
    }

    void RefreshDate()
    {
        if (WebEventManager.instance.GetEventInfo(eEventType.Attendance7daysEvent) is not null)
            SetLabelFromLocalize("lbl_Date", GameConfig.IsTaiwan ? "UI_PopupAttendanceEvent_6_TW" : "UI_PopupAttendanceEvent_6");
    }

    void RefreshCards()
    {
        foreach (var card in attendanceCards.Values)
        {
            card.RefreshInfo();
            card.Show();
        }
        Days.Reposition();
    }
}
