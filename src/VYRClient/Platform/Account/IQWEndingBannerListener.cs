namespace VYRClient;

/// <summary>Receives the events of the banner that asks the player whether to quit the game.</summary>
public interface IQWEndingBannerListener
{
    void OnEndingBannerClick(string landInfo);
    void OnEndingBannerFailed(QWResult result);
    void OnEndingBannerDismiss();
    void OnEndingBannerExit();
}
