/*
 * Turns the platform's requests into callbacks. Request raises the platform's running flag, starts
 * the call and leaves a WaitRequest coroutine polling until the flag falls; it then reads the
 * error code and message and runs the callback. The platform holds one flag, one code and one
 * message for all requests, so overlapping requests can end together with the same result. Methods
 * that use Platform throw before Initialize, while those that use _platform with a null check do
 * nothing.
 */
using System.Collections;
using VYRShareLib;

namespace VYRClient;

public partial class PlatformManager
{
    /// <summary>Texts for the publisher's support staff. They are the same in every language.</summary>
    public const string AgeOfClient = "12세 클라이언트", NoGuild = "Guild not exist.";

    /// <summary>
    /// Set by InitializeWithTest. While it is null, a maintenance error reaches the request's own
    /// callback like any other error.
    /// </summary>
    Action? _maintenanceCallback;
    /// <summary>
    /// WaitRequest updates this only when a request fails. A success leaves it unchanged, and
    /// Initialize clears it.
    /// </summary>
    bool _maintenance;

    public void LoginToPlatform(PlatformRequestCallback? callback) => Request(p => p.Login(), callback);
    public void RequestUserInfo(PlatformRequestCallback? callback) => Request(p => p.RequestUserInfo(), callback);
    public void Logout(PlatformRequestCallback? callback) => Request(p => p.Logout(), callback);
    public void ShowAccountMenu(PlatformRequestCallback? callback) => Request(p => p.ShowAccountMenu(), callback);
    public void UnregisterService(PlatformRequestCallback? callback) => Request(p => p.UnregisterService(), callback);
    public void SetupSecondPassword(PlatformRequestCallback? callback) => Request(p => p.SetupPlatformPassword(), callback);
    public void VerifySecondPassword(PlatformRequestCallback? callback) => Request(p => p.VerifyPlatformPassword(), callback);

    /// <summary>Shows the exit dialog of the publisher's platform. The game quits if the player confirms, or if the dialog fails.</summary>
    public void ApplicationEndHandle(PlatformRequestCallback? callback) => Request(p => p.OnApplicationEnd(), callback);

    public void ShowPlatformPromotion(string promotionId, PlatformRequestCallback? callback, Action? bannerDismissCallback) =>
        Request(p => p.ShowPromotion(promotionId), callback);

    /// <summary>Shows the publisher's customer service.</summary>
    public void ShowPlatformPlate(PlatformRequestCallback? callback, string userCharacterName) =>
        Request(p => p.ShowPlatformPlate(CreateCSInfo()), callback);

    public void GetPlatformBindType(PlatformRequestCallback? callback) => StartCoroutine(BindInfo(callback));

    /// <summary>Shows a banner. <paramref name="bannerDismissCallback"/> runs when the banner is closed, is clicked or fails.</summary>
    public void ShowPlatformBanner(string? bannerID, Action? bannerDismissCallback)
    {
        // Without an id the method ends before the callback is stored, so the callback does not
        // run and an earlier banner keeps its own.
        if (string.IsNullOrEmpty(bannerID))
        {
            // "There is no banner id."
            PrintLog("PlatformManager :: 배너 아이디가 없습니다");
            return;
        }
        // Stores the callback before showing the banner, so that a banner event finds it however
        // early it comes. This replaces the callback of a banner that is still open.
        _platform?.SetBannerDismissCallback(bannerDismissCallback);
        _platform?.ShowPlatformBanner(bannerID);
    }

    public void ShowWebView(string title, string url) => _platform?.ShowWebView(title, url);
    public void ShowToday() => _platform?.ShowToday();
    public void ConnectGameCenter() => _platform?.ConnectGameCenter();
    public void OpenAchivemtment() => _platform?.OpenAchievement();
    [PublicAPI] public void SetNativeLogEnable(bool enable) => _platform?.SetNativeLogEnable(enable);

    public void OnAchievementClear(string? id)
    {
        if (!string.IsNullOrEmpty(id))
            _platform?.OnAchievementClear(id);
    }

