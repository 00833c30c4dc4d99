/*
 * Lets the player pick a filter and reports the choice through a callback. Show opens the card and
 * passes the current filter and the callback to SetData. Switching a toggle on runs OnSortType,
 * which stores the filter, calls back and closes the card, so one choice ends its use.
 */
using Engine;

namespace VYRClient;

/// <summary>The drop-down list from which the player selects one of the three filters for battle records.</summary>
public class CardRecorderSort : UICard
{
    public enum eSortType { KillingMe, KilledHim, Total }

    public delegate void TabClickDelegate(eSortType sortType);

    TabClickDelegate? OnTabSort;

    public eSortType SortType { get; private set; } = eSortType.Total;

    public static string NameOf(eSortType type) => type switch
    {
        eSortType.KillingMe => Localization.Get("UI_PvPRecorder_FilterKilled")!,
        eSortType.KilledHim => Localization.Get("UI_PvPRecorder_FilterKill")!,
        eSortType.Total => Localization.Get("UI_PvPRecorder_FilterAll")!,
        _ => "",
    };

    public static CardRecorderSort? Show(SceneObject parent, eSortType sortType, TabClickDelegate onTabSort)
    {
        var card = UIManager.Open<CardRecorderSort>();
        // If the card could not be opened, the callback is not registered and the caller receives
        // null.
        if (card != null)
            CardGrid.ShowExisting(card, parent).SetData(sortType, onTabSort);
        return card;
    }

    /// <summary>Shows the selected filter. Does not notify the toggles' listeners, because they would close the list.</summary>
    public void SetData(eSortType sortType, TabClickDelegate? onTabSort)
    {
        SortType = sortType;
        OnTabSort = onTabSort;
        foreach (var type in Enum.GetValues<eSortType>())
            GetUIEventObjectMust<Toggle>(ToggleOf(type)).Set(type == sortType, notify: false);
        RefreshSortBtn();
    }

    public void OnBtnClose() => UIManager.Instance.OnBtnBack();
    public void OnBtnSort() => OnBtnClose();
    public void RefreshSortBtn() => SetLabel("lbl_selected", NameOf(SortType));

    public override void Delete() => OnTabSort = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_sort")
            OnBtnSort();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        InitSortType2();
    }

    void InitSortType2()
    {
        // The loop variable is new in each round, so each listener keeps its own filter.
        foreach (var type in Enum.GetValues<eSortType>())
            OnToggleOn(ToggleOf(type), () => OnSortType(type));
    }

    /// <summary>
    /// Toggles are numbered from 1 and the enum from 0: KillingMe gives btn_sortType2_1 and Total
    /// gives btn_sortType2_3. Reordering the enum would tie the toggles to other filters.
    /// </summary>
    static string ToggleOf(eSortType type) => $"btn_sortType2_{(int)type + 1}";

    void OnSortType(eSortType type)
    {
        SortType = type;
        // Called before closing, because Delete drops the callback.
        OnTabSort?.Invoke(type);
        RefreshSortBtn();
        OnBtnClose();
    }
}
