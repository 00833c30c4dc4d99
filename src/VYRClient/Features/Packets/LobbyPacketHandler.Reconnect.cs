using System.Globalization;
using VYRShareLib;

namespace VYRClient;

// Messages for logging in again after the connection was lost in the lobby.
public partial class LobbyPacketHandler
{
    [Packet(1001, typeof(SC_Login))]
    public void Process_SC_LOGIN(IPacket packet)
    {
        if (((SC_Login)packet).result == eCommonResult.Success)
            NetworkManager.Instance.LobbyConnect_GameServerConnect();
        else
            NetworkManager.NetworkErrorRestartPopup_Connection();
    }

    [Packet(1006, typeof(SC_SelectServerGroup))]
    public void Process_SC_SELECTSERVERGROUP(IPacket packet)
    {
        var recv = (SC_SelectServerGroup)packet;
        var key = SessionInfo.ReadKey(recv.newSessionKey);
        if (recv.result != eCommonResult.Success || key is null)
        {
            NetworkManager.NetworkErrorRestartPopup_Connection();
            return;
        }
        NetworkManager.Instance.sessionInfo.SetSessionKey(recv.newSessionKey);
        // Reads the account's id, which is at index 4 of the session key.
        AccountInfo.Instance.uid = int.Parse(key[4], CultureInfo.InvariantCulture);
        // Logs out of the current server. The client then connects to the game server.
        NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
    }

    [Packet(1008, typeof(SC_LoginGameServer))]
    public void Process_SC_LOGINGAMESERVER(IPacket packet)
    {
        var recv = (SC_LoginGameServer)packet;
        if (recv.result != eCommonResult.Success)
        {
            NetworkManager.NetworkErrorRestartPopup_Connection();
            return;
        }
        NetworkManager.Instance.IsLogined = true;
        // Applies the server's clock and the account settings stored on the server.
        LoginPacketHandler.TakeServerState(recv);
        // Lets the player start the game again, because an earlier request may be lost.
        AllowStart();
        // Requests the equipment of the lobby's characters, if it has not arrived yet.
        if (lobbyManager != null && !HasDisplayInfo)
            SendLobbyDisplayInfo();
    }
}
