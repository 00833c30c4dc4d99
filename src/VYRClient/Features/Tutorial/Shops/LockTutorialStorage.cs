/*
 * Explains the storage window by pointing to the bag's items, the save button, the stored items
 * and the close button.
 */
namespace VYRClient;

/// <summary>
/// Only the last scene requires a click on its target, so no item has to be stored.
/// </summary>
public class LockTutorialStorage : TutorialUiBase
{
    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PointAt(scene: 2, UIName.WINDOW_STORAGE, "CenterPosInvenItems");
        PointAt(scene: 3, UIName.WINDOW_STORAGE, "btn_save");
        PointAt(scene: 4, UIName.WINDOW_STORAGE, "CenterPosStorageItems");
        PointAt(scene: 5, UIName.POPUP_TOPBAR, "btn_close");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RequireClickOnTarget(scenes: [5]);
        // The scenes point into these windows, so they must stay open when the tutorial closes
        // other popups.
        _exceptClosePopupWindowTypes.AddRange([typeof(WindowStorage), typeof(PopupTopbar)]);
    }

    protected override void OnScene(Scene scene)
    {
        // Shows btn_save, which is hidden while no item is selected.
        if (NumberOf(scene) == 3 && UIManager.Shown<WindowStorage>() is { } window)
            window.SetVisible("btn_save", true);
    }
}
