using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A saved place in a list, or the row that saves the place where the hero stands.</summary>
public class ListCardMemory : UICard
{
    public byte slotId;
    public bool select;

    public FreeTeleport? freeTeleport { get; set => SetState(field = value); }

    public static ListCardMemory? CreateMemoryCard(SceneObject parent, int slotType) =>
        MapCards.Create<ListCardMemory>(slotType == 1 ? UIName.LISTCARD_MEMORY : UIName.LISTCARD_POPUP_MEMORY, parent.Transform);

    public void SetState(FreeTeleport? spot)
    {
        bool isSaved = spot is { slotId: > 0 }, isFavourite = spot is { slotId: > 0, bookmark: > 0 };
        SetVisible("obj_basic", !isFavourite);
        SetVisible("obj_favorite", isFavourite);
        SetVisible("spr_empty1", !isSaved);
        SetVisible("spr_normal1", isSaved);
        SetVisible("spr_normal2", isSaved);
        SetLabel(isFavourite ? "lbl_name3" : "lbl_name1", spot?.teleportName);
        SetLabel(isFavourite ? "lbl_name4" : "lbl_name2", spot?.teleportName);
        SelectCard(false);
    }

    public void SelectCard(bool select)
    {
        SetVisible("spr_select1", this.select = select);
        SetVisible("spr_select2", select);
    }

    public void RegistPosition()
    {
        if (UIManager.Instance.IsShow(UIName.POPUP_INPUT_MEMORY))
        {
            UIManager.Instance.HideUI(UIName.POPUP_INPUT_MEMORY);
        }
        else if (UIManager.Instance.ShowUI<PopupInputMemory>(UIName.POPUP_INPUT_MEMORY) is var popup && popup != null)
        {
            (popup.slotId, popup.zoneId) = (slotId, SceneLoader.Instance.enterZoneId);
            popup.SetText(popup.GetSaveName());
        }
    }

    public override void Refresh() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is "btn_delete1" or "btn_delete2" && freeTeleport is { } spot)
            DeletePopup(spot);
    }

    protected override void OnInit() { }

    // The box carries the place: by the time of the answer this row may show another.
    static void DeletePopup(FreeTeleport spot) =>
        PopUpMessageBox.Show(Localization.Get("UI_RememberMap_Popup_Title"), Localization.Format("UI_RememberMap_Popup_Msg1", Markup.Escape(spot.teleportName ?? "")),
            PopUpMessageBox.ePopupType.OkCancel, CallbackDelete, "UI_RememberMap_Popup_Ok", "UI_RememberMap_Popup_Cancel", obj: spot);

    static void CallbackDelete(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok && obj is FreeTeleport spot)
            ZonePacketHandler.FreeTeleportRemove(spot.slotId);
    }
}
