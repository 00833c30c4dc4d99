namespace VYRShareLib;

/// <summary>A rune: one half of a rune word.</summary>
[TableRecord]
public class RuneWordProbabilityData
{
    [Index(0)] public virtual int ID { get; set; }
    [Index(1)] public virtual string? rune_K_Name { get; set; }
    [Index(2)] public virtual string? rune_E_Name { get; set; }
    [Index(3)] public virtual eRuneWordType rune_Type { get; set; }
    [Index(4)] public virtual int probability { get; set; } // weight, at most 1,000,000 in a kind
    [Index(5)] public virtual string? icon { get; set; }
}
