/*
 * Accepts targets, refreshes and UI events without acting on them; only SelectTarget takes null,
 * which stands for no target.
 */
namespace VYRClient;

public partial class WidgetHudPicking : UIVYRWidget
{
    public void SelectTarget(ZoneCharacterControl? target) { } // TODO(Hud)
    public void SetCurrentBattleTarget(ZoneCharacterControl target) { } // TODO(Hud)
    public override void Refresh() { } // TODO(Hud)
    protected override void OnInit() { } // TODO(Hud)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Hud)
}
