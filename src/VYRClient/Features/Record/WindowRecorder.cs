/*
 * Shows the player's fight records in a grid and lets the player filter them. The records as
 * received stay in recordList, while sortedList holds the filtered, sorted view that the grid
 * reads by index through callbacks. A new list, a single changed record and a new sort type all
 * lead to ShowRecords, which rebuilds the view before it redraws the grid. OnInit has to run
 * before that, because it fetches the grid.
 */
using Engine;
using VYRShareLib;
using static VYRClient.CardRecorderSort;

namespace VYRClient;

/// <summary>The player's kills of other players and deaths by them, as last received from the server.</summary>
[OptionalKeys("btn_close")]
public class WindowRecorder : UIWindow
{
    const int PoolSize = 10;

    readonly List<PKRecord> sortedList = [];
    List<PKRecord> recordList = [];
    eSortType sortType = eSortType.Total;
    UIReuseGrid reuseGrid = null!;
    bool isInit;

    public PKRecord? SelectedData { get; private set; }

    public static void CreateCardPool() => CardPool.Create<ListCardRecorder>(PoolSize, static card => card.PushCard());

    /// <summary>Sorts the latest record first.</summary>
    public static int CompareFunc(PKRecord a, PKRecord b) => b.recordDate.CompareTo(a.recordDate);

    public int GetSortedListCount() => sortedList.Count;
    /// <summary>
    /// Returns null for an index outside the view, so a cell that asks past the end gets no record
    /// instead of an exception.
    /// </summary>
    public PKRecord? GetSortedListData(int index) => sortedList.ElementAtOrDefault(index);
    public void OnSelectRecorderCard(UICard card) => SelectedData = ((ListCardRecorder)card).record;

    /// <summary>
    /// Keeps the given list itself, not a copy, so a later SetRecord changes the caller's list too.
    /// </summary>
    public void SetRecordList(List<PKRecord> records)
    {
        recordList = records;
        ShowRecords();
    }

    public void SetRecord(PKRecord record)
    {
        // Matches by recordId to keep one entry per record: with ids 4 and 7 held, a record 7
        // replaces the second entry, while a record 9 is appended.
        var index = recordList.FindIndex(known => known.recordId == record.recordId);
        if (index >= 0)
            recordList[index] = record;
        else
            recordList.Add(record);
        ShowRecords();
    }

    public void OnRecorderSort(eSortType type)
    {
        sortType = type;
        RefreshSortBtnState();
        ShowRecords();
    }

    void ShowRecords()
    {
        RefreshRecordInfo();
        RefreshRecorder();
    }

    public void RefreshRecordInfo()
    {
        // Refills the same list object, which the grid callbacks read. Sort types other than
        // KillingMe and KilledHim let every record through.
        sortedList.Clear();
        sortedList.AddRange(recordList.Where(record => sortType switch
        {
            eSortType.KillingMe => record.recordType == (byte)eRecordType.Death,
            eSortType.KilledHim => record.recordType == (byte)eRecordType.Kill,
            _ => true,
        }));
        sortedList.Sort(CompareFunc);
    }

    public void RefreshRecorder()
    {
        reuseGrid.updateflag = true;
        reuseGrid.UpdateAllCellData();
        // Tests the filtered view, so the notice also appears when records exist but none match
        // the sort type.
        SetVisible("obj_noRecords", sortedList.Count == 0);
    }

    public void RefreshSortBtnState() => SetLabel("lbl_sortType", NameOf(sortType));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // OnInit sets isInit as its last step, so enabling the window earlier stops here and
        // leaves other popups and the top bar alone.
        if (!isInit)
            return;
        UIManager.Instance.AllHide(UIType.Popup, this);
        PopupTopbar.SetTopBar(Localization.Get("UI_PvPRecorder_MainTitle")!, ID, showMenuTab: false, eWebGuideType.BattleRecord, flushMemory: true, deleteOwner: true);
        // May show an advertisement.
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterPvP);
    }

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting)
            return;
        UIManager.Delete<CardRecorderSort>();
        UIManager.Delete<PopupRecorderDetailInfo>();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_sort")
            OnBtnSort();
        else if (type == UIEventType.Click && key == "btn_close")
            Hide();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        SetEventObj();
        // The pool and the grid must both exist before SetListCard, whose callback takes cards for
        // the grid.
        CreateCardPool();
        SetListCard();
        RefreshSortBtnState();
        isInit = true;
    }

    void SetEventObj() => reuseGrid = GetUIEventObjectMust<UIReuseGrid>("obj_grid");

    /// <summary>
    /// Passes the count as a method, not a number, so the grid can ask again after the view
    /// changes.
    /// </summary>
    void SetListCard() => reuseGrid.Fill(GetSortedListCount, _ =>
    {
        var card = ListCardRecorder.PopRecorderCard<ListCardRecorder>(UIName.LISTCARD_RECORDER)!;
        card.GetData = GetSortedListData;
        card.EventSelect = OnSelectRecorderCard;
        return card;
    });

    void OnBtnSort()
    {
        if (UIManager.IsShown<CardRecorderSort>())
            UIManager.Hide<CardRecorderSort>();
        else
            CardRecorderSort.Show(GetUIEventObject("obj_alignlist")!.Object, sortType, OnRecorderSort);
    }
}
