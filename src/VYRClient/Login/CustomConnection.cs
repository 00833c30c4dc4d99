namespace VYRClient;

/// <summary>Where a developer's login leads; plain players have the defaults.</summary>
public class CustomConnection
{
    public string userID = "";

    /// <summary>Tell the login server which developer's game server is meant; 0 for none.</summary>
    public int gameserverIPKey, gameServerPort;

    public string loginServerIP = "";
    public int loginServerPort = LoginServerConnecter._DEFAULT_PORT_;
}
