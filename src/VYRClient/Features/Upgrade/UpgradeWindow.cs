using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// A window with one item on its stage and the candidates beside it. An attempt blocks it, plays an effect, and sends its request only then:
/// a window that is closed meanwhile sends nothing.
/// </summary>
public abstract class UpgradeWindow : UIWindow
{
    protected const float ShortEffect = 0.5f, FullEffect = 2.5f, ReloadDelay = 0.1f;
    const int TabCount = 4;

    /// <summary>The inventory's own records, in the order of the grid.</summary>
    protected readonly List<Item> candidates = [];
    protected UIReuseGrid gridReuse = null!;

    /// <summary>The candidate that wears the frame; 0 for none.</summary>
    protected int selectedItem_mId;

    protected Coroutine? coShowEnchantResultEffect;
    Coroutine? coShowEnchantEffect;

    protected static InventoryManager Bags => InventoryManager.instance;

    protected abstract IEnumerable<string> Effects { get; }
    protected virtual bool MarksNewItems => false;

    public void HideEffect()
    {
        foreach (var key in Effects)
            SetVisible(key, false);
    }

    /// <summary>The window takes input again.</summary>
    public void SetNoResult() => Block(false);

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        ClearSlots();
        Clear();
        HideEffect();
        Block(false);
        StopPlaySound();
        selectedItem_mId = 0;
        OnClosed();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && (UIManager.Instance.isOnTutorial || !UIManager.Instance.IsLockStack()))
            OnClick(key);
    }

    protected abstract void OnClick(string key);
    protected abstract void ClearSlots();
    protected virtual void OnClosed() { }

    /// <summary>Why a candidate cannot be chosen, in the player's words; none when it can. Such a candidate is dark, and a tap tells.</summary>
    protected abstract string? ReasonNotToSelect(Item item);

    protected abstract void OnSelectItemCard(Item item);

    /// <summary>The inventory's record of something carried or worn. Openers may hand over a copy.</summary>
    protected static Item? FindHeld(int? mId) => mId is { } id && Bags.GetItem(id, out var item, eInventoryType.__MAX__) ? item : null;

    /// <summary>The row so many levels away; none beyond the last one.</summary>
    protected static ItemData? RowAfter(Item? item, int levels) => item is null ? null : DataManager.Instance.loaderItem.FindItemData(item.itemId + levels);

    /// <summary>Tells why something cannot be done. True when there was no reason.</summary>
    protected static bool Passes(string? reason)
    {
        if (!string.IsNullOrEmpty(reason))
            Toast.Show(reason);
        return reason is null;
    }

    protected static void ShowInSlot(CardItem slot, Item? item)
    {
        slot.ShowItem(item);
        slot.SetEquip(item is not null && Bags.IsEquipedItem(item.mId));
    }

    protected override void OnInit()
    {
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        gridReuse.GetDataCount = () => candidates.Count;
        gridReuse.additionLine = true;
        gridReuse.GridInit();
        CardItem2.FillGrid(gridReuse, OnUpdateData, card =>
        {
            if (card is CardItem2 { item: { } item } && Passes(ReasonNotToSelect(item)))
                OnSelectItemCard(item);
        });
    }

    protected CardItem MakeSlot(string key, Action onTap)
    {
        var slot = CardItem.CreateItemCard(GetUIEventObject(key)!.Object)!;
        slot.EventSelect = _ => onTap();
        return slot;
    }

    /// <summary>Has the four toggles above the grid report their number from 0.</summary>
    protected void OnTabItemKind(Action<int> chosen)
    {
        foreach (var tab in Enumerable.Range(0, TabCount))
            OnToggleOn($"obj_subtab{tab + 1}", () => chosen(tab));
    }

    protected void ToggleTab(int tab)
    {
        for (var i = 0; i < TabCount; i++)
            GetUIEventObjectMust<Toggle>($"obj_subtab{i + 1}").Set(i == tab, notify: false);
    }

    protected void PrepareWindow(string titleKey, eWebGuideType guide, bool isDeletedOnClose = true)
    {
        UIManager.Instance.AllHide(UIType.Popup, this);
        PopupTopbar.SetTopBar(Localization.Get(titleKey)!, ID, showMenuTab: false, guide, flushMemory: isDeletedOnClose, deleteOwner: isDeletedOnClose);
        HideEffect();
        SetVisible("obj_block", false);
    }

    /// <param name="rank">what ranks lower stands first; equals keep the order of all item lists</param>
    protected void SetItemDataList(Func<ItemData, bool> belongs, Func<Item, int> rank)
    {
        var owned = Bags.GetInventory(eInventoryType.Backpack).Values.Concat(Bags.GetInventory(eInventoryType.Equip).Values);
        var listed = owned.Where(item => item.itemData is { } row && belongs(row));
        var usualOrder = Comparer<Item>.Create(static (a, b) => CardItemSort.CompareFunc(a, b, CardItemSort.eSortOrder.Decrease, CardItemSort.eSortType.Recently));
        candidates.Clear();
        candidates.AddRange(listed.OrderBy(rank).ThenBy(item => item, usualOrder));
    }

    /// <summary>What is gone leaves the grid; the rest keeps its order.</summary>
    protected void RefreshItemSlots()
    {
        candidates.RemoveAll(item => FindHeld(item.mId) is null);
        SetVisible("obj_empty", candidates.Count == 0);
        gridReuse.updateflag = true;
        gridReuse.UpdateAllCellData();
    }

    protected void ShowReady(string button, bool isReady)
    {
        SetVisible(button, isReady);
        SetVisible(button + "_disable", !isReady);
    }

    protected void RefreshSelectedItemSimpleInfo() => RefreshSelectedItemSimpleInfo(candidates.Find(listed => listed.mId == selectedItem_mId));

    protected void RefreshSelectedItemSimpleInfo(Item? item)
    {
        SetVisible("obj_itemSimpleInfo", item is not null);
        SetLabel("lbl_simpleItemName", ItemUtil.GetItemName(item));
    }

    protected void Attempt(float seconds, Action send, params ReadOnlySpan<string> effects)
    {
        if (!IsActiveAndEnabled)
            return;
        Clear();
        HideEffect();
        Block(true);
        foreach (var key in effects)
            SetVisible(key, true);
        coShowEnchantEffect = StartCoroutine(CoShowEnchantEffect(seconds, send));
    }

    protected void After(float seconds, Action action)
    {
        if (IsActiveAndEnabled)
            Later(seconds, action);
    }

    protected void Clear()
    {
        StopCoroutine(coShowEnchantEffect);
        StopCoroutine(coShowEnchantResultEffect);
    }

    IEnumerator CoShowEnchantEffect(float seconds, Action send)
    {
        yield return Waiters.Seconds(seconds);
        send();
    }

    void Block(bool isBusy)
    {
        SetVisible("obj_block", isBusy);
        UIManager.Instance.LockStack(isBusy);
    }

    void OnUpdateData(UIReuseCard cell, int index)
    {
        var card = (CardItem2)cell;
        card.item = candidates.ElementAtOrDefault(index);
        if (card.item is not { } item)
            return;
        card.SetCount(0);
        card.SetEnchant();
        card.SetGrade(true);
        card.SetEquip(Bags.IsEquipedItem(item.mId));
        card.SetLockIcon(item.IsLock());
        card.SetNoUse(InventoryManager.OwnEquipClass);
        card.SetBlack(ReasonNotToSelect(item) is not null);
        card.SetSelect(item.mId == selectedItem_mId);
        card.SetNewIcon(MarksNewItems && Bags.IsNewItem(item.mId));
    }
}
