namespace VYRClient;

/// <summary>Shows advertisements at named placements, and records analytics events.</summary>
public interface IOfferwall
{
    event Action? Connected;
    event Action<IPlacement>? ContentReady, ContentDismissed;
    event Action<IPlacement, string>? RequestFailed;

    /// <summary>Creates a placement. Null if the service has no placement of this name.</summary>
    IPlacement? CreatePlacement(string name);

    void SetUserId(string id);
    void SetUserLevel(int level);
    void SetUserFriendCount(int count);
    void SetUserCohortVariable(int number, string value);
    void TrackEvent(string category, string name, long value);
}
