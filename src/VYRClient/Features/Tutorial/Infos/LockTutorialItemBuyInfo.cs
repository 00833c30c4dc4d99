/*
 * Holds the id of the item to buy in the tutorial.
 */
using Engine;

namespace VYRClient;

public class LockTutorialItemBuyInfo : Component
{
    public int _itemIDForBuy;
}
