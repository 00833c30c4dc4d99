using Engine;

namespace VYRClient;

/// <summary>Signs the player in with the publisher's account service, then connects to the login server.</summary>
public class LoginServerConnecterDaxor : LoginServerConnecter
{
    /// <summary>Method that begins a login: <see cref="RequestUserInfo"/>, or <see cref="LoginToPlatform"/> if the player must sign in first.</summary>
    Action? _ozuLoginFunction;

    eLoginServerType _daxorServer;

    /// <summary>Whether the account's session is invalid or has not been checked yet.</summary>
    bool _authCrash = true;

    bool _isBusy;

    /// <summary>Whether this login has already signed in again. Prevents an endless loop if the session stays invalid.</summary>
    bool _hasSignedInAnew;

    public override bool IsBusy => _isBusy;

    static PlatformManager Platform => PlatformManager.Instance;

    public override void OnLoginCustom()
    {
        _daxorServer = eLoginServerType.CustomAdress;
        CallLoginFunction();
    }

    public override void OnLoginStandardServer()
    {
        _daxorServer = eLoginServerType.StandardServer;
        CallLoginFunction();
    }

    public override void OnLoginSub1() => Connect(eLoginServerType.Sub1, TypedID.ToUpperInvariant());

    public override void OnPlatformMaintenance()
    {
        _isBusy = false;
        LoginManager.ShowMaintenancePopup();
    }

    public override void OnGetPlatformInitResult(int errorCode, string msg)
    {
        if (errorCode == 0 || IsNetworkError(errorCode))
        {
            // Treats the session as valid, even after a network error.
            _authCrash = false;
            _ozuLoginFunction = RequestUserInfo;
        }
        else if (IsAuthCrash(errorCode))
        {
            _authCrash = true;
            _ozuLoginFunction = LoginToPlatform;
        }
        else if (IsMaintenance(errorCode))
        {
            // Skips the sign-in at the next login, because the session may still be valid after maintenance.
            _ozuLoginFunction = RequestUserInfo;
        }
        else
        {
            PrintError(errorCode);
        }
    }

    public override string GetStandardIP() => AssetBundleManager.versionInfo.LoginServerURL is { Length: > 0 } address ? address : "127.0.0.1";

    public override int GetPort()
    {
        var port = AssetBundleManager.versionInfo.LoginServerPort;
        return port != 0 ? port : LocalPort;
    }

    public override string GetUserID() => GameManager.UserLoginID;
    public override bool CanLogin() => GetUserID().Length > 0 && !_authCrash;
    public override string GetStandardConnectionName() => "Daxor Public";

    public override void SetSecondPassword() => Platform.SetupSecondPassword(OnOzuSecondPasswordSetup);

    void CallLoginFunction()
    {
        if (_isBusy)
            return;
        _isBusy = true;
        _hasSignedInAnew = false;
        // Falls back to a sign-in if the account service failed to start with an unknown error.
        if (_ozuLoginFunction is null)
            _ozuLoginFunction = LoginToPlatform;
        else
            Platform.StartUserFlow(ThirdPartySymbols._FLOW_LOGIN_OZU_); // for the publisher's statistics
        _ozuLoginFunction();
    }

    void LoginToPlatform()
    {
        LoginManager.SetConnectionLabel(Localization.Get("UITitle_MsgConnectingLogin"));
        Platform.LoginToPlatform(OnOzuLogin);
    }

    void OnOzuLogin(int errorCode, string userID)
    {
        // Ignores userID after an error, because it still holds an earlier request's message.
        if (errorCode == 0)
            GameManager.UserLoginID = userID;
        if (errorCode is 0 or (int)QWErrorCode.CODE_ALREADY_LOGIN)
            RequestUserInfo();
        else if (IsMaintenance(errorCode))
            OnPlatformMaintenance();
        else
            PrintError(errorCode);
    }

    void RequestUserInfo()
    {
        LoginManager.SetConnectionLabel(Localization.Get("UITitle_MsgRequestingLoginInfo"));
        Platform.RequestUserInfo(OnOzuRequestUserInfo);
    }

    void OnOzuRequestUserInfo(int errorCode, string userID)
    {
        var isSessionInvalid = IsAuthCrash(errorCode);
        _authCrash = isSessionInvalid;
        if (errorCode == 0)
        {
            GameManager.UserLoginID = userID;
            Platform.VerifySecondPassword(OnOzuSecondPasswordVerify);
        }
        else if (isSessionInvalid && !_hasSignedInAnew)
        {
            _hasSignedInAnew = true;
            LoginToPlatform();
        }
        else if (IsMaintenance(errorCode))
        {
            OnPlatformMaintenance();
        }
        else
        {
            PrintError(errorCode);
        }
    }

    void OnOzuSecondPasswordVerify(int errorCode, string authStatus)
    {
        if (errorCode == 0)
            ConnectToLoginServer(GameManager.UserLoginID);
        else
            OzuPWAuthFail(errorCode);
    }

    void OzuPWAuthFail(int errorCode)
    {
        _isBusy = false;
        ShowStop($"{Localization.Get("UITitle_Popup_SecondPassword_FailText")} {errorCode}");
    }

    /// <summary>Connects with the user id and any "@" address typed by a developer.</summary>
    void ConnectToLoginServer(string userID)
    {
        // Ends the busy state, because the publisher's part of the login is complete.
        _isBusy = false;
        Platform.EndUserFlow(ThirdPartySymbols._FLOW_LOGIN_OZU_);
        var at = TypedID.IndexOf('@');
        Connect(_daxorServer, at < 0 ? userID : userID + TypedID[at..]);
    }

    void OnOzuSecondPasswordSetup(int errorCode, string authStatus)
    {
        if (errorCode == (int)QWErrorCode.CODE_SECOND_PASSWORD_USER_NOT_FOUND)
            ShowStop(Localization.Get("UITitle_Popup_SecondPassword_NologinText"));
        else if (errorCode != 0)
            ShowStop($"{Localization.Get("UITitle_Popup_SecondPassword_EtcErrorText")} {errorCode}");
    }

    /// <summary>Ends the login after an error of the account service.</summary>
    void PrintError(int errorCode)
    {
        _isBusy = false;
        LoginManager.SetConnectionLabel("");
        if (IsNetworkError(errorCode))
            LoginManager.ShowNetworkErrorPopup();
        else
            Log.Warning($"The account service answers with code {errorCode}");
    }

    static void ShowStop(string? text)
    {
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), text, PopUpMessageBox.ePopupType.Ok);
        LoginManager.SetConnectionLabel("");
    }

    static bool IsAuthCrash(int errorCode) => Platform.IsAuthCrashError(errorCode);
    static bool IsMaintenance(int errorCode) => Platform.IsMaintenanceError(errorCode);
    static bool IsNetworkError(int errorCode) => errorCode is >= (int)QWErrorCode.CODE_NETWORK_CANCELED and <= (int)QWErrorCode.CODE_NETWORK_CONNECTION_LOST;
}
