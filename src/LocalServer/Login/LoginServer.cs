namespace LocalServer;

/// <summary>Knows the accounts and shows them the way to a game server.</summary>
public sealed class LoginServer : Server<LoginClient>
{
    public LoginServer(LocalServers servers) : base(servers.Options.LoginPort, servers.Log)
    {
        Servers = servers;
        SignIn.Register(this);
        ServerGroups.Register(this);
        WaitingQueue.Register(this);
    }

    public LocalServers Servers { get; }

    public override void Step()
    {
        base.Step();
        WaitingQueue.Step(this);
    }

    protected override LoginClient Welcome(ServerConnection connection) => new(this, connection);
}
