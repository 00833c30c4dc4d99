namespace VYRClient;

/// <summary>Notified of the player's choice on the banner that asks whether to quit the game.</summary>
public interface IQWEndingBannerListener
{
    void OnEndingBannerClick(string landInfo);
    void OnEndingBannerFailed(QWResult result);
    void OnEndingBannerDismiss();
    void OnEndingBannerExit();
}
