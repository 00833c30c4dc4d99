/*
 * Draws one slot of the saved positions and starts saving or deleting it. Assigning freeTeleport
 * calls SetState, which picks the empty, normal or favourite look. A click on a delete button asks
 * for confirmation, and CallbackDelete then sends the request; the stored list changes only when
 * the server's reply is processed. RegistPosition uses slotId, which the freeTeleport setter does
 * not change, so the two must be set separately.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A saved position in a list, or the row that saves the player's current position.</summary>
public class ListCardMemory : UICard
{
    const string keyObjBasic = "obj_basic", keyObjFavorite = "obj_favorite", keySprEmpty1 = "spr_empty1", keybtnDelete1 = "btn_delete1", keybtnDelete2 = "btn_delete2";
    const string keySprNormal1 = "spr_normal1", keySprNormal2 = "spr_normal2", keySprSelect1 = "spr_select1", keySprSelect2 = "spr_select2";
    const string keyLblSlotName1 = "lbl_name1", keyLblSlotName2 = "lbl_name2", keyLblSlotName3 = "lbl_name3", keyLblSlotName4 = "lbl_name4";

    public byte slotId;
    public bool select;

    public FreeTeleport? freeTeleport
    {
        get;
        set
        {
            // Redraws even if the value is the same, which also clears the selection.
            field = value;
            SetState(value);
        }
    }

    public static ListCardMemory? CreateMemoryCard(SceneObject parent, int slotType)
    {
        var path = slotType == CardMapMemory.BesideMap ? UIName.LISTCARD_MEMORY : UIName.LISTCARD_POPUP_MEMORY;
        return CardGrid.ShowExisting(UIManager.Instance.CreateUI<ListCardMemory>(path)!, parent);
    }

    public void SetState(FreeTeleport? spot)
    {
        SelectCard(false);
        // Treats a position with slot number 0 like null: both show an empty slot, because
        // GetEmptySlotIndex counts slots from 1.
        if (spot is not { slotId: > 0 })
        {
            SetEmptySlot();
            return;
        }
        var isFavourite = spot.bookmark != 0;
        SetLook(isSaved: true, isFavourite);
        // Sets the name on two labels: this one for the normal row, the next one for the selected row.
        SetLabel(isFavourite ? keyLblSlotName3 : keyLblSlotName1, spot.teleportName);
        SetLabel(isFavourite ? keyLblSlotName4 : keyLblSlotName2, spot.teleportName);
    }

    public void SelectCard(bool select)
    {
        this.select = select;
        SetVisible(keySprSelect1, select);
        SetVisible(keySprSelect2, select);
    }

    public void RegistPosition() => PopupInputMemory.Toggle(slotId);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // An empty slot has no position, so a click on its delete buttons does nothing.
        if (type == UIEventType.Click && key is (keybtnDelete1 or keybtnDelete2) && freeTeleport is { } spot)
            DeletePopup(spot);
    }

    // Asks the player to confirm, then deletes the saved position.
    static void DeletePopup(FreeTeleport spot) =>
        PopUpMessageBox.Show(Localization.Get("UI_RememberMap_Popup_Title"), Localization.Format("UI_RememberMap_Popup_Msg1", Markup.Escape(spot.teleportName ?? "")),
            PopUpMessageBox.ePopupType.OkCancel, CallbackDelete, "UI_RememberMap_Popup_Ok", "UI_RememberMap_Popup_Cancel", obj: spot);

    /// <summary>
    /// Takes the position from obj, not from the card, so the answer applies to the position named
    /// in the question even if the card shows another one by then.
    /// </summary>
    static void CallbackDelete(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok && obj is FreeTeleport spot)
            ZonePacketHandler.FreeTeleportRemove(spot.slotId);
    }

    void SetEmptySlot() => SetLook(isSaved: false, isFavourite: false);

    /// <summary>
    /// An empty slot uses the basic object with spr_empty1. A saved favourite uses the favourite
    /// object, with both normal sprites switched on.
    /// </summary>
    void SetLook(bool isSaved, bool isFavourite)
    {
        SetVisible(keyObjBasic, !isFavourite);
        SetVisible(keyObjFavorite, isFavourite);
        SetVisible(keySprEmpty1, !isSaved);
        SetVisible(keySprNormal1, isSaved);
        SetVisible(keySprNormal2, isSaved);
    }
}
