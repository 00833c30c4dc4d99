/*
 * Gives the shop window empty handlers, so opening it, refreshing it and its UI events change
 * nothing here.
 */
namespace VYRClient;

/// <summary>The shop for gems.</summary>
public partial class WindowBmShop : UIWindow // TODO(Shop)
{
    public static void OpenShop() { } // TODO(Shop)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
