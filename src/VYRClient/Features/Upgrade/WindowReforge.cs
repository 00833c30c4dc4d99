/*
 * Runs the window in which a stone gives equipment random options and a scroll enchants them. The
 * selected item, stone and scroll are static, so callers can fill them before opening, and
 * RefreshSlots looks them up again before it draws anything. A tab change goes through
 * ChangeReforgeKind, which drops selections that no longer fit and cancels a pending request. A
 * click on a start button passes ReasonNotToStart, then Confirm asks the player, plays the effect
 * and sends the request. SetEnchantResult and ReLoadItem then show the outcome and refresh the
 * lists.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Gives equipment random options with a reforge stone, and enchants these options with a scroll.</summary>
public partial class WindowReforge : UpgradeWindow
{
    /// <summary>
    /// The values are cast from and to tab indexes, so their order must match the order of the
    /// tabs.
    /// </summary>
    public enum eReforgeItemKind { Weapon, Armor, Accessary, Stone, _MAX }
    public enum eReforgeTab { ReforgeOption, reforgeEnchant, _MAX }

    /// <summary>
    /// Limits the rank of a usable stone and sets how many graded effects are named in Effects.
    /// </summary>
    const int MostOptions = 4;

    /// <summary>Key of the spark that flies from the material into the item.</summary>
    const string Spark = "spr_spark";

    eReforgeItemKind ReforgeItemKind;
    eReforgeTab ReforgeTab;
    CardItem ReforgeItemCard = null!, EnchantScrollCard = null!, ReforgeStoneCard = null!;
    UIStat uiStat = null!;

    /// <summary>The selected equipment. Callers can set it before the window opens.</summary>
    public static Item? DefaultSelectedItem { get; set; }

    /// <summary>The selected stone. Callers can set it before the window opens.</summary>
    public static Item? DefaultSelectedStone { get; set; }

    /// <summary>The selected scroll. Callers can set it before the window opens.</summary>
    public static Item? DefaultSelectedEnchantScroll { get; set; }

    /// <summary>
    /// Gives ten keys: two for each rank from 1 to 4, the blessed effect and the spark. Confirm
    /// builds its effect key from the same prefixes, so a prefix must be changed in both places.
    /// </summary>
    protected override IEnumerable<string> Effects =>
        Enumerable.Range(1, MostOptions).SelectMany(rank => (string[])[$"Eff_refine_grade{rank}", $"Eff_enchant_grade{rank}"])
            .Append("Eff_bless_enchant_grade0").Append(Spark);

    /// <summary>
    /// False on the reforge tab after a tab change, because ChangeReforgeKind drops the scroll
    /// there.
    /// </summary>
    static bool IsBlessed => DefaultSelectedEnchantScroll?.itemData?.IsBlessedEnchantScroll() == true;
    bool IsEnchanting => ReforgeTab == eReforgeTab.reforgeEnchant;

    public void ChangeItemKind(int itemKind)
    {
        ReforgeItemKind = (eReforgeItemKind)itemKind;
        RefreshReforge();
    }

    /// <summary>Shows the result of a reforge in the next frame, and enables the window's input again.</summary>
    public void SetEnchantResult(Item oldItem, int item_mId, bool isSuccess, bool isEnchant) => After(seconds: 0, () =>
    {
        // If the item is no longer found, no popup opens, but the input below is still enabled.
        if (FindHeld(item_mId) is { } newItem)
            PopupReforgeResult.ReforgeShow(oldItem, newItem, isSuccess,
                isEnchant ? PopupReforgeResult.eReforgeResultMode.Enchant : PopupReforgeResult.eReforgeResultMode.Reforge);
        SetNoResult(); // despite its name, only enables input and the back key again
    });

    /// <summary>
    /// Waits for the short effect, then drops the item if it can't be upgraded again. The mode
    /// comes from the caller, so it need not match the tab that is open by then.
    /// </summary>
    public void ReLoadItem(bool isEnchant) => After(ShortEffect, () =>
    {
        ClearUnfitTarget(isEnchant);
        RefreshReforge();
    });

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PrepareWindow("UIreforgereforging", eWebGuideType.Reforge);
        // If a material is selected, lists weapons to use it on.
        if (DefaultSelectedStone is not null || DefaultSelectedEnchantScroll is not null)
            ReforgeItemKind = eReforgeItemKind.Weapon;
        else if (DefaultSelectedItem is not null)
            ReforgeItemKind = eReforgeItemKind.Stone;
        // The item kind must be set by now. With no selection at all, the kind from the last use
        // stays.
        ToggleTab((int)ReforgeItemKind);
        var first = DefaultSelectedEnchantScroll is null ? eReforgeTab.ReforgeOption : eReforgeTab.reforgeEnchant;
        var popupMenuSide = UIManager.Open<PopupMenuSide>()!;
        popupMenuSide.SetTab([Localization.Get("UIreforgereforging")!, Localization.Get("UIreforgereforgingEnchant")!], uiNames: null, ChangeReforgeKind);
        // Comes after SetTab, which hands over ChangeReforgeKind as the handler for the side tabs.
        popupMenuSide.ChangeToggle((int)first);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterOptionPlus); // may show an advertisement
    }

    protected override void OnInit()
    {
        base.OnInit();
        ReforgeItemCard = MakeSlot("obj_itemCard", OnSelectReforgeItemCard);
        ReforgeStoneCard = MakeSlot("obj_refineStoneCard", OnSelectReforgeStoneCard);
        EnchantScrollCard = MakeSlot("obj_enchantScrollCard", OnSelectEnchantScrollCard);
        uiStat = this.MakeStatList(eCardStatType.ITEM_REFORGE);
        OnTabItemKind(ChangeItemKind); // runs ChangeItemKind when the player selects a tab
    }

    /// <summary>
    /// The selections are static and would otherwise outlive this window.
    /// </summary>
    protected override void ClearSlots()
    {
        DefaultSelectedItem = null;
        DefaultSelectedStone = null;
        DefaultSelectedEnchantScroll = null;
    }

    protected override void OnClosed()
    {
        UIManager.Hide<PopupMenuSide>();
        UIManager.Hide<PopupReforgeTooltip>();
    }

    protected override void OnClick(string key)
    {
        // The disabled buttons share the cases of the enabled ones, so that a click on them still
        // reaches Passes with the reason. If the guard fails, no other case matches and nothing
        // starts.
        switch (key)
        {
            case "btn_refine" or "btn_refine_disable" when Passes(ReasonNotToStart()):
                Confirm(titleKey: "UIreforgereWarningTitle", questionKey: "UIreforgereWarningAccount", okKey: "UIreforgereforging", DefaultSelectedStone!,
                    effectPrefix: "Eff_refine_grade");
                break;
            case "btn_enchant" or "btn_enchant_disable" when Passes(ReasonNotToStart()):
                Confirm(titleKey: "UIreforgereEnchantWarningTitle",
                    questionKey: IsBlessed ? "UIreforgereEnchantWarningAccount_02" : "UIreforgereEnchantWarningAccount",
                    okKey: "UIreforgereforgingEnchant", DefaultSelectedEnchantScroll!, effectPrefix: "Eff_enchant_grade");
                break;
            case "btn_optionHelp":
                OnBtnOptionHelp();
                break;
            case "btn_probabilityinfo_reforge" or "btn_probabilityinfo_enchant":
                ProbabilityInfo.ShowProbabilityInfo(IsEnchanting ? eProbabilityInfoType.ReforgeEnchant : eProbabilityInfoType.Reforge);
                break;
        }
    }

    protected override void OnSelectItemCard(Item item)
    {
        // Set before the setters below, because they redraw the item slots through RefreshSlots.
        selectedItem_mId = item.mId;
        if (item.itemData!.IsEquip())
            SetItem(item);
        else if (IsEnchanting)
            SetEnchantScroll(item);
        else
            SetStone(item);
    }

    static void OnBtnOptionHelp()
    {
        // The range depends on both the item's option group and the stone's rank, so both must be
        // selected. If both are missing, the toast asks for the stone first.
        if (DefaultSelectedItem?.itemData is not { } target || DefaultSelectedStone?.itemData is not { } stone)
        {
            Toast.Say(DefaultSelectedStone is null ? "UIRefinementSelectRefinementStone2" : "UIRefinementSelectTargetItem");
            return;
        }
        var options = DataManager.Instance.loaderReforgeGroup.GetreforgeGroupData(target.reforgeGroupId, stone.itemRank) ?? [];
        // Collects the values of each stat and skips rows with value 0. A stat with rows of 3, 5
        // and 9 gives one line that runs from 3 to 9, and a stat with a single value gives no "~"
        // part. A group without rows gives no text, and then no tooltip opens.
        var valuesByStat = options.Where(row => row.value != 0).GroupBy(row => (eStat)row.statId, row => row.value);
        var text = string.Join('\n', valuesByStat.Select(values => DescribeRange(values.Key, values.Min(), values.Max())));
        if (text.Length > 0)
            PopupReforgeTooltip.ShowInfo(text);

        static string DescribeRange(eStat stat, double least, double most)
        {
            var range = CharacterUtil.GetStatValue(stat, least);
            if (most != least)
                range += $"~{CharacterUtil.GetStatValue(stat, most)}";
            return $"{CharacterUtil.GetStatName(stat)} +{range}";
        }
    }

    /// <summary>
    /// Needs a selected item and a material with item data, which is why OnClick calls it only
    /// after ReasonNotToStart has returned null.
    /// </summary>
    void Confirm(string titleKey, string questionKey, string okKey, Item material, string effectPrefix)
    {
        // Kept now, so that the request names the item that the player was asked about even if the
        // selection changes later.
        var target = DefaultSelectedItem!.mId;
        // A stone of rank 3 gives "Eff_refine_grade3". A blessed scroll has one effect for all
        // ranks.
        var effect = IsBlessed ? "Eff_bless_enchant_grade0" : $"{effectPrefix}{material.itemData!.itemRank}";
        ConfirmDialog.Ask(titleKey, Localization.Get(questionKey), () =>
        {
            PlayThenSend(FullEffect, () => ZonePacketHandler.SendItemReforge(target, material.mId), effect, Spark);
            // Starts the tween after PlayThenSend has shown the spark, because a hidden one has not found its tween yet.
            var materialSlot = IsEnchanting ? EnchantScrollCard : ReforgeStoneCard;
            GetUIEventObjectMust<UITweenTransform>(Spark).Set(materialSlot.Transform, ReforgeItemCard.Transform);
        }, okKey);
    }

    void ChangeReforgeKind(int tab)
    {
        // Set first, because IsEnchanting and the checks below depend on it.
        ReforgeTab = (eReforgeTab)tab;
        selectedItem_mId = 0;
        // Switches both halves of each tab, such as obj_tab_refine_l and obj_tab_refine_r.
        foreach (var side in "lr")
        {
            SetVisible($"obj_tab_refine_{side}", !IsEnchanting);
            SetVisible($"obj_tab_enchant_{side}", IsEnchanting);
        }
        // The item goes first, because the scroll is then checked against the item that remains.
        // The stone check refuses on the enchant tab and the scroll check on the other, so only
        // one kind of material survives.
        ClearUnfitTarget(IsEnchanting);
        if (DefaultSelectedStone is { } stone && !IsCanUseStone(stone, out _))
            DefaultSelectedStone = null;
        if (DefaultSelectedEnchantScroll is { } scroll && !IsCanUseScroll(scroll, out _))
            DefaultSelectedEnchantScroll = null;

        // Cancels a reforge whose request was not sent yet.
        StopTimers();
        HideEffect();
        // Enables input and the back key again, and does nothing else despite the method's name.
        SetNoResult();
        RefreshReforge();
    }

    void RefreshReforge()
    {
        var material = IsEnchanting ? eItemType.reforgeEnchant : eItemType.reforgeStone;
        SetItemDataList(IsListed, RankOf);
        RefreshSlots();

        // Lists the tab's materials first. Within each group, selectable items come first.
        int RankOf(Item item)
        {
            var isMaterial = item.itemData!.itemType == material;
            var isSelectable = ReasonNotToSelect(item) is null;
            // Gives 0 for a selectable material of this tab, 1 for a refused one, 2 for another
            // selectable item and 3 for another refused one. On the enchant tab a stone thus gets
            // 3.
            return (isMaterial ? 0 : 2) + (isSelectable ? 0 : 1);
        }
    }

    /// <summary>
    /// The arm for stones stands before the IsReforgeable test, so that test applies to equipment
    /// only. Costumes are listed with armor.
    /// </summary>
    bool IsListed(ItemData row) => ReforgeItemKind switch
    {
        eReforgeItemKind.Stone => row.itemType is eItemType.reforgeStone or eItemType.reforgeEnchant,
        _ when !row.IsReforgeable() => false,
        eReforgeItemKind.Weapon => row.IsWeapon(),
        eReforgeItemKind.Armor => row.IsArmor() || row.IsCostume(),
        _ => row.IsAccessory(),
    };

    /// <summary>
    /// A click on a filled slot empties it, as the setters take null for no selection.
    /// </summary>
    void OnSelectReforgeItemCard() => SetItem(null);
    void OnSelectReforgeStoneCard() => SetStone(null);
    void OnSelectEnchantScrollCard() => SetEnchantScroll(null);

    void SetItem(Item? target)
    {
        DefaultSelectedItem = target;
        RefreshSlots();
    }

    void SetStone(Item? stone)
    {
        DefaultSelectedStone = stone;
        RefreshSlots();
    }

    void SetEnchantScroll(Item? scroll)
    {
        DefaultSelectedEnchantScroll = scroll;
        RefreshSlots();
    }

    void RefreshSlots()
    {
        // Looks up the current entries by id before anything is drawn, since a reforge can change
        // an item or use up a material. What FindHeld doesn't return leaves its slot empty.
        DefaultSelectedItem = FindHeld(DefaultSelectedItem?.mId);
        DefaultSelectedStone = FindHeld(DefaultSelectedStone?.mId);
        DefaultSelectedEnchantScroll = FindHeld(DefaultSelectedEnchantScroll?.mId);
        var target = DefaultSelectedItem;
        ShowInSlot(ReforgeItemCard, target);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(target));
        SetVisible("lbl_notifyNotSelect", target is null);
        ShowMaterial(ReforgeStoneCard, DefaultSelectedStone, "refineStone", "UI_Refine_RefinementStone");
        ShowMaterial(EnchantScrollCard, DefaultSelectedEnchantScroll, "enchantScroll", "UI_Refine_EnchantSmelting_Item1");
        SetLabelFromLocalize("lbl_enchant_warning", IsBlessed ? "UI_Refine_EnchantSmelting_Text_02" : "UI_Refine_EnchantSmelting_Text");
        RefreshSelectedItemDetailInfo(target);
        RefreshStatInfo(target);
        // Updates only the button of the current tab, with the same check that OnClick uses.
        ShowReady(IsEnchanting ? "btn_enchant" : "btn_refine", ReasonNotToStart() is null);
        RefreshItemSlots(); // redraws the candidates that the player still has
        RefreshSelectedItemSimpleInfo();
    }

    void ShowMaterial(CardItem slot, Item? material, string labels, string emptyKey)
    {
        slot.SetNotShowNumber(true);
        ShowInSlot(slot, material);
        SetLabel($"lbl_{labels}Name", material is null ? Localization.Get(emptyKey) : ItemUtil.GetItemName(material));
        // Without a material the count is an empty text, not 0.
        SetLabel($"lbl_{labels}Count", $"{material?.count}");
    }

    void RefreshSelectedItemDetailInfo(Item? target)
    {
        SetVisible("obj_steps", target is not null);
        SetLabel("lbl_refineEnchant_before", target is null ? "" : Localization.Format("UIreforgereEnchantPresent", target.reforgeEnchant));
        // An item at step 3 shows 3 before and 4 after.
        SetLabel("lbl_refineEnchant_after", target is null ? "" : Localization.Format("UIreforgereEnchantNext", target.reforgeEnchant + 1));
    }

    void RefreshStatInfo(Item? target)
    {
        // Ids of the options in all slots, 0 for an empty slot.
        var options = target?.GetReforgeList() ?? [];
        var step = target?.reforgeEnchant ?? 0;
        // Gets the number of options that the stone gives, which is the stone's rank.
        var rolled = DefaultSelectedStone?.itemData?.itemRank ?? 0;
        // Leaves room for the present options and the new ones. An item with 2 options and a stone
        // of rank 3 gives three rows, all "???" afterwards. An item with 4 options and a stone of
        // rank 2 gives four rows, of which the last two are blank afterwards. Without an item the
        // count is 0, so the empty list is never indexed.
        var count = target is null ? 0 : Math.Max(target.GetReforgeRank(), rolled);
        uiStat.ShowOptions(count, i => UpgradeTexts.Option(options[i], step), OptionAfter);

        string OptionAfter(int i)
        {
            // Enchanting keeps the options and raises their step by one, so the result can be
            // shown. A reforge is random, so only the number of new options is known.
            if (IsEnchanting)
                return UpgradeTexts.Option(options[i], step + 1);
            return i < rolled ? "???" : "";
        }
    }
}
