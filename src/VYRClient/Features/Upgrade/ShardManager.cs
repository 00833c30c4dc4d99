using VYRShareLib;

namespace VYRClient;

/// <summary>Checks whether shards can be enchanted, and applies the server's results to the inventory.</summary>
public class ShardManager : iContents
{
    const int HighestLevel = 10;

    public static ShardManager instance => ContentsManager.Get<ShardManager>(eContentsType.Shard)!;

    public bool IsCanEnchant(Item? item, out string errMsg, bool bCheckLock = true)
    {
        errMsg = "";
        if (item?.itemData is not { } row)
            return false;
        string? reasonKey = null;
        if (bCheckLock && item.IsLock())
            reasonKey = "UIEnchantMsgNoEnchantLockItem";
        else if (row.enchantNum >= HighestLevel)
            reasonKey = "UIShardMsgNoMoreEnchant";
        else if (!row.isEnchantable || row.enchantRateGroup == 0)
            reasonKey = "UIShardMsgNoEnchant";
        return InventoryManager.Passes(reasonKey, out errMsg);
    }

    public void GetShardItem(int shard_mId, out Item? findItem) => InventoryManager.instance.GetItem(shard_mId, out findItem, InventoryManager.BackpackOrEquipment);

    public void ProcessPacket_Shard_Enchant(SC_Shard_Enchant recv)
    {
        InventoryManager.instance.RemoveItem(recv.scrollItem_mId, count: 1, eInventoryType.Backpack, isUpdateInventory: true);
        var isSuccess = recv.result == eCommonResult.Success;
        var before = InventoryManager.instance.GetItemDataByMid(recv.targetShard_mId);
        Shard_Enchant(recv.targetShard_mId, recv.enchantShardItem, isSuccess);
        // Gets the shard's new data, or null if the attempt has destroyed the shard.
        var after = DataManager.Instance.GetItemData(recv.enchantShardItem.itemId);
        QuestManager.Instance.OnShardEnchant(isSuccess, (after ?? before)?.GetShardType() ?? eShardType.None, after?.enchantNum ?? 0);
    }

    /// <param name="enchantedItem">the shard after the attempt; its itemId is 0 if it was destroyed</param>
    public void Shard_Enchant(int targetShard_mId, Item enchantedItem, bool isSuccess)
    {
        GetShardItem(targetShard_mId, out var shard);
        var before = shard?.itemData;
        if (shard is not null)
        {
            // Sets the shard's new level, or removes a destroyed shard.
            InventoryManager.instance.SetEnchantedRow(shard, enchantedItem.itemId);
            if (enchantedItem.itemId != 0)
                InventoryManager.instance.ChangeItem(shard, enchantedItem); // copies all other data
        }
        // Skips the result popup for shards up to the level enchantShardShow.
        var isSafe = before?.enchantNum <= DataManager.Instance.GetConfigConstatant().enchantShardShow;
        if (UIManager.Shown<WindowShardEnchant>() is { } window)
            window.ShowResult(targetShard_mId, before?.itemId ?? 0, enchantedItem.itemId, isSuccess, isSafe);
    }
}
