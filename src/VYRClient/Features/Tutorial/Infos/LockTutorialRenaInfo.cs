using Engine;

namespace VYRClient;

public class LockTutorialRenaInfo : Component
{
    /// <summary>The item to use.</summary>
    public int _targetItemID;

    public int targetItemID => _targetItemID;
}
