/*
 * Replaces the factory in NetBase.NewSession for as long as it exists, so that a connecting client
 * gets a PipeSession, which talks to the test by direct calls. What the client sends is collected
 * in Received, while Send, Close and Fail drive the newest session from the server's side and need
 * a connect first. Dispose must run, or later tests keep this factory.
 */
using System.Net;
using System.Net.Sockets;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The server's end of client sessions without a socket. The test decides when messages arrive and connections end.</summary>
sealed class PipeServer : IDisposable
{
    /// <summary>
    /// A field initializer runs before the constructor body, so this is the factory from before the
    /// replacement.
    /// </summary>
    readonly Func<AsyncTcpSessionWrapper> _before = NetBase.NewSession;
    PipeSession? _session;

    public PipeServer() => NetBase.NewSession = () => _session = new PipeSession(this);

    /// <summary>Whether connects succeed. Otherwise they are refused.</summary>
    public bool IsUp { get; set; } = true;
    public int Connects { get; private set; }
    public List<Packet> Received { get; } = [];
    public IEnumerable<Type> ReceivedTypes => Received.Select(frame => VYRShareLibSerializer.MessageClass(frame.type)!);

    public int Count<T>() where T : IPacket => ReceivedTypes.Count(type => type == typeof(T));

    /// <summary>The received messages of one class, decoded from their bytes.</summary>
    public List<T> Requests<T>() where T : IPacket => [.. Received.Where(frame => VYRShareLibSerializer.MessageClass(frame.type) == typeof(T)).Select(static frame =>
    {
        frame.Deserialize(out T message);
        return message;
    })];

    public void Send<T>(T message) where T : IPacket => _session!.Receive(TcpPeer.Frame(message));

    /// <summary>Sends only the first bytes of a message.</summary>
    public void SendPart<T>(T message, int bytes) where T : IPacket => _session!.Receive(TcpPeer.Frame(message)[..bytes]);

    public void Close() => _session!.End(null);

    public void Fail(SocketError code) => _session!.End(new SocketException((int)code));

    public void Dispose() => NetBase.NewSession = _before;

    sealed class PipeSession(PipeServer server) : AsyncTcpSessionWrapper
    {
        public override void Connect(EndPoint endPoint)
        {
            server.Connects++;
            IsConnected = server.IsUp;
            if (IsConnected)
                RaiseConnected();
            else
                RaiseError(new SocketException((int)SocketError.ConnectionRefused));
        }

        public override void Send(byte[] data, int offset, int length)
        {
            server.Received.Add(new Packet(data, offset, length));
            // Completion is reported at once, inside the client's own call to Send.
            OnSendCompleted();
        }

        public override void Close() => End(null);

        public void Receive(byte[] frame) => RaiseDataReceived(frame, frame.Length);

        public void End(Exception? error)
        {
            // Ending a session that has already ended does nothing.
            if (!IsConnected)
                return;
            if (error is not null)
                RaiseError(error);
            // A handler of the error may have called Close, which comes back here with null and
            // raises the closed event itself. Without this second check the event would be raised
            // twice.
            if (!IsConnected)
                return;
            IsConnected = false;
            RaiseClosed();
        }
    }
}
