namespace VYRClient;

/// <summary>A timer of minutes and seconds.</summary>
public partial class WidgetTimer : UIVYRWidget // TODO(Dungeon)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
