namespace VYRClient;

/// <summary>The dungeons that can be entered.</summary>
public partial class WindowDungeon : UIWindow // TODO(Dungeon)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
