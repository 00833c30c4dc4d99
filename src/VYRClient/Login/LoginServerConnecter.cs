using Engine;

namespace VYRClient;

/// <summary>Starts a login with the user id that a developer types.</summary>
public class LoginServerConnecter
{
    public delegate void ConnectToLogin(LoginServerConnecter connecter, eLoginServerType sv, string userID, string? ipAddress);

    public const int _DEFAULT_PORT_ = 30001, _LOCAL_DEV_PORT_ = 13000;

    protected ConnectToLogin? _connection;

    /// <summary>Addresses of the developers' login servers: 127.0.0.1, unless a stored setting has another one.</summary>
    public static string _ADDRESS_TX9_INTERNAL_ => DeveloperAddress("LoginServerInternal");
    public static string _ADDRESS_TX9_QA_ => DeveloperAddress("LoginServerQA");
    public static string _ADDRESS_TX9_BALANCE_ => DeveloperAddress("LoginServerBalance");
    public static string _ADDRESS_DAXOR_BOTSERVER => DeveloperAddress("LoginServerBot");

    /// <summary>Port of the login server on this machine.</summary>
    public static int LocalPort { get; set; } = _DEFAULT_PORT_;

    /// <summary>Login id field of the developer panel, null if there is none.</summary>
    public InputField? IDInput { get; set; }

    /// <summary>Whether the publisher's account service is signing the player in. A second login must not start meanwhile.</summary>
    public virtual bool IsBusy => false;

    public static LoginServerConnecter MakeConnecter(InputField? idInput) => new LoginServerConnecterDaxor { IDInput = idInput };

    public virtual void Init(ConnectToLogin connection)
    {
        _connection = connection;
        OnGetPlatformInitResult(PlatformManager.Instance.GetInitializeResult(), "");
    }

    public virtual void OnLoginCustom() => Connect(eLoginServerType.CustomAdress, GetUserID());
    public virtual void OnLoginStandardServer() => Connect(eLoginServerType.StandardServer, GetUserID());
    public virtual void OnLoginSub1() => Connect(eLoginServerType.Sub1, GetUserID());
    public virtual void OnLoginSub2() => Connect(eLoginServerType.Sub2, GetUserID());
    public virtual void OnLoginSub3() => Connect(eLoginServerType.Sub3, GetUserID());

    public virtual void OnPlatformMaintenance() { }
    public virtual void OnGetPlatformInitResult(int errorCode, string msg) { }

    public virtual string GetStandardIP() => _ADDRESS_TX9_INTERNAL_;
    public virtual string GetSub1IP() => _ADDRESS_DAXOR_BOTSERVER;
    public virtual int GetPort() => _DEFAULT_PORT_;
    public virtual string GetUserID() => TypedID.ToUpperInvariant();
    [PublicAPI] public virtual bool CanLogin() => GetUserID().Length > 0;
    public virtual string GetStandardConnectionName() => "Internal";
    public virtual string GetSub1ConnectionName() => "- DAXOR Bot -";

    public virtual void SetSecondPassword() =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UITitle_MsgSecondCertified1"), PopUpMessageBox.ePopupType.Ok);

    protected string TypedID => IDInput == null ? "" : IDInput.Value;

    protected void Connect(eLoginServerType type, string userID) => _connection?.Invoke(this, type, userID, ipAddress: null);

    static string DeveloperAddress(string setting) => StoredSettings.GetString(setting) is { Length: > 0 } address ? address : "127.0.0.1";
}
