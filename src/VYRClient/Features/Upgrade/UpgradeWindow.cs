using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of the windows that upgrade an item. An effect plays before the request is sent.</summary>
public abstract class UpgradeWindow : UIWindow
{
    protected const float ShortEffect = 0.5f, FullEffect = 2.5f, ReloadDelay = 0.1f;
    const int TabCount = 4;

    /// <summary>Items in the grid, in display order. They are the inventory's own objects, not copies.</summary>
    protected readonly List<Item> candidates = [];
    protected UIReuseGrid gridReuse = null!;

    /// <summary>mId of the highlighted candidate; 0 if none is highlighted.</summary>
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

    /// <summary>Enables the window's input and the back key after an attempt.</summary>
    public void SetNoResult() => Block(isBusy: false);

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        ClearSlots();
        StopTimers();
        HideEffect();
        Block(isBusy: false);
        StopPlaySound();
        selectedItem_mId = 0;
        OnClosed();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores clicks while the window stack is locked, except in tutorials, which need them.
        var isBusy = UIManager.Instance.IsLockStack() && !UIManager.Instance.isOnTutorial;
        if (type == UIEventType.Click && !isBusy)
            OnClick(key);
    }

    protected abstract void OnClick(string key);
    protected abstract void ClearSlots();
    protected virtual void OnClosed() { }

    /// <summary>Returns a text for the player, or null if the item can be selected.</summary>
    protected abstract string? ReasonNotToSelect(Item item);

    protected abstract void OnSelectItemCard(Item item);

    /// <summary>Returns the item with this <paramref name="mId"/> from the backpack or equipment, or null.</summary>
    protected static Item? FindHeld(int? mId) => mId is { } id && Bags.GetItem(id, out var item, InventoryManager.BackpackOrEquipment) ? item : null;

    /// <summary>Returns the item's data after <paramref name="levels"/> more enchant levels, or null.</summary>
    protected static ItemData? RowAfter(Item? item, int levels) => item is null ? null : DataManager.Instance.loaderItem.FindItemData(item.itemId + levels);

    /// <summary>Returns true if <paramref name="reason"/> is null. Otherwise, shows the reason to the player, unless it is empty.</summary>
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
        gridReuse.additionLine = true; // for the line that is partly visible while scrolling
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

    /// <summary>Runs <paramref name="chosen"/> with the tab's index when the player selects a tab.</summary>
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

    /// <param name="rank">returns an item's rank; lower ranks come first, and equal ranks keep the usual order of item lists</param>
    protected void SetItemDataList(Func<ItemData, bool> belongs, Func<Item, int> rank)
    {
        var owned = Bags.GetInventory(eInventoryType.Backpack).Values.Concat(Bags.GetInventory(eInventoryType.Equip).Values);
        var listed = owned.Where(item => item.itemData is { } row && belongs(row));
        var usualOrder = Comparer<Item>.Create(static (a, b) => CardItemSort.CompareFunc(a, b, CardItemSort.eSortOrder.Decrease, CardItemSort.eSortType.Recently));
        candidates.Clear();
        candidates.AddRange(listed.OrderBy(rank).ThenBy(item => item, usualOrder));
    }

    /// <summary>Updates the grid, and removes items that the player no longer has.</summary>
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

    /// <summary>Blocks the window and shows the effects. Sends the request after <paramref name="seconds"/>.</summary>
    protected void PlayThenSend(float seconds, Action send, params ReadOnlySpan<string> effects)
    {
        if (!IsActiveAndEnabled)
            return;
        StopTimers();
        HideEffect();
        Block(isBusy: true);
        foreach (var key in effects)
            SetVisible(key, true);
        coShowEnchantEffect = StartCoroutine(CoShowEnchantEffect(seconds, send));
    }

    /// <summary>Runs an action after a delay, unless the window is hidden by then.</summary>
    protected void After(float seconds, Action action)
    {
        if (IsActiveAndEnabled)
            Later(seconds, action);
    }

    /// <summary>Cancels an upgrade that was not sent yet, and the timer that hides the last result.</summary>
    protected void StopTimers()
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
        // Passes 0, so that the card shows the number of items in the stack.
        card.SetCount(0);
        card.SetEnchant();
        card.SetGrade(true);
        card.SetEquip(Bags.IsEquipedItem(item.mId));
        card.SetLockIcon(item.IsLock());
        card.SetNoUse(InventoryManager.OwnEquipClass); // marks the item in red if the character's class cannot equip it
        card.SetBlack(ReasonNotToSelect(item) is not null);
        card.SetSelect(item.mId == selectedItem_mId);
        card.SetNewIcon(MarksNewItems && Bags.IsNewItem(item.mId));
    }
}
