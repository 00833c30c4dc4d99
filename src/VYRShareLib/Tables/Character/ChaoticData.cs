namespace VYRShareLib;

/// <summary>A range of chao points, which players get for killing other players.</summary>
[TableRecord]
public partial class ChaoticData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eChaoticType type { get; set; }
    [Index(2)] public virtual eChaoticGrade grade { get; set; }
    [Index(3)] public virtual int min { get; set; }
    [Index(4)] public virtual int max { get; set; } // inclusive
    [Index(5)] public virtual int dropRate { get; set; }
    [Index(6)] public virtual short dropCount { get; set; } // items lost at death
    [Index(7)] public virtual string? namePlate { get; set; } // colour of the name, as RRGGBB
    [Index(8)] public virtual string? name { get; set; }
    [Index(9), RefersTo("StatusEffect.id")] public virtual int penaltySE { get; set; }

    [PublicAPI] public eChaoticGrade GetChaoticGrade() => grade;
    [PublicAPI] public int GetDropRate() => dropRate;
    [PublicAPI] public short GetDropCount() => dropCount;
}
