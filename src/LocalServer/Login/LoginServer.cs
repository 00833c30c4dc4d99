using VYRShareLib;

namespace LocalServer;

/// <summary>Knows the accounts and shows them the way to a game server.</summary>
public sealed class LoginServer : Server<LoginClient>
{
    public LoginServer(LocalServers servers) : base(servers, servers.Options.LoginPort)
    {
        SignIn.Register(this);
        ServerGroups.Register(this);
        WaitingQueue.Register(this);
        // A lobby that has lost its connection comes by here, and goes on pinging.
        On<CS_LobbyPing>(static (_, _) => { }, beforeLogin: true);
    }

    public void Step()
    {
        AnswerRequests();
        WaitingQueue.Step(this);
    }

    protected override LoginClient CreateClient(ServerConnection connection) => new(this, connection);
}
