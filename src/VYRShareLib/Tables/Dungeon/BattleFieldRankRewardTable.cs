namespace VYRShareLib;

/// <summary>Reward for a range of ranks on the battlefield.</summary>
[TableRecord]
public class BattleFieldRankRewardTable : RankRewardTable;
