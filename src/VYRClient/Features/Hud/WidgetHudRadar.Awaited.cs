/*
 * Accepts an area's name, which may be null, and its PK type, but displays neither; refreshes and
 * events do nothing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WidgetHudRadar : UIVYRWidget
{
    public void SetAreaName(string? name, eAreaPKType pkType) { } // TODO(Hud)
    public override void Refresh() { } // TODO(Hud)
    protected override void OnInit() { } // TODO(Hud)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Hud)
}
