using System.Collections;
using Engine;

namespace VYRClient;

public partial class NetworkManager
{
    const int _maxFastLoginFail = 3;
    const float RetrySeconds = 3;
    const float UIPollSeconds = 0.5f;
    const string RestartKey = "UI_PopUp_ConnectFail_Msg";

    int _fastLoginFailCount;

    /// <summary>Raised to show the player a message or question about the connection.</summary>
    public static event Action<ConnectionQuestion>? onQuestion;

    /// <summary>Raised with true to show the waiting screen, and with false to hide it.</summary>
    public static event Action<bool>? onWaiting;

    /// <summary>Raised when the connection is lost during play, so that open windows close.</summary>
    public static event Action? onGameClosing;

    /// <summary>Raised after <see cref="onGameClosing"/>, before the player is asked whether to reconnect.</summary>
    public event Action? onGameLost;

    /// <summary>Whether the lobby's lost connection is already being handled.</summary>
    bool _isLobbyLost;

    public static string RestartAppPopupMsg => Text(RestartKey);

    public static void ShowNetErrRestartAppPopup() => InsistOnRestart(RestartKey);

    public static void NetworkErrorRestartPopup_PacketlockTimeout()
    {
        // Hides the waiting screen, which would cover the restart box.
        onWaiting?.Invoke(false);
        InsistOnRestart("UITitle_MsgNetworkError");
    }

    /// <summary>Shows an error after which the game can only restart.</summary>
    public static void InsistOnRestart(string textKey)
    {
        if (LoadingManager.CoversBoxes)
            LoadingManager.ShowRestartAppPopup(Text("UIConfirm"), Text(textKey));
        else
            Ask("UIConfirm", textKey, SystemManager.RestartApp);
    }

    /// <summary>Shows the restart box now, or as soon as there is a UI to show it.</summary>
    public static void NetworkErrorRestartPopup_Connection()
    {
        if (LoadingManager.CoversBoxes)
            LoadingManager.TryShowRestartAppPopup();
        else
            WhenUIIsReady(ShowNetErrRestartAppPopup);
    }

    /// <summary>Counts an attempt to reconnect. If none is left, shows the restart box and returns false.</summary>
    public bool CheckFastLoginFailCount()
    {
        if (_fastLoginFailCount < _maxFastLoginFail)
        {
            _fastLoginFailCount++;
            return true;
        }
        NetworkErrorRestartPopup_Connection();
        return false;
    }

    public static bool CanFastLoginScene() => SceneLoader.IsInstall && SceneLoader.Instance.mSceneType switch
    {
        eSceneType.Lobby => true,
        eSceneType.Zone => SceneLoader.Instance.zoneLoadingDone,
        _ => false,
    };

    public void TryFastLogin(float delay) => StartCoroutine(CoroutineUtil.DelayRoutine(delay, () => WhenUIIsReady(FastLoginPopup)));

    public void FastLoginPopup()
    {
        if (!UIManager.IsInitialized())
            return;
        if (SceneLoader.IsAwaitingSpawn)
        {
            // Asks on the loading screen, which would cover a normal message box.
            LoadingManager.Ask(Text("UIConfirm"), Text("UINetworkTryFastLogin"), ReconnectOrRestart, SystemManager.RestartApp);
            return;
        }
        Ask("UIConfirm", "UINetworkTryFastLogin", ReconnectOrRestart, SystemManager.RestartApp);
    }

    void ReconnectOrRestart()
    {
        if (!ConnectServer(OnGameConnectedFastLogin, OnGameClosedFastLogin, OnGameErrorFastLogin))
            SystemManager.RestartApp();
    }

    public void OnGameConnectedFastLogin(bool result)
    {
        if (!result)
        {
            RetryFastLogin();
            return;
        }
        SendFastLoginGameServer(GameManager.UserLoginID);
        onClosed = OnGameClosed;
        onNetworkError = OnGameError;
        _fastLoginFailCount = 0;
    }

    public void OnGameClosedFastLogin() => RetryFastLogin();

    public void OnGameErrorFastLogin(string error) => RetryFastLogin();

