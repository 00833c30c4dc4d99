namespace VYRClient;

/// <summary>The bag beside a merchant's wares, only to look at.</summary>
public class PopupInventoryShopBuy : PopupInventory
{
    public override void RefreshBtnState() { }

    protected override void OnInit()
    {
        base.OnInit();
        SetShopMode(true);
    }
}
