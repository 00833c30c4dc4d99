/*
 * Confirms a teleport to a saved position and sends the request with the scroll that pays for it.
 * Assigning freeTeleport fills in the labels through Refresh, and the OK button runs the checks of
 * FreeTeleportManager.CheckMove before anything is sent.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks whether to use a scroll to teleport to a saved position.</summary>
public class PopupMemoryTeleport : UIPopup2
{
    FreeTeleport? _freeTeleport;

    public FreeTeleport? freeTeleport
    {
        get => _freeTeleport;
        set
        {
            _freeTeleport = value;
            Refresh();
        }
    }

    /// <summary>
    /// Searches the inventory again on each read, so OK uses a scroll that the player has at that
    /// moment, not the one found when the popup was drawn.
    /// </summary>
    static Item? Scroll
    {
        get
        {
            InventoryManager.instance.GetItem_ByItemType(eItemType.teleportScroll, out var scrolls);
            return scrolls.FirstOrDefault();
        }
    }

    public override void Refresh()
    {
        if (freeTeleport is not { } spot)
            return;
        // Prefers the name of the area at the saved X and Z. Falls back to the player's own name
        // for the position if the zone or area is not found.
        var area = DataManager.Instance.GetZoneSettingData(spot.zoneId)?.GetAreaSettingDataByPosition(new Vector3(spot.positionX, 0, spot.positionZ));
        SetLabel("lbl_msg", Localization.Format("UI_RememberMap_Popup_Msg5", area is null ? spot.teleportName : Localization.Get(area.areaNameKey)));
        if (Scroll?.itemData is { } row)
            SetTexture("tex_priceIcon", ItemUtil.GetIconPath(row));
        SetLabel("lbl_price", "1");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_ok")
            OnBtnOk();
        else if (key is "btn_cancel" or "btn_close")
            OnBtnClose();
    }

    void OnBtnOk()
    {
        // CheckMove shows the reason for a refusal itself. The popup then stays open.
        if (freeTeleport is not { } spot || !FreeTeleportManager.Instance.CheckMove())
            return;
        if (Scroll is { } scroll)
            ZonePacketHandler.FreeTeleportMove(spot.slotId, scroll.mId);
        OnBtnClose();
    }

    void OnBtnClose() => UIManager.Instance.DeleteUI(ID);
}
