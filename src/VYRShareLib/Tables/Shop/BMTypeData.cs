namespace VYRShareLib;

/// <summary>A tab of the cash shop.</summary>
[TableRecord]
public class BMTypeData
{
    [Index(0)] public virtual int type { get; set; }
    [Index(1)] public virtual string? typeIcon { get; set; }
    [Index(2), TextKey] public virtual string? tabName { get; set; }
    [Index(3)] public virtual int showType { get; set; } // 1 to 4, the layout of its list
    [Index(4)] public virtual byte showCategoryTab { get; set; } // 1 is shown in the menu
}
