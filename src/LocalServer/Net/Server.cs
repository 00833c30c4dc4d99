using VYRShareLib;

namespace LocalServer;

/// <summary>Passes requests to their handlers, one at a time and in the order of arrival.</summary>
public abstract class Server<TClient>(LocalServers servers, int port) where TClient : ServerClient
{
    /// <summary>Maximum number of messages from a client that has not signed in. The game sends only a few. Without a limit, other programs could keep the server busy with pings.</summary>
    const int MaxMessagesBeforeLogin = 1000;

    readonly Dictionary<ushort, Handler> _handlers = [];
    readonly Dictionary<ServerConnection, TClient> _clients = [];
    readonly Queue<Action> _afterReply = [];
    bool _isAnswering;

    sealed record Handler(Type Request, Action<TClient, IPacket> Run, bool BeforeLogin);

    public LocalServers Servers => servers;
    public ServerPort Port { get; } = new(port, servers.Log);

    /// <summary>The connected clients that have sent at least one request.</summary>
    public IEnumerable<TClient> Clients => _clients.Values;

    /// <summary>Registers a request's handler, which returns the reply. Before the login only requests with <paramref name="beforeLogin"/> are accepted.</summary>
    public void On<TRequest, TReply>(Func<TClient, TRequest, TReply> answer, bool beforeLogin = false)
        where TRequest : IPacket, new() where TReply : IPacket =>
        On<TRequest>((client, request) => client.Send(answer(client, request)), beforeLogin);

    /// <summary>Registers the handler of a request. The handler must send any replies itself.</summary>
    public void On<TRequest>(Action<TClient, TRequest> handle, bool beforeLogin = false) where TRequest : IPacket, new() =>
        _handlers.Add(new TRequest().PacketType, new Handler(typeof(TRequest), (client, request) => handle(client, (TRequest)request), beforeLogin));

    /// <summary>Whether a feature has registered a handler for the request.</summary>
    public bool Answers(Type request) => _handlers.Values.Any(handler => handler.Request == request);

    /// <summary>Runs an action after the reply to the current request; outside of a request, at once.</summary>
    public void AfterReply(Action act)
    {
        if (_isAnswering)
            _afterReply.Enqueue(act);
        else
            act();
    }

    protected void AnswerRequests()
    {
        while (Port.TryTake(out var connection, out var frame))
        {
            if (frame is null)
            {
                if (_clients.Remove(connection, out var gone))
                    HandleDisconnect(gone);
                continue;
            }
            if (connection.IsClosedByServer)
                continue;
            if (!_clients.TryGetValue(connection, out var client))
            {
                client = CreateClient(connection);
                _clients.Add(connection, client);
            }
            if (!client.IsClosed)
                HandleFrame(client, frame);
        }
    }

    /// <summary>Handles a request of a bot, which has no connection.</summary>
    internal void Handle(TClient client, IPacket request)
    {
        if (FindHandler(client, request.PacketType) is { } handler)
            Run(client, handler, request);
    }

    protected abstract TClient CreateClient(ServerConnection connection);

    protected virtual void OnDisconnected(TClient client) { }

    /// <summary>Sends an error reply if the client waits for one. Without it, the client could not send the request again.</summary>
    protected static void SendError(TClient client, ushort request, eCommonResult reason)
    {
        if (Refusals.CreateUnlockingReply(request, reason) is { } reply)
            client.Send(reply);
    }

    void HandleDisconnect(TClient client)
    {
        try
        {
            OnDisconnected(client);
        }
        catch (Exception error)
        {
            // Only logs the error, because an error with one client must not stop the server for the others.
            servers.Log.Error($"A disconnect could not be handled: {error}");
        }
    }

    void HandleFrame(TClient client, Packet frame)
    {
        if (!client.HasSignedIn)
        {
            client.MessagesBeforeLogin++;
            if (client.MessagesBeforeLogin > MaxMessagesBeforeLogin)
            {
                client.Close();
                return;
            }
        }
        if (FindHandler(client, frame.type) is not { } handler)
            return;
        if (Read(client, frame, handler) is { } request)
            Run(client, handler, request);
    }

    /// <summary>Returns the handler of a request, or rejects the request and returns null.</summary>
    Handler? FindHandler(TClient client, ushort type)
    {
        if (_handlers.TryGetValue(type, out var handler) && (client.HasSignedIn || handler.BeforeLogin))
            return handler;
        Reject(client, type);
        return null;
    }

    void Reject(TClient client, ushort type)
    {
        var isFirst = client.ReportedRequests.Add(type);
        if (VYRShareLibSerializer.MessageClass(type)?.Name is not { } name)
        {
            if (isFirst)
                servers.Log.Info($"A client sent the unknown message {type}");
        }
        else if (!client.HasSignedIn)
        {
            servers.Log.Info($"{name} was sent before the login: the connection is closed");
            client.Close();
        }
        else
        {
            if (isFirst)
                servers.Log.Error($"No feature has registered a handler for {name}");
            SendError(client, type, eCommonResult.NotImplemented);
        }
    }

    IPacket? Read(TClient client, Packet frame, Handler handler)
    {
        try
        {
            return PacketBuilder.Instance.Deserialize(frame, handler.Request);
        }
        catch (WireFormatException error)
        {
            servers.Log.Info($"{handler.Request.Name} cannot be read, so the connection is closed: {error.Message}");
            client.Close();
            return null;
        }
    }

    void Run(TClient client, Handler handler, IPacket request)
    {
        try
        {
            // After the login, waits until the tables are loaded, because the handler may read them.
            if (client.HasSignedIn)
                _ = ServerTables.All;
            _isAnswering = true;
            handler.Run(client, request);
            _isAnswering = false;
            while (_afterReply.TryDequeue(out var act))
                act();
        }
        catch (Exception error)
        {
            _isAnswering = false;
            _afterReply.Clear();
            servers.Log.Error($"{handler.Request.Name} failed: {error}");
            // Closes the connection, because the client may wait forever for the failed handler's reply.
            client.Close();
        }
    }
}
