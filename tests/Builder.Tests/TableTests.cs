/*
 * Tests the build of the game tables: unchanged tables stay as they are, broken sources stop the
 * build with a message that names the place, and the checks find contradictions between tables.
 * Some tests edit a private copy of the shipped tables and run the whole TableStep through Build.
 * The others hand made-up rows or texts to a single check, such as ObtainCheck or WordingCheck,
 * and compare what it reports. The constructor makes the copy and Dispose deletes it; xUnit
 * creates a new instance for each test case, so no edit reaches the next one.
 */
using System.Text.RegularExpressions;
using Builder.Tables;
using VYRShareLib;

namespace Builder.Tests;

[Collection(nameof(DataManager))]
public sealed partial class TableTests : IDisposable
{
    /// <summary>
    /// Holds the copied sources, the build output and any text files a test writes. Tests may
    /// change whatever is in it, because it belongs to one test case.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("tables").FullName;

    string Sources => Path.Combine(_folder, "sources");
    string Messages => Path.Combine(Sources, "GameData", "PacketMsgTable.json");
    /// <summary>
    /// The build puts the prefix "Loader" before the table's name, so this is the output of the
    /// file in Messages.
    /// </summary>
    string MessageFile => Path.Combine(_folder, "output", "data", "binary", "LoaderPacketMsgTable.bytes");

