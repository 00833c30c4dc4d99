namespace VYRClient;

/// <summary>Calls from the player's gathering to the gathered object.</summary>
public interface IZoneCharacterBehavior_CollectableBase
{
    void CancelCollect();

    /// <summary>Runs when the gathering's time is over.</summary>
    void CompleteCollection(int zid, int charid);
}
