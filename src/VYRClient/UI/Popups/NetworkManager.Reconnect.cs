using System.Collections;
using Engine;

namespace VYRClient;

public partial class NetworkManager
{
    const int _maxFastLoginFail = 3;
    const float RetrySeconds = 3;
    const float UIPollSeconds = 0.5f;

    int _fastLoginFailCount;

    /// <summary>The connection to the game server has ended, and the question for a new one follows.</summary>
    public event Action? onGameLost;

    /// <summary>An error and the close that follows it are one loss.</summary>
    bool _isLobbyLost;

    public static string RestartAppPopupMsg => Text("UI_PopUp_ConnectFail_Msg");

    /// <summary>Every box of this class is the shared one: a later box takes the place of an earlier one.</summary>
    public static void ShowNetErrRestartAppPopup() =>
        BindBackKeyToOk(PopUpMessageBox.Show(Text("UIConfirm"), RestartAppPopupMsg, PopUpMessageBox.ePopupType.Ok, Restart));

    public static void NetworkErrorRestartPopup_PacketlockTimeout()
    {
        LockProgressScreen.HideProgressScreen();
        // The loading screen covers every other box.
        LoadingManager.ShowRestartAppPopup(Text("UIConfirm"), Text("UITitle_MsgNetworkError"));
        BindBackKeyToOk(PopUpMessageBox.Show(Text("UIConfirm"), Text("UITitle_MsgNetworkError"), PopUpMessageBox.ePopupType.Ok, Restart));
    }

    /// <summary>Shows the restart box now, or as soon as there is an interface to show it.</summary>
    public static void NetworkErrorRestartPopup_Connection()
    {
        if (LoadingManager.IsShow)
            LoadingManager.TryShowRestartAppPopup();
        WhenUIIsReady(ShowNetErrRestartAppPopup);
    }

    /// <summary>Uses up a try. Without one left the restart box is shown.</summary>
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

    public void TryFastLogin(float delay) => StartRoutine(CoroutineUtil.DelayRoutine(delay, () => WhenUIIsReady(FastLoginPopup)));

    public void FastLoginPopup()
    {
        if (!UIManager.IsInitialized())
            return;
        if (SceneLoader.IsAwaitingSpawn)
        {
            // The loading screen covers every other box, and would not go before the answer.
            LoadingManager.Ask(Text("UIConfirm"), Text("UINetworkTryFastLogin"), ReconnectOrRestart, SystemManager.RestartApp);
            return;
        }
        BindBackKeyToOk(PopUpMessageBox.Show(Text("UIConfirm"), Text("UINetworkTryFastLogin"), PopUpMessageBox.ePopupType.OkCancel, (result, _) =>
        {
            if (!UIManager.IsInitialized())
                return;
            if (result == PopUpMessageBox.ePopupResult.Cancel)
                SystemManager.RestartApp();
            else
                ReconnectOrRestart();
        }));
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

    /// <summary>The connection ended while playing on a game server. What lay open goes first, or it would take the question with it.</summary>
    public void OnGameClosed()
    {
        UIZoneHUD.EnableWidgetUI(false, null);
        UIManager.CloseTutorialUIs(UIBase.HideOption.NCActionTaskStopGraph);
        onGameLost?.Invoke();
        OfferGameReconnect();
    }

    public void OnGameError(string error) => OnGameClosed();

    public void OnLobbyClosed() => TryLobbyFastLogin();

    public void OnLobbyError(string error) => TryLobbyFastLogin();

    public void TryLobbyFastLogin()
    {
        if (_isLobbyLost)
            return;
        _isLobbyLost = true;
        InitPacketLock();
        var delay = _fastLoginFailCount;
        if (CheckFastLoginFailCount())
            StartRoutine(LobbyReconnectPopup(delay));
    }

    public IEnumerator LobbyReconnectPopup(float delay)
    {
        yield return Waiters.Seconds(delay);
        BindBackKeyToOk(PopUpMessageBox.Show(Text("UIConfirm"), Text("UITitle_MsgDisconnected"), PopUpMessageBox.ePopupType.Ok,
            (_, _) => LobbyConnect_LoginServerConnect()));
    }

    /// <summary>After the account was withdrawn the end of the connection is expected.</summary>
    public void OnGameClosedWithdraw() => ShowWithdrawPopup();

    public void OnGameErrorWithdraw(string error) => ShowWithdrawPopup();

    public static void ShowWithdrawPopup() =>
        BindBackKeyToOk(PopUpMessageBox.Show(Text("UIMsg_Notice"), Text("UIMemberUnsubscribed"), PopUpMessageBox.ePopupType.Ok, Restart));

    /// <summary>Shows the screen only when the count changes: what something else has hidden stays hidden.</summary>
    void UpdateLockScreen()
    {
        var count = lockPacketCount;
        var hasChanged = count != lockPacketPrevCount;
        lockPacketPrevCount = count;
        // Without a connection no answer can come, and the screen would cover the box that offers a new one.
        if (count == 0 || !IsConnected)
            LockProgressScreen.HideProgressScreen();
        else if (hasChanged)
            LockProgressScreen.ShowProgressScreen(true);
    }

    /// <summary>In a zone every ten seconds without a connection use up one try, also while a box is open.</summary>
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
        if (CheckFastLoginFailCount() && CanFastLoginScene() && !(UIManager.IsInstall && UIManager.Instance.IsShow(UIName.POPUP_MESSAGE_BOX)))
            TryFastLogin(0);
    }

    void RetryFastLogin()
    {
        if (CheckFastLoginFailCount())
            TryFastLogin(RetrySeconds);
    }

    void OfferGameReconnect()
    {
        if (SceneLoader.IsInstall)
            SceneLoader.Instance.ForgetChannelAnswer();
        if (CanFastLoginScene())
            TryFastLogin(0);
        else
            NetworkErrorRestartPopup_Connection();
    }

    static void WhenUIIsReady(Action action)
    {
        if (UIManager.IsInitialized())
            action();
        else if (IsInstall)
            Instance.StartRoutine(CoroutineUtil.CheckRoutine(() => UIManager.IsInitialized(), UIPollSeconds, action));
    }

    /// <summary>The back key answers a box that cannot be left otherwise.</summary>
    public static void BindBackKeyToOk(PopUpMessageBox? box)
    {
        if (box != null)
            box.InsistOnAnswer();
    }

    static void Restart(PopUpMessageBox.ePopupResult result, object? obj) => SystemManager.RestartApp();

    static string Text(string key) => Localization.Get(key)!;
}
