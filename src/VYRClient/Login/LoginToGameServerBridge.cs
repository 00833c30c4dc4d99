using System.Collections;
using System.Net.Sockets;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Runs a login, from the login server to the selected game server.</summary>
public partial class LoginToGameServerBridge : Component
{
    const int ShortestLoginID = 5;
    const float LabelSeconds = 2;
    const float LongestAnswerSeconds = 30;

    public LoginDevUI? _loginDevUI;
    public WindowLogin? _loginUI;

    CustomConnection _customConnection = new();
    string _lastServerIP = "";
    int _lastServerPort;
    int _lastGameserverId;
    string _lastGameServerName = "";
    eServerCustomConfig _lastServerCustomConfig;

    /// <summary>The account's characters by server group, as the login reply lists them.</summary>
    readonly Dictionary<string, List<CharacterNameInfo>> _myCharOnServer = [];

    /// <summary>Whether the selected server group has admitted the account.</summary>
    bool _isAdmitted;

    Coroutine? _answerTimeout;

    /// <summary>Whether a step of the login is running. A second one must not start meanwhile.</summary>
    public bool IsBusy { get; private set; }

    static NetworkManager Network => NetworkManager.Instance;

    public void Init(WindowLogin loginUI, LoginDevUI devUI)
    {
        _loginUI = loginUI;
        _loginDevUI = devUI;
    }

    public void SetLastGameServer(int id, string name, eServerCustomConfig config)
    {
        _lastGameserverId = id;
        _lastGameServerName = name;
        _lastServerCustomConfig = config;
    }

    public int GetLastGameServerId() => _lastGameserverId;
    public string GetLastGameServerName() => _lastGameServerName;
    [PublicAPI] public eServerCustomConfig GetLastGameServerCustomConfig() => _lastServerCustomConfig;
    [PublicAPI] public string GetLastServerIP() => _lastServerIP;
    [PublicAPI] public int GetLastServerPort() => _lastServerPort;

    public void StartLogin(LoginServerConnecter connecter, eLoginServerType type, string userID, string? ipAddress)
    {
        SetLabel("UITitle_MsgConnectingLoginServer");
        SetUserID(userID);
        var id = userID;
        string address;
        var port = connecter.GetPort();
        if (type != eLoginServerType.CustomAdress)
            RemoveCustomServerAddress();
        if (type is eLoginServerType.Sub1 or eLoginServerType.Sub2 or eLoginServerType.Sub3)
        {
            // Removes a typed server address, because Sub1 to Sub3 have their own addresses.
            id = RemoveUserNameCustomAddress(id);
            SetUserID(id);
        }
        switch (type)
        {
            case eLoginServerType.CustomAdress:
                _customConnection = ParseCustomConnectionData(id, connecter);
                id = _customConnection.userID;
                // Sets only the id, because SetUserID would also remove the typed server address from the developer panel.
                GameManager.UserLoginID = id;
                if (_customConnection.loginServerIP.Length > 0)
                {
                    address = _customConnection.loginServerIP;
                    port = _customConnection.loginServerPort;
                }
                else
                {
                    address = LoginServerConnecter._ADDRESS_TX9_INTERNAL_;
                    port = LoginServerConnecter._LOCAL_DEV_PORT_;
                }
                SetUICurrentLoginLabel("- Local/Custom -");
                break;
            case eLoginServerType.Sub1:
                address = connecter.GetSub1IP();
                SetUICurrentLoginLabel(connecter.GetSub1ConnectionName());
                break;
            case eLoginServerType.Sub2:
                address = LoginServerConnecter._ADDRESS_TX9_QA_;
                SetUICurrentLoginLabel("- TX9 QA -");
                break;
            case eLoginServerType.Sub3:
                address = LoginServerConnecter._ADDRESS_TX9_BALANCE_;
                SetUICurrentLoginLabel("- TX9 Balance -");
                break;
            default:
                address = connecter.GetStandardIP();
                SetUICurrentLoginLabel(connecter.GetStandardConnectionName());
                break;
        }
        if (!CanLoginIDLength(id))
        {
            ShowBox("UIConfirm", Localization.Get("UITitle_MsgSecondCertified2"));
            LoginManager.SetConnectionLabel("");
            LoginConnectionFailUIProcess();
            return;
        }
        _lastServerIP = address;
        _lastServerPort = port;
        ConnectToLoginServer();
    }

    /// <summary>Signs in again at the same login server.</summary>
    public void ReconnectLastLoginServer() => ConnectToLoginServer();

    public void SendPacketAccountRestore(string loginId) => Network.SendPacket(new CS_AccountRestore { loginId = loginId });

