namespace VYRClient;

/// <summary>Servers to which a developer's login connects. Players have the default values.</summary>
public class CustomConnection
{
    public string userID = "";

    /// <summary>Keys by which the login server finds a developer's game server, 0 for none.</summary>
    public int gameserverIPKey, gameServerPort;

    public string loginServerIP = "";
    public int loginServerPort = LoginServerConnecter._DEFAULT_PORT_;
}
