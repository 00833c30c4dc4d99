namespace VYRShareLib;

/// <summary>The grades of items that an enchant scroll works on.</summary>
[TableRecord]
public class EnchantOptionData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(2)] public virtual int[]? enchantGrade { get; set; }
}
