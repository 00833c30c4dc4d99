namespace VYRClient;

/// <summary>The menu with all windows.</summary>
public partial class WidgetMenu : UIVYRWidget
{
    public void OnBtnClose() => Hide();

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
