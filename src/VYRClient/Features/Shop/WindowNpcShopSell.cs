/*
 * Reports no item as selected and drops added items; opening, refreshing, initialising and UI
 * events have no effect here either.
 */
namespace VYRClient;

public partial class WindowNpcShopSell : UIWindow
{
    public bool IsSelectedItem(int item_mId) => false; // TODO(Shop)
    public void AddItem(VYRShareLib.Item item) { } // TODO(Shop)
    public static void OpenShop(int shopGroup, int npcZId) { } // TODO(Shop)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
