namespace VYRClient;

/// <summary>An object that the player can gather. The object is notified when the gathering is cancelled or completed.</summary>
public interface IZoneCharacterBehavior_CollectableBase
{
    void CancelCollect();

    /// <summary>Runs when the player has gathered for the required time.</summary>
    void CompleteCollection(int zid, int charid);
}
