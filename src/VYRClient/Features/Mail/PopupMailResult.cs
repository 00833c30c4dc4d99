/*
 * Pages through a dictionary of items whose keys set their places. ShowUI opens the popup, stores
 * the items and turns to page 1. The arrow buttons also go through TurnTo, which limits the page
 * number and then redraws buttons and grid from the same stored items.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows items from mails or rewards, several on each page.</summary>
public class PopupMailResult : UIPopup3
{
    const int MaxItemCardCountPerPage = 5;

    Dictionary<int, ItemIdCountPair> dicAllItemPairs = [];
    int currentPage = 1;

    /// <summary>
    /// Rounds up: 5 items give 9 / 5 = 1 page, 6 give 10 / 5 = 2. The minimum of 1 keeps the range
    /// in TurnTo valid without items, because Math.Clamp throws if the maximum is below the
    /// minimum.
    /// </summary>
    int maxPage => Math.Max(1, (dicAllItemPairs.Count + MaxItemCardCountPerPage - 1) / MaxItemCardCountPerPage);

    /// <param name="items">the items, with their positions from 0 as keys</param>
    /// <param name="message">text above the items; null or empty shows their number</param>
    public static PopupMailResult? ShowUI(Dictionary<int, ItemIdCountPair> items, string? message = null)
    {
        var popup = UIManager.Open<PopupMailResult>();
        if (popup == null)
            return null;
        popup.SetItem(items, message);
        // Must follow SetItem, because the page limit and the grid come from the stored items.
        popup.TurnTo(page: 1);
        return popup;
    }

    public void SetItem(Dictionary<int, ItemIdCountPair> items, string? message)
    {
        if (items.Count == 0)
            return;
        // Stores the caller's dictionary itself. MailManager passes its own, so a later
        // SetReceivedItem changes what this popup pages through.
        dicAllItemPairs = items;
        SetLabel("lbl_successnum", string.IsNullOrEmpty(message) ? Localization.Format("UIMailGetItem", items.Count) : message);
    }

    /// <summary>
    /// Selects by key, not by count: keys 0 to 4 are on page 1, 5 to 9 on page 2.
    /// </summary>
    public List<ItemIdCountPair> GetItemAtPage() =>
        [.. dicAllItemPairs.Where(entry => entry.Key / MaxItemCardCountPerPage == currentPage - 1).Select(entry => entry.Value)];

    public void RefreshButton()
    {
        SetVisible("btn_prev", currentPage > 1);
        SetVisible("btn_next", currentPage < maxPage);
        // Shows half-transparent buttons, which replace btn_prev and btn_next while these are hidden.
        SetVisible("btn_prev_halfalpha", maxPage > 1);
        SetVisible("btn_next_halfalpha", maxPage > 1);
    }

    public void RefreshResult()
    {
        var items = GetItemAtPage();
        CardGrid.Fill(GetUIEventObjectMust<Grid>("grid_item"), items.Count, "CardItem", CardItem.CreateItemCard,
            (card, i) => card.ShowItem(DataManager.Instance.GetItemData(items[i].itemId), items[i].count));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_prev": TurnTo(currentPage - 1); break;
            case "btn_next": TurnTo(currentPage + 1); break;
            case "btn_ok": UIManager.Instance.DeleteUI(ID); break;
        }
    }

    void TurnTo(int page)
    {
        currentPage = Math.Clamp(page, 1, maxPage);
        RefreshButton();
        RefreshResult();
    }
}
