/*
 * Opens a small popup with the number passed to ShowUI, which the HUD's drop button counts, and
 * hides it on an event from its background.
 */
using Engine;

namespace VYRClient;

/// <summary>Shows how many items and experience losses from deaths the player can still buy back.</summary>
public class PopupHudDropItem : UIPopup2
{
    public override bool LeavesGameInFront => true;

    public static void ShowUI(int dropCount)
    {
        if (UIManager.Open<PopupHudDropItem>() is { } popup)
            popup.SetDropCount(dropCount);
    }

    public void SetDropCount(int count)
    {
        SetLabel("lbl_dropcount", Localization.Format("UICountNumber", count));
        // Zones where players can plunder items get their own text. Other zones, and missing zone
        // data, get the common one.
        SetLabelFromLocalize("lbl_desc", SceneLoader.Instance.GetZoneData() is { pkItemPlunder: true } ? "UI_pkserverPkItemDrop_Msg" : "UI_PkItemDrop_Msg");
    }

    [PublicAPI] public void ReleaseUI() => Hide();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "spr_bg")
            Hide();
    }
}
