namespace VYRClient;

/// <summary>Asks the fallen player where to go on.</summary>
public partial class PopupHudRestart : UIPopup1
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
