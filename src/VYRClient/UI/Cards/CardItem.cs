using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A card for an owned item or a row of the item table.</summary>
public partial class CardItem : UICard, IItemCard
{
    public const string RectItemUIEventKey = "rect_item", LabelCountUIEventKey = "lbl_count";
    internal const int PoolSize = 50;

    protected int size = 1;
    Item? _item;
    ItemData? itemdata;
    bool possibleTooltip, isNotShowNumber;

    public bool isDebugMode { get; set; }
    public bool isShowBGWhenItemSetting { get; set; }
    ItemData? IItemCard.Row => itemdata;

    /// <summary>The owned item; null hides the card. Count, enchant level and grade must be set separately.</summary>
    public Item? item
    {
        get => _item;
        set
        {
            _item = value;
            var isShown = value is { itemId: not 0 };
            itemdata = isShown ? UITables.ItemData(value!.itemId) : null;
            this.ShowRow(isShown);
            if (isShown && isShowBGWhenItemSetting)
                this.SetBg(true);
        }
    }

    /// <summary>The table row of the item; null hides the card.</summary>
    public ItemData? itemData
    {
        get => itemdata;
        set
        {
            itemdata = value;
            this.ShowRow(value is not null);
            this.SetName();
        }
    }

    /// <summary>Creates a hidden card. Setting <see cref="item"/> or <see cref="itemData"/> shows it.</summary>
    public static CardItem? CreateItemCard(SceneObject parent) => CardGrid.Create<CardItemMedium>(parent);

    /// <summary>Creates a pool of cards. <see cref="ResourceManager.PopType"/> takes cards from it.</summary>
    [PublicAPI]
    public static void CreateItemCardPool() => ResourceManager.CreateTypePool(PoolSize,
        () => CreateNew<CardItemMedium>()!, onPush: card => card.PushCard(), onDelete: card => card.Delete());

    /// <summary>Shows an item by its table row, with icon, grade, enchant level and count.</summary>
    public void ShowItem(ItemData? row, long count)
    {
        itemData = row;
        SetGrade(isShow: true);
        this.SetEnchant();
        var isSingleEquip = row?.IsEquip() == true && count == 1;
        // Passes 0 for a single piece of equipment, so that its card shows no number.
        SetCount(isSingleEquip ? 0 : count);
    }

    /// <summary>Shows an owned item with icon, grade, enchant level, count and lock.</summary>
    public void ShowItem(Item? owned)
    {
        // Setting item also sets itemdata, which is used below.
        item = owned;
        // Passes 0 to show the count of the owned stack.
        ShowItem(itemdata, count: 0);
        SetLockIcon(owned?.IsLock() == true);
    }

    public void SetItemDetail(ItemData? itemData, int itemCount, bool isShowBG)
    {
        this.SetBg(isShowBG);
        this.itemData = itemData;
        this.SetEnchant();
        if (itemData is null || itemData.IsEquip())
            SetVisible(LabelCountUIEventKey, false);
        else
            SetCount(itemCount);
    }

    /// <summary>Shows <paramref name="count"/>. For 0, shows the size of the owned stack.</summary>
    public void SetCount(long count)
    {
        SetLabel(LabelCountUIEventKey, this.CountText(count));
        SetVisible(LabelCountUIEventKey, !isNotShowNumber);
    }

    public virtual void SetGrade(bool isShow) => this.ShowGrade(isShow);
    public void SetNotShowNumber(bool isNotShow) => isNotShowNumber = isNotShow;

    /// <summary>Sets whether holding the card opens the item's details. Without <see cref="UICard.EventSelect"/>, a click does too.</summary>
    public void SetPossibleTooltip(bool isPossible) => possibleTooltip = isPossible;
    /// <summary>Shows or hides the hint to click the selected card a second time.</summary>
    public void Set2Select(bool isSelect) => SetVisible("spr_2select", isSelect);
    public void SetLockIcon(bool isLock) => SetVisible("spr_iconlock", isLock && _item is not null);
    public void SetBonus(bool isBonus) => SetVisible("spr_bonus", isBonus);
    public void SetDisableIconColor(bool bDisable) => SetTextureTint("spr_icon", bDisable ? new Color(1, 54 / 255f, 54 / 255f) : Color.White);

    [PublicAPI]
    public virtual void PushCard()
    {
        item = null;
        possibleTooltip = false;
        isNotShowNumber = false;
        OnPushMemoryPool();
    }

    public override int GetSize() => size;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        var opensDetails = type == UIEventType.Hold || (type == UIEventType.Click && EventSelect is null);
        if (key == RectItemUIEventKey && opensDetails && possibleTooltip && itemdata is not null)
            ShowTooltip(ID, itemdata);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (possibleTooltip && EventManager.IsInstall)
            EventManager.Trigger.UiEventObjListener(Name, ID, uiEventObjKey: "", UiTrigger.UIEventObjEventID.Inactive, arg: null);
    }

    protected override void OnInit()
    {
        item = null;
        EventSelect = null;
        this.HideMarks();
        // Hides the hint to click the card a second time.
        Set2Select(false);
        this.SetBg(false);
        isShowBGWhenItemSetting = true;
        possibleTooltip = false;
        isNotShowNumber = false;
        var root = GetComponent<Widget>();
        if (root != null)
            size = (int)root.Width;
    }
}
