namespace VYRClient;

/// <summary>Puts a potion into a quick slot: the one that lies in one already, if the player has done that.</summary>
public class LockTutorialQuickSlot : TutorialUiBase
{
    int _targetItemID;

    public override bool IsKnown => QuickSlotManager.instance.GetQuickSlotMap().Values.Any(static slot => slot is { itemId: not 0, isOn: true });

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(1, UIName.WIDGET_HUD_QUICK_SLOT, "btn_manage");
        PointAt(5, UIName.POPUP_INVENTORY_QUICK_SLOT, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.AddRange([1, 2, 3, 4, 5]);
        _targetItemID = Info<LockTutorialQuickSlotInfo>() is { } info ? info.targetItemID : _targetItemID;
        if (UIManager.Find<WidgetHudQuickSlot>() is { } slots && slots.GetFirstQuickSlotCard() is { } first && first.GetItem() is { } kept && kept.itemData?.IsHealingPotion() == true)
            _targetItemID = kept.itemId;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1:
                WhenOpen<WidgetHudQuickSlot>(Often, slots =>
                {
                    FollowWhenFound(3, Often, () => ChildOf(slots.GetFirstQuickSlotCard(), "btn_click"));
                    FollowWhenFound(4, Often, () => ChildOf(slots.GetFirstQuickSlotCard(), "btn_click"));
                });
                break;
            case 2:
                HideMarker(2);
                WhenOpen<PopupInventoryQuickSlot>(Often, bag => NextFrame(() => ShowItem(bag)));
                break;
        }
    }

    void ShowItem(PopupInventoryQuickSlot bag) => Every(Often, () =>
    {
        if (!bag.ToggleItemKind(PopupInventory.eItemKind.Consume) || bag.currentItemKind != PopupInventory.eItemKind.Consume)
            return false;
        bag.SetTutorialQuickSlot(_targetItemID);
        FollowWhenFound(2, Often, () => bag.GetItemCardGameObj(_targetItemID, false));
        return true;
    });
}
