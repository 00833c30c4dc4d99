using System.Diagnostics;
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

/// <summary>
/// The account service of a computer: whoever sits before it is signed in under a name of their choice. The game's own
/// pages open in a popup, others in the browser. It has no banners, linked accounts or game centre, and says so only when the player asks.
/// </summary>
public sealed class QWAccountDesktop : QWAccountNative
{
    /// <summary>The player did not link the account after all.</summary>
    public const int LinkCancelled = 10006;

    /// <summary>Login servers refuse shorter ids.</summary>
    const int ShortestName = 5;
    const int NotOffered = 1;

    int _country = (int)QWCountry.Korea;

    /// <summary>What the own servers know this user by. To others it says nothing.</summary>
    public static string Token { get; set; } = Guid.NewGuid().ToString("N");

    /// <summary>The account that is signed in. Short names are filled up.</summary>
    public static string AccountName { get; set => field = value.Trim().PadRight(ShortestName, '0'); } = Environment.UserName.PadRight(ShortestName, '0');

    /// <summary>Opens a web page beside the game. Tests put their own in its place.</summary>
    public static Action<string> OpenAddress { get; set; } = OpenInBrowser;

    /// <summary>Where the game shows what the service has to say. The UI puts itself here.</summary>
    public static IAccountPages? Pages { get; set; }

    public override void Call(string method, QWXCallback? callback, params object?[] arguments)
    {
        switch (method)
        {
            case "enterOzu": Answer(QWRequestTypeTag.QWRequestTypeEnterOzu); break;
            case "login": Answer(QWRequestTypeTag.QWRequestTypeLogin, new() { ["qwToken"] = Token, ["qwSN"] = AccountName, ["loginResultType"] = 0 }); break;
            case "getUserInfo": Answer(QWRequestTypeTag.QWRequestTypeGetUserInfo, new() { ["qwToken"] = Token, ["qwsn"] = AccountName, ["qwaCode"] = AccountName }); break;
            case "verifySecondPassword": Answer(QWRequestTypeTag.QWRequestTypeVerifySecondPassword, new() { ["authStatus"] = 0 }); break;
            case "logout": Answer(QWRequestTypeTag.QWRequestTypeLogout); break;
            case "unregisterService": Answer(QWRequestTypeTag.QWRequestTypeUnregisterSVC); break;
            case "recoverUser": Answer(QWRequestTypeTag.None); break;
            case "setCountry": _country = (int)arguments[0]!; break;
            case "showWeb": Browse((string?)arguments[0], (string?)arguments[1]); break;
            case "showToday": Pages?.ShowNews("UI_Option_Today"); break;
            case "showPlate":
                Pages?.ShowSupport((string)arguments[1]!);
                Answer(QWRequestTypeTag.None);
                break;
            // The player has been told: a failure would bring a second message.
            case "setupSecondPassword":
                Pages?.TellNotOffered();
                Answer(QWRequestTypeTag.QWRequestTypeSetupSecondPassword, new() { ["authStatus"] = 0 });
                break;
            case "showAccountMenu":
                Pages?.TellNotOffered();
                Answer(QWRequestTypeTag.None, errorCode: LinkCancelled);
                break;
            case "getPromotion" or "showAchievement":
                Pages?.TellNotOffered();
                Answer(QWRequestTypeTag.None, errorCode: NotOffered);
                break;
            // Nothing to see counts as seen.
            case "showBanner": callback?.Invoke("onDismissBanner", ""); break;
            case "showEndingBanner": AskToEnd(callback); break;
            case "showOfferwall" or "showNotice": callback?.Invoke("onClose", "{}"); break;
            case "setOptions" or "setLocale" or "pushInit": break;
            default: Answer(QWRequestTypeTag.None, errorCode: NotOffered); break;
        }

        void Answer(QWRequestTypeTag tag, JsonObject? result = null, int errorCode = 0) => callback?.Invoke("onResult",
            new JsonObject { ["requestTag"] = (int)tag, ["errorCode"] = errorCode, ["result"] = result ?? [] }.ToJsonString());
    }

    public override int Get(string method, params object?[] arguments) => method == "getCountry" ? _country : 0;

    static void AskToEnd(QWXCallback? callback)
    {
        if (Pages is null)
            callback?.Invoke("onExit", "");
        else
            Pages.AskToEnd(isAgreed => callback?.Invoke(isAgreed ? "onExit" : "onDismissBanner", ""));
    }

    /// <summary>Addresses come from servers and tables: the system would run whatever else a text may name.</summary>
    static void Browse(string? title, string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
            Log.Warning($"This is no web address: {WithoutQuery(address)}");
        else if (Pages?.ShowPage(title ?? "", page) != true)
            OpenAddress(page.AbsoluteUri);
    }

    /// <summary>A query may hold the token that signs in.</summary>
    static string? WithoutQuery(string? address) => address?.Split('?')[0];

    static void OpenInBrowser(string address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"No browser opens {WithoutQuery(address)}: {error.GetType().Name}");
            Toast.Say("Page_NoBrowser");
        }
    }
}
