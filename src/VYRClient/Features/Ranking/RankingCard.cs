/*
 * Fills a reusable row from the ranking that RankingUIManager currently shows. SetData fetches the
 * row by its index and stores it, then RefreshUI writes the labels, medal, reward and change of
 * rank. Subclasses extend RefreshUI, or replace RefreshReward to show the reward differently.
 */
using Engine;

namespace VYRClient;

/// <summary>Base class of the rows in a ranking: rank, change of rank, name and reward.</summary>
public abstract class RankingCard : UIReuseCard
{
    protected const string sEffectFormatObj = "obj_bf_1";
    const string sEffectFormatTex = "tex_bf_1", RankUpLabelUIObjKey = "rank_up_label", RankDownLabelUIObjKey = "rank_down_label";
    const int Medals = 3;

    /// <summary>
    /// After SetData this is the manager's own row and not a copy, so cards should only read it.
    /// The empty object avoids null before that.
    /// </summary>
    protected RankingUIData rankingUIData = new();

    protected static RankingUIManager Rankings => RankingUIManager.Instance;

    public override void SetData(int index)
    {
        // Keeps the previous content if the index is outside the list or the ranking has not been
        // received.
        if (Rankings.GetRankingData(index) is not { } row)
            return;
        rankingUIData = row;
        RefreshUI();
    }

    public virtual int[]? GetRankStatusEffect() => Rankings.GetRankingRewardStatusEffect(rankingUIData.rank);

    /// <summary>
    /// Runs as the onPush callback of the card pools that RankingUIManager creates.
    /// </summary>
    public virtual void PushCard()
    {
        if (FrameLoop.IsQuitting)
            return;
        ClearUI();
        OnPushMemoryPool();
    }

    protected virtual void RefreshUI()
    {
        SetLabel("lbl_rank", $"{rankingUIData.rank}");
        SetLabel("lbl_name", rankingUIData.characterName);
        SetLabel("lbl_guildname", rankingUIData.guildName);
        SetRankSprite(rankingUIData.rank);
        RefreshReward();
        SetMark();
        // Marks the card as shown, because the grid has only activated its object.
        if (Object.Active)
            Show();
    }

    protected virtual void RefreshReward() => SetRankStatusEffect(rankingUIData.rank);

    protected virtual void ClearUI()
    {
        foreach (var key in (string[])["lbl_rank", "lbl_name", "lbl_guildname"])
            SetLabel(key, "");
        SetVisible(sEffectFormatObj, false);
    }

    protected virtual void SetRankSprite(int rank)
    {
        // Rank 2 shows only spr_rank2. Rank 4 or higher hides all three medals.
        for (var medal = 1; medal <= Medals; medal++)
            SetVisible($"spr_rank{medal}", medal == rank);
    }

    protected virtual void SetRankStatusEffect(int rank)
    {
        var icon = Rankings.GetRankingRewardIcon(rank);
        SetVisible(sEffectFormatObj, true);
        // Without an icon only the texture is hidden; the reward text stays visible.
        SetVisible(sEffectFormatTex, icon.Length > 0);
        if (icon.Length > 0)
            SetSprite(sEffectFormatTex, icon);
        SetLabel("lbl_statInfo", RewardText(rank));
    }

    /// <summary>
    /// Prefers the status effect's description, then the item with its count, then a dash.
    /// </summary>
    static string? RewardText(int rank)
    {
        if (Rankings.GetShownStatusEffect(rank) is { } effect)
            return Localization.Get(effect.desc);
        // Shows the item reward as text, because most cards have no item slot.
        var gift = Rankings.FindRankingRewardItem(rank);
        return gift.itemId != 0 ? $"{ItemUtil.GetItemName(gift.itemId)} × {gift.count}" : "-";
    }

    /// <summary>Shows the change of rank, the class and the guild.</summary>
    void SetMark()
    {
        var row = rankingUIData;
        // Positive means a better rank: from 8 to 5 gives 3 and shows obj_up, from 3 to 5 gives -2
        // and shows obj_down with the label 2. New entries get 0, so obj_tie must also test
        // lastRanking.
        var gain = row.lastRanking == 0 ? 0 : (long)row.lastRanking - row.rank;
        SetVisible("obj_new", row.lastRanking == 0);
        SetVisible("obj_tie", row.lastRanking != 0 && gain == 0);
        SetVisible("obj_up", gain > 0);
        SetVisible("obj_down", gain < 0);
        SetLabel(gain > 0 ? RankUpLabelUIObjKey : RankDownLabelUIObjKey, $"{Math.Abs(gain)}");
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassSprite(row.characterId));
        // Needs both a name and an emblem. If either is missing, the name is hidden and the emblem
        // id passed on is 0.
        var hasGuild = row.guildName.Length > 0 && row.guildEmblemId != 0;
        SetVisible("lbl_guildname", hasGuild);
        this.ShowEmblem("tex_emblem", hasGuild ? row.guildEmblemId : 0);
    }
}
