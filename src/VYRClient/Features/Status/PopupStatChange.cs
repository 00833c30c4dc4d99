namespace VYRClient;

/// <summary>Tells for a moment how the stats have changed.</summary>
public partial class PopupStatChange : UIPopup3
{
    public static void SetBeforeStat() { } // TODO(Status)
    public static PopupStatChange? ShowAfterStat() => null; // TODO(Status)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
