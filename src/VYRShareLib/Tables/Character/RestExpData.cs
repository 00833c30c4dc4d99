namespace VYRShareLib;

/// <summary>A rank of the rest bonus, and the time offline that it requires.</summary>
[TableRecord]
public partial class RestExpData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int restExpRank { get; set; }
    [Index(2)] public virtual int restTime { get; set; } // minutes
    [Index(3), RefersTo("StatusEffect.id")] public virtual int restEffect { get; set; }
}
