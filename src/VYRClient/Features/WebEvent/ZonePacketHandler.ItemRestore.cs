using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Packet(14031, typeof(SC_WebEventItemRestoreInfo))]
    public void Process_SC_WebEventItemRestoreInfo(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WebEventItemRestoreInfo recv))
        {
            WebEvents.OnItemRestoreInfoRefused();
            return;
        }
        // Sets each item's itemData, because the server does not send it.
        foreach (var item in recv.itemList)
            item.itemData = DataManager.Instance.GetItemData(item.itemId);
        WebEvents.OnWebEventItemRestoreInfo(recv.itemList.Count, recv.restoreCount);
        WidgetHudBtn.UpdateItemRestoreWidgetCloseByCondition(); // hides the button if no item can be restored
    }

    [Packet(14033, typeof(SC_WebEventItemRestoreReward))]
    public void Process_SC_WebEventItemRestoreReward(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WebEventItemRestoreReward recv))
            return;
        recv.restoreItem.itemData = DataManager.Instance.GetItemData(recv.restoreItem.itemId); // nothing reads it yet
        // Requests the list of restorable items again.
        NetworkManager.Instance.SendPacket(new CS_WebEventItemRestoreInfo(), new SC_WebEventItemRestoreInfo().PacketType, CloseAfterLastRestore,
            PacketHook.ExtendRemoveType.Onece);
    }

    static void CloseAfterLastRestore(IPacket packet)
    {
        if (packet is not SC_WebEventItemRestoreInfo { result: eCommonResult.Success })
            return;
        if (WebEvents.itemRestoreEventInfo is { setted: true } info && !info.IsPossibleRestore())
            UIManager.Hide<PopupItemRestoration>();
    }
}
