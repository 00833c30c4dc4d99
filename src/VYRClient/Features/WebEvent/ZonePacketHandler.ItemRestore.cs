using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Packet(14031, typeof(SC_WebEventItemRestoreInfo))]
    public void Process_SC_WebEventItemRestoreInfo(IPacket packet) => // TODO(WebEvent): keep the counters, and close button and popup after the last restore
        Succeeded(nameof(SC_WebEventItemRestoreInfo), ((SC_WebEventItemRestoreInfo)packet).result);

    [Packet(14033, typeof(SC_WebEventItemRestoreReward))]
    public void Process_SC_WebEventItemRestoreReward(IPacket packet) => // TODO(WebEvent): ask for the list again
        Succeeded(nameof(SC_WebEventItemRestoreReward), ((SC_WebEventItemRestoreReward)packet).result);
}
