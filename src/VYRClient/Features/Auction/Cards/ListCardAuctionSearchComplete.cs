/*
 * Shows one listing with its total price, price per piece and remaining time, and opens
 * PopupAuctionBuyOk for it when btn_buy is clicked while time remains.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A listing that can be bought.</summary>
public class ListCardAuctionSearchComplete : ListCardAuction
{
    public AuctionItem auctionItem { get; private set; } = new();

    public void SetItem(AuctionItem listing)
    {
        auctionItem = listing;
        ShowItem(listing.GetItem());
        // Both prices share this flag, so the total and the price per piece are shown with the
        // same precision.
        var hasDecimals = item.HasFractionalUnitPrice();
        this.SetPrice("lbl_sellprice", listing.price, hasDecimals);
        this.SetPrice("lbl_sellprice_one", listing.GetItemPricePer(), hasDecimals);
        ShowRemainTime(listing.expireTime);
    }

    public bool IsCanBuy_SearchComplete() => AuctionManager.GetRemainTime(auctionItem.expireTime) > TimeSpan.Zero;

    public void OnBtnBuyItem()
    {
        // The time is tested first, so a click on an expired listing opens no popup and sends
        // nothing.
        if (IsCanBuy_SearchComplete() && UIManager.Open<PopupAuctionBuyOk>() is { } popup)
            popup.SetItem(auctionItem);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type.IsClickWhileUnlocked() && key == "btn_buy")
            OnBtnBuyItem();
    }
}
