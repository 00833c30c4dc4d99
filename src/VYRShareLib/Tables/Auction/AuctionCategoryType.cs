namespace VYRShareLib;

/// <summary>A category of the auction house, shown as a tab.</summary>
[TableRecord]
public class AuctionCategoryType
{
    [Index(0)] public virtual int type { get; set; }
    [Index(1), TextKey] public virtual string? typeLocalKey { get; set; }
}
