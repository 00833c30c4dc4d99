namespace VYRShareLib;

/// <summary>An item that falls in the zone and flies from the character that dropped it to its new owner.</summary>
[WireRecord(57)]
public partial class DropItem
{
    [Wire(1)] public virtual int dropZoneId { get; set; }
    [Wire(2)] public virtual long itemzId { get; set; }
    [Wire(3)] public virtual int itemId { get; set; } // 0 shows nothing
    [Wire(4)] public virtual long count { get; set; }
    [Wire(5)] public virtual int ownerCharzId { get; set; } // the new owner
    [Wire(6)] public virtual int dropUserzId { get; set; } // the character that dropped it
    [Wire(7)] public virtual long ownerCharGuId { get; set; }
    [Wire(8)] public virtual long dropCharGuId { get; set; }
    [Wire(9)] public virtual long ownerPartyId { get; set; }
    [Wire(10)] public virtual DateTime dropTime { get; set; }
    [Wire(11)] public virtual VYRVector pos { get; set; }
    [Wire(12)] public virtual Item? item { get; set; }
}
