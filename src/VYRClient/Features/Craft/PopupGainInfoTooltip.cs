/*
 * Fills a grid with one card for each source of an item, showing its monster and its location, and
 * deletes itself at btn_close.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the ways to get an item.</summary>
public class PopupGainInfoTooltip : UIPopup3
{
    readonly List<ListCardGainInfoTooltip> _cards = [];

    public static void OpenFrom(ItemData itemData)
    {
        var popup = UIManager.Open<PopupGainInfoTooltip>()!;
        // OfType also drops null entries, so each card gets a source it can read. With no sources,
        // the popup opens with an empty grid.
        var sources = DataManager.Instance.GetItemGetInfoDatas(itemData.itemGetInfoGroup).OfType<ItemGetInfoData>();
        CardGrid.Fill(popup.GetUIEventObjectMust<Grid>("grid"), popup._cards, sources,
            (card, source) => card.SetFrom(Localization.Get(source.getMonsterInfo), Localization.Get(source.getPositionInfo)));
        popup.GetUIEventObjectMust<ScrollView>("scroll_view").ResetPosition();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }
}
