namespace VYRClient;

/// <summary>Calls from the player's gathering to the gathered object.</summary>
public interface IZoneCharacterBehavior_CollectableBase
{
    void CancelCollect();

    /// <summary>Runs when the player has gathered for the required time.</summary>
    void CompleteCollection(int zid, int charid);
}
