namespace VYRShareLib;

/// <summary>A friend logged in or out.</summary>
[Message(8012, 232)]
public partial class SC_FriendAlarm : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? friendName;
    [Wire(3)] public bool isLogOn;
}
