using VYRShareLib;

namespace VYRClient;

// Applies the results of crafting, enchanting, reforging and changing myth skills.
public partial class InventoryManager
{
    public void ProcessPacket_ItemCraft(SC_ItemCraft recv)
    {
        foreach (var material in recv.recipeItemList)
            RemoveItem(material.mId, material.count, AnyBag, isUpdateInventory: true);
        if (recv.result == eCommonResult.Success && UIManager.Find<WindowCraft>() is { } window)
        {
            window.SetCraftItemResult(recv.craftId, recv.failCount, recv.successCount, [.. recv.greatRewardItems.Values]);
            window.RefreshRecipe();
        }
        RefreshBagViews();
        UIManager.Refresh<WidgetQuestList>();
    }

    /// <summary>Applies the result of a reforge. Removes the used stone even if the reforge has failed.</summary>
    public void ProcessPacket_Reforge(SC_Item_Reforge recv, bool isSuccess)
    {
        // Reads the stone's type first, because RemoveItem may remove the last stone.
        var isEnchant = GetItem(recv.stoneItem_mId, out var stone) && stone.itemData!.IsReforgeEnchantScroll();
        RemoveItem(recv.stoneItem_mId, count: 1, eInventoryType.Backpack, isUpdateInventory: true);
        if (!GetItem(recv.reforgeTargetItem_mId, out var item, BackpackOrEquipment))
        {
            EndWaitForResult(UIName.WIINDOW_REFORGE); // otherwise, SetEnchantResult ends the wait
            return;
        }
        var before = item.Clone();
        ChangeItem(item, recv.item);
        if (IsEquipedItem(item.mId))
        {
            var change = item.GetReforgeStat();
            change.SubStat(before.GetReforgeStat());
            ApplyStatChange(change);
        }
        if (UIManager.Shown<WindowReforge>() is { } window)
            window.SetEnchantResult(before, recv.reforgeTargetItem_mId, isSuccess, isEnchant);
    }

    /// <param name="isSuccess">not used</param>
    public void ProcessPacket_MythSkillChange(SC_MythItem_SkillChange recv, bool isSuccess)
    {
        if (!GetItem(recv.item.mId, out var item, BackpackOrEquipment))
        {
            EndWaitForResult(UIName.WINDOW_SKILL_CHANGE);
            return;
        }
        recv.item.itemData = DataManager.Instance.GetItemData(recv.item.itemId);
        var before = item.Clone();
        ChangeItem(item, recv.item);
        if (UIManager.Shown<WindowSkillChange>() is { } window)
            window.ShowResult(before, recv.item);
    }

    /// <summary>Changes an item's table row after an enchantment, or removes the item if <paramref name="enchantedItemId"/> is 0.</summary>
    public void SetEnchantedRow(Item item, int enchantedItemId)
    {
        if (enchantedItemId != 0 && DataManager.Instance.GetItemData(enchantedItemId) is null)
            return;
        var isWorn = IsEquipedItem(item.mId);
        var change = new Stat();
        change.SubStat(item.GetWornStat());
        if (enchantedItemId == 0)
        {
            RemoveItem(item.mId, count: 1, isWorn ? eInventoryType.Equip : eInventoryType.Backpack, isUpdateInventory: true);
        }
        else
        {
            item.itemId = enchantedItemId;
            LinkTables(item);
            change.AddStat(item.GetWornStat());
        }
        if (isWorn)
            ApplyStatChange(change);
    }

    /// <summary>Unblocks an upgrade window that has no result to show.</summary>
    static void EndWaitForResult(string path)
    {
        if (UIManager.Instance.GetUI(path) is UpgradeWindow window)
            window.SetNoResult();
    }
}
