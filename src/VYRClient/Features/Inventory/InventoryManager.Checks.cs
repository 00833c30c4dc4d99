/*
 * Decides whether an item may be equipped, enchanted, reforged, sold or traded, and gives the
 * reason if not. The IsCan methods with an errMsg hand the text key from a Refusal method to
 * Passes, which turns it into a message and a bool. A Refusal method stops at the first condition
 * that fails, so the order of its tests decides which message the player sees.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Checks which actions an item allows. errMsg is a text for the player.
public partial class InventoryManager
{
    public bool IsCanEquip([NotNullWhen(true)] Item? item) => item is not null && IsCanEquip(item.itemId);
    /// <summary>
    /// An id without a table row gives false. The character's level is not tested here; EquipItem
    /// does that through HasLevelFor.
    /// </summary>
    public bool IsCanEquip(int itemId) => DataManager.Instance.GetItemData(itemId) is { } row && row.IsEquip() && row.SuitsClass(OwnEquipClass);

    public bool IsCanEnchant(int itemId, int item_mId, out string errMsg, bool bCheckLock = true) => Passes(EnchantRefusal(itemId, item_mId, bCheckLock), out errMsg);
    public bool IsCanReforge(int item_mId, out string errMsg, bool bCheckLock = true) => Passes(ReforgeRefusal(item_mId, bCheckLock), out errMsg);
    public bool IsCanReforgeEnchant(int item_mId, out string errMsg, bool bCheckLock = true) => Passes(ReforgeEnchantRefusal(item_mId, bCheckLock), out errMsg);
    public bool IsCanSell(int item_mId, out string errMsg) => Passes(SellRefusal(item_mId), out errMsg);
    public bool IsCanTrade(int item_mId, out string errMsg) => Passes(TradeRefusal(item_mId), out errMsg);

    /// <summary>Whether a check has passed. If not, sets <paramref name="errMsg"/> to the reason.</summary>
    /// <param name="refusal">text key of the reason; "" if the check fails without a message; null if the check passes</param>
    internal static bool Passes(string? refusal, out string errMsg)
    {
        errMsg = Localization.Get(refusal) ?? "";
        // Tests the key and not the text, so a refusal of "" still returns false.
        return refusal is null;
    }

    // The Refusal methods return the text key of the reason why an action is not allowed; null if allowed.

    string? EnchantRefusal(int itemId, int item_mId, bool bCheckLock)
    {
        if (!GetItem(item_mId, out var item, BackpackOrEquipment))
            return "UIEnchant_NoEnchantItem";
        if (DataManager.Instance.GetItemData(itemId) is not { isEnchantable: true } row)
            return "UIEnchantNoEnchantable1";
        // Reads the current step from the table row, not from the stack, so itemId must belong to
        // the stack that item_mId names.
        if (row.enchantNum >= ItemUtil.MaxItemEnchantStep(row))
            return "UIEnchantMsgNoMoreEnchant";
        // Without bCheckLock, a locked item passes if it got this far.
        return bCheckLock && item.IsLock() ? "UIEnchantMsgNoEnchantLockItem" : null;
    }

    string? ReforgeRefusal(int item_mId, bool bCheckLock)
    {
        if (!GetItem(item_mId, out var item, BackpackOrEquipment))
            return "UIRefinementNoRefinementItem";
        if (!HasReforgeOptions(item))
            return "UIRefinementNoRefinementable";
        return bCheckLock && item.IsLock() ? "UIRefinementMsgNoRefinementLockItem" : null;
    }

    string? ReforgeEnchantRefusal(int item_mId, bool bCheckLock)
    {
        if (!GetItem(item_mId, out var item, BackpackOrEquipment))
            return "UIRefinementNoRefinementItem";
        if (!HasReforgeOptions(item))
            return "UIRefinementNoRefinementable";
        if (item.reforgeEnchant >= Constants.maxReforgeEnchatStep)
            return "UIRefinementMsgNoMoreRefinement";
        // ReforgeRefusal has no such test, so a stack whose reforgeId1 is 0 can pass that check
        // and still be refused here.
        if (item.reforgeId1 == 0)
            return "UIRefinementMsgRefinementEnchantCondition";
        return bCheckLock && item.IsLock() ? "UIRefinementMsgNoRefinementLockItem" : null;
    }

    string? SellRefusal(int item_mId)
    {
        // Searches only the backpack, GetItem's default, whereas the enchant and reforge checks
        // also accept equipped items.
        if (!GetItem(item_mId, out var item))
            return "UIInventoryMsgNotFindItem";
        if (item.itemData!.notSell == 1)
            return "UIItemNoSellItem";
        if (IsEquipedItem(item_mId))
            return "UIItemNoSellMountingItem";
        if (QuickSlotManager.instance.IsInQuickSlot(item_mId))
            return "UIItemNoSellQuickSlotMountingItem";
        if (item.IsLock())
            return "UIItemNoSellLockItem";
        return item.count == 0 ? "UIItemNoSellNotEnoughValue" : null;
    }

    string? TradeRefusal(int item_mId)
    {
        if (!GetItem(item_mId, out var item))
            return "UIInventoryMsgNotFindItem";
        if (!item.IsEnableTrade())
            return "UIItemNoTradeItem";
        if (IsEquipedItem(item_mId))
            return "UIItemNoTradeMountingItem";
        if (item.IsLock())
            return "UIItemNoTradeLockItem";
        // Tested last, so a locked stack with a count of 0 gives the lock message.
        return item.count == 0 ? "UIItemNoTradeNotEnoughValue" : null;
    }

    /// <summary>
    /// Without a table row the comparison is null == true, which is false, so the item counts as
    /// not reforgeable.
    /// </summary>
    static bool HasReforgeOptions(Item item) => item.itemData?.IsReforgeable() == true;
}
