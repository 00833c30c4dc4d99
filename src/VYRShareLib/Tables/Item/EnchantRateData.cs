namespace VYRShareLib;

/// <summary>The chances of an enchant to the next level, in millionths.</summary>
[TableRecord]
public class EnchantRateData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int enchantRateGroup { get; set; }
    [Index(2)] public virtual int enchantNum { get; set; }
    [Index(3)] public virtual int enchantRate { get; set; }
    [Index(4)] public virtual int enchantProtectRate { get; set; }
    [Index(5)] public virtual int enchantIndestructibleRate { get; set; }
    [Index(6)] public virtual int enchantMinusRate { get; set; }
}
