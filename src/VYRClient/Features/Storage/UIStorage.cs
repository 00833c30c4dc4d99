/*
 * Shows one bag, backpack or warehouse, as a grid of cards and lets the player pick stacks to send
 * to the other side. The owner calls Init once, then SetItem and RefreshTab whenever the bag may
 * have changed. Taps go through OnSelectItemCard into selectedItemList, and the move button leads
 * through MoveSelected, an optional amount and, for the backpack, a fee question to SendItemMove.
 * Both sides share the static WindowStorage.StorageTab, which keeps the selection on one side at a
 * time.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>One side of the warehouse window, with the items selected to move to the other side.</summary>
public class UIStorage : Component
{
    /// <summary>
    /// Counts selected stacks, not the items in them.
    /// </summary>
    const int SELECT_ITEM_MAX = 10;

    public ScrollView uiScroll = null!;
    public Grid uiGrid = null!;

    /// <summary>The button that deposits or withdraws, and the disabled one that is shown while nothing is selected.</summary>
    public SceneObject uiBtnMove = null!, uiBtnMove_disable = null!;
    public SceneObject obj_selectItem = null!;
    public Label lbl_selectItemName = null!;
    public Label? lbl_savePrice;
    public int npczid;

    /// <summary>
    /// The list itemList holds the filtered and sorted items on display, while selectedItemList
    /// keeps the choice even for items that the current kind filter hides.
    /// </summary>
    readonly List<Item> itemList = [], selectedItemList = [];
    /// <summary>
    /// Parallel to itemList: the card at index i shows the item at index i, and cards past the end
    /// of the list are empty slots.
    /// </summary>
    readonly List<CardItem> itemSlots = [];
    WindowStorage.eStorageTab storageTab;
    PopupInventory.eItemKind KindType;
    Dictionary<int, Item> allItems = [];
    Func<int> getBagSizeFunc = () => 0;

    bool IsBackpack => storageTab == WindowStorage.eStorageTab.Inventory;

    public static bool IsCanSave(Item? item, out string errMsg) => InventoryManager.Passes(ReasonNotToStore(item), out errMsg);

    public void Init(Func<int> getBagSize)
    {
        getBagSizeFunc = getBagSize;
        RefreshSelectedItemInfo(item: null);
    }

    public void SetItem(WindowStorage.eStorageTab side, Dictionary<int, Item> bag)
    {
        // Has to run before RefreshTab each time the window is shown again, because OnDisabled
        // resets the side to None.
        storageTab = side;
        allItems = bag;
    }

    public void RefreshTab()
    {
        // Drops selected stacks that are no longer in the bag, for example after a move. Matching
        // goes by mId.
        selectedItemList.RemoveAll(item => !allItems.ContainsKey(item.mId));
        if (selectedItemList.Count == 0)
            RefreshSelectedItemInfo(item: null);
        // The list must be rebuilt before the cards, which are filled from it by index.
        SetItemDataList();
        MakeItemScrollView();
        RefreshBtnState();
    }

    public void OnChangeItemKind(PopupInventory.eItemKind kind)
    {
        KindType = kind;
        RefreshTab();
    }

    [PublicAPI]
    public void SortItem(Comparison<Item> order)
    {
        // The order lasts until the next RefreshTab, which sorts with CompareFunc again.
        itemList.Sort(order);
        MakeItemScrollView();
    }

    [PublicAPI]
    public SceneObject? GetTutorialStorageItemCardGameObj(int itemID)
    {
        // The index also fits itemSlots, because MakeItemScrollView creates at least as many cards
        // as the list has items.
        var index = itemList.FindIndex(item => item.itemId == itemID && item.count > 0);
        return index < 0 ? null : itemSlots[index].Object;
    }

    /// <summary>Returns the fee for storing the selected stacks, in gold.</summary>
    public long GetSavePrice() => (long)selectedItemList.Count * DataManager.Instance.GetConfigConstatant().warehousingGold;

    public bool IsSelectedItem(int item_mId) => selectedItemList.Exists(item => item.mId == item_mId);
    public void OnBtnSave() => MoveSelected();
    public void OnBtnWithDraw() => MoveSelected();

    public void OnSelectItemCard(UICard card)
    {
        // A side accepts taps if nothing is selected anywhere or if the selection is its own, so a
        // single request never mixes both directions.
        var canSelectHere = WindowStorage.StorageTab == WindowStorage.eStorageTab.None || WindowStorage.StorageTab == storageTab;
        if (!canSelectHere || card is not CardItem { item: { } item } tapped)
            return;
        if (IsSelectedItem(item.mId))
            RemoveSelectedItemCard(tapped);
        else if (IsBackpack && !IsCanSave(item, out var errMsg))
            Toast.Show(errMsg);
        else
            AddSelectedItemCard(tapped);
        // Asks the card for the outcome, because adding is refused when the limit is reached; the
        // item's name is then not shown.
        RefreshSelectedItemInfo(tapped.IsCheck() ? item : null);
        RefreshBtnState();
    }

    public void ClearChoice()
    {
        // The list has to be empty before RefreshBtnState, which derives the buttons, the fee and
        // the shared StorageTab from it.
        selectedItemList.Clear();
        itemSlots.ForEach(card => card.SetCheck(false));
        RefreshBtnState();
    }

    protected override void OnDisabled()
    {
        selectedItemList.Clear();
        storageTab = WindowStorage.eStorageTab.None;
    }

    /// <summary>Returns the localization key of the reason why the item cannot be stored; null if it can be stored.</summary>
    static string? ReasonNotToStore(Item? item)
    {
        // The checks run in order and the first that applies gives the message, so the later ones
        // can rely on an item with a data row.
        if (item is null)
            return "UIWarehouseMsg2";
        if (item.GetItemData() is not { } row)
            return "UIWarehouseMsg3";
        var isBoundToCharacter = !row.isAccount;
        if (isBoundToCharacter)
            return "UIWarehouseMsg4";
        if (row.isPeriod)
            return "UIWarehouseMsg5";
        var isCoolingDown = item.HasUseDelay() && !item.IsExpiredDateEnd();
        if (isCoolingDown)
            return "UI_ItemUse_CoolDown_Notice";
        return QuickSlotManager.instance.IsInQuickSlot(item.mId) ? "UIWarehouseMsg6" : null;
    }

    /// <summary>Sorts items that can be stored before all other items.</summary>
    static int CompareFunc(Item a, Item b)
    {
        var canStoreA = ReasonNotToStore(a) is null;
        var canStoreB = ReasonNotToStore(b) is null;
        // Compares the two groups first: a storable item against one that is not gives -1 and
        // comes first. Only items of the same group go on to CardItemSort.
        if (canStoreA != canStoreB)
            return canStoreA ? -1 : 1;
        return CardItemSort.CompareFunc(a, b, CardItemSort.eSortOrder.Decrease, CardItemSort.eSortType.Recently);
    }

    void SetItemDataList()
    {
        itemList.Clear();
        itemList.AddRange(allItems.Values.Where(item => PopupInventory.IsOfKind(item.itemData!, KindType)));
        itemList.Sort(CompareFunc);
    }

    void MakeItemScrollView()
    {
        // Cards are added but never removed. The larger number counts, so a bag of size 50 that
        // holds 53 items still gets 53 cards; if the list shrinks later, the surplus cards turn
        // into empty slots.
        while (itemSlots.Count < Math.Max(getBagSizeFunc(), itemList.Count))
        {
            var card = CardItem.CreateItemCard(uiGrid.Object)!;
            card.Object.Name = $"CardItem{itemSlots.Count:D2}";
            itemSlots.Add(card);
        }
        // Past the end of the list ElementAtOrDefault returns null, which RefreshSlot draws as an
        // empty slot.
        for (var i = 0; i < itemSlots.Count; i++)
            RefreshSlot(itemSlots[i], itemList.ElementAtOrDefault(i));
        uiGrid.Reposition();
        uiScroll.ResetPosition();
    }

    void RefreshSlot(CardItem card, Item? item)
    {
        card.Init();
        if (item is null)
        {
            card.SetBg(true);
            card.Object.SetActive(true);
            return;
        }
        card.ShowItem(item);
        card.ShowWhetherWearable();
        // Restores the check mark from the selection, because after sorting or filtering the card
        // may show another item than before.
        card.SetCheck(IsSelectedItem(item.mId));
        // Darkened cards still react to taps, and OnSelectItemCard then tells why the item cannot
        // be stored.
        card.SetBlack(IsBackpack && ReasonNotToStore(item) is not null);
        card.EventSelect = OnSelectItemCard;
    }

    void RefreshSelectedItemInfo(Item? item)
    {
        obj_selectItem.SetActive(item is not null);
        lbl_selectItemName.Text = ItemUtil.GetItemName(item);
    }

    /// <summary>Updates the move button and the storage fee. Also sets <see cref="WindowStorage.StorageTab"/>, the side with selected items.</summary>
    void RefreshBtnState()
    {
        var hasChoice = selectedItemList.Count > 0;
        // Releases the shared side only if it belongs to this list. Otherwise refreshing the empty
        // warehouse side would cancel the claim of a backpack that has items selected.
        if (hasChoice)
            WindowStorage.StorageTab = storageTab;
        else if (WindowStorage.StorageTab == storageTab)
            WindowStorage.StorageTab = WindowStorage.eStorageTab.None;
        uiBtnMove.SetActive(hasChoice);
        uiBtnMove_disable.SetActive(!hasChoice);
        if (lbl_savePrice != null)
            lbl_savePrice.Text = $"{GetSavePrice()}";
    }

    void AddSelectedItemCard(CardItem card)
    {
        if (selectedItemList.Count == SELECT_ITEM_MAX)
        {
            Toast.Say(IsBackpack ? "UIWarehouseSaveCount" : "UIWarehouseWhthdrawalCount", SELECT_ITEM_MAX);
            return;
        }
        selectedItemList.Add(card.item!);
        card.SetCheck(true);
    }

    void RemoveSelectedItemCard(CardItem card)
    {
        // Compares ids rather than objects, so the stack is found even if the card now holds
        // another Item object for it.
        selectedItemList.RemoveAll(chosen => chosen.mId == card.item!.mId);
        card.SetCheck(false);
    }

    /// <summary>Moves the selected items between the backpack and the warehouse. Asks for the amount if only one stack is selected.</summary>
    void MoveSelected()
    {
        RefreshSelectedItemInfo(item: null);
        // The list pattern matches exactly one selected stack with more than one item. All other
        // selections move whole stacks, passed as a copy because ClearChoice empties
        // selectedItemList while the fee question may still need the items.
        if (selectedItemList.Count == 0)
            Toast.Say("UIWarehouseNoItemsSelected");
        else if (selectedItemList is [{ count: > 1 } stack])
            PopupNumberPad.ShowPad(stack.count, count => DevideItem(stack, count));
        else
            ItemMove([.. selectedItemList]);
    }

    /// <summary>Moves part of a stack between the backpack and the warehouse.</summary>
    void DevideItem(Item stack, long count)
    {
        // An amount of 0 or less cancels the move and also drops the selection.
        if (count < 1)
        {
            Toast.Say("UIShopSell_Msg3");
            ClearChoice();
            return;
        }
        // The amount is set on a clone, so the stack shown in the bag keeps its count.
        var part = stack.Clone();
        part.count = count;
        ItemMove([part]);
    }

    void ItemMove(List<Item> items)
    {
        // The fee depends on the number of selected stacks, not on the amount: three stacks at 100
        // gold cost 300, and part of one stack costs as much as the whole. Only storing is
        // charged; withdrawing skips both the gold check and the question.
        var fee = GetSavePrice();
        if (!IsBackpack)
            SendItemMove(items);
        else if (Wallet.Gold < fee)
            Toast.Say("UIWarehouseMsg1", fee);
        else
            PopUpPrice.ShowOne(Localization.Get("UI_Storage_Popup_Title")!, Localization.Get("UI_Storage_Popup_Msg"), PopUpPrice.ePriceType.Gold,
                ResultRestore, fee.ToStringCurrency());

        // Runs when the player accepts or refuses the storage fee.
        void ResultRestore(PopUpPrice.ePopupResult result)
        {
            var isConfirmed = result == PopUpPrice.ePopupResult.One;
            // The answer may come after the window has gone. OnDisabled sets the side to None, so
            // IsBackpack is false then and nothing is sent.
            if (isConfirmed && this != null && IsBackpack)
                SendItemMove(items);
        }
    }

    void SendItemMove(List<Item> items)
    {
        if (IsBackpack)
            ZonePacketHandler.SendItemInvenToWareHouse(items, npczid);
        else
            ZonePacketHandler.SendItemWareHouseToInven(items, npczid);
        // Clears the selection right after sending, without waiting for the server's answer.
        ClearChoice();
    }
}
