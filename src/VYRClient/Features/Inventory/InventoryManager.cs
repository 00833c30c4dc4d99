using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>The client's copy of backpack, equipment, warehouse and lost items, updated by the server's messages.</summary>
public partial class InventoryManager : iContents
{
    // Defines two names for __MAX__, because GetItem and RemoveItem interpret it differently.
    /// <summary>Lets <see cref="GetItem(int, out Item, eInventoryType)"/> search the backpack and the equipment.</summary>
    public const eInventoryType BackpackOrEquipment = eInventoryType.__MAX__;
    /// <summary>Lets <see cref="RemoveItem"/> search all bags.</summary>
    public const eInventoryType AnyBag = eInventoryType.__MAX__;

    const int WholeStack = 0;

    static readonly eInventoryType[] RemovalOrder = [eInventoryType.Backpack, eInventoryType.Warehouse, eInventoryType.Equip, eInventoryType.PKDropBag];

    readonly Dictionary<int, Item> mapBackPack = [], mapEquipItems = [], mapWarehouseItems = [], mapPKDrops = [];
    readonly HashSet<int> hashNewItem = [];

    public static InventoryManager instance => ContentsManager.Get<InventoryManager>(eContentsType.Inventory)!;

    /// <summary>Clears the items of the previous character.</summary>
    public void Init()
    {
        mapBackPack.Clear();
        mapEquipItems.Clear();
        mapWarehouseItems.Clear();
        mapPKDrops.Clear();
        hashNewItem.Clear();
        ClearSalvageItem();
        Init_SetItemChecker();
    }

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (isFirst)
            ZonePacketHandler.SendItemRestoreList();
    }

    /// <summary>Returns the stacks of a bag, by their ids. The dictionary is not a copy.</summary>
    public Dictionary<int, Item> GetInventory(eInventoryType slotType) => slotType switch
    {
        eInventoryType.Backpack => mapBackPack,
        eInventoryType.Warehouse => mapWarehouseItems,
        eInventoryType.Equip => mapEquipItems,
        eInventoryType.PKDropBag => mapPKDrops,
        _ => [],
    };

    public void ResetBackPack(List<Item>? items) => Reset(eInventoryType.Backpack, items);
    public void ResetEquip(List<Item>? items) => Reset(eInventoryType.Equip, items?.FindAll(item => item.mId != 0));
    public void ResetWareHouse(List<Item>? items) => Reset(eInventoryType.Warehouse, items);
    public void ResetPKDrops(List<Item>? items) => Reset(eInventoryType.PKDropBag, items);
    public void ClearPkDropBack() => mapPKDrops.Clear();

    /// <summary>Adds a stack to a bag, or updates the count of a known stack.</summary>
    public void AddItem(Item? item, bool isNew, eInventoryType slotType)
    {
        if (item is null || item.GetItemData() is null)
            return;
        if (isNew && item.durationTime > 0)
            item.SetDurationTime();
        var bag = slotType is eInventoryType.Warehouse or eInventoryType.Equip or eInventoryType.PKDropBag ? GetInventory(slotType) : mapBackPack;
        var change = item.count;
        if (!bag.TryGetValue(item.mId, out var stored))
        {
            stored = item;
            bag.Add(item.mId, item);
        }
        else if (slotType is eInventoryType.Warehouse or eInventoryType.Equip)
        {
            // Adds item.count for warehouse and equipment. For other bags, item.count is the new total.
            stored.count += item.count;
        }
        else
        {
            change = item.count - stored.count;
            stored.count = item.count;
        }
        if (isNew)
        {
            EventManager.ItemEvent(eItemTrigger.Get, item.itemId, change);
            AddNewItem(item.mId);
        }
        if (slotType is eInventoryType.Backpack or eInventoryType.Equip)
            PopupInventory.AddItem(stored);
        LinkTables(item);
    }

    public void AddItem(List<Item>? items, bool isNew, eInventoryType slotType)
    {
        foreach (var item in items ?? [])
            AddItem(item, isNew, slotType);
    }

    /// <summary>Adds new items to the backpack.</summary>
    /// <param name="position">not used</param>
    public void AddItem(List<Item>? rewardItems, Vector3 position) => AddItem(rewardItems, isNew: true, eInventoryType.Backpack);

    public void AddNewItem(int item_mId) => hashNewItem.Add(item_mId);
    public void ClearNewItem() => hashNewItem.Clear();
    public bool IsNewItem(int item_mId) => hashNewItem.Contains(item_mId);

    /// <summary>Copies new data into a stored item, so that references to it stay valid.</summary>
    public void ChangeItem(Item oldItem, Item? newItem)
    {
        if (newItem?.GetItemData() is null)
            return;
        var isOtherRow = oldItem.itemId != newItem.itemId;
        oldItem.Copy(newItem);
        if (LinkTables(oldItem) && isOtherRow)
            AddNewItem(newItem.mId); // only marks the item as new
    }

    /// <summary>Does nothing. <see cref="ProcessPacket_MoveSlot"/> moves items to and from the warehouse.</summary>
    [PublicAPI] public void MoveItem(Item item, eInventoryType from, eInventoryType to) { }

    /// <summary>Removes a number of items from a stack. False if the stack was not found.</summary>
    /// <param name="count">the number to remove. For backpack and lost items, 0 means the whole stack.</param>
    /// <param name="slotType">the bag, or <see cref="AnyBag"/></param>
    /// <param name="isUpdateInventory">whether to update the inventory popups</param>
    public bool RemoveItem(int item_mId, long count, eInventoryType slotType, bool isUpdateInventory)
    {
        if (item_mId == 0 || slotType > AnyBag)
            return false;
        if (slotType == AnyBag)
        {
            foreach (var bag in RemovalOrder)
            {
                var isRemoved = RemoveItem(item_mId, count, bag, isUpdateInventory);
                if (isRemoved)
                    return true;
            }
            return false;
        }
        if (!GetInventory(slotType).TryGetValue(item_mId, out var item))
            return false;
        var meansWholeStack = count < 1 && slotType is (eInventoryType.Backpack or eInventoryType.PKDropBag);
        if (meansWholeStack || count >= item.count)
        {
            GetInventory(slotType).Remove(item_mId);
            if (isUpdateInventory)
                PopupInventory.RemoveItem(item_mId);
            RemoveAlarm(item_mId);
            return true;
        }
        item.count -= count;
        if (isUpdateInventory)
            PopupInventory.UpdateItem(item_mId, item);
        return true;
    }

    public void RemoveAlarm(int item_mId) => AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.ItemGain, item_mId);

    /// <summary>Sets a used stack's count and cooldown, or removes an empty stack. False if nothing was used.</summary>
    public bool UsedItem(int item_mId, long remainCount)
    {
        if (!mapBackPack.TryGetValue(item_mId, out var item))
            return false;
        var used = item.count - remainCount;
        item.SetCoolTime();
        if (remainCount <= 0)
        {
            RemoveItem(item_mId, WholeStack, eInventoryType.Backpack, isUpdateInventory: true);
        }
        else
        {
            item.count = remainCount;
            PopupInventory.UpdateItem(item_mId, item);
        }
        return used != 0;
    }

    /// <param name="usedItem">the stack with its remaining count</param>
    public bool Process_UsedItem(TargetItem? usedItem) => usedItem is not null && UsedItem(usedItem.item_mId, usedItem.count);

    /// <summary>Subtracts used items from a stack, and starts its cooldown. The caller must refresh the windows.</summary>
    public void Process_UsedItem(ItemmIdCountPair? usedItem)
    {
        if (usedItem is null || !mapBackPack.TryGetValue(usedItem.mId, out var item))
            return;
        item.count -= usedItem.count;
        if (item.count <= 0)
            RemoveItem(item.mId, WholeStack, eInventoryType.Backpack, isUpdateInventory: true);
        else
            item.SetCoolTime();
    }

    public void Process_UsedItems(List<TargetItem>? usedItems) => usedItems?.ForEach(item => Process_UsedItem(item));
    public void Process_UsedItems(List<ItemmIdCountPair>? usedItems) => usedItems?.ForEach(Process_UsedItem);

    /// <summary>Replaces the items of a bag.</summary>
    void Reset(eInventoryType bag, List<Item>? items)
    {
        // Removes the alarms of items that the server has removed while the connection was lost.
        foreach (var item_mId in GetInventory(bag).Keys.Where(id => items?.Exists(item => item.mId == id) != true))
            RemoveAlarm(item_mId);
        // Keeps the cooldowns, because the server does not send them.
        foreach (var item in items ?? [])
        {
            if (GetInventory(bag).TryGetValue(item.mId, out var known) && known.itemId == item.itemId)
                item.coolTimeEnd = known.coolTimeEnd;
        }
        GetInventory(bag).Clear();
        AddItem(items, isNew: false, bag);
    }

    /// <summary>Stores an item's table rows in it. False if the item table lacks the item.</summary>
    static bool LinkTables(Item item)
    {
        var items = DataManager.Instance.loaderItem;
        item.itemData = items.GetItemData(item.itemId);
        if (item.itemData is not { } row)
            return false;
        item.itemExpData = items.GetItemExpData(row.expGroup, row.itemType);
        if (row.mixGroup > 0)
            item.itemMixData = items.GetItemMixData(row.mixGroup, item.itemId);
        return true;
    }
}
