using VYRShareLib;

namespace VYRClient;

/// <summary>Takes the messages that must be answered in every scene.</summary>
public partial class GlobalPacketHandler : PacketHandler
{
    static bool _isWaitSCAutoLogout;

    /// <summary>Asks whether the server may log the player out; once, until it has answered.</summary>
    public static void Send_CS_AutoLogout()
    {
        if (_isWaitSCAutoLogout)
            return;
        NetworkManager.Instance.SendPacket(new CS_AutoLogout());
        _isWaitSCAutoLogout = true;
    }

    public static void SendMailList() => NetworkManager.Instance.SendPacket(new CS_MailList());

    public static void SendMailSend(string targetCharName, string title, string message) => NetworkManager.Instance.SendPacket(
        new CS_MailSend { receiverCharNameList = [targetCharName], title = title, message = message });

    public static void SendMailRecv(long id) => NetworkManager.Instance.SendPacket(new CS_MailRecv { id = id });

    [Packet(100, typeof(CC_CONNECTED))]
    public void Process_CC_CONNECTED(IPacket packet)
    {
        _isWaitSCAutoLogout = false;
        NetworkManager.Instance.OnConnected(true);
    }

    [Packet(101, typeof(CC_CONNECTED_FAILD))]
    public void Process_CC_CONNECTED_FAILD(IPacket packet) => NetworkManager.Instance.OnConnected(false);

    [Packet(102, typeof(CC_CLOSED))]
    public void Process_CC_CLOSED(IPacket packet)
    {
        // A lost connection answers no more.
        _isWaitSCAutoLogout = false;
        NetworkManager.Instance.OnClosed();
    }

    [Packet(104, typeof(CC_ERROR))]
    public void Process_CC_ERROR(IPacket packet) => NetworkManager.Instance.OnNetworkError(((CC_ERROR)packet).msg ?? "");

    [Packet(1003, typeof(SC_Ping))]
    public void Process_SC_PING(IPacket packet)
    {
        var ping = SceneLoader.Instance.SetPingTicks(((SC_Ping)packet).sendTime, VYRLibExtensions.GetCurrentTimeMs());
        GameManager.Instance.RefreshPingInfo(ping);
        NetworkManager.Instance.GetPing(NetworkManager.MonotonicTick);
    }

    /// <summary>Nothing to do here, but those who wait for the notice hear of it in every scene.</summary>
    [Packet(8009, typeof(SC_FriendNotify))]
    public void Process_SC_FRIEND_NOTIFY(IPacket packet) { }

    [Packet(1071, typeof(SC_AutoLogout))]
    public void Process_SC_AUTO_LOGOUT(IPacket packet)
    {
        _isWaitSCAutoLogout = false;
        GameManager.Instance.OnAutoLogout(!((SC_AutoLogout)packet).isPossible);
    }
}
