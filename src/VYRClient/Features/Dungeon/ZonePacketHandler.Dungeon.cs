using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendIndunMatching(int zoneId, int raidId) { } // TODO(Dungeon)

    [Packet(13351, typeof(SC_BossStatusBoardInfo))]
    public void Process_SC_BossStatusBoardInfo(IPacket packet)
    {
        var recv = (SC_BossStatusBoardInfo)packet;
        if (!Succeeded(nameof(SC_BossStatusBoardInfo), recv.result))
            return;
        GameManager.Instance.bossStatusBoardList = recv.list;
        WidgetMenu.UpdateWorldBossReddot();
    }
}
