/*
 * Builds the exit dialog for a dead player, after hiding other popups, windows and the HUD
 * widgets. The box's ID is kept in static state from creation until _onDelete clears it, so
 * callers get null only if the box cannot be created.
 */
namespace VYRClient;

public partial class PopUpMessageBox
{
    /// <summary>Tells dead players that they return to town. Hides other UI. No other message replaces this one.</summary>
    [PublicAPI]
    public static PopUpMessageBox? ShowDungeonExit(ResultDelegate resultCallBack)
    {
        var box = UIManager.Instance.CreateUI<PopUpMessageBox>();
        if (box == null)
            return null;
        HideOthers(box);
        var hud = UIZoneHUD.GetInstance();
        if (hud != null)
            hud.HideWidgetUI();
        box._onDelete = static () =>
        {
            // Must run before the reset below, which loses the ID to remove.
            _ignoreUIDListForGeneralShow.Remove(_dungeonExitPopupUID);
            _dungeonExitPopupUID = 0;
        };
        box.Ask(Text("UI_Dungeon_Dead_Popup_Title"), Text("UI_Dungeon_Dead_Popup_Info"), botMsg: null, ePopupType.Ok, resultCallBack, "UIYes", "UIYes");
        // The back button counts as OK, so the callback must accept null as its second argument.
        box.SetActionWhenBackBtn(() => resultCallBack(ePopupResult.Ok, null));
        _dungeonExitPopupUID = box.ID;
        _ignoreUIDListForGeneralShow.Add(box.ID);
        return box;
    }

    static void HideOthers(PopUpMessageBox box)
    {
        UIManager.Instance.AllHide(UIType.Popup, box, typeof(PopupWorldRaidRestart));
        UIManager.Instance.AllHide(UIType.Window, box, exceptTypes: null);
    }
}
