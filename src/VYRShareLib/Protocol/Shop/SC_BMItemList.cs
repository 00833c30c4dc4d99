namespace VYRShareLib;

/// <summary>The player's purchases in one part of the cash shop's catalogue.</summary>
[Message(3071, 294)]
public partial class SC_BMItemList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int type;
    [Wire(3)] public eUserAttendanceState userState;
    [Wire(4)] public int serverGroupId;
    [Wire(5)] public List<BMItem> items = [];
}
