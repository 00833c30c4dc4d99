namespace VYRShareLib;

/// <summary>A mount's model, with how each race fits on it.</summary>
[TableRecord]
public partial class HorseModelData : ModelDataBase
{
    [Index(12)] public virtual string? PCAniType { get; set; } // the rider's animations
    [Index(13)] public virtual float Rivaduve_Scale { get; set; }
    [Index(14)] public virtual float Zeruv_Scale { get; set; }
    [Index(15)] public virtual float Human_Scale { get; set; }
    [Index(16)] public virtual float Enn_Scale { get; set; }
}
