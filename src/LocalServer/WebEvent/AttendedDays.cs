using VYRShareLib;

namespace LocalServer;

/// <summary>On how many days a character was played.</summary>
public sealed class AttendedDays
{
    /// <summary>When the last day began that was counted.</summary>
    public DateTime Last { get; set; }

    public int Ever { get; set; }

    /// <summary>On the track of days in all, which starts anew when it is finished.</summary>
    public int Total { get; set; }
    public eUserAttendanceState TotalState { get; set; } = eUserAttendanceState.Newbie;

    /// <summary>On the track of days in a row, which also starts anew after a missed day.</summary>
    public int InRow { get; set; }
    public eUserAttendanceState RowState { get; set; }
}
