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

    public void Clear()
    {
        rank = 0;
        characterId = 0;
        characterName = "";
        guildName = "";
        guildEmblemId = 0;
        score = 0;
        lastRanking = 0;
        regDate = default;
    }
}
