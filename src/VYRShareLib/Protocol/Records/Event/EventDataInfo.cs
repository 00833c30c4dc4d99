namespace VYRShareLib;

/// <summary>Schedule of an event.</summary>
[WireRecord(36)]
public partial class EventDataInfo
{
    [Wire(1)] public virtual int eventId { get; set; }
    [Wire(2)] public virtual byte timeEventType { get; set; } // an eTimeEventType
    [Wire(3)] public virtual int hour { get; set; }
    [Wire(4)] public virtual int minute { get; set; }
    [Wire(5)] public virtual int randomAddMinute { get; set; }
    [Wire(6)] public virtual int endMinute { get; set; } // minutes that a run lasts
    [Wire(7)] public virtual short dayOfWeek { get; set; } // eDayOfWeekFlag bits; 0 for every day
    [Wire(8)] public virtual DateTime startDate { get; set; }
    [Wire(9)] public virtual byte isEnable { get; set; }
    [Wire(10)] public virtual byte isTableData { get; set; }
}
