/*
 * Declares two button calls with empty bodies, which have no effect.
 */
namespace VYRClient;

public partial class WidgetHudBtn
{
    public void RefreshCounterBtn(int zid) { } // TODO(Hud)
    public static void RequestToServerHasPetRemix() { } // TODO(Hud)
}
