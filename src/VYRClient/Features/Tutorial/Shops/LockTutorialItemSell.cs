/*
 * Points in turn to the player's items, the sell button and the close button, with all markers
 * reserved in OnEnableUI.
 */
namespace VYRClient;

/// <summary>Tutorial that shows how items are sold to a merchant.</summary>
public class LockTutorialItemSell : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 2, UIName.POPUP_INVENTORY_SHOP_SELL, "CenterPosItems");
        PointAt(scene: 3, UIName.WINDOW_NPC_SHOP_SELL, "btn_sell");
        PointAt(scene: 4, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        // Only closing requires a click on the target, so the player can finish without selling
        // anything.
        RequireClickOnTarget(scenes: [4]);
        _exceptClosePopupWindowTypes.AddRange([typeof(WindowNpcShopSell), typeof(PopupTopbar), typeof(PopupInventoryShopSell)]);
    }
}
