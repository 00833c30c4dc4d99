namespace VYRShareLib;

/// <summary>The success rate of the next reforge enchant of an item.</summary>
[TableRecord]
public partial class ReforgeEnchantRateData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int reforgeGroupId { get; set; }
    [Index(2)] public virtual int enchantNum { get; set; }
    [Index(3)] public virtual int enchantRate { get; set; }
}
