/*
 * Accepts the id of a used skill, refreshes and UI events, and changes nothing in response.
 */
namespace VYRClient;

public partial class WidgetHudSkill : UIVYRWidget
{
    public void OnUseSkill(int skillId) { } // TODO(Hud)
    public override void Refresh() { } // TODO(Hud)
    protected override void OnInit() { } // TODO(Hud)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Hud)
}
