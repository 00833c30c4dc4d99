/*
 * Tracks how many equipped items of one set group reach a minimum grade, and turns that count into
 * a set level and a status effect. MakeChecker reads the rules from the group's rows; then Reset,
 * followed by CheckItem for each equipped item, collects the matches that the other methods read.
 * CheckItem only adds, so a recount without Reset would count items twice.
 */
using VYRShareLib;

namespace VYRClient;

public partial class InventoryManager
{
    /// <summary>An item set whose items need a minimum grade.</summary>
    /// <param name="levelCounts">the required number of items for each level, in ascending order</param>
    public class SetItemChecker_ItemGrade(int groupID, eItemGrade checkGrade, List<int> levelCounts) : ISetItemChecker
    {
        readonly List<Item> effectItems = [];
        readonly List<eEquipSlot> effectSlots = [];

        public int ItemCount => effectItems.Count;

        /// <summary>
        /// Takes the minimum grade from the first row only. A group without rows gives no checker.
        /// </summary>
        public static SetItemChecker_ItemGrade? MakeChecker(int group_id) => SetRows(group_id) is [var first, ..] rows
            ? new(group_id, (eItemGrade)first.equipValue, [.. rows.Select(row => row.count).Order()])
            : null;

        public void Reset()
        {
            effectItems.Clear();
            effectSlots.Clear();
        }

        /// <summary>Counts an equipped item. False if it does not belong to the set.</summary>
        public bool CheckItem(Item? item)
        {
            if (item?.itemData is not { } row || row.GetSetItemGroup() != groupID || (eItemGrade)row.itemRank < checkGrade)
                return false;
            effectItems.Add(item);
            effectSlots.Add((eEquipSlot)item.equipSlot);
            return true;
        }

        /// <summary>
        /// Counts the thresholds reached: with levelCounts 2 and 4, three items give level 1 and
        /// four give level 2.
        /// </summary>
        public int GetLevel() => levelCounts.Count(count => ItemCount >= count);

        public void GetExtraInfo(List<int> infos)
        {
            infos.Clear();
            infos.AddRange(effectSlots.Select(slot => (int)slot));
        }

        public void GetDescTextForInfoPanel(out string desc, out int match_count, out int total_condtion_count)
        {
            desc = string.Join('\n', effectItems.OrderBy(item => item.itemData!.itemType).Select(ItemUtil.GetItemName));
            match_count = ItemCount;
            // The highest threshold, or 0 if there are none.
            total_condtion_count = levelCounts.LastOrDefault();
        }

        public int GetAppliedStatusEffectID()
        {
            var level = GetLevel();
            if (level == 0)
                return 0;
            // Levels start at 1, so level 2 of the thresholds 2 and 4 reads index 1 and finds the
            // row with count 4.
            return SetRows(groupID).Find(row => row.count == levelCounts[level - 1])?.statusEffectId ?? 0;
        }
    }
}
