/*
 * Brings the player's local bags in line with replies from the server. The handlers look up stacks
 * by mId, change them in place or through AddItem and RemoveItem, and then refresh the views that
 * show them. Entries in a move or sell reply carry their own results, so one reply can succeed in
 * part. A combine first updates the surviving stacks and then hands the used-up ones to
 * ProcessPacket_Delete, which also does the refresh.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Applies the server's replies when items are deleted, moved, sold, combined or locked.
public partial class InventoryManager
{
    public void ProcessPacket_Delete(List<ItemmIdCountPair>? items)
    {
        // A null list counts as empty, so the views below are still refreshed.
        foreach (var gone in items ?? [])
        {
            // Reads the cooldown before the stack is removed, because the quick slot applies it to the next stack.
            var coolTimeEnd = mapBackPack.GetValueOrDefault(gone.mId)?.coolTimeEnd ?? 0;
            RemoveItem(gone.mId, gone.count, AnyBag, isUpdateInventory: true);
            QuickSlotUpdate(gone.mId, coolTimeEnd);
        }
        RefreshBagViews();
        UIManager.Refresh<WidgetQuestList>();
        UIManager.Refresh<WindowAuction>();
    }

    /// <summary>Shows the player which backpack items have expired. Must run before they are removed.</summary>
    public void ProcessPacket_ExpiredMessage(List<ItemmIdCountPair>? items)
    {
        foreach (var gone in items ?? [])
        {
            // Skips a stack that is already gone or empty, as there is nothing left to announce.
            if (!GetItem(gone.mId, out var item) || item.count == 0)
                continue;
            // Strips the tags from the name first, so that they do not mix with the grade colour
            // put around it.
            var name = ItemUtil.InGradeColor(item.itemData!, ItemUtil.WithoutTags(Localization.Get(item.itemData!.itemName)));
            Announce(Localization.Format("UIMsgRemoveItem", name), Toast.Seconds);
        }
    }

    public void ProcessPacket_MoveSlot(SC_ItemMoveSlot recv)
    {
        foreach (var item in recv.newItems.Where(item => SucceedsOrShowsError(item.result)))
        {
            // These entries are whole items for the bag in recv.slotType, whereas each entry of
            // updateItems below names its own bag.
            AddItem(item, isNew: false, recv.slotType);
            if (recv.slotType == eInventoryType.Backpack)
                CollectionManager.CountItem(item);
        }
        foreach (var update in recv.updateItems.Where(update => SucceedsOrShowsError(update.result)))
        {
            // The count in an update is the new total, not a difference. With a local stack of 50,
            // an update of 30 leaves 30, and 0 removes the stack. An unknown stack is added if its
            // count is not 0, and otherwise ignored.
            if (!GetItem(update.item_mId, out var item, update.slotType))
            {
                if (update.count != 0)
                    AddItem(update.GetItem(), isNew: false, update.slotType);
            }
            else if (update.count == 0)
            {
                RemoveItem(item.mId, item.count, update.slotType, isUpdateInventory: true);
            }
            else
            {
                item.count = update.count;
            }
        }
        // Checks all requested stacks, because each stack in recv.items has its own result.
        var wasItemRejected = recv.items.Exists(item => item.result != eCommonResult.Success);
        // Shows one message however many stacks were rejected, and none for other bag types.
        if (wasItemRejected && recv.slotType is (eInventoryType.Warehouse or eInventoryType.Backpack))
            Toast.Say(recv.slotType == eInventoryType.Warehouse ? "UIWarehouseSpaceLack1" : "UIInventoryLack1");
        UIManager.Refresh<WindowStorage>();
        UIManager.Refresh<WidgetHudQuickSlot>();

        static bool SucceedsOrShowsError(eCommonResult result) => PacketHandler.Succeeded(nameof(SC_ItemMoveSlot), result);
    }

    public void ProcessPacket_Sell(SC_ItemSell recv)
    {
        // Removes just the stacks that the server accepted; rejected ones stay in the backpack.
        foreach (var sold in recv.itemList.Where(item => item.result == eCommonResult.Success))
            RemoveItem(sold.item_mId, sold.count, eInventoryType.Backpack, isUpdateInventory: true);
        if (recv.itemList.Exists(item => item.result == eCommonResult.Success))
            EffectManager.PlayEffect(UIName.sound_coins);
        // Reports the first rejected stack only, so a sale with several failures shows one
        // message.
        if (recv.itemList.Find(item => item.result != eCommonResult.Success) is { } kept)
            PacketMsgHandler.ShowMsg(nameof(SC_ItemSell), kept.result);
        PopupInventory.RefreshInventorys(rereadBags: true);
    }

    public void ProcessPacket_Combine(SC_ItemCombine recv)
    {
        foreach (var merged in recv.resultCombineItem.Values)
        {
            // Assigns the merged total instead of adding to it: if stacks of 30 and 20 merge, the
            // survivor is set to 50 and the other arrives in deleteItem.
            if (GetItem(merged.item_mId, out var item))
                item.count = merged.count;
        }
        // Runs even if nothing is to be deleted, because its refresh also makes the new counts
        // visible.
        ProcessPacket_Delete(recv.deleteItem.ConvertAll(gone => new ItemmIdCountPair(gone.item_mId, gone.count)));
    }

    public void ProcessPacket_Lock(Item lockItem)
    {
        // Copies only the lock flag; the other fields of lockItem are ignored.
        if (GetItem(lockItem.mId, out var item, BackpackOrEquipment))
            item.itemLock = lockItem.itemLock;
        UIManager.Refresh<PopupDetailInfoItem>();
        PopupInventory.RefreshInventorys(rereadBags: false);
    }

    public void ProcessPacket_SyncItemRemainTime(SC_SyncRemainTime? recv)
    {
        // A missing reply or list does nothing, and ResetItemRemainTime skips stacks that it
        // cannot find.
        foreach (var (mid, remainTime) in recv?.itemDurationList ?? [])
            ResetItemRemainTime(mid, remainTime);
    }

    /// <summary>Sets the remaining lifetime of a stack, in seconds.</summary>
    public void ResetItemRemainTime(int mid, float remainTime)
    {
        if (!FindItem(mid, out var item, out _))
            return;
        // Must be set before the call below, which works from this value.
        item.durationTime = remainTime;
        item.SetDurationTime(); // converts the seconds into an end time
    }

    /// <summary>Updates the inventory popups and the quick slots.</summary>
    static void RefreshBagViews()
    {
        PopupInventory.RefreshInventorys(rereadBags: true);
        UIManager.Refresh<WidgetHudQuickSlot>();
    }

    /// <summary>Shows a text as a notice and in the chat.</summary>
    static void Announce(string? text, float seconds)
    {
        PopupHudMessageBox.Show(text, seconds, delayTime: 0);
        ChatManager.Instance.SystemNotifyOnBoth(text ?? "", eChatType.System);
    }
}
