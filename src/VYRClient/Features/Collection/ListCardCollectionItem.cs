/*
 * Shows one card for a whole enchant family: the icon and name are those of the item given to
 * Init, while progress and badge cover all its levels. UICollection_Item takes the card from a
 * pool, calls Init and sets EventClick. The card only reports a click; the list then toggles the
 * fold state and places the sub cards. Each change ends in Refresh, which redraws everything from
 * the fields.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An item in the collection book, with the progress of all its enchant levels.</summary>
public class ListCardCollectionItem : UICard
{
    public enum FoldState { Fold, FoldOut }

    public int collectionId, currentValue, maxValue = 1;

    /// <summary>Whether a reward of this item, at any enchant level, can be claimed.</summary>
    public bool hasReward;

    CardItem? _rewardItemCard;

    public FoldState _foldState { get; private set; }
    public ItemData? _itemData { get; private set; }
    public SelectCardDelegate? EventClick { get; set; }

    public void Init(int id, int itemId, int completed, int total)
    {
        collectionId = id;
        _itemData = DataManager.Instance.GetItemData(itemId);
        currentValue = completed;
        maxValue = total;
        // Comes last, because SetFoldState calls Refresh, which needs the item and both counts.
        SetFoldState(FoldState.Fold);
    }

    /// <summary>
    /// Leaves the total as Init set it, because progress doesn't change the number of levels.
    /// </summary>
    public void RefreshItem(int completed)
    {
        currentValue = completed;
        Refresh();
    }

    public void SetFoldState(FoldState state)
    {
        _foldState = state;
        Refresh();
    }

    public void ToggleFoldState() => SetFoldState(_foldState == FoldState.Fold ? FoldState.FoldOut : FoldState.Fold);

    public void PushCard()
    {
        if (UIManager.IsInstall)
            OnPushMemoryPool();
    }

    public override void Refresh()
    {
        if (_itemData is null)
            return;
        SetRewardItem(_itemData);
        SetLabel("lbl_name", ItemUtil.GetItemName(_itemData).Trim());
        SetProgress(currentValue, maxValue);
        GetUIEventObjectMust<Sprite>("spr_fold").FlipY = _foldState == FoldState.FoldOut;
        SetVisible("obj_complited", currentValue >= maxValue);
        SetBadge(CollectionManager.instance.GetCollectionCategory(_itemData), _itemData.enchantGroup);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_fold")
            EventClick?.Invoke(this);
    }

    protected override void OnInit() => _foldState = FoldState.Fold;

    void SetProgress(int completed, int total)
    {
        SetLabel("lbl_exp_cur_reward", $"{completed}");
        SetLabel("lbl_exp_max_reward", $"/{total}");
        // The cast keeps the fraction: 3 of 12 gives 0.25, where integer division would give 0.
        SetProgressBar("pgr_collection", (float)completed / total);
    }

    void SetRewardItem(ItemData item)
    {
        // Creates the slot once and keeps it, because the pooled card is used for other items
        // later. A click on the icon acts like one on the fold button.
        if (_rewardItemCard == null)
        {
            _rewardItemCard = CardItem.CreateItemCard(GetUIEventObject("itemSlot")!.Object)!;
            _rewardItemCard.SetPossibleTooltip(false);
            _rewardItemCard.EventSelect = _ => EventClick?.Invoke(this);
            _rewardItemCard.Show();
        }
        _rewardItemCard.ShowItem(item, count: 1);
    }

    /// <summary>
    /// Matches by enchant group, so a claimable higher level also marks this card. The list sorts
    /// by hasReward, so the card must be refreshed before the sort.
    /// </summary>
    void SetBadge(eCollectionCategory category, int enchantGroup)
    {
        hasReward = CollectionManager.instance.GetClaimableRows(category).Any(row => row.TargetItem?.enchantGroup == enchantGroup);
        ShowBadge("obj_badge", hasReward);
    }
}
