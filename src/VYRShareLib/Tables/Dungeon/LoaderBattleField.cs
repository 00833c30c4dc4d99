/*
 * Reads the battlefield's rank rewards into a dictionary by Id and answers two lookups from it,
 * one by result and arrangement, one by key. Read has to run, or the dictionary be set, before
 * either finds a row.
 */
namespace VYRShareLib;

/// <summary>Holds the rewards of the battlefield. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderBattleField : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, BattleFieldRankRewardTable>? _battleFieldRankRewardDict { get; set; }

    public override void Read(string dataFilePath) => _battleFieldRankRewardDict =
        GetDataMap(dataFilePath + "/GameData/BattleFieldTable.json", nameof(BattleFieldRankRewardTable), (BattleFieldRankRewardTable row) => row.Id);

    /// <summary>
    /// Filters lazily, so each enumeration scans the rows again. Without a loaded table the result
    /// is empty, not null.
    /// </summary>
    [PublicAPI]
    public IEnumerable<BattleFieldRankRewardTable> GetBattleFieldRankRewardTable(eWinLoseType winLoseType, eArrangeType arrangeType) =>
        (_battleFieldRankRewardDict ?? []).Values.Where(row => row.winLoseType == winLoseType && row.arrangType == arrangeType);

    [PublicAPI] public BattleFieldRankRewardTable? GetBattleFieldRankRewardTable(int rewardGroupId) => _battleFieldRankRewardDict?.GetValueOrDefault(rewardGroupId);
}
