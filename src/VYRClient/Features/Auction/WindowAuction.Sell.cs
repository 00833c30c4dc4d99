/*
 * Shows the player's own listings in the Sell tab and collects the proceeds of sold ones. Opening
 * the tab and the refresh button both lead to OnBtnRefresh_Sell, which requests the list from the
 * server. The reply stores it in AuctionManager and refreshes the window, which brings control to
 * Refresh_Sell. The listings are not kept here, so the counts and the state of the collect button
 * come from AuctionManager at the time of drawing.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The player's own listings.
public partial class WindowAuction
{
    const long AllSold = -1;

    readonly RefreshThrottle refreshTime_Sell = new();

    static int SoldCount => House.GetStateCount_InSellList(eAuctionState.Selled);

    static void OnBtnCalculateAll()
    {
        if (SoldCount == 0)
            Toast.Say("UIAuctionSalenotcalculate");
        else
            ConfirmDialog.Ask("UIAuctionpopupcollecttitle", Localization.Get("UIAuctionpopupcollectmessage"), OnResultCalculateAll);
    }

    static void OnResultCalculateAll() => ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_CALCULATE(AllSold, listing: null);

    void OnEnableUI_Sell() => OnBtnRefresh_Sell(isTimeCheck: false);
    void OnDisableUI_Sell() => refreshTime_Sell.StopCountDown();
    void OnBtnSellRegist_Sell() => OnTabAuction(eAuctionTab.SubTab_SellRegist);

    void OnUIEvent_Sell(string key)
    {
        switch (key)
        {
            case "btn_sell_regist2": OnBtnSellRegist_Sell(); break;
            case "btn_sell_refresh2": OnBtnRefresh_Sell(isTimeCheck: true); break;
            // Handles the disabled button too: a click shows a message that nothing has been sold.
            case "btn_calculateall" or "btn_calculateall_disable": OnBtnCalculateAll(); break;
        }
    }

    /// <summary>Requests the player's listings.</summary>
    /// <param name="isTimeCheck">true to limit requests with <see cref="RefreshThrottle"/>, as for the refresh button; false for no limit</param>
    void OnBtnRefresh_Sell(bool isTimeCheck)
    {
        // With isTimeCheck false, TryBegin is not called, so opening the tab requests the list
        // without asking the throttle.
        var mayRequest = !isTimeCheck || refreshTime_Sell.TryBegin();
        if (mayRequest)
            ZonePacketHandler.Send_CS_AUCTION_ITEM_SELL_LIST();
        else
            Refresh();
        refreshTime_Sell.CountDown(this, "lbl_refresh2");
    }

    void Refresh_Sell()
    {
        RefreshScrollView("obj_grid_Sell", "obj_empty2", [.. House.GetMySellList()],
            (ListCardAuctionSell card, AuctionItem listing) => card.SetItem(listing));
        SetLabel("lbl_sell_count", $"{House.GetMySellList().Count}");
        SetLabel("lbl_sell_count_total", $"/{AuctionManager.SELL_REGISTER_MAX_COUNT}");
        SetLabel("lbl_sellcomplete_count", Localization.Format("UIAuctionSalesuccesstotal", SoldCount));
        SetLabel("lbl_currentTax",
            Localization.Format("UI_Siege_Castle_exchange_fees", AuctionManager.GetCurrentCommision(), ShopManager.TaxRate, AuctionManager.HouseCommission));
        // Depends on sold listings, not on the number of listings: with five listings and none
        // sold, the button is not ready.
        this.SetReady("btn_calculateall", SoldCount > 0);
    }
}
