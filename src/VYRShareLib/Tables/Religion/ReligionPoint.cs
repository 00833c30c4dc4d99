namespace VYRShareLib;

/// <summary>An action that gives a believer a random number of religion points, and its limits.</summary>
[TableRecord]
public partial class ReligionPoint
{
    [Index(0)] public virtual int religionPointId { get; set; }
    [Index(1)] public virtual string? religionAddAction { get; set; }
    [Index(2)] public virtual int addValueMin { get; set; }
    [Index(3)] public virtual int addValueMax { get; set; }
}
