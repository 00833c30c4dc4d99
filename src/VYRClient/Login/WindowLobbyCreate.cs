namespace VYRClient;

/// <summary>Where the player makes a character.</summary>
public partial class WindowLobbyCreate : UIWindow
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
