using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A card with the items of a reward.</summary>
public class CommonItemCard : CommonCard
{
    readonly List<CardItem> itemCardList = [];
    Grid? itemGrid;

    public override eCommonPopUpType CommonType => eCommonPopUpType.Item;

    /// <summary>Adds items, one of each.</summary>
    [PublicAPI]
    public void SetItem(int[] itemIds)
    {
        foreach (var id in itemIds)
        {
            if (UITables.ItemData(id) is { } item)
                SetItem(item);
        }
    }

    /// <summary>Adds items, each with the count at the same index.</summary>
    public void SetItem(ItemData[] items, int[] counts)
    {
        for (var i = 0; i < Math.Min(items.Length, counts.Length); i++)
            SetItem(items[i], counts[i]);
    }

    /// <summary>Adds an item after the others.</summary>
    public void SetItem(ItemData item, int count = 1)
    {
        if (itemGrid == null)
            return;
        var card = CardItem.CreateItemCard(itemGrid.Object);
        if (card == null)
            return;
        card.ShowItem(item, count);
        card.EventSelect = OnSelectItemCard;
        card.Show();
        itemCardList.Add(card);
        itemGrid.Reposition();
    }

    /// <param name="standard">true for the normal reward, false for an additional one</param>
    public void SetTitle(bool standard) => SetLabelFromLocalize("lbl_item", standard ? "UIEventMsgRewardItem" : "UIEventMsgAddRewardItem");

    public override void Delete()
    {
        foreach (var card in itemCardList)
            UIManager.Instance.DeleteUI(card.ID);
        itemCardList.Clear();
    }

    protected override void OnInit() => itemGrid = GetUIEventObject<Grid>("grid_item");

    /// <summary>Does nothing, because the player cannot select the items of a reward.</summary>
    void OnSelectItemCard(UICard card) { }
}
