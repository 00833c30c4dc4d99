using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Enchants equipment with scrolls.</summary>
public class WindowEnchant : UpgradeWindow
{
    public enum eEnchantTab { Weapon, Armor, Accessary, Scroll, _MAX }

    eEnchantTab EnchantTab;
    CardItem CurrentItemCard = null!, EnchantScrollCard = null!;
    UIStat uiStat = null!;

    /// <summary>The selected item. Can be set before the window opens.</summary>
    public static Item? DefaultSelectItem { get; set; }

    /// <summary>The selected scroll. Can be set before the window opens.</summary>
    public static Item? DefaultSelectScroll { get; set; }

    protected override IEnumerable<string> Effects => ["eff_enchant", "eff_enchant_simple", "eff_enchant_success_simple", "eff_enchant_fail_simple"];

    static bool isSafeMode => CheckSafeMode(DefaultSelectItem?.itemData);
    static bool IsCursed => DefaultSelectScroll?.itemData?.IsCursedEnchantScroll() == true;
    static bool IsSafeEnchantState => isSafeMode || IsCursed || DefaultSelectScroll?.itemData?.IsProtectedEnchantScroll() == true;

    /// <summary>Whether the item's enchant level is so low that the next attempt to enchant it always succeeds.</summary>
    public static bool CheckSafeMode(ItemData? row)
    {
        if (row is null)
            return false;
        var safeLevels = 0;
        if (row.IsWeapon())
            safeLevels = 6;
        else if (row.IsArmor())
            safeLevels = 4;
        else if (row.IsAccessory())
            safeLevels = 1;
        return row.enchantNum < safeLevels;
    }

    public SceneObject? GetItemCardGameObj(int itemID) =>
        gridReuse.CellListData!.OfType<CardItem2>().Where(card => card.item?.itemId == itemID).Select(card => card.Object).FirstOrDefault();

    /// <summary>Returns the scroll from the backpack, or a new item with <paramref name="itemId"/>.</summary>
    [PublicAPI] public void GetScrollItem(int itemId, out Item item) => item = ItemUtil.GetItembyItemId(itemId, eInventoryType.Backpack) ?? new() { itemId = itemId, mId = itemId };

    public void ChangeEnchantTab(eEnchantTab tab)
    {
        EnchantTab = tab;
        RefreshEnchant();
    }

    public void RefreshEnchant()
    {
        // Scroll type that fits the selected item; null on the equipment tabs.
        var fittingScroll = EnchantTab == eEnchantTab.Scroll ? FindHeld(DefaultSelectItem?.mId)?.itemData?.EnchantScrollType : null;
        SetItemDataList(IsOnTab, RankOf);
        RefreshSlots();

        // Sorts the scrolls that fit the selected item first.
        int RankOf(Item item) => item.itemData!.itemType == fittingScroll ? 0 : 1;
    }

    /// <param name="isProtected">whether the item survived a failure unchanged. <paramref name="failedButProtected"/> has the same value.</param>
    /// <param name="isSafeMode">whether the item's old enchant level was so low that the attempt could not fail</param>
    public void SetEnchantResult(int beforeItemId, int enchantedItemId, int enchantedItem_mId, bool isSuccess, bool isCursed, bool isProtected, bool isSafeMode,
        bool failedButProtected)
    {
        HideEffect();
        StopTimers();
        if (!IsActiveAndEnabled)
            return;
        // Shows an effect instead of a popup for safe attempts and cursed scrolls.
        if (isSafeMode || isCursed)
        {
            SetVisible(isSuccess ? "eff_enchant_success_simple" : "eff_enchant_fail_simple", true);
            ReLoadItem(enchantedItemId, enchantedItem_mId);
            coShowEnchantResultEffect = StartCoroutine(CoShowEnchantResultEffect()); // also enables the window's input again
            return;
        }
        var item = FindHeld(enchantedItem_mId);
        PopupEnchantResult.Show(item, isSuccess, isCursed: false, isProtected, beforeItemId, enchantedItemId, enchantedItem_mId, failedButProtected);
        // Enables input and the back key again, and does nothing else despite the method's name.
        SetNoResult();
    }

