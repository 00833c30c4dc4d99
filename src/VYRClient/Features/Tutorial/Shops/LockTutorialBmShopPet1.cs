/*
 * Leads the player to the cash shop, to the tab of the free pet, to its buy button and to the
 * confirmation. OnInit loads the pet's shop data, whose type selects the tab and whose id selects
 * the card. Scenes 2 and 3 poll for these, as the shop's content depends on the data and the open
 * tab.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tutorial in which the player buys the cash shop's free pet. The shop stays open for <see cref="LockTutorialBmShopPet2"/>.</summary>
public class LockTutorialBmShopPet1 : TutorialUiBase
{
    /// <summary>
    /// Null if the settings or the loaded data are missing. The searches of scenes 2 and 3 then
    /// find nothing, and their markers are never attached.
    /// </summary>
    BMData? _bmData;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_bmShop");
        PointAt(scene: 4, UIName.POPUP_BM_SHOP_BUY, "btn_ok");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4]);
        _isCloseOtherUIsWhenClose = false;
        _bmData = Info<LockTutorialBmShopPetInfo>() is { } info ? DataManager.Instance.loaderBMData?.GetBMData(info._bmDataID) : null;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenOpen<WindowBmShop>(SlowPollSeconds, shop =>
                {
                    shop.StartTutorial();
                    AttachMarkerWhenFound(scene: 2, SlowPollSeconds, () => _bmData is null ? null : ChildOf(shop.GetTutorialFreePetTabUI(_bmData.type), "btn_tab"));
                });
                break;
            case 3:
                HideMarkerUntilReady(scene: 3);
                // Uses the fast interval, so the marker follows soon after the tab changes.
                AttachMarkerWhenFound(scene: 3, FastPollSeconds, FindBuyButton);
                break;
        }
    }

    SceneObject? FindBuyButton()
    {
        if (_bmData is null || UIManager.Shown<WindowBmShop>() is not { } shop)
            return null;
        // Returns the button only while the free pet's tab is open, so the marker does not attach
        // to a card before the player has switched tabs.
        return shop.IsTutorialFreePetTab(_bmData.type) ? ChildOf(shop.GetTutorialTargetCardBtn(_bmData.id), "btn_buy") : null;
    }
}
