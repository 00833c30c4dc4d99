/*
 * Turns rows of the event table into pooled cards, and redraws those cards when a tab is
 * refreshed. OnInit fixes the order: the row lists depend on the attendance types, and the cards
 * depend on both the pools and the lists. MakeCards binds one card to each row it is given and
 * leaves it hidden. RefreshCard later fills and shows the cards that belong to the tab in
 * EventUITab.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Creates the reward cards of each tab, and refreshes those of the current tab.
public partial class WindowEvent
{
    /// <summary>
    /// SequenceHolders is the number of obj_att_continue_ objects, counted from 1, that
    /// MakeSeqAttendance uses as parents.
    /// </summary>
    const int CouponPoolSize = 4, LevelPoolSize = 5, SequenceHolders = 3;

    /// <summary>
    /// The dictionaries hold the cards in use by row Id, so that RefreshCard can find them and
    /// PushAllEventCard can return them to the pool.
    /// </summary>
    readonly Dictionary<int, CardEventAttendance> attendanceCards = [], attendanceSeqCards = [];
    readonly Dictionary<int, CardEventCoupon> couponCards = [], couponAddControlCards = [];
    readonly Dictionary<int, CardEventLevel> levelCards = [];
    List<WebEventData> attendanceList = [], attendanceSeqList = [], coupon_week1 = [], couponList = [], levelList = [];
    /// <summary>
    /// Copies of the manager's types as of the last CheckChangedAttenanceState. The attendance rows
    /// are read with these copies, so lists and types stay in step until the next check.
    /// </summary>
    eEventType AttenanceEventType_Acc = eEventType.AttendanceAccumulateEvent, AttenanceEventType_Seq = eEventType.AttendanceSequentiallyEvent;

    Grid AttendanceGrid => GetUIEventObjectMust<Grid>("grd_reward_cumulative");
    Grid LevelGrid => GetUIEventObjectMust<Grid>("grd_reward_level");
    Grid CouponGrid => GetUIEventObjectMust<Grid>("grd_reward_coupon");

    protected override void OnInit()
    {
        CheckChangedAttenanceState(); // sets the types of event whose rows are read below
        CreateCardPool();
        GetDataList();
        PrefareAttendanceCard();
        PrefareCouponCard();
        PrefareLevelCard();
    }

    static T PopEventCard<T>() where T : PooledEventCard => ResourceManager.PopType<T>();
    /// <summary>
    /// The cast holds because MakeCards sets this handler only on cards of type
    /// CardEventAttendance.
    /// </summary>
    static void OnSelectCard(UICard _card) => ((CardEventAttendance)_card).OnBtnGetReward();

    static void CreateCardPool()
    {
        CardPool.Create<CardEventAttendance>(UITables.Constants?.maxAttendanceEventCount ?? 0, card => card.PushCard());
        CardPool.Create<CardEventCoupon>(CouponPoolSize, card => card.PushCard());
        CardPool.Create<CardEventLevel>(LevelPoolSize, card => card.PushCard());
    }

    static void PushAllEventCard<T>(Dictionary<int, T> cards) where T : PooledEventCard
    {
        // Clearing the dictionary after the push matters: a second call would otherwise push the
        // same cards again while they may already serve other rows.
        CardPool.PushAll([.. cards.Values]);
        cards.Clear();
    }

    static void MakeCards<T>(List<WebEventData> list, Dictionary<int, T> listCards, string name, Func<int, SceneObject> parentOf) where T : PooledEventCard
    {
        // Comes before the loop, so that the old cards can be reused for the new rows and a
        // shorter list leaves no former cards behind.
        PushAllEventCard(listCards);
        foreach (var (i, row) in list.Index())
        {
            var card = PopEventCard<T>();
            // Row Ids must be unique within a list. A second row with the same Id would replace
            // the entry, and the first card would no longer be refreshed or returned to the pool.
            listCards[row.Id] = card;
            card.SetUIParent(parentOf(i), setAnchor: false);
            card.Hide(); // until its list has arrived
            // Takes the event type from the row, because one list can mix events, as coupon_week1
            // does.
            PooledEventCard.SetData(card, row, (eEventType)row.eventType, i);
            // Pads the index to two digits, such as CardEventLevel02 and CardEventLevel10, so that
            // names sort in list order for up to 100 cards.
            card.Object.Name = $"{name}{i:D2}";
            // Coupon and level cards need no handler here, because they react to their buttons in
            // OnUIEvent.
            card.EventSelect = card is CardEventAttendance ? OnSelectCard : null;
        }
    }

    static void MakeAttendanceScrollView(Grid uiGrid, List<WebEventData> list, Dictionary<int, CardEventAttendance> listCards) =>
        MakeCards(list, listCards, nameof(CardEventAttendance), _ => uiGrid.Object);

    static void MakeCoupon_AddControl(Grid uiGrid, List<WebEventData> list, Dictionary<int, CardEventCoupon> listCards) =>
        MakeCards(list, listCards, "CardEventCoupon_AddControl", _ => uiGrid.Object);

    static void MakeCouponScrollView<T>(Grid uiGrid, List<WebEventData> list, Dictionary<int, T> listCards) where T : PooledEventCard =>
        MakeCards(list, listCards, typeof(T).Name, _ => uiGrid.Object);

    /// <summary>
    /// Each card gets its own parent: index 0 goes to obj_att_continue_1, index 2 to
    /// obj_att_continue_3. Rows after the third get no card.
    /// </summary>
    void MakeSeqAttendance(List<WebEventData> list, Dictionary<int, CardEventAttendance> listCards) =>
        MakeCards([.. list.Take(SequenceHolders)], listCards, nameof(CardEventAttendance), i => GetUIEventObject($"obj_att_continue_{i + 1}")!.Object);

    /// <summary>Updates the types of the player's two attendance events. False if they have not changed.</summary>
    bool CheckChangedAttenanceState()
    {
        // Must compare before the assignments below overwrite the old types. OnInit ignores the
        // result, since it builds everything anyway; RefreshAttendanceEvent rebuilds the
        // attendance lists and cards if it is true.
        var hasChanged = AttenanceEventType_Acc != Events.AttendanceEventType_Acc || AttenanceEventType_Seq != Events.AttendanceEventType_Seq;
        AttenanceEventType_Acc = Events.AttendanceEventType_Acc;
        AttenanceEventType_Seq = Events.AttendanceEventType_Seq;
        return hasChanged;
    }

    /// <summary>Fills the lists of rewards from the event table.</summary>
    void GetDataList()
    {
        GetDataList_Attendance();
        GetDataList_Coupon();
        GetDataList_LevelUp();
        GetDataList_CouponWeek();
    }

    void GetDataList_Attendance()
    {
        attendanceList = EventRewards.RowsOf(AttenanceEventType_Acc);
        attendanceSeqList = EventRewards.RowsOf(AttenanceEventType_Seq);
    }

    void GetDataList_Coupon() => couponList = EventRewards.RowsOf(eEventType.CouponExchange);
    void GetDataList_LevelUp() => levelList = EventRewards.RowsOf(eEventType.LevelUp);
    // Skips the first coupon event, because its rewards are in couponList.
    void GetDataList_CouponWeek() => coupon_week1 = [.. WebEventManager.CouponEventTypes.Skip(1).SelectMany(EventRewards.RowsOf)];

    void PrefareAttendanceCard()
    {
        MakeAttendanceScrollView(AttendanceGrid, attendanceList, attendanceCards);
        MakeSeqAttendance(attendanceSeqList, attendanceSeqCards);
        // Uses the first row's name as the title of the whole event. An empty list clears the
        // title, which matters when this method runs again after a change of types.
        SetLabel("lbl_accName", attendanceList is [var first, ..] ? Localization.Get(first.eventName) : "");
        SetLabel("lbl_seqName", attendanceSeqList is [var firstInRow, ..] ? Localization.Get(firstInRow.eventName) : "");
    }

    /// <summary>
    /// Also sets the ticket item whose count RefreshCouponEvent shows, taken from the first row of
    /// couponList. If that list is empty, the former id stays.
    /// </summary>
    void PrefareCouponCard()
    {
        // Creates the cards of the events CouponExchangeAddControl1 to 4, whose rewards are in coupon_week1.
        MakeCoupon_AddControl(CouponGrid, coupon_week1, couponAddControlCards);
        MakeCouponScrollView(CouponGrid, couponList, couponCards);
        if (couponList is [var first, ..])
            Events.eventCouponId = first.exchangeItemID; // the coupon is an item
    }

    /// <summary>
    /// The coupon helper fits here too, since it works for any pooled card type and only needs a
    /// grid as parent.
    /// </summary>
    void PrefareLevelCard() => MakeCouponScrollView(LevelGrid, levelList, levelCards);

    /// <summary>Refreshes and shows the cards of the current tab.</summary>
    void RefreshCard(Grid uiGrid)
    {
        // Selects the cards of the current tab, without coupon cards whose event is not running.
        var cards = EventUITab switch
        {
            eEventUIType.Attendance => attendanceCards.Values.Concat<PooledEventCard>(attendanceSeqCards.Values),
            eEventUIType.Level => levelCards.Values,
            eEventUIType.Coupon => couponCards.Values.Concat(couponAddControlCards.Values).Where(card => Events.IsEventPeriod(card.EventTypeOfRow)),
            _ => [],
        };
        foreach (var card in cards)
        {
            // Fills the card before showing it, so that a hidden card does not appear with
            // outdated contents.
            card.RefreshInfo();
            card.Show();
        }
        uiGrid.Reposition();
    }
}
