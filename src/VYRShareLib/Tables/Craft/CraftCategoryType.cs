namespace VYRShareLib;

/// <summary>A category of recipes, shown as a tab.</summary>
[TableRecord]
public class CraftCategoryType
{
    [Index(0)] public virtual int type { get; set; }
    [Index(1), TextKey] public virtual string? typeLocalKey { get; set; }
    [Index(2)] public virtual int sorting { get; set; }
}
