namespace VYRClient;

/// <summary>Restores broken items while that event runs.</summary>
public partial class PopupItemRestoration : UIPopup2 // TODO(WebEvent)
{
    public static void RequestItemRestorationInfo() { } // TODO(WebEvent)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
