/*
 * Passes a character's changes on to the widgets concerned. The methods are static and keep no
 * widget: those that need an instance look it up on each call, and do nothing if UIManager finds
 * none.
 */
using VYRShareLib;

namespace VYRClient;

// Updates the HUD when a character changes.
public partial class ZoneCharacterControl
{
    public static void RefreshRideUI()
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is { } buttons)
            buttons.RefreshRideBtn();
    }

    static void CheckQuickSlots() => WidgetHudQuickSlot.CheckQuickSlotAutoUse();

    static void RefreshVisibilityToggle(eEquipVisibilityFlag part) => PopupCharacterStatus.RefreshVisibilityInfo(part);

    static void OfferCounter(int attackerZid)
    {
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshCounterBtn(attackerZid);
    }
}
