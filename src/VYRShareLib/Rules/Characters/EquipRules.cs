namespace VYRShareLib;

/// <summary>Rules for equipped items: classes, slots and stats.</summary>
public static class EquipRules
{
    static readonly eEquipSlot[] TwoHandedSlot = [eEquipSlot.WeaponTwo], OneHandedSlots = [eEquipSlot.WeaponMain, eEquipSlot.WeaponSub];

    /// <param name="equipClass">Class of the character that wears the item.</param>
    public static bool SuitsClass(this ItemData row, eEquipClassType equipClass) =>
        row.equipClassType == (short)eEquipClassType.All || (row.equipClassType & (short)equipClass) != 0;

    /// <summary>Returns the other slots that are emptied when an item is equipped in this one.</summary>
    public static ReadOnlySpan<eEquipSlot> DisplacedBy(eEquipSlot slot) => slot switch
    {
        eEquipSlot.WeaponMain or eEquipSlot.WeaponSub => TwoHandedSlot,
        eEquipSlot.WeaponTwo => OneHandedSlots,
        _ => [],
    };

    /// <summary>Whether the right ring is the weaker one. When both hands have a ring, a new ring replaces the weaker one.</summary>
    public static bool IsRightRingWeaker(Item left, Item right) => Worth(right).CompareTo(Worth(left)) < 0;

    /// <summary>Returns the stats of the item's row and of its reforging, as a new object.</summary>
    public static Stat GetWornStat(this Item item)
    {
        var stat = item.GetReforgeStat();
        stat.AddStat(DataManager.Instance.loaderItem.GetItemStat(item.itemId));
        return stat;
    }

    public static Stat GetWornStat(IEnumerable<Item> worn)
    {
        var stat = new Stat();
        foreach (var item in worn)
            stat.AddStat(item.GetWornStat());
        return stat;
    }

    static (int Options, int Rank, int Enchant, int Reforge) Worth(Item item) =>
        DataManager.Instance.GetItemData(item.itemId) is { } row ? (item.GetReforgeRank(), row.itemRank, row.enchantNum, item.reforgeEnchant) : default;
}
