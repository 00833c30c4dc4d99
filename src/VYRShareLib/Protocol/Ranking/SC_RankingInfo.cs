namespace VYRShareLib;

/// <summary>A ranking of characters or guilds.</summary>
[Message(8401, 458)]
public partial class SC_RankingInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eRankingType rankingType;
    [Wire(3)] public int myRanking; // rank of the character or its guild, 0 for none
    [Wire(4)] public List<CharacterRanking> charRankingList = [];
    [Wire(5)] public List<GuildRanking> guildRankingList = [];
}
