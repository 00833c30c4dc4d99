/*
 * Holds one shard in a static field, which all windows of this type share; the methods have empty
 * bodies, so calling them changes nothing.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Enchants shards.</summary>
public partial class WindowShardEnchant : UIWindow
{
    public static Item? DefaultSelectShard; // TODO(Upgrade)
    public void ShowResult(int enchantedItem_mId, int oldItemId, int enchantedItemId, bool isSuccess, bool isSafeMode) { } // TODO(Upgrade)
    public void SetNoResult() { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
