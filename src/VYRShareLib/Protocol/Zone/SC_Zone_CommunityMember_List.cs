namespace VYRShareLib;

/// <summary>The positions of party and guild members.</summary>
[Message(4062, 618)]
public partial class SC_Zone_CommunityMember_List : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<CommunityMemberMapInfo> memberList = [];
}
