using Engine;

namespace VYRClient;

public class LockTutorialBmShopPetInfo : Component
{
    /// <summary>The product of the cash shop to buy.</summary>
    public int _bmDataID;
}
