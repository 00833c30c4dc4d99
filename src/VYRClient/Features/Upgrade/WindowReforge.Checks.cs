/*
 * Decides which items the reforge window accepts and whether a reforge or an enchant can start,
 * where a null reason means allowed. ReasonNotToSelect sends a listed item to the stone, scroll or
 * equipment check by its type, and these checks read the current tab and the other selections.
 * ReasonNotToStart judges the whole selection before a request, and ClearUnfitTarget drops a
 * selected item that can't be upgraded.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Checks which items can be selected, and whether a reforge can start.
public partial class WindowReforge
{
    static string? ReasonNotToUpgrade(Item target, bool isEnchant)
    {
        string reason;
        var isAllowed = isEnchant ? Bags.IsCanReforgeEnchant(target.mId, out reason) : Bags.IsCanReforge(target.mId, out reason);
        return isAllowed ? null : reason;
    }

    /// <summary>Whether the scroll's rank differs from the item's number of options. Blessed scrolls fit any number.</summary>
    static bool RanksDiffer(Item? target, Item? scroll)
    {
        if (target is null || scroll?.itemData is not { } row || row.IsBlessedEnchantScroll())
            return false;
        // Rank 0 never counts as different: an item of rank 2 differs from a scroll of rank 3, but
        // an item of rank 0 passes with either.
        var rank = target.GetReforgeRank();
        return rank > 0 && rank != row.itemRank;
    }

    static void ClearUnfitTarget(bool isEnchant)
    {
        if (DefaultSelectedItem is { } target && ReasonNotToUpgrade(target, isEnchant) is not null)
            DefaultSelectedItem = null;
    }

    protected override string? ReasonNotToSelect(Item item) => item.itemData!.itemType switch
    {
        eItemType.reforgeStone => IsCanUseStone(item, out var reason) ? null : reason,
        eItemType.reforgeEnchant => IsCanUseScroll(item, out var reason) ? null : reason,
        _ => IsCanUseItem(item, out var reason) ? ReasonNotToUpgrade(item, IsEnchanting) : reason,
    };

    bool IsCanUseItem(Item target, out string errMsg)
    {
        var isUnfit = IsEnchanting && RanksDiffer(target, DefaultSelectedEnchantScroll);
        return InventoryManager.Passes(isUnfit ? "UI_Refine_EnchantSmelting_Condition1" : null, out errMsg);
    }

    bool IsCanUseStone(Item stone, out string errMsg)
    {
        errMsg = "";
        // On the enchant tab a stone is refused before its type or rank is read. On the other tab,
        // rank 4 passes and rank 5 is refused.
        if (IsEnchanting)
            errMsg = Localization.Get("UI_Refine_EnchantSmelting_Condition")!;
        else if (stone.GetItemData() is not { itemType: eItemType.reforgeStone } row)
            errMsg = Localization.Get("UI_Refine_NoRefinementStone")!;
        else if (row.itemRank > MostOptions) // the rank of a stone is the number of options that it gives
            errMsg = Localization.Format("UI_Refine_OptionMaxNumInfo", MostOptions);
        return errMsg.Length == 0;
    }

    bool IsCanUseScroll(Item scroll, out string errMsg) => InventoryManager.Passes(ReasonNotToUseScroll(scroll), out errMsg);

    /// <summary>
    /// Returns a localization key for InventoryManager.Passes, whereas ReasonNotToStart returns
    /// finished text.
    /// </summary>
    string? ReasonNotToUseScroll(Item scroll)
    {
        if (!IsEnchanting)
            return "UI_Refine_NoRefinementStone2";
        if (scroll.GetItemData()?.itemType != eItemType.reforgeEnchant)
            return "UI_Refine_EnchantSmelting_NoScroll";
        // Without a selected item there is nothing to compare with, so the player can choose the
        // scroll first.
        if (DefaultSelectedItem is not { } target)
            return null;
        if (target.reforgeId1 == 0)
            return "UI_Refine_EnchantSmelting_Text1";
        if (target.reforgeEnchant == DataManager.Instance.GetConfigConstatant().maxReforgeEnchatStep)
            return "UI_Refine_EnchantSmelting_EnchantMax";
        return RanksDiffer(target, scroll) ? "UI_Refine_EnchantSmelting_Text2" : null;
    }

    string? ReasonNotToStart()
    {
        if (DefaultSelectedItem is null)
            return Localization.Get("UIRefinementSelectItem1");
        // The pattern fails for null as well as for a count of 0, so OnClick can rely on a
        // material once this method returns null.
        if (IsEnchanting && DefaultSelectedEnchantScroll is not { count: > 0 })
            return Localization.Get("UIRefinementSelectEnchantSmeltingItem");
        if (!IsEnchanting && DefaultSelectedStone is not { count: > 0 })
            return Localization.Get("UIRefinementSelectRefinementStone1");
        return ReasonNotToUpgrade(DefaultSelectedItem, IsEnchanting);
    }
}
