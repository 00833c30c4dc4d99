namespace VYRShareLib;

/// <summary>A possible result of a blessed enchant.</summary>
[TableRecord]
public partial class ReforgeBlessedEnchantData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int rouletteId { get; set; }
    [Index(2)] public virtual int increaseStep { get; set; }
    [Index(3)] public virtual int probability { get; set; } // parts per million
}
