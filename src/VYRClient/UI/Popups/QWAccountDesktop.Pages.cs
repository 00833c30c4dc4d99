/*
 * Connects the account service to the game's popups: news and support facts open in PopupPage, the
 * question about leaving in PopUpMessageBox. Browse sends an address either to a page in the game
 * or out through OpenAddress, depending on its host.
 */
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

/// <summary>What the account service shows in the game's own interface.</summary>
public partial class QWAccountDesktop
{
    public static void ShowNews(string titleKey) => PopupPage.ShowNews(titleKey);

    public static void TellNotOffered()
    {
        if (UIManager.IsInitialized())
            Toast.Say("UIsystemMsgUnsupportPlatform");
    }

    /// <summary>
    /// Expects a JSON object whose values are strings or null; a number would make the cast throw.
    /// Null becomes an empty value, which still gets its line.
    /// </summary>
    static void ShowSupport(string facts) => PopupPage.Show(Localization.Get("UI_Option_CustomerCenter")!, Localization.Get("Page_support") + "\n"
        + string.Concat(JsonNode.Parse(facts)!.AsObject().Select(static fact => LineOf(fact.Key, (string?)fact.Value ?? ""))));

    /// <summary>A desktop has no app store.</summary>
    static string LineOf(string name, string value) =>
        name == "Market" || value is PlatformManager.AgeOfClient or PlatformManager.NoGuild ? "" : $"\n[9C907C]{Localization.Get("Page_support_" + name)}[-]   {Markup.Escape(value)}";

    static void AskToEnd(QWXCallback? callback)
    {
        // Without the interface nobody can be asked, so the exit is reported at once.
        if (!UIManager.IsInitialized())
        {
            callback?.Invoke("onExit", "");
            return;
        }
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UIHUDMsgExitGameConfirm"), PopUpMessageBox.ePopupType.OkCancel,
            (result, _) => callback?.Invoke(result == PopUpMessageBox.ePopupResult.Ok ? "onExit" : "onDismissBanner", ""));
        Question.NeedsClick();
    }

    /// <summary>Addresses come from servers and tables: the system would run whatever else a text may name.</summary>
    static void Browse(string? title, string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
            Log.Warning($"This is no web address: {WithoutQuery(address)}");
        else if (page.Host == PopupPage.OwnHost)
            PopupPage.ShowPage(title ?? "", page);
        else
            OpenAddress(page.AbsoluteUri);
    }
}
