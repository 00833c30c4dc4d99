using VYRShareLib;

namespace VYRClient;

/// <summary>Enchants equipment with scrolls.</summary>
public partial class WindowEnchant : UIWindow
{
    public static Item? DefaultSelectItem, DefaultSelectScroll; // TODO(Upgrade)
    public void RefreshEnchant() { } // TODO(Upgrade)
    public void SetEnchantResult(int beforeItemId, int enchantedItemId, int enchantedItem_mId, bool isSuccess, bool isCursed, bool isProtected, bool isSafeMode, bool failedButProtected) { } // TODO(Upgrade)
    public void SetNoResult() { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
