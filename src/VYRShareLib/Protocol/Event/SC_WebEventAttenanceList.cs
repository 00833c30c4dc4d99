namespace VYRShareLib;

/// <summary>The player's progress in the attendance events. In its bit masks, step 1 is the lowest bit.</summary>
[Message(14005, 538)]
public partial class SC_WebEventAttenanceList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int attendanceSequentiallyStep;
    [Wire(3)] public int attendanceSequentiallyStepCondition;
    [Wire(4)] public int attendanceSequentiallyRewardValue;
    [Wire(5)] public int attendanceAccumulateCondition;
    [Wire(6)] public int attendanceAccumulateRewardValue;
    [Wire(7)] public eUserAttendanceState attendanceSequentiallyState;
    [Wire(8)] public eUserAttendanceState attendanceAccumulateState;
}
