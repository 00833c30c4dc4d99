using VYRShareLib;

namespace LocalServer;

/// <summary>Answers requests, one at a time and in the order in which they came.</summary>
public abstract class Server<TClient>(int port, ServerLog log) where TClient : ServerClient
{
    readonly Dictionary<ushort, Answer> _answers = [];
    readonly Dictionary<ServerConnection, TClient> _clients = [];

    sealed record Answer(Type Request, Action<TClient, IPacket> Run, bool ForStrangers);

    public ServerPort Port { get; } = new(port, log);
    public IEnumerable<TClient> Clients => _clients.Values;

    /// <summary>Has a request answered. Before the login only what is for strangers is heard.</summary>
    public void On<TRequest, TReply>(Func<TClient, TRequest, TReply> answer, bool forStrangers = false)
        where TRequest : IPacket, new() where TReply : IPacket =>
        On<TRequest>((client, request) => client.Send(answer(client, request)), forStrangers);

    /// <summary>Has a request handled that gets no reply, or more than one.</summary>
    public void On<TRequest>(Action<TClient, TRequest> handle, bool forStrangers = false) where TRequest : IPacket, new() =>
        _answers.Add(new TRequest().PacketType, new Answer(typeof(TRequest), (client, request) => handle(client, (TRequest)request), forStrangers));

    public virtual void Step()
    {
        while (Port.TryTake(out var connection, out var frame))
        {
            if (frame is null)
            {
                if (_clients.Remove(connection, out var gone)) Forget(gone);
                continue;
            }
            if (connection.IsClosed) continue;
            if (!_clients.TryGetValue(connection, out var client)) _clients.Add(connection, client = Welcome(connection));
            Handle(client, frame);
        }
    }

    protected abstract TClient Welcome(ServerConnection connection);

    protected virtual void Left(TClient client) { }

    void Forget(TClient client)
    {
        try
        {
            Left(client);
        }
        catch (Exception error)
        {
            // What cannot be saved for one must not end the servers for all.
            log.Error($"A farewell failed: {error}");
        }
    }

    void Handle(TClient client, Packet frame)
    {
        var name = VYRShareLibSerializer.MessageClass(frame.type)?.Name ?? $"message {frame.type}";
        if (!_answers.TryGetValue(frame.type, out var answer))
        {
            HandleUnknown(client, frame.type, name);
            return;
        }
        if (!client.IsKnown && !answer.ForStrangers)
        {
            log.Info($"{name} before the login ends the connection");
            client.Close();
            return;
        }
        try
        {
            answer.Run(client, PacketBuilder.Instance.Deserialize(frame, answer.Request));
        }
        catch (WireFormatException error)
        {
            log.Info($"{name} cannot be read and ends the connection: {error.Message}");
            client.Close();
        }
        catch (Exception error)
        {
            // The client may hold back everything until the reply comes, so it must learn that none will.
            log.Error($"{name} failed: {error}");
            client.Close();
        }
    }

    /// <summary>Most replies without fields mean success, and a request without a reply can lock the client.</summary>
    void HandleUnknown(TClient client, ushort type, string name)
    {
        var reply = (ushort)(type + 1);
        var hasReply = client.IsKnown && VYRShareLibSerializer.MessageClass(reply) is not null;
        log.Info(hasReply ? $"{name} is not known here: an empty reply" : $"{name} is not known here: no reply");
        if (hasReply) client.SendEmpty(reply);
    }
}
