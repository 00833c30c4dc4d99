namespace VYRClient;

/// <summary>Phase, countdown and teams of a manor's battle.</summary>
public partial class WidgetHudManor : UIVYRWidget // TODO(Manor)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
