namespace VYRShareLib;

/// <summary>A tab of the auction house.</summary>
[TableRecord]
public class AuctionCategoryType
{
    [Index(0)] public virtual int type { get; set; }
    [Index(1), TextKey] public virtual string? typeLocalKey { get; set; }
}
