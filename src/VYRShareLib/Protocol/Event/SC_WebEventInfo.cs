/*
 * Answers CS_WebEventInfo with the periods of events and the player's progress, in two lists whose
 * entries both name their eventType.
 */
namespace VYRShareLib;

/// <summary>The running events and the player's progress in them.</summary>
[Message(14101, 532)]
public partial class SC_WebEventInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<WebEventInfoForPacket> webEventInfoList = [];
    [Wire(3)] public List<WebEndUserEventForPacket> webEndUserEventList = [];
    /// <summary>
    /// Attendance states are sent once here, outside the per-event entries.
    /// </summary>
    [Wire(4)] public eUserAttendanceState attendanceSequentiallyState;
    [Wire(5)] public eUserAttendanceState attendanceAccumulateState;
}
