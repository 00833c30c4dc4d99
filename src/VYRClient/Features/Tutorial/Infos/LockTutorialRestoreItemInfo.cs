using Engine;

namespace VYRClient;

public class LockTutorialRestoreItemInfo : Component
{
    /// <summary>The item to buy back.</summary>
    public int _restoreItemID;

    public int restoreItemID => _restoreItemID;
}
