/*
 * Checks how LoaderItem groups its rows, draws myth skills and reports errors. The constructor
 * makes the table read the JSON in Sources through Text, then adds it to a fresh DataManager and
 * initialises the loaders. All tests share these rows, so a new or changed row can alter the
 * expected results of the others, above all the exact error list.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class ItemTableTests : IDisposable
{
    /// <summary>
    /// The keys are file names without extension and are case-sensitive. A file that is not listed
    /// makes the lookup throw, so each table that LoaderItem reads needs an entry, even an empty
    /// one.
    /// </summary>
    static readonly Dictionary<string, string> Sources = new()
    {
        ["itemdata"] = """
            { "ItemData": [
                { "itemId": 1, "itemType": 913, "useType": 1, "enchantGroup": 7, "enchantNum": 3, "battleStat": { "STR": 4 } },
                { "itemId": 2, "itemType": 913, "useType": 1, "enchantGroup": 7, "enchantNum": 3, "stackType": 2 },
                { "itemId": 3, "itemType": 101, "equipSlot": 1, "maxStack": 1, "raceEffectGroup": 5, "battleStat": { "STR": 4 } },
                { "itemId": 4, "itemType": 701, "isAutoUse": 1, "useDelay": 999, "itemRank": 6, "itemSkill": 8 },
                { "itemId": 5, "itemType": 704, "isAutoUse": 1, "isEnchantable": true, "itemRank": 6, "itemSkill": 9 } ] }
            """,
        ["RaceEffectGroup"] = """
            { "RaceEffectGroup": [
                { "Id": 1, "raceEffectGroupId": 5, "statType": 4000, "statValue": 6 },
                { "Id": 2, "raceEffectGroupId": 5, "statType": 4010 } ] }
            """,
        ["SetItemData"] = """
            { "SetItemGroupData": [
                { "setItemGroup": 100, "equipType": 2, "equipValue": 24, "statusEffectId": 3 },
                { "setItemGroup": 100, "equipType": 2, "equipValue": 25, "statusEffectId": 3 },
                { "setItemGroup": 150, "statusEffectId": 3 } ] }
            """,
        ["ItemExpData"] = """{ "ItemExpData": [] }""",
        ["ItemMixData"] = """{ "ItemMixData": [] }""",
        ["MythSkillGroup"] = """
            { "MythSkillGroupData": [
                { "id": 8, "Skillid": 1, "Rate": 0 }, { "id": 8, "Skillid": 2, "Rate": 1000000 },
                { "id": 9, "Skillid": 1, "Rate": 1 }, { "id": 9, "Skillid": 2, "Rate": 1000000 } ] }
            """,
        ["MythRandomValue"] = "{}",
    };

    readonly LoaderItem table = new();

    public ItemTableTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = new Text();
        table.Read("");
        DataManager.Instance.AddLoader(table, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    public void Dispose()
    {
        // Text is set on a static property, so the normal loader has to be put back for later
        // tests.
        DataManager.Loader = new DataLoader();
        DataManager.Uninstall();
    }

    sealed class Text : IDataLoader
    {
        public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) => [];
        public string? ToStringFromFile(string dataFilePath) => Sources[Path.GetFileNameWithoutExtension(dataFilePath)];
        /// <summary>
        /// Returns null, so the tables can come only from the JSON text.
        /// </summary>
        public byte[]? ToBytesFromFile(string dataFilePath) => null;
        public bool FileExists(string dataFilePath) => true;
    }

    [Fact]
    public void Item_rows_are_grouped_by_enchant_number_and_set()
    {
        // Items 1 and 2 share itemType and useType, and the later one is kept.
        Assert.Equal(2, table.revivalScrollItemId);
        // Item 2 only names the group, 7; the result is the first row there with number 3.
        Assert.Equal(1, table.GetItemData_ByEnchantNum(2, 3)?.itemId);
        // Two rows of set 100 have status effect 3, but it is listed once.
        Assert.Equal([3], table.shardSetStatusEffectList!);
        Assert.Equal([3], table.setItemStatusEffectList!);
        Assert.Equal(24, Assert.Single(table.GetAllShardSetItemGroupDataByEquipSlot()!).equipValue);
        Assert.Null(table.GetAllShardSetItemGroupDataByItemType());
        // Item 1 has STR 4 in its row but no equipSlot, and counts 0. The 6 comes from race effect
        // group 5, to which item 3 refers.
        Assert.Equal((0, 4, 6), (table.GetItemStat(1, eStat.Str), table.GetItemStat(3, eStat.Str), table.GetItemStat(3, eStat.RaceDmgDefault)));
    }

    [Fact]
    public void Myth_skills_are_drawn_only_if_their_rates_add_up_to_100_percent()
    {
        // The rates of group 8 are 0 and 1,000,000, so skill 2 is certain. Those of group 9 add up
        // to 1,000,001, one too many, and nothing is drawn.
        Assert.Equal(2, table.GetRandomMythItemSkillData(8)?.Skillid);
        Assert.Null(table.GetRandomMythItemSkillData(9));
        Assert.Null(table.GetRandomMythRandomValueData(8));
    }

    [Fact]
    public void Errors_in_item_rows_are_reported()
    {
        table.Check();
        // Text and order are compared exactly, so a changed message has to be changed here too.
        // Group 9, refused because of its rates, also appears as a missing itemSkill of item 5.
        Assert.Equal(
            [
                "ItemData.json: id (2)    : isStackable is ture, but maxStack is 0",
                "ItemData.json: itemId (2, 1) is same enchantGroup(7) and enchantNum(3)",
                "ItemData.json: id (3)    : isStackable is false, but maxStack is not 0",
                "ItemData.json: id (4)    :  IsQuickSlotAutoUse = 1 useDelay = 999",
                "ItemData.json: id (5)    : Can not find itemSkill 9",
                "ItemData.json: id (5)    :  isEnchantable = True enchantRateGroup = 0",
                "RaceEffectGroup.json: id (2)    : raceEffectGroup.raceType out of range  4010",
            ],
            DataManager.Instance.ErrorTracker.Lines);
    }
}
