namespace VYRClient;

/// <summary>The player's pets.</summary>
public partial class WindowPet : UIWindow
{
    public void SetAwakenTab() { } // TODO(Pet)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
