using Engine;

namespace VYRClient;

public class LockTutorialRenaInfo : Component
{
    /// <summary>Id of the item that the player uses in the tutorial.</summary>
    public int _targetItemID;

    public int targetItemID => _targetItemID;
}
