/*
 * Pairs an item id with a 64-bit count for messages.
 */
namespace VYRShareLib;

[WireRecord(60)]
public partial class ItemIdCountPair
{
    [Wire(1)] public int itemId;
    [Wire(2)] public long count;

    /// <summary>
    /// Has to be declared, because a class with other constructors gets no implicit parameterless
    /// one.
    /// </summary>
    public ItemIdCountPair()
    {
    }

    public ItemIdCountPair(int _itemId, long _count)
    {
        itemId = _itemId;
        count = _count;
    }

    /// <summary>
    /// Fills the new pair through Copy, so both ways of copying share one implementation.
    /// </summary>
    public ItemIdCountPair(ItemIdCountPair value) => Copy(value);

    public partial void Copy(ItemIdCountPair value);
}
