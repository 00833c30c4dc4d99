using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the replies to enchanting, reforging and crafting. An error unblocks the window that waits for the reply.
public partial class ZonePacketHandler
{
    /// <summary>Applies the result of an enchantment, and shows it in the open window.</summary>
    /// <param name="enchantedItemId">the new item id; 0 if the item was destroyed</param>
    /// <param name="isProtected">whether the item survived a failure unchanged. <paramref name="failedButProtected"/> has the same value.</param>
    public static void Item_Enchant(int enchantedItem_mId, int enchantedItemId, bool isSuccess, bool isCursed, bool isProtected, bool failedButProtected)
    {
        Inventory.GetItem(enchantedItem_mId, out var item, InventoryManager.BackpackOrEquipment);
        var before = item?.itemData;
        var name = ItemUtil.GetItemName(item).Trim();
        if (item is not null)
            Inventory.SetEnchantedRow(item, enchantedItemId); // removes the item if the id is 0
        if (UIManager.Shown<WindowEnchant>() is { } window)
        {
            window.SetEnchantResult(beforeItemId: before?.itemId ?? 0, enchantedItemId, enchantedItem_mId, isSuccess, isCursed, isProtected,
                isSafeMode: WindowEnchant.CheckSafeMode(before), failedButProtected);
            if (failedButProtected)
                ChatManager.Instance.SystemNotifyOnBoth(Localization.Format("UIEnchangDescFailIntact", name), eChatType.System);
        }
        PopupInventory.RefreshInventorys(rereadBags: false);
    }

    [Packet(3011, typeof(SC_ItemEnchant))]
    public void Process_SC_ITEM_ENCHANT(IPacket packet)
    {
        var recv = (SC_ItemEnchant)packet;
        var isSuccess = recv.result == eCommonResult.Success;
        var isProtected = recv.result == eCommonResult.EnchantFailButProtected;
        if (!WasAttempted(recv.result) && !isProtected)
        {
            if (UIManager.Find<WindowEnchant>() is { } window)
                window.SetNoResult();
            if (UIManager.Find<WindowShardEnchant>() is { } shardWindow)
                shardWindow.SetNoResult();
            PacketMsgHandler.ShowMsg(recv);
            return;
        }
        var isCursed = Inventory.IsCursedEnchantScroll(recv.scrollItem_mId);
        Inventory.UsedItem(recv.scrollItem_mId, recv.scrollItem_Count);
        Item_Enchant(recv.enchantedItem_mId, recv.enchantedItemId, isSuccess, isCursed, isProtected, failedButProtected: isProtected);
        if (!isProtected)
        {
            // A destroyed item has no table row, so its level is -1.
            var level = DataManager.Instance.GetItemData(recv.enchantedItemId)?.enchantNum ?? -1;
            EventManager.ItemEvent(isSuccess ? eItemTrigger.EnchantSuccess : eItemTrigger.EnchantFail, recv.enchantedItemId, level);
        }
    }

    [Packet(3451, typeof(SC_Item_Reforge))]
    public void Process_SC_ITEM_REFORGE(IPacket packet)
    {
        var recv = (SC_Item_Reforge)packet;
        if (WasAttempted(recv.result))
        {
            Inventory.ProcessPacket_Reforge(recv, recv.result == eCommonResult.Success);
            return;
        }
        if (UIManager.Find<WindowReforge>() is { } window)
            window.SetNoResult();
        PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(3461, typeof(SC_MythItem_SkillChange))]
    public void Process_SC_MYTHITEM_SKILLCHANGE(IPacket packet)
    {
        var recv = (SC_MythItem_SkillChange)packet;
        if (recv.result == 0)
        {
            Inventory.ProcessPacket_MythSkillChange(recv, isSuccess: true);
            return;
        }
        if (UIManager.Find<WindowSkillChange>() is { } window)
            window.SetNoResult();
        PacketMsgHandler.ShowMsg(nameof(SC_MythItem_SkillChange), (eCommonResult)recv.result);
    }

    [Packet(3507, typeof(SC_Shard_Enchant))]
    public void Process_SC_SHARD_ENCHANT(IPacket packet)
    {
        var recv = (SC_Shard_Enchant)packet;
        if (WasAttempted(recv.result))
        {
            ShardManager.instance.ProcessPacket_Shard_Enchant(recv);
            return;
        }
        if (UIManager.Find<WindowShardEnchant>() is { } window)
            window.SetNoResult();
        PacketMsgHandler.ShowMsg(recv);
    }

    /// <summary>Notifies <see cref="WindowCraft"/> of the server's reply, and applies the reply if it is not an error.</summary>
    [Packet(3017, typeof(SC_ItemCraft))]
    public void Process_SC_ITEM_CRAFT(IPacket packet)
    {
        WindowCraft.OnReply();
        if (Succeeded(packet, out SC_ItemCraft recv))
        {
            Inventory.ProcessPacket_ItemCraft(recv);
            ZonePlayer.OwnRules?.questEvents?.OnCraftItem(craftId: 0); // 0, because quests accept any recipe
        }
    }

    [Packet(3015, typeof(SC_ItemCraftInfo))]
    public void Process_SC_ITEM_CRAFT_INFO(IPacket packet) => Succeeded(packet);

    /// <summary>Whether the server attempted an upgrade. Excludes <see cref="eCommonResult.EnchantFailButProtected"/>, which needs its own check.</summary>
    static bool WasAttempted(eCommonResult result) => result is eCommonResult.Success or eCommonResult.EnchantFail;
}