    /// <summary>Closes the open windows, then offers to reconnect or to restart.</summary>
    public void OnGameClosed()
    {
        onGameClosing?.Invoke();
        onGameLost?.Invoke();
        OfferGameReconnect();
    }

    public void OnGameError(string error) => OnGameClosed();

    public void OnLobbyClosed() => TryLobbyFastLogin();

    public void OnLobbyError(string error) => TryLobbyFastLogin();

    public void TryLobbyFastLogin()
    {
        // Handles each loss only once, because an error event and a close event can both report it.
        if (_isLobbyLost)
            return;
        _isLobbyLost = true;
        InitPacketLock();
        // Waits one second for each earlier attempt. Reads the count before CheckFastLoginFailCount increases it.
        var delay = _fastLoginFailCount;
        var hasTriesLeft = CheckFastLoginFailCount();
        if (hasTriesLeft)
            StartCoroutine(LobbyReconnectPopup(delay));
    }

    public IEnumerator LobbyReconnectPopup(float delay)
    {
        yield return Waiters.Seconds(delay);
        Ask("UIConfirm", "UITitle_MsgDisconnected", LobbyConnect_LoginServerConnect);
    }

    /// <summary>Runs when the connection ends after the player has requested to delete the account.</summary>
    public void OnGameClosedWithdraw() => ShowWithdrawPopup();

    public void OnGameErrorWithdraw(string error) => ShowWithdrawPopup();

    public static void ShowWithdrawPopup() => Ask("UIMsg_Notice", "UIMemberUnsubscribed", SystemManager.RestartApp);

    /// <summary>Shows the waiting screen while requests await their replies.</summary>
    void UpdateLockScreen()
    {
        var count = lockPacketCount;
        var hasChanged = count != lockPacketPrevCount;
        lockPacketPrevCount = count;
        // Hides the waiting screen also if the connection is lost, because it would cover the box that offers to reconnect.
        if (count == 0 || !IsConnected)
            onWaiting?.Invoke(false);
        else if (hasChanged)
            onWaiting?.Invoke(true);
    }

    /// <summary>Offers to reconnect at most every ten seconds while the connection is lost in a zone.</summary>
    void UpdateLostConnection()
    {
        if (!SceneLoader.IsInstall || SceneLoader.Instance.mSceneType != eSceneType.Zone)
            return;
        if (IsConnected)
        {
            _connectionTimeoutdt = 0;
            return;
        }
        _connectionTimeoutdt += Clock.Delta;
        if (_connectionTimeoutdt <= _connectionTimeoutLimit_)
            return;
        _connectionTimeoutdt = 0;
        // Counts an attempt to reconnect, or shows the restart box if none is left.
        var hasTriesLeft = CheckFastLoginFailCount();
        if (!hasTriesLeft || LoadingManager.IsAsking || IsBoxOpen)
            return;
        if (CanFastLoginScene())
            TryFastLogin(delay: 0);
    }

    void RetryFastLogin()
    {
        // Counts an attempt to reconnect, or shows the restart box if none is left.
        var hasTriesLeft = CheckFastLoginFailCount();
        if (hasTriesLeft)
            TryFastLogin(RetrySeconds);
    }

    void OfferGameReconnect()
    {
        // Stops the timeout of a channel change, which would otherwise force a restart.
        if (SceneLoader.IsInstall)
            SceneLoader.Instance.ForgetChannelAnswer();
        if (CanFastLoginScene())
            TryFastLogin(delay: 0);
        else
            NetworkErrorRestartPopup_Connection();
    }

    static void WhenUIIsReady(Action action)
    {
        if (UIManager.IsInitialized())
            action();
        else if (IsInstall)
            Instance.StartCoroutine(CoroutineUtil.CheckRoutine(() => UIManager.IsInitialized(), UIPollSeconds, action));
    }

    static void Ask(string titleKey, string textKey, Action onOk, Action? onCancel = null) =>
        onQuestion?.Invoke(new ConnectionQuestion(titleKey, textKey, onOk, onCancel));

    static string Text(string key) => Localization.Get(key)!;
}
