/*
 * Passes the server's answer to a battle command on to ZonePlayer, with the action result only on
 * success.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    [Packet(5001, typeof(SC_BattleCommand))]
    public void Process_SC_BATTLE_COMMAND(IPacket packet)
    {
        var recv = (SC_BattleCommand)packet;
        ZonePlayer.Instance.RecieveBattleCommandResult(recv.taretZid, recv.ret, recv.ret == eActionResult.Success ? recv.actionResult : null);
    }
}
