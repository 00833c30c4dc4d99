using VYRShareLib;

namespace VYRClient;

/// <summary>Notifies the player of gained items, and may equip a gained mount.</summary>
public static class UIReward
{
    /// <summary>Notifies the player of gained items, and equips a gained mount if none is equipped.</summary>
    /// <param name="gainItems">not used</param>
    public static void ProcessUI_ItemObtain(List<Item> newItems, List<ItemIdCountPair>? gainItems, SC_ItemObtain.eObtainType type)
    {
        foreach (var item in newItems)
        {
            if (item.GetItemData() is not { } row)
                continue;
            // Adds no alarm for crafted items, because they have their own popup.
            if (type is not (SC_ItemObtain.eObtainType.Craft or SC_ItemObtain.eObtainType.WishEventCraft))
                ItemGainAlaram(item);
            if (row.IsRide())
                EquipRide(item);
        }
        if (UIManager.Shown<WindowCraft>() is { } window)
            window.OnItemObtain();
    }

    public static void ItemGainAlaram(Item? item)
    {
        if (item?.GetItemData() is { } row && !row.IsMoney())
            AlarmManager.instance.AddAlarm(new()
            {
                alarmType = AlarmManager.eAlarmType.ItemGain, Id = item.mId, count = item.count, obj = item, popupOpen = row.getPopup,
            });
    }

    /// <summary>Equips a mount, unless another mount is equipped.</summary>
    public static void EquipRide(Item item)
    {
        if (InventoryManager.instance.GetEquipedItem_mId_BySlot(eEquipSlot.Ride) == 0)
            InventoryManager.instance.EquipItem(item);
    }
}
