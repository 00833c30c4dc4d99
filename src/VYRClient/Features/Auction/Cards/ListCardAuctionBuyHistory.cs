using VYRShareLib;

namespace VYRClient;

/// <summary>An entry of the purchase history: the bought item with the date, its price, and the average market price for one.</summary>
public class ListCardAuctionBuyHistory : ListCardAuction
{
    public void SetItem(AuctionHistory purchase)
    {
        ShowItem(purchase.GetItem());
        SetLabel("lbl_buytime", TimeOf(purchase.regDate));
        SetLabel("lbl_buyprice", purchase.price.ToStringCurrency());
        this.SetPrice("lbl_buyprice_avg", purchase.avgPrice);
    }
}
