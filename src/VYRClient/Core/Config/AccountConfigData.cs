namespace VYRClient;

/// <summary>The options of an account. Some are stored on this device, some by the game server.</summary>
public partial class AccountConfigData : ConfigData
{
    public Server serverSave = new();
    public Client clientSave = new();
    /// <summary>The default values, for resetting options.</summary>
    public Client clientSaveDefault = new();
    /// <summary>The login id.</summary>
    public string account = "";

    public static string GetFileName(string account) => PathOf(FileSafe(account) + ".bytes");

    public partial class Server : IConfigScope<Server>
    {
        public string lastGameserverName = "";
    }
}
