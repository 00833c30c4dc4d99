using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class NetworkManager
{
    const string AddressSetting = "UserGameServerAddress";
    const int PlayStoreMarket = 1;
    const int GuestMemberType = 9999;
    const int StandardServiceID = 1291;

    static bool _useCustomLogin;
    static string _userAddress = "";
    static string _customloginVersion = "";
    static string _customloginProductVersion = "";
    static int _customloginAssetbundleRevision;
    static int _customloginsvcID;

    /// <summary>Address that a developer has entered after the login id: "@login server" or ":game server".</summary>
    public static string CustomServerAddress
    {
        get
        {
            if (_userAddress.Length == 0)
                _userAddress = StoredSettings.GetString(AddressSetting);
            return _userAddress;
        }
        set
        {
            if (_userAddress == value)
                return;
            _userAddress = value;
            StoredSettings.Set(AddressSetting, value);
        }
    }

    /// <summary>Sets the server address, versions and service id for logins. If <paramref name="serverIP"/> is empty, logins use the build's values.</summary>
    public static void SetCustomLoginInfo(string serverIP, string version, string productVersion, int assetbundleRevision, int svcID)
    {
        _useCustomLogin = serverIP.Length > 0;
        if (!_useCustomLogin)
            return;
        // Adds "@", because the login screen shows the address after the last login id, as in "id@address".
        CustomServerAddress = "@" + serverIP;
        _customloginVersion = version;
        _customloginProductVersion = productVersion;
        _customloginAssetbundleRevision = assetbundleRevision;
        _customloginsvcID = svcID;
    }

    /// <summary>Replaces the build's values in a login request by those that a developer has entered.</summary>
    public static void SetCustomLoginInfo(CS_Login pk)
    {
        if (_customloginVersion.Length > 0)
            pk.clientVersion = _customloginVersion;
        if (_customloginProductVersion.Length > 0)
            pk.clientProductVersion = _customloginProductVersion;
        if (_customloginAssetbundleRevision != 0)
            pk.clientAssetBundleVersion = _customloginAssetbundleRevision;
        if (_customloginsvcID is not (0 or StandardServiceID))
            pk.svcId = _customloginsvcID;
        // Reports the desktop version as Android.
        pk.osType = "Android";
    }

    /// <summary>Returns the last byte of this device's IPv4 address, which identifies a developer's game server.</summary>
    public static int GetDevelopIPKey()
    {
        var address = Dns.GetHostAddresses(Dns.GetHostName()).FirstOrDefault(a => a.AddressFamily == AddressFamily.InterNetwork);
        return address?.GetAddressBytes()[3] ?? 0;
    }

    /// <summary>Returns the API level from the operating system's name, or the whole name if it has none.</summary>
    public static string ParseOSVersion() => ParseOSVersion(Environment.OSVersion.VersionString);

    public static string ParseOSVersion(string operatingSystem) =>
        operatingSystem.Split(' ').FirstOrDefault(part => part.Contains("API-")) ?? operatingSystem;

    public void SendLoginServer(string id)
    {
        var system = GameConfig.System;
        var pk = new CS_Login
        {
            loginId = id,
            clientVersion = system.buildVersion,
            clientConfiguration = system.buildConfiguration,
            clientPlatform = system.buildPlatform,
            clientProductVersion = system.buildProductVersion,
            clientDeviceID = system.DeviceID,
            clientAssetBundleVersion = AssetBundleManager.PatchDataRevision,
        };
        SetPlatformInfo(pk);
        if (_useCustomLogin)
            SetCustomLoginInfo(pk);
        GameConfig.LoadAccountData(id);
        SendPacket(pk);
    }

    public void SendServerGroup(int serverGroupId, int gameServerIPKey, int gameServerPort)
    {
        lastServerGroupId = serverGroupId;
        SendPacket(new CS_SelectServerGroup { serverGroupId = serverGroupId, developIPKey = gameServerIPKey, developPortKey = gameServerPort });
    }

    public void SendLoginGameServer(string name, string sessionKey)
    {
        var pk = new CS_LoginGameServer
        {
            loginId = name,
            sessionKey = sessionKey.Length > 0 ? sessionKey : sessionInfo.key,
            clientVersion = _useCustomLogin ? _customloginVersion : GameConfig.System.buildVersion,
            clientDeviceName = Environment.MachineName,
        };
        SetPlatformInfo(pk);
        SendPacket(pk);
    }

    /// <summary>Signs in again after the connection was lost during play.</summary>
    public void SendFastLoginGameServer(string name)
    {
        var pk = new CS_LoginFastGameServer
        {
            loginId = name,
            sessionKey = sessionInfo.key,
            clientVersion = GameConfig.System.buildVersion,
            clientDeviceName = Environment.MachineName,
        };
        SetPlatformInfo(pk);
        // Removes the zone's limited-time events, such as level buffs. The server sends them again.
        WebEventManager.instance.ClearZoneEventData();
        SendPacket(pk);
    }

    public void SendChannelLogout(eChannelLogoutType logoutType) =>
        SendPacket(new CS_CHANNEL_LOGOUT { loginId = GameManager.UserLoginID, logoutType = logoutType });

    public void SetPlatformInfo(CS_Login pk)
    {
        var platform = PlatformManager.Instance;
        pk.svcId = platform.GetServiceID(GameConfig.System.productType);
        if (platform.IsDummyPlatform())
            return;
        pk.qwSN = platform.GetUserID_SN();
        pk.qwToken = platform.GetSessionToken();
        pk.country_code = platform.GetCountry();
        // Reports the desktop version as an Android app from the Play Store.
        pk.market = PlayStoreMarket;
        pk.osType = "Android";
        pk.osVersion = ParseOSVersion();
        pk.language = CultureInfo.InstalledUICulture.EnglishName.Split(' ')[0];
        pk.qwaCode = platform.GetUserID_Code();
    }

    public void SetPlatformInfo(CS_LoginGameServer pk) => (pk.market, pk.country_code, pk.osVersion, pk.memType) = PlatformInfo();

    public void SetPlatformInfo(CS_LoginFastGameServer pk) => (pk.market, pk.country_code, pk.osVersion, pk.memType) = PlatformInfo();

    public void SetPlatformInfo(CS_ChannelLogin pk) => (pk.market, pk.country_code, pk.osVersion, pk.memType) = PlatformInfo();

    static (int Market, string? Country, string? OsVersion, int MemberType) PlatformInfo()
    {
        var platform = PlatformManager.Instance;
        if (!platform.IsDummyPlatform())
            return (PlayStoreMarket, platform.GetCountry(), ParseOSVersion(), platform.GetPlatformAuthType());
        var memberType = platform.IsGuestAccount() ? GuestMemberType : 0;
        return (Market: 0, Country: null, OsVersion: null, memberType);
    }

    /// <summary>Begins to reconnect from the lobby, first to the login server.</summary>
    public void LobbyConnect_LoginServerConnect()
    {
        var connecter = LoginServerConnecter.MakeConnecter(idInput: null);
        ConnectServer(LobbyConnect_LoginServerSendId, OnLobbyClosed, OnLobbyError, connecter.GetStandardIP(), connecter.GetPort());
    }

    public void LobbyConnect_LoginServerSendId(bool success)
    {
        if (!success)
        {
            NetworkErrorRestartPopup_Connection();
            return;
        }
        _fastLoginFailCount = 0;
        SendLoginServer(GameManager.UserLoginID);
    }

    /// <summary>Selects the server group. Login continues when the login server closes the connection.</summary>
    public void LobbyConnect_GameServerConnect()
    {
        onClosed = LobbyConnect_GameServerLogin;
        SendServerGroup(lastServerGroupId, gameServerIPKey: 0, gameServerPort: 0);
    }

    public void LobbyConnect_GameServerLogin() => ConnectServer(success =>
    {
        if (success)
            SendLoginGameServer(GameManager.UserLoginID, sessionKey: ""); // uses the key in sessionInfo
        else
            NetworkErrorRestartPopup_Connection();
    }, OnLobbyClosed, OnLobbyError);
}
