/*
 * Checks equipped items against the conditions of a shard set, and derives the set's level and
 * status effect from their enchant levels. MakeChecker merges the group's rows into one condition
 * per equipValue, and equipType decides which property of an item is compared with that value.
 * CheckItem stores levels under the same keys, which GetLevel, the description and the effect
 * lookup then read. Call Reset before checking a changed set of equipment, or levels of removed
 * items remain.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class InventoryManager
{
    /// <summary>The set of shards. Its level is the lowest enchant level among the required shards.</summary>
    public class SetItemChecker_Shard : ISetItemChecker
    {
        /// <summary>
        /// Values of equipType, which select the item property that serves as the condition key.
        /// </summary>
        const int ByItemType = 0, ByItemId = 1, BySlot = 2;

        /// <param name="typeid_or_slot">an item type, item id or slot, depending on <see cref="EquipType"/></param>
        /// <param name="uikey">text key of the condition's name</param>
        /// <param name="min_power_no">the lowest enchant level that meets the condition</param>
        public readonly record struct Condition(int typeid_or_slot, string uikey, int min_power_no);

        readonly Dictionary<int, Condition> Conditions;

        /// <summary>Enchant level of the equipped item for each condition; 0 for none.</summary>
        readonly Dictionary<int, int> ItemPowerUpValue = [];

        SetItemChecker_Shard(Dictionary<int, Condition> conditions, int equipType)
        {
            Conditions = conditions;
            EquipType = equipType;
            // Gives each condition an entry of 0, so that GetLevel also counts conditions without
            // an item and IsMet always finds its key.
            Reset();
        }

        public int EquipType { get; }

        public static SetItemChecker_Shard? MakeChecker(int GroupID)
        {
            MakeConditions(SetRows(GroupID), out var conditions, out var equipType);
            // Refuses an empty set, because Min in GetLevel throws on an empty sequence.
            return conditions.Count == 0 ? null : new(conditions, equipType);
        }

        public static void MakeConditions(List<SetItemGroupData> groupData, out Dictionary<int, Condition> conditions, out int equip_type)
        {
            // The first row's equipType applies to the whole group.
            equip_type = groupData.FirstOrDefault()?.equipType ?? 0;
            // Rows that differ only in enchant level become one condition with the lowest level:
            // rows for value 7 with enchantNum 3, 5 and 8 give key 7 and min_power_no 3.
            conditions = groupData.GroupBy(row => row.equipValue)
                .ToDictionary(rows => rows.Key, rows => new Condition(rows.Key, TextKey(rows.First()), rows.Min(row => row.enchantNum)));
        }

        public void Reset()
        {
            foreach (var key in Conditions.Keys)
                ItemPowerUpValue[key] = 0;
        }

        /// <summary>If a condition requires the item, stores the item's enchant level. Otherwise returns false.</summary>
        public bool CheckItem(Item? item)
        {
            if (item?.itemData is not { } row)
                return false;
            // An unknown equipType gives -1, which is then looked up like any other key.
            var key = EquipType switch { BySlot => item.equipSlot, ByItemId => row.itemId, ByItemType => (int)row.itemType, _ => -1 };
            if (!Conditions.ContainsKey(key))
                return false;
            // If two items match the same key, the one checked last counts.
            ItemPowerUpValue[key] = row.enchantNum;
            return true;
        }

        /// <summary>
        /// Levels 5, 3 and 0 give 0, so a single missing shard keeps the whole set at level 0.
        /// </summary>
        public int GetLevel() => ItemPowerUpValue.Values.Min();
        public void GetExtraInfo(List<int> infos) { }

        public void GetDescTextForInfoPanel(out string desc, out int match_count, out int total_condtion_count)
        {
            desc = string.Join('\n', Conditions.Values.OrderBy(condition => condition.typeid_or_slot).Select(Line));
            match_count = Conditions.Values.Count(IsMet);
            total_condtion_count = Conditions.Count;
        }

        public int GetAppliedStatusEffectID()
        {
            var level = GetLevel();
            if (level <= 0)
                return 0;
            // Needs a row whose enchantNum equals the level exactly; without one, no effect
            // applies and the result is 0.
            return SetRows(SETITEM_GROUPID_SHARD).Find(row => row.enchantNum == level)?.statusEffectId ?? 0;
        }

        bool IsMet(Condition condition) => ItemPowerUpValue[condition.typeid_or_slot] >= condition.min_power_no;

        /// <summary>
        /// Shows the equipped item's enchant level only for a met condition; an unmet one shows
        /// just its name in another colour.
        /// </summary>
        string Line(Condition condition) => IsMet(condition)
            ? $"[E2E8F9]+{ItemPowerUpValue[condition.typeid_or_slot]} {Localization.Get(condition.uikey)}[-]"
            : $"[7F8289]{Localization.Get(condition.uikey)}[-]";

        static string TextKey(SetItemGroupData row) => row.equipType switch
        {
            ByItemId => $"UI_Set_itemId{row.equipValue}",
            BySlot => $"UI_Set_equipSlot{row.equipValue}",
            _ => $"UI_Set_itemType{row.equipValue}",
        };
    }
}
