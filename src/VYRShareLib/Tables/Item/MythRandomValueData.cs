namespace VYRShareLib;

/// <summary>A range for the value of a myth skill.</summary>
[TableRecord]
public partial class MythRandomValueData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int MinValue { get; set; }
    [Index(2)] public virtual int MaxValue { get; set; }
    [Index(3)] public virtual int Rate { get; set; } // weight in its group
}
