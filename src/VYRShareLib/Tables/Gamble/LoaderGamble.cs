namespace VYRShareLib;

/// <summary>Draws the results of gambles. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderGamble : BaseLoader
{
    const int RollRange = 1_000_000;
    const int LastShopGroup = 9;

    MultiMap<ItemGambleData> _itemGambleDataMap = new();

    [Index(0)] public virtual Dictionary<int, GambleData>? _gambleShopList { get; set; }
    [Index(1)] public virtual Dictionary<int, ItemGambleData>? _itemGambleList { get; set; }
    [Index(2)] public virtual Dictionary<int, List<VYRRandom.RandomRouletteUnit>>? _gambleShopRoulette { get; set; } // by group
    [Index(3)] public virtual Dictionary<int, List<VYRRandom.RandomRouletteUnit>>? _itemGambleRoulette { get; set; } // by group

    IEnumerable<GambleData> ShopRows => _gambleShopList?.Values ?? Enumerable.Empty<GambleData>();
    IEnumerable<ItemGambleData> ItemRows => _itemGambleList?.Values ?? Enumerable.Empty<ItemGambleData>();

    public override void Read(string dataFilePath)
    {
        _gambleShopList = GetDataMap(dataFilePath + "/GameData/GambleData.json", "gambleItemGroup", (GambleData row) => row.id);
        _itemGambleList = GetDataMap(dataFilePath + "/GameData/ItemGamble.json", "ItemGamble", (ItemGambleData row) => row.id);
        FillItemGroups();
    }

    /// <summary>Prepares the draws: the rows of each group with their weights.</summary>
    public override void ConnectServer()
    {
        base.ConnectServer();
        _gambleShopRoulette = [];
        // Check reports the groups above LastShopGroup as errors.
        foreach (var row in ShopRows.Where(row => row.gambleGroup <= LastShopGroup))
            AddTo(_gambleShopRoulette, row.gambleGroup, new() { value = row.id, probability = row.probability });
        _itemGambleRoulette = [];
        foreach (var row in ItemRows)
            AddTo(_itemGambleRoulette, row.gambleGroupId, new() { value = row.id, probability = row.itemRate, gambleClass = row.gambleClass });
    }

    public override void OnConnectComplete()
    {
        base.OnConnectComplete();
        FillItemGroups();
    }

    void FillItemGroups()
    {
        _itemGambleDataMap = new();
        foreach (var row in ItemRows)
            _itemGambleDataMap.Add(row.gambleGroupId, row);
    }

    public override void Check()
    {
        base.Check();
        foreach (var row in ShopRows.Where(row => row.gambleGroup > LastShopGroup))
            AddErrorMessage("GambleData.json", $"gambleGroup {row.gambleGroup}: gambleGroup is over than {LastShopGroup}");
        foreach (var row in ItemRows.Where(row => row.itemId <= 0))
            AddErrorMessage("ItemGambleData.json", $"gambleGroupId {row.gambleGroupId}: itemId {row.itemId} is invalid");
    }

    /// <summary>Returns the values of <see cref="ItemGambleData.gambleClass"/> that include the given class.</summary>
    [PublicAPI] public List<eCharacterClassType> GetCheckCharacterClassType(eCharacterClassType characterClass) => GetClassMarks(characterClass);

    /// <summary>Returns the group's rows for a class. A group without rows gives a single null, which callers must skip.</summary>
    [PublicAPI]
    public IEnumerable<ItemGambleData?> GetItemGambleGroup(int gambleGroupId, eCharacterClassType myClass)
    {
        if (!_itemGambleDataMap.ContainsKey(gambleGroupId))
        {
            yield return null;
            yield break;
        }
        var classes = GetClassMarks(myClass);
        foreach (var row in _itemGambleDataMap[gambleGroupId])
        {
            if (classes.Contains(row.gambleClass))
                yield return row;
        }
    }

    /// <summary>Returns the number of the group's rows whose items go into the bag. Currencies do not.</summary>
    [PublicAPI]
    public int GetGambleGroupItemCount(int gambleGroupId, eCharacterClassType myClass) =>
        GetItemGambleGroup(gambleGroupId, myClass).OfType<ItemGambleData>()
            .Count(row => GetItemData_inner(row.itemId) is { } item && !DataManager.Instance.loaderConstatant.CheckCurrencyItemType(item));

    /// <summary>Returns a random number from 1 to the number of groups. It is not a group's id.</summary>
    [PublicAPI] public int GetRandomGambleGroup() => DrawNumber(_gambleShopRoulette);

    /// <summary>Returns a random number from 1 to the number of groups. It is not a group's id.</summary>
    [PublicAPI] public int GetRandomItemGambleGroup() => DrawNumber(_itemGambleRoulette);

    static int DrawNumber(Dictionary<int, List<VYRRandom.RandomRouletteUnit>>? roulettes) => ThreadSafeRandom.Instance.Next(1, Math.Max(1, roulettes?.Count ?? 0) + 1);

    [PublicAPI]
    public bool GetRandomGambleShopItem(int gambleGroup, out int itemId)
    {
        itemId = 0;
        if (_gambleShopRoulette?.GetValueOrDefault(gambleGroup) is not { Count: > 0 } units)
            return false;
        var id = Draw(units, out _);
        if (_gambleShopList?.GetValueOrDefault(id) is not { } row)
            return false;
        itemId = row.getItemId;
        return true;
    }

    /// <param name="prob">the chance that the drawn item had</param>
    /// <param name="isCheatDrop">returns every item that the class can draw</param>
    public bool GetRandomGambleItem(int gambleGroup, eCharacterClassType charClass, out List<ItemIdCountPair> itemList, out double prob, bool isCheatDrop)
    {
        itemList = [];
        prob = 0;
        if (_itemGambleRoulette?.GetValueOrDefault(gambleGroup) is not { Count: > 0 } units)
            return false;
        var classes = GetClassMarks(charClass);
        var fitting = units.FindAll(unit => classes.Contains(unit.gambleClass));
        if (isCheatDrop)
        {
            foreach (var unit in fitting)
            {
                if (!TryAddItem(unit.value, itemList))
                    return false;
            }
            return true;
        }
        if (fitting.Count == 0)
            return false;
        var drawn = Draw(fitting, out prob);
        return TryAddItem(drawn, itemList);
    }

    /// <summary>Draws an entry by weight. Returns the first entry if the draw fails because of invalid weights.</summary>
    static int Draw(List<VYRRandom.RandomRouletteUnit> units, out double prob)
    {
        var isDrawn = VYRRandom.Instance.Roulette(units, out var index, out prob, RollRange);
        return units[isDrawn ? index : 0].value;
    }

    bool TryAddItem(int id, List<ItemIdCountPair> items)
    {
        if (_itemGambleList?.GetValueOrDefault(id) is not { } row)
            return false;
        items.Add(new ItemIdCountPair(row.itemId, row.itemCount));
        return true;
    }
}
