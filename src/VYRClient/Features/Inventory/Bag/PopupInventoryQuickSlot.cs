using VYRShareLib;

namespace VYRClient;

/// <summary>The bag while the quick slots are arranged: the player chooses an item here, then a slot of the HUD.</summary>
public class PopupInventoryQuickSlot : PopupInventory
{
    WidgetHudQuickSlot? widgetQuickSlot;

    /// <summary>Stands below the items while none is chosen.</summary>
    string _hint = "UIInventory_QuickSlotHint";

    public void SetTutorialQuickSlot(int itemID) => PutFirst(itemID);

    public void ShowHint(string textKey)
    {
        _hint = textKey;
        RefreshSelectedItemInfo();
    }

    public override void OnSelectItemCard(UICard card)
    {
        base.OnSelectItemCard(card);
        if (widgetQuickSlot != null)
            widgetQuickSlot.Ready(true);
    }

    public override void RefreshBtnState() { }

    public override void RefreshSelectedItemInfo()
    {
        base.RefreshSelectedItemInfo();
        // The label takes the template's text whenever it is shown again.
        SetLabelFromLocalize("lbl_hint", _hint);
    }

    public override void RefreshInventory()
    {
        updateFlag = true;
        base.RefreshInventory();
    }

    /// <summary>New gear is not listed here: its offer comes afterwards.</summary>
    public override void DeleteBadge() { }

    public override void OnBtnClose()
    {
        if (widgetQuickSlot != null)
            widgetQuickSlot.EndEditing();
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        isPopStack = false;
        OnBtnClose();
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

    protected override bool IsCurrentTabItem(ItemData? row) => base.IsCurrentTabItem(row) && row!.IsQuickSlotUse();
}
