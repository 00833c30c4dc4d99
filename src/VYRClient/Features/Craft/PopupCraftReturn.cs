using VYRShareLib;

namespace VYRClient;

/// <summary>The materials that crafting did not get to.</summary>
public partial class PopupCraftReturn : UIPopup2
{
    public void Reset(List<ItemIdCountPair> materials) { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
