using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows an item, owned or described by its table row only.</summary>
public partial class CardItem : UICard
{
    Item? _item;
    ItemData? _itemData;

    public static CardItem? CreateItemCard(SceneObject parent)
    {
        var card = UIManager.Instance.CreateUI<CardItem>("Common/CardItemMedium");
        if (card != null)
            AddChild2(parent, card.Object);
        return card;
    }

    /// <summary>None hides the card.</summary>
    public Item? item
    {
        get => _item;
        set
        {
            _item = value;
            itemData = value is null || value.itemId == 0 ? null : UITables.ItemData(value.itemId) ?? new ItemData { itemId = value.itemId };
        }
    }

    /// <summary>None hides the card.</summary>
    public ItemData? itemData
    {
        get => _itemData;
        set
        {
            _itemData = value;
            if (value is null)
            {
                Object.SetActive(false);
                return;
            }
            Show();
            SetSprite("spr_frame", value.itemRank is >= 1 and <= 7 ? $"slot_{value.itemRank}" : "slot");
            SetVisible("tex_icon", !string.IsNullOrEmpty(value.icon));
            if (!string.IsNullOrEmpty(value.icon))
                SetTexture("tex_icon", string.Format(CultureInfo.InvariantCulture, IsEquip(value) ? UIName.PATH_ITEM_EQUIP : UIName.PATH_ITEM_STACK, value.icon));
            SetCount(0);
        }
    }

    /// <summary>0 shows the item's own count, where it can have more than one.</summary>
    public void SetCount(long count)
    {
        if (count == 0 && _itemData is { maxStack: > 1 } && _item is not null)
            count = _item.count;
        SetLabel("lbl_count", count == 0 ? "" : count.ToStringCurrency());
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected override void OnInit()
    {
        _item = null;
        _itemData = null;
        SetCount(0);
        SetVisible("tex_icon", false);
    }

    static bool IsEquip(ItemData item) => (int)item.equipSlot is >= 1 and < 40;
}
