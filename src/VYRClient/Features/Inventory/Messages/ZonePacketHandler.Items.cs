/*
 * Receives the server's item packets, lets InventoryManager apply them, and then refreshes the
 * windows that show the changed data. Many handlers stop at an error reported by Succeeded, but
 * some must act on failures too, to release a lock, notify a waiting caller or reset a window. The
 * callbacks waiting for lock and combine replies sit in static fields, and are taken out before
 * they are invoked. Keep the inventory update ahead of the refreshes and callbacks, since these
 * rely on the new state.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles replies and notifications about the character's items.
public partial class ZonePacketHandler
{
    /// <summary>Raised at the next reply to an item lock request. Each reply removes all handlers.</summary>
    public static event Action<eCommonResult, Item>? onItemLockEvent;

    /// <summary>Recalculates how many bullets a shot uses. Does nothing if <paramref name="item"/> is not a weapon.</summary>
    /// <param name="isEquip">not used</param>
    public static void RefreshRaceDmgBullet(Item? item, bool isEquip)
    {
        // The item only decides whether to recalculate. The value itself is derived from the main
        // weapon's id, whichever weapon was passed.
        if (item?.itemData?.IsWeapon() == true && ZonePlayer.OwnRules is { } own)
            own.SetRaceDmgBullet(own.weaponMainId);
    }

    [Packet(3001, typeof(SC_ItemEquip))]
    public void Process_SC_ITEM_EQUIP(IPacket packet)
    {
        if (!Succeeded(packet, out SC_ItemEquip recv))
            return;
        // Runs before the refreshes, so that the windows show the new equipment.
        Inventory.ProcessPacket_Equip(recv);
        PopupInventorySalvage.RefreshShown();
        UIManager.Refresh<PopupInventory>();
        UIManager.Refresh<WidgetHudQuickSlot>();
        UIManager.Refresh<PopupCharacterStatus>();
    }

    [Packet(3059, typeof(SC_ItemDelete))]
    public void Process_SC_ITEM_DELETE(IPacket packet)
    {
        var recv = (SC_ItemDelete)packet;
        // Handles the message before the deletion below, while the expired items are still in the
        // inventory.
        if (recv.result == eCommonResult.ExpiredTimeLimitItem)
            Inventory.ProcessPacket_ExpiredMessage(recv.updateItems);
        // Deletes the items for any result code, because the code is the reason for the deletion, not an error.
        Inventory.ProcessPacket_Delete(recv.updateItems);
    }

    /// <summary>
    /// Passes on the reply with any result code, so ProcessPacket_Sell receives errors as well.
    /// </summary>
    [Packet(3003, typeof(SC_ItemSell))]
    public void Process_SC_ITEM_SELL(IPacket packet) => Inventory.ProcessPacket_Sell((SC_ItemSell)packet);

    [Packet(3007, typeof(SC_ItemUse))]
    public void Process_SC_ITEM_USE(IPacket packet)
    {
        // Runs before the result check. Otherwise, a refused use would leave the lock active until
        // its 3 seconds have passed.
        PopupItemDevide.ReleaseWindowOpenLock();
        if (Succeeded(packet, out SC_ItemUse recv))
            Inventory.ProcessPacket_Use(recv);
    }

    [Packet(3005, typeof(SC_ItemMoveSlot))]
    public void Process_SC_ITEM_MOVE_SLOT(IPacket packet)
    {
        if (Succeeded(packet, out SC_ItemMoveSlot recv))
            Inventory.ProcessPacket_MoveSlot(recv);
    }

    [Packet(3023, typeof(SC_ItemWareHouse_List))]
    public void Process_SC_ITEM_WAREHOUSE_LIST(IPacket packet)
    {
        if (!Succeeded(packet, out SC_ItemWareHouse_List recv))
            return;
        // Replaces the contents first, so that the storage window redraws from the new list.
        Inventory.ResetWareHouse(recv.items);
        UIManager.Refresh<WindowStorage>();
    }

    [Packet(3452, typeof(SC_SyncRemainTime))]
    public void Process_SC_SYNC_REMAINTIME(IPacket packet) => Inventory.ProcessPacket_SyncItemRemainTime((SC_SyncRemainTime)packet);

    [Packet(3062, typeof(SC_ItemLock))]
    public void Process_SC_ITEM_LOCK(IPacket packet)
    {
        // An error leaves the inventory unchanged, but the handlers below are still told the
        // result.
        if (Succeeded(packet, out SC_ItemLock recv))
            Inventory.ProcessPacket_Lock(recv.lockItem);
        // Clears the event before invoking the handlers. A handler that subscribes again during
        // the call is thus kept for the next reply.
        var waiting = onItemLockEvent;
        onItemLockEvent = null;
        waiting?.Invoke(recv.result, recv.lockItem);
    }

    [Packet(3009, typeof(SC_ItemCombine))]
    public void Process_SC_ITEM_COMBINE(IPacket packet)
    {
        var recv = (SC_ItemCombine)packet;
        // Taken out before the result check, so that a failed combine drops its callback and a
        // later success can't invoke it.
        var waiting = _onItemCombineSuccess;
        _onItemCombineSuccess = null;
        if (!Succeeded(recv))
            return;
        Inventory.ProcessPacket_Combine(recv);
        // Runs after the merge, so the callback finds the combined stacks.
        waiting?.Invoke();
    }

    [Packet(3025, typeof(SC_ItemSalvage))]
    public void Process_SC_ITEM_SALVAGE(IPacket packet)
    {
        if (Succeeded(packet, out SC_ItemSalvage recv))
            Inventory.ProcessPacket_Salvage(recv);
        // The steps from here on also run after an error, so an open salvage window always loses
        // its old selection.
        var popup = UIManager.Shown<PopupInventorySalvage>();
        if (popup == null)
            return;
        popup.SetDefaultCheckBoxState();
        Inventory.ClearSalvageItem();
        // Redraws last, after the check boxes and the selection are reset.
        popup.RefreshSalvageUI();
    }

    [Packet(3019, typeof(SC_BackpackExtend))]
    public void Process_SC_BACKPACK_EXTEND(IPacket packet)
    {
        if (Succeeded(packet, out SC_BackpackExtend recv))
            Inventory.Process_Backpack_Extend(recv);
    }

    /// <summary>Stores the name of the player's killer, and any lost items.</summary>
    [Packet(3054, typeof(SC_ItemDrop))]
    public void Process_SC_ITEM_DROP(IPacket packet)
    {
        var recv = (SC_ItemDrop)packet;
        // Separates three cases: death with lost items, any other code except a plain death, which
        // is shown as a message, and a plain death, which only stores the killer's name.
        if (recv.result == eCommonResult.CharacterDiedAndItemDrop)
        {
            Inventory.ProcessPacket_ItemDrop(recv);
            SendItemRestoreList();
        }
        else if (recv.result != eCommonResult.CharacterDie)
        {
            PacketMsgHandler.ShowMsg(recv);
        }
        else if (!string.IsNullOrEmpty(recv.attackerName))
        {
            // The name in the packet takes precedence over the id. If the name is empty and
            // attackerCharId is 12, the name is set by id 12; with neither, nothing is stored.
            Inventory.SetKillerName(recv.attackerName);
        }
        else if (recv.attackerCharId > 0)
        {
            Inventory.SetKillerNameByID(recv.attackerCharId);
        }
    }

    [Packet(3027, typeof(SC_ItemRestore))]
    public void Process_SC_ITEM_RESTORE(IPacket packet)
    {
        if (Succeeded(packet, out SC_ItemRestore recv))
            Inventory.ProcessPacket_Restore(recv);
    }

    /// <summary>
    /// Passes on the list with any result code.
    /// </summary>
    [Packet(3029, typeof(SC_ItemRestore_List))]
    public void Process_SC_ITEM_RESTORE_LIST(IPacket packet) => Inventory.ProcessPacket_RestoreList((SC_ItemRestore_List)packet);

    /// <summary>Removes a lost item that can no longer be bought back.</summary>
    [Packet(3064, typeof(SC_ItemExpire))]
    public void Process_SC_ITEM_EXPIRE(IPacket packet)
    {
        // Only items in the PKDropBag are handled. An expired item of another slot type changes
        // nothing here.
        if (!Succeeded(packet, out SC_ItemExpire recv) || recv.targetItem.slotType != eInventoryType.PKDropBag)
            return;
        // Removes the item before the refreshes, so that the restore window no longer lists it.
        Inventory.RemoveItem(recv.targetItem.item_mId, recv.targetItem.count, eInventoryType.PKDropBag, isUpdateInventory: true);
        UIManager.Refresh<PopupRestore>();
        PopupInventory.RefreshInventorys(rereadBags: false);
        Toast.Say("UIItemRestoreFailToTimeOff1");
    }

    /// <summary>Shows a chat line about an item, or a notice about a closed dungeon.</summary>
    [Packet(2503, typeof(SC_ContentsMessage))]
    public void Process_SC_CONTENTS_MESSAGE(IPacket packet)
    {
        var recv = (SC_ContentsMessage)packet;
        // Checked first, because this notice doesn't use the item text parsed below.
        if (recv.resultCode == eCommonResult.DisposePartyDungeonByTimeout)
        {
            PopupHudMessageBox.ShowByCreate(Localization.Get("UIInstantParty_NoBehavior"), Toast.Seconds, delayTime: 0);
            return;
        }
        // Expects at least three fields, as in "SomeKey|Hero|1200": text key, name and item id.
        // Further fields are ignored; a null or shorter text shows nothing.
        if (recv.msgByItem?.Split('|') is not [var key, var who, var id, ..])
            return;
        // Also drops the message if the id is not a number or has no row in the item table.
        if (!int.TryParse(id, out var itemId) || DataManager.Instance.loaderItem.FindItemData(itemId) is not { } row)
            return;
        // Equipment at level 7 gets the prefix "+7 ". Level 0 and other items get none.
        var enchant = row.IsEquip() && row.enchantNum > 0 ? $"+{row.enchantNum} " : "";
        var name = enchant + Localization.Get(row.itemName);
        // Writes 0 as the first field of the item link, because this field is never read.
        var link = ItemUtil.InGradeColor(row, $"[u][url=Item:0,{itemId}]{ItemUtil.WithoutTags(name)}[/url][/u]");
        // Escapes the name, so that markup characters in it appear as text. The link must stay
        // unescaped to work as markup.
        ChatManager.Instance.SystemNotifyOnBoth(Localization.Format(key, Markup.Escape(who), link), eChatType.System);
    }
}
