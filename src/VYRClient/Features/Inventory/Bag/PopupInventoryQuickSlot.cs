/*
 * Lists only items usable in a quick slot and keeps the HUD's quick slot widget in step: OnInit
 * opens it, selecting a card readies it, and disabling the popup ends its edit mode.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The bag in which the player selects an item for a quick slot.</summary>
public class PopupInventoryQuickSlot : PopupInventory
{
    WidgetHudQuickSlot? widgetQuickSlot;

    public void SetTutorialQuickSlot(int itemID) => PutFirst(itemID);

    public override void OnSelectItemCard(UICard card)
    {
        base.OnSelectItemCard(card);
        // Follows the base call, so that the base class handles the card before the widget takes
        // the selected item.
        if (widgetQuickSlot != null)
            widgetQuickSlot.Ready(takesSelectedItem: true);
    }

    public override void RefreshBtnState() { }

    public override void RefreshInventory()
    {
        updateFlag = true;
        base.RefreshInventory();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (!IsShuttingDown && widgetQuickSlot != null)
            widgetQuickSlot.SetEditMode(isEdit: false, isAutoUse: true);
    }

    protected override void OnInit()
    {
        base.OnInit();
        widgetQuickSlot = UIManager.Open<WidgetHudQuickSlot>();
        QuickSlotMode(true);
    }

    /// <summary>
    /// The null test comes first, because IsQuickSlotUse needs a row.
    /// </summary>
    protected override bool IsCurrentTabItem(ItemData? row) => row is not null && base.IsCurrentTabItem(row) && row.IsQuickSlotUse();
}
