/*
 * Implements the platform interface without contacting any service. The request methods are empty
 * and keep no state, so a request never counts as running and the error code stays 1. Queries
 * return constants, apart from the user ids and the login type, which derive from
 * GameManager.UserLoginID.
 */
namespace VYRClient;

/// <summary>Unused placeholder for the account platform. Requests fail immediately with error code 1.</summary>
public sealed class PlatformDummy : iVYRPlatform
{
    public void SetNativeLogEnable(bool enable) { }
    public void Initialize() { }
    public void Login() { }
    public void RequestUserInfo() { }
    public void Logout() { }
    public void UnregisterService() { }
    public bool IsAuthCrashError(int code) => false;
    public void ShowAccountMenu() { }
    public void ConnectGameCenter() { }
    public bool IsConnectGameCenter() => false;
    public void OpenAchievement() { }
    public void ShowNotice() { }
    public void ShowPlatformBanner(string bannerGroupID) { }
    public void ShowPromotion(string promotionId) { }
    public void ShowPlatformPlate(PlatformCSInfo info) { }
    public void ShowToday() { }
    public void ShowWebView(string title, string url) { }
    public void OnApplicationEnd() { }
    public bool IsOfferwallAvailable() => false;
    public void ShowOfferwall() { }
    public void OnAchievementClear(string id) { }
    public void SetupPlatformPassword() { }
    public void VerifyPlatformPassword() { }

    /// <summary>
    /// Only the ending of the login id counts, in upper or lower case: "abc_guest" gives guest, but
    /// "guest1" gives none.
    /// </summary>
    public int GetPlatformAuthType() => (int)(GameManager.UserLoginID.EndsWith("_GUEST", StringComparison.OrdinalIgnoreCase)
        ? ePlatformAuthType.guest
        : ePlatformAuthType.none);

    public int GetServiceID(string? productType) => PlatformServiceID.Default;
    public string GetUserID_SN() => GameManager.UserLoginID;
    public string GetUserID_Code() => GameManager.UserLoginID;
    public string GetSessionToken() => "";
    public string GetCountry() => "kr_dummy";
    /// <summary>
    /// The callback is neither stored nor called, so code that continues only after a banner is
    /// dismissed would not continue here.
    /// </summary>
    public void SetBannerDismissCallback(Action? callback) { }
    public void SetRequestRunning() { }
    /// <summary>
    /// Together with GetErrorCode, this makes a caller that polls see a request that has already
    /// ended in failure.
    /// </summary>
    public bool IsRequestRunning() => false;
    public int GetErrorCode() => 1;
    public string GetMessage() => "";
    public void UpdateRoleInfo(PlatformCSInfo info) { }
    public void GetPlatformBindType() { }
    public string GetChannelId() => "dummychannelid";
    public string GetDeviceId() => "dummydevice";
}
