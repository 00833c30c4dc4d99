/*
 * Fills a grid with one card for each returned material and its count, and goes away when the
 * player presses OK or goes back.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The unused materials of a craft that ended before it reached the selected count.</summary>
public class PopupCraftReturn : UIPopup3
{
    readonly List<CardItemMedium> _cards = [];

    public void Reset(List<ItemIdCountPair> items)
    {
        CardGrid.Fill(GetUIEventObjectMust<Grid>("grid"), _cards, items,
            (card, material) => card.ShowItem(DataManager.Instance.GetItemData(material.itemId), material.count));
        GetUIEventObjectMust<ScrollView>("scroll_view").ResetPosition();
    }

    /// <summary>
    /// Deletes the popup by its ID, unlike PopupCraftResult, which only hides itself.
    /// </summary>
    public void OnClose() => UIManager.Instance.DeleteUI(ID);

    public override void OnStackBackBtn(ref bool isPopStack) => OnClose();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_ok")
            OnClose();
    }
}
