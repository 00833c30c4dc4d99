using VYRShareLib;

namespace VYRClient;

// The equipped items. The GetEquipedItem_By methods return an empty item if they find none, never null.
public partial class InventoryManager
{
    /// <summary>Class of the player's character; None if there is no character.</summary>
    public static eEquipClassType OwnEquipClass => (eEquipClassType)(ZonePlayer.OwnRules?.GetCharacterStatData()?.GetEquipClassType() ?? 0);

    public bool IsEquipedItem(int item_mId) => mapEquipItems.ContainsKey(item_mId);
    /// <param name="itemId">not used</param>
    [PublicAPI] public bool IsEquipedItem(int item_mId, int itemId) => IsEquipedItem(item_mId);

    [PublicAPI] public void GetEquipedItem_ByMId(int item_mId, out Item item) => item = mapEquipItems.GetValueOrDefault(item_mId) ?? new Item();
    public Item? GetFirstEquipedItemByItemID(int itemID) => FirstWorn(itemID, static (item, id) => item.itemId == id);
    public void GetEquipedItem_BySlot(eEquipSlot equipSlot, out Item item) => item = WornIn(equipSlot) ?? new Item();

    /// <summary>Returns the item in a slot. WeaponMain and WeaponTwo count as the same slot.</summary>
    public void GetEquipedItem_ByRelatedSlot(eEquipSlot equipSlot, out Item item) => item = FirstWorn(equipSlot, IsInRelatedSlot) ?? new Item();

    public static eEquipSlot GetRelatedSlot(eEquipSlot slot) => slot switch
    {
        eEquipSlot.WeaponMain => eEquipSlot.WeaponTwo,
        eEquipSlot.WeaponTwo => eEquipSlot.WeaponMain,
        _ => eEquipSlot.None,
    };

    /// <summary>Returns the stack id of the item in a slot. Rings count as Ring_L.</summary>
    public int GetEquipedItem_mId_BySlot(eEquipSlot equipSlot) => WornWithRowSlot(equipSlot)?.mId ?? 0;

    [PublicAPI]
    public void GetEquipedItem_ByItemType(eItemType itemType, out Item item) =>
        item = FirstWorn(itemType, static (worn, type) => worn.itemData?.itemType == type) ?? new Item();

    [PublicAPI] public ItemData GetEquipItemData(eEquipSlot equipSlot) => WornIn(equipSlot)?.itemData ?? new ItemData();
    public int GetEquipItemId(eEquipSlot equipSlot) => WornIn(equipSlot)?.itemId ?? 0;

    /// <summary>Returns the equipped two-handed weapon if <paramref name="row"/> is a shield, which would replace it. Otherwise, returns null.</summary>
    public Item? WeaponInTheWayOf(ItemData row)
    {
        var isShield = !row.IsWeapon() && EquipRules.DisplacedBy(row.equipSlot).Contains(eEquipSlot.WeaponTwo);
        return isShield ? WornIn(eEquipSlot.WeaponTwo) : null;
    }

    /// <summary>Requests to equip an item. If it is a mount, dismounts first. The bags change when the server replies.</summary>
    public void EquipItem(Item item)
    {
        if (!HasLevelFor(item.itemData!))
            return;
        DismountBeforeMountChange(item);
        ZonePacketHandler.SendItemEquip(item);
    }

    public void UnEquipItem(Item item)
    {
        DismountBeforeMountChange(item);
        ZonePacketHandler.SendItemUnequip(item);
    }

    /// <summary>Equips an item from the backpack. If the reply names no item, only empties the slot.</summary>
    public void ProcessPacket_Equip(SC_ItemEquip recv)
    {
        var change = new Stat();
        // Finds the old item before the new one is added to the same slot.
        var old = WornIn(recv.equipType);
        if (GetItem(recv.item_mId, out var item))
        {
            item.equipSlot = (short)recv.equipType;
            RemoveItem(item.mId, item.count, eInventoryType.Backpack, isUpdateInventory: false);
            AddItem(item, isNew: false, eInventoryType.Equip);
            if (item.itemData!.IsRide())
                ZonePlayer.OwnRules?.SetRideID(item.itemId);
            change.AddStat(item.GetWornStat());
        }
        TakeOff(old, change);
        foreach (var hand in EquipRules.DisplacedBy(item?.itemData!.equipSlot ?? eEquipSlot.None))
            TakeOff(WornIn(hand), change);
        ShowStatChange(change);
        // Recalculates how many bullets a shot uses, because this depends on the equipped weapon.
        ZonePacketHandler.RefreshRaceDmgBullet(old, isEquip: false);
        ZonePacketHandler.RefreshRaceDmgBullet(item, isEquip: true);
    }

    /// <summary>Adds <paramref name="change"/> to the stats of the player's character.</summary>
    public static void ApplyStatChange(Stat change)
    {
        if (ZonePlayer.OwnCharacter != null)
            ZonePlayer.OwnCharacter.CalcStat(change, updateEvent: true);
    }

    /// <summary>Applies a change of the stats, and shows it to the player.</summary>
    static void ShowStatChange(Stat change)
    {
        PopupStatChange.SetBeforeStat();
        ApplyStatChange(change);
        PopupStatChange.ShowAfterStat();
    }

    /// <summary>Moves an equipped item to the backpack, and subtracts its stats from <paramref name="change"/>.</summary>
    void TakeOff(Item? item, Stat change)
    {
        if (item is null)
            return;
        item.equipSlot = 0;
        // Removes the whole stack, because removing a part would reduce item.count, which AddItem needs.
        RemoveItem(item.mId, item.count, eInventoryType.Equip, isUpdateInventory: false);
        AddItem(item, isNew: false, eInventoryType.Backpack);
        change.SubStat(item.GetWornStat());
    }

    public static bool IsForHigherLevels(ItemData row) => row.itemLevel > (ZonePlayer.OwnRules?.level ?? 0);

    /// <summary>Whether the character's level is high enough for an item. Shows a toast if not.</summary>
    public static bool HasLevelFor(ItemData row)
    {
        if (!IsForHigherLevels(row))
            return true;
        Toast.Say("UIItemNotEnoughLevel", row.itemLevel);
        return false;
    }

    static void DismountBeforeMountChange(Item item)
    {
        if (item.itemData!.IsRide() && ZonePlayer.OwnCharacter != null && ZonePlayer.OwnCharacter.IsRide)
            ZonePlayer.Instance.ToggleRide();
    }

    /// <summary>Returns the slot of an equipped item. Falls back to its slot in the item table.</summary>
    static eEquipSlot SlotOf(Item item) => item.equipSlot != 0 ? (eEquipSlot)item.equipSlot : item.itemData!.equipSlot;

    static bool IsInRelatedSlot(Item worn, eEquipSlot slot)
    {
        if (SlotOf(worn) == slot)
            return true;
        return worn.equipSlot != 0 && worn.itemData!.IsWeapon() && (eEquipSlot)worn.equipSlot == GetRelatedSlot(slot);
    }

    Item? WornIn(eEquipSlot slot) => FirstWorn(slot, static (item, slot) => SlotOf(item) == slot);

    Item? WornWithRowSlot(eEquipSlot slot) => FirstWorn(slot, static (item, slot) => item.itemData?.equipSlot == slot);

    Item? FirstWorn<TKey>(TKey key, Func<Item, TKey, bool> fits)
    {
        foreach (var item in mapEquipItems.Values)
        {
            if (fits(item, key))
                return item;
        }
        return null;
    }
}
