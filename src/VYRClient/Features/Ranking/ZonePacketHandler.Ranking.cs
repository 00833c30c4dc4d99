/*
 * Sends ranking requests and passes each reply that Succeeded accepts to RankingUIManager; the
 * answer arrives later as a packet, not as a return value.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendRankingInfo(eRankingType type) => NetworkManager.Instance.SendPacket(new CS_RankingInfo { rankingType = type });

    [Packet(8401, typeof(SC_RankingInfo))]
    public void Process_SC_RANKING_INFO(IPacket packet)
    {
        if (Succeeded(packet, out SC_RankingInfo recv))
            RankingUIManager.Instance.SetRankingInfo(recv);
    }
}
