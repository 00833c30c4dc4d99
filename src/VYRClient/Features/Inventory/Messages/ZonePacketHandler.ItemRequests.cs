/*
 * Builds the client's item requests and passes them to NetworkManager. Equip, unequip, sell and
 * move requests are checked against the inventory or for an empty list first, and send nothing if
 * no item remains; the other methods send whatever they are given. The methods change no items
 * themselves: the inventory changes when the reply reaches a Process_ handler of this class. Two
 * requests keep state until their reply: combining stores a callback in a static field, and
 * crafting registers a hook that captures its arguments.
 */
using VYRShareLib;

namespace VYRClient;

// Sends requests about items. Silently skips items that can't be equipped or sold.
public partial class ZonePacketHandler
{
    /// <summary>
    /// Sent by SendItemSellAll, whose callers pass no NPC id of their own.
    /// </summary>
    const int SellAllNpcZid = 23577;

    /// <summary>
    /// Callback of the latest combine request. Process_SC_ITEM_COMBINE takes it out at the next
    /// reply, and invokes it only on success.
    /// </summary>
    static Action? _onItemCombineSuccess;

    static InventoryManager Inventory => InventoryManager.instance;

    /// <summary>
    /// With worn_mId 0, a ring goes to a free hand, left before right. An item that is already worn
    /// sends nothing.
    /// </summary>
    public static void SendItemEquip(Item? item)
    {
        if (item is not null && Inventory.IsCanEquip(item) && !Inventory.IsEquipedItem(item.mId))
            NetworkManager.Instance.SendPacket(new CS_ItemEquip { item_mId = item.mId, equipType = SlotFor(item, worn_mId: 0) });
    }

    /// <summary>Requests to unequip an item. The request contains the item's slot, and 0 as the stack id.</summary>
    public static void SendItemUnequip(Item? item)
    {
        // Passes the item's own id, so that a ring worn on the right hand yields Ring_R and not
        // the slot of its table row.
        if (item is not null && Inventory.IsEquipedItem(item.mId))
            NetworkManager.Instance.SendPacket(new CS_ItemEquip { equipType = SlotFor(item, worn_mId: item.mId) });
    }

    /// <summary>
    /// Drops the items that fail IsCanSell and sends the rest. If none remain, there is no packet
    /// and so no reply.
    /// </summary>
    public static void SendItemSell(List<TargetItem> items, int npczid)
    {
        if (Sellable(items) is { Count: > 0 } sellable)
            NetworkManager.Instance.SendPacket(new CS_ItemSell { itemList = sellable, npczId = npczid });
    }

    /// <summary>
    /// Offers the whole backpack at full stack counts, reduced by Sellable. Unlike SendItemSell, it
    /// sends the packet even if the list ends up empty.
    /// </summary>
    [PublicAPI]
    public static void SendItemSellAll()
    {
        GetTargetItemList([.. Inventory.GetInventory(eInventoryType.Backpack).Values], eInventoryType.Backpack, out var all);
        NetworkManager.Instance.SendPacket(new CS_ItemSell { itemList = Sellable(all), npczId = SellAllNpcZid });
    }

    /// <summary>
    /// The reply reaches Process_SC_ITEM_USE, which also releases the window lock of
    /// PopupItemDevide.
    /// </summary>
    public static void SendItemUse(int item_mId, int targetzId, long useItemCount, bool is_auto_use) =>
        NetworkManager.Instance.SendPacket(new CS_ItemUse { useItem_mId = item_mId, targetzId = targetzId, useItemCount = useItemCount, isAuto = is_auto_use });

    /// <summary>
    /// The scroll count and the item's new id are applied only when Process_SC_ITEM_ENCHANT
    /// receives the reply.
    /// </summary>
    public static void SendItemEnchant(int item_mId, int scroll_mId) =>
        NetworkManager.Instance.SendPacket(new CS_ItemEnchant { enchantedItem_mId = item_mId, scrollItem_mId = scroll_mId });

    public static void SendItemReforge(int item_mId, int stone_mId) =>
        NetworkManager.Instance.SendPacket(new CS_Item_Reforge { reforgeTargetItem_mId = item_mId, stoneItem_mId = stone_mId });

    public static void SendMythEnchant(int targetItem_mId) => NetworkManager.Instance.SendPacket(new CS_MythItem_SkillChange { item_mId = targetItem_mId });

    public static void SendShardEnchant(int targetShard_mId, int scrollItem_mId) =>
        NetworkManager.Instance.SendPacket(new CS_Shard_Enchant { targetShard_mId = targetShard_mId, scrollItem_mId = scrollItem_mId });

    /// <param name="oneProductMaterialItemIDAndCounts">materials of one product, to show unused materials if the server crafts fewer times than requested</param>
    public static void SendItemCraft(int craftId, long craftCount, Dictionary<int, int>? replaceGroupIndexDic, Dictionary<int, long>? oneProductMaterialItemIDAndCounts)
    {
        // The packet holds the count as an int, so craftCount must fit into that range. A null
        // dictionary is sent as an empty one.
        var request = new CS_ItemCraft { craftId = craftId, craftCount = (int)craftCount, replaceGroupIndexList = replaceGroupIndexDic ?? [] };
        // The lambda captures the requested count and the materials, which ShowReturnedMaterials
        // compares with the reply. The new SC_ItemCraft serves only to read its packet type.
        NetworkManager.Instance.SendPacket(request, new SC_ItemCraft().PacketType,
            reply => ShowReturnedMaterials((SC_ItemCraft)reply, craftCount, oneProductMaterialItemIDAndCounts), PacketHook.ExtendRemoveType.Onece);
    }

