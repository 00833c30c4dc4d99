/*
 * Finds the zone's HUD, shows or hides its widgets, and deletes the popups that float over it.
 */
using Engine;

namespace VYRClient;

/// <summary>The HUD as a whole.</summary>
public partial class UIZoneHUD
{
    static readonly string[] Floating =
        ["Hud/PopupHudBuffTooltip", "Hud/PopupHudRena", "Fountain/PopupHudFountain", "Craft/PopupCraftTooltip", "Hud/PopupHudDropItem"];

    static UIZoneHUD? _instance;

    /// <summary>None outside of zones.</summary>
    public static UIZoneHUD? GetInstance()
    {
        // Searches the scenes only while no HUD is stored. A search that finds none is repeated at
        // the next call.
        if (_instance == null)
            _instance = Scenes.Find<UIZoneHUD>();
        return _instance;
    }

    /// <summary>
    /// Moves the whole widget panel to another layer, so no widget is closed.
    /// </summary>
    public void HideWidgetUI() => UIManager.Instance.ChangePanelLayer(UIManager.eUIPanelType.Widget, VYRExtensions.idxLayerHide);
    public void ShowWidgetUI() => UIManager.Instance.ChangePanelLayer(UIManager.eUIPanelType.Widget, VYRExtensions.idxLayerUI);

    /// <summary>Closes what floats over the HUD.</summary>
    public void ReleaseUI()
    {
        foreach (var path in Floating)
            UIManager.Instance.DeleteUI(path);
    }
}
