namespace VYRClient;

/// <summary>The bag in the window for buying, without buttons.</summary>
public class PopupInventoryShopBuy : PopupInventory
{
    public override void RefreshBtnState() { }

    protected override void OnInit()
    {
        base.OnInit();
        SetShopMode(true);
    }
}
