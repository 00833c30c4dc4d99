namespace VYRClient;

/// <summary>A row of a ranking. In those of guilds the character is the master.</summary>
public class RankingUIData
{
    public int rank, characterId;
    public string characterName = "", guildName = "";
    public long guildEmblemId, score;

    /// <summary>0 for one who is new in the ranking.</summary>
    public long lastRanking;
    public DateTime regDate;

    public void Clear() => (rank, characterId, characterName, guildName, guildEmblemId, score, lastRanking, regDate) = (0, 0, "", "", 0, 0, 0, default);
}
