/*
 * Shows the unlocked, salvageable backpack items of the ticked grades and lets the player choose
 * which to salvage. The selection is kept as item ids in InventoryManager, while this popup holds
 * only the grade filters, the select-all state and the total price. RefreshSalvageUI rebuilds the
 * list, drops selected ids that are no longer in it, and then redraws the cards and the price. The
 * salvage button leads to InventoryManager.OnBtnSalvage, which asks the player and sends the
 * request. Disabling the popup clears the selection, except during shutdown.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Lets the player select low-grade equipment for salvage.</summary>
public class PopupInventorySalvage : PopupInventory
{
    /// <summary>Whether items of the grades Normal and Rare are listed.</summary>
    bool checkGrade1, checkGrade2;

    /// <summary>Whether the next click on the select-all button deselects all items.</summary>
    bool checkAll;

    /// <summary>
    /// Total price in gold of the selected items. AskToSalvage checks and passes on this stored
    /// value, so each change of the selection must be followed by RefreshPriceAndBtn.
    /// </summary>
    int allSalvagePrice;

    public static void RefreshShown()
    {
        if (UIManager.Shown<PopupInventorySalvage>() is { } popup)
            popup.RefreshSalvageUI();
    }

    /// <summary>Sorts by grade and enchant level, the highest first.</summary>
    public static int CompareFuncSalvage(Item a, Item b) => Key(a).CompareTo(Key(b));

    public void RefreshSalvageUI()
    {
        // Comes first, because the steps below compare the selection with sortedItems and draw
        // from it.
        InitItemList();
        // Deselects items that are no longer listed. For equipped or locked ones, the server would refuse the whole request.
        Inventory.GetAllSelectedSalvageItem().RemoveAll(id => !sortedItems.Exists(item => item.mId == id));
        RefreshReUseScrollView();
        RefreshBagSize();
        RefreshPriceAndBtn();
        SetVisible("obj_empty", sortedItems.Count == 0);
    }

    /// <summary>
    /// Sets only the filters and their icons. The caller must refresh the list afterwards, as
    /// OnEnableUI does.
    /// </summary>
    public void SetDefaultCheckBoxState()
    {
        checkGrade1 = true;
        checkGrade2 = false;
        RefreshCheckBoxes();
    }

    /// <summary>Deselects the visible items.</summary>
    public void RemoveCheckedSalvageList()
    {
        // Works on the cards, not on the whole selection. SendSalvagePk copies the ids into its
        // request before calling this, so the unticking does not change what is sent.
        foreach (var card in itemSlots)
            Tick(card, isTicked: false);
        RefreshPriceAndBtn();
    }

    /// <summary>Closes the popup and opens the bag. Do not call this when another window replaces the popup.</summary>
    public void BackToBag()
    {
        Hide();
        UIManager.Open<PopupInventory>();
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        // BackToBag hides the popup itself, so the caller is told not to pop it as well.
        isPopStack = false;
        BackToBag();
    }

    public override void OnSelectItemCard(UICard card)
    {
        // Skips cards without an item, because Tick needs one to change the selection.
        if (card is CardItem2 { item: not null } tapped)
            Tick(tapped, !tapped.IsCheck());
        RefreshPriceAndBtn();
    }

    /// <summary>
    /// Ignores the requested order, since CompareFuncSalvage alone decides how this list is sorted.
    /// </summary>
    public override void Sort(eItemKind kind, CardItemSort.eSortOrder order, CardItemSort.eSortType type) => RefreshSalvageUI();
    public override void Refresh() { }
    public override void OnBtnGuide() => PopupToolTip.Show(PopupToolTip.eToolTipTab.InventorySalvage);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_grade1": SwitchGrade(ref checkGrade1, eItemGrade.Normal); break;
            case "btn_grade2": SwitchGrade(ref checkGrade2, eItemGrade.Rare); break;
            case "btn_allcheck": AllCheck(!checkAll); break;
            case BtnClose: BackToBag(); break;
            case ButtonSalvageUIObjectKey: AskToSalvage(); break;
            case BtnGuideUIEventKey: OnBtnGuide(); break;
        }
    }

    /// <summary>Does not call the base method, which updates badges and buttons that only the bag has.</summary>
    public override void OnEnableUI()
    {
        checkAll = false;
        SetVisible("obj_scroll1", true);
        // Must precede RefreshSalvageUI, because IsCurrentTabItem reads the grade filters while
        // the list is built.
        SetDefaultCheckBoxState();
        RefreshSalvageUI();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterDisassemble);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (IsShuttingDown)
            return;
        Inventory.ClearSalvageItem();
    }

    protected override void OnInit() => InitReuseGrid();

    protected override IEnumerable<Item> ListedItems() => Inventory.GetInventory(eInventoryType.Backpack).Values.Where(item => !item.IsLock());
    protected override int CompareFunc(Item a, Item b) => CompareFuncSalvage(a, b);

    protected override bool IsCurrentTabItem(ItemData? row)
    {
        if (row is null || !row.IsSalvageable())
            return false;
        // Items without a grade follow the Normal filter, just as SetUncheckSalvage deselects them
        // together with Normal. Grades above Rare are not listed, whatever the filters say.
        return (eItemGrade)row.itemRank switch
        {
            eItemGrade.None or eItemGrade.Normal => checkGrade1,
            eItemGrade.Rare => checkGrade2,
            _ => false,
        };
    }

    protected override void RefreshSlot(CardItem2 card, Item? item)
    {
        base.RefreshSlot(card, item);
        // Cards are reused for other items, so the tick is set from the stored selection each
        // time, and is cleared for an empty card.
        card.SetCheck(item is not null && Inventory.IsSelectedSalvageItem(item.mId));
    }

    /// <summary>
    /// Negated parts sort in descending order. Rank 2 with enchant 0 gives (-2, 0, ...) and comes
    /// before rank 1 with enchant 5, (-1, -5, ...). Ties go by item id, then the latest
    /// registration, and finally mId, which keeps the order of otherwise equal items stable between
    /// sorts.
    /// </summary>
    static (int, int, int, long, int) Key(Item item) => (-item.itemData!.itemRank, -item.itemData.enchantNum, item.itemId, -item.regDateForClient.Ticks, item.mId);

    /// <summary>
    /// Changes the card's tick and the stored selection together, so that they cannot diverge. The
    /// card must hold an item.
    /// </summary>
    static void Tick(CardItem2 card, bool isTicked)
    {
        card.SetCheck(isTicked);
        Choose(card.item!, isTicked);
    }

    static void Choose(Item item, bool isChosen)
    {
        if (isChosen)
            Inventory.SetSalvageItem(item.mId);
        else
            Inventory.RemoveSalvageItem(item.mId);
    }

    /// <summary>Lists the items of a grade, or hides and deselects them.</summary>
    void SwitchGrade(ref bool isListed, eItemGrade grade)
    {
        // Flips the caller's field through the ref before refreshing, because both the icons and
        // the list read it.
        isListed = !isListed;
        if (!isListed)
            Inventory.SetUncheckSalvage(grade);
        RefreshCheckBoxes();
        RefreshSalvageUI();
    }

    void AllCheck(bool isChosen)
    {
        checkAll = isChosen;
        // Goes through the whole list instead of the cards, so items scrolled out of view are
        // included. The scroll view is then redrawn to show the new ticks.
        sortedItems.ForEach(item => Choose(item, isChosen));
        RefreshReUseScrollView();
        RefreshPriceAndBtn();
    }

    void RefreshCheckBoxes()
    {
        SetVisible("spr_grade1", !checkGrade1);
        SetVisible("spr_grade1_pr", checkGrade1);
        SetVisible("spr_grade2", !checkGrade2);
        SetVisible("spr_grade2_pr", checkGrade2);
    }

    void RefreshPriceAndBtn()
    {
        // An id whose item data cannot be found adds 0 to the price.
        allSalvagePrice = Inventory.GetAllSelectedSalvageItem().Sum(id => Inventory.GetItemDataByMid(id)?.salvagePrice ?? 0);
        var isNothingSelected = allSalvagePrice == 0; // all items that can be salvaged have a price
        // With nothing left to deselect, the next click on the button has to select all again.
        if (isNothingSelected)
            checkAll = false;
        SetLabel("lbl_price", allSalvagePrice.ToStringCurrency());
        SetLabelFromLocalize("lbl_allcheck", checkAll ? "UIInventory_DecompositionUI_Uncheck" : "UIInventory_DecompositionUI_AllCheckButton1");
    }

    void AskToSalvage()
    {
        // An empty selection costs 0 and would pass the gold check, so it is tested first. Gold
        // equal to the price is enough.
        if (Inventory.GetSalvageCount() == 0)
            Toast.Say("UIInventory_MsgCheckDecompositionItem");
        else if (Wallet.Gold < allSalvagePrice)
            Toast.Say("UIInventory_DecompositionMsgNotEnoughGold");
        else
            Inventory.OnBtnSalvage(allSalvagePrice);
    }
}
