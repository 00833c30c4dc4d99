namespace VYRClient;

/// <summary>The map of the zone and of the world.</summary>
public partial class WindowMap : UIWindow // TODO(Maps)
{
    public static void Open() { } // TODO(Maps)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
