namespace VYRClient;

/// <summary>The auction house.</summary>
public partial class WindowAuction : UIWindow // TODO(Auction)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
