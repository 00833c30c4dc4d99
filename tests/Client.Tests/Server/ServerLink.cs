/*
 * Swaps the client's session factory for one that makes LinkedSession objects, which pass frames
 * directly between the client and a ServerConnection. Answer and Cut act on the newest session, so
 * the client must have created one first. Dispose puts the former factory back.
 */
using System.Net;
using System.Net.Sockets;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Joins the client to this machine's servers without sockets: in real bytes, frame by frame, and cut when the test says so.</summary>
sealed class ServerLink : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the factory from before
    /// the swap.
    /// </summary>
    readonly Func<AsyncTcpSessionWrapper> _before = NetBase.NewSession;
    readonly LocalServers _servers;
    LinkedSession? _session;

    public ServerLink(LocalServers servers)
    {
        _servers = servers;
        NetBase.NewSession = () => _session = new LinkedSession(this);
    }

    /// <summary>Whether connects succeed.</summary>
    public bool IsUp { get; set; } = true;

    /// <summary>While set, the servers hear nothing.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>The ports that were asked for.</summary>
    public List<int> Connects { get; } = [];

    /// <summary>The ids of what the client sent.</summary>
    public List<ushort> Sent { get; } = [];

    public int Count(ushort type) => Sent.Count(sent => sent == type);

    /// <summary>Says something in the server's place.</summary>
    public void Answer<T>(T message) where T : IPacket => _session!.Receive(TcpPeer.Frame(message));

    public void Cut() => _session!.End(new SocketException((int)SocketError.ConnectionReset));

    public void Dispose() => NetBase.NewSession = _before;

    sealed class LinkedSession(ServerLink link) : AsyncTcpSessionWrapper
    {
        ServerConnection? _connection;

        public override void Connect(EndPoint endPoint)
        {
            var port = ((IPEndPoint)endPoint).Port;
            link.Connects.Add(port);
            if (!link.IsUp)
            {
                RaiseError(new SocketException((int)SocketError.ConnectionRefused));
                return;
            }
            var servers = link._servers;
            // A port other than the login server's, whatever its number, leads to the game server.
            _connection = (port == servers.Login.Port.Number ? servers.Login.Port : servers.Game.Port).Connect(Receive, () => End(null));
            // Set before the event, so that a handler that closes the session at once gets past
            // the check in End.
            IsConnected = true;
            RaiseConnected();
        }

        public override void Send(byte[] data, int offset, int length)
        {
            // Noted even while the link is deaf, and completion is reported below as well, so to
            // the client a lost message looks sent.
            link.Sent.Add(new Packet(data, offset, length).type);
            if (!link.IsDeaf)
                _connection?.Receive(data.AsSpan(offset, length));
            OnSendCompleted();
        }

        public override void Close() => End(null);

        public void Receive(byte[] frame) => RaiseDataReceived(frame, frame.Length);

        public void End(Exception? error)
        {
            // Close, Cut and the server's own ending all lead here. Only the first of them takes
            // effect.
            if (!IsConnected)
                return;
            if (error is not null)
                RaiseError(error);
            // A handler of the error may have closed the session already, and a second closed
            // event must not follow.
            if (!IsConnected)
                return;
            // Cleared before the calls below, so that a call back into End returns at once.
            IsConnected = false;
            RaiseClosed();
            _connection?.End();
        }
    }
}
