/*
 * Shows the terms of a planned listing and sends it to the server once the player has confirmed.
 * SetItem stores the terms, fills the labels and readies btn_ok according to IsCanSellRegist. A
 * click repeats that check, because the gold or the number of listings may have changed since, and
 * then asks for confirmation. OnInit must have created the item card before SetItem runs.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the player to confirm a new listing, and shows its fee.</summary>
public class PopupAuctionSellOk : UIPopup1
{
    Item? item;
    int sellDay;
    long sellPrice, sellCount;
    CardItem itemCard = null!;

    /// <summary>
    /// Computed from the stored fields at each read, so SetItem must assign the day and price
    /// before it shows the fee or checks the gold.
    /// </summary>
    long Fee => AuctionManager.GetSellRegistFee(sellDay, sellPrice);

    public void SetItem(Item offered, long count, int day, long price)
    {
        item = offered;
        sellCount = count;
        sellDay = day;
        sellPrice = price;
        this.SetItemSheet(suffix: "", itemCard, item, count);
        SetLabel("lbl_sellday", Localization.Format("UIAuctionday", day));
        SetLabel("lbl_sellcount", Localization.Format("UIAuctionMsgCount", count.ToStringCurrency()));
        SetLabel("lbl_sellprice", price.ToStringCurrency());
        SetLabel("lbl_commission_price", Fee.ToStringCurrency());
        // The cast keeps the fraction: a price of 250 for 100 pieces gives 2.5, where integer
        // division would give 2. A count below 1 shows 0 instead of dividing by it.
        this.SetPrice("lbl_sellprice_one", count < 1 ? 0 : (double)price / count, hasDecimals: item.Stacks());
        this.SetReady("btn_ok", IsCanSellRegist(out _));
    }

    public bool IsCanSellRegist(out string errMsg)
    {
        var most = AuctionManager.SELL_REGISTER_MAX_COUNT;
        // The first failing check supplies the message, and an empty message means that the item
        // may be listed. Gold equal to the fee is enough.
        errMsg = AuctionManager.instance.GetMySellList().Count >= most ? Localization.Format("UIAuctionSalemaxmessage", most)
            : item is null ? Localization.Get("UIAuctionMsgNotFindSellItem")!
            : Wallet.Of(eCurrencyType.Gold) < Fee ? Localization.Get("UIAuctionSalenotcommissionmessage")!
            : "";
        return errMsg.Length == 0;
    }

    public void OnBtnSellRegist()
    {
        if (!IsCanSellRegist(out var errMsg))
        {
            Toast.Show(errMsg);
            return;
        }
        // Copies the terms for the callback, because OnDisableUI clears the item and another
        // SetItem would replace the rest.
        var offered = item!;
        var count = sellCount;
        var day = sellDay;
        var price = sellPrice;
        ConfirmDialog.Ask("UIAuctionSaleidentifytitle", Localization.Get("UIAuctionSaleidentifypopupmessage"), () =>
        {
            ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL(offered.mId, offered.itemId, count, day, price);
            Hide();
        });
    }

    public override void OnDisableUI() => item = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (!type.IsClickWhileUnlocked())
            return;
        switch (key)
        {
            // Handles the disabled button too: a click shows why the item cannot be sold.
            case "btn_ok" or "btn_ok_disable": OnBtnSellRegist(); break;
            case "btn_cancel" or "btn_close": Hide(); break;
            case "tex_desc_skill": this.ShowMythSkill(item); break;
        }
    }

    protected override void OnInit() => itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_itemcard")!.Object)!;
}
