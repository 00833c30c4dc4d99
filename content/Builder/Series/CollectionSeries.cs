using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the item collections. Each needs an item at a certain enchant level.</summary>
static class CollectionSeries
{
    /// <summary>Base ids of the collections, their reward groups and their status effects.</summary>
    const int FirstId = 1001, FirstReward = 1900, FirstEffect = 8001, FirstCostumeEffect = 8016;

    const int Grades = 5, Classes = 4;

    /// <summary>Item ids of the currencies.</summary>
    const int Gold = 1, Gems = 2;

    /// <summary>Enchant groups of tier 1 weapons, armour and jewellery that have collections.</summary>
    static readonly int[][] FirstGroupsByKind = [[21111, 21211, 20211, 10211], [30211, 30411, 30311, 30111], [40311, 40111, 40211]];
    static readonly int[] EquipmentLevels = [0, 3, 5, 7], CostumeLevels = [0, 3, 5];

    public static void Write(string tables)
    {
        List<string> rows = [];
        for (var grade = 1; grade <= Grades; grade++)
        {
            for (var kind = 0; kind < FirstGroupsByKind.Length; kind++)
            {
                var effect = FirstEffect + (grade - 1) * FirstGroupsByKind.Length + kind;
                foreach (var firstGroup in FirstGroupsByKind[kind])
                {
                    var groupOfGrade = firstGroup + grade - 1;
                    AddFamily([groupOfGrade], grade, EquipmentLevels, effect);
                }
            }
        }
        // Any class's version of a costume completes its collection.
        foreach (var (costume, grade) in CostumeSeries.Grades.Index())
        {
            // Every three consecutive costumes share a status effect.
            var effect = FirstCostumeEffect + costume / 3;
            AddFamily([.. Enumerable.Range(0, Classes).Select(wearer => CostumeSeries.GroupOf(costume, wearer))], grade, CostumeLevels, effect);
        }
        SeriesSection.Write(Path.Combine(tables, "CollectionData.json"), "Items", rows);
        SeriesSection.Write(Path.Combine(tables, "Reward.json"), "Collections", GetRewards());

        void AddFamily(int[] groups, int grade, int[] levels, int effect)
        {
            foreach (var (step, level) in levels.Index())
            {
                // An item's id is its enchant group, then two digits for its enchant level.
                var items = Array.ConvertAll(groups, group => group * 100 + level);
                var isLast = level == levels[^1];
                rows.Add(Row(("id", FirstId + rows.Count), ("collectionType", eCollectionType.Item), ("collectionId", items),
                    ("completeType", eCollectionCompleteType.GetItem), ("completeValue", 1), isLast ? ("statusEffectId", effect) : ("rewardId", RewardOf(grade, step))));
            }
        }
    }

    static int RewardOf(int grade, int step) => FirstReward + grade * 10 + step;

    static IEnumerable<string> GetRewards()
    {
        for (var grade = 1; grade <= Grades; grade++)
        {
            // The highest enchant level gives a status effect instead of a reward.
            for (var step = 0; step < EquipmentLevels.Length - 1; step++)
            {
                yield return Reward(Gold, 200 * grade * grade * (step + 1));
                if (step > 0)
                    yield return Reward(Gems, 2 * grade * step);

                string Reward(int item, int count) =>
                    Row(("rewardGroupId", RewardOf(grade, step)), ("rewardType", eRewardType.Item), ("rewardId", item), ("rewardCount", count), ("rewardClass", "None"));
            }
        }
    }
}
