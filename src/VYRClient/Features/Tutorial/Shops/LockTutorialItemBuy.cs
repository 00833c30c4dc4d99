using Engine;

namespace VYRClient;

/// <summary>Tutorial in which the player buys one item from a merchant.</summary>
public class LockTutorialItemBuy : TutorialUiBase
{
    int _itemIDForBuy;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 3, UIName.POPUP_NUMBER_PAD, "btn_num1");
        PointAt(scene: 4, UIName.POPUP_NUMBER_PAD, "btn_ok");
        PointAt(scene: 5, UIName.WINDOW_NPC_SHOP, "btn_buy");
        PointAt(scene: 7, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [2, 3, 4, 5, 6, 7]);
        _exceptClosePopupWindowTypes.AddRange([typeof(WindowNpcShop), typeof(PopupTopbar), typeof(PopupInventoryShopBuy)]);
        if (Info<LockTutorialItemBuyInfo>() is { } info)
            _itemIDForBuy = info._itemIDForBuy;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            // The guide explains the merchant.
            case 1:
                SetVisible(scene.uiEventKey, false);
                WhenOpen<WindowNpcShop>(FastPollSeconds, shop =>
                {
                    // Empties the basket, so that the tutorial buys only one potion.
                    shop.OnBtnCancel();
                    SetVisible(scene.uiEventKey, true);
                });
                break;
            // The player selects the potion.
            case 2 when UIManager.Find<WindowNpcShop>() is { } shop:
                // Scrolls back to the start, because the potion may be out of view.
                shop.GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
                AttachMarker(scene: 2, ObjectOf(shop.GetListCardNpcShop(_itemIDForBuy)));
                break;
            // The player confirms the price.
            case 6:
                // Keeps attaching the marker, because the price popup may be created again.
                RepeatUntilTrue(FastPollSeconds, () =>
                {
                    AttachMarker(scene: 6, ChildOf(UIManager.Find<PopUpPrice>(), "bt_Ok2"));
                    return false;
                });
                break;
        }
    }
}
