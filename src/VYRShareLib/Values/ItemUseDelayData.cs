namespace VYRShareLib;

/// <summary>The wait before items of one delay group can be used again.</summary>
[WireRecord(53)]
public partial class ItemUseDelayData
{
    [Wire(1)] public virtual int delayGroup { get; set; }
    [Wire(2)] public virtual float delayTime { get; set; } // seconds left
}
