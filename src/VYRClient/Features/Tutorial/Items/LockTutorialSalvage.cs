/*
 * Leads the player through scenes 1 to 6, from opening the inventory to seeing what the salvage
 * gave. OnEnableUI reserves the markers of scenes 1, 3 and 4, whose buttons have fixed keys.
 * OnScene handles scenes 2, 5 and 6, which hide their marker first and poll the inventory or wait
 * for the message box. Scene 6 requires no click on its target, as it only shows the result.
 */
namespace VYRClient;

/// <summary>Tutorial in which the player salvages an item, and sees the result.</summary>
public class LockTutorialSalvage : TutorialUiBase
{
    /// <summary>
    /// Stays 0 if the tutorial has no settings component.
    /// </summary>
    int _salvageItemID;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 1, UIName.WIDGET_HUD_BTN, "btn_inventory");
        PointAt(scene: 3, UIName.POPUP_INVENTORY, "btn_detailinfo");
        PointAt(scene: 4, UIName.POPUP_DETAIL_INFO_ITEM, "btn_salvage");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [1, 2, 3, 4, 5]);
        if (Info<LockTutorialSalvageInfo>() is { } info)
            _salvageItemID = info.salvageItemID;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            // The player selects the item in the bag.
            case 2:
                HideMarkerUntilReady(scene: 2);
                WhenOpen<PopupInventory>(SlowPollSeconds, bag =>
                {
                    // Runs before the card lookup starts, and only once, because WhenOpen stops
                    // after its first success.
                    bag.SetTutorialSalvage(_salvageItemID);
                    // The card is looked up again every half second, and a null result just means
                    // another try.
                    AttachMarkerWhenFound(scene: 2, SlowPollSeconds, () => bag.GetItemCardGameObj(_salvageItemID, checkEquiped: true));
                });
                break;
            // The player confirms the salvage.
            case 5:
                HideMarkerUntilReady(scene: 5);
                // ShowMarker is passed as the callback, so the marker returns once it is attached
                // and need not wait out the five-second limit.
                PointAt(scene: 5, UIName.POPUP_MESSAGE_BOX, "btn_ok2", () => ShowMarker(scene: 5));
                break;
            // Points the marker to the last item that the player has gained.
            case 6:
                HideMarkerUntilReady(scene: 6);
                RepeatUntilTrue(SlowPollSeconds, () =>
                {
                    // The flag belongs to the inventory, so a closed bag and an unfinished salvage
                    // both lead to another check half a second later.
                    if (UIManager.Shown<PopupInventory>() is not { isWaitSuccessItemSalvageForTutorial: true } bag)
                        return false;
                    bag.SetTutorialSalvageEnd();
                    AttachMarkerWhenFound(scene: 6, SlowPollSeconds, bag.GetFirstSalvagedItemCardGameObj);
                    return true;
                });
                break;
        }
    }
}
