namespace VYRClient;

/// <summary>Lists the lines that a game master can type into the chat.</summary>
public class WidgetCheat : UIVYRWidget
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
