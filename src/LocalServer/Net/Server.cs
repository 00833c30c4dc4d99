using VYRShareLib;

namespace LocalServer;

/// <summary>Answers requests, one at a time and in the order in which they came.</summary>
public abstract class Server<TClient>(LocalServers servers, int port) where TClient : ServerClient
{
    readonly Dictionary<ushort, Answer> _answers = [];
    readonly Dictionary<ServerConnection, TClient> _clients = [];
    readonly Queue<Action> _afterReply = [];
    bool _isAnswering;

    sealed record Answer(Type Request, Action<TClient, IPacket> Run, bool ForStrangers);

    public LocalServers Servers => servers;
    public ServerPort Port { get; } = new(port, servers.Log);

    /// <summary>All who are connected.</summary>
    public IEnumerable<TClient> Clients => _clients.Values;

    /// <summary>Has a request answered. Before the login only what is for strangers is heard.</summary>
    public void On<TRequest, TReply>(Func<TClient, TRequest, TReply> answer, bool forStrangers = false)
        where TRequest : IPacket, new() where TReply : IPacket =>
        On<TRequest>((client, request) => client.Send(answer(client, request)), forStrangers);

    /// <summary>Has a request handled that gets no reply, or more than one.</summary>
    public void On<TRequest>(Action<TClient, TRequest> handle, bool forStrangers = false) where TRequest : IPacket, new() =>
        _answers.Add(new TRequest().PacketType, new Answer(typeof(TRequest), (client, request) => handle(client, (TRequest)request), forStrangers));

    /// <summary>Whether a feature has registered the request.</summary>
    public bool Answers(Type request) => _answers.Values.Any(answer => answer.Request == request);

    /// <summary>Does something once the request at hand has its reply; outside of a request, at once.</summary>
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
                    Forget(gone);
                continue;
            }
            if (connection.IsClosed)
                continue;
            if (!_clients.TryGetValue(connection, out var client))
                _clients.Add(connection, client = Welcome(connection));
            if (!client.IsClosed && FindAnswer(client, frame.type) is { } answer && Read(client, frame, answer) is { } request)
                Run(client, answer, request);
        }
    }

    /// <summary>Answers a request that came over no connection.</summary>
    internal void Handle(TClient client, IPacket request)
    {
        if (FindAnswer(client, request.PacketType) is { } answer)
            Run(client, answer, request);
    }

    protected abstract TClient Welcome(ServerConnection connection);

    protected virtual void Left(TClient client) { }

    /// <summary>A request that holds a lock would stop the client until a reply comes.</summary>
    protected static void Unlock(TClient client, ushort request, eCommonResult reason)
    {
        if (Refusals.Unlock(request, reason) is { } reply)
            client.Send(reply);
    }

    void Forget(TClient client)
    {
        try
        {
            Left(client);
        }
        catch (Exception error)
        {
            // What cannot be saved for one must not end the servers for all.
            servers.Log.Error($"A farewell failed: {error}");
        }
    }

    Answer? FindAnswer(TClient client, ushort type)
    {
        if (_answers.TryGetValue(type, out var answer) && (client.IsKnown || answer.ForStrangers))
            return answer;
        if (VYRShareLibSerializer.MessageClass(type)?.Name is not { } name)
        {
            if (client.Unheard.Add(type))
                servers.Log.Info($"There is no message {type}");
        }
        else if (!client.IsKnown)
        {
            servers.Log.Info($"{name} before the login ends the connection");
            client.Close();
        }
        else
        {
            if (client.Unheard.Add(type))
                servers.Log.Error($"No feature of the server has registered {name}");
            Unlock(client, type, eCommonResult.NotImplemented);
        }
        return null;
    }

    IPacket? Read(TClient client, Packet frame, Answer answer)
    {
        try
        {
            return PacketBuilder.Instance.Deserialize(frame, answer.Request);
        }
        catch (WireFormatException error)
        {
            servers.Log.Info($"{answer.Request.Name} cannot be read and ends the connection: {error.Message}");
            client.Close();
            return null;
        }
    }

    void Run(TClient client, Answer answer, IPacket request)
    {
        try
        {
            // Rules reach the tables by themselves, and would not wait for them.
            if (client.IsKnown)
                _ = ServerTables.All;
            _isAnswering = true;
            answer.Run(client, request);
            _isAnswering = false;
            while (_afterReply.TryDequeue(out var act))
                act();
        }
        catch (Exception error)
        {
            _isAnswering = false;
            _afterReply.Clear();
            // The client may hold back everything until the reply comes, so it must learn that none will.
            servers.Log.Error($"{answer.Request.Name} failed: {error}");
            client.Close();
        }
    }
}
