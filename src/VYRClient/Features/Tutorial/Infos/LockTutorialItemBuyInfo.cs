using Engine;

namespace VYRClient;

public class LockTutorialItemBuyInfo : Component
{
    /// <summary>The item to buy.</summary>
    public int _itemIDForBuy;
}
