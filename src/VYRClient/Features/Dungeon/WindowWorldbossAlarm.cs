namespace VYRClient;

/// <summary>Which bosses walk the world.</summary>
public partial class WindowWorldbossAlarm : UIWindow // TODO(Dungeon)
{
    public static void OpenWindow() { } // TODO(Dungeon)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
