namespace VYRClient;

/// <summary>The bag in the window for buying, without buttons.</summary>
public class PopupInventoryShopBuy : PopupInventory
{
    /// <summary>Does nothing, because all buttons stay hidden.</summary>
    public override void RefreshBtnState() { }

    protected override void OnInit()
    {
        base.OnInit();
        SetShopMode(true);
    }
}