    /// <summary>Requests to merge stacks in the backpack, even if none can be merged.</summary>
    public static void SendItemCombine(Action? onItemCombineSuccess = null)
    {
        // Stored before sending, so that it is in place when the reply arrives. A call without a
        // callback clears an earlier one.
        _onItemCombineSuccess = onItemCombineSuccess;
        NetworkManager.Instance.SendPacket(new CS_ItemCombine { mapCombineItem = Inventory.GetCanCombineItem() });
    }

    public static void SendItemInvenToWareHouse(List<Item>? itemList, int npczid) => ItemMove(itemList, eInventoryType.Warehouse, npczid);
    public static void SendItemWareHouseToInven(List<Item>? itemList, int npczid) => ItemMove(itemList, eInventoryType.Backpack, npczid);
    /// <summary>
    /// Process_SC_ITEM_WAREHOUSE_LIST handles the reply and resets the stored warehouse contents.
    /// </summary>
    public static void SendGetWareHouseList() => NetworkManager.Instance.SendPacket(new CS_ItemWareHouse_List());

    /// <summary>Requests to lock an item, or to unlock a locked one.</summary>
    public static void SendItemLock(int item_mId) => NetworkManager.Instance.SendPacket(new CS_ItemLock { item_mId = item_mId });

    public static void SendItemRestore(List<TargetItem> itemList, eCurrencyType currencyType, int npczid) =>
        NetworkManager.Instance.SendPacket(new CS_ItemRestore { itemList = itemList, currencyType = currencyType, npczId = npczid });

    public static void SendBackpackExtend() => NetworkManager.Instance.SendPacket(new CS_BackpackExtend());

    /// <param name="Init">not used</param>
    public static void SendEquipItemVisiblity(short flag, bool Init = false) =>
        NetworkManager.Instance.SendPacket(new CS_EquipItem_Visibility { equipVisibility = flag });

    /// <summary>
    /// Gives each target the full stack count and the same inventory type. The caller decides what
    /// that type means: SendItemSellAll passes where the items are, ItemMove passes where they go.
    /// </summary>
    public static void GetTargetItemList(List<Item> itemList, eInventoryType invenType, out List<TargetItem> targets) =>
        targets = itemList.ConvertAll(item => new TargetItem(item.mId, item.itemId, item.count, invenType));

    static void ItemMove(List<Item>? itemList, eInventoryType slotTo, int npczid)
    {
        // A null list becomes an empty one, which the count check below stops.
        GetTargetItemList(itemList ?? [], slotTo, out var targets);
        if (targets.Count > 0)
            NetworkManager.Instance.SendPacket(new CS_ItemMoveSlot { itemList = targets, slotTo = slotTo, npczId = npczid });
    }

    /// <summary>
    /// Returns a new list and leaves the passed one as it is.
    /// </summary>
    static List<TargetItem> Sellable(List<TargetItem> items) => items.FindAll(item => Inventory.IsCanSell(item.item_mId, out _));

    /// <summary>Returns the slot for equipping or unequipping an item.</summary>
    /// <param name="worn_mId">only for rings: id of the equipped ring whose slot to return; 0 prefers a free slot</param>
    static eEquipSlot SlotFor(Item item, int worn_mId)
    {
        // The item must have a table row, because the next line reads it without a null check.
        var row = item.GetItemData()!;
        if (row.itemType == eItemType.ring)
        {
            // Example for worn_mId 0: with ring 7 on the left and nothing on the right, the ids
            // are 7 and 0, so the result is Ring_R.
            foreach (var hand in (ReadOnlySpan<eEquipSlot>)[eEquipSlot.Ring_L, eEquipSlot.Ring_R])
            {
                Inventory.GetEquipedItem_BySlot(hand, out var ring); // an empty item with id 0 for a free slot
                if (ring.mId == worn_mId)
                    return hand;
            }
        }
        // Also reached by a ring that matched no hand, such as when both hands are full and
        // worn_mId is 0.
        return row.equipSlot;
    }

    /// <summary>Shows the unused materials if the server crafted fewer times than requested.</summary>
    static void ShowReturnedMaterials(SC_ItemCraft recv, long craftCount, Dictionary<int, long>? materials)
    {
        // Failed crafts count as done. Example: 10 requested, 6 succeeded and 1 failed leaves 3; a
        // material needed twice per product is then shown as 6.
        var unfinished = craftCount - recv.successCount - recv.failCount;
        if (recv.result != eCommonResult.Success || unfinished <= 0 || materials is null)
            return;
        // If the craft result is on screen, waits until it closes before showing the materials.
        if (UIManager.Shown<PopupCraftResult>() is { } result)
            result.onCloseInstantAction += Show;
        else
            Show();

        void Show()
        {
            var popup = UIManager.Open<PopupCraftReturn>();
            if (popup != null)
                popup.Reset([.. materials.Select(material => new ItemIdCountPair(material.Key, unfinished * material.Value))]);
        }
    }
}
