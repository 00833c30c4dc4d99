/*
 * Forwards a ping value to the HUD's buttons.
 */
namespace VYRClient;

public partial class GameManager
{
    public void RefreshPingInfo(long ping)
    {
        // Without the widget, the value is dropped.
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshWifiInfo(ping);
    }
}
