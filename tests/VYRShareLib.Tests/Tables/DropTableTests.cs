/*
 * Checks how LoaderDropItem turns random draws into dropped items. The first two tests build a
 * table in memory with Table and roll it with Draws, a scripted Random, so the expected items
 * follow from known numbers. The last test reads JSON texts through the static DataManager.Loader,
 * and Dispose puts a new DataLoader there after each test.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class DropTableTests : IDisposable
{
    const int Certain = 1_000_000;

    public void Dispose() => DataManager.Loader = new DataLoader();

    /// <summary>Returns the given numbers in turn, and fails after the last.</summary>
    sealed class Draws(params int[] numbers) : Random
    {
        readonly Queue<int> left = new(numbers);

        /// <summary>
        /// The limit maxValue is ignored, so a test must supply numbers in range. An empty queue
        /// throws, so an unexpected extra roll fails the test.
        /// </summary>
        public override int Next(int maxValue) => left.Dequeue();
    }

    static LoaderDropItem Table(params DropItemGroup[] rows)
    {
        var table = new LoaderDropItem { dropItemSerialized = rows.GroupBy(row => row.dropItemGroupId).ToDictionary(group => group.Key, group => group.ToList()) };
        table.OnMultiMapDeserialize();
        return table;
    }

    /// <summary>
    /// A row drops when the drawn number is below the threshold. The weight counts in whole
    /// hundreds: 400,000 with 250 gives 800,000, with 99 gives 0. A negative bonus takes nothing
    /// away, and the bonus Certain overrides even the weight 99. 900,000 times 10,000 is too big
    /// for an int and must end at Certain.
    /// </summary>
    [Theory]
    [InlineData(400_000, 150, 0, 400_000)]
    [InlineData(400_000, 250, 0, 800_000)]
    [InlineData(400_000, 99, 0, 0)]
    [InlineData(400_000, 99, Certain, Certain)]
    [InlineData(1_000, 100, 50, 1_500)]
    [InlineData(1_000, 100, -50, 1_000)]
    [InlineData(Certain, 0, 0, Certain)]
    [InlineData(900_000, 1_000_000, 0, Certain)]
    public void Drop_chance_depends_on_class_weight_and_bonus(int probability, int classWeight, int bonus, int threshold)
    {
        var table = Table(new DropItemGroup { dropItemGroupId = 1, probability = probability, classCheck = eCharacterClassType.Magic, classWeight = classWeight });
        // Draws on both sides of the threshold: 399,999 must drop, 400,000 must not. At 0 and
        // Certain both calls use the same clamped draw.
        Assert.Equal((threshold > 0, threshold == Certain), (Drops(threshold - 1), Drops(Math.Min(threshold, Certain - 1))));

        bool Drops(int drawn)
        {
            List<DropItemGroup> list = [];
            table.TryGetDropItemGroupList(new Draws(Math.Max(0, drawn)), 1, bonus, eCharacterClassType.Magic, ref list);
            return list.Count > 0;
        }
    }

    [Fact]
    public void Drop_slots_are_rolled_in_order_and_skipped_without_a_chance()
    {
        var table = Table(new DropItemGroup { dropItemGroupId = 1, itemId = 7, probability = Certain },
            new DropItemGroup { dropItemGroupId = 1, itemId = 8, probability = 1 }, new DropItemGroup { dropItemGroupId = 2, itemId = 9, probability = Certain });
        table._dropGroupDic = new()
        {
            [5] = new() { dropItemGroupId1 = 1, dropItemGroupId2 = 1, probability2 = 500_000, dropItemGroupId3 = 1, probability3 = 300_000, dropItemGroupId4 = 2, probability4 = 10, dropItemGroupId5 = 99, probability5 = Certain },
        };
        List<DropItemGroup> list = [];
        // With the bonus Certain, every slot and item with a probability above 0 drops.
        table.GetDropItems(new Draws(999_999, 0, 0, 999_999, 0, 0, 99_999, 0, 0), 5, Certain, ref list, eCharacterClassType.Melee, isCheatDrop: false);
        Assert.Equal([7, 8, 7, 8, 9], list.Select(row => row.itemId));

        list.Clear();
        // Slot 2 opens with 499,999 under 500,000; item 7 then drops at 0 and item 8 misses at 1.
        // Draws 999,999 and 10 close slots 3 and 4. Slot 5 opens, but group 99 has no rows.
        table.GetDropItems(new Draws(499_999, 0, 1, 999_999, 10, 0), 5, 0, ref list, eCharacterClassType.Melee, isCheatDrop: false);
        Assert.Equal([7], list.Select(row => row.itemId));

        list.Clear();
        // The empty Draws proves that a cheat drop rolls nothing; even slot 1 with probability 0
        // gives its items.
        table.GetDropItems(new Draws(), 5, 0, ref list, eCharacterClassType.Melee, isCheatDrop: true);
        Assert.Equal([7, 8, 7, 8, 7, 8, 9], list.Select(row => row.itemId));
        // Looking up the missing group 99 must not add it to the map.
        Assert.False(table.GetDropItemMap().ContainsKey(99));
    }

    [Fact]
    public void A_drop_file_without_a_table_throws_an_error_with_its_name()
    {
        TableFormatterRegistry.Register();
        const string row = """[ { "dropItemGroupId": 1, "itemId": 7 } ]""";
        DataManager.Loader = new SourceTexts
        {
            ["DropItemGroup.json"] = $$"""{ "DropItemGroup": {{row}}, "DropGroup": [] }""",
            ["etcDropItemGroup.json"] = $$"""{ "anyName": {{row}} }""",
            ["goldDropItemGroup.json"] = """{ "gold": 1 }""",
        };
        var error = Assert.Throws<TableSourceException>(() => new LoaderDropItem().Read(""));
        Assert.Contains("goldDropItemGroup.json", error.Message);
        Assert.Contains("has no table", error.Message);
    }
}
