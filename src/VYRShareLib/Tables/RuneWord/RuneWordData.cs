namespace VYRShareLib;

/// <summary>The rune word that a prefix and a body rune form.</summary>
[TableRecord]
public class RuneWordData
{
    [Index(0)] public virtual int ID { get; set; } // prefix x 100 + body
    [Index(1)] public virtual string? rune_Name_K { get; set; }
    [Index(2)] public virtual string? rune_Name_E { get; set; }
    [Index(3)] public virtual string? skillname { get; set; }
    [Index(4), RefersTo("StatusEffect.id")] public virtual int skillStatusEffectId { get; set; }
    [Index(5)] public virtual string? description { get; set; }
}
