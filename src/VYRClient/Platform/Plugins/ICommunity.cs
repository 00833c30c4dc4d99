namespace VYRClient;

/// <summary>The players' community: its pages, its floating widget and its posts.</summary>
public interface ICommunity
{
    void Init(string clientId, string clientSecret);
    void SetUpWidget(bool recordsVideo, bool showsWhenClosed, bool startsLeft, int heightPercent);
    void ShowWidget(bool isShown);
    void ShowHome();
    void RequestProfile();
    void PostPicture(string file);
}
