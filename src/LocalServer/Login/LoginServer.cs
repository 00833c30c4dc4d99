using VYRShareLib;

namespace LocalServer;

/// <summary>Signs accounts in and sends them to the game server.</summary>
public sealed class LoginServer : Server<LoginClient>
{
    public LoginServer(LocalServers servers) : base(servers, servers.Options.LoginPort)
    {
        SignIn.Register(this);
        ServerGroups.Register(this);
        WaitingQueue.Register(this);
        // Ignores lobby pings, which a client keeps sending while it signs in again.
        On<CS_LobbyPing>(static (_, _) => { }, beforeLogin: true);
    }

    public void Step()
    {
        AnswerRequests();
        WaitingQueue.Step(this);
    }

    protected override LoginClient CreateClient(ServerConnection connection) => new(this, connection);
}
