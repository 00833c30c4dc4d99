using Engine;

namespace VYRClient;

/// <summary>Decides to which login server a login goes and under which id. This one serves developers: the id is typed.</summary>
public class LoginServerConnecter
{
    /// <summary>Goes on to the login server.</summary>
    public delegate void ConnectToLogin(LoginServerConnecter connecter, eLoginServerType sv, string userID, string? ipAddress);

    public const int _DEFAULT_PORT_ = 30001, _LOCAL_DEV_PORT_ = 13000;

    protected ConnectToLogin? _connection;

    /// <summary>Developers' servers run on their own machines until a stored setting names another address.</summary>
    public static string _ADDRESS_TX9_INTERNAL_ => DeveloperAddress("LoginServerInternal");
    public static string _ADDRESS_TX9_QA_ => DeveloperAddress("LoginServerQA");
    public static string _ADDRESS_TX9_BALANCE_ => DeveloperAddress("LoginServerBalance");
    public static string _ADDRESS_DAXOR_BOTSERVER => DeveloperAddress("LoginServerBot");

    /// <summary>Where the login server of this machine listens.</summary>
    public static int LocalPort { get; set; } = _DEFAULT_PORT_;

    /// <summary>The developer panel's field for the login id, if there is one.</summary>
    public InputField? IDInput { get; set; }

    /// <summary>The publisher's service is signing the player in: a second start would cross it.</summary>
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
    public virtual bool CanLogin() => GetUserID().Length > 0;
    public virtual string GetStandardConnectionName() => "Internal";
    public virtual string GetSub1ConnectionName() => "- DAXOR Bot -";

    public virtual void SetSecondPassword() =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UITitle_MsgSecondCertified1"), PopUpMessageBox.ePopupType.Ok);

    protected string TypedID => IDInput == null ? "" : IDInput.Value;

    protected void Connect(eLoginServerType type, string userID) => _connection?.Invoke(this, type, userID, null);

    static string DeveloperAddress(string setting) => StoredSettings.GetString(setting) is { Length: > 0 } address ? address : "127.0.0.1";
}
