/*
 * Leads the player from the HUD's drop button to the restore popup, where an item is selected and
 * bought back, and ends at the price popup. OnEnableUI reserves the two fixed buttons of that
 * popup. OnScene polls for the other targets, which depend on visibility, on the item's id or on a
 * later popup.
 */
namespace VYRClient;

/// <summary>Tutorial in which the player buys back a lost item.</summary>
public class LockTutorialRestoreItem : TutorialUiBase
{
    /// <summary>
    /// Used as it is when the tutorial has no settings component.
    /// </summary>
    int _restoreTargetItemID = 310000;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 3, UIName.POPUP_RESTORE, "btn_currencyChange");
        PointAt(scene: 4, UIName.POPUP_RESTORE, "btn_restore");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [2, 4, 5]); // to select the item, buy it back, and confirm the price
        _exceptClosePopupWindowTypes.Add(typeof(PopupRestore));
        if (Info<LockTutorialRestoreItemInfo>() is { } info)
            _restoreTargetItemID = info.restoreItemID;
    }

    protected override void OnScene(Scene scene)
    {
        switch (NumberOf(scene))
        {
            case 1:
                HideMarkerUntilReady(scene: 1);
                // A hidden drop button counts as not found, so the marker waits until the HUD
                // shows it.
                AttachMarkerWhenFound(scene: 1, SlowPollSeconds, () =>
                    UIManager.Find<WidgetHudBtn>() is { } hud && hud.GetVisible("btn_drop") ? ChildOf(hud, "btn_drop") : null);
                break;
            case 2:
                HideMarkerUntilReady(scene: 2);
                // Looks up the popup anew on each try, so it may open after the scene has begun.
                AttachMarkerWhenFound(scene: 2, SlowPollSeconds, () =>
                    UIManager.Shown<PopupRestore>() is { } popup ? ObjectOf(popup.GetRestoreItemCardAndShowInScrollView(_restoreTargetItemID)) : null);
                break;
            case 5:
                HideMarkerUntilReady(scene: 5);
                AttachMarkerWhenFound(scene: 5, SlowPollSeconds, () => ChildOf(UIManager.Shown<PopUpPrice>(), "bt_Ok2"));
                break;
        }
    }
}
