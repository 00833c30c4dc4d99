using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    // TODO(WebEvent): the notices of events, and the phases of manors and sieges
    [Packet(4501, typeof(SC_ZoneEventList))]
    public void Process_SC_ZoneEventList(IPacket packet)
    {
        var recv = (SC_ZoneEventList)packet;
        WebEventManager.instance.Process_SC_WebEventZoneEvent(recv);
        foreach (var info in recv.eventList)
            WorldRaidManager.instance.OnZoneEvent(info);
    }
}
