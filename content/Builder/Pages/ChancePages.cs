using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Builder.Bundles;
using VYRShareLib;

namespace Builder.Pages;

/// <summary>Writes the lists of chances that the game shows to players, such as those of loot boxes.</summary>
sealed class ChancePages(string root)
{
    /// <summary>Values that stand for 100 % in the tables.</summary>
    const double Million = 1_000_000, TenThousand = 10_000;
    const int ItemGrades = 7, PetGrades = 6;

    /// <summary>The group of shards in enchantRateData.</summary>
    const int ShardGroup = 4;

    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Names of the kinds of equipment, indexed by their group id in the tables.</summary>
    static readonly string[] Gear = ["", "{Page_Weapons}", "{Page_Armour}", "{Page_Jewels}", "{Page_Shards}"];

    public void Run()
    {
        var items = Rows("itemdata");
        var names = items.ToDictionary(item => Number(item, "itemId"), item => Text(item["itemName"]));
        string Stack(long itemId, long count) => names[itemId] + (count > 1 ? $" x {count:N0}" : "");
        string Goods(JsonNode row, string id, string count) => Stack(Number(row, id), Number(row, count));

        var boxes = Rows("ItemGamble");
        // Lists the cash shop's pet boxes, then the boxes that are items.
        Write("chances_shop_gacha", PetBoxes().Concat(items.Where(item => (string?)item["itemType"] == "gamble").Select(Box)));

        Write("chances_pet_awaken", [Block(title: "", Rows("petFunction").Where(pet => Number(pet, "petAwakenProb") > 0).Select(pet => (Text(pet["name"]), Number(pet, "petAwakenProb") / TenThousand)))]);
        Write("chances_pet_mix", Rows("petMix").Select(row => ByRank(row, "petRank", whole: TenThousand)));
        Write("guide_costume_strengthening_probability", Rows("CostumeEnchant").Select(row => ByRank(row, "costumeRank", whole: Million)));
        Write("guide_costume_composition_probability", [Block(title: "", Rows("costumeMix").Select(row => (Grade(Number(row, "costumeRank")), Number(row, "probability") / Million)))]);

        var enchants = Rows("enchantRateData").ToLookup(row => Number(row, "enchantRateGroup"));
        Write("chances_item_enchant", enchants.Where(group => group.Key != ShardGroup).Select(group => ByLevel(group, whole: Million)));
        Write("chances_shard_enchant", enchants.Where(group => group.Key == ShardGroup).Select(group => ByLevel(group, whole: Million)));
        Write("chances_reforge_enchant", Rows("reforgeGroupData", "reforgeEnchantRateData").GroupBy(row => Number(row, "reforgeGroupId")).Select(group => ByLevel(group, whole: 100)));
        Write("chances_reforge", Rows("reforgeGroupData").GroupBy(row => (Group: Number(row, "reforgeGroupId"), Rank: Number(row, "reforgeRank")))
            .Select(pool => Drawn($"{Gear[pool.Key.Group]} - {Grade(pool.Key.Rank)}", pool, "reforgeProbability", BonusStat)));

        var cashGroups = Rows("fountainData").Where(row => (string?)row["type"] == "Cash").Select(row => Number(row, "itemRewardGroupId")).ToHashSet();
        Write("chances_fountain_cash", Rows("fountainData", "fountainItemRewardData").GroupBy(row => Number(row, "groupId")).Where(group => cashGroups.Contains(group.Key))
            .Select(group => Drawn(title: "", group, "prob", row => Goods(row, "itemId", "count"))));
        Write("chances_myth_skill_change",
        [
            .. Rows("MythSkillGroup").GroupBy(row => Number(row, "id")).Select(group => Drawn(title: "", group, "Rate", row => Text(row["MythSkillDesc"]))),
            .. Rows("MythRandomValue").GroupBy(row => Number(row, "id")).Select(group => Drawn("{Page_ValueOfN}", group, "Rate", row => $"{row["MinValue"]} - {row["MaxValue"]}")),
        ]);
        // These rewards are not drawn at random, so the chance of each is 1.
        Write("chances_guild_raid_reward", Rows("GuildData", "guildRaidDatas").Select(raid => Block(Text(raid["uiBtnLabelTextKey"]),
            raid["rewardItemIDs"]!.AsArray().Zip(raid["rewardItemCounts"]!.AsArray(), (item, count) => (Stack((long)item!, (long)count!), 1.0)))));

        string Box(JsonNode box)
        {
            var rows = boxes.FindAll(row => Number(row, "gambleGroupId") == Number(box, "etcValue"));
            // The sum of the rates is the same for each class.
            var anyClass = rows.Select(ClassOf).FirstOrDefault(name => name is not null);
            double whole = rows.Where(row => ClassOf(row) is null || ClassOf(row) == anyClass).Sum(row => Number(row, "itemRate"));
            return Block(names[Number(box, "itemId")], rows.Select(row => (Goods(row, "itemId", "itemCount"), Number(row, "itemRate") / whole)));
        }
    }

