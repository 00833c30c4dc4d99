namespace VYRShareLib;

/// <summary>The stat options of reforged items, and the chances of enchanting them.</summary>
[TableRecord]
public partial class LoaderReforgeGroup : BaseLoader
{
    const int BlessedRange = 1_000_000;

    [Index(0)] public virtual Dictionary<int, ReforgeGroupData>? _reforgeDataDic { get; set; }
    [Index(1)] public virtual Dictionary<int, Dictionary<int, ReforgeEnchantRateData>>? _reforgeEnchantRateDic { get; set; }
    [Index(2)] public virtual Dictionary<int, Dictionary<int, List<ReforgeGroupData>>>? _reforgeMultiDicSerialized { get; set; }
    [Index(3)] public virtual Dictionary<int, ReforgeBlessedEnchantData>? _blessedEnchantDataDic { get; set; }

    /// <summary>The options by group and rank.</summary>
    [JsonIgnore]
    public MultiKeyDictionary<int, int, List<ReforgeGroupData>> _reforgeMultiDic { get; set; } = [];

    // Not stored in table files: only servers draw reforge options, and they read the JSON sources.
    readonly Dictionary<int, List<VYRRandom.RandomRouletteUnit>> _reforgeGroupRoulette = [];
    readonly Dictionary<int, List<VYRRandom.RandomRouletteUnit>> _blessedEnchantRoulette = [];

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/reforgeGroupData.json";
        _reforgeMultiDic = [];
        _reforgeGroupRoulette.Clear();
        _blessedEnchantRoulette.Clear();

        _reforgeDataDic = GetDataMap(file, "reforgeGroupData", (ReforgeGroupData row) => row.Id);
        foreach (var row in _reforgeDataDic.Values)
        {
            if (!_reforgeMultiDic.ContainsKey(row.reforgeGroupId, row.reforgeRank))
                _reforgeMultiDic.Add(row.reforgeGroupId, row.reforgeRank, []);
            _reforgeMultiDic[row.reforgeGroupId, row.reforgeRank].Add(row);
            AddTo(_reforgeGroupRoulette, row.probabilityGroup, new() { value = row.Id, probability = row.reforgeProbability });
        }

        _reforgeEnchantRateDic = [];
        foreach (var row in GetDataObjects<ReforgeEnchantRateData>(file, "reforgeEnchantRateData"))
        {
            if (!_reforgeEnchantRateDic.TryGetValue(row.reforgeGroupId, out var rates))
            {
                rates = [];
                _reforgeEnchantRateDic.Add(row.reforgeGroupId, rates);
            }
            if (!rates.TryAdd(row.enchantNum, row))
                AddErrorMessage("reforgeEnchantRateData.json", $"dulplication Data groupId : {row.reforgeGroupId} enchantNum : {row.enchantNum}");
        }

        _blessedEnchantDataDic = GetDataMap(file, "blessedEnchantData", (ReforgeBlessedEnchantData row) => row.Id, optional: true);
        foreach (var row in _blessedEnchantDataDic.Values)
            AddTo(_blessedEnchantRoulette, row.rouletteId, new() { value = row.Id, probability = row.probability });
    }

    public override void OnMultiMapSerialize()
    {
        base.OnMultiMapSerialize();
        _reforgeMultiDicSerialized = new(_reforgeMultiDic);
    }

    public override void OnMultiMapDeserialize()
    {
        base.OnMultiMapDeserialize();
        // Copies the entries, because the stored member has another type.
        _reforgeMultiDic = [];
        foreach (var (group, ranks) in _reforgeMultiDicSerialized ?? [])
            _reforgeMultiDic.Add(group, ranks);
        _reforgeMultiDicSerialized = null;
    }

    public ReforgeGroupData? GetReforgeGroupData(int reforgeId) => _reforgeDataDic?.GetValueOrDefault(reforgeId);

    /// <summary>Returns the options that a reforge of this group and rank can give.</summary>
    public List<ReforgeGroupData>? GetreforgeGroupData(int refindGroupId, int itemRank) =>
        _reforgeMultiDic.TryGetValue(refindGroupId, out var ranks) ? ranks.GetValueOrDefault(itemRank) : null;

    /// <summary>Draws an option by weight. All options in the probabilityGroup of the first option take part.</summary>
    public ReforgeGroupData? GetRandomReforgeData(int reforgeGroupId, int itemRank)
    {
        var options = GetreforgeGroupData(reforgeGroupId, itemRank);
        if (options is not [var first, ..] || !_reforgeGroupRoulette.TryGetValue(first.probabilityGroup, out var units))
            return null;
        var isDrawn = VYRRandom.Instance.ReforgeRoulette(units, out var index);
        return isDrawn ? GetReforgeGroupData(reforgeId: units[index].value) : null;
    }

    /// <summary>Returns all options of a group and rank. A group that does not exist gives a single null, which callers must skip.</summary>
    [PublicAPI]
    public IEnumerable<ReforgeGroupData?> GetRandomreforgeDataList(int reforgeGroupId, int itemRank)
    {
        if (!_reforgeMultiDic.TryGetValue(reforgeGroupId, out var ranks))
        {
            yield return null;
            yield break;
        }
        foreach (var row in ranks.GetValueOrDefault(itemRank) ?? [])
            yield return row;
    }

    public ReforgeEnchantRateData? GetReforgeEnchantRateData(int enchantRateGroup, int enchantNum) =>
        _reforgeEnchantRateDic?.GetValueOrDefault(enchantRateGroup)?.GetValueOrDefault(enchantNum);

    public ReforgeBlessedEnchantData? GetReforgeBlessedEnchantData(int dataId) => _blessedEnchantDataDic?.GetValueOrDefault(dataId);

    /// <summary>Draws the result of a blessed enchant. Returns an empty row if it has no effect.</summary>
    public ReforgeBlessedEnchantData? GetRandomBlessedEnchantData(int rouletteId)
    {
        if (!_blessedEnchantRoulette.TryGetValue(rouletteId, out var units))
            return null;
        var isDrawn = VYRRandom.Instance.RouletteWithFail(units, out var index, out _, BlessedRange);
        return isDrawn ? GetReforgeBlessedEnchantData(units[index].value) : new ReforgeBlessedEnchantData();
    }
}
