namespace VYRClient;

/// <summary>Tutorial in which the player puts a potion into the first quick slot.</summary>
public class LockTutorialQuickSlot : TutorialUiBase
{
    int _targetItemID;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_QUICK_SLOT, "btn_manage");
        PointAt(scene: 5, UIName.POPUP_INVENTORY_QUICK_SLOT, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4, 5]);
        if (Info<LockTutorialQuickSlotInfo>() is { } info)
            _targetItemID = info.targetItemID;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1:
                WhenOpen<WidgetHudQuickSlot>(FastPollSeconds, slots =>
                {
                    // Attaches markers for two clicks: the first fills the slot, the second turns on automatic use.
                    AttachMarkerWhenFound(scene: 3, FastPollSeconds, () => ChildOf(slots.GetFirstQuickSlotCard(), "btn_click"));
                    AttachMarkerWhenFound(scene: 4, FastPollSeconds, () => ChildOf(slots.GetFirstQuickSlotCard(), "btn_click"));
                });
                break;
            // Points the marker to the potion in the inventory.
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenOpen<PopupInventoryQuickSlot>(FastPollSeconds, bag => NextFrame(() => ShowItem(bag)));
                break;
        }
    }

    void ShowItem(PopupInventoryQuickSlot bag) => RepeatUntilTrue(FastPollSeconds, () =>
    {
        var hasTab = bag.ToggleItemKind(PopupInventory.eItemKind.Consume); // selects the tab
        if (!hasTab || bag.currentItemKind != PopupInventory.eItemKind.Consume)
            return false;
        bag.SetTutorialQuickSlot(_targetItemID);
        AttachMarkerWhenFound(scene: 2, FastPollSeconds, () => bag.GetItemCardGameObj(_targetItemID, checkEquiped: false));
        return true;
    });
}
