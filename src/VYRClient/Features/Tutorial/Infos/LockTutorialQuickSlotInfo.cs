using Engine;

namespace VYRClient;

public class LockTutorialQuickSlotInfo : Component
{
    /// <summary>The item to put into the slot.</summary>
    public int _targetItemID;

    public int targetItemID => _targetItemID;
}
