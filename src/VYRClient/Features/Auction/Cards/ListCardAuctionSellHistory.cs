using VYRShareLib;

namespace VYRClient;

/// <summary>An item that the player has sold, with the price and the amount after commission.</summary>
public class ListCardAuctionSellHistory : ListCardAuction
{
    public void SetItem(AuctionHistory sale)
    {
        ShowItem(sale.GetItem());
        SetLabel("lbl_selltime", TimeOf(sale.regDate));
        SetLabel("lbl_sellprice", sale.price.ToStringCurrency());
        SetLabel("lbl_commissionedprice", (sale.price - sale.commissionPrice).ToStringCurrency());
    }
}
