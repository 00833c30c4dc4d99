using Engine;
using VYRShareLib;

namespace VYRClient;

// Checks whether items can be selected, and whether an attempt can start. The reasons are texts for the player, or null.
public partial class WindowReforge
{
    static string? ReasonNotToUpgrade(Item target, bool isEnchant)
    {
        string reason;
        var isAllowed = isEnchant ? Bags.IsCanReforgeEnchant(target.mId, out reason) : Bags.IsCanReforge(target.mId, out reason);
        return isAllowed ? null : reason;
    }

    static bool RanksDiffer(Item? target, Item? scroll)
    {
        if (target is null || scroll?.itemData is not { } row || row.IsBlessedEnchantScroll())
            return false;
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

    bool IsCanUseItem(Item target, out string errMsg) =>
        InventoryManager.Passes(IsEnchanting && RanksDiffer(target, DefaultSelectedEnchantScroll) ? "UI_Refine_EnchantSmelting_Condition1" : null, out errMsg);

    bool IsCanUseStone(Item stone, out string errMsg)
    {
        errMsg = IsEnchanting ? Localization.Get("UI_Refine_EnchantSmelting_Condition")!
            : stone.GetItemData() is not { itemType: eItemType.reforgeStone } row ? Localization.Get("UI_Refine_NoRefinementStone")!
            : row.itemRank > MostOptions ? Localization.Format("UI_Refine_OptionMaxNumInfo", MostOptions)
            : "";
        return errMsg.Length == 0;
    }

    bool IsCanUseScroll(Item scroll, out string errMsg) => InventoryManager.Passes(ReasonNotToUseScroll(scroll), out errMsg);

    string? ReasonNotToUseScroll(Item scroll) => !IsEnchanting ? "UI_Refine_NoRefinementStone2"
        : scroll.GetItemData()?.itemType != eItemType.reforgeEnchant ? "UI_Refine_EnchantSmelting_NoScroll"
        : DefaultSelectedItem is not { } target ? null
        : target.reforgeId1 == 0 ? "UI_Refine_EnchantSmelting_Text1"
        : target.reforgeEnchant == DataManager.Instance.GetConfigConstatant().maxReforgeEnchatStep ? "UI_Refine_EnchantSmelting_EnchantMax"
        : RanksDiffer(target, scroll) ? "UI_Refine_EnchantSmelting_Text2"
        : null;

    string? ReasonNotToStart() => DefaultSelectedItem is null ? Localization.Get("UIRefinementSelectItem1")
        : IsEnchanting && DefaultSelectedEnchantScroll is not { count: > 0 } ? Localization.Get("UIRefinementSelectEnchantSmeltingItem")
        : !IsEnchanting && DefaultSelectedStone is not { count: > 0 } ? Localization.Get("UIRefinementSelectRefinementStone1")
        : ReasonNotToUpgrade(DefaultSelectedItem, IsEnchanting);
}
