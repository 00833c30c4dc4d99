using VYRShareLib;

namespace VYRClient;

/// <summary>Gives equipment random options.</summary>
public partial class WindowReforge : UIWindow
{
    public static Item? DefaultSelectedItem, DefaultSelectedStone, DefaultSelectedEnchantScroll; // TODO(Upgrade)
    public void SetEnchantResult(Item oldItem, int reforgeTargetItem_mId, bool isSuccess, bool isEnchant) { } // TODO(Upgrade)
    public void SetNoResult() { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
