using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <summary>Requests a new item or on/off state for a quick slot. Ids of 0 clear the slot.</summary>
    public static void SendQuickSlotChange(int slotIndex, int itemId, int item_mId, bool itemOn) =>
        NetworkManager.Instance.SendPacket(new CS_QuickslotChange { slotIndex = slotIndex, itemId = itemId, item_mId = item_mId, isItemOn = itemOn });

    [Packet(3013, typeof(SC_QuickslotChange))]
    public void Process_SC_QUICKSLOT_CHANGE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_QuickslotChange recv))
            return;
        if (recv.quickSlot.mId != 0)
            QuickSlotManager.instance.AddSlot(recv.quickSlot.slotIndex, recv.quickSlot);
        else
            QuickSlotManager.instance.RemoveSlot(recv.quickSlot.slotIndex);
        // Updates the special bullets, because changing a quick slot can load or unload them.
        if (ZonePlayer.OwnCharacter != null)
            ZonePlayer.OwnCharacter.ResetRaceDmgBulletItem();
        UIManager.Refresh<WidgetHudQuickSlot>();
    }
}
