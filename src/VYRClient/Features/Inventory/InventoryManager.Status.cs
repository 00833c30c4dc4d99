using VYRShareLib;

namespace VYRClient;

/// <summary>The rows of lists that show or compare stats.</summary>
public partial class InventoryManager
{
    /// <summary>A stat with its values, or two texts.</summary>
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

    /// <summary>The stats that one of the two bags has, what matters most for the kind of item first. The list holds until the next call.</summary>
    public static List<stStatusUIData> GetStatusUIDataList(Stat? stat1, Stat? stat2, int itemCategory)
    {
        tempItemStatusList.Clear();
        foreach (var type in Stat.GetAllValues())
        {
            if (type is eStat.DmgMin or eStat.DmgMax or eStat.hDef or eStat.hDodRate or > eStat.PotionRegenPer)
                continue;
            var (first, second) = (Shown(stat1, type), Shown(stat2, type));
            if (first != 0 || second != 0)
                tempItemStatusList.Add(new() { statType = type, statusName = CharacterUtil.GetStatName(type), value1 = first, value2 = second });
        }
        var order = itemCategory == ArmourCategory ? ArmourOrder : WeaponOrder;
        tempItemStatusList.Sort((a, b) => Rank(order, a.statType).CompareTo(Rank(order, b.statType)));
        return tempItemStatusList;
    }

    /// <summary>Damage includes the middle of its range.</summary>
    static int Shown(Stat? stat, eStat type)
    {
        if (stat is null)
            return 0;
        var value = stat.GetStat(type);
        return type == eStat.Dmg ? value + (int)Math.Round((stat.GetStat(eStat.DmgMin) + stat.GetStat(eStat.DmgMax)) * 0.5, MidpointRounding.AwayFromZero) : value;
    }

    static int Rank(eStat[] order, eStat type) => Array.IndexOf(order, type) is >= 0 and var at ? at : order.Length + (int)type;
}
