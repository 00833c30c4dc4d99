using VYRShareLib;

namespace VYRClient;

/// <summary>What the player could drink, in the quick slots and in the bag.</summary>
public static class Potions
{
    /// <summary>The strongest that lies in no quick slot; null without one.</summary>
    public static Item? BestLeftInBag()
    {
        InventoryManager.instance.GetItem_ByItemType(eItemType.HealingPotion, out var potions);
        return potions.Where(potion => HealingOf(potion) > 0 && QuickSlotManager.instance.GetQuickSlot_byItemId(potion.itemId) is null).MaxBy(HealingOf);
    }

    /// <summary>Whether the bag holds a stronger one than all quick slots.</summary>
    public static bool AreBetterInBag() => BestLeftInBag() is { } best
        && QuickSlotManager.instance.GetQuickSlot_byItemType(eItemType.HealingPotion).All(slot => DataManager.Instance.GetItemData(slot.itemId)?.etcValue < HealingOf(best));

    /// <summary>There are some in the quick slots, and none is drunk without being asked for.</summary>
    public static bool AreSwitchedOff() => QuickSlotManager.instance.GetQuickSlot_byItemType(eItemType.HealingPotion) is { Count: > 0 } slots && slots.TrueForAll(static slot => !slot.isOn);

    /// <summary>0 for what is for higher levels.</summary>
    static int HealingOf(Item potion) => potion.itemData is { isQuickSlotUse: 1 } row && row.itemLevel <= ZonePlayer.Instance.PCLevel ? row.etcValue : 0;
}
