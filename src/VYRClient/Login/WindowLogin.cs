namespace VYRClient;

/// <summary>Where the player signs in and chooses a server.</summary>
public partial class WindowLogin : UIWindow
{
    /// <summary>The list of servers or of the player's characters is open.</summary>
    public bool IsSelectUIOpen { get; private set; }

    public void CloseWindows() => IsSelectUIOpen = false;

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
