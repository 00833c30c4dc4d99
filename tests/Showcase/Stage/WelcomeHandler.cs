using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>Handles the game server's reply to the login where there is no login screen.</summary>
public sealed class WelcomeHandler : PacketHandler
{
    [Packet(1008, typeof(SC_LoginGameServer))]
    public void Process_SC_LOGINGAMESERVER(IPacket packet)
    {
        var recv = (SC_LoginGameServer)packet;
        LoginPacketHandler.TakeServerState(recv);
        LoginPacketHandler.TakeAccount(recv);
    }
}
