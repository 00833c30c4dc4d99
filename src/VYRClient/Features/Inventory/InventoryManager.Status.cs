using System.Text;
using VYRShareLib;

namespace VYRClient;

// Creates the rows of lists that show or compare stats.
public partial class InventoryManager
{
    /// <summary>A row of a list: a stat with its values, or two texts in <see cref="desc1"/> and <see cref="desc2"/>.</summary>
    public struct stStatusUIData
    {
        public eStat statType;
        public string? statusName;
        public int value1, value2;
        public double value3;
        public string? desc1, desc2;
    }

    const int ArmourCategory = 3;

    static readonly eStat[] WeaponOrder = [eStat.Dmg, eStat.HitRate, eStat.Def, eStat.DodRate];
    static readonly eStat[] ArmourOrder = [eStat.Def, eStat.DodRate, eStat.Dmg, eStat.HitRate];

    static readonly List<stStatusUIData> tempItemStatusList = [];

    /// <summary>Returns a row for each visible stat, unless both values are 0. The next call reuses the list.</summary>
    public static List<stStatusUIData> GetStatusUIDataList(Stat? stat1, Stat? stat2, int itemCategory)
    {
        tempItemStatusList.Clear();
        foreach (var type in Stat.GetAllValues())
        {
            // Skips hidden stats, and also DmgMin and DmgMax, because the row for Dmg includes them.
            if (type is eStat.DmgMin or eStat.DmgMax or eStat.hDef or eStat.hDodRate or > eStat.PotionRegenPer)
                continue;
            var first = Shown(stat1, type);
            var second = Shown(stat2, type);
            if (first != 0 || second != 0)
                tempItemStatusList.Add(new() { statType = type, statusName = CharacterUtil.GetStatName(type), value1 = first, value2 = second });
        }
        tempItemStatusList.Sort((a, b) => CompareFuncStat(a, b, itemCategory));
        return tempItemStatusList;
    }

    /// <summary>Returns the first item's stats minus the second item's, as text and as values.</summary>
    public static void GetItemDiff(ItemData? itemdata, ItemData? itemdata2, out StringBuilder text, out List<int> diffValue)
    {
        text = new StringBuilder();
        diffValue = [];
        foreach (var row in GetStatusUIDataList(itemdata?.GetStat(), itemdata2?.GetStat(), itemdata?.ItemCategory ?? 0))
        {
            diffValue.Add(row.value1 - row.value2);
            text.Append(ItemUtil.GetStatLine(row, diffValue[^1])).Append('\n');
        }
    }

    [PublicAPI] public static void GetItemDiff(ItemData? itemdata, ItemData? itemdata2, out StringBuilder text) => GetItemDiff(itemdata, itemdata2, out text, out _);
    [PublicAPI] public static void GetItemDiff(Item? item, Item? item2, out StringBuilder text) => GetItemDiff(item, item2, out text, out _);

    public static void GetItemDiff(Item? item, Item? item2, out StringBuilder text, out List<int> diffValue) =>
        GetItemDiff(item?.itemData, item2?.itemData, out text, out diffValue);

    [PublicAPI] public static string GetDiffColor(int value) => value switch { > 0 => "D1DD4BFF", < 0 => "CA3502FF", _ => "ffffffff" };
    [PublicAPI] public static string GetSign(int value) => value > 0 ? "+" : "";

    /// <summary>Returns a copy of the equipped item's base stats.</summary>
    [PublicAPI]
    public Stat GetItemStat(eEquipSlot equipSlot)
    {
        var stat = new Stat();
        stat.AddStat(WornWithRowSlot(equipSlot)?.itemData!.GetStat());
        return stat;
    }

    public Stat GetEquipedItemStat() => EquipRules.GetWornStat(mapEquipItems.Values);

    static int CompareFuncStat(stStatusUIData a, stStatusUIData b, int sortItemCategory)
    {
        var order = sortItemCategory == ArmourCategory ? ArmourOrder : WeaponOrder;
        return Rank(order, a.statType).CompareTo(Rank(order, b.statType));
    }

    /// <summary>Returns a stat's value for display. The value for damage includes the average of DmgMin and DmgMax.</summary>
    static int Shown(Stat? stat, eStat type)
    {
        if (stat is null)
            return 0;
        var value = stat.GetStat(type);
        if (type != eStat.Dmg)
            return value;
        var average = (stat.GetStat(eStat.DmgMin) + stat.GetStat(eStat.DmgMax)) * 0.5;
        return value + (int)Math.Round(average, MidpointRounding.AwayFromZero);
    }

    /// <summary>Returns the sort position of a stat. Stats that <paramref name="order"/> lacks come last.</summary>
    static int Rank(eStat[] order, eStat type)
    {
        var index = Array.IndexOf(order, type);
        return index >= 0 ? index : order.Length + (int)type;
    }
}
