namespace VYRClient;

/// <summary>The player's mail.</summary>
public partial class WindowMailBox : UIWindow // TODO(Mail)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
