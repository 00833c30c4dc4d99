namespace VYRShareLib;

/// <summary>Holds the world bosses. The next boss or a random one can be looked up only if the rows were read from JSON, not from a table file.</summary>
[TableRecord]
public partial class LoaderWorldBossData : BaseLoader
{
    const int AllShares = 1_000_000;

    readonly Dictionary<int, SortedList<int, WorldBossData>> _orderedDict = [];
    readonly Dictionary<int, List<VYRRandom.RandomRouletteUnit>> _worldBossDataRoulette = [];

    [Index(0)] public virtual Dictionary<int, WorldBossData>? _worldBossDataDict { get; set; }

    public override void Read(string dataFilePath)
    {
        _worldBossDataDict = GetDataMap(dataFilePath + "/GameData/WorldBossData.json", nameof(WorldBossData), (WorldBossData row) => row.id, optional: true);
        _orderedDict.Clear();
        _worldBossDataRoulette.Clear();
        foreach (var group in _worldBossDataDict.Values.GroupBy(boss => boss.worldBossGroup))
        {
            // All drawn bosses have the same chance, even if their shares do not add up to AllShares.
            var share = AllShares / group.Count();
            var drawn = group.Where(boss => boss.order == 0).Select(boss => new VYRRandom.RandomRouletteUnit { value = boss.id, probability = share }).ToList();
            if (drawn.Count > 0)
                _worldBossDataRoulette.Add(group.Key, drawn);
            var ordered = group.Where(boss => boss.order != 0).ToDictionary(boss => boss.order);
            if (ordered.Count > 0)
                _orderedDict.Add(group.Key, new SortedList<int, WorldBossData>(ordered));
        }
    }

    public WorldBossData? GetWorldBossData(int id) => _worldBossDataDict?.GetValueOrDefault(id);
    public List<WorldBossData> GetWorldBossDataList() => [.. (_worldBossDataDict ?? []).Values];

    /// <summary>Returns the group's next boss after the order <paramref name="curValue"/>, and the first boss after the last. Returns a random boss if the group has no order.</summary>
    [PublicAPI]
    public WorldBossData? GetNextWorldBossData(int groupId, int curValue)
    {
        if (!_orderedDict.TryGetValue(groupId, out var ordered))
            return GetRandomWorldBossData(groupId);
        return ordered.Values[(ordered.IndexOfKey(curValue) + 1) % ordered.Count];
    }

    [PublicAPI]
    public WorldBossData? GetRandomWorldBossData(int groupId)
    {
        if (!_worldBossDataRoulette.TryGetValue(groupId, out var choices))
            return null;
        var isDrawn = VYRRandom.Instance.Roulette(choices, out var index, out _, totalRange: AllShares);
        if (isDrawn)
            return GetWorldBossData(choices[index].value);
        VYRLog.Warn($"Incorrect World Boss Select Rate in GetRandomWorldBossData(). (groupId : {groupId})");
        return null;
    }
}
