using Engine;

namespace VYRClient;

public class LockTutorialQuickSlotInfo : Component
{
    /// <summary>Id of the item to put into the quick slot.</summary>
    public int _targetItemID;

    public int targetItemID => _targetItemID;
}
