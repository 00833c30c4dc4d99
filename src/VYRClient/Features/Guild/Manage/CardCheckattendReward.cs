/*
 * Fills a card from one attendance row: the required number of members and up to two item rewards.
 * OnInit creates both item cards inside their holders, so it must run before SetData, which only
 * refills them.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the rewards for checking in today, and how many guild members must have checked in yesterday.</summary>
public class CardCheckattendReward : UICard
{
    CardItem _rewardCard1 = null!, _rewardCard2 = null!;

    public static CardCheckattendReward CreateCard(SceneObject parent) => CardGrid.Show<CardCheckattendReward>(parent);

    public void SetData(GuildDailyAttendData row)
    {
        SetLabel("lbl_totalattend", Localization.Format("guildDailyAttend_10", row.attendCount));
        ShowReward("obj_rewardicon_1", _rewardCard1, row.rewardItemId1, row.rewardItemCount1);
        ShowReward("obj_rewardicon_2", _rewardCard2, row.rewardItemId2, row.rewardItemCount2);
    }

    protected override void OnInit()
    {
        _rewardCard1 = CardItem.CreateItemCard(GetUIEventObject("obj_rewardicon_1")!.Object)!;
        _rewardCard2 = CardItem.CreateItemCard(GetUIEventObject("obj_rewardicon_2")!.Object)!;
    }

    void ShowReward(string holderKey, CardItem card, int itemId, int count)
    {
        SetVisible(holderKey, itemId > 0);
        // An item id of 0 or less means that the row has no such reward; its holder is already
        // hidden, so the item card keeps its old content unseen.
        if (itemId <= 0)
            return;
        card.SetItemDetail(DataManager.Instance.GetItemData(itemId), count, isShowBG: true);
        card.SetPossibleTooltip(true);
    }
}
