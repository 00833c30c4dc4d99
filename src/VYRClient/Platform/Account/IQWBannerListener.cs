namespace VYRClient;

/// <summary>Hears how a banner ended.</summary>
public interface IQWBannerListener
{
    void OnBannerClick(string landInfo);
    void OnBannerFailed(QWResult result);
    void OnBannerDismiss();
}
