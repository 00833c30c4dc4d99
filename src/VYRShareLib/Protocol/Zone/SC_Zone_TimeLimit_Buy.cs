namespace VYRShareLib;

/// <summary>The time left in a group of zones after more was bought.</summary>
[Message(4109, 629, Releases = 4108)]
public partial class SC_Zone_TimeLimit_Buy : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public TimeLimitZone timeLimitZone = new();
}
