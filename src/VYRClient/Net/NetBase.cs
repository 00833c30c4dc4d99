using System.Net;
using VYRShareLib;

namespace VYRClient;

/// <summary>The base class of network clients, which have one session at a time.</summary>
public abstract class NetBase : IDisposable
{
    /// <summary>Guards the lists of received messages. All clients share this lock.</summary>
    protected static readonly Lock _lock = new();
    /// <summary>Guards the pool of <see cref="AsyncEvent"/>. All clients share this lock.</summary>
    protected static readonly Lock _lock_Pool = new();

    protected volatile AsyncTcpSessionWrapper? _session;
    bool disposed;

    ~NetBase() => Dispose(disposing: false);

    /// <summary>Creates the session of a client. Tests replace it, to connect without a socket.</summary>
    public static Func<AsyncTcpSessionWrapper> NewSession { get; set; } = static () => new AsyncTcpSessionWrapper();

    public bool IsConnected => _session is { IsConnected: true };
    public bool IsValidSession => IsConnected;

    public virtual void Dispose()
    {
        Dispose(disposing: true);
        GC.SuppressFinalize(this);
    }

    public virtual bool PacketProcess(Packet packet) => true;

    protected virtual void Dispose(bool disposing)
    {
        if (disposed)
            return;
        // Drops the session, which still sends pending data but raises no more events.
        _session?.Drop();
        _session = null;
        disposed = true;
    }

    public abstract void Update();

    protected abstract void Session_DataReceived(AsyncTcpSession sender, byte[] data, int length);

    public virtual void Send(Packet packet) => Send(packet.buffer, 0, packet.packetLength);

    public void Send(byte[] data, int offset, int length) => _session?.Send(data, offset, length);

    /// <summary>Creates a session. If the previous session still exists, only closes that session and returns false.</summary>
    protected bool CreateSession(Action<AsyncTcpSession>? connected, Action<AsyncTcpSession>? closed,
        Action<AsyncTcpSession, byte[], int>? dataReceived, Action<AsyncTcpSession, Exception>? error)
    {
        if (_session is { } old)
        {
            old.Close();
            return false;
        }
        var session = NewSession();
        session.Connected += connected;
        session.Closed += closed;
        session.DataReceived += dataReceived;
        session.Error += error;
        _session = session;
        return true;
    }

    protected void _ConnectServer(IPEndPoint endPoint)
    {
        if (_session is not { } session)
            return;
        session.NoDelay = true;
        session.Connect(endPoint);
    }

    public void Close()
    {
        if (_session is { IsConnected: true } session)
        {
            // Only closes the session here. The Closed event then deletes the session.
            session.Close();
            VYRLog.Info("*** Disconnet ***");
        }
        else
        {
            DeleteSession();
        }
    }

    /// <summary>Deletes a disconnected session. Closes a connected one, which the Closed event then deletes.</summary>
    protected void DeleteSession()
    {
        if (_session is not { } session)
            return;
        if (session.IsConnected)
        {
            session.Close();
            return;
        }
        session.Drop();
        _session = null;
    }
}
