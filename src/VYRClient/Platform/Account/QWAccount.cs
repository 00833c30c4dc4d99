/*
 * Translates typed calls into the string-named functions of Native, and the text replies back into
 * listener calls. Requests go through Native.Call with a callback that posts both the parsing and
 * the listener call to the main thread, while queries go through Native.Get and return a number at
 * once. Implementations read the arguments by position and cast them, so the order and types
 * passed here must match what they expect.
 */
using Engine;

namespace VYRClient;

/// <summary>Calls the publisher's account service. Listeners run on the main thread.</summary>
public sealed class QWAccount
{
    public static QWAccount Instance { get; } = new();

    /// <summary>The current platform's implementation of the account service.</summary>
    public QWAccountNative Native { get; set; } = new QWAccountDesktop();

    /// <summary>
    /// Without a callback, a failure of this request goes unnoticed. Options left at -1 are still
    /// sent for notice and today, but unset login types are left out.
    /// </summary>
    public void SetOptions(QWOptions options) => Native.Call("setOptions", callback: null, options.ToJson());
    public void EnterOzu(IQWListener listener) => Native.Call("enterOzu", Result(listener));
    public void Login(IQWListener listener) => Native.Call("login", Result(listener));
    public void Logout(IQWListener listener) => Native.Call("logout", Result(listener));
    public void GetUserInfo(IQWListener listener) => Native.Call("getUserInfo", Result(listener));
    [PublicAPI] public void GetDaxorSNByNaverChannel(IQWListener listener) => Native.Call("getDaxorSNByNaverChannel", Result(listener));
    public void RecoverUser(IQWListener listener) => Native.Call("recoverUser", Result(listener));
    public void UnregisterService(IQWListener listener) => Native.Call("unregisterService", Result(listener));
    public void SetupSecondPassword(IQWListener listener) => Native.Call("setupSecondPassword", Result(listener));
    public void VerifySecondPassword(IQWListener listener) => Native.Call("verifySecondPassword", Result(listener));
    /// <summary>
    /// On desktop, this tells the player that the menu is not offered and then answers with error
    /// code 10006, which stands for a cancelled link.
    /// </summary>
    public void ShowAccountMenu(IQWListener listener) => Native.Call("showAccountMenu", Result(listener));
    public void ConnectGamePlatform(IQWListener listener) => Native.Call("connectGamePlatform", Result(listener));
    public void showAchievement(IQWListener listener) => Native.Call("showAchievement", Result(listener));
    public void unlockAchievementImmediate(string id, IQWListener listener) => Native.Call("unlockAchievementImmediate", Result(listener), id);
    /// <summary>
    /// The desktop service answers with error code 1 and tag None, so a listener cannot recognise
    /// the request by its tag there.
    /// </summary>
    public void GetPromotion(string id, IQWListener listener) => Native.Call("getPromotion", Result(listener), id, true);
    public void ShowPromotion(string id, IQWListener listener) => Native.Call("showPromotion", Result(listener), id, true);
    /// <summary>
    /// The info is passed as JSON text because the desktop service casts the second argument to a
    /// string.
    /// </summary>
    public void ShowPlate(int type, QWCSInfo info, IQWListener listener) => Native.Call("showPlate", Result(listener), type, info.ToJson());
    public void ShowToday(int kind) => Native.Call("showToday", callback: null, kind, false);
    public void ShowWeb(string title, string address) => Native.Call("showWeb", callback: null, title, address);
    public void ShowNotice() => Native.Call("showNotice", callback: null);
    [PublicAPI] public void ShowNotice(IQWOnCloseListener listener) => Native.Call("showNotice", Close(listener));
    public void ShowOfferwall(IQWOnCloseListener listener) => Native.Call("showOfferwall", Close(listener));
    public void setCountry(QWCountry country) => Native.Call("setCountry", callback: null, (int)country);
    public void setLocale(QWLocale locale) => Native.Call("setLocale", callback: null, (int)locale);

    /// <summary>
    /// Native.Get returns booleans as 1 or 0, hence the comparison. The desktop service returns 0
    /// for everything but the country, so this is false there.
    /// </summary>
    public bool isAuthCrashError(int code) => Native.Get("isAuthCrashError", code) != 0;
    public int GetLoginType() => Native.Get("getLoginType");
    public int getCountry() => Native.Get("getCountry");
    public bool IsEnableGamePlatform() => Native.Get("isEnableGamePlatform") != 0;
    public bool IsAvailableOfferwall() => Native.Get("isAvailableOfferwall") != 0;

    /// <summary>Registers the listener for push notifications.</summary>
    public void pushInit(IQWRecvNotificationListener listener, string senderId) =>
        Native.Call("pushInit", (_, text) => MainThread.Post(() => listener.OnRecvNotification(QWResult.Parse(text).resultJson)), false, senderId);

    /// <summary>Shows a banner from a group of banners. Does nothing if <paramref name="groupId"/> is not a number.</summary>
    public void ShowBanner(string groupId, IQWBannerListener listener)
    {
        // No listener event follows in this case, so a caller must not wait for OnBannerDismiss.
        if (!int.TryParse(groupId, out var group))
            return;
        Native.Call("showBanner", (method, text) => MainThread.Post(() =>
        {
            // Only the text of a failure is parsed. The desktop service sends an empty text with
            // onDismissBanner, which is not JSON and would make Parse throw. Names without a case
            // are ignored.
            switch (method)
            {
                case "onBannerClick": listener.OnBannerClick(text); break;
                case "onFailed": listener.OnBannerFailed(QWResult.Parse(text)); break;
                case "onDismissBanner": listener.OnBannerDismiss(); break;
            }
        }), group);
    }

    /// <summary>Lets the account service ask the player whether to quit the game.</summary>
    public void ShowEndingBanner(IQWEndingBannerListener listener) =>
        Native.Call("showEndingBanner", (method, text) => MainThread.Post(() =>
        {
            // onExit means that the player agreed to quit, and onDismissBanner that the game goes
            // on. The desktop service sends onExit right away if no pages are set.
            switch (method)
            {
                case "onBannerClick": listener.OnEndingBannerClick(text); break;
                case "onFailed": listener.OnEndingBannerFailed(QWResult.Parse(text)); break;
                case "onDismissBanner": listener.OnEndingBannerDismiss(); break;
                case "onExit": listener.OnEndingBannerExit(); break;
            }
        }));

    /// <summary>
    /// Ignores the name of the reply, so a listener shared by several requests has to tell them
    /// apart by requestTag, for example 9000 for a login. Text that is not a JSON object throws
    /// inside the posted action, and the listener is then not called.
    /// </summary>
    static QWXCallback Result(IQWListener listener) => (_, text) => MainThread.Post(() => listener.OnResult(QWResult.Parse(text)));

    /// <summary>
    /// The desktop service replies with "{}", which gives an empty screenName and error code 0.
    /// </summary>
    static QWXCallback Close(IQWOnCloseListener listener) => (_, text) => MainThread.Post(() => listener.OnClose(QWCloseResult.Parse(text)));
}
