namespace VYRClient;

public partial class WindowWish : UIWindow
{
    public static void Open(int npcZId) { } // TODO(WebEvent)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
