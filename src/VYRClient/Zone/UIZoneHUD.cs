namespace VYRClient;

public partial class UIZoneHUD : Engine.Component
{
    /// <summary>Shows the widgets of the HUD, or hides them with every popup and window but those of the given classes.</summary>
    public static void EnableWidgetUI(bool isOn, Type[]? except) { }
}
