using Engine;

namespace VYRClient;

/// <summary>Tutorial in which the player uses an item that gives Rena's blessing, and then sees the blessing.</summary>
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
        RequireClickOnTarget(scenes: [1, 2, 3, 4]);
        if (Info<LockTutorialRenaInfo>() is { } info)
            _targetItemID = info.targetItemID;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            // The player uses the item.
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenOpen<PopupInventory>(FastPollSeconds, bag =>
                {
                    // Scrolls to the item, and sets renaTutoTargetItemMID.
                    bag.SetTutorialRena(_targetItemID);
                    var id = bag.renaTutoTargetItemMID;
                    AttachMarkerWhenFound(scene: 2, FastPollSeconds, () => ObjectOf(bag.GetItemCardByMID(id, checkEquiped: false)));
                });
                break;
            // The player clicks the button that shows the blessing.
            case 3:
                // Hides PopupCharacterStatus, because it would cover the button that the player has to click.
                UIManager.Hide<PopupCharacterStatus>();
                break;
        }
    }

    protected override bool ProcessInteractiveTouch(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key != GetTouchUIEventKey(sceneNumber: 2) || !TryGetFollowTarget<Transform>(GetTargetUIEventKey(sceneNumber: 2), out var card))
            return base.ProcessInteractiveTouch(key, type, uiEvent);
        if (type != UIEventType.DoubleClick || !IsRaycastHit(card, uiEvent))
            return false;
        // Clicks the card twice: the first click selects the item, and the second uses it.
        UIEvents.Click(card.Object);
        UIEvents.Click(card.Object);
        return true;
    }
}
