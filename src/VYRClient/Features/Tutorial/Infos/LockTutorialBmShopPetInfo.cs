using Engine;

namespace VYRClient;

public class LockTutorialBmShopPetInfo : Component
{
    /// <summary>Id of the cash shop product to buy.</summary>
    public int _bmDataID;
}
