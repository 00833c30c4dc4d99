/*
 * Draws one side's offer and turns clicks on it into requests to the server.
 * PopupTrade.RefreshSide fills the four public fields and then calls RefreshInfo, which copies
 * them into the widgets. A click leaves these fields alone: it sends an offer or a withdrawal, and
 * the card changes when the server's reply makes PopupTrade redraw both sides.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The offer of one side in a trade: the seller's item, or the buyer's gems.</summary>
public class ListCardTrade : UICard
{
    public eItemTradeType slotType;
    public TradeItem? tradeItem;
    public long cash;
    public bool isTradeLock;

    CardItem sellItemCard = null!;

    public static ListCardTrade? CreateCard(SceneObject parent) => CardGrid.Create<ListCardTrade>(parent);

    /// <summary>
    /// Wraps the row in a new Item that carries only its id and data, because ItemDetailInfo takes
    /// an item.
    /// </summary>
    [PublicAPI] public static void ShowTooltip(ItemData row) => ItemComparison.ItemDetailInfo(new Item { itemId = row.itemId, itemData = row });

    public void RefreshInfo()
    {
        var item = tradeItem?.GetItem();
        SetVisible("obj_seller", slotType == eItemTradeType.Seller);
        sellItemCard.ShowItem(item);
        SetVisible("spr_sellerItemOn", item is not null);
        SetVisible("spr_sellerItemLock", item is not null && isTradeLock);
        // An item that isn't reforged passes -1. For an empty slot the value goes unused, as the
        // name is then blank.
        var reforgeEnchant = item?.IsReforge() == true ? item.reforgeEnchant : -1;
        SetLabel("lbl_sellerItemName", item is null ? "" : ItemUtil.GetItemName(sellItemCard.itemData, reforgeEnchant));
        SetLabel("lbl_sellerItemCount", item is null ? "" : $"x{item.count}");
        SetVisible("lbl_sellerHelp1", item is null);
        SetVisible("lbl_sellerHelp2", item is not null);

        SetVisible("obj_buyer", slotType == eItemTradeType.Buyer);
        SetVisible("spr_buyerItemOn", cash > 0);
        SetVisible("spr_buyerItemLock", isTradeLock);
        SetLabel("lbl_buyerItemPrice", cash.ToStringCurrency());
        // Multiplies before dividing, because 95 / 100 alone would be 0. The result is rounded
        // down: at a rate of 5, a price of 99 gives 99 * 95 / 100 = 94.
        SetLabel("lbl_commissionedPrice", (cash * (100 - PopupTrade.CommissionRate) / 100).ToStringCurrency());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_sellitem")
            OnBtnSellItem();
        else if (type == UIEventType.Click && key == "btn_buyerInputCash")
            OnBtnInputCash();
    }

    protected override void OnInit()
    {
        sellItemCard = CardItem.CreateItemCard(GetUIEventObject("obj_sellerItemCard")!.Object)!;
        sellItemCard.EventSelect = _ => OnBtnSellItem();
    }

    /// <summary>Offers gems to the seller. If <paramref name="amount"/> is 0, clears the offers of both players.</summary>
    static void OfferCash(long amount)
    {
        // SendItemTradeOver makes an offer, and SendItemTradeSub withdraws it.
        if (amount != 0)
            ZonePacketHandler.SendItemTradeOver(PopupTrade.YourName, PopupTrade.YourCharGuId, eItemTradeType.Buyer, tradeItem: null, amount);
        else
            ZonePacketHandler.SendItemTradeSub(PopupTrade.YourName, PopupTrade.YourCharGuId, eItemTradeType.Buyer, tradeItem: null, tradeCash: 0);
    }

    /// <summary>Shows the item's details to the buyer. For the seller, withdraws the item, which clears both offers.</summary>
    void OnBtnSellItem()
    {
        if (tradeItem is null)
            return;
        // The buyer can inspect a locked item, but the seller has to unlock it before withdrawing
        // it.
        if (PopupTrade.MyTradeType == eItemTradeType.Buyer)
            ItemComparison.ItemDetailInfo(tradeItem.GetItem());
        else if (!isTradeLock)
            ZonePacketHandler.SendItemTradeSub(PopupTrade.YourName, PopupTrade.YourCharGuId, eItemTradeType.Seller, tradeItem, tradeCash: 0);
    }

    void OnBtnInputCash()
    {
        // Refuses only the seller, so a player whose role is still none can enter a price and
        // thereby become the buyer.
        if (isTradeLock || PopupTrade.MyTradeType == eItemTradeType.Seller)
            return;
        var ownCash = Wallet.Cash;
        if (ownCash > 0)
            PopupNumberPad.ShowPad(ownCash, OfferCash);
        else
            Toast.Say("UIManorInsufficientDia");
    }
}
