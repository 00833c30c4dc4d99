namespace VYRShareLib;

/// <summary>A rank of rest, and the time at which it ends.</summary>
[TableRecord]
public partial class RestExpData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int restExpRank { get; set; }
    [Index(2)] public virtual int restTime { get; set; }
    [Index(3)] public virtual int restEffect { get; set; }
}
