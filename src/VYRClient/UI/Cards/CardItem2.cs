using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// The item card of scrolling grids. It empties itself whenever it is switched off and is filled again by its window,
/// so remember items by their id, never by their card. Its marks are set through <see cref="ItemCardMarks"/>.
/// </summary>
public class CardItem2 : UIReuseCard, IItemCard, ITouchable
{
    public delegate void UpdateDataDelegate(UIReuseCard card, int index);
    public delegate void DropItemDelegate(Item item, SceneObject place);

    public string RectItemUIEventKey = CardItem.RectItemUIEventKey;

    Item? _item, _dragged;
    ItemData? _itemdata;

    /// <summary>Fills the card with the entry that it is bound to.</summary>
    public UpdateDataDelegate? EventUpdateData { get; set; }

    /// <summary>The item was dragged to something else and let go there.</summary>
    public DropItemDelegate? EventDrop { get; set; }

    /// <summary>Holding the card opens the details of its row.</summary>
    public bool possibleTooltip { get; set; }
    public Vector2 size { get; set; }
    public bool isDebugMode { get; set; }

    /// <summary>The stack that was shown last.</summary>
    public int itemMID { get; set; }
    ItemData? IItemCard.Row => _itemdata;

    /// <summary>None hides the card.</summary>
    public Item? item
    {
        get => _item;
        set
        {
            _item = value;
            itemMID = value?.mId ?? itemMID;
            var isShown = value is { itemId: not 0 };
            _itemdata = isShown ? UITables.ItemData(value!.itemId) : null;
            this.ShowRow(isShown);
        }
    }

    /// <summary>None hides the card.</summary>
    public ItemData? itemdata
    {
        get => _itemdata;
        set
        {
            _itemdata = value;
            this.ShowRow(value is not null);
            this.SetName();
        }
    }

    public static CardItem2? CreateItemCard(SceneObject parent) => CardGrid.Create<CardItemMedium2>(parent);

    /// <summary>Gives a grid that has been set up the cards that it needs.</summary>
    public static void FillGrid(UIReuseGrid grid, UpdateDataDelegate fill, SelectCardDelegate? select)
    {
        for (var i = 0; i < grid.MaxCellList; i++)
        {
            var card = CreateItemCard(grid.Object)!;
            card.EventUpdateData = fill;
            card.EventSelect = select;
            grid.AddCard(card);
        }
    }

    public static void CreateItemCardPool() => ResourceManager.CreateTypePool(CardItem.PoolSize,
        () => (CardItem2)CreateNew(UIName.CARD_ITEM_MEDIUM2)!, onPush: card => card.PushCard(), onDelete: card => card.Delete());

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    /// <summary>0 shows the item's own count, where it can have more than one.</summary>
    public void SetCount(int count) => this.ShowLabel("lbl_count", this.CountText(count));

    public virtual void SetGrade(bool isShow) => this.ShowGrade(isShow);

    /// <summary>The mark of a selected card that says what a second tap does.</summary>
    public void Set2Select(bool isSelect, string? text)
    {
        SetVisible("spr_2select", isSelect);
        SetLabel("lbl_2select", text);
    }

    public void SetLockIcon(bool isLock) => SetVisible("spr_iconlock", isLock);
    public bool IsEquip() => GetVisible("spr_equip");
    public virtual void PushCard() => OnPushMemoryPool();

    /// <summary>The list scrolls along, and may give the card to another item on the way.</summary>
    void ITouchable.OnPress(bool pressed)
    {
        OnPress(pressed);
        _dragged = pressed ? _item : null;
    }

    void ITouchable.OnDragEnd()
    {
        var target = UIEvents.CurrentTouch?.Over;
        if (_dragged is not null && target != null && target != Object)
            EventDrop?.Invoke(_dragged, target);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == RectItemUIEventKey && type == UIEventType.Hold && possibleTooltip && _itemdata is not null)
            CardItem.ShowTooltip(ID, _itemdata);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        _item = null;
        _itemdata = null;
    }

    protected override void OnInit()
    {
        item = null;
        EventSelect = null;
        EventDrop = null;
        this.HideMarks();
        possibleTooltip = false;
        var root = GetComponent<Widget>();
        if (root != null)
            size = new Vector2(root.Width, root.Height);
    }
}
