using VYRShareLib;

namespace VYRClient;

/// <summary>An item, or one of its enchant levels, with the number of listings and the lowest price.</summary>
public class ListCardAuctionSearch : ListCardAuction
{
    const int MostShown = 999;

    eAuctionSummaryType summaryType;
    AuctionSummaryInfo auctionSummaryInfo = new();

    public void SetItem(eAuctionSummaryType type, AuctionSummaryInfo summary)
    {
        summaryType = type;
        auctionSummaryInfo = summary;
        ShowItem(summary.GetItem());
        SetLabel("lbl_selllistcount", CountText(summary.count));
        // Shows the lowest price per piece, with decimals only if the item stacks.
        this.SetPrice("lbl_sellprice_min", summary.minPrice, hasDecimals: summary.count > 0 && item.Stacks());
        if (summary.count < 1)
            SetLabel("lbl_sellprice_min", "-");
        this.SetReady("btn_sell_itemlist", summary.count > 0);
    }

    public void OnBtnSellItemList()
    {
        var hasEnchantLevels = item?.itemData is { enchantGroup: not 0 };
        if (auctionSummaryInfo.count < 1)
            Toast.Say("UIAuctionnotsalemessage");
        else if (hasEnchantLevels && summaryType == eAuctionSummaryType.category)
            // Requests the enchant levels instead of listings, because each level has its own listings.
            ZonePacketHandler.Send_CS_AUCTION_SUMMARY_LIST(eAuctionSummaryType.detail, auctionSummaryInfo.itemId);
        else if (UIManager.Find<WindowAuction>() is { } window)
            window.SearchListings(auctionSummaryInfo.itemId, auctionSummaryInfo.enchantGroup);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type.IsClickWhileUnlocked() && key is ("btn_sell_itemlist" or "btn_sell_itemlist_disable"))
            OnBtnSellItemList();
    }

    static string CountText(int count)
    {
        if (count < 1)
            return "-";
        return count > MostShown ? $"{MostShown}+" : $"{count}";
    }
}
