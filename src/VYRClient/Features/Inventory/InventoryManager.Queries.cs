using System.Diagnostics.CodeAnalysis;
using VYRShareLib;

namespace VYRClient;

// Finds and counts items. Copy a returned list of items, because the next call reuses it.
public partial class InventoryManager
{
    static readonly eInventoryType[] SearchOrder = [eInventoryType.Backpack, eInventoryType.Equip, eInventoryType.PKDropBag, eInventoryType.Warehouse];

    readonly List<Item> listTempItems = new(10);

    /// <summary>Finds a stack in a bag.</summary>
    /// <param name="slotType">the bag, or <see cref="BackpackOrEquipment"/></param>
    public bool GetItem(int item_mId, [NotNullWhen(true)] out Item? item, eInventoryType slotType = eInventoryType.Backpack)
    {
        if (slotType == BackpackOrEquipment)
            return mapBackPack.TryGetValue(item_mId, out item) || mapEquipItems.TryGetValue(item_mId, out item);
        return GetInventory(slotType).TryGetValue(item_mId, out item);
    }

    /// <summary>Finds a stack in any of the four bags.</summary>
    public bool FindItem(int itemMId, [NotNullWhen(true)] out Item? item, out eInventoryType invenType)
    {
        foreach (var bag in SearchOrder)
        {
            invenType = bag;
            if (GetItem(itemMId, out item, bag))
                return true;
        }
        item = null;
        invenType = eInventoryType.__MAX__;
        return false;
    }

    /// <summary>Returns the item id of a stack; -1 if no bag contains the stack.</summary>
    [PublicAPI] public int GetItemIdByMid(int itemMid) => FindItem(itemMid, out var item, out _) ? item.itemId : -1;
    /// <summary>Returns the table row of a stack; null if no bag contains the stack.</summary>
    public ItemData? GetItemDataByMid(int itemMid) => FindItem(itemMid, out var item, out _) ? DataManager.Instance.GetItemData(item.itemId) : null;
    public bool IsCursedEnchantScroll(int item_mId) => GetItem(item_mId, out var item) && item.itemData!.IsCursedEnchantScroll();

    public void GetItem_ByItemId(int itemId, out List<Item> items) => items = Matching(mapBackPack, itemId, static (item, id) => item.itemId == id);

    public void GetItem_ByItemId(int itemId, out List<Item> items, bool isLock) =>
        items = Matching(mapBackPack, (itemId, isLock), static (item, key) => item.itemId == key.itemId && item.IsLock() == key.isLock);

    public void GetItem_ByItemType(eItemType itemType, out List<Item> items) =>
        items = Matching(mapBackPack, itemType, static (item, type) => item.itemData?.itemType == type);

    public void GetItem(eItemType itemType, out Item? firstItem, out int itemTotalCount)
    {
        GetItem_ByItemType(itemType, out var items);
        firstItem = items.FirstOrDefault();
        itemTotalCount = (int)Total(items);
    }

    [PublicAPI]
    public Item? GetFirstItem(int itemID)
    {
        GetItem_ByItemId(itemID, out var items);
        return items.FirstOrDefault();
    }

    public Item? GetBiggestCountItem(int itemID)
    {
        GetItem_ByItemId(itemID, out var items);
        return items.MaxBy(item => item.count);
    }

    public long GetBackpackItemCount(int itemID) => GetItemHaveCount_byItemId(itemID);
    public long GetItemHaveCount_byItemId(int itemId) => GetItemHaveCount_byItemId_InventoryType(eInventoryType.Backpack, itemId);

    public long GetItemHaveCount_byItemId(int itemId, bool isLock)
    {
        GetItem_ByItemId(itemId, out var items, isLock);
        return Total(items);
    }

    public long GetItemHaveCount_byItemId_InventoryType(eInventoryType type, int itemId) =>
        Total(Matching(GetInventory(type), itemId, static (item, id) => item.itemId == id));

    public long GetItemHaveCount_byItemType(eItemType itemType)
    {
        GetItem_ByItemType(itemType, out var items);
        return Total(items);
    }

    /// <summary>Returns the last revival scroll in the backpack that has this use type, or null.</summary>
    /// <param name="effectValue">the highest effect value of all matching scrolls, not always the returned scroll's value</param>
    [PublicAPI]
    public Item? GetReviveScrollItem(eItemUseType useType, out int effectValue)
    {
        effectValue = 0;
        var scrolls = Matching(mapBackPack, useType, static (item, use) => item.itemData!.IsRevivalScroll() && item.itemData.useType == use);
        foreach (var scroll in scrolls)
        {
            if (DataManager.Instance.GetStatusEffect(scroll.itemData!.itemSkill)?.unitList is [var first, ..])
                effectValue = Math.Max(effectValue, first.value);
        }
        return scrolls.LastOrDefault();
    }

    /// <summary>Returns the ids of stacks that can be merged, grouped by item id.</summary>
    public Dictionary<int, List<int>> GetCanCombineItem() => mapBackPack.Values
        .Where(item => item.itemData is { stackType: eItemStackType.Stackable, isPeriod: false })
        .GroupBy(item => item.itemId, item => item.mId)
        .Where(stacks => stacks.Count() > 1)
        .ToDictionary(stacks => stacks.Key, stacks => stacks.Order().ToList());

    /// <summary>Returns the items of a bag that fit the key. The next call reuses the list.</summary>
    List<Item> Matching<TKey>(Dictionary<int, Item> bag, TKey key, Func<Item, TKey, bool> fits)
    {
        listTempItems.Clear();
        foreach (var item in bag.Values)
        {
            if (fits(item, key))
                listTempItems.Add(item);
        }
        return listTempItems;
    }

    static long Total(List<Item> items)
    {
        long total = 0;
        foreach (var item in items)
            total += item.count;
        return total;
    }
}
