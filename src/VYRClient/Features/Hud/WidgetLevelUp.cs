/*
 * Meets the widget contract with empty overrides, so initialising, refreshing and clicking change
 * nothing.
 */
namespace VYRClient;

/// <summary>Celebrates a new level.</summary>
public partial class WidgetLevelUp : UIVYRWidget
{
    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
