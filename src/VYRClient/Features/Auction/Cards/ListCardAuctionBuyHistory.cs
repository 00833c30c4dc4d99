using VYRShareLib;

namespace VYRClient;

/// <summary>A past purchase, with the average market price of a single piece.</summary>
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
