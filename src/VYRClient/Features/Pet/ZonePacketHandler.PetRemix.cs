/*
 * Updates the HUD's pet remix widget from the server's list, showing it only if the list has
 * entries.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Packet(3611, typeof(SC_PetRemixList))]
    public void Process_SC_PETREMIX_LIST(IPacket packet)
    {
        var recv = (SC_PetRemixList)packet;
        if (Succeeded(nameof(SC_PetRemixList), recv.result))
            WidgetHudBtn.UpdatePetRemixWidgetShow(recv.petRemixList.Count > 0, recv.petRemixList.Count);
    }
}
