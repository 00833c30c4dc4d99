/*
 * Loads the item table and its side tables, and answers lookups in them. Read fills the
 * dictionaries from JSON, and Add prepares each item and enters it into the lists derived from the
 * item table. The lookups then use those dictionaries, either by key or by scanning the rows.
 * Random draws for myth items go through Roll, which needs the two roulettes that only Read
 * builds. Stats come from ItemData.GetStat, and the returned objects and stored lists are shared
 * with all callers.
 */
namespace VYRShareLib;

/// <summary>The item table with the side tables that belong to items.</summary>
[TableRecord]
public partial class LoaderItem : BaseLoader
{
    /// <summary>
    /// The setItemGroup whose status effects ReadSets collects apart from those of other sets.
    /// </summary>
    const int ShardSet = 100;
    /// <summary>
    /// The total that Roll draws against, and the upper limit for a group's weights in
    /// CanDrawMythSkill.
    /// </summary>
    const int RollRange = 1_000_000;
    /// <summary>
    /// equipType decides how equipValue is read: as an eItemType for ByItemType, as an eEquipSlot
    /// for BySlot.
    /// </summary>
    const int ByItemType = 0, BySlot = 2; // values of SetItemGroupData.equipType

    [Index(0)] public virtual Dictionary<int, ItemData>? _itemDataDict { get; set; }
    [Index(1)] public virtual List<ItemData>? _scrollItemList { get; set; }
    [Index(2)] public virtual Dictionary<int, List<RaceEffectGroup>>? _raceEffectGroupDict { get; set; }
    [Index(3)] public virtual int revivalScrollItemId { get; set; }
    [Index(5)] public virtual Dictionary<int, ItemExpData>? _itemExpDataDic { get; set; }
    [Index(6)] public virtual Dictionary<int, ItemMixData>? _itemMixDataDic { get; set; }
    [Index(7)] public virtual Dictionary<int, List<ItemData>>? _itemEnchantGroupDataDic { get; set; }
    [Index(8)] public virtual Dictionary<int, List<SetItemGroupData>>? _setGroupItemListDic { get; set; }
    [Index(9)] public virtual List<int>? shardSetStatusEffectList { get; set; }
    [Index(10)] public virtual List<int>? setItemStatusEffectList { get; set; }
    /// <summary>
    /// Keyed by the row's position in its source, not by its id, which is the group and repeats.
    /// The roulettes refer to rows by this key.
    /// </summary>
    [Index(11)] public virtual Dictionary<int, MythItemSkillData>? _mythItemSkillGroupDataDic { get; set; }
    [Index(12)] public virtual Dictionary<int, MythRandomValueData>? _mythRandomValueGroupDataDic { get; set; }

    static readonly Stat defaultStat = new();

    // Not stored in table files: only servers draw skills of myth items, and they read the JSON sources.
    readonly Dictionary<int, List<VYRRandom.RandomRouletteUnit>> _mythItemSkillGroupRoulette = [];
    readonly Dictionary<int, List<VYRRandom.RandomRouletteUnit>> _mythRandomValueGroupRoulette = [];

    /// <summary>
    /// Replaces the tables with the contents of the JSON sources. The enchant group and scroll
    /// collections must exist before the loop, because Add writes to them.
    /// </summary>
    public override void Read(string dataFilePath)
    {
        var directory = dataFilePath + "/GameData/";
        _itemDataDict = GetDataMap(directory + "itemdata.json", "ItemData", (ItemData row) => row.itemId);
        _itemEnchantGroupDataDic = [];
        _scrollItemList = [];
        foreach (var row in _itemDataDict.Values)
            Add(row);

        _raceEffectGroupDict = [];
        foreach (var row in GetDataObjects<RaceEffectGroup>(directory + "RaceEffectGroup.json", "RaceEffectGroup"))
            AddTo(_raceEffectGroupDict, row.raceEffectGroupId, row);

        ReadSets(directory + "SetItemData.json");
        _itemExpDataDic = GetDataMap(directory + "ItemExpData.json", "ItemExpData", (ItemExpData row) => row.id);
        _itemMixDataDic = GetDataMap(directory + "ItemMixData.json", "ItemMixData", (ItemMixData row) => row.id);

        _mythItemSkillGroupDataDic = KeyByIndex(GetDataObjects<MythItemSkillData>(directory + "MythSkillGroup.json", "MythSkillGroupData", optional: true));
        // The roulettes outlive a call of Read, so without clearing, a second call would add each
        // row's weight again.
        _mythItemSkillGroupRoulette.Clear();
        // Rows with the same id form one roulette. Its units carry the row's key as their value,
        // which lets Roll get back to the row.
        foreach (var (key, row) in _mythItemSkillGroupDataDic)
            AddTo(_mythItemSkillGroupRoulette, row.id, new() { value = key, probability = row.Rate });

        _mythRandomValueGroupDataDic = KeyByIndex(GetDataObjects<MythRandomValueData>(directory + "MythRandomValue.json", "MythRandomValueData", optional: true));
        _mythRandomValueGroupRoulette.Clear();
        foreach (var (key, row) in _mythRandomValueGroupDataDic)
            AddTo(_mythRandomValueGroupRoulette, row.id, new() { value = key, probability = row.Rate });
    }

