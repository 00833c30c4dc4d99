namespace VYRShareLib;

/// <summary>A way to get an item, as its tooltip shows it.</summary>
[TableRecord]
public class ItemGetInfoData
{
    [Index(0)] public virtual int itemGetInfoGroupId { get; set; }
    [Index(1), TextKey] public virtual string? getMonsterInfo { get; set; } // who gives it
    [Index(2), TextKey] public virtual string? getPositionInfo { get; set; } // where
}
