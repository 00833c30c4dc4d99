/*
 * Shows one of the player's own listings and lets the player cancel it, take it back or collect
 * its proceeds. SetItem stores the listing and derives the label, timer and visible buttons from
 * its state. A click then goes through the matching IsCan method, which returns a verdict and a
 * message, and on to Ask. Ask either shows that message or sends the request once the player has
 * confirmed.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>One of the player's own listings, with the button that fits its state.</summary>
public class ListCardAuctionSell : ListCardAuction
{
    public AuctionItem? auction_Item { get; private set; }

    /// <summary>
    /// Without a listing this yields the state with value 0, so Allows tests for null before it
    /// looks at the state.
    /// </summary>
    eAuctionState State => (eAuctionState)(auction_Item?.auctionState ?? 0);

    public void SetItem(AuctionItem listing)
    {
        auction_Item = listing;
        ShowItem(listing.GetItem());
        this.SetPrice("lbl_sellprice", listing.price);
        this.SetPrice("lbl_sellprice_one", listing.GetItemPricePer());
        SetLabel("lbl_sell_state", AuctionManager.GetAuctionStateString(State));
        // Resets the time first, because only a listing in the Selling state starts a timer below;
        // a reused card would otherwise keep the time of its previous listing.
        ShowNoTime();
        // The callback rewrites only the label. It leaves auctionState alone, so State and the
        // three buttons stay as they were until SetItem runs again.
        if (State == eAuctionState.Selling)
            ShowRemainTime(listing.expireTime, () => SetLabel("lbl_sell_state", AuctionManager.GetAuctionStateString(eAuctionState.Expired)));
        // The three checks accept disjoint states, so at most one button is visible. A listing in
        // the Selling state, for example, shows btn_sellcancel and hides the other two.
        SetVisible("btn_sellcancel", IsCanSellCancel(out _));
        SetVisible("btn_collect", IsCanCollect(out _));
        SetVisible("btn_calculate", IsCanCalculate(out _));
    }

    public bool IsCanSellCancel(out string errMsg) => Allows(State is eAuctionState.Register or eAuctionState.Selling or eAuctionState.RegisterWait,
        "UIAuctionMsgNotFindCancelItem", "UIAuctiontnotcancel", out errMsg);

    public bool IsCanCollect(out string errMsg) => Allows(State == eAuctionState.Expired, "UIAuctionMsgNotFindReturnItem", "UIAuctiontnotcollect", out errMsg);
    public bool IsCanCalculate(out string errMsg) => Allows(State == eAuctionState.Selled, "UIAuctionMsgNotFindCalculateItem", "UIAuctiontnotcalculate", out errMsg);

    public void OnBtnSellCancel()
    {
        var isAllowed = IsCanSellCancel(out var errMsg);
        Ask(isAllowed, errMsg, titleKey: "UIAuctionpopupsaletitle", textKey: "UIAuctionpopupsalecancelmessage", OnResultSellCancel);
    }

    public void OnBtnCollect()
    {
        var isAllowed = IsCanCollect(out var errMsg);
        Ask(isAllowed, errMsg, titleKey: "UIAuctionpopupsalecancelcollecttitle", textKey: "UIAuctionpopupcollect", OnResultCollect);
    }

    public void OnBtnCalculate()
    {
        var isAllowed = IsCanCalculate(out var errMsg);
        Ask(isAllowed, errMsg, titleKey: "UIAuctionpopupcollecttitle", textKey: "UIAuctionpopupcollectmessage", OnResultCalculate);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_sellcancel": OnBtnSellCancel(); break;
            case "btn_collect": OnBtnCollect(); break;
            case "btn_calculate": OnBtnCalculate(); break;
        }
    }

    static void OnResultSellCancel(AuctionItem listing) => ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_CANCEL(listing);

    /// <summary>Takes an expired listing back. The request is the same as for cancelling a listing.</summary>
    static void OnResultCollect(AuctionItem listing) => OnResultSellCancel(listing);
    static void OnResultCalculate(AuctionItem listing) => ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_CALCULATE(listing.idx, listing);

    /// <summary>
    /// Picks the reason for a refusal: a missing listing comes before a wrong state, and null means
    /// that nothing stands in the way. Passes turns that key into the result and the message that
    /// Ask may show.
    /// </summary>
    bool Allows(bool isInState, string noListingKey, string wrongStateKey, out string errMsg)
    {
        var refusal = auction_Item is null ? noListingKey
            : !isInState ? wrongStateKey
            : null;
        return InventoryManager.Passes(refusal, out errMsg);
    }

    /// <summary>Asks the player to confirm. If <paramref name="isAllowed"/> is false, shows <paramref name="refusal"/> instead.</summary>
    void Ask(bool isAllowed, string refusal, string titleKey, string textKey, Action<AuctionItem> send)
    {
        // Keeps the listing: the card may show another before the player confirms.
        var listing = auction_Item!;
        // The listing can be null only if the check has failed, because Allows refuses a null
        // listing. The branch that sends it therefore has one.
        if (isAllowed)
            // Translates only the text, because ConfirmDialog translates the title's key itself.
            ConfirmDialog.Ask(titleKey, Localization.Get(textKey), () => send(listing));
        else
            Toast.Show(refusal);
    }
}
