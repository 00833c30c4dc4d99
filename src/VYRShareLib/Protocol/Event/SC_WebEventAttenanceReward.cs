namespace VYRShareLib;

/// <summary>The attendance rewards taken so far, as a bit mask: step 1 is the lowest bit.</summary>
[Message(14007, 540)]
public partial class SC_WebEventAttenanceReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eEventType eventType;
    [Wire(3)] public int rewardValue;
    [Wire(4)] public eUserAttendanceState attendanceSequentiallyState;
    [Wire(5)] public eUserAttendanceState attendanceAccumulateState;
}
