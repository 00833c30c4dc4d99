namespace VYRClient;

public partial class WindowStorage : UIWindow
{
    public void ResetAfterShow(int npcCharId, int npcZId) { } // TODO(Items)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
