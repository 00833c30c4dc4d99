using VYRShareLib;

namespace LocalServer;

/// <summary>Someone at the other end of a connection, or a bot, who has none.</summary>
public abstract class ServerClient(LocalServers servers, ServerConnection? connection)
{
    public LocalServers Servers => servers;

    /// <summary>Whether it has signed in.</summary>
    public abstract bool HasSignedIn { get; }

    /// <summary>Whether the server is done with it. What it still sends is not heard.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>The requests that nobody answers, each logged once: otherwise any program on this machine could fill the log.</summary>
    internal HashSet<ushort> ReportedRequests { get; } = [];

    /// <summary>The message is encoded at once and may be changed afterwards. It goes out at the end of the step.</summary>
    public virtual void Send(IPacket message)
    {
        if (connection is null || IsClosed)
            return;
        var result = (message as IReply)?.Result ?? eCommonResult.Success;
        if (result != eCommonResult.Success && !Refusals.IsShown(message, result))
            servers.Log.Error($"{message.GetType().Name} returns {result}, which the player would not see: PacketMsgTable.json has no row for {(int)result}");
        servers.Outbox.Add(connection, message);
    }

    /// <summary>Ends the connection after all that was sent.</summary>
    public void Close()
    {
        if (connection is null || IsClosed)
            return;
        IsClosed = true;
        servers.Outbox.AddEnd(connection);
    }
}
