/*
 * Loads two tables of one JSON file: bosses by id, and teleport costs as lists by cost group. A
 * boss points to its list through costGroup, so lookups by boss first find the boss and then
 * search that group. While the dictionaries are null, lookups return an empty collection, null or
 * 0 instead of throwing.
 */
namespace VYRShareLib;

/// <summary>Holds the bosses of the boss board, and the costs of teleports to them.</summary>
[TableRecord]
public partial class LoaderBossStatusBoard : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, BossStatusBoardData>? _bossStatusBoardDic { get; set; }
    [Index(1)] public virtual Dictionary<int, List<BossStatusBoardCostData>>? _bossStatusCostDic { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/bossComingInfo.json";
        // Throws if two bosses share an id, whereas cost rows may share a group. Both tables must
        // be present in the file.
        _bossStatusBoardDic = GetDataMap(file, "bossComingData", (BossStatusBoardData row) => row.id);
        _bossStatusCostDic = GetDataGroups(file, "teleportCost", (BossStatusBoardCostData row) => row.costGroupid);
    }

    public override void Check()
    {
        foreach (var (groupId, rows) in _bossStatusCostDic ?? [])
        {
            foreach (var _ in rows.Where(row => row is null))
                AddErrorMessage("CostData.json", $"id ({groupId})  is Null ");
        }
    }

    /// <summary>
    /// Hands out the loader's own dictionary, not a copy, so changes to it affect later lookups.
    /// </summary>
    public Dictionary<int, BossStatusBoardData> GetBossStatusBoardDataDic() => _bossStatusBoardDic ?? [];
    [PublicAPI] public Dictionary<int, List<BossStatusBoardCostData>> GetBossStatusBoardCostDataDic() => _bossStatusCostDic ?? [];
    public BossStatusBoardData? GetBossStatusBoardData(int bossUid) => _bossStatusBoardDic?.GetValueOrDefault(bossUid);

    /// <summary>
    /// Needs an exact match: with rows for 0, 1 and 2, tryNumber 3 returns null. Of duplicates, the
    /// first row wins.
    /// </summary>
    public BossStatusBoardCostData? GetBossStatusBoardCostData(int costGroupID, int tryNumber)
    {
        foreach (var row in _bossStatusCostDic?.GetValueOrDefault(costGroupID) ?? [])
        {
            if (row.tryNumber == tryNumber)
                return row;
        }
        return null;
    }

    /// <summary>
    /// Returns 0 for an unknown boss or try number too.
    /// </summary>
    [PublicAPI] public int GetBossStatusBoardCostValue(int bossUid, int tryNumer) => CostOf(bossUid, tryNumer)?.costValue ?? 0;
    [PublicAPI] public int GetCostType(int bossUid, int tryNumer) => CostOf(bossUid, tryNumer)?.costType ?? 0;

    /// <summary>Returns the number of teleports to the boss that have a cost.</summary>
    public int GetBossStatusBoardCostMaxTryCount(int bossUid)
    {
        if (GetBossStatusBoardData(bossUid) is not { } boss)
            return 0;
        return _bossStatusCostDic?.GetValueOrDefault(boss.costGroup)?.Count ?? 0;
    }

    /// <summary>
    /// Compares bossId, not the id that keys the dictionary.
    /// </summary>
    [PublicAPI] public bool IsBossStatusBoardBoss(int bossId) => GetBossStatusBoardDataDic().Values.Any(boss => boss.bossId == bossId);
    [PublicAPI] public int GetMaxCostValue(int tryNum) => 0;

    BossStatusBoardCostData? CostOf(int bossUid, int tryNumber) =>
        GetBossStatusBoardData(bossUid) is { } boss ? GetBossStatusBoardCostData(boss.costGroup, tryNumber) : null;
}
