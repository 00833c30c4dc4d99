namespace VYRClient;

/// <summary>The player's bag in the shop's window for buying. Its buttons are hidden.</summary>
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
