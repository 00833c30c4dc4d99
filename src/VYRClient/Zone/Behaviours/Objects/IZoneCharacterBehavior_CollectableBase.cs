namespace VYRClient;

/// <summary>An object that the player can gather. Sends the requests to cancel or complete the gathering.</summary>
public interface IZoneCharacterBehavior_CollectableBase
{
    void CancelCollect();

    /// <summary>Runs when the player has gathered for the required time.</summary>
    void CompleteCollection(int zid, int charid);
}
