namespace VYRShareLib;

/// <summary>The player's result and the ranking at the end of a battle.</summary>
[Message(5005, 143)]
public partial class SC_BattleResult : IPacket
{
    [Wire(1)] public BattleResult? battleResult;
    [Wire(2)] public List<BattleRank> battleRankList = [];
}
