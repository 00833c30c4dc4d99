namespace VYRClient;

/// <summary>Shows how things are sold to a merchant.</summary>
public class LockTutorialItemSell : TutorialUiBase
{
    public override bool IsKnown => ShopManager.instance.HasSold;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(2, UIName.POPUP_INVENTORY_SHOP_SELL, "CenterPosItems");
        PointAt(3, UIName.WINDOW_NPC_SHOP_SELL, "btn_sell");
    }

    protected override void OnInit()
    {
        base.OnInit();
        // The window that the talk has opened is the player's afterwards: he may sell at once.
        _isCloseOtherUIsWhenFirstScene = _isCloseOtherUIsWhenClose = false;
    }
}
