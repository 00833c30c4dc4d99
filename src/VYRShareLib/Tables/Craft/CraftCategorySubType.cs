namespace VYRShareLib;

/// <summary>A subcategory of a crafting tab.</summary>
[TableRecord]
public class CraftCategorySubType
{
    [Index(0)] public virtual int subType { get; set; } // unique among all tabs
    [Index(1), RefersTo("CraftCategoryType.type")] public virtual int type { get; set; }
    [Index(2), TextKey] public virtual string? subTypeLocalKey { get; set; }
    [Index(3)] public virtual string? subTypeIcon { get; set; }
}
