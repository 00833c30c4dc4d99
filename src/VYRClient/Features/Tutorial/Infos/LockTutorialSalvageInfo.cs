using Engine;

namespace VYRClient;

public class LockTutorialSalvageInfo : Component
{
    /// <summary>The item to break down.</summary>
    public int _salvageItemID;

    public int salvageItemID => _salvageItemID;
}
