/*
 * Ties a subcategory to its tab through type; LoaderAuction keeps the rows by subType, so that
 * number must be unique across all tabs.
 */
namespace VYRShareLib;

/// <summary>A subcategory of an auction tab.</summary>
[TableRecord]
public class AuctionCategorySubType
{
    [Index(0)] public virtual int subType { get; set; }
    [Index(1), RefersTo("AuctionCategoryType.type")] public virtual int type { get; set; }
    [Index(2), TextKey] public virtual string? subTypeLocalKey { get; set; }
    [Index(3)] public virtual string? subTypeIcon { get; set; }
}
