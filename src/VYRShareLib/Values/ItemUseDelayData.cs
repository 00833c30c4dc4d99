namespace VYRShareLib;

/// <summary>Cooldown that the items of a delay group share.</summary>
[WireRecord(53)]
public partial class ItemUseDelayData
{
    [Wire(1)] public virtual int delayGroup { get; set; }
    [Wire(2)] public virtual float delayTime { get; set; } // seconds left
}
