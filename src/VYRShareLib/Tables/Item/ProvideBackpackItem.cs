namespace VYRShareLib;

/// <summary>An item that a class starts with in its bag.</summary>
[TableRecord]
public class ProvideBackpackItem
{
    [Index(0), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(1)] public virtual int itemCount { get; set; }
    [Index(2), RefersTo("BaseData.characterId")] public virtual short characterId { get; set; }
}
