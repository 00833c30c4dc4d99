using Engine;
using VYRShareLib;

namespace VYRClient;

// Requests to use an item, and locks its stack so that the request is not repeated.
public partial class InventoryManager
{
    const float UseLockSeconds = 2;

    /// <summary>The time at which each stack was locked, in seconds of <see cref="Clock.RealTime"/>.</summary>
    readonly Dictionary<int, float> LockInfos = [];

    /// <summary>Requests to use an item, unless a cooldown or an earlier request blocks it.</summary>
    public void SendUseItem(Item? item, int target_zId, long count, bool is_auto_use)
    {
        if (item is null)
            return;
        // Packages with a use delay skip the cooldown check. The server checks their delay.
        var isReady = item.HasUseDelay() || ItemCoolDownCheck(item);
        if (!isReady || IsLockedItem_UseItem(item.mId))
            return;
        SetLock_UseItem(item.mId);
        ZonePacketHandler.SendItemUse(item.mId, target_zId, count, is_auto_use);
    }

    /// <summary>Starts a short cooldown. False if the item already has one.</summary>
    public bool ItemCoolDownCheck(Item item)
    {
        if (!item.IsCoolTimeEndForUI())
            return false;
        item.SetClientDelayCoolTime();
        return true;
    }

    public bool IsLockedItem_UseItem(int mid)
    {
        RemoveOverTimeLockInfos();
        return LockInfos.ContainsKey(mid);
    }

    public void SetLock_UseItem(int mid) => LockInfos[mid] = (float)Clock.RealTime;
    public void ReleaseLock_UseItem(int mid) => LockInfos.Remove(mid);

    /// <summary>Unlocks the stacks that were locked more than <see cref="UseLockSeconds"/> ago.</summary>
    public void RemoveOverTimeLockInfos()
    {
        // Removes entries within the loop, which a dictionary allows.
        foreach (var (mid, since) in LockInfos)
        {
            if (Clock.RealTime - since > UseLockSeconds)
                LockInfos.Remove(mid);
        }
    }

    /// <summary>Applies the server's reply to an item use: notifies the player, and updates the stack's count and cooldown.</summary>
    public void ProcessPacket_Use(SC_ItemUse recv)
    {
        if (!GetItem(recv.useItem_mId, out var item))
            return; // the locks end after a few seconds
        ReleaseLock_UseItem(item.mId);
        EventManager.ItemEvent(eItemTrigger.Use, item.itemId, recv.useItemCount);
        ShowUse(item.itemData!);
        // Starts the delay before the next package can be opened.
        if (item.HasUseDelay())
            item.SetExpiredDate();
        // Starts the cooldown, which QuickSlotUpdate shows.
        UsedItem(item.mId, remainCount: item.count - recv.useItemCount);
        QuickSlotUpdate(item.mId, item.coolTimeEnd);
        PopupInventory.RefreshInventorys(rereadBags: false);
        UIManager.Refresh<WindowSkillManager>();
        if (item.itemData!.itemType == eItemType.petSummonBead)
            ChatManager.Instance.Announce(Localization.Format("UI_MsgGet", Localization.Get(DataManager.Instance.GetPetData(item.itemData.petId)?.name)));
        // Gives up the character's name, so that the lobby asks for a new name.
        if (item.itemData.IsNameTicket())
            AccountInfo.Instance.GetCurrentCharaceter()?.GiveUpName();
    }

    static void ShowUse(ItemData row)
    {
        if (row.useEffectId != 0 && ZonePlayer.OwnCharacter != null)
            EffectManager.PlayEffect(row.useEffectId, ZonePlayer.OwnCharacter.Object);
        ChatManager.Instance.OnItemUseMsg(Localization.Format("UIItemMsgUsed", Localization.Get(row.itemName)));
    }

    /// <summary>Updates a stack's quick slot. Replaces a used-up stack with another stack of the item, or clears the slot.</summary>
    public void QuickSlotUpdate(int item_mid, float coolTimeEnd)
    {
        if (QuickSlotManager.instance.GetQuickSlot_byItem_mId(item_mid) is { } slot && UIManager.Find<WidgetHudQuickSlot>() is { } bar)
            bar.UseQuickSlotItemFromServer(slot.slotIndex, mapBackPack.GetValueOrDefault(item_mid), coolTimeEnd);
    }
}
