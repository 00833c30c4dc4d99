namespace VYRClient;

/// <summary>Shows the pages of an account service in the game's UI, if the service has no UI of its own.</summary>
public interface IAccountPages
{
    void ShowNews(string titleKey);

    /// <param name="facts">information about the player's character and the game client, as JSON</param>
    void ShowSupport(string facts);

    /// <returns>false if the address is not one of the game's own pages, and must open in a browser</returns>
    bool ShowPage(string title, Uri address);
    void TellNotOffered();
    void AskToEnd(Action<bool> onAnswer);
}
