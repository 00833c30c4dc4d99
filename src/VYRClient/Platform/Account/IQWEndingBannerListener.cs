namespace VYRClient;

/// <summary>Hears whether the player wants to leave the game.</summary>
public interface IQWEndingBannerListener
{
    void OnEndingBannerClick(string landInfo);
    void OnEndingBannerFailed(QWResult result);
    void OnEndingBannerDismiss();
    void OnEndingBannerExit();
}
