/*
 * Sends the player's trade requests and applies the server's replies. A trade goes through Req,
 * Ack, Over, Lock and Apply, while Sub withdraws the offers and Cancel ends the trade. Senders
 * leave the window unchanged; the Process methods update PopupTrade when a reply arrives. Most
 * senders first call IsCanTrade, which cancels a trade that has become impossible. Replies about
 * offers, locks and confirmations are dropped unless YourCharGuId is set, which ShowTradeRequest
 * does before it opens the request popup.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <summary>
    /// Doesn't call IsCanTrade, which checks the character in YourName: that name is stored only
    /// when the reply arrives.
    /// </summary>
    public static void SendItemTradeReq(string reqName, long charGuId) =>
        NetworkManager.Instance.SendPacket(new CS_ItemTrade_Req { reqName = reqName, charGuId = charGuId });

    public static void SendItemTradeAck(string reqName, long charGuId, bool isAccept)
    {
        // A refusal is sent even if the trade has become impossible. An acceptance is then
        // replaced by the cancel that IsCanTrade sends.
        if (!isAccept || IsCanTrade())
            NetworkManager.Instance.SendPacket(new CS_ItemTrade_Ack { reqName = reqName, charGuId = charGuId, bAck = isAccept });
    }

    /// <summary>Offers an item as the seller, or cash as the buyer. Cancels the trade if it became impossible.</summary>
    public static void SendItemTradeOver(string reqName, long charGuId, eItemTradeType tradeType, TradeItem? tradeItem, long tradeCash)
    {
        // Checks that a seller offers no cash, and a buyer no item.
        var isOwnPart = PopupTrade.MyTradeType switch
        {
            eItemTradeType.Seller => tradeCash <= 0,
            eItemTradeType.Buyer => tradeItem is null,
            _ => true,
        };
        // Calls IsCanTrade first, so an impossible trade is cancelled even when the offer doesn't
        // fit the player's role. An offer that fails only the role check is dropped without a
        // message.
        if (IsCanTrade() && isOwnPart)
            NetworkManager.Instance.SendPacket(new CS_ItemTrade_Over
            {
                reqName = reqName, charGuId = charGuId, tradeType = tradeType, tradeItem = tradeItem,
                tradeCash = tradeCash
            });
    }

    /// <summary>Withdraws the player's offer. The server then clears both players' offers and locks.</summary>
    public static void SendItemTradeSub(string reqName, long charGuId, eItemTradeType tradeType, TradeItem? tradeItem, long tradeCash)
    {
        if (IsCanTrade())
            NetworkManager.Instance.SendPacket(new CS_ItemTrade_Sub
            {
                reqName = reqName, charGuId = charGuId, tradeType = tradeType, tradeItem = tradeItem,
                tradeCash = tradeCash
            });
    }

    /// <summary>
    /// Takes the wanted state in isLock, not a request to toggle.
    /// </summary>
    public static void SendItemTradeLock(string reqName, long charGuId, eItemTradeType tradeType, bool isLock)
    {
        if (IsCanTrade())
            NetworkManager.Instance.SendPacket(new CS_ItemTrade_Lock { reqName = reqName, charGuId = charGuId, tradeType = tradeType, isLock = isLock });
    }

    /// <summary>
    /// Repeats the player's own offer along with the confirmation: OnBtnTrade passes the items and
    /// cash of the player's side.
    /// </summary>
    public static void SendItemTradeApply(string reqName, long charGuId, eItemTradeType tradeType, List<TradeItem> tradeItems, long tradeCash)
    {
        if (IsCanTrade())
            NetworkManager.Instance.SendPacket(new CS_ItemTrade_Apply
            {
                reqName = reqName, charGuId = charGuId, tradeType = tradeType,
                tradeItem = tradeItems, tradeCash = tradeCash
            });
    }

    /// <summary>
    /// Must not call IsCanTrade, which itself cancels through this method: a failed check would
    /// then call itself without end.
    /// </summary>
    public static void SendItemTradeCancel(string reqName, long charGuId, eItemTradeType tradeType, eItemTradeCancleType cancleType) =>
        NetworkManager.Instance.SendPacket(new CS_ItemTrade_Cancel { reqName = reqName, charGuId = charGuId, tradeType = tradeType, cancleType = cancleType });

    /// <summary>Whether the trade is still possible. If not, cancels it and announces the reason.</summary>
    public static bool IsCanTrade()
    {
        if (PopupTrade.IsCanTrade(PopupTrade.YourName, out var reason))
            return true;
        ChatManager.Instance.Announce(reason);
        // Only sends the request. The window and the request popup close when the server's cancel
        // reply arrives.
        PopupTrade.SendCancel();
        return false;
    }

    /// <summary>
    /// Handles the two refund policy results before TradeSucceeded, so that they get their own
    /// toast or popup. On success, isRequester tells whether this player made the request or
    /// received it.
    /// </summary>
    [Packet(3031, typeof(SC_ItemTrade_Req))]
    public void Process_SC_ITEM_TRADE_REQ(IPacket packet)
    {
        var recv = (SC_ItemTrade_Req)packet;
        if (recv.result == eCommonResult.CheckRefundCashPolicyByTarget)
            Toast.Say("UI_Trade_TradeNotAvailable_you");
        else if (recv.result == eCommonResult.CheckRefundCashPolicyBySelf)
            PopupRefundCashPolicy.ShowRefundCashPolicyPopup();
        else if (TradeSucceeded(recv))
            ShowTradeRequest(recv.reqName ?? "", recv.charGuId, recv.isRequester);
    }

    [Packet(3033, typeof(SC_ItemTrade_Ack))]
    public void Process_SC_ITEM_TRADE_ACK(IPacket packet)
    {
        var recv = (SC_ItemTrade_Ack)packet;
        // Has to be read before End closes the popup, because only the popup knows who made the
        // request.
        var hasAsked = UIManager.Shown<PopupTradeAlarm>() is { IsRequester: true };
        // Runs before the result is checked, so the popup also closes when the answer has failed.
        PopupTradeAlarm.End();
        if (!TradeSucceeded(recv))
            return;
        var partner = recv.reqName; // the server sends each player the other's name
        if (recv.bAck)
            GetOrOpenTradeWindow().SetYourName(LevelOfTrader(partner), partner);
        else
            // Announces who has declined: the partner in the first text, the player in the second.
            ChatManager.Instance.Announce(Localization.Get(hasAsked ? "UI_Trade_RequestTradeFail1" : "UI_Trade_RequestTradeFail2"));
    }

    /// <summary>Shows a player's new offer, and removes the locks and confirmations of both players.</summary>
    [Packet(3035, typeof(SC_ItemTrade_Over))]
    public void Process_SC_ITEM_TRADE_OVER(IPacket packet)
    {
        var recv = (SC_ItemTrade_Over)packet;
        // Refuses a role of none, which has no side to hold the offer.
        if (!SucceededInOpenTrade(recv) || recv.tradeType is not (eItemTradeType.Seller or eItemTradeType.Buyer))
            return;
        var window = GetOrOpenTradeWindow();
        // Has to be read before SetTradeItem replaces the price. A change from 500 to 600 is
        // announced as a changed price, and one from 0 to 600 as the first.
        var hadPrice = window.BuyerCash != 0;
        var isOwnOffer = recv.reqName == ZonePlayer.Instance.PCName;
        var otherType = recv.tradeType == eItemTradeType.Seller ? eItemTradeType.Buyer : eItemTradeType.Seller;
        // The packet names the player who made the offer. If the partner offers as the seller,
        // this player becomes the buyer. The role must be set before the calls below, which redraw
        // the lock label by it.
        PopupTrade.MyTradeType = isOwnOffer ? recv.tradeType : otherType;
        window.SetTradeCharacterInfo(recv.tradeType, LevelOfTrader(recv.reqName), recv.reqName);
        window.SetTradeItem(recv.tradeType, recv.tradeItem, recv.tradeCash);
        window.Unlock();
        // Announces the buyer's gems: UI_Trade_MsgProgress1 for a changed price, UI_Trade_MsgProgress2 for the first price.
        if (recv.tradeCash > 0)
            ChatManager.Instance.Announce(Localization.Format(hadPrice ? "UI_Trade_MsgProgress1" : "UI_Trade_MsgProgress2", recv.reqName, recv.tradeCash));
        else if (NameOfTraded(recv.tradeItem) is { } name)
            ChatManager.Instance.Announce(Localization.Format("UI_Trade_MsgProgress3", recv.reqName, name, recv.tradeItem!.count));
    }

    [Packet(3037, typeof(SC_ItemTrade_Sub))]
    public void Process_SC_ITEM_TRADE_SUB(IPacket packet)
    {
        var recv = (SC_ItemTrade_Sub)packet;
        if (!SucceededInOpenTrade(recv))
            return;
        var window = GetOrOpenTradeWindow();
        // Takes the price, or the item count, from the window, which still holds the offer being
        // withdrawn. If the seller's item has no name to show, nothing is announced, but the
        // offers are cleared all the same.
        if (recv.tradeType == eItemTradeType.Buyer)
            ChatManager.Instance.Announce(Localization.Format("UI_Trade_MsgProgress4", recv.reqName, window.BuyerCash));
        else if (recv.tradeType == eItemTradeType.Seller && NameOfTraded(recv.tradeItem) is { } name)
            ChatManager.Instance.Announce(Localization.Format("UI_Trade_MsgProgress5", recv.reqName, name, window.SellerItemList.FirstOrDefault()?.count ?? 0));
        // Clears both players' offers. Must run after the chat messages, which contain the offers.
        window.SubTradeItem();
    }

    [Packet(3039, typeof(SC_ItemTrade_Lock))]
    public void Process_SC_ITEM_TRADE_LOCK(IPacket packet)
    {
        var recv = (SC_ItemTrade_Lock)packet;
        if (!SucceededInOpenTrade(recv))
            return;
        // A lock affects one side, but an unlock releases both, so both players have to lock again
        // after either one unlocks.
        if (recv.isLock)
        {
            GetOrOpenTradeWindow().SetTradeLock(recv.tradeType);
            return;
        }
        // Unlocks the offers of both players.
        GetOrOpenTradeWindow().Unlock();
        // Compares roles to tell who unlocked, which works here because Unlock leaves MyTradeType
        // as it is.
        Toast.Say(recv.tradeType == PopupTrade.MyTradeType ? "UI_Trade_UnlockItem" : "UI_Trade_UnlockItem_you");
    }

    [Packet(3041, typeof(SC_ItemTrade_Apply))]
    public void Process_SC_ITEM_TRADE_APPLY(IPacket packet)
    {
        var recv = (SC_ItemTrade_Apply)packet;
        // Each reply confirms one side. The one that completes the pair makes SetTradeApply close
        // the window.
        if (SucceededInOpenTrade(recv))
            GetOrOpenTradeWindow().SetTradeApply(recv.tradeType);
    }

    [Packet(3043, typeof(SC_ItemTrade_Cancel))]
    public void Process_SC_ITEM_TRADE_CANCEL(IPacket packet)
    {
        var result = ((SC_ItemTrade_Cancel)packet).result;
        // Closes the window and the popup whatever the result is. Both End methods close without
        // sending, so this cancel isn't answered with another one.
        if (UIManager.Find<PopupTrade>() is { } window)
            window.End();
        PopupTradeAlarm.End();
        // Kept apart from TradeSucceeded, which would show its own error for this result, even in
        // clients that should stay silent.
        var isAgeLimit = result == eCommonResult.CanNotAgeLimit;
        // Skips the toast in clients for age 15, because they cancel every trade request themselves.
        if (isAgeLimit && !GameConfig.IsAge15)
            Toast.Say("UI_Trade_TradeNotAvailable_you");
        else if (!isAgeLimit && TradeSucceeded(packet))
            ChatManager.Instance.Announce(Localization.Get("UI_Trade_TradeCancel"));
    }

    /// <summary>
    /// Returns the window already showing, with its offers, or opens one. Callers check the reply
    /// first, so that a failed one doesn't open a window.
    /// </summary>
    static PopupTrade GetOrOpenTradeWindow()
    {
        var window = UIManager.Shown<PopupTrade>();
        return window != null ? window : UIManager.Open<PopupTrade>()!;
    }

    static void ShowTradeRequest(string partner, long charGuId, bool isRequester)
    {
        if (GameConfig.IsAge15)
        {
            // Passes the partner from the parameters, because YourName and YourCharGuId haven't
            // been set for this request.
            SendItemTradeCancel(partner, charGuId, PopupTrade.MyTradeType, eItemTradeCancleType.AgeLimit);
            return;
        }
        ChatManager.Instance.SystemNotifyOnBoth(Localization.Format(isRequester ? "UI_Trade_RequestTrade1" : "UI_Trade_RequestTrade2", partner), eChatType.System);
        // Declines the trade, because its popup would close another guild's open alliance request.
        if (!isRequester && UIManager.Instance.IsShowAboutGuildAllianceRequestingUIs())
        {
            SendItemTradeAck(partner, charGuId, isAccept: false);
            return;
        }
        // Stored only after the refusals above, so a refused request leaves these values
        // unchanged. Must come before SetTradeAlarm, which reads the id for its answer and starts
        // checking the character in YourName.
        PopupTrade.YourName = partner;
        PopupTrade.YourCharGuId = charGuId;
        if (UIManager.Open<PopupTradeAlarm>() is { } popup)
            popup.SetTradeAlarm(isRequester, partner);
    }

    /// <summary>
    /// Tries the trade's own message first. If it was shown, Succeeded isn't called, so the player
    /// doesn't get a second message for the same error.
    /// </summary>
    static bool TradeSucceeded(IPacket reply) => !ShowErrMsgTrade(((IReply)reply).Result) && Succeeded(reply);

    /// <summary>Shows the message for InvalidCharacter, which has its own text for trades. False for any other result.</summary>
    static bool ShowErrMsgTrade(eCommonResult result)
    {
        if (result == eCommonResult.InvalidCharacter)
            Toast.Say("UI_Trade_NotFindTradeTarget");
        return result == eCommonResult.InvalidCharacter;
    }

    /// <summary>Shows the error of a failed request. False if it failed, or if no trade is open.</summary>
    static bool SucceededInOpenTrade(IPacket reply) => TradeSucceeded(reply) && PopupTrade.YourCharGuId != 0;

    /// <summary>
    /// Gives 0 if no character with this name is found, and the window then shows "[Lv.0]".
    /// </summary>
    static int LevelOfTrader(string? name) => ZoneManager.Instance.FindCharacterByName(name) is { } trader ? trader.GetCharacterAi().level : 0;
    /// <summary>
    /// Null for a missing item or an item id of 0. A name therefore proves that the item exists,
    /// which lets the callers read its count.
    /// </summary>
    static string? NameOfTraded(TradeItem? item) => item is { itemId: not 0 } ? Localization.Get(DataManager.Instance.GetItemData(item.itemId)?.itemName) : null;
}
