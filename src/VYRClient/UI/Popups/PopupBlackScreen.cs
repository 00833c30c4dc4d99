namespace VYRClient;

/// <summary>Covers everything in black.</summary>
public class PopupBlackScreen : UIPopup3
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
