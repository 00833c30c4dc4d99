using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An item that a merchant sells. Its normal and its selected look have separate labels and icons.</summary>
public class ListCardNpcShop : UICard
{
    CardItem cardItem = null!, cardItem2 = null!;

    public ShopItemData? shopitemdata { get; private set; }
    public ItemData? itemdata { get; private set; }

    public ShopItem? shopitem
    {
        get;
        set
        {
            field = value;
            shopitemdata = value is null ? null : ShopManager.RowOf(value);
            itemdata = shopitemdata is null ? null : DataManager.Instance.GetItemData(shopitemdata.itemID);
            Draw(cardItem, "");
            Draw(cardItem2, "2");
        }
    }

    public static ListCardNpcShop? CreateCardShop(SceneObject parent) => CardGrid.Create<ListCardNpcShop>(parent);

    /// <summary>Returns the item's name in its grade colour, with the enchant level in front.</summary>
    public static string NameOf(ItemData? item)
    {
        if (item is null)
            return "";
        var name = ItemUtil.InGradeColor(item, Localization.Get(item.itemName));
        return item.enchantNum == 0 ? name : $"[DA8E4AFF][+{item.enchantNum}][-]{name}";
    }

    public void SetSelect(bool isSelected)
    {
        SetVisible("obj_select", isSelected);
        SetVisible("obj_basic", !isSelected);
    }

    public void OnBtnDetailInfo() => ItemComparison.ItemDetailInfo(new Item { itemId = itemdata!.itemId, itemData = itemdata });

    protected override void OnInit()
    {
        cardItem = CardItem.CreateItemCard(GetUIEventObject("obj_item")!.Object)!;
        cardItem2 = CardItem.CreateItemCard(GetUIEventObject("obj_item2")!.Object)!;
        cardItem.EventSelect = OnSelectItemCard;
        cardItem2.EventSelect = OnSelectItemCard;
        SetSelect(false);
    }

    void OnSelectItemCard(UICard icon)
    {
        if (itemdata is not null && (itemdata.IsEquip() || itemdata.IsShard()))
            OnBtnDetailInfo();
        else
            PopupCraftTooltip.ShowInfo(itemdata, eToolTipType.Stat, marginX: 0, marginY: 0, PopupCraftTooltip.FixedPositionTootip.None);
    }

    /// <param name="look">suffix of the widgets' keys: empty for the normal look, "2" for the selected one</param>
    void Draw(CardItem icon, string look)
    {
        // A count of 0 hides the number on the card.
        icon.ShowItem(itemdata, count: 0);
        SetLabel($"lbl_name{look}", NameOf(itemdata));
        SetLabel($"lbl_count{look}", "");
        if (shopitemdata is null)
            return;
        if (shopitemdata.dailyCount != ShopManager.NoDailyLimit)
            SetLabel($"lbl_count{look}", $"x{shopitemdata.dailyCount - shopitem!.buyCount}");
        icon.ShowWhetherWearable();
        var isBetter = itemdata is not null && ItemComparison.IsBetterThanWorn(itemdata);
        // Shows an arrow up if the item is better than the equipped one.
        icon.SetCompare(isBetter ? 1 : 0);
        SetSprite($"spr_priceIcon{look}", Wallet.IconOf((eCurrencyType)shopitemdata.buyType));
        SetLabel($"lbl_price{look}", ShopManager.PriceOf(shopitemdata).ToStringCurrency());
    }
}
