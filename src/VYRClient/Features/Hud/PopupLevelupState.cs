namespace VYRClient;

/// <summary>Shows what a new level has brought.</summary>
public partial class PopupLevelupState : UIPopup2
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
