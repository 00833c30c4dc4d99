using VYRShareLib;

namespace VYRClient;

/// <summary>A guild's row in a ranking. Shows the guild's level instead of its score.</summary>
public class ListCardGuildRank : RankingCard
{
    public static int GetExchangetoLevelFromExp(long exp)
    {
        var levels = DataManager.Instance.GetGuildLevelDatas().Values;
        var nextLevel = levels.FirstOrDefault(row => row.accumContribute > exp);
        if (nextLevel is not null)
            return nextLevel.guildLevel - 1;
        return levels.LastOrDefault()?.guildLevel ?? 0;
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        SetLabel("lbl_score", $"{GetExchangetoLevelFromExp(rankingUIData.score)}");
    }
}
