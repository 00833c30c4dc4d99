using Engine;

namespace VYRClient;

/// <summary>Accesses the publisher's account platform, the third-party services and the device's functions.</summary>
public partial class PlatformManager : SingletonComponentDontDestroyEx<PlatformManager>
{
    const int MaintenanceCode = (int)QWErrorCode.CODE_OZUSERVER_CONSOLE_MAINTENANCE;

    iVYRPlatform? _platform;
    VYRPlatformPrintLog? _log;
    int _initResult;

    public iVYRPlatformLogListner? Logger { get; set; }

    /// <summary>Whether the publisher's platform can ask the player to confirm quitting the game.</summary>
    public bool ApplicationEndByPlatform { get; set; }
    public bool IsAppleRecoverButtonOn { get; set; }

    iVYRPlatform Platform => _platform ?? throw new InvalidOperationException("The platform has not been initialized");

    /// <summary>Starts the platform. Runs again when the game restarts within the running program.</summary>
    public void Initialize() => Initialize(onEnd: null);

    /// <param name="onEnd">runs when the start-up has ended, with the result of its last request</param>
    void Initialize(PlatformRequestCallback? onEnd)
    {
        Screen.KeepAwake?.Invoke(true);
        Object.Name = "VYRClient.Platform.PlatformManager";
        IsAppleRecoverButtonOn = true;
        // Sets this flag only for an existing platform. For a new platform, CreatePlatform sets it later.
        ApplicationEndByPlatform = _platform is not null;
        _maintenance = false;
        CreateNativeCall();
        if (_platform is not null)
        {
            RequestUserInfoforInit(onEnd);
        }
        else
        {
            var platform = CreatePlatform();
            platform.Initialize();
            platform.SetRequestRunning();
            StartCoroutine(WaitRequest((code, msg) =>
            {
                _initResult = code;
                PrintLog($"PlatformManager :: Initialize - {code}, {msg}");
                RequestUserInfoforInit(onEnd);
            }));
        }
        LoadThirdpartyPlugin();
    }

    public void InitializeWithTest(PlatformRequestCallback? callback, Action? maintenanceCallback, iVYRPlatformLogListner? logger)
    {
        _maintenanceCallback = maintenanceCallback;
        Logger = logger;
        Initialize(callback);
    }

    public void SetLogger(VYRPlatformPrintLog log) => _log = log;

    public new void PrintLog(string msg)
    {
        Logger?.PrintLog(msg);
        _log?.Invoke(msg);
    }

    /// <summary>Returns the error code of the last start-up request or login, whichever ended later.</summary>
    public int GetInitializeResult()
    {
        PrintLog($"PlatformManager :: GetInitializeResult - {_initResult}");
        return _initResult;
    }

    public void SetInitReault(int code)
    {
        PrintLog($"PlatformManager :: SetInitResult - {code}");
        _initResult = code;
    }

    /// <summary>Logs that the account's session is invalid.</summary>
    public void AuthCrash() => PrintLog("PlatformManager :: AuthCrash!");

    public bool IsDummyPlatform() => _platform is PlatformDummy;
    public bool IsMaintenanceError(int errorCode) => errorCode == MaintenanceCode;
    public bool IsMaintenance() => _maintenance;
    public bool IsGuestAccount() => GetPlatformAuthType() == (int)ePlatformAuthType.guest;
    public bool IsAuthCrashError(int errorCode) => _platform?.IsAuthCrashError(errorCode) ?? false;
    public bool IsOfferwallAvailable() => _platform?.IsOfferwallAvailable() ?? false;
    public bool IsConnectGameCenter() => _platform?.IsConnectGameCenter() ?? false;
    public int GetPlatformAuthType() => _platform?.GetPlatformAuthType() ?? (int)ePlatformAuthType.none;
    public int GetServiceID(string? productType) => _platform?.GetServiceID(productType) ?? PlatformServiceID.Default;
    public string GetUserID_SN() => _platform?.GetUserID_SN() ?? "";
    public string GetUserID_Code() => _platform?.GetUserID_Code() ?? "";
    public string GetSessionToken() => _platform?.GetSessionToken() ?? "";
    public string GetCountry() => _platform?.GetCountry() ?? "";

    iVYRPlatform CreatePlatform()
    {
        ApplicationEndByPlatform = true;
        _platform = new PlatformOzu();
        return _platform;
    }

    void RequestUserInfoforInit(PlatformRequestCallback? onEnd)
    {
        PrintLog("PlatformManager :: RequestUserInfo");
        Platform.RequestUserInfo();
        // Marks the request as running. The result clears this flag, but only after this method has returned.
        Platform.SetRequestRunning();
        StartCoroutine(WaitRequest((code, msg) =>
        {
            PrintLog($"PlatformManager :: RequestUserInfo - {code}, {msg}");
            _initResult = code;
            onEnd?.Invoke(code, msg);
        }));
    }
}
