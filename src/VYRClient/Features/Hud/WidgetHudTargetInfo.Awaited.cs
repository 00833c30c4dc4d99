/*
 * Accepts the character to show as the target, or null for none, and leaves the display as it is.
 */
namespace VYRClient;

public partial class WidgetHudTargetInfo : UIVYRWidget
{
    public void InitCharacter(ZoneCharacterControl? target) { } // TODO(Hud)
    public override void Refresh() { } // TODO(Hud)
    protected override void OnInit() { } // TODO(Hud)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Hud)
}
