namespace VYRClient;

/// <summary>What the player's gathering tells the object that is gathered.</summary>
public interface IZoneCharacterBehavior_CollectableBase
{
    void CancelCollect();

    /// <summary>The time that it takes has run out.</summary>
    void CompleteCollection(int zid, int charid);
}
