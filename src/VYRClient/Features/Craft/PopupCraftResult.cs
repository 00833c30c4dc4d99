namespace VYRClient;

/// <summary>What came of crafting.</summary>
public partial class PopupCraftResult : UIPopup2
{
    public Action? onCloseInstantAction; // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
