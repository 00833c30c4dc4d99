/*
 * Shows account news, support details, the question about ending and web pages through the popups,
 * toasts and message box of the game. News, support and pages go straight to PopupPage, while the
 * question about ending returns its answer through a callback. Only the toast and that question
 * check first whether the UI is initialized.
 */
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

/// <summary>Shows pages and questions of the account service in the game's own UI.</summary>
sealed class AccountPages : IAccountPages
{
    public void ShowNews(string titleKey) => PopupPage.ShowNews(titleKey);

    public void TellNotOffered()
    {
        if (UIManager.IsInitialized())
            Toast.Say("UIsystemMsgUnsupportPlatform");
    }

    public void ShowSupport(string facts)
    {
        // The facts must be a JSON object whose values are strings or null; a number would throw
        // in the cast. Null becomes an empty text, which LineOf then leaves out.
        var lines = JsonNode.Parse(facts)!.AsObject().Select(static fact => LineOf(fact.Key, (string?)fact.Value ?? ""));
        PopupPage.Show(Localization.Get("UI_Option_CustomerCenter")!, Localization.Get("Page_support") + "\n" + string.Concat(lines));
    }

    static string LineOf(string name, string value)
    {
        // Skips the app store, which a desktop lacks, and values that carry no information.
        if (name == "Market" || value is ("" or PlatformManager.AgeOfClient or PlatformManager.NoGuild))
            return "";
        // Escapes the value, so that brackets in it are not read as markup like the colour tag
        // before it.
        return $"\n[9C907C]{Localization.Get("Page_support_" + name)}[-]   {Markup.Escape(value)}";
    }

    public void AskToEnd(Action<bool> onAnswer)
    {
        if (!UIManager.IsInitialized())
        {
            // Nobody can be asked without a UI, so the answer counts as yes.
            onAnswer(true);
            return;
        }
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UIHUDMsgExitGameConfirm"), PopUpMessageBox.ePopupType.OkCancel,
            (result, _) => onAnswer(result == PopUpMessageBox.ePopupResult.Ok));
    }

    public bool ShowPage(string title, Uri address)
    {
        // The host must match exactly, so a subdomain is refused too. False tells the caller that
        // nothing was shown.
        if (address.Host != PopupPage.OwnHost)
            return false;
        PopupPage.ShowPage(title, address);
        return true;
    }
}
