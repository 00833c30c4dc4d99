/*
 * Fills a panel with an item's recent prices and the notes on minimum price and commission;
 * ClearPrices blanks the figures, and the close button hides the panel.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows recent market prices of an item, beside the form for selling it.</summary>
public class PopupAuctionMarketInfo : UIPopup1
{
    static readonly string[] Figures =
    [
        "lbl_selldate5", "lbl_sellprice_tradecount5", "lbl_sellprice_min5", "lbl_sellprice_min5_d", "lbl_sellprice_max5", "lbl_sellprice_max5_d",
        "lbl_sellprice_avg5", "lbl_sellprice_avg5_d",
    ];

    /// <summary>
    /// Leaves lbl_sellnotify5 as it is, because that text does not depend on the item.
    /// </summary>
    public void ClearPrices() => Array.ForEach(Figures, key => SetLabel(key, ""));

    public void RefreshMarketPrice(AuctionPriceInfo info, int auctionOpenIdx)
    {
        // The price info supplies just an item id, so a temporary Item is built to find out
        // whether the item stacks and its prices need decimals.
        this.SetMarketPrices("5", info, AuctionManager.SELL_HISTORY_STORAGE_DATE, auctionOpenIdx, hasDecimals: new Item { itemId = info.itemId }.WithRow().Stacks());
        SetLabel("lbl_sellnotify5", Localization.Format("UIAuctionSaleIPriceInfo", AuctionManager.SELL_MIN_PRICE, AuctionManager.GetCurrentCommision()));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type.IsClickWhileUnlocked() && key == "btn_close_priceinfo5")
            Hide();
    }
}
