using VYRShareLib;

namespace VYRClient;

public partial class WidgetHudQuickSlot
{
    public static void CheckQuickSlotAutoUse() { } // TODO(Hud)
}
