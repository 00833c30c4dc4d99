using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An own listing, with the one button that its state allows.</summary>
public class ListCardAuctionSell : ListCardAuction
{
    AuctionItem auctionItem = new();

    public void SetItem(AuctionItem listing)
    {
        auctionItem = listing;
        var state = (eAuctionState)listing.auctionState;
        ShowItem(listing.GetItem());
        this.SetPrice("lbl_sellprice", listing.price);
        this.SetPrice("lbl_sellprice_one", listing.GetItemPricePer());
        SetLabel("lbl_sell_state", AuctionManager.GetAuctionStateString(state));
        SetLabel("lbl_remaintime", "-");
        if (state == eAuctionState.Selling)
            ShowRemainTime(listing.expireTime, () => SetLabel("lbl_sell_state", AuctionManager.GetAuctionStateString(eAuctionState.Expired)));
        SetVisible("btn_sellcancel", state is eAuctionState.Register or eAuctionState.Selling or eAuctionState.RegisterWait);
        SetVisible("btn_collect", state == eAuctionState.Expired);
        SetVisible("btn_calculate", state == eAuctionState.Selled);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;

        // The card may show another listing by the time the player answers.
        var listing = auctionItem;
        switch (key)
        {
            case "btn_sellcancel":
                Question.Ask("UIAuctionpopupsaletitle", Localization.Get("UIAuctionpopupsalecancelmessage"), () => ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_CANCEL(listing));
                break;
            case "btn_collect":
                Question.Ask("UIAuctionpopupsalecancelcollecttitle", Localization.Get("UIAuctionpopupcollect"), () => ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_CANCEL(listing));
                break;
            case "btn_calculate":
                Question.Ask("UIAuctionpopupcollecttitle", Localization.Get("UIAuctionpopupcollectmessage"),
                    () => ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_CALCULATE(listing.idx, listing));
                break;
        }
    }
}
