using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Item card that a <see cref="UIReuseGrid"/> reuses for other items. Store the item's id, not the card.</summary>
public class CardItem2 : UIReuseCard, IItemCard, ITouchable
{
    public delegate void UpdateDataDelegate(UIReuseCard card, int index);
    public delegate void DropItemDelegate(Item item, SceneObject place);

    public string RectItemUIEventKey = CardItem.RectItemUIEventKey;

    Item? _item, _dragged;
    ItemData? _itemdata;

    /// <summary>Runs when the grid assigns a list entry to this card, to show that entry.</summary>
    public UpdateDataDelegate? EventUpdateData { get; set; }

    /// <summary>Runs when the item was dragged to another object and dropped there.</summary>
    public DropItemDelegate? EventDrop { get; set; }

    /// <summary>Whether holding the card opens the item's details.</summary>
    public bool possibleTooltip { get; set; }
    public Vector2 size { get; set; }
    public bool isDebugMode { get; set; }

    /// <summary>Id of the owned stack that was shown last.</summary>
    public int itemMID { get; set; }
    ItemData? IItemCard.Row => _itemdata;

    /// <summary>The owned item; null hides the card.</summary>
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

    /// <summary>The table row of the item; null hides the card.</summary>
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

    /// <summary>Creates the cards of a grid. Call <see cref="UIReuseGrid.GridInit"/> first.</summary>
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

    [PublicAPI]
    public static void CreateItemCardPool() => ResourceManager.CreateTypePool(CardItem.PoolSize,
        () => (CardItem2)CreateNew(UIName.CARD_ITEM_MEDIUM2)!, onPush: card => card.PushCard(), onDelete: card => card.Delete());

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    /// <summary>Shows <paramref name="count"/>. For 0, shows the size of the owned stack.</summary>
    public void SetCount(int count) => this.ShowLabel("lbl_count", this.CountText(count));

    public virtual void SetGrade(bool isShow) => this.ShowGrade(isShow);

    /// <summary>Shows or hides a selected card's hint, which says what a second click does.</summary>
    public void Set2Select(bool isSelect, string? text)
    {
        SetVisible("spr_2select", isSelect);
        SetLabel("lbl_2select", text);
    }

    public void SetLockIcon(bool isLock) => SetVisible("spr_iconlock", isLock);
    public bool IsEquip() => GetVisible("spr_equip");
    [PublicAPI] public virtual void PushCard() => OnPushMemoryPool();

    /// <summary>Stores the dragged item, because scrolling may put another item on this card.</summary>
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
