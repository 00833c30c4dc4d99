namespace VYRShareLib;

/// <summary>The time that a player may spend in a group of zones.</summary>
[WireRecord(98)]
public partial class TimeLimitZone
{
    [Wire(1)] public virtual int timeGroupId { get; set; }
    [Wire(2)] public virtual float processTime { get; set; } // seconds spent
    [Wire(3)] public virtual float totalTime { get; set; } // seconds allowed
    [Wire(4)] public virtual int buyCount { get; set; }
    [Wire(5)] public virtual int ticketUseCount { get; set; }
    public TimeLimitZoneGroupData? timeLimitGroupData;
}
