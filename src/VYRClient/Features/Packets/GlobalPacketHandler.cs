using VYRShareLib;

namespace VYRClient;

/// <summary>Handles messages in every scene.</summary>
public partial class GlobalPacketHandler : PacketHandler
{
    static bool _isWaitSCAutoLogout;

    /// <summary>Asks the server whether the player may stay logged in.</summary>
    [PublicAPI]
    public static void Send_CS_AutoLogout()
    {
        if (_isWaitSCAutoLogout)
            return;
        NetworkManager.Instance.SendPacket(new CS_AutoLogout());
        _isWaitSCAutoLogout = true;
    }

    [PublicAPI] public static void SendMailList() => NetworkManager.Instance.SendPacket(new CS_MailList());

    [PublicAPI]
    public static void SendMailSend(string targetCharName, string title, string message) => NetworkManager.Instance.SendPacket(
        new CS_MailSend { receiverCharNameList = [targetCharName], title = title, message = message });

    [PublicAPI] public static void SendMailRecv(long id) => NetworkManager.Instance.SendPacket(new CS_MailRecv { id = id });

    [Packet(100, typeof(CC_CONNECTED))]
    public void Process_CC_CONNECTED(IPacket packet)
    {
        _isWaitSCAutoLogout = false;
        NetworkManager.Instance.OnConnected(result: true);
    }

    [Packet(101, typeof(CC_CONNECTED_FAILD))]
    public void Process_CC_CONNECTED_FAILD(IPacket packet) => NetworkManager.Instance.OnConnected(result: false);

    [Packet(102, typeof(CC_CLOSED))]
    public void Process_CC_CLOSED(IPacket packet)
    {
        // Allows a new CS_AutoLogout, because a request over the lost connection gets no reply.
        _isWaitSCAutoLogout = false;
        NetworkManager.Instance.OnClosed();
    }

    [Packet(104, typeof(CC_ERROR))]
    public void Process_CC_ERROR(IPacket packet) => NetworkManager.Instance.OnNetworkError(((CC_ERROR)packet).msg ?? "");

    /// <summary>Shows the round-trip time, and records that the connection is alive.</summary>
    [Packet(1003, typeof(SC_Ping))]
    public void Process_SC_PING(IPacket packet)
    {
        var ping = SceneLoader.Instance.SetPingTicks(((SC_Ping)packet).sendTime, VYRLibExtensions.GetCurrentTimeMs());
        GameManager.Instance.RefreshPingInfo(ping);
        NetworkManager.Instance.GetPing(NetworkManager.MonotonicTick);
    }

    /// <summary>Does nothing, but must exist: hooks on this message run only while it has a handler.</summary>
    [Packet(8009, typeof(SC_FriendNotify))]
    public void Process_SC_FRIEND_NOTIFY(IPacket packet) { }

    /// <summary>Starts the countdown to an automatic logout, unless the server allows the player to stay.</summary>
    [Packet(1071, typeof(SC_AutoLogout))]
    public void Process_SC_AUTO_LOGOUT(IPacket packet)
    {
        _isWaitSCAutoLogout = false;
        var mayStay = ((SC_AutoLogout)packet).isPossible;
        GameManager.Instance.OnAutoLogout(!mayStay);
    }
}
