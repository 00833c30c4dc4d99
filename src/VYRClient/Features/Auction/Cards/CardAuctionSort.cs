/*
 * Lets the player open a list of sort orders and reports the chosen one through a callback. Show
 * creates the card and stores the callback but does not run it; that happens in ChangeSort, called
 * from outside or by a click on another entry.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The drop-down list for the sort order of the listings.</summary>
public class CardAuctionSort : UICard
{
    const string EntryKey = "btn_sortType2_";

    Action<eAuctionSortType>? OnTabSort;

    public eAuctionSortType SortType { get; private set; } = eAuctionSortType.Increase;

    public static CardAuctionSort Show(SceneObject parent, Action<eAuctionSortType> onTabSort)
    {
        var card = CardGrid.Create<CardAuctionSort>(parent)!;
        card.OnTabSort = onTabSort;
        card.Show();
        return card;
    }

    /// <summary>Selects a sort order. Runs OnTabSort even if the order has not changed.</summary>
    public void ChangeSort(eAuctionSortType sortType)
    {
        SortType = sortType;
        // Visits each order below Max, so that only the chosen entry keeps its mark.
        for (var each = eAuctionSortType.Increase; each < eAuctionSortType.Max; each++)
            SetVisible($"{EntryKey}{(int)each}_on", each == sortType);
        SetLabel("lbl_sortType", GetLocalizedLabel($"lbl_sortType_{(int)sortType}"));
        SetVisible("obj_sortList", false);
        OnTabSort?.Invoke(sortType);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_sort")
            SetVisible("obj_sortList", !GetVisible("obj_sortList"));
        else if (key == "btn_close")
            SetVisible("obj_sortList", false);
        if (!key.StartsWith(EntryKey, StringComparison.Ordinal))
            return;
        // Reads the one digit after the prefix: "btn_sortType2_3" gives the order with value 3.
        // This works for values from 0 to 9 only.
        var selected = (eAuctionSortType)(key[EntryKey.Length] - '0');
        // A click on the current order does not run the callback again.
        if (selected != SortType)
            ChangeSort(selected);
    }
}
