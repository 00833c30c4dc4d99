using Engine;

namespace VYRClient;

public class LockTutorialCraftInfo : Component
{
    /// <summary>The item to craft.</summary>
    public int _targetItemID;
}
