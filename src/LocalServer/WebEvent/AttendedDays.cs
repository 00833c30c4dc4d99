using VYRShareLib;

namespace LocalServer;

/// <summary>Counts of the days on which a character was played.</summary>
public sealed class AttendedDays
{
    /// <summary>Start of the last day that was counted.</summary>
    public DateTime Last { get; set; }

    public int Ever { get; set; }

    /// <summary>Days on the track for days in total, which starts again when it is finished.</summary>
    public int Total { get; set; }
    public eUserAttendanceState TotalState { get; set; } = eUserAttendanceState.Newbie;

    /// <summary>Days on the track for consecutive days, which also starts again after a missed day.</summary>
    public int InRow { get; set; }
    public eUserAttendanceState RowState { get; set; }
}
