namespace VYRClient;

/// <summary>Friends, foes and blocked players.</summary>
public partial class PopupCommunity : UIPopup1 // TODO(Friends)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
