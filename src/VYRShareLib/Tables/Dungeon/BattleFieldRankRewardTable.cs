namespace VYRShareLib;

/// <summary>What some places on the battlefield bring.</summary>
[TableRecord]
public class BattleFieldRankRewardTable : RankRewardTable;
