namespace VYRClient;

/// <summary>Whom the player has killed, and who has killed him.</summary>
public partial class WindowRecorder : UIWindow // TODO(Guild)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
