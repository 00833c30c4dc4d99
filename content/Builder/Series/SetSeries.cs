using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the item sets, and the status effects that players get for wearing them.</summary>
static class SetSeries
{
    /// <summary>First ids of the status effects for equipment and shards, and of their units.</summary>
    const int FirstEffect = 7811, FirstShardEffect = 7851, FirstUnit = 1001;

    const int ShardSet = 100, ShardLevels = 10;

    /// <summary>Values of <see cref="SetItemGroupData.equipType"/>: BySlot for shards, whose equipValue is a slot, NotUsed for all other sets.</summary>
    const int BySlot = 2, NotUsed = 0;

    /// <summary>Value of <see cref="StatusEffect.keepType"/> for effects that outlast a logout, death and a change of zone.</summary>
    const int AlwaysKept = 7;

    /// <summary>Number of worn items that each level of a set's bonus requires.</summary>
    static readonly int[] ItemsForLevel = [3, 5, 8];

    /// <summary>English numerals for the levels of the shards' bonus.</summary>
    static readonly string[] Numerals = ["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

    static readonly (eItemGrade Grade, Words Name)[] Grades =
    [
        (eItemGrade.Rare, new("고급 세트", "Fine Set", "精良套装")), (eItemGrade.Hero, new("영웅 세트", "Heroic Set", "英雄套装")),
        (eItemGrade.Legend, new("전설 세트", "Legendary Set", "传说套装")), (eItemGrade.Myth, new("신화 세트", "Mythic Set", "神话套装")),
    ];

    /// <summary>Stats raised by the bonuses of item sets, with their names for the descriptions.</summary>
    static readonly (eStat Stat, Words Name)[] RaisedStats =
    [
        (eStat.HpMax, new("최대 생명력", "Max health", "最大生命值")), (eStat.Dmg, new("공격력", "Attack", "攻击力")), (eStat.Def, new("방어력", "Defence", "防御力")),
    ];

    public static void Write(string tables, string texts)
    {
        List<string> sets = [], effects = [], units = [], lines = ["KEY,한국어,English,中文"];
        for (var set = 0; set < Grades.Length; set++)
        {
            var (grade, name) = Grades[set];
            for (var level = 1; level <= ItemsForLevel.Length; level++)
            {
                var effect = FirstEffect + set * 10 + level - 1;
                var power = (int)grade * level;
                // The amounts are for health, attack and defence.
                var step = new Words($"효과 ({ItemsForLevel[level - 1]}개)", $"({ItemsForLevel[level - 1]} pieces)", $"（{ItemsForLevel[level - 1]}件）");
                AddEffect(effect, name + step, level, [power * 25, level > 1 ? power : 0, level > 2 ? power : 0]);
                AddStep(EquipmentSeries.SetOf((int)grade), equipType: NotUsed, equipValue: (int)grade, enchant: 0, effect, count: ItemsForLevel[level - 1]);
            }
        }
        for (var level = 1; level <= ShardLevels; level++)
        {
            var effect = FirstShardEffect + level - 1;
            var step = new Words($"{level}단계", Numerals[level - 1], $"{level}级");
            AddEffect(effect, new Words("파편의 화음", "Harmony of Shards", "碎片共鸣") + step, level, [level * 30, level * 2, level * 2]);
            for (var slot = eEquipSlot.FireShard; slot <= eEquipSlot.GrowShard; slot++)
                AddStep(ShardSet, equipType: BySlot, equipValue: (int)slot, enchant: level, effect, count: 0);
        }
        SeriesSection.Write(Path.Combine(tables, "SetItemData.json"), "Sets", sets);
        SeriesSection.Write(Path.Combine(tables, "StatusEffect.json"), "Sets", effects);
        SeriesSection.Write(Path.Combine(tables, "StatusEffect.json"), "Parts of sets", units);
        SeriesFile.Write(Path.Combine(texts, "sets.csv"), "names of sets", string.Join('\n', lines) + "\n");

        void AddStep(int set, int equipType, int equipValue, int enchant, int effect, int count) =>
            sets.Add(Row(("id", sets.Count + 1), ("setItemGroup", set), ("equipType", equipType), ("equipValue", equipValue), ("enchantNum", enchant), ("statusEffectId", effect), ("count", count)));

        // Adds a status effect with its texts, and a StatusEffectUnit for each raised stat.
        void AddEffect(int id, Words name, int level, int[] amounts)
        {
            var given = RaisedStats.Zip(amounts, (gain, amount) => (gain.Stat, gain.Name, Amount: amount)).Where(gain => gain.Amount > 0).ToList();
            var first = FirstUnit + units.Count;
            units.AddRange(given.Select((gain, index) => Row(("id", first + index), ("type", eStatusEffectUnit.StatAdd), ("value", (int)gain.Stat), ("amount", gain.Amount))));
            effects.Add(Row(("id", id), ("units", Enumerable.Range(first, given.Count).ToArray()), ("category", id - id % 10), ("level", level), ("keepType", AlwaysKept), ("overlapType", StatusEffectOverlapType.Single),
                ("duration", -1), ("icon", "buff_rank"), ("desc", $"SE_{id}_Name"), ("effectDesc", $"SE_{id}"), ("isBuff", true), ("periodType", eSEPeriodType.NormalTime), ("effectOptionDesc", $"SE_{id}")));
            lines.Add(name.ToLine($"SE_{id}_Name"));
            lines.Add(new Words(Join(gain => gain.Korean, ", "), Join(gain => gain.English, ", "), Join(gain => gain.Chinese, "，")).ToLine($"SE_{id}"));

            // Chinese has no space before the number.
            string Join(Func<Words, string> language, string comma) => string.Join(comma, given.Select(gain => $"{language(gain.Name)}{(comma == "，" ? "" : " ")}+{gain.Amount}"));
        }
    }
}
