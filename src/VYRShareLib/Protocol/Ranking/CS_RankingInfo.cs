namespace VYRShareLib;

/// <summary>Requests a ranking of characters or guilds.</summary>
[Message(8400, 457)]
public partial class CS_RankingInfo : ActorPacket<CS_RankingInfo>
{
    [Wire(1)] public eRankingType rankingType;
}
