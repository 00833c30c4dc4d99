using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using VYRShareLib;

namespace VYRClient;

/// <summary>Splits the received bytes into frames, and provides the sequence numbers for outgoing frames.</summary>
public class NetClient : NetBase
{
    /// <summary>Longest accepted message in bytes. Limits the memory that a forged one fills: decoded, it can need 174 times its length.</summary>
    const int MaxFrame = 4 * 1024 * 1024;

    const ushort LastSequence = 0xFFFE;

    public enum IPTYPE { LOCAL_IP, PUBLIC_IP }
    public enum ADDRESSFAM { IPv4, IPv6 }

    readonly Packet _recvPacket = new();
    readonly Packet _frame = new();
    AsyncTcpSession? _receivesFrom;
    ushort sequenceCount;

    /// <summary>Returns the sequence number for the next outgoing frame: 1 to 65534, then 1 again.</summary>
    public ushort GetSequenceCount()
    {
        sequenceCount = sequenceCount == LastSequence ? (ushort)1 : (ushort)(sequenceCount + 1);
        return sequenceCount;
    }

    /// <summary>Returns an IP address of this machine (LOCAL_IP) or of <paramref name="hostName"/> (PUBLIC_IP).</summary>
    /// <returns>empty if the host has no such address; null without a host name, or if IPv6 is requested but not supported</returns>
    [PublicAPI]
    public static string? getIPAddress(string? hostName, IPTYPE type, ADDRESSFAM family)
    {
        var host = type == IPTYPE.LOCAL_IP ? Dns.GetHostName() : hostName;
        if (string.IsNullOrEmpty(host) || (family == ADDRESSFAM.IPv6 && !Socket.OSSupportsIPv6))
            return null;
        var wanted = family == ADDRESSFAM.IPv6 ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        return Array.FindLast(Dns.GetHostAddresses(host), address => address.AddressFamily == wanted)?.ToString() ?? "";
    }

    public void Disconnection() => Close();

    public override void Update() { }

    /// <summary>Connects to a server. Changes of the connection are only logged, and not passed to message handlers.</summary>
    [PublicAPI]
    public void ConnectServer_BotClient(string host, int port)
    {
        var address = IPAddress.TryParse(host, out var spelled) ? spelled : Dns.GetHostAddresses(host)[0];
        if (CreateSession(Session_Connected, Session_Closed, Session_DataReceived, Session_Error))
            _ConnectServer(new IPEndPoint(address, port));
    }

    /// <summary>Passes each complete frame to <c>PacketProcess</c>, which must not keep it, because it is reused.</summary>
    protected override void Session_DataReceived(AsyncTcpSession sender, byte[] data, int length)
    {
        if (sender != _session)
            return;
        if (sender != _receivesFrom)
        {
            // Drops an incomplete frame of the previous connection.
            _recvPacket.Reset();
            _receivesFrom = sender;
        }
        _recvPacket.Add(data, 0, length);

        var start = 0;
        while (_recvPacket.streamLength - start >= PacketHeader.HEADER_SIZE)
        {
            var frameLength = BinaryPrimitives.ReadInt32LittleEndian(_recvPacket.buffer.AsSpan(start));
            if (frameLength is < 1 or > MaxFrame)
            {
                VYRLog.Warn($"Received an invalid frame length of {frameLength} bytes: the connection is closed");
                _recvPacket.Reset();
                Close();
                return;
            }
            if (_recvPacket.streamLength - start < frameLength)
                break;
            _frame.Reset();
            // Clears the previous frame's header, which a shorter frame would not overwrite completely.
            if (frameLength < PacketHeader.HEADER_SIZE)
                Array.Clear(_frame.buffer, 0, PacketHeader.HEADER_SIZE);
            _frame.Add(_recvPacket.buffer, start, frameLength);
            PacketProcess(_frame);
            start += frameLength;
        }
        if (start == 0)
            return;
        _recvPacket.position = start;
        _recvPacket.ReadBufferRemove();
    }

    protected virtual void Session_Error(AsyncTcpSession sender, Exception error) => VYRLog.Info("*** session error ***");

    protected virtual void Session_Connected(AsyncTcpSession sender)
    {
        if (sender.IsConnected)
            sequenceCount = 0;
        VYRLog.Info(sender.IsConnected ? "*** Connect Success ***" : "*** Connect Fail ***");
    }

    protected virtual void Session_Closed(AsyncTcpSession sender)
    {
        DeleteSession();
        VYRLog.Info("*** Connect closed ***");
    }
}
