/*
 * Holds the id of the item to salvage in the tutorial.
 */
using Engine;

namespace VYRClient;

public class LockTutorialSalvageInfo : Component
{
    public int _salvageItemID;

    public int salvageItemID => _salvageItemID;
}