    public void OnConnectionPacketResultLoginFinish(bool success, List<ServerGroupInfo>? serverGroupList, int lastServerGroupId, string lastServerName,
        eServerCustomConfig lastConfig, bool isWhiteMember)
    {
        LoginManager.SetConnectionLabel("");
        var isIn = success && serverGroupList is { Count: > 0 };
        ShowDevLoginButton(!isIn);
        if (isIn)
        {
            EndStep();
            SetUIOnReceiveServerGroupList(serverGroupList!, lastServerGroupId, lastServerName, lastConfig, isWhiteMember);
        }
        else if (Network.IsConnected)
        {
            // Makes the server close the connection, which ends this step of the login.
            LeaveServer();
        }
        else
        {
            EndStep();
        }
    }

    /// <summary>Updates the server list. Adds the account's characters, which <paramref name="serverGroups"/> lacks.</summary>
    public void OnReceiveServergroupList(List<ServerGroupInfo> serverGroups)
    {
        foreach (var group in serverGroups)
        {
            if (_myCharOnServer.TryGetValue(group.name ?? "", out var names))
                group.characterNameList = names;
        }
        if (_loginUI != null)
            _loginUI.RefreshServerList(serverGroups);
    }

    /// <summary>Requests admission to the selected server group. Once admitted, the client connects to the game server.</summary>
    public void ConnectToGameServer()
    {
        if (_lastGameserverId == 0)
        {
            ShowBox("UITitle_MsgGameLoadingTxt25", Localization.Get("UITitle_ServerChoice1"));
            return;
        }
        if (GameConfig.IsAge15 && _lastServerCustomConfig == eServerCustomConfig.PVPCustom)
        {
            ShowBox("UIConfirm", Localization.Format("UITitle_MsgPackageError", _lastGameServerName));
            return;
        }
        BeginStep();
        SetLabel("UITitle_MsgConnectingGameServer");
        _isAdmitted = false;
        Network.onClosed = OnConnectionLoginClosedAndGameServerLogin;
        Network.onNetworkError = OnConnectionLoginError;
        Network.SendServerGroup(_lastGameserverId, _customConnection.gameserverIPKey, _customConnection.gameServerPort);
        Network.gameServerName = _lastGameServerName;
        Network.serverCustomConfig = _lastServerCustomConfig;
        StartAnswerTimeout();
    }

    /// <summary>Handles the reply of a server group that has queued or rejected the account.</summary>
    public void OnPacketResultSelectServerGroupFinish(eCommonResult result)
    {
        _answerTimeout?.Stop();
        switch (result)
        {
            case eCommonResult.EnterWaittingList:
                WaitingStart();
                break;
            case eCommonResult.FailEnterServerGroup:
                Network.onConnected = null;
                Network.onClosed = null;
                Network.onNetworkError = null;
                Network.SendChannelLogout(eChannelLogoutType.ChannelLogout);
                GameConnectionFailUIProcess();
                ShowBox("UITitle_AccessRestrictionsPopupTitle", Localization.Get("UITitle_AccessRestrictionsPopupText"));
                break;
            default:
                EndStep();
                LoginManager.SetConnectionLabel("");
                break;
        }
    }

    public void OnConnectionPacketResultGameLoginFinish(bool result)
    {
        if (!result)
        {
            LeaveServer();
            return;
        }
        Network.onConnected = null;
        Network.onClosed = Network.OnGameClosed;
        Network.onNetworkError = Network.OnGameError;
        // Hides the developer panel only if it is visible, because OnBtnDevUIOff would show a hidden panel.
        if (_loginDevUI != null && _loginDevUI.IsDevUIActive())
            _loginDevUI.OnBtnDevUIOff();
    }

    void OnConnectionLoginConnected(bool result)
    {
        if (!result)
        {
            LoginConnectionFailUIProcess();
            return;
        }
        SetLabel("UITitle_MsgConnectingLogin");
        Network.SendLoginServer(GameManager.UserLoginID);
        PlatformManager.Instance.ConnectGameCenter();
    }

    /// <summary>After connecting to the login server, requests to restore an account that is about to be deleted.</summary>
    [PublicAPI]
    public void OnConnectionLoginConnectedWithRestore(bool result)
    {
        if (!result)
        {
            LoginConnectionFailUIProcess();
            return;
        }
        SetLabel("UITitle_MsgRestoringAccount");
        SendPacketAccountRestore(GameManager.UserLoginID);
    }

    /// <summary>Switches the developer panel to its game server buttons, or back to the login controls.</summary>
    [PublicAPI] public void ShowUIToggleLoginButton(bool isGameServer) => ShowDevLoginButton(!isGameServer);

