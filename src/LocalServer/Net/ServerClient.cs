using VYRShareLib;

namespace LocalServer;

/// <summary>A client of a server, or a bot, which has no connection.</summary>
public abstract class ServerClient(LocalServers servers, ServerConnection? connection)
{
    public LocalServers Servers => servers;

    public abstract bool HasSignedIn { get; }

    /// <summary>Whether <see cref="Close"/> was called, after which requests are ignored. Always false for bots.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Number of messages that arrived before the login.</summary>
    internal int MessagesBeforeLogin { get; set; }

    /// <summary>Ids of rejected requests. Each is logged once, so that clients cannot fill the log.</summary>
    internal HashSet<ushort> ReportedRequests { get; } = [];

    /// <summary>Encodes a message immediately, and sends it after the server's changes are saved.</summary>
    public virtual void Send(IPacket message)
    {
        if (connection is null || IsClosed)
            return;
        var result = (message as IReply)?.Result ?? eCommonResult.Success;
        if (result != eCommonResult.Success && !Refusals.IsShown(message, result))
            servers.Log.Error($"{message.GetType().Name} returns {result}, which the player would not see: PacketMsgTable.json has no row for {(int)result}");
        servers.Outbox.Add(connection, message);
    }

    /// <summary>Closes the connection after all queued messages are sent.</summary>
    public void Close()
    {
        if (connection is null || IsClosed)
            return;
        IsClosed = true;
        servers.Outbox.AddEnd(connection);
    }
}
