using System.Net;
using Engine;
using LocalServer;
using VYRClient;

namespace Showcase;

/// <summary>
/// Keeps a script's frames from running ahead of the socket: a frame begins when all that client and servers have sent has arrived.
/// So a reply takes the same number of frames on a busy machine as on an idle one.
/// </summary>
sealed class Lockstep
{
    /// <summary>Limits the wait for bytes: a connection that breaks may lose some for good.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    readonly LocalServers _servers;
    CountingSession? _session;

    public Lockstep(LocalServers servers)
    {
        _servers = servers;
        NetBase.NewSession = () =>
        {
            _session = new CountingSession();
            return _session;
        };
        // Subscribed after OwnServers, so that Settle runs after the servers' own step.
        FrameLoop.Stepping += _ => Settle();
    }

    /// <summary>Whether only one side knows yet that a connection was opened or closed.</summary>
    public bool IsChanging => _session switch
    {
        null or { IsEnded: true } => Connections.Any(),
        // AsyncTcpSession.Drop closes a session without raising Closed, so IsEnded stays false.
        { IsClosing: true } => _session.IsConnected,
        _ => !_session.IsConnected || Peer is null,
    };

    IEnumerable<ServerConnection> Connections => _servers.Login.Port.Connections.Concat(_servers.Game.Port.Connections);
    ServerConnection? Peer => Connections.ToArray() is [var only] ? only : null;

    public void Settle() => SpinWait.SpinUntil(HasAllArrived, LongestWait);

    bool HasAllArrived()
    {
        if (_session is null || !_session.IsConnected || _session.IsClosing || Peer is not { } peer)
            return true;
        return peer.BytesReceived == _session.BytesSent && peer.BytesSent == _session.BytesReceived;
    }

    sealed class CountingSession : AsyncTcpSessionWrapper
    {
        public volatile int BytesSent, BytesReceived;
        public volatile bool IsClosing, IsEnded;

        public override void Connect(EndPoint endPoint)
        {
            // Subscribed after the client's own listeners, so that counted bytes are already queued.
            DataReceived += (_, _, length) => BytesReceived += length;
            Closed += _ => IsEnded = true;
            Error += (_, _) => IsEnded = true;
            base.Connect(endPoint);
        }

        public override void Send(byte[] data, int offset, int length)
        {
            if (IsConnected)
                BytesSent += length;
            base.Send(data, offset, length);
        }

        public override void Close()
        {
            IsClosing = true;
            base.Close();
        }
    }
}
