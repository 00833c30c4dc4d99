/*
 * Derives the window from UIWindow with overrides that ignore refreshes and UI events.
 */
namespace VYRClient;

/// <summary>The player's own guild.</summary>
public partial class WindowGuildManage : UIWindow // TODO(Guild)
{
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
