/*
 * Applies server messages about the world raid and the boss status board to the client's managers
 * and UI. The Packet attribute ties each handler to a message number and type. Handlers that begin
 * with Succeeded change nothing when it returns false. Board handlers update GameManager before
 * they refresh the widgets.
 */
using VYRShareLib;

namespace VYRClient;

// Messages about the world raid and the boss status board.
public partial class ZonePacketHandler
{
    public static void SendWorldBossRaidInfo() => NetworkManager.Instance.SendPacket(new CS_WorldBossRaidInfo());

    [Packet(4700, typeof(SC_WorldBossRaidResult))]
    public void Process_WORLDRAID_RESULT(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WorldBossRaidResult recv))
            return;
        WorldRaidManager.instance.ShowWorldRaidResultUI(recv);
        WorldRaidManager.instance.EndWorldRaid();
    }

    [Packet(4712, typeof(SC_WorldBossRaidInfo))]
    public void Process_WORLDRAID_INFO(IPacket packet)
    {
        if (!Succeeded(packet, out SC_WorldBossRaidInfo recv))
            return;
        // Stored even when the rotation popup is closed; an open popup is refreshed only after the
        // new id is in place.
        WorldRaidManager.instance.GetCurrentRaidId = recv.dataId; // a property, despite its name
        if (UIManager.Shown<PopupWorldbossRotation>() is { } rotation)
            rotation.InitCurrentRaid();
    }

    [Packet(13351, typeof(SC_BossStatusBoardInfo))]
    public void Process_SC_BossStatusBoardInfo(IPacket packet)
    {
        if (!Succeeded(packet, out SC_BossStatusBoardInfo recv))
            return;
        // Replaces the whole list, whereas Process_SC_BossStatusBoardSpawn passes on the state of
        // a single boss.
        GameManager.Instance.bossStatusBoardList = recv.list;
        WidgetMenu.UpdateWorldBossReddot();
    }

    /// <summary>Shows the error if the teleport to a boss failed.</summary>
    [Packet(13353, typeof(SC_BossStatusBoardMove))]
    public void Process_SC_BossStatusBoardMove(IPacket packet) => Succeeded(packet);

    [Packet(13355, typeof(SC_BossStatusBoardSpawn))]
    public void Process_SC_BossStatusBoardSpawn(IPacket packet)
    {
        var recv = (SC_BossStatusBoardSpawn)packet;
        // Must precede the two refreshes below, so that they run after the board has the new alive
        // state.
        GameManager.Instance.UpdateBossStatusBoard(recv.id, recv.isAlive);
        WidgetMenu.UpdateWorldBossReddot();
        WindowWorldbossAlarm.UpdateWorldBossAlive();
    }
}
