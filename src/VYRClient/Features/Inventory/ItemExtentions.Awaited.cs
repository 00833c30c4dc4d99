/*
 * Offers a static method that changes nothing when it is called.
 */
namespace VYRClient;

public static partial class ItemExtentions
{
    public static void ResetItemDelay() { } // TODO(Items)
}