    public void ReLoadItem(int enchantedItemId, int enchantedItem_mId) => After(ReloadDelay, () =>
    {
        var wasDestroyed = enchantedItemId == 0;
        var item = wasDestroyed ? null : FindHeld(enchantedItem_mId);
        DefaultSelectItem = item?.itemData?.isEnchantable == true ? item : null;
        RefreshSlots();
    });

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PrepareWindow("UIEnchant", eWebGuideType.Enchant);
        DefaultSelectScroll = CheckEnchantScroll(); // null if the selected scroll is used up or does not fit the item
        if ((DefaultSelectScroll ?? DefaultSelectItem) is { } given)
            SetToggleByItem(given);
        ShowTab(EnchantTab);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterEquipmentEnchant); // may show an advertisement
    }

    protected override void OnInit()
    {
        base.OnInit();
        CurrentItemCard = MakeSlot("obj_beforeitem", OnSelectEquipedItemCard);
        EnchantScrollCard = MakeSlot("obj_EnchantScrollCard", OnSelectEquipedScrollCard);
        uiStat = this.MakeStatList(eCardStatType.ITEM_STAT_ENCHANT);
        OnTabItemKind(tab => ChangeEnchantTab((eEnchantTab)tab));
        CardItemSort.Show(GetUIEventObject("obj_alignlist")!.Object, CardItemSort.eSortOrder.Decrease, CardItemSort.eSortType.Recently, OnItemSort);
    }

    protected override void ClearSlots()
    {
        DefaultSelectItem = null;
        DefaultSelectScroll = null;
    }

    protected override void OnClosed()
    {
        foreach (var type in (ReadOnlySpan<eQuestType>)[eQuestType.EnchantItemSucess, eQuestType.EnchantItemFail, eQuestType.EnchantItemTryCount])
            ChatManager.Instance.PopAchievement(type);
    }

    protected override void OnClick(string key)
    {
        if (key is "btn_enchant" or "btn_enchant_disable")
            OnBtnEnchantItem(); // shows the reason if the button is disabled
        else if (key == "btn_probabilityinfo")
            ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.ItemEnchant);
    }

    protected override string? ReasonNotToSelect(Item item) => item.itemData!.IsItemEnchantScroll() ? ReasonNotToUseScroll(item) : ReasonNotToEnchant(item);

    protected override void OnSelectItemCard(Item item)
    {
        selectedItem_mId = item.mId;
        if (item.itemData!.IsItemEnchantScroll())
            SelectScrollCard(item);
        else
            SelectItemCard(item);
    }

    static bool IsCanScroll(Item? item, Item scroll)
    {
        if (item?.itemData is not { } row)
            return true;
        return row.EnchantScrollType == scroll.itemData!.itemType && DataManager.Instance.loaderEnchantRate.IsEnableEnchant(scroll.itemId, row.itemRank);
    }

    static string? ReasonNotToEnchant(Item item) => Bags.IsCanEnchant(item.itemId, item.mId, out var reason) ? null : reason;

    static string? ReasonNotToUseScroll(Item scroll)
    {
        if (!IsCanScroll(DefaultSelectItem, scroll))
            return Localization.Get("UIEnchantErrorScrollType1");
        // Rejects cursed scrolls for items at level 0, because these scrolls lower the level.
        var isLowest = DefaultSelectItem is { itemData.enchantNum: 0 };
        return scroll.itemData!.IsCursedEnchantScroll() && isLowest ? Localization.Get("UIEnchantMsgNoProtectionEligibleItem") : null;
    }

    /// <summary>Returns the selected scroll, or null if it is used up or does not fit the item.</summary>
    static Item? CheckEnchantScroll()
    {
        var scroll = FindHeld(DefaultSelectScroll?.mId);
        return scroll is not null && ReasonNotToUseScroll(scroll) is null ? scroll : null;
    }

    static string? ReasonNotToStart()
    {
        if (DefaultSelectItem is null)
            return Localization.Get("UISelectEnchantItem");
        return DefaultSelectScroll is not { count: > 0 } ? Localization.Get("UINoEnchantScroll") : ReasonNotToEnchant(DefaultSelectItem);
    }

    bool IsOnTab(ItemData row) => IsOfKind(row) && (row.isEnchantable || EnchantTab == eEnchantTab.Scroll);

    bool IsOfKind(ItemData row) => EnchantTab switch
    {
        eEnchantTab.Weapon => row.IsWeapon(),
        eEnchantTab.Armor => row.IsArmor(),
        eEnchantTab.Accessary => row.IsAccessory(),
        _ => row.IsItemEnchantScroll(),
    };

    string EmptyListKey()
    {
        if (EnchantTab == eEnchantTab.Scroll)
            return "Upgrade_NoScroll";
        var owned = Bags.GetInventory(eInventoryType.Backpack).Values.Concat(Bags.GetInventory(eInventoryType.Equip).Values);
        var ownsKind = owned.Any(item => item.itemData is { } row && IsOfKind(row));
        return ownsKind ? "Upgrade_NoneFit" : "Upgrade_Empty";
    }

    /// <summary>Highlights the item and selects a tab: the scroll tab for equipment, the matching equipment tab for a scroll.</summary>
    void SetToggleByItem(Item given)
    {
        selectedItem_mId = given.mId;
        EnchantTab = given.GetItemData()?.itemType switch
        {
            eItemType.weaponEnchantScroll => eEnchantTab.Weapon,
            eItemType.armourEnchantScroll => eEnchantTab.Armor,
            eItemType.accessoryEnchantScroll => eEnchantTab.Accessary,
            _ => eEnchantTab.Scroll,
        };
    }

    void ShowTab(eEnchantTab tab)
    {
        ToggleTab((int)tab);
        ChangeEnchantTab(tab);
    }

    void OnItemSort(CardItemSort.eSortOrder order, CardItemSort.eSortType type) => RefreshEnchant();
    void OnSelectEquipedScrollCard()
    {
        DefaultSelectScroll = null;
        RefreshEnchant();
    }

    void OnSelectEquipedItemCard()
    {
        DefaultSelectItem = null;
        DefaultSelectScroll = null;
        RefreshEnchant();
    }

    void SelectItemCard(Item item)
    {
        DefaultSelectItem = item;
        RefreshSlots();
    }

    void SelectScrollCard(Item scroll)
    {
        DefaultSelectScroll = scroll;
        RefreshSlots();
    }

    void RefreshSlots()
    {
        DefaultSelectItem = FindHeld(DefaultSelectItem?.mId);
        // Deselects the scroll if it is used up or does not fit the selected item.
        DefaultSelectScroll = CheckEnchantScroll();
        var item = DefaultSelectItem;
        var scroll = DefaultSelectScroll;
        var newItemData = RowAfter(item, levels: IsCursed ? -1 : 1);
        ShowInSlot(CurrentItemCard, item);
        ShowInSlot(EnchantScrollCard, scroll);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(item));
        SetLabel("lbl_scrollName", scroll is null ? Localization.Get("UI_Order") : ItemUtil.GetItemName(scroll.itemId));
        SetVisible("tex_scrollon", scroll is not null);
        SetVisible("obj_chosen", item is not null);
        SetVisible("lbl_notifyNotSelect", item is null);
        SetLabel("lbl_itemEnchantBefore", UpgradeTexts.Level(item?.itemData));
        SetLabel("lbl_itemEnchantAfter", UpgradeTexts.Level(newItemData));
        // Hides the warning about losing the item if the selected scroll or the enchant level rules that out.
        SetVisible("lbl_enchant_notify", !IsSafeEnchantState);
        uiStat.Compare(item?.itemData, newItemData ?? item?.itemData);
        ShowReady("btn_enchant", ReasonNotToStart() is null);
        GetUIEventObjectMust<Localize>("lbl_empty").Key = EmptyListKey();
        RefreshItemSlots(); // redraws the candidates that the player still has
        RefreshSelectedItemSimpleInfo();
    }

    void OnBtnEnchantItem()
    {
        if (!Passes(ReasonNotToStart()) || DefaultSelectItem is null || DefaultSelectScroll is null)
            return;
        var item = DefaultSelectItem.mId;
        var scroll = DefaultSelectScroll.mId;
        if (IsSafeEnchantState)
            PlayThenSend(ShortEffect, Send, "eff_enchant_simple");
        else
            ConfirmDialog.Ask(titleKey: "UIConfirmation", Localization.Get("UIEnchatConfirmation"), () => PlayThenSend(FullEffect, Send, "eff_enchant"), ok: "UIEnchant");

        void Send() => ZonePacketHandler.SendItemEnchant(item, scroll);
    }

    IEnumerator CoShowEnchantResultEffect()
    {
        yield return Waiters.Seconds(ShortEffect);
        // Enables input and the back key again, and does nothing else despite the method's name.
        SetNoResult();
        yield return Waiters.Seconds(ShortEffect);
        HideEffect();
    }
}
