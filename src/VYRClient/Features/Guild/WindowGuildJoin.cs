namespace VYRClient;

/// <summary>The guilds that the player may join.</summary>
public partial class WindowGuildJoin : UIWindow // TODO(Guild)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
