/*
 * Keeps a sort order and a sort type, shows them on toggles and a summary label, and reports a new
 * choice through a callback. Show creates a bar and hands the starting choice to SetData, which
 * sets the toggles without notifying. A toggle that is switched on leads to Choose, which stores
 * the choice, runs the callback and closes the list. CompareFunc is static and reads nothing from
 * the bar.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The bar for selecting the sort order of an item list.</summary>
public class CardItemSort : UICard
{
    public enum eSortOrder { Increase, Decrease }
    public enum eSortType { Recently, Level, Enchant, ItemType, Rank, AttributeValue }

    public delegate void TabClickDelegate(eSortOrder sortOrder, eSortType sortType);

    public eSortOrder SortOrder = eSortOrder.Decrease;
    public eSortType SortType;
    public TabClickDelegate? OnTabSort;

    public static void Show(SceneObject parent, eSortOrder sortOrder, eSortType sortType, TabClickDelegate? onTabSort)
    {
        var bar = UIManager.Instance.CreateUI<CardItemSort>();
        if (bar == null)
            return;
        bar.SetUIParent(parent, setAnchor: true);
        bar.Show();
        bar.SetData(sortOrder, sortType, onTabSort);
    }

    /// <summary>Compares two items in a fixed order. Ignores <paramref name="sortOrder"/> and <paramref name="sortType"/>.</summary>
    public static int CompareFunc(Item? a, Item? b, eSortOrder sortOrder, eSortType sortType)
    {
        if (a is null || b is null || a == b)
            return 0;
        var inventory = InventoryManager.instance;
        var byNewness = inventory.IsNewItem(a.mId).CompareTo(inventory.IsNewItem(b.mId));
        // If a table row is missing, only newness counts, so two equally new items compare as 0.
        if (byNewness != 0 || a.GetItemData() is not { } rowA || b.GetItemData() is not { } rowB)
            return byNewness;
        // The first differing tuple element decides. false sorts before true, so equipped items
        // lead, and negated numbers put high values first: rank 5 becomes -5 and precedes rank 3
        // as -3.
        var byRow = KeyOf(a, rowA).CompareTo(KeyOf(b, rowB));
        return Math.Sign(byRow != 0 ? byRow : a.mId.CompareTo(b.mId));

        (bool, int, int, int, int, int, int) KeyOf(Item item, ItemData row) =>
            (!inventory.IsEquipedItem(item.mId), GroupOf(row), row.ItemCategory, (int)row.itemType, -row.itemRank, -row.enchantNum, -row.itemId);
    }

    /// <summary>
    /// The first match wins: weapons 0, armor 1, accessories 2, everything else 3.
    /// </summary>
    static int GroupOf(ItemData row)
    {
        if (row.IsWeapon())
            return 0;
        if (row.IsArmor())
            return 1;
        return row.IsAccessory() ? 2 : 3;
    }

    public void SetData(eSortOrder sortOrder, eSortType sortType, TabClickDelegate? onTabSort)
    {
        SortOrder = sortOrder;
        SortType = sortType;
        OnTabSort = onTabSort;
        // Without notify: false, setting the toggles would run Choose and report a choice that
        // nobody made.
        foreach (var order in Enum.GetValues<eSortOrder>())
            GetUIEventObjectMust<Toggle>(OrderKey(order)).Set(order == sortOrder, notify: false);
        foreach (var type in Enum.GetValues<eSortType>())
            GetUIEventObjectMust<Toggle>(TypeKey(type)).Set(type == sortType, notify: false);
        RefreshSortBtn();
    }

    /// <summary>Opens the list of sort orders, or closes it if it is open.</summary>
    [PublicAPI] public void PopSortUI() => OnBtnSort();

    public override void Delete() => OnTabSort = null;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_sort" && type == UIEventType.Click)
            OnBtnSort();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        SortOrder = eSortOrder.Decrease;
        SortType = eSortType.Recently;
    }

    protected override void OnInit()
    {
        SetVisible("obj_Sort", false);
        foreach (var order in Enum.GetValues<eSortOrder>())
            OnToggleOn(OrderKey(order), () => OnSortOrder(order));
        foreach (var type in Enum.GetValues<eSortType>())
            OnToggleOn(TypeKey(type), () => OnSortType(type));
    }

    /// <summary>
    /// Keys count from 1, so Increase (0) gives btn_sortType1_1. Reordering the enum would bind
    /// toggles to other values.
    /// </summary>
    static string OrderKey(eSortOrder order) => $"btn_sortType1_{(int)order + 1}";
    static string TypeKey(eSortType type) => $"btn_sortType2_{(int)type + 1}";

    void OnSortOrder(eSortOrder order) => Choose(order, SortType);
    void OnSortType(eSortType type) => Choose(SortOrder, type);
    void OnBtnSort() => SetVisible("obj_Sort", !GetVisible("obj_Sort"));

    void Choose(eSortOrder order, eSortType type)
    {
        SortOrder = order;
        SortType = type;
        // The fields are set first, so a callback that reads them sees the new choice.
        OnTabSort?.Invoke(order, type);
        RefreshSortBtn();
        SetVisible("obj_Sort", false);
    }

    void RefreshSortBtn()
    {
        SetLabelFromLocalize("lbl_selected", $"UIInventory_SortType{(int)SortType + 1}");
        SetVisible("spr_up", SortOrder == eSortOrder.Increase);
        SetVisible("spr_down", SortOrder != eSortOrder.Increase);
    }
}