    void Add(ItemData row)
    {
        // Items with race effects need a battleStat even when they are not equipment:
        // ItemData.GetStat returns the default stats when it is null, and would not reach the race
        // effects that InitStat adds.
        var givesStats = row.IsEquip() || row.raceEffectGroup > 0;
        if (givesStats)
            row.battleStat ??= new ItemBattleStat();
        else
            row.battleStat = null;
        if (row.prefab == null)
            row.SetPrefab();
        if (row.IsScrollItem())
            _scrollItemList!.Add(row);
        // A single id is kept, so if several usable revival scrolls exist, the last one visited
        // wins.
        if (row.IsRevivalScroll() && row.IsUseItem())
            revivalScrollItemId = row.itemId;
        // Groups of 0 or below mean that the item has no rows for other enchant levels.
        if (row.enchantGroup > 0)
            AddTo(_itemEnchantGroupDataDic!, row.enchantGroup, row);
    }

    void ReadSets(string file)
    {
        _setGroupItemListDic = [];
        shardSetStatusEffectList = [];
        setItemStatusEffectList = [];
        foreach (var row in GetDataObjects<SetItemGroupData>(file, "SetItemGroupData"))
        {
            AddTo(_setGroupItemListDic, row.setItemGroup, row);
            // Splits the effects by set: a row of group 100 goes to the shard list, a row of any
            // other group to the general one. Each list names an effect once, although several
            // rows may share it.
            var effects = row.setItemGroup == ShardSet ? shardSetStatusEffectList : setItemStatusEffectList;
            if (!effects.Contains(row.statusEffectId))
                effects.Add(row.statusEffectId);
        }
    }

    /// <summary>
    /// Numbers the rows from 0 in source order, so the third row gets key 2.
    /// </summary>
    static Dictionary<int, T> KeyByIndex<T>(T[] rows) => rows.Index().ToDictionary(row => row.Index, row => row.Item);

    public ItemData? GetItemData(int itemId)
    {
        var row = FindItemData(itemId);
        // Id 0 stands for no item, so it gives null without an error in the log.
        if (row == null && itemId != 0)
            VYRLog.Error($"ItemID : {itemId} ItemData is null.");
        return row;
    }

    /// <summary>Returns an item, or null without an error in the log: for ids that may be unknown, such as those in requests.</summary>
    public ItemData? FindItemData(int itemId) => _itemDataDict?.GetValueOrDefault(itemId);

    /// <summary>
    /// Scans the whole table and builds a new list on each call; the list is empty if nothing
    /// matches.
    /// </summary>
    public List<ItemData> GetItemData_ByItemType(eItemType itemType) => [.. _itemDataDict?.Values.Where(row => row.itemType == itemType) ?? []];

    public List<ItemData>? GetItemData_ByEnchantGroup(int enchantGroup) => _itemEnchantGroupDataDic?.GetValueOrDefault(enchantGroup);

    /// <summary>Returns the row of the same item at another enchant level.</summary>
    [PublicAPI]
    public ItemData? GetItemData_ByEnchantNum(int itemId, int enchantNum)
    {
        if (GetItemData(itemId) is not { } row)
            return null;
        // The search stays within the item's own enchantGroup. An item whose group is 0 has no
        // list there, since Add leaves it out.
        return GetItemData_ByEnchantGroup(row.enchantGroup).FindRow(enchantNum, static (other, enchantNum) => other.enchantNum == enchantNum);
    }

    /// <summary>Returns the stats that the item gives to its wearer. The object is shared: never change it.</summary>
    public Stat GetItemStat(int itemId) => GetItemData(itemId)?.GetStat() ?? defaultStat;

    [PublicAPI] public int GetItemStat(int itemId, eStat type) => GetItemStat(itemId).GetStat(type);

    [PublicAPI] public List<ItemData>? getScrollItemList() => _scrollItemList;

    [PublicAPI] public Dictionary<int, EffectData>? GetEffectDataDict() => DataManager.Instance.loaderEffect.GetEffectDataDict();
    public List<RaceEffectGroup>? GetRaceEffectGroup(int raceEffectGroupId) => _raceEffectGroupDict?.GetValueOrDefault(raceEffectGroupId);

