namespace VYRClient;

/// <summary>Shows the account service's pages in the game's own UI.</summary>
public interface IAccountPages
{
    void ShowNews(string titleKey);

    /// <param name="facts">information about the player's character and the game client, as JSON</param>
    void ShowSupport(string facts);

    /// <returns>false if the page must open in a browser</returns>
    bool ShowPage(string title, Uri address);
    void TellNotOffered();
    void AskToEnd(Action<bool> onAnswer);
}
