/*
 * Sends the wish requests and applies the replies to WishManager, the inventory and the user
 * interface. The info reply replaces all records, while the craft and reward replies each change
 * one. After a craft reply, WindowWish is not refreshed here but when PopupWishResult closes; the
 * other two replies refresh it at once.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendWishInfo(int npcZid) => NetworkManager.Instance.SendPacket(new CS_WishEventInfo { zId = npcZid });
    public static void SendTryWish(int wishId, int count) => NetworkManager.Instance.SendPacket(new CS_WishEventCraft { wishId = wishId, craftCount = count });
    public static void SendRecieveWishReward(int id) => NetworkManager.Instance.SendPacket(new CS_WishEventReward { wishId = id });

    [Packet(14035, typeof(SC_WishEventInfo))]
    public void Process_SC_Wish_Event_Info(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WishEventInfo recv))
            return;
        WishManager.instance.ResetWishList(recv.list);
        RefreshWishWindow();
    }

    [Packet(14037, typeof(SC_WishEventCraft))]
    public void Process_SC_Wish_Event_Craft(IPacket packet)
    {
        var recv = (SC_WishEventCraft)packet;
        var inventory = InventoryManager.instance;
        // Finds the item ids before RemoveItem, which deletes stacks that are used up.
        var used = recv.recipeItemList.ConvertAll(stack => new ItemIdCountPair(inventory.GetItemDataByMid(stack.mId)?.itemId ?? 0, stack.count));
        // Runs before the result is checked, so materials listed in a reply that reports an error
        // are removed as well.
        foreach (var stack in recv.recipeItemList)
            inventory.RemoveItem(stack.mId, stack.count, InventoryManager.AnyBag, isUpdateInventory: true);
        // Guards the record, because UpdateWishData overwrites the stored count with failCount
        // instead of adding to it. An error reply with both counts at 0 would otherwise turn 7
        // recorded failures into 0.
        var hasTried = recv.result == eCommonResult.Success || recv.successCount != 0 || recv.failCount != 0;
        if (hasTried)
            WishManager.instance.UpdateWishData(recv.wishId, recv.failCount, recv.successCount > 0);
        if (!Succeeded(recv))
            return;
        if (UIManager.Open<PopupWishResult>() is { } popup)
            popup.SetResult(recv, used);
        // Resets the number of attempts after a success. Passes success: false, because the reward was already counted above.
        if (recv.successCount > 0)
            WishManager.instance.UpdateWishData(recv.wishId, tryCount: 0, success: false);
    }

    [Packet(14039, typeof(SC_WishEventReward))]
    public void Process_SC_Wish_Event_Reward(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WishEventReward recv))
            return;
        if (DataManager.Instance.GetWishData(recv.wishEvent.id) is { } wish)
            // Shows the reward in a popup. The key 0 is only the item's position there.
            PopupMailResult.ShowUI(new() { [0] = new ItemIdCountPair(wish.successItemId, wish.successItemValue) }, message: "");
        // Takes the remaining number of failures from the server, and adds one reward to the
        // record. Must come before the refresh, which reads both.
        WishManager.instance.UpdateWishData(recv.wishEvent.id, recv.wishEvent.wishCount, success: true);
        RefreshWishWindow();
    }

    static void RefreshWishWindow()
    {
        if (UIManager.Shown<WindowWish>() is { } window)
            window.Refresh();
    }
}