    public List<SetItemGroupData>? GetSetGroupItemListByGroupId(int setItemGroup) => _setGroupItemListDic?.GetValueOrDefault(setItemGroup);

    [PublicAPI]
    public SetItemGroupData? GetSetGroupItemDataByEnchatNum(int setItemGroup, int equipValue, int enchantNum) =>
        GetSetGroupItemListByGroupId(setItemGroup)
            .FindRow((equipValue, enchantNum), static (row, key) => row.equipValue == key.equipValue && row.enchantNum == key.enchantNum);

    /// <summary>Returns the shard set's rows that require a slot, or null if there are none.</summary>
    [PublicAPI]
    public List<SetItemGroupData>? GetAllShardSetItemGroupDataByEquipSlot() =>
        SetRows(row => row.equipType == BySlot && row.equipValue is >= (int)eEquipSlot.FireShard and <= (int)eEquipSlot.WaterShard);

    /// <summary>Returns the shard set's rows that require an item type, or null if there are none.</summary>
    [PublicAPI]
    public List<SetItemGroupData>? GetAllShardSetItemGroupDataByItemType() =>
        SetRows(row => row.equipType == ByItemType && row.equipValue is >= (int)eItemType.fireShard and <= (int)eItemType.waterShard);

    /// <summary>
    /// Searches the rows of all sets, not just those of ShardSet; the callers narrow them down by
    /// slot or item type.
    /// </summary>
    List<SetItemGroupData>? SetRows(Func<SetItemGroupData, bool> fits)
    {
        List<SetItemGroupData> rows = [.. _setGroupItemListDic?.Values.SelectMany(group => group).Where(fits) ?? []];
        return rows.Count > 0 ? rows : null;
    }

    /// <summary>
    /// Scans for the row that matches both parts of the key. The key is passed as an argument so
    /// that the static lambda captures nothing.
    /// </summary>
    public ItemExpData? GetItemExpData(int expGroup, eItemType itemType) =>
        _itemExpDataDic.FindRow((expGroup, itemType), static (row, key) => row.expGroupId == key.expGroup && row.useItemType == (int)key.itemType);

    public ItemMixData? GetItemMixData(int mixGroup, int itemId) =>
        _itemMixDataDic.FindRow((mixGroup, itemId), static (row, key) => row.mixGroupId == key.mixGroup && row.mainItemId == key.itemId);

    /// <summary>
    /// Searches the stored rows rather than the roulettes, so it also works when the data did not
    /// come from Read.
    /// </summary>
    public MythItemSkillData? GetMythItemSkillDataBySkillId(int groupId, int skillId) =>
        _mythItemSkillGroupDataDic.FindRow((groupId, skillId), static (row, key) => row.id == key.groupId && row.Skillid == key.skillId);

    [PublicAPI]
    public List<MythItemSkillData>? GetMythItemSkillDataList(int groupId) =>
        _mythItemSkillGroupRoulette.TryGetValue(groupId, out var units) ? [.. units.Select(unit => _mythItemSkillGroupDataDic![unit.value])] : null;

    /// <summary>
    /// The rouletteId is the group id of the rows, which for a myth item is its itemSkill.
    /// </summary>
    public MythItemSkillData? GetRandomMythItemSkillData(int rouletteId) =>
        Roll(_mythItemSkillGroupRoulette, rouletteId, _mythItemSkillGroupDataDic, "Incorrect Myth Item Skill Attach Total Rate in GetRandomMythItemSkillData(). ");

    public MythRandomValueData? GetRandomMythRandomValueData(int rouletteId) =>
        Roll(_mythRandomValueGroupRoulette, rouletteId, _mythRandomValueGroupDataDic, "Incorrect total rate in GetRandomMythRandomValueData(). ");

    /// <summary>
    /// Draws one row of a group by weight. An unknown group gives null silently, while a draw that
    /// selects nothing gives null with a warning.
    /// </summary>
    static T? Roll<T>(Dictionary<int, List<VYRRandom.RandomRouletteUnit>> roulettes, int rouletteId, Dictionary<int, T>? rows, string warning) where T : class
    {
        if (!roulettes.TryGetValue(rouletteId, out var units))
            return null;
        var isDrawn = VYRRandom.Instance.Roulette(units, out var index, out _, RollRange);
        // The draw gives a position in units, not a row key: with units of values 4 and 7, index 1
        // leads to row 7.
        if (isDrawn)
            return rows?.GetValueOrDefault(units[index].value);
        VYRLog.Warn($"{warning} (rouletteId:{rouletteId})");
        return null;
    }
}
