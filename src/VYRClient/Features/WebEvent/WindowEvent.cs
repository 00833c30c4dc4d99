/*
 * Gives the window empty overrides, so a refresh or a UI event has no effect here.
 */
namespace VYRClient;

/// <summary>The running events.</summary>
public partial class WindowEvent : UIWindow // TODO(WebEvent)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
