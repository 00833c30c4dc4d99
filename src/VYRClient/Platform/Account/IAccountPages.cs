namespace VYRClient;

/// <summary>The game's own UI, for an account service that has none.</summary>
public interface IAccountPages
{
    void ShowNews(string titleKey);

    /// <param name="facts">about player and device, as JSON</param>
    void ShowSupport(string facts);

    /// <returns>false for a page of others, which belongs into the browser</returns>
    bool ShowPage(string title, Uri address);
    void TellNotOffered();
    void AskToEnd(Action<bool> onAnswer);
}
