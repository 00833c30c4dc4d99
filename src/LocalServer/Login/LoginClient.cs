using VYRShareLib;

namespace LocalServer;

/// <summary>A client of the login server.</summary>
public sealed class LoginClient(LoginServer server, ServerConnection connection) : ServerClient(server.Servers, connection)
{
    public LoginServer Server => server;

    /// <summary>None before the login.</summary>
    public Account? Account { get; set; }

    /// <summary>The group that it waits for in the queue.</summary>
    public ServerGroupInfo? WaitsFor { get; set; }
    public DateTime WaitEnd { get; set; }

    public override bool HasSignedIn => Account is not null;
}
