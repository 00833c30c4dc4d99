/*
 * Sets the contract for signing in, user data, banners, achievements and the offer wall. Login,
 * Logout and RequestUserInfo return nothing, so callers read the outcome from the shared state
 * behind IsRequestRunning, GetErrorCode and GetMessage. That state has no request id, so
 * overlapping requests could not be told apart.
 */
namespace VYRClient;

/// <summary>The publisher's account platform. Start only one request at a time.</summary>
public interface iVYRPlatform
{
    void SetNativeLogEnable(bool enable);
    void Initialize();
    void Login();
    void RequestUserInfo();
    void Logout();
    void UnregisterService();
    bool IsAuthCrashError(int code);
    void ShowAccountMenu();
    void ConnectGameCenter();
    bool IsConnectGameCenter();
    void OpenAchievement();
    void ShowNotice();
    void ShowPlatformBanner(string bannerGroupID);
    void ShowPromotion(string promotionId);
    void ShowPlatformPlate(PlatformCSInfo info);
    void ShowToday();
    void ShowWebView(string title, string url);
    void OnApplicationEnd();
    bool IsOfferwallAvailable();
    void ShowOfferwall();
    void OnAchievementClear(string id);
    void SetupPlatformPassword();
    void VerifyPlatformPassword();
    /// <summary>
    /// Returns a plain number, which may have no member in ePlatformAuthType, such as the 200 that
    /// PlatformTWResultHandler gives.
    /// </summary>
    int GetPlatformAuthType();
    int GetServiceID(string? productType);
    string GetUserID_SN();
    string GetUserID_Code();
    string GetSessionToken();
    string GetCountry();
    void SetBannerDismissCallback(Action? callback);
    void SetRequestRunning();
    bool IsRequestRunning();
    int GetErrorCode();
    string GetMessage();
    void UpdateRoleInfo(PlatformCSInfo info);
    void GetPlatformBindType();
    string GetChannelId();
    string GetDeviceId();
}
