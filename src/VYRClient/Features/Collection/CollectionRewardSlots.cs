/*
 * Fills the part of a card that the item and monster lists have in common. The constructor binds
 * the two reward slots of the given card, and Show can then be called again for each new entry. A
 * click on a slot asks the server for the reward of the entry shown last.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the name, bonus and rewards on a card of the collection book.</summary>
sealed class CollectionRewardSlots
{
    readonly UICard _card;
    readonly CardItem[] itemCard = new CardItem[2];
    UICollection.CollectionUnitData? _data;

    public CollectionRewardSlots(UICard card)
    {
        _card = card;
        for (var i = 0; i < itemCard.Length; i++)
        {
            itemCard[i] = CardItem.CreateItemCard(card.GetUIEventObject($"obj_reward{i + 1}")!.Object)!;
            itemCard[i].SetPossibleTooltip(false);
            itemCard[i].EventSelect = OnClickReward;
        }
    }

    public void Show(UICollection.CollectionUnitData data)
    {
        _data = data;
        _card.SetLabel("lbl_name", data.Data.TargetName);
        _card.SetVisible("obj_completed", data.rewardComplited);
        _card.ShowBadge("obj_badge", data.hasBadge);
        // Hides both slots first, because a reused card may still show the rewards of its previous
        // entry.
        foreach (var slot in itemCard)
            slot.Hide();
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        _card.SetVisible("tbl_stat", data.hasStat);
        _card.SetLabel("lbl_stat2", data.Data.BonusText);
        // A stat bonus takes the place of item rewards. Otherwise the character's class selects
        // the rewards, of which the first two can appear; with one reward, the second slot stays
        // hidden.
        var rewards = data.hasStat ? [] : DataManager.Instance.GetRewardArray(data.Data.rewardId, own.GetCharacterAi().characterClass);
        for (var i = 0; i < itemCard.Length; i++)
        {
            var isItem = i < rewards.Length && rewards[i].rewardType == eRewardType.Item;
            _card.SetVisible($"collection_rewarditem{i + 1}_effect", isItem && data.IsClaimable);
            if (!isItem)
                continue;
            itemCard[i].Show();
            itemCard[i].ShowItem(DataManager.Instance.GetItemData(rewards[i].rewardId), rewards[i].rewardCount);
            itemCard[i].SetBlack(data.rewardComplited);
        }
    }

    void OnClickReward(UICard slot)
    {
        if (_data is { IsClaimable: true })
            ZonePacketHandler.SendCollectionReward(_data.collectionId);
    }
}
