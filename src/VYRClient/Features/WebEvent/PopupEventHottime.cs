using VYRShareLib;

namespace VYRClient;

/// <summary>What the running hot time gives.</summary>
public partial class PopupEventHottime : UIPopup3 // TODO(WebEvent)
{
    public static void ShowUI(List<NotifyServerEventReward> rewards) { } // TODO(WebEvent)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
