/*
 * Implements the platform interface on top of QWAccount. Most methods start a request and pass
 * this object as listener; the outcome arrives later in OnResult, which fills the fields that the
 * getters return. The caller raises the running flag with SetRequestRunning and polls
 * IsRequestRunning before it reads GetErrorCode and GetMessage. Initialize must come first,
 * because the Account property throws without it.
 */
namespace VYRClient;

/// <summary>The publisher's account platform.</summary>
public sealed partial class PlatformOzu : iVYRPlatform
{
    const string NotSupported = "Not Support on OZU";

    /// <summary>The sender id of push notifications.</summary>
    const string _GCM_SENDER_ID = "000000000000";

    /// <summary>
    /// Null until the first Initialize and kept from then on, which is how Initialize recognises a
    /// repeated start.
    /// </summary>
    QWAccount? _account;
    Action? _bannerCallback;
    /// <summary>
    /// Raised by the caller through SetRequestRunning, not by the request methods, and cleared by
    /// OnResult.
    /// </summary>
    bool _requestRunning;
    /// <summary>
    /// Starts as non-zero, so that reading it before any result does not look like a success.
    /// </summary>
    int _errorCode = 1;
    /// <summary>
    /// _msg changes only with results that carry a message. After a failure it may still hold an
    /// earlier one, so check the error code first.
    /// </summary>
    string _msg = "", _qwsn = "", _qwaCode = "", _sessionToken = "", _requestedPromotion = "";

    /// <summary>Available after <see cref="Initialize"/>.</summary>
    QWAccount Account => _account ?? throw new InvalidOperationException("The platform has not been initialized");

    public void SetNativeLogEnable(bool enable) => throw new NotSupportedException("This platform has no log");

    /// <summary>
    /// Both paths end with a result in OnResult. PlatformManager raises the running flag only after
    /// this method returns, so a result must not arrive during the call, or the wait would miss it.
    /// </summary>
    public void Initialize()
    {
        _qwsn = _sessionToken = "";
        if (_account is not null)
        {
            // The service has already been entered, so only the player's data is fetched again.
            // Its result restores the two values cleared above.
            _account.GetUserInfo(this);
            return;
        }
        _account = QWAccount.Instance;
        _account.SetOptions(new QWOptions());
        _account.EnterOzu(this);
        _account.pushInit(this, _GCM_SENDER_ID);
        _account.setCountry(QWCountry.Korea);
        _account.setLocale(QWLocale.KO_KR);
    }

    public void Login() => Account.Login(this);
    public void RequestUserInfo() => Account.GetUserInfo(this);
    public void Logout() => Account.Logout(this);
    public void UnregisterService() => Account.UnregisterService(this);
    public bool IsAuthCrashError(int code) => Account.isAuthCrashError(code);
    public void ShowAccountMenu() => Account.ShowAccountMenu(this);
    public void ConnectGameCenter() => Account.ConnectGamePlatform(this);
    /// <summary>
    /// Asks _account directly, so the answer before Initialize is false instead of an exception.
    /// </summary>
    public bool IsConnectGameCenter() => _account?.IsEnableGamePlatform() ?? false;
    public void OpenAchievement() => Account.showAchievement(this);
    public void ShowNotice() => Account.ShowNotice();
    public void ShowPlatformBanner(string bannerGroupID) => Account.ShowBanner(bannerGroupID, this);

    public void ShowPromotion(string promotionId)
    {
        // Remembers the id, because OnResult shows the promotion in a second step once
        // GetPromotion has succeeded.
        _requestedPromotion = promotionId;
        Account.GetPromotion(promotionId, this);
    }

    /// <summary>
    /// The keys are the names the service receives, so they must stay even if a property is
    /// renamed. CharacterLevel and ServerID are not sent.
    /// </summary>
    public void ShowPlatformPlate(PlatformCSInfo info) => Account.ShowPlate(ThirdPartySymbols._OZU_BASEPLATE_NUMBER_, new QWCSInfo
    {
        ["GUID"] = info.charGuId.ToString(),
        ["Server"] = info.ServerName,
        ["ChracterName"] = info.CharacterName, // the service's spelling
        ["CharacterClass"] = info.CharacterClass,
        ["Market"] = info.Market,
        ["ClientVersion"] = info.ClientVersion,
        ["ClientAge"] = info.ClientAge,
        ["GuildName"] = info.GuildName,
    }, this);

    public void ShowToday() => Account.ShowToday(kind: 0);
    public void ShowWebView(string title, string url) => Account.ShowWeb(title, url);
    /// <summary>
    /// The player's answer comes through the OnEndingBanner methods, which quit the game on exit or
    /// failure.
    /// </summary>
    public void OnApplicationEnd() => Account.ShowEndingBanner(this);
    public bool IsOfferwallAvailable() => Account.IsAvailableOfferwall();
    public void ShowOfferwall() => Account.ShowOfferwall(this);
    public void OnAchievementClear(string id) => Account.unlockAchievementImmediate(id, this);
    public void SetupPlatformPassword() => Account.SetupSecondPassword(this);
    public void VerifyPlatformPassword() => Account.VerifySecondPassword(this);

    public int GetPlatformAuthType()
    {
        // The service may report a login type that ePlatformAuthType does not define. Such a
        // number becomes none, so callers can cast the result to the enum.
        var type = Account.GetLoginType();
        return Enum.IsDefined((ePlatformAuthType)type) ? type : (int)ePlatformAuthType.none;
    }

    public int GetServiceID(string? productType) => PlatformServiceID.Get(productType);
    public string GetUserID_SN() => _qwsn;
    public string GetUserID_Code() => _qwaCode;
    public string GetSessionToken() => _sessionToken;
    /// <summary>
    /// Returns the name of the enum member, such as "Korea". A number without a member comes back
    /// as digits.
    /// </summary>
    public string GetCountry() => ((QWCountry)Account.getCountry()).ToString();
    /// <summary>
    /// Holds one callback at a time. EndBanner takes it out when it runs it, so it must be set
    /// again for each banner.
    /// </summary>
    public void SetBannerDismissCallback(Action? callback) => _bannerCallback = callback;
    public void SetRequestRunning() => _requestRunning = true;
    public bool IsRequestRunning() => _requestRunning;
    public int GetErrorCode() => _errorCode;
    public string GetMessage() => _msg;
    public void UpdateRoleInfo(PlatformCSInfo info) { }
    public void GetPlatformBindType() { }
    public string GetChannelId() => NotSupported;
    public string GetDeviceId() => NotSupported;
}
