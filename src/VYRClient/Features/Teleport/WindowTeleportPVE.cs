namespace VYRClient;

/// <summary>The places to which a teleporter sends.</summary>
public partial class WindowTeleportPVE : UIWindow // TODO(Maps)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
