namespace VYRShareLib;

/// <summary>Holds the drops of monsters and field objects. Table files have only the items of each group, not the drop groups.</summary>
[TableRecord]
public partial class LoaderDropItem : BaseLoader
{
    const string FileName = "DropItemGroup.json";
    const int Certain = 1_000_000;

    [Index(0)] public virtual Dictionary<int, List<DropItemGroup>>? dropItemSerialized { get; set; }

    [JsonIgnore]
    public virtual MultiMap<DropItemGroup> _dropItemMap { get; set; } = new();

    [JsonIgnore]
    public virtual Dictionary<int, DropGroup>? _dropGroupDic { get; set; }

    public override void Read(string dataFilePath)
    {
        var directory = dataFilePath + "/GameData/";
        var file = directory + FileName;
        _dropItemMap = new();
        AddItems(GetDataObjects<DropItemGroup>(file, "DropItemGroup"));
        _dropGroupDic = [];
        foreach (var row in GetDataObjects<DropGroup>(file, "DropGroup"))
        {
            if (!_dropGroupDic.TryAdd(row.Id, row))
                AddErrorMessage(FileName, $"dropgroup id ({row.Id}) is duplication ");
        }
        foreach (var further in new[] { "etcDropItemGroup.json", "goldDropItemGroup.json", "questDropItemGroup.json" })
            AddItems(GetDataObjects<DropItemGroup>(directory + further));
    }

    void AddItems(DropItemGroup[] rows)
    {
        foreach (var row in rows)
            _dropItemMap.Add(row.dropItemGroupId, row);
    }

    public override void Check()
    {
        base.Check();
        foreach (var row in _dropItemMap.Values.SelectMany(rows => rows))
        {
            if (GetItemData_inner(row.itemId) == null)
                AddErrorMessage(FileName, $"id ({row.dropItemGroupId})    : has invalid itemId {row.itemId}");
        }
    }

    public override void OnMultiMapSerialize() => dropItemSerialized = _dropItemMap.GetMapDict();

    public override void OnMultiMapDeserialize()
    {
        _dropItemMap = ConvertToMultiMap(dropItemSerialized);
        dropItemSerialized = null;
    }

    [PublicAPI] public MultiMap<DropItemGroup> GetDropItemMap() => _dropItemMap;
    public Dictionary<int, DropGroup>? GetDropGroupMap() => _dropGroupDic;
    public DropGroup? GetDropGroup(int dropListId) => _dropGroupDic?.GetValueOrDefault(dropListId);
    public List<DropItemGroup> GetDropItemGroupList(int dropItemGroupId) => _dropItemMap.ContainsKey(dropItemGroupId) ? _dropItemMap[dropItemGroupId] : [];

    /// <param name="dropListId">id of an item group</param>
    [PublicAPI] public int[] GetDropItemIds(int dropListId) => [.. GetDropItemGroupList(dropListId).Select(row => row.itemId)];

    /// <summary>Rolls whether an item group drops at all.</summary>
    /// <param name="groupId">Not used.</param>
    public bool EnableItemGroupDrop(Random random, int dropBonusPer, int groupId, int probability)
    {
        if (probability == 0)
            return false;
        var drawn = random.Next(Certain);
        return drawn < probability + GetBonus(dropBonusPer, probability);
    }

    /// <summary>Rolls each item of a group separately, and adds those that drop.</summary>
    public void TryGetDropItemGroupList(Random random, int dropItemGroupId, int dropBonusPer, eCharacterClassType charClass, ref List<DropItemGroup> list)
    {
        foreach (var row in GetDropItemGroupList(dropItemGroupId))
        {
            // Draws a number even for items that always drop. Otherwise a change of their chance would change the random numbers of the items after them.
            var drawn = random.Next(Certain);
            long chance = row.probability;
            if (chance < Certain)
            {
                // Of classWeight, only whole hundreds count: 150 percent keep the chance, and less than 100 percent make it 0.
                if (row.classCheck == charClass)
                    chance *= row.classWeight / 100;
                chance += dropBonusPer == Certain ? Certain : GetBonus(dropBonusPer, chance);
            }
            if (drawn < chance)
                list.Add(row);
        }
    }

    /// <param name="dropBonusPer">in percent of the chance</param>
    static long GetBonus(int dropBonusPer, long chance) => dropBonusPer < 1 ? 0 : (long)(0.01f * dropBonusPer * chance);

    /// <summary>Rolls and adds the drops of a monster.</summary>
    /// <param name="dropListId">the monster's drop group</param>
    /// <param name="dropBonusPer">in percent of each chance; 1,000,000 makes every item of a group drop</param>
    /// <param name="isCheatDrop">adds all possible drops instead</param>
    public void GetDropItems(Random random, int dropListId, int dropBonusPer, ref List<DropItemGroup> list, eCharacterClassType charClass, bool isCheatDrop)
    {
        if (isCheatDrop)
        {
            CheatDropItems(dropListId, ref list);
            return;
        }
        if (GetDropGroup(dropListId) is not { } group)
            return;
        for (var slot = 1; slot <= DropGroup.SlotCount; slot++)
        {
            var (itemGroupId, probability) = group.GetSlot(slot);
            var drops = EnableItemGroupDrop(random, dropBonusPer, itemGroupId, probability);
            if (drops)
                TryGetDropItemGroupList(random, itemGroupId, dropBonusPer, charClass, ref list);
        }
    }

    /// <summary>Adds all items that a monster with this drop group can drop.</summary>
    public void CheatDropItems(int dropListId, ref List<DropItemGroup> list)
    {
        if (GetDropGroup(dropListId) is not { } group)
            return;
        for (var slot = 1; slot <= DropGroup.SlotCount; slot++)
            list.AddRange(GetDropItemGroupList(group.GetSlot(slot).ItemGroupId));
    }
}
