namespace VYRShareLib;

/// <summary>Who can wear what, and what it gives.</summary>
public static class EquipRules
{
    static readonly eEquipSlot[] BothHands = [eEquipSlot.WeaponTwo], EachHand = [eEquipSlot.WeaponMain, eEquipSlot.WeaponSub];

    /// <param name="equipClass">the wearer's bit among the classes</param>
    public static bool SuitsClass(this ItemData row, eEquipClassType equipClass) =>
        row.equipClassType == (short)eEquipClassType.All || (row.equipClassType & (short)equipClass) != 0;

    /// <summary>The other slots that an item of this slot empties.</summary>
    public static ReadOnlySpan<eEquipSlot> DisplacedBy(eEquipSlot slot) => slot switch
    {
        eEquipSlot.WeaponMain or eEquipSlot.WeaponSub => BothHands,
        eEquipSlot.WeaponTwo => EachHand,
        _ => [],
    };

    /// <summary>Whether the ring on the right hand makes room for another when both hands wear one: it is the weaker one.</summary>
    public static bool IsRightRingWeaker(Item left, Item right) => Worth(right).CompareTo(Worth(left)) < 0;

    /// <summary>The stats of the item's row and of its reforging, in a bag of their own.</summary>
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
