/*
 * Keeps the bag's list of items and draws it as a grid of cards. OnInit binds the grid and the
 * tabs. Choosing a tab sets updateFlag and calls Sort, which stores the settings and leads to
 * RefreshInventory; this rereads the bags into sortedItems if the flag is set, then redraws the
 * cards, labels and buttons. The grid asks for the number of items and fills a card by its index
 * in sortedItems, so that list's order is the order on screen. Subclasses change the content by
 * overriding the listing, filtering, comparing and drawing methods.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The bag: lists the items in the backpack and the equipped items.</summary>
public partial class PopupInventory : UIPopup1, ILateFrame
{
    /// <summary>
    /// The order matters: TabKey derives the tab's number from the value, and loops over the tabs
    /// stop before _MAX.
    /// </summary>
    public enum eItemKind { Total, Equip, Consume, Etc, _MAX }

    public const string BtnClose = "btn_close", ButtonSalvageUIObjectKey = "btn_salvage", ButtonDefailInfoUIObjectKey = "btn_detailinfo";
    public const string ItemListCenterUIKey = "itemList_center", BtnGuideUIEventKey = "btn_guide";

    const eWebGuideType _webGuideType = eWebGuideType.Inventory;
    const int Columns = 4;

    /// <summary>Whether each card shows the id of its stack.</summary>
    public static bool isDebugMode;

    /// <summary>Whether the next refresh reads and sorts the bags again. A refresh otherwise keeps the listed items.</summary>
    public static bool updateFlag;

    /// <summary>
    /// The index here is the index in the grid. After changing this list, redraw, or the cards show
    /// the old items.
    /// </summary>
    protected readonly List<Item> sortedItems = [];

    /// <summary>
    /// Null until InitReuseGrid runs in OnInit; nothing that touches the cards may run earlier.
    /// </summary>
    protected UIReuseGrid gridReuse = null!;
    protected eItemKind KindType;
    protected CardItemSort.eSortType SortType;
    protected CardItemSort.eSortOrder SortOrder = CardItemSort.eSortOrder.Decrease;

    public eItemKind currentItemKind => KindType;

    protected static InventoryManager Inventory => InventoryManager.instance;

    /// <summary>
    /// Leaves out cards without an item, so callers can use card.item without a null check. Empty
    /// if the grid has no cells yet.
    /// </summary>
    protected IEnumerable<CardItem2> itemSlots => (gridReuse.CellListData ?? []).OfType<CardItem2>().Where(card => card.item is not null);

    /// <summary>Whether a tab lists an item. Items can be on several tabs.</summary>
    public static bool IsOfKind(ItemData row, eItemKind kind) => kind switch
    {
        eItemKind.Total => true,
        eItemKind.Equip => row.IsWearable(),
        eItemKind.Consume => row.IsUseItem(),
        eItemKind.Etc => !row.IsWearable() && !row.IsUseItem(),
        _ => false,
    };

    /// <summary>
    /// Null if no card currently holds the stack, even if sortedItems contains it.
    /// </summary>
    public CardItem2? GetCard_byItemMId(int item_mId) => GetItemCardByMID(item_mId, checkEquiped: false);
    public Item? GetItem_byItemMId(int item_mId) => sortedItems.Find(item => item.mId == item_mId);
    /// <summary>
    /// Returns null for an index outside the list instead of throwing, and RefreshSlot then leaves
    /// the card empty.
    /// </summary>
    public Item? GetItem_byIndex(int index) => sortedItems.ElementAtOrDefault(index);
    public int GetCurrentDataCount() => sortedItems.Count;

    /// <summary>Selects a tab. False if the template has no such tab.</summary>
    public bool ToggleItemKind(eItemKind kind)
    {
        if (!HasUiEventObject(TabKey(kind)))
            return false;
        SetToggle(TabKey(kind), true);
        return true;
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // Fetches the selected stack again, because the inventory may hold a newer object for it
        // or none at all. Equipped items are searched too, since the bag lists them.
        if (SelectedItem is not null)
            SelectedItem = Inventory.GetItem(SelectedItem.mId, out var held, InventoryManager.BackpackOrEquipment) ? held : null;
        // During the cooldown the countdown writes the seconds left into this label, so it must
        // not be overwritten.
        if (!IsCombineCooling)
            ShowCombineLabel();
        RefreshInventory();
    }

    public virtual void RefreshInventory()
    {
        // Returns before updateFlag is reset, so a request to reread the bags is not used up by a
        // hidden popup.
        if (!Object.ActiveInHierarchy)
            return;
        if (updateFlag)
            InitItemList();
        // The flag is static and shared by the inventory popups. Left set, it would make the next
        // refresh of any of them reread and sort.
        updateFlag = false;
        RefreshReUseScrollView();
        RefreshSelectedItemInfo();
        RefreshBagSize();
        RefreshBtnState();
    }

    /// <summary>
    /// Stores the settings even if the bag is hidden. The list itself is sorted again only if
    /// updateFlag is set; otherwise this just redraws it.
    /// </summary>
    public virtual void Sort(eItemKind kind, CardItemSort.eSortOrder order, CardItemSort.eSortType type)
    {
        KindType = kind;
        SortOrder = order;
        SortType = type;
        RefreshInventory();
    }

    public void InitItemList() => SetItemDataList(KindType, SortOrder, SortType, sortedItems);

    public void RefreshReUseScrollView()
    {
        // Set before the update call, so that the grid redraws its cells for the current list.
        gridReuse.updateflag = true;
        gridReuse.UpdateAllCellData();
    }

    public void RefreshBagSize()
    {
        SetLabel("lbl_bagsize", $"{Inventory.GetCurrentInventorySize()}");
        // Without a current character the value is null, which gives an empty label.
        SetLabel("lbl_bagsizeMax", $"{AccountInfo.Instance.GetCurrentCharaceter()?.bagSize}");
    }

    /// <param name="tabIndex">number of the tab, from 1</param>
    public void SetBadge(int tabIndex, int badgeCount) => ShowBadge(TabKey((eItemKind)(tabIndex - 1)), badgeCount > 0, "N");

    /// <summary>Shows badges on the tabs that list newly gained items.</summary>
    public void RefreshBadge()
    {
        // An alarm without an item, or whose item has no data, becomes null here. It still counts
        // for the Total tab but for no other: one helmet and one null give Total 2 and Equip 1.
        var gains = AlarmManager.instance.GetAlarm(AlarmManager.eAlarmType.ItemGain).ConvertAll(static alarm => (alarm.obj as Item)?.GetItemData());
        for (var kind = eItemKind.Total; kind < eItemKind._MAX; kind++)
            SetBadge((int)kind + 1, gains.Count(row => kind == eItemKind.Total || (row is not null && IsOfKind(row, kind))));
    }

    public void DeleteBadge() => AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.ItemGain);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        updateFlag = true; // the next refresh reads the bags again
        RefreshBadge();
        // combineTime is kept while the bag is hidden, so the countdown goes on with the seconds
        // that are really left.
        RestartCombineCountdown();
        if (UIZoneHUD.GetInstance() is { } hud)
            hud.ReleaseUI(); // hides its tooltips and popups
    }

    /// <summary>Clears the selection and the marks of new items, which now count as seen.</summary>
    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // The steps below use managers that may already be gone while the game quits, so they are
        // skipped.
        if (IsShuttingDown)
            return;
        DeleteBadge();
        PopupHide(); // closes the popup with the item's details, not the bag
        ClearSelection();
        // Lets the player change gear at once after reopening the bag.
        fEquipCoolTime = 0;
        Inventory.ClearNewItem();
        HideTooltips();
    }

    /// <summary>
    /// Also true if one of the two managers is not installed, not only while quitting.
    /// </summary>
    protected static bool IsShuttingDown => FrameLoop.IsQuitting || !ContentsManager.IsInstall || !UIManager.IsInstall;

    protected override void OnInit()
    {
        InitReuseGrid();
        for (var tab = eItemKind.Total; tab < eItemKind._MAX; tab++)
        {
            // Copies the loop variable for the handler. The handlers would otherwise share tab,
            // which is _MAX by the time a tab is clicked.
            var kind = tab;
            OnToggleOn(TabKey(kind), () => OnChangeItemKind(kind));
        }
        SetVisible(BtnGuideUIEventKey, false);
    }

    protected void InitReuseGrid()
    {
        popDetailInfoItem = PopupDetailInfoItem.Shared;
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        // Passes the method, not a number, so the grid gets the current count whenever it asks.
        gridReuse.GetDataCount = GetCurrentDataCount;
        gridReuse.Column = Columns;
        gridReuse.isPullTopWhenMultiVerticalCellList = true; // SetPosition can scroll to the very end
        gridReuse.additionLine = true; // for the line that is partly visible while scrolling
        gridReuse.GridInit();
        // Comes after GridInit, once the column count and the other grid settings are in place.
        CardItem2.FillGrid(gridReuse, OnUpdateData, OnSelectItemCard);
    }

    protected virtual void SetItemDataList(eItemKind kind, CardItemSort.eSortOrder order, CardItemSort.eSortType type, List<Item> list)
    {
        // These fields must be set before the list is filled and sorted, because IsCurrentTabItem
        // and CompareFunc read them instead of the parameters.
        KindType = kind;
        SortOrder = order;
        SortType = type;
        list.Clear();
        _AddItemByItemType(kind, ListedItems(), list);
        list.Sort(CompareFunc);
    }

    /// <summary>Returns all items that the tabs can list.</summary>
    protected virtual IEnumerable<Item> ListedItems() =>
        Inventory.GetInventory(eInventoryType.Backpack).Values.Concat(Inventory.GetInventory(eInventoryType.Equip).Values);

    /// <summary>
    /// Filters by KindType and not by the kind parameter. The two agree because SetItemDataList
    /// stores the kind first.
    /// </summary>
    protected virtual void _AddItemByItemType(eItemKind kind, IEnumerable<Item> bag, List<Item> list) =>
        list.AddRange(bag.Where(item => IsCurrentTabItem(item.GetItemData())));
    /// <summary>
    /// Items without item data are on no tab, not even Total.
    /// </summary>
    protected virtual bool IsCurrentTabItem(ItemData? row) => row is not null && IsOfKind(row, KindType);
    protected virtual int CompareFunc(Item a, Item b) => CardItemSort.CompareFunc(a, b, SortOrder, SortType);
    protected virtual void OnUpdateData(UIReuseCard card, int index) => RefreshSlot((CardItem2)card, GetItem_byIndex(index));

    /// <summary>
    /// Draws a card from scratch, because the grid reuses cards for other items. Whatever a card
    /// can show must be set or reset here, or it would keep the look of the previous item.
    /// </summary>
    protected virtual void RefreshSlot(CardItem2 card, Item? item)
    {
        card.isDebugMode = isDebugMode;
        card.Init();
        card.item = item;
        card.EventSelect = OnSelectItemCard;
        // Read when the card is drawn, so a change of isLongClick reaches a card only with its
        // next redraw.
        card.EventLongClick = isLongClick ? OnLongClickItemCard : null;
        card.EventDrop = OnDropItem;
        if (item is null)
            return;
        card.SetCount(0); // 0 shows the count of the stack
        card.SetCoolDown();
        card.SetName();
        card.SetEnchant();
        card.SetGrade(isShow: true);
        card.ShowWhetherWearable();
        var isWorn = Inventory.IsEquipedItem(item.mId);
        card.SetEquip(isWorn);
        // A worn item gets no arrow, and neither does an item without data.
        var isBetter = !isWorn && item.itemData is { } row && ItemComparison.IsBetterThanWorn(row);
        card.SetCompare(isBetter ? 1 : 0); // 1 shows an arrow up
        card.SetNewIcon(Inventory.IsNewItem(item.mId));
        card.SetLockIcon(item.IsLock());
        // Restores the selection mark by stack id, so it follows the item when another card shows
        // it.
        SetSelect(card, item.mId == SelectedItem_mId);
    }

    /// <summary>
    /// Tab numbers start at 1: Total (0) gives btn_lefttab1 and Etc (3) gives btn_lefttab4.
    /// </summary>
    static string TabKey(eItemKind kind) => $"btn_lefttab{(int)kind + 1}";

    void OnChangeItemKind(eItemKind kind)
    {
        updateFlag = true; // Sort then reads the bags again
        Sort(kind, SortOrder, SortType);
        // Scrolls to the top only after the new list is in place, since the old position meant
        // another tab's items.
        gridReuse.SetPosition(0);
    }
}
