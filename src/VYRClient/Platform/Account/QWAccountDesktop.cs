using System.Diagnostics;
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

/// <summary>The account service on computers: signs the user in under a name of their choice.</summary>
public sealed class QWAccountDesktop : QWAccountNative
{
    /// <summary>Error code for a player who cancelled linking the account.</summary>
    public const int LinkCancelled = 10006;

    /// <summary>Minimum length of an account name. Login servers reject shorter ids.</summary>
    const int ShortestName = 5;
    const int NotOffered = 1;

    int _country = (int)QWCountry.Korea;

    /// <summary>The login token. Only this user's local servers accept it.</summary>
    public static string Token { get; set; } = Guid.NewGuid().ToString("N");

    /// <summary>The name of the signed-in account. Names below <see cref="ShortestName"/> characters are padded with zeros.</summary>
    public static string AccountName { get; set => field = value.Trim().PadRight(ShortestName, '0'); } = Environment.UserName.PadRight(ShortestName, '0');

    /// <summary>Opens a web page outside the game. Tests replace it.</summary>
    public static Action<string> OpenAddress { get; set; } = OpenInBrowser;

    /// <summary>The UI for the account service's pages, such as news and support.</summary>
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
                var customerInfo = (string)arguments[1]!;
                Pages?.ShowSupport(customerInfo);
                Answer(QWRequestTypeTag.None);
                break;
            case "setupSecondPassword":
                Pages?.TellNotOffered();
                // Reports success, because an error would show a second message after that of TellNotOffered.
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
            // Reports the banner as closed immediately, because computers show no banners.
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

    /// <summary>Opens only web addresses, so that <paramref name="address"/> cannot start a program.</summary>
    static void Browse(string? title, string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
        {
            Log.Warning($"This is no web address: {WithoutQuery(address)}");
            return;
        }
        var isShown = Pages is not null && Pages.ShowPage(title ?? "", page);
        if (!isShown)
            OpenAddress(page.AbsoluteUri);
    }

    /// <summary>Removes the query, which may contain the login token.</summary>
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