    /// <summary>Returns the only class that can draw a reward; null if all can.</summary>
    static string? ClassOf(JsonNode row)
    {
        var name = (string?)row["gambleClass"];
        return name == "None" ? null : name;
    }

    /// <summary>Returns the chances of the pet boxes that the cash shop sells. Leaves out free ones.</summary>
    IEnumerable<string> PetBoxes()
    {
        var boxes = Rows("bmData").FindAll(row => (string?)row["obtainType"] == nameof(eBMObtainType.ItemUnboxing) && Number(row, "currencyAmount") > 0);
        var pets = Rows("petFunction").ToLookup(pet => (long)Enum.Parse<eItemGrade>((string)pet["petRank"]!));
        var mixes = Rows("petMix");
        return
        [
            Pets(string.Join(", ", boxes.Select(box => Text(box["itemName"]))), PetBox.Grade),
            // The largest boxes also contain a bonus pet with its own chances.
            .. boxes.Where(box => Number(box, "itemCount") >= PetBox.MaxPets).Select(box => Pets($"{Text(box["itemName"])} - {{Page_BonusPet}}", PetBox.BonusGrade)),
        ];

        string Pets(string title, eItemGrade grade) => Block(title, ChancesOf(grade));

        IEnumerable<(string Pet, double Chance)> ChancesOf(eItemGrade grade)
        {
            var mix = mixes.Find(row => Number(row, "petRank") == (long)grade)!;
            double whole = Enumerable.Range(1, PetGrades).Sum(rank => Number(mix, $"rank{rank}"));
            for (var rank = 1; rank <= PetGrades; rank++)
            {
                var rate = Number(mix, $"rank{rank}");
                if (rate == 0)
                    continue;
                // The pets of a grade share its chance equally.
                var chance = rate / whole / pets[rank].Count();
                foreach (var pet in pets[rank])
                    yield return (Text(pet["name"]), chance);
            }
        }
    }

    static string BonusStat(JsonNode row)
    {
        // Of the stats in reforgeGroupData, only CriRate is a percentage.
        var unit = Number(row, "statId") == (long)eStat.CriRate ? "%" : "";
        return $"{Text(row["statId"])} +{row["value"]}{unit}";
    }

    /// <summary>Lists the chances in the columns "rank1" to "rank7", one for each resulting grade.</summary>
    /// <param name="gradeColumn">column with the grade that the title shows</param>
    /// <param name="whole">value that stands for 100 %</param>
    static string ByRank(JsonNode row, string gradeColumn, double whole) => Block(Grade(Number(row, gradeColumn)),
        Enumerable.Range(1, ItemGrades).Where(rank => Number(row, $"rank{rank}") > 0).Select(rank => (Grade(rank), Number(row, $"rank{rank}") / whole)));

    /// <summary>Lists the chances of the enchantment levels of one kind of equipment.</summary>
    static string ByLevel(IGrouping<long, JsonNode> rows, double whole) => Block(Gear[rows.Key], rows.Select(row => ($"+{row["enchantNum"]}", Number(row, "enchantRate") / whole)));

    /// <summary>Lists the possible results of a random draw, with chances in proportion to their weights.</summary>
    static string Drawn(string title, IEnumerable<JsonNode> rows, string weight, Func<JsonNode, string> name) =>
        Block(title, rows.Select(row => (name(row), (double)Number(row, weight) / rows.Sum(other => Number(other, weight)))));

    /// <summary>Formats a list of chances, below its title if it has one.</summary>
    static string Block(string title, IEnumerable<(string Name, double Chance)> lines) => (title.Length > 0 ? $"\n[D9B36C]{title}[-]\n" : "\n")
        + string.Concat(lines.Select(line => string.Create(CultureInfo.InvariantCulture, $"{line.Name}   [E89B2E]{line.Chance * 100:0.####} %[-]\n")));

    /// <summary>Returns a placeholder, such as "{Key}", which the game replaces by a text or a stat's name.</summary>
    static string Text(JsonNode? key) => $"{{{key}}}";

    static string Grade(long rank) => $"{{UI_ItemGrade_Rank_{rank:00}}}";
    static long Number(JsonNode row, string member) => (long?)row[member] ?? 0;

    /// <param name="list">name of the list; null for the file's first one</param>
    List<JsonNode> Rows(string file, string? list = null)
    {
        var lists = JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content", "tables", "GameData", file + ".json")), null, Lenient)!.AsObject();
        return [.. (list is null ? lists.First().Value : lists[list])!.AsArray().OfType<JsonNode>()];
    }

    void Write(string page, IEnumerable<string> blocks) =>
        Change.WriteIfChanged(Path.Combine(root, "artifacts", "content", "pages", $"Page_{page}.txt"), Encoding.UTF8.GetBytes(string.Concat(blocks)));
}
