using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a reward in a window or card: an item with a tooltip, and optionally a glow.</summary>
public sealed class QuestRewardSlot
{
    readonly UIBase _owner;
    readonly string? _glowKey;
    readonly CardItem _itemCard;

    public QuestRewardSlot(UIBase owner, string key, string? glowKey = null)
    {
        _owner = owner;
        _glowKey = glowKey;
        _itemCard = CardItem.CreateItemCard(owner.GetUIEventObject(key)!.Object)!;
        _itemCard.SetPossibleTooltip(isPossible: true);
    }

    /// <summary>Shows the reward's item, or an empty slot if the reward has none.</summary>
    public void Show(QuestManager.ItemDataCountPair reward, bool glows = false)
    {
        if (_glowKey is not null)
            _owner.SetVisible(_glowKey, glows && reward.itemData is not null);
        if (reward.itemData is null)
        {
            _itemCard.Hide();
            return;
        }
        _itemCard.SetItemDetail(reward.itemData, reward.itemCount, isShowBG: true);
        _itemCard.Show();
    }

    /// <summary>Shows a quest's first reward for the player's class, even if it is money.</summary>
    public void ShowFirstOf(Quest? quest, bool glows)
    {
        var own = ZonePlayer.OwnRules;
        var reward = quest is null || own is null ? null : MissionUtil.GetFirstQuestReward(quest.GetRewardGroupId(), own.characterClass);
        var item = reward is null ? null : DataManager.Instance.GetItemData(reward.rewardId);
        Show(item is null ? default : new(item, reward!.rewardCount), glows);
    }

    /// <summary>Shows a wanted quest's first reward item in this slot, and gold and experience in labels.</summary>
    public void ShowWanted(QuestData row, string goldKey, string expKey)
    {
        List<QuestManager.ItemDataCountPair> items = [];
        QuestManager.GetQuestReward(row, out var gold, out var exp, items);
        _owner.SetLabel(goldKey, gold.ToStringCurrency());
        _owner.SetLabel(expKey, exp.ToStringCurrency());
        Show(items.FirstOrDefault());
    }
}
