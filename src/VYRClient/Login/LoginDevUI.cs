using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Developer panel of the login scene. Hidden from players, but the login reads its id field.</summary>
public partial class LoginDevUI : Component
{
    public SceneObject? _objDev, _objDevUI, _objDevToggle, _objTest, _objLoginServers, _objGameServers;
    public List<Label> _lblServers = [];
    public List<SceneObject> _btnServers = [];
    public InputField? _inputId;
    public Label? _lblCurrentLoginServer;

    LoginToGameServerBridge? _serverBridge;
    LoginServerConnecter? _connecter;

    public void Init(LoginToGameServerBridge bridge, LoginServerConnecter connecter)
    {
        _serverBridge = bridge;
        _connecter = connecter;
        SetupUI();
        // Adds no separator, because the stored server address begins with one, ":" or "@".
        SetInputId(GameManager.UserLoginID + NetworkManager.CustomServerAddress);
        if (_inputId != null)
            _inputId.Changed.Add(OnUserNameChanged);
    }

    public void SetInputId(string id)
    {
        if (_inputId != null)
            _inputId.Set(id, notify: false);
    }

    public void SetCurrentLoginServer(string name)
    {
        if (_lblCurrentLoginServer != null)
            _lblCurrentLoginServer.Text = name;
    }

    [PublicAPI] public void ShowTestObjects(bool isShown) => Show(_objTest, isShown);

    public void DevModeOn()
    {
        Show(_objTest, true);
        Show(_objDevUI, true);
        Show(_btnServers[0], true);
    }

    public bool IsDevUIActive() => _objDevUI != null && _objDevUI.ActiveInHierarchy;

    /// <summary>Switches between the login controls and the game server buttons.</summary>
    public void ShowDevLoginButton(bool isBeforeLogin)
    {
        Show(_objLoginServers, isBeforeLogin);
        Show(_inputId, isBeforeLogin);
        Show(_objGameServers, !isBeforeLogin);
        Show(_lblCurrentLoginServer, !isBeforeLogin);
    }

    /// <summary>Shows the developer tools if the id contains a server address.</summary>
    public void OnUserNameChanged()
    {
        if (_inputId == null)
            return;
        if (_inputId.Value.AsSpan().ContainsAny(':', '@'))
            DevModeOn();
        // Removes each backslash followed by an n, which pasted text can contain.
        SetInputId(_inputId.Value.Replace("\\n", "", StringComparison.Ordinal));
    }

    [Operation] public void OnLoginLocal() => _connecter?.OnLoginCustom();
    [Operation] public void OnLoginServer() => _connecter?.OnLoginStandardServer();
    [Operation] public void OnLoginSub1() => _connecter?.OnLoginSub1();
    [Operation] public void OnLoginSub2() => _connecter?.OnLoginSub2();
    [Operation] public void OnLoginSub3() => _connecter?.OnLoginSub3();

    [Operation]
    public void OnBtnConnectToGameServer()
    {
        if (_serverBridge != null)
            _serverBridge.ConnectToGameServer();
    }

    [Operation]
    public void OnBtnChangeLoginServer()
    {
        var network = NetworkManager.Instance;
        network.onClosed = null;
        network.onNetworkError = null;
        network.SendChannelLogout(eChannelLogoutType.ChannelLogout);
        ShowDevLoginButton(true);
        if (UIManager.Find<WindowLogin>() is { } login)
            login.DevUILoginServerOut();
    }

    /// <summary>Shows the developer panel if it is hidden, and hides it if it is visible.</summary>
    [Operation]
    public void OnBtnDevUIOff()
    {
        if (_objDevUI == null)
            return;
        var isShown = !_objDevUI.Active;
        Show(_objTest, isShown);
        _objDevUI.SetActive(isShown);
    }

    /// <summary>Shows or hides the panel's controls except btnLogins. They would cover an open server list.</summary>
    public void ActiveGameserverConnectButton(bool isShown)
    {
        if (!IsDevUIActive())
            return;
        foreach (var child in _objDevUI!.Transform.Children)
        {
            if (child.Object.Name != "btnLogins")
                child.Object.SetActive(isShown);
        }
    }

    [Operation] public void OnResetFirstLogin() => GameConfig.Device.firstPlayApp = true;
    [Operation] public void OnBtnChangeGameServer() { }

    [PublicAPI] public int GetLastGameServerId() => 0;

    static void Show(SceneObject? target, bool isShown)
    {
        if (target != null)
            target.SetActive(isShown);
    }

    static void Show(Component? target, bool isShown)
    {
        if (target != null)
            target.Object.SetActive(isShown);
    }
}
