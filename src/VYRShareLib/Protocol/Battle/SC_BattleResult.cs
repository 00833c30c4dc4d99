namespace VYRShareLib;

/// <summary>How a battle ended.</summary>
[Message(5005, 143)]
public partial class SC_BattleResult : IPacket
{
    [Wire(1)] public BattleResult? battleResult;
    [Wire(2)] public List<BattleRank> battleRankList = [];
}
