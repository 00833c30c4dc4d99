using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Checks what can be done with an item. If a check fails, errMsg is the reason for the player.</summary>
public partial class InventoryManager
{
    public bool IsCanEquip(Item? item) => item is not null && IsCanEquip(item.itemId);
    public bool IsCanEquip(int itemId) => DataManager.Instance.GetItemData(itemId) is { } row && row.IsEquip() && row.SuitsClass(OwnEquipClass);

    public bool IsCanEnchant(int itemId, int item_mId, out string errMsg, bool bCheckLock = true) => Passes(
        !GetItem(item_mId, out var item, eInventoryType.__MAX__) ? "UIEnchant_NoEnchantItem"
        : DataManager.Instance.GetItemData(itemId) is not { isEnchantable: true } row ? "UIEnchantNoEnchantable1"
        : row.enchantNum >= ItemUtil.MaxItemEnchantStep(row) ? "UIEnchantMsgNoMoreEnchant"
        : bCheckLock && item.IsLock() ? "UIEnchantMsgNoEnchantLockItem"
        : null, out errMsg);

    public bool IsCanReforge(int item_mId, out string errMsg, bool bCheckLock = true) =>
        Passes(ReforgeRefusal(item_mId, out var item) ?? ReforgeLockRefusal(item!, bCheckLock), out errMsg);

    public bool IsCanReforgeEnchant(int item_mId, out string errMsg, bool bCheckLock = true) => Passes(
        ReforgeRefusal(item_mId, out var item) is { } refusal ? refusal
        : item!.reforgeEnchant >= Constants.maxReforgeEnchatStep ? "UIRefinementMsgNoMoreRefinement"
        : item.reforgeId1 == 0 ? "UIRefinementMsgRefinementEnchantCondition"
        : ReforgeLockRefusal(item, bCheckLock), out errMsg);

    public bool IsCanSell(int item_mId, out string errMsg) => Passes(SellRefusal(item_mId), out errMsg);
    public bool IsCanTrade(int item_mId, out string errMsg) => Passes(TradeRefusal(item_mId), out errMsg);

    string? SellRefusal(int item_mId) =>
        !GetItem(item_mId, out var item) ? "UIInventoryMsgNotFindItem"
        : item.itemData!.notSell == 1 ? "UIItemNoSellItem"
        : IsEquipedItem(item_mId) ? "UIItemNoSellMountingItem"
        : QuickSlotManager.instance.IsInQuickSlot(item_mId) ? "UIItemNoSellQuickSlotMountingItem"
        : item.IsLock() ? "UIItemNoSellLockItem"
        : item.count == 0 ? "UIItemNoSellNotEnoughValue"
        : null;

    string? TradeRefusal(int item_mId) =>
        !GetItem(item_mId, out var item) ? "UIInventoryMsgNotFindItem"
        : !item.IsEnableTrade() ? "UIItemNoTradeItem"
        : IsEquipedItem(item_mId) ? "UIItemNoTradeMountingItem"
        : item.IsLock() ? "UIItemNoTradeLockItem"
        : item.count == 0 ? "UIItemNoTradeNotEnoughValue"
        : null;

    string? ReforgeRefusal(int item_mId, out Item? item) =>
        !GetItem(item_mId, out item, eInventoryType.__MAX__) ? "UIRefinementNoRefinementItem"
        : item.itemData is not { isReforge: true, reforgeGroupId: not 0 } ? "UIRefinementNoRefinementable"
        : null;

    static string? ReforgeLockRefusal(Item item, bool bCheckLock) => bCheckLock && item.IsLock() ? "UIRefinementMsgNoRefinementLockItem" : null;

    /// <param name="refusal">text key of the reason; null if the check passes</param>
    internal static bool Passes(string? refusal, out string errMsg)
    {
        errMsg = Localization.Get(refusal) ?? "";
        return refusal is null;
    }
}
