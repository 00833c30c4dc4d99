namespace VYRShareLib;

/// <summary>The player's position in the queue.</summary>
[Message(1012, 366)]
public partial class SC_WaittingInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int remainUserCount; // players ahead
    [Wire(3)] public int totalWaitUserCount;
}
