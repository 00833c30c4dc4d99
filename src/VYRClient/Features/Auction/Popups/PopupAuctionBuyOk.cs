/*
 * Lets the player check a listing, compare it with market prices and buy it. SetItem must run
 * after OnInit, which creates the card that the item sheet uses. From the first page,
 * btn_marketinfo only requests prices; RefreshMarketPrice fills the second page and switches to
 * it. Buying runs through IsCanBuy, a confirmation and then the request, after which the popup
 * hides.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the player to confirm a purchase. A second page shows recent market prices of the item.</summary>
public class PopupAuctionBuyOk : UIPopup1
{
    AuctionItem? auctionItem;
    Item? item;
    CardItem itemCard = null!;

    public void SetItem(AuctionItem listing)
    {
        auctionItem = listing;
        item = listing.GetItem().WithRow();
        SetDetailInfo_Buy(listing);
    }

    public void RefreshMarketPrice(AuctionPriceInfo info, int auctionOpenIdx)
    {
        OnBtnMarketPrice(isShow: true);
        this.SetMarketPrices(suffix: "", info, AuctionManager.BUY_HISTORY_STORAGE_DATE, auctionOpenIdx, hasDecimals: true);
    }

    public void OnBtnMarketPrice(bool isShow)
    {
        SetVisible("obj_page1", !isShow);
        SetVisible("obj_page2", isShow);
    }

    public bool IsCanBuy(out string errMsg)
    {
        // Tests for null first, because the next case reads the price. Cash equal to the price is
        // enough: with a price of 500, 500 passes and 499 is refused.
        var refusal = auctionItem is null ? "UIAuctionMsgNotFindBuyItem"
            : Wallet.Cash < auctionItem.price ? "UIShopInsufficientCrystal"
            : null;
        return InventoryManager.Passes(refusal, out errMsg);
    }

    public void OnBtnBuy()
    {
        if (!IsCanBuy(out var errMsg))
        {
            Toast.Show(errMsg);
            return;
        }
        // Holds the listing in a local for the callback, because OnDisableUI sets the field to
        // null and the confirmation may come later.
        var listing = auctionItem!;
        ConfirmDialog.Ask("UIAuctionBuyCheckPopupFsTitle", Localization.Get("UIAuctionBuyCheckPopupFsInfo"), () =>
        {
            ZonePacketHandler.Send_CS_AUCTION_ITEM_BUY(listing);
            Hide();
        });
    }

    /// <summary>
    /// Returns to the first page, so that market prices of an earlier item are not what the player
    /// sees first.
    /// </summary>
    public override void Refresh() => OnBtnMarketPrice(isShow: false);

    public override void OnDisableUI()
    {
        auctionItem = null;
        item = null;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (!type.IsClickWhileUnlocked())
            return;
        switch (key)
        {
            // The guard skips the request when no listing is set, since the item id comes from it.
            case "btn_marketinfo" when auctionItem is not null: ZonePacketHandler.Send_CS_AUCTION_ITEM_PRICE_CHECK(auctionItem.itemId); break;
            case "btn_buyinfo": OnBtnMarketPrice(isShow: false); break;
            case "btn_ok": OnBtnBuy(); break;
            case "btn_cancel" or "btn_close": Hide(); break;
            case "tex_desc_skill": this.ShowMythSkill(item); break;
        }
    }

    protected override void OnInit() => itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_itemcard")!.Object)!;

    void SetDetailInfo_Buy(AuctionItem listing)
    {
        this.SetItemSheet(suffix: "", itemCard, item, listing.count);
        SetLabel("lbl_buycount", Localization.Format("UIAuctioncount", listing.count.ToStringCurrency()));
        // Shows the total with decimals if the item stacks, to match the price per piece.
        this.SetPrice("lbl_buyprice", listing.price, hasDecimals: item.Stacks());
        this.SetPrice("lbl_buyprice_one", listing.GetItemPricePer(), hasDecimals: item.Stacks());
        // Repeats the price on the page with the market prices, for comparison.
        this.SetPrice("lbl_sellprice", listing.price);
    }
}
