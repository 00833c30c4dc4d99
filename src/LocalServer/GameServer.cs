namespace LocalServer;

/// <summary>Lobby and zones. Each feature answers its own requests and needs one line here.</summary>
public sealed class GameServer : Server<Player>
{
    public GameServer(LocalServers servers) : base(servers.Options.GamePort, servers.Log)
    {
        Servers = servers;
        GameLogin.Register(this);
        Pings.Register(this);
        Settings.Register(this);
        Coupons.Register(this);
        CharacterSelection.Register(this);
        CharacterCreation.Register(this);
        CharacterDeletion.Register(this);
        CharacterRename.Register(this);
        ZoneEntry.Register(this);
    }

    public LocalServers Servers { get; }

    protected override Player Welcome(ServerConnection connection) => new(this, connection);

    protected override void Left(Player player) => GameLogin.Leave(player);
}
