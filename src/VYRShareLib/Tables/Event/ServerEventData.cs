using System.Globalization;

namespace VYRShareLib;

/// <summary>An event that the servers start on a schedule.</summary>
[TableRecord]
public partial class ServerEventData : EventData
{
    [Index(100), RefersTo("NotifyEventData.Id")] public virtual int notifyEventDataKey { get; set; } // 0 for none
    [Index(101)] public virtual int serverStartEvent { get; set; }
    [Index(102)] public virtual string? startDate { get; set; }
    [Index(103)] public virtual string? updateDate { get; set; }
    [Index(104)] public virtual byte isEnable { get; set; }
    [Index(105)] public virtual byte groupId { get; set; }
    [Index(106)] public virtual byte groupOrder { get; set; }

    public virtual DateTime startDateTime { get; private set; }
    public virtual DateTime updateDateTime { get; private set; }

    public override bool IsNotifyEventData() => notifyEventDataKey != 0;

    /// <summary>Parses the dates. Throws if a text is not a date.</summary>
    public void SetDateTime()
    {
        startDateTime = Parse(startDate);
        updateDateTime = Parse(updateDate);
    }

    static DateTime Parse(string? text) => text == null ? DateTime.MinValue : DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Returns the latest start up to <paramref name="now"/>.</summary>
    public DateTime GetLastServerEventStartTime(DateTime now)
    {
        var start = StartOn(now);
        if (now < start)
            start = start.AddDays(-1);
        // dayOfWeek is a mask of weekdays; 0 means every day.
        if (dayOfWeek == 0)
            return start;
        // GetLastDayOfWeek searches backwards from the weekday of start itself. If it returns a higher weekday than that of start, the run was in the week before.
        var days = ETCUtils.GetLastDayOfWeek((int)start.DayOfWeek, dayOfWeek) - (int)start.DayOfWeek;
        return start.AddDays(days <= 0 ? days : days - 7);
    }

    /// <summary>Returns the end of the run that began last.</summary>
    public DateTime GetLastServerEventEndTime(DateTime now) => GetLastServerEventStartTime(now).AddMinutes(Math.Max(0, endMinute));

    /// <summary>Returns the first start from <paramref name="now"/> on.</summary>
    public DateTime GetNextServerEventStartTime(DateTime now)
    {
        var start = StartOn(now);
        if (now > start)
            start = start.AddDays(1);
        // dayOfWeek is a mask of weekdays; 0 means every day.
        if (dayOfWeek == 0)
            return start;
        // GetNextDayOfWeek searches forwards from the weekday of start itself. If it returns a lower weekday than that of start, the run is in the next week.
        var days = ETCUtils.GetNextDayOfWeek((int)start.DayOfWeek, dayOfWeek) - (int)start.DayOfWeek;
        return start.AddDays((days + 7) % 7);
    }

    DateTime StartOn(DateTime day) => new(day.Year, day.Month, day.Day, hour, minute, 0);
}
