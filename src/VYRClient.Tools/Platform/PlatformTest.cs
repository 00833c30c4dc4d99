/*
 * Offers two separate routes to the account platform. OzuEnterOzu initializes this component's own
 * PlatformOzu, and the other Ozu operations reach it through Direct, which refuses them until
 * then. The remaining requests use the shared PlatformManager: the first PlatformLogin initializes
 * it, the callbacks then log in where needed and request the user info, and a successful answer
 * prints the user id. PrintLog writes to a single label, so a new message replaces the one before.
 */
using Engine;

namespace VYRClient;

/// <summary>Sends requests to the account platform, and shows its last log line.</summary>
public class PlatformTest : Component, IEachFrame, iVYRPlatformLogListner
{
    const string FlowName = "TestProject_StartUserFlow", BannerId = "1", PromotionId = "promotion_test", NotInitialized = "Platform not initialized";
    const float LowestBrightness = 0.0999999f;

    readonly iVYRPlatform _platform = new PlatformOzu();
    /// <summary>
    /// Each route has its own flag: _isOwnInitialized for _platform, _platformInitialized for the
    /// manager. Preparing one route does not open the other.
    /// </summary>
    bool _platformInitialized, _isOwnInitialized, brTestTrue;
    float brightness = LowestBrightness;

    public Label? _log;
    public bool _toggle;

    static PlatformManager Manager => PlatformManager.Instance;

    [Operation]
    public void OzuEnterOzu()
    {
        // Registered before Initialize, so the listener is already in place while the platform
        // starts.
        Manager.Logger = this;
        _platform.Initialize();
        _isOwnInitialized = true;
    }

    [Operation] public void OzuLogin() => Direct(_platform.Login);
    [Operation] public void OzuLogout() => Direct(_platform.Logout);
    [Operation] public void OzuUserInfo() => Direct(_platform.RequestUserInfo);
    [Operation] public void OzuUnregisterService() => Direct(_platform.UnregisterService);
    [Operation] public void OzuBanner() => Direct(() => _platform.ShowPlatformBanner(BannerId));
    [Operation] public void OzuPromotion() => Direct(() => _platform.ShowPromotion(PromotionId));
    [Operation] public void OzuPlate() => Direct(() => _platform.ShowPlatformPlate(default));
    [Operation] public void OzuAppEnd() => Direct(_platform.OnApplicationEnd);
    /// <summary>
    /// GetCountry returns its answer directly, so it can be printed without a callback. The lambda
    /// delays the call until Direct has checked the flag.
    /// </summary>
    [Operation] public void OzuCountry() => Direct(() => PrintLog(_platform.GetCountry()));
    [Operation] public void OzuSetupPassward() => Direct(_platform.SetupPlatformPassword);
    [Operation] public void OzuVerifyPassword() => Direct(_platform.VerifyPlatformPassword);

    /// <summary>
    /// The first call initializes the platform; once that has been answered, later calls log in.
    /// </summary>
    [Operation] public void PlatformLogin() => InitPlatform(force: false);
    /// <summary>
    /// Logging out and unregistering need an initialized manager; before that they only print
    /// NotInitialized.
    /// </summary>
    [Operation] public void PlatformLogout() => When(_platformInitialized, () => Manager.Logout(OnLogout));
    [Operation] public void PlatformUnregist() => When(_platformInitialized, () => Manager.UnregisterService(OnUnregist));
    [Operation] public void PlatformBanner() => Manager.ShowPlatformBanner(BannerId, null);
    [Operation] public void PlatformPromotion() => Manager.ShowPlatformPromotion(PromotionId, null, null);
    [Operation] public void PlatformPlate() => Manager.ShowPlatformPlate(null, "");
    [Operation] public void PlatformDeviceName() => PrintLog($"디바이스 모델 - {DeviceInfo.Model}, 디바이스 네임 - {Environment.MachineName}");
    [Operation] public void ThirdPartyStartUserFlow() => Manager.StartUserFlow(FlowName);
    [Operation] public void ThirdPartyEndUserFlow() => Manager.EndUserFlow(FlowName);
    [Operation] public void ThirdPartyFailUserFlow() => Manager.FailUserFlow(FlowName);
    [Operation] public void ThirdPartyLeaveBreadcrumb() => Manager.LeaveBreadcrumb("TestProject_Breadcrumb");
    [Operation] public void ScreenshotToAlbum() => Manager.OnScreenShotAlbum();
    [Operation] public void ScreenshotPlugin() { }
    [Operation] public void ChangeScene() => DevTools.Open(PlatformScenes.LoginName);
    [Operation] public void changeSceneQXAds() => DevTools.Open(PlatformScenes.AdsName);
    [Operation] public void ChangeSceneNaverCafe() => DevTools.Open(PlatformScenes.CafeName);
    [Operation] public void TestButtonToggle() => _toggle = !_toggle;

