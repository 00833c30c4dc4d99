namespace VYRClient;

/// <summary>Notified when a banner is clicked, fails or is closed.</summary>
public interface IQWBannerListener
{
    void OnBannerClick(string landInfo);
    void OnBannerFailed(QWResult result);
    void OnBannerDismiss();
}
