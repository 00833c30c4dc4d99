using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An entry in the list of items to sell, with the price for one piece.</summary>
public class ListCardNpcShopSell : UICard
{
    CardItem cardItem = null!;

    public Item? item
    {
        get;
        set
        {
            field = value;
            RefreshInfo();
        }
    }

    public static ListCardNpcShopSell? CreateCardShop(SceneObject parent) => CardGrid.Create<ListCardNpcShopSell>(parent);

    public void RefreshInfo()
    {
        if (item is null || DataManager.Instance.GetItemData(item.itemId) is not { } itemdata)
            return;
        // A count of 0 hides the number on the card.
        cardItem.ShowItem(itemdata, count: 0);
        cardItem.SetNoUse(InventoryManager.OwnEquipClass); // marks the item if the player's class cannot equip it
        SetLabel("lbl_name", ListCardNpcShop.NameOf(itemdata));
        SetLabel("lbl_count", $"x{item.count}");
        SetLabel("lbl_price", itemdata.GetSellPrice().ToStringCurrency());
        SetLabel("lbl_price_cash", itemdata.cashPrice.ToStringCurrency());
        SetVisible("obj_cash", itemdata.cashPrice != 0);
    }

    protected override void OnInit()
    {
        cardItem = CardItem.CreateItemCard(GetUIEventObject("obj_item")!.Object)!;
        cardItem.EventSelect = _ => EventSelect?.Invoke(this);
    }
}
