using System.Net;
using System.Net.Sockets;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Connects the real client to this process's servers without a socket.</summary>
public sealed class ServerPipe : IDisposable
{
    readonly Func<AsyncTcpSessionWrapper> _before = NetBase.NewSession;
    readonly List<Packet> _frames = [];
    Session? _session;

    public ServerPipe(LocalServers servers) => NetBase.NewSession = () => _session = new Session(this, servers);

    /// <summary>Whether connects succeed.</summary>
    public bool IsUp { get; set; } = true;

    /// <summary>Whether the client's messages are lost.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>Whether the servers' messages are lost.</summary>
    public bool IsMute { get; set; }

    /// <summary>Class of the request that sets <see cref="IsDeaf"/>. The request itself is lost too.</summary>
    public Type? DeafFrom { get; set; }

    /// <summary>Runs for each message of the servers, decoded from its bytes.</summary>
    public Action<IPacket>? Overhear { get; set; }

    /// <summary>Ports that the client has tried to connect to.</summary>
    public List<int> Connects { get; } = [];

    /// <summary>Classes of the messages that the client has sent.</summary>
    public List<Type> Sent { get; } = [];

    public int Count<T>() where T : IPacket => Sent.Count(sent => sent == typeof(T));

    /// <summary>Returns the messages of a class that the client has sent, decoded from their bytes.</summary>
    public List<T> Requests<T>() where T : IPacket, new() =>
        [.. _frames.Where(frame => VYRShareLibSerializer.MessageClass(frame.type) == typeof(T)).Select(frame => (T)PacketBuilder.Instance.Deserialize(frame, typeof(T)))];

    public void Forget()
    {
        Sent.Clear();
        _frames.Clear();
    }

    /// <summary>Sends the client a message in the server's place.</summary>
    public void Answer<T>(T message) where T : IPacket => _session!.Receive(TcpPeer.Frame(message));

    /// <summary>Cuts the connection and notifies both sides, the client with <paramref name="error"/> if there is one.</summary>
    public void Cut(SocketError? error = null) => _session!.Cut(error);

    public void Dispose() => NetBase.NewSession = _before;

    sealed class Session(ServerPipe pipe, LocalServers servers) : AsyncTcpSessionWrapper
    {
        ServerConnection? _server;

        public override void Connect(EndPoint endPoint)
        {
            var number = ((IPEndPoint)endPoint).Port;
            pipe.Connects.Add(number);
            var port = Array.Find([servers.Login.Port, servers.Game.Port], known => known.Number == number);
            IsConnected = pipe.IsUp && port is not null;
            if (!IsConnected)
            {
                RaiseError(new SocketException((int)SocketError.ConnectionRefused));
                return;
            }
            _server = port!.Connect(Hear, End);
            RaiseConnected();
        }

        public override void Send(byte[] data, int offset, int length)
        {
            pipe._frames.Add(new Packet(data, offset, length));
            pipe.Sent.Add(VYRShareLibSerializer.MessageClass(pipe._frames[^1].type)!);
            if (pipe.DeafFrom == pipe.Sent[^1])
            {
                pipe.IsDeaf = true;
                pipe.DeafFrom = null;
            }
            if (IsConnected && !pipe.IsDeaf)
                _server!.Receive(data.AsSpan(offset, length));
            OnSendCompleted();
        }

        public void Receive(byte[] frame) => RaiseDataReceived(frame, frame.Length);

        public override void Close()
        {
            _server?.End();
            End();
        }

        public void Cut(SocketError? error)
        {
            _server!.End();
            if (error is { } code)
                RaiseError(new SocketException((int)code));
            End();
        }

        void Hear(byte[] frame)
        {
            if (pipe.Overhear is { } listener)
            {
                var packet = new Packet(frame, 0, frame.Length);
                listener(PacketBuilder.Instance.Deserialize(packet, VYRShareLibSerializer.MessageClass(packet.type)!));
            }
            if (!pipe.IsMute)
                Receive(frame);
        }

        void End()
        {
            if (!IsConnected)
                return;
            IsConnected = false;
            RaiseClosed();
        }
    }
}
