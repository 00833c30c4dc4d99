using System.Text.Json;
using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the drops of monsters, which depend on their species, level and grade.</summary>
static class DropSeries
{
    /// <summary>Item id of gold.</summary>
    const int Gold = 1;
    /// <summary>A probability of 100 %. Probabilities are in millionths.</summary>
    const int Certain = 1_000_000;

    /// <summary>Base ids of drop groups, to which the species, equipment tier or level range is added.</summary>
    const int Species = 90, Equipment = 200, Supplies = 300;

    /// <summary>Maps the character ids of some monsters to an additional drop group, which etcDropItemGroup.json defines.</summary>
    static readonly Dictionary<int, int> treasures = new() { [1009] = 401, [1019] = 402, [1020] = 403, [1038] = 404, [1045] = 405 };

    public static void Write(string tables)
    {
        var monsters = ReadMonsters(Path.Combine(tables, "MonsterStat.json"));
        var file = Path.Combine(tables, "DropItemGroup.json");
        SeriesSection.Write(file, "Equipment", GetEquipment());
        SeriesSection.Write(file, "Monsters", monsters.Select(GetGroup));
        SeriesSection.Write(Path.Combine(tables, "goldDropItemGroup.json"), "Gold", monsters.Select(GetGold));
    }

    readonly record struct Monster(int Id, int Species, int Level, int Grade)
    {
        public bool IsLeader => Grade >= 2;
        public bool IsBoss => Grade >= 3;
    }

    /// <summary>Reads the monsters that have their own drop list. Its id equals the monster's character id.</summary>
    static List<Monster> ReadMonsters(string path)
    {
        using var document = TableJson.Parse(File.ReadAllText(path));
        return [.. document.RootElement.GetProperty("MonsterStat").EnumerateArray().Where(HasOwnDrops)
            .Select(row => new Monster(Get(row, "characterId"), Get(row, "species"), Get(row, "level"), Get(row, "mobGrade")))];

        static bool HasOwnDrops(JsonElement row) =>
            row.TryGetProperty("mobGrade", out _) && row.TryGetProperty("dropList", out var list) && list.GetInt32() == Get(row, "characterId");

        static int Get(JsonElement row, string member) => row.GetProperty(member).GetInt32();
    }

    /// <summary>Returns the table rows of equipment drops, with one drop group for each tier.</summary>
    static IEnumerable<string> GetEquipment()
    {
        for (var tier = 1; tier <= 7; tier++)
        {
            var lines = EquipmentLines.All.Where(line => tier <= line.Tiers).ToList();
            foreach (var line in lines)
            {
                var type = ClassOf(line.Classes);
                // Items that only the killer's class can equip are more likely.
                yield return Row(("dropItemGroupId", Equipment + tier), ("itemId", line.ItemOf(tier)), ("probability", Certain / lines.Count), ("classCheck", type),
                    ("classWeight", type == null ? 100 : 300), ("amountMin", 1), ("amountMax", 1), ("dropType", eItemDropType.Ground));
            }
        }
    }

    /// <summary>Returns the only class that can equip an item; null if several can.</summary>
    static eCharacterClassType? ClassOf(int classes) =>
        classes switch
        {
            EquipmentLine.Warrior => eCharacterClassType.Melee,
            EquipmentLine.Assassin => eCharacterClassType.Sword,
            EquipmentLine.Archer => eCharacterClassType.Range,
            EquipmentLine.Sorcerer => eCharacterClassType.Magic,
            _ => null,
        };

    static string GetGroup(Monster monster)
    {
        var tier = EquipmentLine.TierAt(monster.Level); // the next tier always exists, because no monster reaches the level of the last one
        // Probabilities of supplies, of equipment, and of equipment of the next tier.
        var (supplies, equipment, better) = monster switch
        {
            { IsBoss: true } => (Certain, Certain, 300_000),
            { IsLeader: true } => (400_000, 150_000, 10_000),
            _ => (100_000, 25_000, 0),
        };
        (int Group, int Probability)[] slots =
        [
            (monster.Id, 800_000), (Species + monster.Species, monster.IsLeader ? Certain : 500_000), (Supplies + Math.Min(4, monster.Level / 10 + 1), supplies),
            (Equipment + tier, equipment), (Equipment + tier + 1, better), (treasures.GetValueOrDefault(monster.Id), Certain),
        ];
        return Row([("Id", monster.Id), .. slots.Where(slot => slot is { Group: > 0, Probability: > 0 })
            .SelectMany((slot, index) => new (string, object?)[] { ($"dropItemGroupId{index + 1}", slot.Group), ($"probability{index + 1}", slot.Probability) })]);
    }

    static string GetGold(Monster monster)
    {
        var factor = monster switch { { IsBoss: true } => 60, { IsLeader: true } => 8, _ => 1 };
        var amount = (4 + 3 * monster.Level) * factor;
        return Row(("dropItemGroupId", monster.Id), ("itemId", Gold), ("probability", Certain), ("classWeight", 100), ("amountMin", amount), ("amountMax", amount * 3 / 2));
    }
}
