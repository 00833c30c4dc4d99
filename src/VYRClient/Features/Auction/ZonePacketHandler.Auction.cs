/*
 * Exchanges auction packets with the server. The Send methods build a request and pass it on; the
 * Process methods handle the replies. Before its data is used, a reply is checked with
 * AuctionSucceeded, which reports an error and ends the handling; after that the data usually goes
 * into AuctionManager and WindowAuction is told to redraw. Some replies lead to further requests,
 * such as the purchase that asks for the buying history. Replies are matched to what the player
 * wants through state outside the packet: house.value for summaries, and the window's searchItemId
 * and requestDetailPageIndex for listings.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void Send_CS_AUCTION_SUMMARY_LIST(eAuctionSummaryType summaryType, int value)
    {
        // Kept for the reply, whose handler stores the list under this id. It must be set before
        // the packet is sent.
        AuctionManager.instance.value = value;
        NetworkManager.Instance.SendPacket(new CS_AuctionSummaryList { summaryType = summaryType, value = value });
    }

    public static void Send_CS_AUCTION_DETAIL_LIST(int itemId, int enchantGroup, int pageNum, eAuctionSortType sortType, List<int> ranks, List<int> enchants) =>
        NetworkManager.Instance.SendPacket(new CS_AuctionDetailList
        {
            itemId = itemId, enchantGroup = enchantGroup, pageNum = pageNum, sortType = sortType, reforgeRankList = ranks, reforgeEnchantList = enchants,
        });

    /// <summary>
    /// The packet holds count and price as int, so both must fit. The selling form limits them to
    /// the item's count and SELL_MAX_PRICE.
    /// </summary>
    public static void Send_CS_AUCTION_ITEM_SELL(int item_mId, int itemId, long count, int day, long price) =>
        NetworkManager.Instance.SendPacket(new CS_AuctionItemSell { item_mId = item_mId, itemId = itemId, count = (int)count, day = day, price = (int)price });

    /// <param name="auctionIdx">id of the sold listing; -1 for all, with <paramref name="listing"/> null</param>
    public static void Send_CS_AUCTION_ITEM_SELL_CALCULATE(long auctionIdx, AuctionItem? listing) =>
        NetworkManager.Instance.SendPacket(new CS_AuctionItemSellCalculate { auctionIdx = auctionIdx, itemInfo = listing ?? new() });

    public static void Send_CS_AUCTION_ITEM_BUY(AuctionItem listing) => NetworkManager.Instance.SendPacket(new CS_AuctionItemBuy { itemInfo = listing });
    public static void Send_CS_AUCTION_ITEM_SELL_CANCEL(AuctionItem listing) =>
        NetworkManager.Instance.SendPacket(new CS_AuctionItemSellCancel { itemInfo = listing });
    public static void Send_CS_AUCTION_ITEM_PRICE_CHECK(int itemId) => NetworkManager.Instance.SendPacket(new CS_AuctionItemPriceCheck { itemId = itemId });
    public static void Send_CS_AUCTION_ITEM_SELL_LIST() => NetworkManager.Instance.SendPacket(new CS_AuctionItemSellList());
    public static void Send_CS_AUCTION_ITEM_SELL_HISTORY() => NetworkManager.Instance.SendPacket(new CS_AuctionItemSellHistory());
    public static void Send_CS_AUCTION_ITEM_BUY_HISTORY() => NetworkManager.Instance.SendPacket(new CS_AuctionItemBuyHistory());

    public static void ShowRefundPopup() => PopupRefundCashPolicy.ShowRefundCashPolicyPopup();

    [Packet(13001, typeof(SC_AuctionSummaryList))]
    public void Process_SC_AUCTION_SUMMARY_LIST(IPacket packet)
    {
        var recv = (SC_AuctionSummaryList)packet;
        var house = AuctionManager.instance;
        if (!AuctionSucceeded(packet))
            return;
        house.ClearDetailList();
        // Stores the list under house.value: an item id for detail, otherwise a sub-category id.
        if (recv.summaryType == eAuctionSummaryType.detail)
            house.SetSummaryDetailList(house.value, recv.summaryList);
        else
            house.SetSummaryList(house.value, recv.summaryList);
        // The list is stored by now, so a missing window loses nothing.
        if (UIManager.Find<WindowAuction>() is not { } window)
            return;
        window.summaryType = recv.summaryType;
        window.Refresh();
    }

    /// <summary>Shows the requested page of listings, or a message if there are no more pages.</summary>
    [Packet(13003, typeof(SC_AuctionDetailList))]
    public void Process_SC_AUCTION_DETAIL_LIST(IPacket packet)
    {
        var recv = (SC_AuctionDetailList)packet;
        var house = AuctionManager.instance;
        if (!AuctionSucceeded(packet))
            return;
        var window = UIManager.Find<WindowAuction>();
        // searchItemId is 0 once the player has left the listings. A late reply is dropped then,
        // as it would open the tab again.
        if (window == null || window.searchItemId == 0)
            return;
        // Page 1 starts a new result, so pages of an earlier item or order must go. Later pages
        // are added to the stored ones, which lets the player go back without a request.
        if (window.requestDetailPageIndex == 1)
            house.ClearDetailList();
        // With page 3 shown, an empty page 4 sets the request back to 3 and keeps page 3 on
        // screen. An empty page 1 passes when page 1 is the shown one, so that an item without
        // listings shows an empty list.
        if (window.requestDetailPageIndex > house.detailPageIndex && recv.detailList.Count == 0)
        {
            window.requestDetailPageIndex = house.detailPageIndex;
            Toast.Say("UIAuctionlastsearch");
            return;
        }
        house.detailPageIndex = window.requestDetailPageIndex;
        house.SetDetailList(recv.detailList); // stores the listings as the page detailPageIndex
        window.SetDetailInfo_SearchComplete(refresh: true);
    }

    [Packet(13005, typeof(SC_AuctionItemBuy))]
    public void Process_SC_AUCTION_ITEM_BUY(IPacket packet)
    {
        var recv = (SC_AuctionItemBuy)packet;
        // CheckRefundCashPolicyBySelf is about the player. All other errors can mean that the shown listings are outdated.
        var mayBeOutdated = recv.result is not (eCommonResult.Success or eCommonResult.CheckRefundCashPolicyBySelf);
        // Comes before AuctionSucceeded, because the method ends there on an error. The call
        // requests nothing if no item is searched.
        if (mayBeOutdated && UIManager.Find<WindowAuction>() is { } window)
            window.RefreshDetailList_SearchComplete();
        if (!AuctionSucceeded(packet))
            return;
        EffectManager.PlayEffect(UIName.sound_coins);
        SayOfListing("UIAuctionbuysuccessmessage", recv.itemInfo);
        AuctionManager.instance.RemoveItem_InDetailList(recv.itemInfo);
        // The reply to this request also refreshes the window, which then draws the listings
        // without the bought one.
        Send_CS_AUCTION_ITEM_BUY_HISTORY();
    }

    [Packet(13007, typeof(SC_AuctionItemSell))]
    public void Process_SC_AUCTION_ITEM_SELL(IPacket packet)
    {
        if (!AuctionSucceeded(packet))
            return;
        SayOfListing("UIAuctionSaleitemsuccess", ((SC_AuctionItemSell)packet).itemInfo);
        // A failed request returns above, so the player's input stays in the form.
        if (UIManager.Find<WindowAuction>() is { } window)
            window.SellRegist_Success();
    }

    [Packet(13009, typeof(SC_AuctionItemSellCancel))]
    public void Process_SC_AUCTION_ITEM_SELL_CANCEL(IPacket packet)
    {
        var listing = ((SC_AuctionItemSellCancel)packet).itemInfo;
        if (!AuctionSucceeded(packet))
            return;
        // An expired listing is collected rather than cancelled, so it has its own message.
        SayOfListing((eAuctionState)listing.auctionState == eAuctionState.CancelWait_Expired
            ? "UIAuctionsalecollectionmessage" : "UIAuctionsalecancelmessage", listing);
        AuctionManager.instance.RemoveMySelllList(listing.idx);
        UIManager.Refresh<WindowAuction>();
    }

    [Packet(13011, typeof(SC_AuctionItemPriceCheck))]
    public void Process_SC_AUCTION_ITEM_PRICE_CHECK(IPacket packet)
    {
        var recv = (SC_AuctionItemPriceCheck)packet;
        if (!AuctionSucceeded(packet))
            return;
        // Fills whichever of the two popups is found, or both, as nothing here tells which one
        // asked.
        if (UIManager.Find<PopupAuctionMarketInfo>() is { } market)
            market.RefreshMarketPrice(recv.info, recv.auctionOpenIdx);
        if (UIManager.Find<PopupAuctionBuyOk>() is { } purchase)
            purchase.RefreshMarketPrice(recv.info, recv.auctionOpenIdx);
    }

    [Packet(13013, typeof(SC_AuctionItemSellList))]
    public void Process_SC_AUCTION_ITEM_SELL_LIST(IPacket packet)
    {
        if (!AuctionSucceeded(packet))
            return;
        AuctionManager.instance.SetMySelllList(((SC_AuctionItemSellList)packet).auctionItemList);
        UIManager.Refresh<WindowAuction>();
        WidgetMenu.RefreshBadgeCard();
    }

    [Packet(13015, typeof(SC_AuctionItemSellCalculate))]
    public void Process_SC_AUCTION_ITEM_SELL_CALCULATE(IPacket packet)
    {
        if (!AuctionSucceeded(packet))
            return;
        EffectManager.PlayEffect(UIName.sound_coins);
        Toast.Say("UIAuctioncollecttitlesuccessmessage");
        // Nothing is changed locally: both lists are requested again, and their replies redraw the
        // window.
        Send_CS_AUCTION_ITEM_SELL_LIST();
        Send_CS_AUCTION_ITEM_SELL_HISTORY();
    }

    [Packet(13017, typeof(SC_AuctionItemSellHistory))]
    public void Process_SC_AUCTION_ITEM_SELL_HISTORY(IPacket packet)
    {
        // On an error the stored history stays as it was.
        if (!AuctionSucceeded(packet))
            return;
        AuctionManager.instance.SetSellHistorylList(((SC_AuctionItemSellHistory)packet).auctionHistoryList);
        UIManager.Refresh<WindowAuction>();
    }

    [Packet(13019, typeof(SC_AuctionItemBuyHistory))]
    public void Process_SC_AUCTION_ITEM_BUY_HISTORY(IPacket packet)
    {
        if (!AuctionSucceeded(packet))
            return;
        AuctionManager.instance.SetBuyHistorylList(((SC_AuctionItemBuyHistory)packet).auctionHistoryList);
        UIManager.Refresh<WindowAuction>();
    }

    /// <summary>Shows the error of a failed request. False if the request failed.</summary>
    static bool AuctionSucceeded(IPacket reply)
    {
        // The refund policy result opens its own popup instead of going to Succeeded, but still
        // returns false so that the caller stops. Other replies, including ones that are not
        // IReply, go to Succeeded.
        if (reply is not IReply { Result: eCommonResult.CheckRefundCashPolicyBySelf })
            return Succeeded(reply);
        ShowRefundPopup();
        return false;
    }

    static void SayOfListing(string text, AuctionItem listing)
    {
        // An item id without a data row shows no message, and the caller goes on.
        if (DataManager.Instance.GetItemData(listing.itemId) is { } row)
            Toast.Say(text, Localization.Get(row.itemName));
    }
}
