/*
 * Shows either an item slot or a status effect as the reward of a rank. The base class calls
 * RefreshReward during each refresh, and the override here selects the display anew, so a reused
 * card does not keep the reward type of its previous row.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A character's row in a ranking, with the reward for the rank.</summary>
public class ListCardCharRank : RankingCard
{
    public enum RewardType { StatusEffect, Item }

    const string ItemSlotUIEventKey = "item_slot";

    RewardType _curRewardType;

    public CardItemMedium itemCard { get; private set; } = null!;
    public RewardType curRewardType => _curRewardType;

    public void ChangeRewardType(RewardType type)
    {
        _curRewardType = type;
        SetVisible(ItemSlotUIEventKey, type == RewardType.Item);
        SetVisible(sEffectFormatObj, type == RewardType.StatusEffect);
    }

    /// <summary>
    /// Returns null while the item is shown, so that callers get no effect that the row does not
    /// display.
    /// </summary>
    public override int[]? GetRankStatusEffect() => curRewardType == RewardType.Item ? null : base.GetRankStatusEffect();

    protected override void OnInit()
    {
        // Must exist before the first refresh, because RefreshReward uses it without a null check.
        itemCard = CardGrid.Show<CardItemMedium>(GetUIEventObject(ItemSlotUIEventKey)!.Object);
        ChangeRewardType(RewardType.StatusEffect);
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        SetVisible("obj_emptyguild", rankingUIData.guildName.Length == 0);
    }

    protected override void RefreshReward()
    {
        // The item id is 0 both for a rank without a reward and for a reward without an item.
        var reward = Rankings.FindRankingRewardItem(rankingUIData.rank);
        ChangeRewardType(reward.itemId != 0 ? RewardType.Item : RewardType.StatusEffect);
        if (reward.itemId == 0)
        {
            base.RefreshReward();
            return;
        }
        itemCard.SetPossibleTooltip(true);
        itemCard.ShowItem(DataManager.Instance.GetItemData(reward.itemId), reward.count);
        itemCard.SetGrade(isShow: true);
    }
}
