using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Applies replies to deleting, moving, selling, combining and locking items. Skips stacks that no bag has.</summary>
public partial class InventoryManager
{
    public void ProcessPacket_Delete(List<ItemmIdCountPair>? items)
    {
        foreach (var gone in items ?? [])
        {
            var coolTimeEnd = mapBackPack.GetValueOrDefault(gone.mId)?.coolTimeEnd ?? 0;
            RemoveItem(gone.mId, gone.count, eInventoryType.__MAX__, true);
            QuickSlotUpdate(gone.mId, coolTimeEnd);
        }
        RefreshBagViews();
        UIManager.Refresh<WidgetQuestList>();
        UIManager.Refresh<WindowAuction>();
    }

    /// <summary>Announces expired items. Must run before they are removed.</summary>
    public void ProcessPacket_ExpiredMessage(List<ItemmIdCountPair>? items)
    {
        foreach (var gone in items ?? [])
        {
            if (!GetItem(gone.mId, out var item) || item.count == 0)
                continue;
            var name = ItemUtil.InGradeColor(item.itemData!, ItemUtil.WithoutTags(Localization.Get(item.itemData!.itemName)));
            Announce(Localization.Format("UIMsgRemoveItem", name), Toast.Seconds);
        }
    }

    public void ProcessPacket_MoveSlot(SC_ItemMoveSlot recv)
    {
        foreach (var item in recv.newItems.Where(item => WentWell(item.result)))
        {
            AddItem(item, false, recv.slotType);
            if (recv.slotType == eInventoryType.Backpack)
                CollectionManager.CountItem(item);
        }
        foreach (var update in recv.updateItems.Where(update => WentWell(update.result)))
        {
            if (!GetItem(update.item_mId, out var item, update.slotType))
            {
                if (update.count != 0)
                    AddItem(update.GetItem(), false, update.slotType);
            }
            else if (update.count == 0)
            {
                RemoveItem(item.mId, item.count, update.slotType, true);
            }
            else
            {
                item.count = update.count;
            }
        }
        if (recv.slotType is eInventoryType.Warehouse or eInventoryType.Backpack && recv.items.Exists(item => item.result != eCommonResult.Success))
            Toast.Say(recv.slotType == eInventoryType.Warehouse ? "UIWarehouseSpaceLack1" : "UIInventoryLack1");
        UIManager.Refresh<WindowStorage>();
        UIManager.Refresh<WidgetHudQuickSlot>();

        static bool WentWell(eCommonResult result) => PacketHandler.Succeeded(nameof(SC_ItemMoveSlot), result);
    }

    public void ProcessPacket_Sell(SC_ItemSell recv)
    {
        foreach (var sold in recv.itemList.Where(item => item.result == eCommonResult.Success))
            RemoveItem(sold.item_mId, sold.count, eInventoryType.Backpack, true);
        if (recv.itemList.Exists(item => item.result == eCommonResult.Success))
            EffectManager.PlayEffect(UIName.sound_coins);
        if (recv.itemList.Find(item => item.result != eCommonResult.Success) is { } kept)
            PacketHandler.Succeeded(nameof(SC_ItemSell), kept.result);
        PopupInventory.RefreshInventorys(true);
    }

    public void ProcessPacket_Combine(SC_ItemCombine recv)
    {
        foreach (var merged in recv.resultCombineItem.Values)
        {
            if (GetItem(merged.item_mId, out var item))
                item.count = merged.count;
        }
        ProcessPacket_Delete(recv.deleteItem.ConvertAll(gone => new ItemmIdCountPair(gone.item_mId, gone.count)));
    }

    public void ProcessPacket_Lock(Item lockItem)
    {
        if (GetItem(lockItem.mId, out var item, eInventoryType.__MAX__))
            item.itemLock = lockItem.itemLock;
        UIManager.Refresh<PopupDetailInfoItem>();
        PopupInventory.RefreshInventorys(false);
    }

    public void ProcessPacket_SyncItemRemainTime(SC_SyncRemainTime? recv)
    {
        foreach (var (mid, remainTime) in recv?.itemDurationList ?? [])
            ResetItemRemainTime(mid, remainTime);
    }

    public void ResetItemRemainTime(int mid, float remainTime)
    {
        if (!FindItem(mid, out var item, out _))
            return;
        item.durationTime = remainTime;
        item.SetDurationTime();
    }

    /// <summary>Updates all windows that show the bags.</summary>
    static void RefreshBagViews()
    {
        PopupInventory.RefreshInventorys(true);
        UIManager.Refresh<WidgetHudQuickSlot>();
    }

    static void Announce(string? text, float seconds)
    {
        PopupHudMessageBox.Show(text, seconds, 0);
        ChatManager.Instance.SystemNotifyOnBoth(text ?? "", eChatType.System);
    }
}
