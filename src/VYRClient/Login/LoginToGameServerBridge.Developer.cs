using System.Globalization;
using Engine;

namespace VYRClient;

// Parses login ids to which a developer has added a server address.
public partial class LoginToGameServerBridge
{
    /// <summary>Returns the name at the beginning of a login id.</summary>
    public static string RemoveUserNameCustomAddress(string userID)
    {
        var cut = userID.IndexOf('@');
        if (cut < 0)
            cut = userID.IndexOf(':');
        return cut < 0 ? userID : userID[..cut];
    }

    /// <summary>Returns the part of a login id after the first colon, or an empty string.</summary>
    [PublicAPI]
    public static string userIdIPParse(string userID)
    {
        var colon = userID.IndexOf(':');
        return colon < 0 ? "" : userID[(colon + 1)..];
    }

    public CustomConnection ParseCustomConnectionData(string userID, LoginServerConnecter connecter)
    {
        var made = new CustomConnection { userID = userID };
        RemoveCustomServerAddress();
        if (userID.Contains(':'))
        {
            // Format: name:address:port. The address's last byte identifies the game server.
            var parts = userID.Split(':');
            made.userID = parts[0];
            made.gameserverIPKey = Number(Part(parts[1].Split('.'), 3));
            made.gameServerPort = Number(Part(parts, 2));
            // Includes the colon, because LoginDevUI shows this address right after the name.
            NetworkManager.CustomServerAddress = ":" + parts[1];
        }
        else if (userID.Contains('@'))
        {
            // Format: name@address@client version@product version@revision@service
            var parts = userID.Split('@');
            made.userID = parts[0];
            made.loginServerIP = parts[1];
            var service = parts.Length > 5 ? Number(parts[5]) : PlatformManager.Instance.GetServiceID(GameConfig.System.productType);
            NetworkManager.SetCustomLoginInfo(parts[1], Part(parts, 2), Part(parts, 3), Number(Part(parts, 4)), service);
        }
        else
        {
            made.gameserverIPKey = NetworkManager.GetDevelopIPKey();
        }
        return made;
    }

    [PublicAPI] public InputField? GetUIInputID() => _loginDevUI == null ? null : _loginDevUI._inputId;

    void SetUserID(string userID)
    {
        Network.userID = userID;
        GameManager.UserLoginID = userID;
        if (_loginDevUI != null)
            _loginDevUI.SetInputId(userID);
    }

    void SetUICurrentLoginLabel(string text)
    {
        if (_loginDevUI != null)
            _loginDevUI.SetCurrentLoginServer(text);
    }

    static void RemoveCustomServerAddress() => NetworkManager.CustomServerAddress = "";

    static string Part(string[] parts, int index) => index < parts.Length ? parts[index] : "";

    static int Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
