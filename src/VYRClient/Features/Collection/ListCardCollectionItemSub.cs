/*
 * Shows a single level with its own rewards. UICollection_Item creates these cards once, then
 * calls Init and Refresh each time it places one under an unfolded item.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>One enchant level of the unfolded item in the collection book.</summary>
public class ListCardCollectionItemSub : UICard
{
    CardItem _slotItemCard = null!;
    CollectionRewardSlots _rewards = null!;

    public UICollection.CollectionUnitData? _data { get; private set; }
    public ItemData? itemData { get; private set; }

    /// <summary>
    /// Only stores the data; the caller must call Refresh to draw it. The entry is shared with the
    /// list, which finds this card by comparing references.
    /// </summary>
    public void Init(UICollection.CollectionUnitData data, int itemId)
    {
        _data = data;
        itemData = DataManager.Instance.GetItemData(itemId);
    }

    /// <summary>
    /// Updates the shared entry before drawing, so the reward slots see the new claim state.
    /// </summary>
    public void RefreshItem(Collection collection)
    {
        _data?.Set(collection);
        Refresh();
    }

    public override void Refresh()
    {
        if (_data is null)
            return;
        SetDisplayItem(itemData);
        _rewards.Show(_data);
    }

    protected override void OnInit()
    {
        _rewards = new(this);
        _slotItemCard = CardItem.CreateItemCard(GetUIEventObject("itemSlot")!.Object)!;
        _slotItemCard.SetPossibleTooltip(true);
    }

    void SetDisplayItem(ItemData? item)
    {
        _slotItemCard.Show();
        _slotItemCard.ShowItem(item, count: 1);
    }
}
