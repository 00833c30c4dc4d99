using VYRShareLib;

namespace LocalServer;

public sealed class LoginClient(LoginServer server, ServerConnection connection) : ServerClient(server.Servers, connection)
{
    public LoginServer Server => server;

    /// <summary>The login id that the client has sent with the right token, or null. Its account may be blocked or waiting to be closed.</summary>
    public string? LoginId { get; set; }

    /// <summary>The account that has signed in, or null.</summary>
    public Account? Account { get; set; }

    /// <summary>The server group in whose queue the client waits, or null.</summary>
    public ServerGroupInfo? WaitsFor { get; set; }
    public DateTime WaitEnd { get; set; }

    public override bool HasSignedIn => Account is not null;
}
