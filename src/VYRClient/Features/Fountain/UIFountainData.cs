/*
 * Holds what one winner row draws; the row keeps a single instance, which Copy refills from a
 * server entry and Clear empties.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A reward that a player got from a fountain, for the list of the latest winners.</summary>
public class UIFountainData(string? charName, int characterId, eFountainRewardType rewardType, long gold, int rewardId, DateTime time, long dia)
{
    public string? charName = charName;
    public int characterId = characterId, rewardId = rewardId;
    public eFountainRewardType rewardType = rewardType;
    public long gold = gold, dia = dia;
    public DateTime time = time;

    public UIFountainData() : this(charName: "", characterId: 0, eFountainRewardType.None, gold: 0, rewardId: 0, DateTime.Now, dia: 0) { }

    public void Copy(FountainRewardHistory entry, eFountainType type)
    {
        charName = entry.charName;
        characterId = entry.characterId;
        rewardType = (eFountainRewardType)entry.rewardType;
        rewardId = entry.rewardId;
        time = entry.rewardDate;
        // The entry has one amount, and the caller's fountain type says which currency it is: 300
        // becomes gold 300 and dia 0 for Gold, but gold 0 and dia 300 otherwise.
        var isGold = type == eFountainType.Gold;
        gold = isGold ? entry.rewardValue : 0;
        dia = isGold ? 0 : entry.rewardValue;
    }

    /// <summary>
    /// Going through Copy overwrites every field, so nothing of the former winner remains.
    /// </summary>
    public void Clear() => Copy(new FountainRewardHistory { charName = "", rewardDate = GameManager.Instance.GetServerLocalTime() }, eFountainType.Gold);
}
