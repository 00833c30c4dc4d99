namespace VYRClient;

/// <summary>Data of a row in a ranking. In guild rankings, the character is the guild master.</summary>
public class RankingUIData
{
    public int rank, characterId;
    public string characterName = "", guildName = "";
    public long guildEmblemId, score;

    /// <summary>Previous rank, or 0 if new in the ranking.</summary>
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