    void OnConnectionLoginClosed() => LoginConnectionFailUIProcess();

    void OnConnectionLoginError(string msg) => LoginConnectionFailUIProcess();

    /// <summary>Runs when the login server closes the connection.</summary>
    void OnConnectionLoginClosedAndGameServerLogin()
    {
        if (!_isAdmitted)
        {
            LoginConnectionFailUIProcess();
            return;
        }
        BeginStep();
        if (!Network.ConnectServer(OnConnectionGameConnected, OnConnectionGameClosed, OnConnectionGameError))
            GameConnectionFailUIProcess();
    }

    void OnConnectionGameConnected(bool result)
    {
        if (!result)
        {
            GameConnectionFailUIProcess();
            return;
        }
        SetLabel("UITitle_MsgConnectingLoginGameServer");
        // Passes an empty key to use the key of the current session.
        Network.SendLoginGameServer(GameManager.UserLoginID, sessionKey: "");
        GameManager.Instance.LoadSubGameData();
    }

    void OnConnectionGameClosed() => GameConnectionFailUIProcess();

    void OnConnectionGameError(string msg) => GameConnectionFailUIProcess();

    void ConnectToLoginServer()
    {
        BeginStep();
        try
        {
            if (Network.ConnectServer(OnConnectionLoginConnected, OnConnectionLoginClosed, OnConnectionLoginError, _lastServerIP, _lastServerPort))
                return;
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            Log.Warning($"The login server {_lastServerIP}:{_lastServerPort} is no address: {error.Message}");
        }
        LoginConnectionFailUIProcess();
    }

    /// <param name="isWhiteMember">whether the account may also enter closed and restricted servers</param>
    void SetUIOnReceiveServerGroupList(List<ServerGroupInfo> groups, int lastId, string lastName, eServerCustomConfig lastConfig, bool isWhiteMember)
    {
        if (_loginUI == null)
            return;
        SetLastGameServer(lastId, lastName, lastConfig);
        _loginUI.OnReceiveServerGroupList(groups, isWhiteMember);
        _myCharOnServer.Clear();
        foreach (var group in groups)
        {
            if (group.characterNameList is { Count: > 0 } names)
                _myCharOnServer[group.name ?? ""] = names;
        }
        if (lastId == 0)
            _loginUI.OnBtnWindowSelectServer();
    }

    void LoginConnectionFailUIProcess()
    {
        EndAfterFailure("UITitle_MsgNoConnectLoginServer");
        if (_loginUI != null)
            _loginUI.ShowNetworkNotReachPopup();
    }

    void GameConnectionFailUIProcess() => EndAfterFailure("UITitle_MsgNoConnectGameServer");

    /// <summary>Resets the login window after a failed connection.</summary>
    void EndAfterFailure(string label)
    {
        StopQueue();
        EndStep();
        if (_loginUI != null)
            _loginUI.SetUIToDefault();
        ShowDevLoginButton(true);
        SetLabel(label);
        StartCoroutine(CoCloseConnectionLabel());
    }

    static IEnumerator CoCloseConnectionLabel()
    {
        yield return Waiters.Seconds(LabelSeconds);
        LoginManager.SetConnectionLabel("");
    }

    void BeginStep()
    {
        _answerTimeout?.Stop();
        IsBusy = true;
    }

    void EndStep()
    {
        _answerTimeout?.Stop();
        IsBusy = false;
    }

    /// <summary>Logs out of the connected server. The server then closes the connection, and <see cref="NetworkManager.onClosed"/> runs.</summary>
    void LeaveServer()
    {
        Network.SendChannelLogout(eChannelLogoutType.ChannelLogout);
        StartAnswerTimeout();
    }

    /// <summary>Resets <see cref="IsBusy"/> if the server does not reply in time, so that the start button works again.</summary>
    void StartAnswerTimeout()
    {
        _answerTimeout?.Stop();
        _answerTimeout = StartCoroutine(CoAnswerTimeout());
    }

    IEnumerator CoAnswerTimeout()
    {
        yield return Waiters.Seconds(LongestAnswerSeconds);
        IsBusy = false;
        LoginManager.SetConnectionLabel("");
    }

    static bool CanLoginIDLength(string id) => id.Length >= ShortestLoginID;

    static void SetLabel(string key) => LoginManager.SetConnectionLabel(Localization.Get(key));

    static void ShowBox(string titleKey, string? text) => PopUpMessageBox.Show(Localization.Get(titleKey), text, PopUpMessageBox.ePopupType.Ok);

    void ShowDevLoginButton(bool isShown)
    {
        if (_loginDevUI != null)
            _loginDevUI.ShowDevLoginButton(isShown);
    }
}
