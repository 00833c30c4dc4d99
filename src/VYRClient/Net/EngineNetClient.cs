using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using VYRShareLib;

namespace VYRClient;

/// <summary>Network client that decodes messages on the socket's threads, and handles them on the main thread.</summary>
public class EngineNetClient : NetClient
{
    const ushort CONNECTED = 100, CONNECTED_FAILD = 101, CLOSED = 102, ERROR = 104;

    static readonly EngineObjectPool<AsyncEvent> asyncEventPool = new(100, onPush: queued => queued.OnReset());

    readonly ConcurrentDictionary<ushort, Action<IPacket>> _packetActionDic = new();
    readonly ConcurrentDictionary<ushort, Type> packetTypeDic = new();
    List<AsyncEvent> _eventList = [];
    List<AsyncEvent> _eventUpdateList = [];

    /// <summary>Raised on the socket's thread, just before a decoded message is queued.</summary>
    public event Action<AsyncEvent> onCreatedAsyncEvent = static _ => { };

    /// <summary>Raised on the main thread after a message's handler has run.</summary>
    public event Action<AsyncEvent> onAsyncEvent = static _ => { };

    /// <summary>Raised instead of <see cref="onAsyncEvent"/> if the message's own handler has thrown an exception.</summary>
    public event Action<AsyncEvent> onFailedAsyncEvent = static _ => { };

    public IReadOnlyDictionary<ushort, Action<IPacket>> packetActionDic => _packetActionDic;

    /// <summary>The address of the last attempt to connect; null once the client has connected.</summary>
    public IPEndPoint? serverInfo { get; private set; }

    /// <summary>The text of the last connection error.</summary>
    public string strError { get; private set; } = "";

    /// <summary>Returns the address of a host; null if the host is unknown.</summary>
    public static IPEndPoint? GetIpEndPoint(string host, int port)
    {
        if (IPAddress.TryParse(host, out var address))
            return new IPEndPoint(address, port);
        try
        {
            return new IPEndPoint(Dns.GetHostAddresses(host)[0], port);
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Begins to connect. If an old session still exists, only closes that session and returns false.</summary>
    public bool ConnectServer(IPEndPoint endPoint)
    {
        serverInfo = endPoint;
        var isNew = CreateSession(OnConnected, OnClosed, Session_DataReceived, OnError);
        strError = "";
        if (isNew)
            _ConnectServer(endPoint);
        return isNew;
    }

    public override void Send(Packet packet)
    {
        packet.seq = GetSequenceCount();
        base.Send(packet);
        EnginePacketBuilder.KeepSent(packet);
    }

    public virtual bool PacketBind(ushort type, Action<IPacket> handler)
    {
        _packetActionDic[type] = handler;
        return true;
    }

    public virtual bool PacketBind(ushort type, Type messageClass)
    {
        packetTypeDic[type] = messageClass;
        return true;
    }

    public virtual void PacketUnbind(ushort type)
    {
        if (_packetActionDic.TryRemove(type, out _))
            packetTypeDic.TryRemove(type, out _);
    }

    [PublicAPI] public void PacketClearBind() => _packetActionDic.Clear();

    public bool HasPacketAction(ushort type) => _packetActionDic.ContainsKey(type);

    public override bool PacketProcess(Packet packet) => Process(packet, message: null);

    /// <summary>Queues a connection event for this client's own handlers. Sends nothing to the server.</summary>
    public void SendClientPacket(ushort type, string text = "")
    {
        IPacket? message = type switch
        {
            CONNECTED => new CC_CONNECTED(),
            CONNECTED_FAILD => new CC_CONNECTED_FAILD(),
            CLOSED => new CC_CLOSED(),
            ERROR => new CC_ERROR { msg = text },
            _ => null,
        };
        if (message?.Build() is { } frame)
            // Passes the message object along with its frame, because the frame lacks the text of CC_ERROR.
            Process(frame, message);
    }

    public virtual void EnqueueEvent(AsyncEvent queued)
    {
        lock (_lock)
            _eventList.Add(queued);
    }

    /// <summary>Calls the handlers of all messages that have arrived.</summary>
    public override void Update()
    {
        lock (_lock)
        {
            if (_eventList.Count > 0)
                VYRLibExtensions.Swap(ref _eventList, ref _eventUpdateList);
        }
        if (_eventUpdateList.Count == 0)
            return;
        var count = _eventUpdateList.Count;
        for (var i = 0; i < count; i++)
            Dispatch(_eventUpdateList[i]);
        lock (_lock_Pool)
        {
            foreach (var done in _eventUpdateList)
                asyncEventPool.Push(done);
        }
        _eventUpdateList.Clear();
    }

    void Dispatch(AsyncEvent queued)
    {
        var isHandled = false;
        try
        {
            queued.Invoke();
            isHandled = true;
            // Runs the hooks on this message.
            onAsyncEvent(queued);
        }
        catch (Exception error)
        {
            ThrottledErrorLog.Write($"Handling message {queued.Type}", error);
            if (!isHandled)
                onFailedAsyncEvent(queued);
        }
    }

    /// <param name="message">the decoded message; null to decode it from the packet</param>
    bool Process(Packet packet, IPacket? message)
    {
        var type = packet.type;
        if (!_packetActionDic.TryGetValue(type, out var handler))
        {
            // Logs only a warning, because the scene that handles this message may have closed.
            VYRLog.Warn($"Failed to GlobalPacketProcess, Not Defined PacketType : {type}");
            return false;
        }
        try
        {
            message ??= PacketBuildWrapper.Deserialize(packet, packetTypeDic[type]);
            AsyncEvent queued;
            lock (_lock_Pool)
                queued = asyncEventPool.Pop();
            queued.SetAsyncEvent(handler, type, message);
            onCreatedAsyncEvent(queued);
            EnqueueEvent(queued);
            return true;
        }
        catch (Exception error)
        {
            ThrottledErrorLog.Write($"Receiving message {type}", error);
            return false;
        }
    }

    void OnConnected(AsyncTcpSession sender)
    {
        serverInfo = null;
        var isConnected = sender.IsConnected;
        // Deletes a failed session before reporting the failure, so that the callback can connect again at once.
        if (!isConnected)
            DeleteSession();
        SendClientPacket(isConnected ? CONNECTED : CONNECTED_FAILD);
    }

    void OnClosed(AsyncTcpSession sender)
    {
        DeleteSession();
        SendClientPacket(CLOSED);
    }

    void OnError(AsyncTcpSession sender, Exception error)
    {
        strError = error.Message;
        // Deletes the session after a failed connection attempt, because no Closed event will follow.
        if (!sender.IsConnected)
            DeleteSession();
        SendClientPacket(ERROR, strError);
        if (!sender.IsConnected || error is not SocketException socketError)
            return;
        var hasAlreadyEnded = IsIgnorableSocketError(socketError.SocketErrorCode);
        // If the connection is still open, DeleteSession only closes it. The Closed event then deletes the session.
        if (!hasAlreadyEnded)
            DeleteSession();
    }

    /// <summary>Whether the error means that the connection has already ended, so that it need not be closed.</summary>
    static bool IsIgnorableSocketError(SocketError code) =>
        code is SocketError.ConnectionAborted or SocketError.ConnectionReset or SocketError.Shutdown or SocketError.OperationAborted;
}