    /// <summary>Toggles the screen's dimming, and changes its brightness by a step.</summary>
    [Operation]
    public void SetSleepMode()
    {
        // Dimming alternates with each call, while the brightness keeps climbing whether dimming
        // is on or off.
        brTestTrue = !brTestTrue;
        brightness += 0.1f;
        Manager.SetBrightness(enable: brTestTrue, brightness);
        PrintLog($"brightnessPercent: {brightness}");
        // The first call sends about 0.2. The reset comes after the sending, so the value that
        // passes 1 is still sent, and the next call starts again at about 0.2.
        if (brightness > 1)
            brightness = LowestBrightness;
    }

    /// <summary>Initializes the platform. If it is already initialized, logs in instead, unless <paramref name="force"/> is true.</summary>
    public void InitPlatform(bool force)
    {
        if (!force && _platformInitialized)
            Manager.LoginToPlatform(OnLogin);
        else
            Manager.InitializeWithTest(OnPlatformInitialized, OzuServerMaintenance, this);
    }

    public void PrintLog(string msg)
    {
        // Messages are dropped when no label is assigned.
        if (_log != null)
            _log.Text = msg;
    }

    public void EachFrame()
    {
        if (!Input.WentUp(Key.Escape))
            return;
        // If the platform takes part in closing the app, the manager handles the exit; otherwise
        // the app quits at once.
        if (Manager.ApplicationEndByPlatform)
            Manager.ApplicationEndHandle(callback: null);
        else
            App.Quit();
    }

    /// <summary>
    /// Turns _toggle from its default of false to true before the first use of the button.
    /// </summary>
    protected override void OnWake() => TestButtonToggle();

    void Direct(Action request) => When(_isOwnInitialized, request);

    /// <summary>
    /// Takes the request as a delegate, so that nothing is sent to a platform that is not ready. A
    /// permitted request runs immediately, within this call.
    /// </summary>
    void When(bool isInitialized, Action request)
    {
        if (isInitialized)
            request();
        else
            PrintLog(NotInitialized);
    }

    void OnPlatformInitialized(int code, string message)
    {
        PrintLog("PlatformTest :: platform initilized ");
        // Also set after an error: the next PlatformLogin does not initialize again.
        _platformInitialized = true;
        // CODE_AUTHCRASH is answered with a login, which leads back to the user info through
        // OnLogin. Code 0 needs no login and requests the info directly. Other codes end the
        // sequence here.
        if (code == (int)QWErrorCode.CODE_AUTHCRASH)
            Manager.LoginToPlatform(OnLogin);
        else if (code == 0)
            Manager.RequestUserInfo(OnRequestUserInfo);
    }

    void OnLogin(int code, string message)
    {
        // Being logged in already counts as success, because the user info can be requested in
        // both cases.
        if (code is 0 or (int)QWErrorCode.CODE_ALREADY_LOGIN)
            Manager.RequestUserInfo(OnRequestUserInfo);
    }

    void OnRequestUserInfo(int code, string message)
    {
        // With code 0 the message holds the user id.
        if (code == 0)
            GameStartWithPlatform(message);
    }

    void OnLogout(int code, string message)
    {
        // Needs force, because _platformInitialized is still true after a logout and InitPlatform
        // would otherwise log in again instead of initializing.
        if (code == 0)
            InitPlatform(force: true);
    }

    void OnUnregist(int code, string message) { }
    void GameStartWithPlatform(string userId) => PrintLog($"PlatformTest :: GameStartWith user id : {userId}");
    void OzuServerMaintenance() => PrintLog("PlatformTest :: OzuServer Maintenance");
}