    /// <summary>
    /// Copies the shipped tables with their subfolders. The tests need real data to edit, and the
    /// build must succeed on it before an edit can prove anything.
    /// </summary>
    public TableTests()
    {
        var original = Path.Combine(Repository.FindRoot(), "content", "tables");
        foreach (var file in Directory.GetFiles(original, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(Sources, Path.GetRelativePath(original, file));
            // File.Copy does not create folders, so the target's folder has to exist first.
            // Creating one that already exists does nothing.
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Tables come from the copy, but texts come straight from the repository, so a test that uses
    /// Build must not edit the texts. A second call works on the output of the first, which is what
    /// the tests of incremental builds rely on.
    /// </summary>
    void Build() => new TableStep(Sources, Path.Combine(Repository.FindRoot(), "content", "texts"), Path.Combine(_folder, "output")).Run();

    [Fact]
    public void Only_changed_tables_are_rebuilt()
    {
        Build();
        // Reading the file back with the game library's own deserializer proves that the written
        // format is the one it expects, not just that a file exists.
        var loader = new BinaryDeserializer().BinaryReadFromAsset<LoaderPacketMsgTable>(File.ReadAllBytes(MessageFile))!;
        Assert.Equal("Result_InvalidName", loader.GetPacketMsgLocalKey((int)eCommonResult.InvalidName));

        // The marker stands in for the built table. If the second build wrote the file again, the
        // marker would be gone.
        File.WriteAllText(MessageFile, "untouched");
        Build();
        Assert.Equal("untouched", File.ReadAllText(MessageFile));

        // A line break at the end leaves the rows as they were, but it changes the source file,
        // and that has to be enough for a rebuild.
        File.AppendAllText(Messages, "\n");
        Build();
        Assert.NotEqual("untouched", File.ReadAllText(MessageFile));
    }

    [Fact]
    public void Copied_files_are_deleted_with_their_source()
    {
        // The output folder is in lower case, "mapuidata", while the source folder is "MapUIData".
        string source = Path.Combine(Sources, "MapUIData", "Gone_mapdata.csv"), copy = Path.Combine(_folder, "output", "data", "table", "mapuidata", "Gone_mapdata.csv");
        File.WriteAllText(source, "");
        Build();
        Assert.True(File.Exists(copy));
        File.Delete(source);
        Build();
        Assert.False(File.Exists(copy));
        // A file whose source still exists has to survive the cleanup; without this line, a build
        // that emptied the whole folder would pass too.
        Assert.True(File.Exists(Path.Combine(Path.GetDirectoryName(copy)!, "Field_Meadow_mapdata.csv")));
    }

    [Theory]
    [InlineData("""{ "Id": 1, "msgType": "two" }""", "PacketMsgTable.json PacketMsgTable[Id 1].msgType: String stands where Number is needed")]
    [InlineData("""{ "Id": 1, "msgTyp": 2 }""", "PacketMsgTable.json PacketMsgTable[Id 1].msgTyp: MsgTable has no such member")]
    [InlineData("""{ "Id": 1, "msgType": 70000 }""", "PacketMsgTable.json PacketMsgTable[Id 1].msgType: ")]
    [InlineData("""{ "Id": 0 }""", "PacketMsgTable.json PacketMsgTable: the key 0 stands twice")]
    [InlineData("""{ "Id": 1 ]""", "PacketMsgTable.json: line 2: ']' is invalid")]
    public void Table_errors_are_reported_with_file_row_and_member(string row, string message)
    {
        File.WriteAllText(Messages, $$"""
            { "PacketMsgTable": [ { "Id": 0 },
            {{row}} ] }
            """);
        Assert.Contains(message, Assert.ThrowsAny<Exception>(Build).Message);
        // The second build has to fail as well. If the failed one had been recorded as done, the
        // mistake would be skipped as unchanged.
        Assert.ThrowsAny<Exception>(Build);
    }

    [Fact]
    public void A_table_row_with_a_missing_text_fails_the_build()
    {
        // The key changes in the table while the texts stay those of the repository, so no text
        // exists for the new key.
        File.WriteAllText(Messages, File.ReadAllText(Messages).Replace("Result_InvalidName", "Result_Unwritten"));
        Assert.Contains("Result_Unwritten has no text", Assert.ThrowsAny<Exception>(Build).Message);
    }

    /// <summary>Errors name a row by its first member, because its index is hard to find among comments.</summary>
    [Theory]
    [InlineData("MonsterStat", "\"characterId\": 1011,", "\"useSkillGroupId\": ", "MonsterStat[characterId 1011].useSkillGroupId: there is no DefaultSkillGroup with the id 999")]
    [InlineData("ShopItemData", "\"id\": 102,", "\"itemID\": ", "ShopItemData[id 102].itemID: there is no ItemData with the itemId 999")]
    public void An_unknown_id_is_reported_with_its_table_row(string table, string row, string member, string message)
    {
        string path = Path.Combine(Sources, "GameData", table + ".json"), text = File.ReadAllText(path);
        // The search for the member starts at the row, so a member of an earlier row is not hit.
        // If the row or the member is missing from the shipped table, the index is -1 and the test
        // fails with an exception instead of passing without an edit.
        var place = text.IndexOf(member, text.IndexOf(row, StringComparison.Ordinal), StringComparison.Ordinal);
        // Puts 999 in place of the old value and keeps the old one under another key, so its
        // length need not be known: "itemID": 5 becomes "itemID": 999, "//itemID": 5. The index
        // place + 1 skips the opening quote, which is already part of the inserted text.
        File.WriteAllText(path, $"{text[..place]}{member}999, \"//{text[(place + 1)..]}");
        Assert.Contains($"{table}.json {message}", Assert.Throws<TableSourceException>(Build).Message);
    }

    [Fact]
    public void A_map_mark_for_an_unknown_character_is_reported_with_its_line()
    {
        var file = Path.Combine(Sources, "MapUIData", "Village_Starhollow_mapdata.csv");
        File.WriteAllLines(file, File.ReadAllLines(file).SelectMany(static line => line.StartsWith("4,") ? ["", line.Replace(",2001,", ",999,")] : new[] { line }));
        Assert.Contains("Village_Starhollow_mapdata.csv [line 6].characterId: there is no BaseData with the characterId 999", Assert.Throws<TableSourceException>(Build).Message);
    }

    /// <summary>
    /// Each entry names a row, the text to replace after it, the replacement and the expected
    /// message. Such tables are well formed, and the mistake lies in what the values mean together.
    /// The message can therefore name another row than the edited one: the changed enchantNum of
    /// item 4021102 is reported at item 4021101, which needs it.
    /// </summary>
    [Fact]
    public void Rows_without_an_effect_in_the_game_are_reported()
    {
        (string File, string Row, string From, string To, string Message)[] mistakes =
        [
            ("GameData/EventTriggerData.json", "\"Id\": 1010011,", "\"resultType\": \"Talk_Complete\", ", "", "EventTriggerData.json [Id 1010011].resultType: a row of this talk needs \"Talk_Complete\", or the quest 10011 never goes on"),
            ("GameData/Quest_Zone.json", "\"questId\": 20011,", "\"acceptNpc\": 2018", "\"acceptNpc\": 2009", "Quest_Zone.json [questId 20011].acceptNpc: 2009 offers no wanted quests"),
            ("GameData/MonsterStat.json", "\"characterId\": 1004,", "\"mobAi\": 1, ", "", "MonsterStat.json [characterId 1004].useSkillGroupId: it uses no skill"),
            ("GameData/MonsterStat.json", "\"characterId\": 1011,", "\"HPMax\": ", "\"HPMax\": -", "MonsterStat.json [characterId 1011].HPMax: it needs a life above 0"),
            ("GameData/MonsterStat.json", "\"characterId\": 1011,", "\"dropList\": 1011", "\"dropList\": 0", "MonsterStat.json [characterId 1011].dropList: it drops nothing without one"),
            ("GameData/MonsterStat.json", "\"characterId\": 1011,", "\"modelId\": ", "\"modelId\": 0, \"//modelId\": ", "MonsterStat.json [characterId 1011].modelId: it needs a model of ModelData.json"),
            ("GameData/Quest_Zone.json", "\"questId\": 20011,", "\"questAreaId\": ", "\"questAreaId\": 0, \"//questAreaId\": ", "Quest_Zone.json [questId 20011].questAreaId: without it nobody is led to what the quest asks for"),
            ("GameData/itemdata.json", "\"itemId\": 4021102,", "\"enchantNum\": 2", "\"enchantNum\": 12", "itemdata.json [itemId 4021101].isEnchantable: it needs the item 4021102 with \"enchantNum\": 2"),
            ("GameData/CollectionData.json", "\"id\": 1001,", "[2111100]", "[1001]", "CollectionData.json [id 1001].collectionId: the collection shows only equipment and costumes, not the item 1001"),
            ("ZoneSpawnData/Arena_Trial_area.csv", "1000,", "1000,", "1900,", "ZoneSpawnData/Arena_Trial_area.csv: the zone 17 needs an area 1000"),
            ("GameData/ZoneSettingData.json", "\"zoneId\": 9, \"areaId\": 1000,", "1000", "1900", "ZoneSettingData.json AreaSettingData: the zone 9 needs a row for its area 1000"),
        ];
        // The edits add up, since a file is read again for each of them; MonsterStat.json gets
        // four. A replacement must therefore leave the row and the text that later entries search
        // for in place.
        foreach (var (file, row, from, to, _) in mistakes)
        {
            string path = Path.Combine(Sources, file), text = File.ReadAllText(path);
            var place = text.IndexOf(from, text.IndexOf(row, StringComparison.Ordinal), StringComparison.Ordinal);
            File.WriteAllText(path, text[..place] + to + text[(place + from.Length)..]);
        }
        // One build has to report the mistakes together. If it stopped at the first, the messages
        // of the other entries would be missing here.
        var told = Assert.Throws<TableSourceException>(Build).Message;
        Assert.All(mistakes, mistake => Assert.Contains(mistake.Message, told));
    }

    [Fact]
    public void Spawners_and_monsters_missing_in_a_zone_are_reported()
    {
        var check = new SpawnerCheck();
        // Of these zone and spawner pairs, just (2, 5) is wrong. The pair (1, 5) is found among
        // the user spawns and (1, 6) among the monster spawns, while a 0 on either side means that
        // the button leads to no spawner.
        check.Add(new TableRows("map.json", "Buttons", typeof(WorldMapData),
            new (int, int)[] { (1, 5), (2, 5), (1, 6), (1, 0), (0, 9) }.Select(to => new WorldMapData { zoneId = to.Item1, spawnerId = to.Item2 }).ToArray()));
        // Both dungeons want the monster 1009, which spawns in zone 1 but not in zone 2, so the
        // second row is reported.
        check.Add(new TableRows("", "Dungeons", typeof(InstanceSettingData),
            new int[] { 1, 2 }.Select(zone => new InstanceSettingData { zoneId = (short)zone, targetId = [1009] }).ToArray()));
        // These hunts name no zone, so a monster may appear anywhere: 1009 is found in zone 1, and
        // 1010 is not found. The aim 999 must bring no message.
        check.Add(new TableRows("", "Quests", typeof(EpicQuestData),
            new int[] { 1009, 1010, 999 }.Select(aim => new EpicQuestData { questType = eQuestType.Hunt, completeId = aim }).ToArray()));
        // Two steps hunt 1009 in zone 1, one of them once and the other twice. A single spawn
        // without a respawn satisfies the first and leaves the second short by one.
        check.Add(new TableRows("", "Steps", typeof(InstanceQuestData), new int[] { 1, 2 }.Select(count => new InstanceQuestData
        {
            instanceType = eInstanceQuestType.Dungeon, questType = eQuestType.Hunt, completeId = 1009, completeValue = count, value1 = 1,
        }).ToArray()));
        // Spawner 6 provides the single 1009 of zone 1. The number 7 is used twice on purpose, and
        // the names "a" and "b" tell the two apart in the message.
        var spawns = new LoaderSpawn
        {
            _userSpawnDataDict = { [1] = new() { [5] = new SpawnData() } },
            _monsterSpawnDataDict = { [1] = [new SpawnData { spawnerId = 6, spawnTargetKey = [1009] }, new SpawnData { spawnerId = 7, name = "a" }, new SpawnData { spawnerId = 7, name = "b" }] }
        };
        // The comparison covers number and order of the messages, so an extra one fails the test
        // as well. File and table name are joined with a space, so tables added with an empty file
        // name give messages that begin with one.
        Assert.Equal(["map.json Buttons[1]: zone 2 has no spawner 5", "zone 1 has the spawner 7 twice: a, b", " Dungeons[1]: 1009 appears nowhere in zone 2", " Quests[1]: 1010 appears nowhere",
            " Steps[1]: wants 2 of 1009, and zone 1 has 1 that do not come back"],
            check.FindMistakes(spawns));
    }

    [Fact]
    public void Items_that_cannot_be_obtained_are_reported()
    {
        var check = new ObtainCheck();
        // The third rune has the useItemId 0, which stands for no item and must not be reported.
        // Item 5 comes from the drop below, which leaves item 6.
        check.Add(new TableRows("", "Runes", typeof(StatRuneData), new StatRuneData[] { new() { useItemId = 5 }, new() { useItemId = 6 }, new() }));
        check.Add(new TableRows("", "Drops", typeof(DropItemGroup), new DropItemGroup[] { new() { itemId = 5 } }));
        Assert.Equal([" Runes[1]: nothing gives the item 6"], check.FindMistakes());
    }

    [Fact]
    public void Obtainable_items_without_an_effect_are_reported()
    {
        var check = new ObtainCheck();
        check.Add(new TableRows("", "Items", typeof(ItemData), new ItemData[]
        {
            new() { itemId = 1, itemType = eItemType.HealingPotion, useType = eItemUseType.Self },
            new() { itemId = 2, equipSlot = eEquipSlot.Helm },
            new() { itemId = 3, itemType = eItemType.materialItem },
            // The check must report both as shop goods: servers ignore the use of 1103, and 1122 has no use. As a drop, 1122 is allowed, because merchants buy it.
            new() { itemId = 1103, itemType = eItemType.revivalScroll, useType = eItemUseType.Self, notSell = 1 },
            new() { itemId = 1122, itemType = eItemType.shoutChatItem, defaultPrice = 100 },
        }));
        // Material 3 has no effect of its own; this rune uses it, and that makes it worth selling
        // and dropping.
        check.Add(new TableRows("", "Runes", typeof(StatRuneData), new StatRuneData[] { new() { useItemId = 3 } }));
        // Shop and drops list the same five items in the same order, so index 3 is item 1103 and
        // index 4 is item 1122 in both. The shop must be reported for both, the drops for 1103
        // alone.
        check.Add(new TableRows("", "Shop", typeof(ShopItemData), new int[] { 1, 2, 3, 1103, 1122 }.Select(item => new ShopItemData { itemID = item }).ToArray()));
        check.Add(new TableRows("", "Drops", typeof(DropItemGroup), new int[] { 1, 2, 3, 1103, 1122 }.Select(item => new DropItemGroup { itemId = item }).ToArray()));
        Assert.Equal([" Shop[3]: the item 1103 is sold and does nothing", " Shop[4]: the item 1122 is sold and does nothing", " Drops[3]: the item 1103 does nothing and can't be sold"],
            check.FindMistakes());
    }

    [Fact]
    public void Rewards_that_cannot_be_obtained_are_reported()
    {
        var check = new ObtainCheck();
        // The four rewards cover the four cases: a quest gives 5, a box from the shop holds 6, a
        // box that nobody hands out holds 7, and nothing refers to 8.
        check.Add(new TableRows("", "Rewards", typeof(RewardData), new int[] { 5, 6, 7, 8 }.Select(group => new RewardData { rewardGroupId = group }).ToArray()));
        check.Add(new TableRows("", "Quests", typeof(EpicQuestData), new EpicQuestData[] { new() { rewardGroupId = 5 } }));
        check.Add(new TableRows("", "Items", typeof(ItemData), new ItemData[] { Box(1, 6), Box(2, 7) }));
        // With box 1 on sale, its reward 6 counts as obtainable. The check has to follow this
        // chain from shop to item to reward, and must not accept reward 7 just because box 2 names
        // it.
        check.Add(new TableRows("", "Shop", typeof(ShopItemData), new ShopItemData[] { new() { itemID = 1 } }));
        Assert.Equal([" Rewards[2]: nothing gives the reward 7", " Rewards[3]: nothing gives the reward 8"], check.FindMistakes());

        // For an item of the type package, etcValue is the reward group that opening it gives.
        static ItemData Box(int item, int reward) => new() { itemId = item, itemType = eItemType.package, useType = eItemUseType.Self, etcValue = reward };
    }

    /// <summary>
    /// The herb at 10 gold is the measure of the whole test. Most offers come in pairs, one just
    /// fair and one just too good, so the expected messages fix the limits of the check to a single
    /// unit.
    /// </summary>
    [Fact]
    public void Trades_that_make_money_from_nothing_are_reported()
    {
        var check = new ArbitrageCheck();
        check.Add(new TableRows("", "Items", typeof(ItemData), new ItemData[]
        {
            new() { itemId = 5, itemName = "Herb", defaultPrice = 10 },
            // The check must report offers of this pouch for 25 gems or less: merchants refuse it, but auction house dealers pay 25.
            new() { itemId = 6, itemName = "Pouch", defaultPrice = 2500, notSell = 1, isMoveType = 3 },
            new() { itemId = 7, itemName = "Axe", defaultPrice = 100, salvageGroup = 1, salvagePrice = 10 },
            new() { itemId = 8, itemName = "Bow", defaultPrice = 100, salvageGroup = 1, salvagePrice = 60 },
            new() { itemId = 9, itemName = "Box", itemType = eItemType.package, notSell = 1, etcValue = 1 },
        }));
        // Herbs are worth 10 gold, so 11 is fair, and 10 is already reported because the limit
        // itself counts. The pouch is fair at 26 gems, while 2,000 gold is below its worth of
        // 2,500.
        check.Add(new TableRows("", "Shop", typeof(ShopItemData), new ShopItemData[]
        {
            new() { itemID = 5, buyType = (int)eCurrencyType.Gold, buyPrice = 11 },
            new() { itemID = 5, buyType = (int)eCurrencyType.Gold, buyPrice = 10 },
            new() { itemID = 6, buyType = (int)eCurrencyType.Cash, buyPrice = 26 },
            new() { itemID = 6, buyType = (int)eCurrencyType.Gold, buyPrice = 2000 },
        }));
        // The box gives each player 20 herbs: 10 for all classes and 10 for the player's own. Only with a point of mileage, which buys 10 more, must the check report it.
        check.Add(new TableRows("", "Rewards", typeof(RewardData), new eCharacterClassType[] { eCharacterClassType.None, eCharacterClassType.AllMelee, eCharacterClassType.AllMagic }
            .Select(owner => new RewardData { rewardGroupId = 1, rewardType = eRewardType.Item, rewardId = 5, rewardCount = 10, rewardClass = owner }).ToArray()));
        // Five pouches for 120 gems cost 24 each, below the 25 that dealers pay. At 100 gold for a
        // gem, a box for 3 gems costs 300 gold and holds herbs for 200. The point of mileage adds
        // 10 herbs for 100 gold, so the gain reaches the price and the third offer is reported.
        check.Add(new TableRows("", "Cash", typeof(BMData), new BMData[]
        {
            new() { itemId = 6, itemCount = 5, currencyType = eCurrencyType.Cash, currencyAmount = 120 },
            new() { itemId = 9, itemCount = 1, currencyType = eCurrencyType.Cash, currencyAmount = 3 },
            new() { itemId = 9, itemCount = 1, currencyType = eCurrencyType.Cash, currencyAmount = 3, mileage = 1 },
            new() { itemId = 5, itemCount = 10, currencyType = eCurrencyType.Mileage, currencyAmount = 1 },
        }));
        // The herbs for a wish cost 1,670, 1,660 and 2,490 gold. The expected 1,667 fits a mean of
        // 1.5 wishes for a pouch of 2,500: the first succeeds half of the time, and the second
        // ends the series. The first wish thus loses 3 gold and the second gains 7. With a
        // rewardCount of 1, a wish gives 2,500, which makes the third one a gain too.
        check.Add(new TableRows("", "Wishes", typeof(WishData), new (int, int)[] { (167, 0), (166, 0), (249, 1) }.Select(wish => new WishData
        {
            successItemId = 6, successItemValue = 1, successRate = 500_000, wishCount = 2, rewardCount = wish.Item2, recipeId = [5], recipeValue = [wish.Item1],
        }).ToArray()));
        // Five herbs for 50 gold and a fee of 50 make exactly the 100 gold of the axe, so the
        // first craft is fair. A fee of 49 gains 1 gold. The third has the fair fee, but a chance
        // of 100,000 in 1,000,000 for the extra reward below.
        check.Add(new TableRows("", "Crafts", typeof(CraftRecipeTable), new (int, int)[] { (50, 0), (49, 0), (50, 1) }.Select(craft => new CraftRecipeTable
        {
            craftItem = 7, craftItemValue = 1, recipeId1 = 5, recipeValue1 = 5, moneyType = 1, moneyValue = craft.Item1,
            successRate = 1_000_000, greatRewardGroup = craft.Item2, greatRewardRate = 100_000,
        }).ToArray()));
        // Two herbs are worth 20 gold, and a tenth of that is the gain of 2 gold expected for the
        // third craft.
        check.Add(new TableRows("", "Windfalls", typeof(CraftGreatRewardTable), new CraftGreatRewardTable[] { new() { groupId = 1, itemId = 5, itemCount = 2, rewardRate = 1_000_000 } }));
        // Salvaging gives 6 herbs for 60 gold. The axe costs 10 to salvage, which leaves 50; the
        // bow costs 60, which leaves nothing, so the bow is reported.
        check.Add(new TableRows("", "Remains", typeof(SalvageData), new SalvageData[] { new() { salvageGroup = 1, getItemId = 5, getItemCount = 6, getRate = 1_000_000 } }));
        Assert.Equal(
        [
            " Shop[1]: 5 (Herb) is sold for less than others pay for it", " Shop[3]: 6 (Pouch) is sold for less than others pay for it", " Cash[0]: 6 (Pouch) is sold for less than others pay for it",
            " Cash[2]: 9 (Box) is sold for less than others pay for it",
            " Wishes[1]: a wish for 6 (Pouch) gives 1,667 gold for 1,660", " Wishes[2]: a wish for 6 (Pouch) gives 2,500 gold for 2,490", " Crafts[1]: crafting 7 (Axe) gains 1 gold", " Crafts[2]: crafting 7 (Axe) gains 2 gold",
            "itemdata.json: 8 (Bow) is worth 100 gold, and 60 after salvaging it for 60",
        ], check.FindMistakes());
    }

    [Fact]
    public void Goals_that_nobody_can_reach_are_reported()
    {
        // The points add up over three tables: two achievements give reward 1, which holds 20 of
        // the achievement point item, so 40 points can be reached. A rank at 40 is allowed, and
        // one at 41 is not.
        var check = new ReachCheck();
        check.Add(new TableRows("", "Items", typeof(ItemData), new ItemData[] { new() { itemId = 9, itemType = eItemType.achievementPoint } }));
        check.Add(new TableRows("", "Rewards", typeof(RewardData), new RewardData[] { new() { rewardGroupId = 1, rewardType = eRewardType.Item, rewardId = 9, rewardCount = 20 } }));
        check.Add(new TableRows("", "Achievements", typeof(AchievementData), new AchievementData[] { new() { rewardGroupId = 1 }, new() { rewardGroupId = 1 } }));
        check.Add(new TableRows("", "Ranks", typeof(AchievementActivityRewardData),
            new AchievementActivityRewardData[] { new() { rank = 1, score = 40 }, new() { rank = 2, score = 41 } }));
        check.Add(new TableRows("", "Dungeons", typeof(InstanceSettingData), new short[] { 5, 6 }.Select(zone => new InstanceSettingData
        {
            zoneId = zone, dungeonType = InstanceSettingData.eDungeonType.PartyDugenon,
        }).ToArray()));
        // Zone 5 has one stage and one mission step, as it should be. Zone 6 has two stages for
        // one step, and just this difference is reported.
        check.Add(new TableRows("", "Stages", typeof(StageTable), new int[] { 5, 6, 6 }.Select(zone => new StageTable { zoneId = zone }).ToArray()));
        check.Add(new TableRows("", "Steps", typeof(InstanceQuestData), new int[] { 5, 6 }.Select(zone => new InstanceQuestData { value1 = zone }).ToArray()));
        Assert.Equal([" Ranks[1]: rank 2 asks for 41 points, and all achievements give 40", " Dungeons[1]: zone 6 has 2 stages, and its mission 1 steps"], check.FindMistakes());
    }

    [Fact]
    public void Skills_and_effects_that_change_nothing_are_reported()
    {
        var check = new EffectCheck();
        // Part 1 raises a stat by 5. Part 2 names a stat but no amount, and part 3 is an
        // animation, so neither of them changes a value.
        check.Add(new TableRows("", "Parts", typeof(StatusEffectUnit), new StatusEffectUnit[]
            { new()
            {
                id = 1, type = eStatusEffectUnit.StatAdd, value = (int)eStat.Def, amount = 5,
            }, new() { id = 2, type = eStatusEffectUnit.StatAdd, value = (int)eStat.Def }, new() { id = 3, type = eStatusEffectUnit.Animation } }));
        // One working part is enough, wherever it stands in the list: 11 passes through its second
        // part. Effect 12 has parts without a result, and 13 has no parts, which must be reported
        // and not end in an exception.
        check.Add(new TableRows("", "Effects", typeof(StatusEffect), new StatusEffect[] { new() { id = 11, units = [3, 1] }, new() { id = 12, units = [2, 3] }, new() { id = 13 } }));
        check.Add(new TableRows("", "Steps", typeof(SkillUnit),
            new SkillUnit[] { new() { id = 21, funcType = eSkillFuncType.Attack }, new() { id = 22, funcType = eSkillFuncType.HpDiff } }));
        // Skill 31 passes because step 21 attacks. Skill 32 consists of step 22, an HpDiff without
        // any amount, and the message includes its level because the row sets one.
        check.Add(new TableRows("", "Skills", typeof(SkillSequence), new SkillSequence[] { new() { id = 31, skillUnitSeq = [22, 21] }, new() { id = 32, lv = 2, skillUnitSeq = [22] } }));
        Assert.Equal([" Effects[1]: the status effect 12 changes nothing", " Effects[2]: the status effect 13 changes nothing", " Skills[1]: the skill 32 changes nothing at level 2"],
            check.FindMistakes());
    }

    [Fact]
    public void Quests_without_their_target_are_reported()
    {
        var check = new TargetCheck();
        // The type of a quest decides which table its completeId refers to. The 5 exists as a
        // character and satisfies the hunt and the partner of the talk, but not the quest for an
        // item. The level 6 refers to no table, and the hunt for 999 must bring no message.
        check.Add(new TableRows("", "Quests", typeof(EpicQuestData), new EpicQuestData[]
        {
            new() { questType = eQuestType.Hunt, completeId = 5 }, new() { questType = eQuestType.NpcInteraction, completeId = 5, completeValue = 8 },
            new() { questType = eQuestType.GetItemId, completeId = 5 }, new() { questType = eQuestType.Hunt, completeId = 999 }, new() { questType = eQuestType.LevelUp, completeId = 6 },
        }));
        check.Add(new TableRows("", "Collections", typeof(CollectionData), new CollectionData[] { new() { collectionType = eCollectionType.Monster, collectionId = [5, 7] } }));
        check.Add(new TableRows("", "Characters", typeof(BaseData), new BaseData[] { new() { characterId = 5 } }));
        Assert.Equal([" Quests[1]: there is no talk 8", " Quests[2]: there is no item 5", " Collections[0]: there is no character 7"], check.FindMistakes());
    }

    [Fact]
    public void Text_keys_without_a_translation_are_reported()
    {
        // The key "half" lacks its English text. The unquoted comma in "yes, sir" splits the text
        // into two cells, so that line has one cell more than the header.
        File.WriteAllText(Path.Combine(_folder, "texts.csv"), "KEY,한국어,English\nwhole,가,a\nhalf,가,\ncomma,가,yes, sir\n");
        var check = new TextCheck(_folder);
        // Empty and null keys mean that a row shows no text, so they must bring no message. The
        // key "none" is in no file and gets a different message from the keys whose line is
        // broken.
        check.Add(new TableRows("", "Messages", typeof(MsgTable), new[] { "whole", "half", "comma", "none", "", null }.Select(key => new MsgTable { LocalKey = key }).ToArray()));
        string Broken(string key) => $"Messages.LocalKey: texts.csv: {key} needs one text for each language; one with a comma stands in quotes";
        Assert.Equal([Broken("half"), Broken("comma"), "Messages.LocalKey: none has no text"], check.FindGaps());

        // The file appears after the check was created and used, so FindGaps has to look into the
        // folder again on its second call.
        File.WriteAllText(Path.Combine(_folder, "zones.csv"), "KEY;한국어;English\nwhole;가;a\n");
        // ToList runs through the whole result, so that the exception also comes if the messages
        // are produced one by one.
        Assert.Equal("content/texts/zones.csv: its columns need commas between them, not semicolons or tabs", Assert.Throws<TableSourceException>(() => check.FindGaps().ToList()).Message);
    }

    [Theory]
    [InlineData(";", "Field_Forest_spawn.csv: none of its columns is known; they need commas between them")]
    [InlineData("\t", "Field_Forest_spawn.csv: none of its columns is known; they need commas between them")]
    [InlineData("\",\"", null)]
    public void Spawner_files_saved_by_spreadsheets_are_read_or_refused(string between, string? message)
    {
        var file = Path.Combine(Sources, "ZoneSpawnData", "Field_Forest_spawn.csv");
        // Commas within quotes separate no cells.
        var lines = File.ReadAllLines(file).Select(line => Cell().Matches(line).Select(cell => cell.Value.Trim('"')));
        // A comma in quotes as separator gives the form in which each cell is quoted, "a","b". The
        // outermost quotes have to be added here, since Join puts text just between the cells.
        // That form must be read like the shipped file, while semicolons and tabs must be refused.
        File.WriteAllLines(file, lines.Select(cells => between == "\",\"" ? $"\"{string.Join(between, cells)}\"" : string.Join(between, cells)));
        // Record.Exception returns null when the build succeeds, so one variable serves the
        // accepted and the refused form.
        var told = Record.Exception(Build)?.Message;
        if (message == null)
            Assert.Null(told);
        else
            Assert.Contains(message, told);
    }

    [GeneratedRegex("\"[^\"]*\"|[^,]+")]
    private static partial Regex Cell();

    /// <summary>
    /// A null stands for a text that must pass, and several of these lie close to a reported one. A
    /// double word form such as 을(를) is fine after {0}, but not after a fixed word. "Press" is
    /// right for keys and wrong for a name on the screen. "Castle of" may start a text or follow
    /// "the".
    /// </summary>
    [Theory]
    [InlineData("{0}을(를) 얻었습니다.", "You got {0} gem(s).", null)]
    [InlineData("{0} 획득", "You got {1}.", "has other places to fill in English")]
    [InlineData("물약을(를) 얻었습니다.", "You got potions.", "leaves a word form open")]
    [InlineData("{0}은(을) 얻었습니다.", "You got {0}.", "leaves a word form open")]
    [InlineData("분수의 축복", "Blessing", "says \"분수\" for \"샘\"")]
    [InlineData("누르세요", "Tap the map", "says \"Tap\" for \"click\"")]
    [InlineData("누르세요", "Press a name, or press E", "says \"Press\" for \"click\"")]
    [InlineData("누르세요", "Press Tab, then press E to disband", null)]
    [InlineData("취소", "Guest account\\nPress Cancel", "says \"Press\" for \"click\"")]
    [InlineData("5초", "Stuns for 5 s", "says \" s\" for \"sec, hr\"")]
    [InlineData("추방", "You were banished", "says \"banished\" for \"kick\"")]
    [InlineData("성", "The siege of Castle of the Pass", "says \"Castle of \"")]
    [InlineData("성", "Castle of the Pass: walk to the Castle of the Pass", null)]
    [InlineData("지도", "A tapestry, the touch of a star, mythic", null)]
    public void Unwanted_wording_in_game_texts_is_reported(string korean, string english, string? mistake)
    {
        // The English text is quoted because some of the cases contain commas, which would
        // otherwise split it into further cells.
        File.WriteAllText(Path.Combine(_folder, "texts.csv"), $"KEY,한국어,English\nkey,{korean},\"{english}\"\n");
        var mistakes = WordingCheck.FindMistakes(_folder).ToList();
        if (mistake == null)
            Assert.Empty(mistakes);
        else
            Assert.Contains(mistake, Assert.Single(mistakes), StringComparison.Ordinal);
    }

    /// <summary>
    /// Most reported terms have a partner with the same words in their plain sense, which must
    /// pass: "from level 10" is reported and "from level ground" is not. A change to a search
    /// pattern therefore has to satisfy both sides.
    /// </summary>
    [Theory]
    [InlineData("한국어", "충격 방어력 +3", "충격 방어력")]
    [InlineData("한국어", "저장된 인사말이 없습니다.", "저장된 인사말")]
    [InlineData("한국어", "왕은 인사말도 몸짓도 없이 자신의 초상화를 태웠습니다.", null)]
    [InlineData("English", "Not enough mileage.", "mileage")]
    [InlineData("English", "You can buy this from level 10.", "from level")]
    [InlineData("English", "You can create a guild from level {0}.", "from level")]
    [InlineData("English", "The tower rises from level ground.", null)]
    [InlineData("English", "Do you really want to close your account?", "close your account")]
    [InlineData("English", "Your guild has applied for this manor.", "applied for this manor")]
    [InlineData("English", "Duels won", "Duels won")]
    [InlineData("English", "Potions of Valour drunk", "Potions of Valour drunk")]
    [InlineData("English", "Type these for gestures: /bow", "gestures")]
    [InlineData("English", "Two drunk smiths fought duels over a masterwork, with rude gestures, until one struck. They strike back.", null)]
    [InlineData("中文", "狩猎场", "狩猎场")]
    [InlineData("中文", "狩猎活动开始了", null)]
    [InlineData("中文", "国王外出狩猎，部队长年驻守冲击防御工事。", null)]
    [InlineData("中文", "冲击防御+3", "冲击防御")]
    [InlineData("中文", "完美的火之碎片", "完美的火之碎片")]
    [InlineData("中文", "古老的火之碎片", null)]
    public void Outdated_terms_are_reported_in_each_language(string language, string text, string? term)
    {
        // The file has a single language column, so the heading alone has to decide which list of
        // terms applies.
        File.WriteAllText(Path.Combine(_folder, "texts.csv"), $"KEY,{language}\nkey,\"{text}\"\n");
        var mistakes = WordingCheck.FindMistakes(_folder).ToList();
        if (term == null)
            Assert.Empty(mistakes);
        else
            Assert.Contains($"says \"{term}\" for ", Assert.Single(mistakes), StringComparison.Ordinal);
    }
}
