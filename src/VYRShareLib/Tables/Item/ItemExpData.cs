namespace VYRShareLib;

/// <summary>The experience that an item gains when items of one type are fed to it.</summary>
[TableRecord]
public partial class ItemExpData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int expGroupId { get; set; }
    [Index(2)] public virtual int useItemType { get; set; } // an eItemType
    [Index(3)] public virtual int maxExp { get; set; }
    [Index(4)] public virtual int getExp { get; set; }
    [Index(5)] public virtual int bonusExp { get; set; }
}
