namespace VYRClient;

/// <summary>A trade between two players.</summary>
public partial class PopupTrade : UIPopup1 // TODO(Trade)
{
    public static bool IsCanTrade(string name, out string reason) => (reason = "").Length > 0; // TODO(Trade)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
