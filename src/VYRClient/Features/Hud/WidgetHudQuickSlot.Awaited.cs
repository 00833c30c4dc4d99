/*
 * Takes the automatic-use check, item refreshes and UI events for the quick slots with empty
 * bodies, so these calls change nothing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WidgetHudQuickSlot : UIVYRWidget
{
    public static void CheckQuickSlotAutoUse() { } // TODO(Hud)
    public void RefreshItem(Item item) { } // TODO(Hud)
    public override void Refresh() { } // TODO(Hud)
    protected override void OnInit() { } // TODO(Hud)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Hud)
}
