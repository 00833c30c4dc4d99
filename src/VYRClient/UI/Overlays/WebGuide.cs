using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Opens the web pages of the game guide.</summary>
public static class WebGuide
{
    const string Default_LocalizeKey_UISystemMsgGuide = "UIsystemMsgGuide";

    public static string GetDefaultTitle() => Localization.Get(Default_LocalizeKey_UISystemMsgGuide)!;

    /// <summary>Returns the web address of a guide page; empty if there is none.</summary>
    public static string GetURL(eWebGuideType type)
    {
        var address = UITables.GuideURL(type);
        // Accepts only http and https, because the downloaded guide table could contain any address.
        var isWebAddress = Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
        return isWebAddress ? address! : "";
    }

    public static bool HasURL(eWebGuideType type) => GetURL(type).Length > 0;

    public static void ShowWebView(string title, eWebGuideType type)
    {
        var address = GetURL(type);
        if (address.Length == 0)
            Toast.Say("UIsystemMsgNotFindGuideInfo");
        else
            PlatformManager.Instance.ShowWebView(title, address);
    }
}
