namespace LocalServer;

/// <summary>A client of the game server.</summary>
public sealed class Player(GameServer server, ServerConnection connection) : ServerClient(connection)
{
    public GameServer Server => server;
    public LocalServers Servers => server.Servers;

    /// <summary>None before the login.</summary>
    public GameSession? Session { get; set; }

    public override bool IsKnown => Session is not null;

    public Account Account => Session!.Account;
    public int ServerGroupId => Session!.Group.id;

    /// <summary>An own character on this server group; those of others do not exist for a client.</summary>
    public SavedCharacter? FindCharacter(long id) => Account.CharactersOn(ServerGroupId).FirstOrDefault(c => c.Info.id == id);

    public void Save() => Servers.Accounts.Save(Account);
}
