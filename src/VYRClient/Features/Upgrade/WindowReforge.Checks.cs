using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Why something cannot be chosen or begun, in the player's words; none when it can.</summary>
public partial class WindowReforge
{
    static string? TargetRefusal(Item target, bool isEnchant) =>
        (isEnchant ? Bags.IsCanReforgeEnchant(target.mId, out var refusal) : Bags.IsCanReforge(target.mId, out refusal)) ? null : refusal;

    static bool RanksDiffer(Item? target, Item? scroll) =>
        target?.GetReforgeRank() is > 0 and var rank && scroll?.itemData is { } row && rank != row.itemRank && !row.IsBlessedEnchantScroll();

    static void DropUnfitTarget(bool isEnchant)
    {
        if (DefaultSelectedItem is { } target && TargetRefusal(target, isEnchant) is not null)
            DefaultSelectedItem = null;
    }

    protected override string? ChoiceRefusal(Item item) => item.itemData!.itemType switch
    {
        eItemType.reforgeStone => IsCanUseStone(item, out var refusal) ? null : refusal,
        eItemType.reforgeEnchant => IsCanUseScroll(item, out var refusal) ? null : refusal,
        _ => IsCanUseItem(item, out var refusal) ? TargetRefusal(item, IsEnchanting) : refusal,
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

    bool IsCanUseScroll(Item scroll, out string errMsg) => InventoryManager.Passes(ScrollRefusalKey(scroll), out errMsg);

    string? ScrollRefusalKey(Item scroll) => !IsEnchanting ? "UI_Refine_NoRefinementStone2"
        : scroll.GetItemData()?.itemType != eItemType.reforgeEnchant ? "UI_Refine_EnchantSmelting_NoScroll"
        : DefaultSelectedItem is not { } target ? null
        : target.reforgeId1 == 0 ? "UI_Refine_EnchantSmelting_Text1"
        : target.reforgeEnchant == DataManager.Instance.GetConfigConstatant().maxReforgeEnchatStep ? "UI_Refine_EnchantSmelting_EnchantMax"
        : RanksDiffer(target, scroll) ? "UI_Refine_EnchantSmelting_Text2"
        : null;

    string? Refusal() => DefaultSelectedItem is null ? Localization.Get("UIRefinementSelectItem1")
        : IsEnchanting && DefaultSelectedEnchantScroll is not { count: > 0 } ? Localization.Get("UIRefinementSelectEnchantSmeltingItem")
        : !IsEnchanting && DefaultSelectedStone is not { count: > 0 } ? Localization.Get("UIRefinementSelectRefinementStone1")
        : TargetRefusal(DefaultSelectedItem, IsEnchanting);
}
