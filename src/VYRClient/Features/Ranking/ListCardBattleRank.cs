namespace VYRClient;

/// <summary>A character's row in the ranking of fights between players.</summary>
public class ListCardBattleRank : RankingCard
{
    protected override void RefreshUI()
    {
        base.RefreshUI();
        SetLabel("lbl_score", $"{rankingUIData.score}");
        SetVisible("obj_emptyguild", rankingUIData.guildName.Length == 0);
    }
}
