/*
 * Gives the window empty handlers, so its shop group and npc arguments have no effect here.
 */
namespace VYRClient;

public partial class WindowNpcShop : UIWindow
{
    public static void OpenShop(int shopGroup, int npcZId) { } // TODO(Shop)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
