using Engine;

namespace VYRClient;

/// <summary>Uses an item with a double tap, and shows the blessing that it fills.</summary>
public class LockTutorialRena : TutorialUiBase
{
    int _targetItemID = 201021;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_inventory");
        PointAt(scene: 3, UIName.WIDGET_HUD_CHARACTER_STATUS, "btn_rena");
        PointAt(scene: 4, UIName.POPUP_INVENTORY, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _interactiveTouchSceneNumbers.AddRange([1, 2, 3, 4]);
        _targetItemID = Info<LockTutorialRenaInfo>() is { } info ? info.targetItemID : _targetItemID;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 2:
                HideMarker(2);
                WhenOpen<PopupInventory>(FastPollSeconds, bag =>
                {
                    bag.SetTutorialRena(_targetItemID);
                    AttachMarkerWhenFound(scene: 2, FastPollSeconds, () => ObjectOf(bag.GetItemCardByMID(bag.renaTutoTargetItemMID, checkEquiped: false)));
                });
                break;
            case 3:
                // This popup opens with the bag, and covers the button.
                UIManager.Hide<PopupCharacterStatus>();
                break;
        }
    }

    protected override bool ProcessInteractiveTouch(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key != GetTouchUIEventKey(2) || !TryGetFollowTarget<Transform>(GetTargetUIEventKey(2), out var card))
            return base.ProcessInteractiveTouch(key, type, uiEvent);
        if (type != UIEventType.DoubleClick || !IsRaycastHit(card, uiEvent))
            return false;
        // The first click selects the item, and the second uses it.
        UIEvents.Click(card.Object);
        UIEvents.Click(card.Object);
        return true;
    }
}
