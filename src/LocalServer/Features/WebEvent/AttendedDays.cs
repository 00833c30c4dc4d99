using VYRShareLib;

namespace LocalServer;

/// <summary>Number of days on which a character was played, in total and towards each kind of attendance reward.</summary>
public sealed class AttendedDays
{
    /// <summary>Start of the last day that was counted.</summary>
    public DateTime Last { get; set; }

    public int Ever { get; set; }

    /// <summary>Days attended, whether consecutive or not. Starts again after the last reward or a long absence.</summary>
    public int Total { get; set; }
    public eUserAttendanceState TotalState { get; set; } = eUserAttendanceState.Newbie;

    /// <summary>Consecutive days attended. Starts again after the last reward or a missed day.</summary>
    public int InRow { get; set; }
    public eUserAttendanceState RowState { get; set; }
}