    public void ShowOfferwall()
    {
        // The check is false without a platform, which is why the next line can use _platform
        // without a null test.
        if (IsOfferwallAvailable())
            _platform!.ShowOfferwall();
    }

    /// <summary>Asks the server whether the player has completed tasks of the publisher's offer wall.</summary>
    public void GetOfferwallItem_packetSend()
    {
        if (IsOfferwallAvailable())
            NetworkManager.Instance.SendPacket(new CS_OfferwallVerify());
        else
            PrintLog("PlatformManager :: offerwall not exist on platform");
    }

    /// <summary>
    /// Without a platform the argument is not evaluated either, so CreateCSInfo does not run.
    /// </summary>
    public void UpdateRoleInfo() => _platform?.UpdateRoleInfo(CreateCSInfo());
    public void OnZoneEnter() => UpdateRoleInfo();
    [PublicAPI] public void OnTutorialStart() { }
    [PublicAPI] public void TempTWLaunch() { }

    /// <summary>
    /// Builds the record from whatever is loaded at the moment. Without a character the id and
    /// level are 0 and the name and class are empty; without a guild the name is NoGuild. It can
    /// therefore be called before a character is chosen.
    /// </summary>
    static PlatformCSInfo CreateCSInfo()
    {
        // Tests IsInstall before it touches Instance, because support can be called before the
        // account data exists.
        var character = AccountInfo.IsInstall ? AccountInfo.Instance.GetCurrentCharaceter() : null;
        // Leaves Market and ClientVersion empty until the login has loaded the account's settings.
        var system = GameConfig.Account is null ? null : GameConfig.System;
        return new PlatformCSInfo
        {
            charGuId = character?.id ?? 0,
            ServerName = NetworkManager.Instance.gameServerName,
            CharacterName = character?.name ?? "",
            CharacterClass = character is null ? "" : CharacterUtil.GetCharacterClassToString(character.characterId),
            Market = system?.buildStore ?? "",
            ClientVersion = system?.buildProductVersion ?? "",
            ClientAge = AgeOfClient,
            GuildName = (ContentsManager.IsInstall ? GuildManager.instance.MyGuild?.name : null) ?? NoGuild,
            CharacterLevel = character?.level ?? 0,
            ServerID = NetworkManager.Instance.lastServerGroupId.ToString(),
        };
    }

    /// <summary>
    /// Raises the flag before starting the call. A result that arrives during the call then clears
    /// it; in the reverse order the flag would go up after the result, and WaitRequest would keep
    /// waiting.
    /// </summary>
    void Request(Action<iVYRPlatform> start, PlatformRequestCallback? callback)
    {
        Platform.SetRequestRunning();
        start(Platform);
        StartCoroutine(WaitRequest(callback));
    }

    /// <summary>Waits for the platform's next result, even if it belongs to another request.</summary>
    IEnumerator WaitRequest(PlatformRequestCallback? callback)
    {
        PrintLog("PlatformManager :: WaitRequestRunning...");
        while (Platform.IsRequestRunning())
            yield return null;
        PrintLog("PlatformManager :: Request end maintenance error check.");
        // Copies both values as soon as the flag falls. The callback runs at least a frame later,
        // and by then another result may have replaced them in the platform.
        var code = Platform.GetErrorCode();
        var msg = Platform.GetMessage();
        if (code != 0)
        {
            _maintenance = IsMaintenanceError(code);
            if (_maintenance && _maintenanceCallback is { } maintenance)
            {
                // The maintenance callback takes the place of the request's callback. If the first
                // start-up request ends this way, RequestUserInfoforInit does not run and
                // _initResult keeps its value.
                maintenance();
                yield break;
            }
        }
        PrintLog("PlatformManager :: Platform request end");
        yield return null;
        if (callback is not null)
        {
            PrintLog("PlatformManager :: Run platform request callback");
            callback(code, msg);
        }
        yield return null;
    }

    IEnumerator BindInfo(PlatformRequestCallback? callback)
    {
        yield return null;
        Platform.SetRequestRunning();
        Platform.GetPlatformBindType();
        PrintLog("PlatformManager :: GetPlatformBindType");
        StartCoroutine(WaitRequest(callback));
    }
}
