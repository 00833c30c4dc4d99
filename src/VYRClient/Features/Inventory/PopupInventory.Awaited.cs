/*
 * Gives the inventory popup its refresh, setup and event methods, whose bodies are empty, so calls
 * change nothing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class PopupInventory : UIPopup1
{
    public void RefreshItem(Item item) { } // TODO(Items)
    public override void Refresh() { } // TODO(Items)
    protected override void OnInit() { } // TODO(Items)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(Items)
}
