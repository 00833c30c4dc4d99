namespace VYRClient;

/// <summary>The service that shows advertising by the names of placements and counts events.</summary>
public interface IOfferwall
{
    event Action? Connected;
    event Action<IPlacement>? ContentReady, ContentDismissed;
    event Action<IPlacement, string>? RequestFailed;

    /// <summary>None when the service knows no such name.</summary>
    IPlacement? CreatePlacement(string name);

    void SetUserId(string id);
    void SetUserLevel(int level);
    void SetUserFriendCount(int count);
    void SetUserCohortVariable(int number, string value);
    void TrackEvent(string category, string name, long value);
}
